// Records of purchases, timed offers and daily payments.
#include "game/config/BaseData.hpp"
#include "game/config/shop/ShopTable.hpp"
#include "game/items/DataUtility.hpp"
#include "game/records/AccountRoamingData.hpp"
#include "game/records/items/CurrencyRoammingData.hpp"
#include "game/records/liveops/DailyQuestRoamingData.hpp"
#include "game/records/liveops/NewComerRoamingData.hpp"
#include "game/records/liveops/WeeklyQuestRoamingData.hpp"
#include "game/records/shop/AdsRoamingData.hpp"
#include "game/records/shop/IAPRoammingData.hpp"
#include "game/records/shop/ShopRoamingData.hpp"
#include "tests/support/Player.hpp"

static ShopTable& Shop() { return BaseData::Instance().ShopData(); }
// The name must be in the catalogue, because the result of FindByName is dereferenced at once.
static const std::string& IdOf(const char* product) { return Shop().productCatalogue.FindByName(product)->id; }

TEST_CASE("An offer runs once, for its time, until it is bought") {
    Player player;
    auto offer = [&](int id) -> FlashSaleUserData& { return player->ShopRoamingData().GetFlashSale(id); };
    CHECK(!offer(0).CanShow());
    offer(0).SetActiveFeatured();
    player.Pass(offer(0).GetLocalData()->time - 1);
    CHECK(offer(0).CanShow());
    // Activating a running offer again must not restart its time. One second is left here, so the
    // offer must be over after Pass(1); a restarted one would still show.
    offer(0).SetActiveFeatured();
    player.Pass(1);
    CHECK(!offer(0).CanShow());

    for (int id : {1, 2, 3}) offer(id).SetActiveFeatured();
    // All three offers run, and the one with the highest id, which is also the last activated,
    // wins. Buying flash_sale_4 takes away id 3, so these product names count from one and the ids
    // from zero, and id 2 comes next even after a restart.
    CHECK(player->ShopRoamingData().GetFlashSaleCanShow()->id == 3);
    player->ShopRoamingData().BuyFlashSale(IdOf("flash_sale_4"));
    player.Restart();
    CHECK(player->ShopRoamingData().GetFlashSaleCanShow()->id == 2);
    offer(99).SetActiveFeatured();  // an offer that the shop no longer has
    CHECK(!offer(99).CanShow());
}

TEST_CASE("The shop opens with what runs, and knows when both packs are over") {
    Player player;
    ShopRoamingData& shop = player->ShopRoamingData();
    CHECK(shop.GetShopGroupType() == ShopTabType::MonthlyPack);
    shop.GetFeaturedPack(ShopTabType::Featured_Starter_Pack).SetActiveFeatured();
    CHECK(shop.GetShopGroupType() == ShopTabType::Featured_Expert_Pack);
    shop.BuyFeaturedPack(ShopTabType::Featured_Starter_Pack);
    CHECK(!shop.CanShowFeatured());
    CHECK(!shop.CanShowFeaturedPack(ShopTabType::Featured_Starter_Pack));
    // The pack's own CanShow still holds after the purchase; the two methods of the shop take the
    // purchase into account.
    CHECK(shop.GetFeaturedPack(ShopTabType::Featured_Starter_Pack).CanShow());
    player.Pass(4 * day);
    CHECK(!shop.IsEndTimeFeatured_1_2());  // the expert pack has not been offered yet
    shop.GetFeaturedPack(ShopTabType::Featured_Expert_Pack).SetActiveFeatured();
    player.Pass(4 * day);
    CHECK(shop.IsEndTimeFeatured_1_2());
}

TEST_CASE("Purchases survive, add up, and end the bonus for the first") {
    Player player;
    std::shared_ptr<IShop> gems = Shop().gems[2];
    CHECK(gems->IsFirtExtra());
    CHECK(gems->GetExtra() == fmt::format(" +{}", gems->itemRewards[0]->quantity));
    CHECK(player->ShopRoamingData().GetEstTotalPurchase() == 0);
    for (const char* product : {"shop_gem_pack_1", "shop_gem_pack_1", "Campaign Pass 2 Hard"}) {
        player->ShopRoamingData().productIdsPurchase.push_back(IdOf(product));
        player->IAPRoammingData().AddProduct(IdOf(product));
        // The call matters though its result is dropped: asking while the list grows must not add
        // earlier purchases again. A total that took in the whole list at each call would reach
        // .99 + 1.98 + 9.97 = 12.94 instead of 9.97.
        player->ShopRoamingData().GetEstTotalPurchase();
    }
    player->ShopRoamingData().productIdsPurchase.push_back("of an older version");
    player->ShopRoamingData().SaveData(false, true);
    CHECK(gems->GetExtra().empty());
    player.Restart();
    CHECK(double(player->ShopRoamingData().GetEstTotalPurchase()) == doctest::Approx(.99 + .99 + 7.99));
    CHECK(player->IAPRoammingData().productIDs.size() == 3);
    CHECK(player->IAPRoammingData().CountBuyIAPByProductName("shop_gem_pack_1") == 2);
}

TEST_CASE("A monthly card pays once in each game day until its last") {
    Player player;
    auto card = [&] { return player->ShopRoamingData().GetMonthlyPackActives(MonthlyPackType::Supper); };
    player->ShopRoamingData().BuyMonthlyPack(MonthlyPackType::Supper);
    CHECK(!player->ShopRoamingData().GetMonthlyPackActives(MonthlyPackType::Normal));
    CHECK(player->ShopRoamingData().GetRewardMonthlyPack() == card()->LocalData().rewardDaily);
    card()->Claim();
    CHECK(!player->ShopRoamingData().CanClaimMonthlyPack());
    CHECK(player->ShopRoamingData().GetRewardMonthlyPack().empty());
    CHECK(!player->ShopRoamingData().CanShowNotiMonthlyPack());
    player.Pass(day / 2);  // moves the clock past midnight
    // The card's day and the game day change at different times. Half a day after the purchase
    // GetDay is still 0, but a new game day has begun, so the card can be claimed again.
    CHECK(card()->GetDay() == 0);
    CHECK(card()->CanClaim());
    // With the half day this makes 29.5 days, and the card is still there. One more day makes
    // 30.5, and then the lookup finds no card.
    player.Pass(29 * day);
    player->RefreshData();
    CHECK(card());
    player.Pass(day);
    player->RefreshData();
    CHECK(!card());
    CHECK(!player->ShopRoamingData().CanClaimMonthlyPack());
    CHECK(player->ShopRoamingData().GetRewardMonthlyPack().empty());
}

TEST_CASE("Bundles can be taken so often a day or a week") {
    Player player;
    DailyWeeklyBundleUserData& bundles = player->ShopRoamingData().dailyWeeklyBundleUserData;
    auto take = [&](int index, bool isDaily) {  // counts how often the player can take the offer
        int count = 0;
        // The loop ends only when CanBuyBundle turns false, so BuyBundle must count against the
        // limit. For index 77 the first question already fails and the count stays 0.
        for (; bundles.CanBuyBundle(index, isDaily); count++) bundles.BuyBundle(index, isDaily);
        return count;
    };
    CHECK(take(0, true) == 1);
    CHECK(take(1, true) == 2);
    CHECK(take(0, false) == 1);
    CHECK(take(77, true) == 0);
    player.Pass(day);
    player->RefreshData();
    CHECK(take(1, true) == 2);
    CHECK(take(0, false) == 0);
    // One day renewed the daily bundle but not the weekly one. These six days complete a full
    // week, so a new week has begun whatever the weekday was.
    player.Pass(6 * day);
    player->RefreshData();
    CHECK(take(0, false) == 1);
}

TEST_CASE("A pass pays each step once, and goes on when both ways are claimed") {
    Player player;
    BattlePassUserData& pass = player->ShopRoamingData().GetBattlePass(BattlePassType::Campaign1);
    BattlePassLevelUserData& normal = pass.GetLevel(0);
    CHECK(!normal.IsClaimedFree(6));
    normal.UpdatePoint(0, 1);
    CHECK(!pass.CanShowNoti());
    normal.UpdatePoint(0, 5);
    normal.UpdatePoint(0, 3);
    // Points are kept as a maximum, not as a sum: after 1, 5 and 3 the level stands at 5, not at 9
    // or 3.
    CHECK(normal.point == 5);
    pass.GetLevel(1).UpdatePoint(0, 5);  // a victory on Normal does not count for Hard
    CHECK(pass.GetLevel(1).point == 0);

    CHECK(normal.CanClaimFree(1));
    CHECK(!normal.CanClaimFree(2));
    CHECK(!normal.CanClaimPaid(1));
    CHECK(normal.ClaimAll("").size() == 3);  // two steps, one of them with two rewards
    CHECK(!normal.CanClaimAll());
    CHECK(normal.IsClaimedFree(1));
    CHECK(!normal.IsClaimedPaid(1));
    normal.Buy();
    CHECK(normal.ClaimAll("").size() == 3);
    normal.UpdatePoint(0, 14);
    for (int step = 2; step < 7; step++) CHECK(!normal.ClaimFree(step));
    // The result tells whether the claim completed the level, not whether it paid. Free claims
    // return false while paid steps are open, paid steps 2 to 5 return false, and step 6, the last
    // one, returns true and moves the pass to level 1.
    for (int step = 2; step < 7; step++) CHECK(normal.ClaimPaid(step) == (step == 6));
    CHECK(pass.currentLevel == 1);

    BattlePassUserData& season = player->ShopRoamingData().GetBattlePass(BattlePassType::Quests);
    DataUtility::AddData(BaseItem(2500, ItemType::QuestBattlePassPoint), "test", true);
    CHECK(season.GetCurrentLevel().ClaimAll("").size() == 3);
    // The reset forgets claims as well as points, or the first step could not be claimed a second
    // time below.
    season.GetCurrentLevel().ResetData();
    CHECK(season.GetCurrentLevel().point == 0);
    CHECK(season.GetCurrentLevel().ClaimAll("").size() == 1);  // the first step needs no points
    player->AccountRoamingData().SetLevel(4);
    DataUtility::AddData(BaseItem(0, 1, ItemType::Exp), "test", true);  // too little experience for another account level
    // The account level does not change here, so the pass must be brought up to date by the gain
    // of experience itself.
    CHECK(player->ShopRoamingData().GetBattlePass(BattlePassType::Account).CanShowNoti());
}

TEST_CASE("Videos pay by their number, as often as the day allows") {
    Player player;
    AdsRoamingData& ads = player->AdsRoamingData();
    int gems = player->CurrencyRoammingData().gem;
    AdsUserData& gifts = ads.GetOrCreateAdsType(TriggerAdsType::MainMenu);
    for (int paid : {0, 10, 30, 30}) {  // total of gems: the first video pays other items, and the fourth nothing
        gifts.ShowAds();
        CHECK(player->CurrencyRoammingData().gem == gems + paid);
    }
    CHECK(!gifts.CanShowAds());
    CHECK(!ads.GetOrCreateAdsType(TriggerAdsType::None).CanShowAds());
    player.Pass(day);
    player->RefreshData();
    CHECK(gifts.GetNumberCanShowAds() == 3);

    CHECK(!ads.CanIgnoreAds());
    DataUtility::AddData(BaseItem(1, ItemType::RemoveAds), "test", true);
    player.Restart();
    CHECK(player->AdsRoamingData().CanIgnoreAds());
    CHECK(player->AdsRoamingData().GetDayRemoveAds() == 10000);
}

TEST_CASE("The first week begins on the first day only, and counts days of play") {
    Player player;
    auto week = [&]() -> NewComerRoamingData& { return player->NewComerRoamingData(); };
    CHECK(week().IsOpen());
    CHECK(week().CanClaimLogin(0));
    week().ClaimAllLogin();
    player.Pass(3 * day);
    player.Restart();
    // Three days have passed on the clock, but the player was there on only two of them, so the
    // index is 1 and the third gift stays closed.
    CHECK(week().GetIndexDay() == 1);
    CHECK(week().CanClaimLogin(1));
    CHECK(!week().CanClaimLogin(2));

    player->AccountRoamingData().level = 7;  // the player sees this as level 8
    CHECK(week().CanClaimLevelUp(0));
    CHECK(!week().CanClaimLevelUp(1));
    week().ClaimLevelUp(0);
    CHECK(!week().CanShowNotiLevelUp());
    CHECK(!week().CanShowNotiBundle());
    // The bundle gifts depend on the purchases in the shop's record: one purchase opens gift 0 but
    // not gift 1.
    player->ShopRoamingData().productIdsPurchase.push_back(IdOf("shop_gem_pack_1"));
    CHECK(week().CanClaimBundle(0));
    CHECK(!week().CanClaimBundle(1));
    DataUtility::AddData(BaseItem(20, ItemType::NewComerPoint), "test", true);
    CHECK(week().CanClaimBonusQuest());
    week().ClaimQuestReward(0);
    CHECK(!week().CanClaimBonusQuest());
    // Unlike the login index, the end goes by the clock: 3 + 4 days make seven, though the player
    // has not used them all.
    player.Pass(4 * day);
    CHECK(!week().IsOpen());
}

TEST_CASE("Seven days bring a gift, but not the eighth that the first week touches") {
    Player player;
    for (int i = 0; i < 7; i++) {
        CHECK(player->NewComerRoamingData().CanClaimLogin());
        player->NewComerRoamingData().ClaimAllLogin();
        player.Pass(day);
    }
    // Login days are numbered from 0, so index 7 is the eighth day, for which there is no gift.
    CHECK(player->NewComerRoamingData().GetIndexDay() == 7);
    CHECK(!player->NewComerRoamingData().CanClaimLogin());
}

TEST_CASE("Who has played for days without a connection is no newcomer") {
    Player player(false);
    for (int i = 0; i < 3; i++) {
        player.Pass(day);
        player->RefreshData();
    }
    // The days of play were recorded before the clock was known. Learning the time afterwards must
    // not open a first week for this player.
    GameSetup::Time().Setup(Player::noon, true, day);
    player->RefreshData();
    CHECK(!player->NewComerRoamingData().IsOpen());
}

TEST_CASE("Quests begin anew with the day and the week, by the server's clock") {
    Player player;
    DailyQuestRoamingData& today = player->DailyQuestRoamingData();
    WeeklyQuestRoamingData& week = player->WeeklyQuestRoamingData();
    auto play = [&] { today.GetQuest(3).count = week.GetQuest(3).count = 5, today.ClaimChest(1), week.ClaimChest(1); };
    play();
    // A refresh within the same day must keep counts and chests; only a new day or week may clear
    // them.
    player->RefreshData();
    CHECK(today.GetQuest(3).count == 5);
    CHECK(today.IsClaimChest(1));
    CHECK(!today.IsClaimChest(0));
    // One day and then two more lead to Monday, so play starts on a Friday and this step stays
    // within the week: the daily record is cleared and the weekly one is kept.
    player.Pass(day);
    player->RefreshNewDayData();
    CHECK(today.GetQuest(3).count == 0);
    CHECK(!today.IsClaimChest(1));
    CHECK(week.GetQuest(3).count == 5);
    player.Pass(2 * day);  // until Monday
    player->RefreshNewDayData();
    CHECK(week.GetQuest(3).count == 0);
    CHECK(!week.IsClaimChest(1));
}
