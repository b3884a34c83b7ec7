// The player's progress in timed events when a new edition begins.
#include "game/config/BaseData.hpp"
#include "game/config/liveops/NewComerGachaData.hpp"
#include "game/config/shop/BattlePassType.hpp"
#include "game/config/shop/ShopTable.hpp"
#include "game/core/platform/GameRemoteConfig.hpp"
#include "game/items/DataUtility.hpp"
#include "game/items/UnitUserData.hpp"
#include "game/liveops/pass/QuestPass.hpp"
#include "game/records/items/AccessoryRoamingData.hpp"
#include "game/records/items/CurrencyRoammingData.hpp"
#include "game/records/items/EquipmentSelectRoamingData.hpp"
#include "game/records/items/SkinRoammingData.hpp"
#include "game/records/items/UnitRoamingData.hpp"
#include "game/records/liveops/CheckInRoamingData.hpp"
#include "game/records/liveops/EventOnlineRoamingData.hpp"
#include "game/records/saving/AnotherSave.hpp"
#include "game/records/shop/GachaRoamingData.hpp"
#include "game/records/shop/ShopRoamingData.hpp"
#include "game/server/services/SurvivalConfigData.hpp"
#include "game/shop/gacha/GachaBanner.hpp"
#include "tests/support/FixedDevice.hpp"
#include "tests/support/Menu.hpp"
#include "tests/support/Player.hpp"
#include "tests/support/Quests.hpp"

namespace {
// Editions of a type follow each other without a gap: each lasts a week, and edition 5 begins 100
// seconds before Player::noon, so it is already running then. Edition 6 starts at noon + 7 days -
// 100 seconds, which is exactly the end of edition 5, and a lower number lies in the past.
BaseEventOnlineUserData Edition(EventOnlineType type, int season) {
    BaseEventOnlineUserData event;
    event.eventType = type;
    event.seasonId = season;
    event.isOpenEvent = true;
    event.startTime = Player::noon + (season - 5) * 7 * day - 100;
    event.endTime = event.startTime + 7 * day;
    return event;
}
}  // namespace

// Edition 5 is given progress, 52 other editions (9 to 60) come and go, and then edition 5
// returns. Its purchase, points, used tickets and insurance counter must all come back with it,
// while an edition met for the first time has to start from zero.
TEST_CASE("Starts at wrong dates cost neither the season pass nor the progress with a banner") {
    Player player;
    // Moves both events to the same edition. RefreshData follows SetData, so it works on the
    // edition that was just set.
    auto begin = [&](int season) {
        using enum EventOnlineType;
        for (EventOnlineType type : {QuestBattlePass, RateUp}) {
            BaseEventOnlineUserData& event = *player->EventOnlineRoamingData().GetEventData(type);
            event.SetData(Edition(type, season));
            event.RefreshData();
        }
    };
    // Looked up at each use instead of being held, so that a check after begin or Restart reads
    // the record that belongs to the player at that moment.
    auto banner = [&]() -> GachaUserData& {
        return player->GachaRoamingData().GetGachaUserData(TicketType::Skull, EventGachaType::Darirav, GachaType::Weapon);
    };
    begin(5);
    QuestPass::Progress().Buy();
    QuestPass::Progress().AddPoint(3000, true);
    banner().AddTicket(7);
    // Set by hand, without any draws, so that the last check on edition 5 shows that this counter
    // is restored along with the used tickets.
    banner().gachaInsurances.numberRandomNotLegendary = 7;

    // Each of these 51 editions gets a ticket, so each leaves progress of its own behind. The loop
    // starts at 9 so that editions 6 and 7 are still new when they come up further down.
    for (int season = 9; season < 60; season++) {
        begin(season);
        banner().AddTicket(1);
    }
    // Edition 60 has had no ticket yet, so a count of zero shows that the one from edition 59 was
    // not carried over.
    begin(60);
    CHECK(!QuestPass::Progress().isBuy);
    CHECK(banner().usedTicket == 0);
    // Edition 5 is resumed only after the restart, so its progress has to outlast that as well as
    // all the editions in between.
    player.Restart();
    begin(5);
    CHECK(QuestPass::Progress().isBuy);
    CHECK(QuestPass::Progress().point == 3000);
    CHECK(banner().usedTicket == 7);
    CHECK(banner().gachaInsurances.numberRandomNotLegendary == 7);

    begin(6);  // edition 5 is still known, but edition 6 starts from zero
    CHECK(!QuestPass::Progress().isBuy);
    CHECK(banner().usedTicket == 0);

    banner().AddTicket(1);  // it must still count when edition 6 returns
    begin(7);
    begin(6);
    CHECK(banner().usedTicket == 1);
}

// The body runs once for each subcase, with a new player each time: once the event simply runs
// out, once another edition takes its place. Both must leave the same single reward owed.
TEST_CASE("A milestone that was reached is paid, though the event has ended before the player saw it") {
    Player player;
    BaseEventOnlineUserData& event = *player->EventOnlineRoamingData().GetEventData(EventOnlineType::RateUp);
    event.SetData(Edition(EventOnlineType::RateUp, 5));
    GachaBanner banner{TicketType::Skull, GachaType::Weapon, EventGachaType::Darirav};
    // Points and reward are read from the banner's own table, so the test holds when the table is
    // changed. Adding exactly this many tickets reaches the first milestone.
    int first = banner.Milestones().front().point;
    ItemType reward = banner.Milestones().front().reward->type;
    int id = banner.Milestones().front().reward->id;
    int before = player->CurrencyRoammingData().GetQuantityCurrency(reward, id);
    banner.UserData().AddTicket(first);
    // Edition 5 ends 100 seconds before the seventh day is over, so eight days lead past it
    // without a new edition being set.
    SUBCASE("the screen is opened after its end") { player.Pass(8 * day); }
    SUBCASE("the next edition has begun") { event.SetData(Edition(EventOnlineType::RateUp, 6)); }
    // The first call reports that something was handed over, the second that nothing is left. The
    // amount checked next is one reward above the start, so two calls pay once.
    for (bool isOwed : {true, false}) CHECK(player->EventOnlineRoamingData().HandOverUnclaimed() == isOwed);
    CHECK(player->CurrencyRoammingData().GetQuantityCurrency(reward, id) ==
          before + banner.Milestones().front().reward->quantity);
}

TEST_CASE("What is sold out in one gacha event is on sale in the next") {
    // Bases are constructed in the order in which they are listed, so FixedDevice is in place
    // before Menu starts and is destroyed after it.
    struct : FixedDevice, Menu {
    } game;
    constexpr int offer = 3;  // the first offer with a limit for the whole event; the earlier ones are renewed daily
    for (int week = 0; week < 3; week++) {
        CAPTURE(week);
        game.play.Run(5);  // until the list of events has arrived
        EventRateUpUserData& offers = PlayerSave().EventOnlineRoamingData().GetRateUpOffers();
        CHECK(offers.CanClaimBundle(offer));
        // The claims don't ask whether one is still allowed. Fifty are meant to exceed the limit,
        // so its value need not be known here; the check after them shows that it was reached.
        for (int i = 0; i < 50; i++) offers.ClaimBundle(offer);
        CHECK(!offers.CanClaimBundle(offer));
        // A week on the real clock takes the next round into another event, where the same offer
        // must be on sale again.
        Clock::real += 7 * 86400;
    }
}

TEST_CASE("What was reached on the season pass is handed over after the season") {
    Player player;
    EventQuestBattlePass& event = player->EventOnlineRoamingData().eventQuestBattlePass;
    event.SetData(Edition(EventOnlineType::QuestBattlePass, 5));
    QuestPass::Progress().Buy();
    QuestPass::Progress().AddPoint(1000, true);
    CHECK(QuestPass::Progress().CanClaimAll());
    // While the season runs, the rewards can be claimed by the player but are not yet owed, so
    // nothing is handed over.
    CHECK_FALSE(player->EventOnlineRoamingData().HandOverUnclaimed());
    // Read before the next edition is set, so that the sums below include whatever the change of
    // season or the restart might pay.
    int gems = player->CurrencyRoammingData().gem, gold = player->CurrencyRoammingData().gold;
    event.SetData(Edition(EventOnlineType::QuestBattlePass, 6));
    player.Restart();
    CHECK(player->EventOnlineRoamingData().HandOverUnclaimed());
    // The 1000 points are worth 65 gems, 5500 gold and one piece of equipment in all. Changed
    // rewards in the pass table need new numbers here.
    CHECK(player->CurrencyRoammingData().gem == gems + 20 + 45);
    CHECK(player->CurrencyRoammingData().gold == gold + 5500);
    CHECK(player->AccessoryRoamingData().GetEquipments().size() == 1);
    CHECK_FALSE(player->EventOnlineRoamingData().HandOverUnclaimed());
}

TEST_CASE("A pass that opens after the day's present was claimed counts that present") {
    // Each round has its own player. The present is claimed before the pass gets its edition, so
    // the daily quest can't have counted it at the time of the claim and has to catch up. After a
    // day has passed, the claim belongs to yesterday and must not count.
    for (bool isNextDay : {false, true}) {
        Player player;
        player->CheckInRoamingData().RefreshData();
        player->CheckInRoamingData().Claim(0);
        if (isNextDay) player.Pass(day);
        player->EventOnlineRoamingData().eventQuestBattlePass.SetData(Edition(EventOnlineType::QuestBattlePass, 5));
        IQuest& quest = QuestOn(BaseQuestManager::QuestBattlePassDaily(), QuestTagetType::CheckInClaimReward);
        CHECK(quest.CanReceive() == !isNextDay);
    }
}

// The edition number stays 5 throughout, so only the times can tell a move from a repeat. Counted
// in days from the first start, the event runs from 0 to 7, then from 1 to 8, which overlaps and
// keeps the progress, and at last from 8 to 15, which begins where the former ended and resets the
// quest pass.
TEST_CASE("An event that is moved goes on as it was; one that is held again begins anew, but not the hero's pass") {
    Player player;
    struct {
        EventOnlineType event;
        BattlePassType pass;
    } cases[] = {{EventOnlineType::QuestBattlePass, BattlePassType::Quests},
                 {EventOnlineType::PreorderHero4, BattlePassType::Hero4}};
    for (auto [type, passType] : cases) {
        CAPTURE(NameOf(type));
        BaseEventOnlineUserData& event = *player->EventOnlineRoamingData().GetEventData(type);
        BattlePassLevelUserData& pass = player->ShopRoamingData().GetBattlePass(passType).GetLevel(0);
        BaseEventOnlineUserData times = Edition(type, 5);
        event.SetData(times);
        pass.Buy();
        pass.AddPoint(1000, true);
        // The new start lies almost a day ahead of the player's time, so the pass must keep its
        // purchase and points even while the moved event has not begun again.
        times.startTime += day;
        times.endTime += day;
        event.SetData(times);
        CHECK(pass.isBuy);
        CHECK(pass.point == 1000);
        CHECK(pass.CanClaimAll());
        times.startTime = times.endTime;
        times.endTime += 7 * day;
        event.SetData(times);
        bool isKept = passType == BattlePassType::Hero4;
        CHECK(pass.isBuy == isKept);
        CHECK(pass.point == (isKept ? 1000 : 0));
    }
}

TEST_CASE("Who has not chosen a reward when its event ends gets the first that helps him") {
    Player player;
    EventOnlineRoamingData& events = player->EventOnlineRoamingData();
    for (EventOnlineType type : {EventOnlineType::RateUp, EventOnlineType::QuestBattlePass})
        events.GetEventData(type)->SetData(Edition(type, 5));
    GachaBanner{TicketType::Skull, GachaType::Weapon, EventGachaType::Darirav}.UserData().AddTicket(100);
    UnitRoamingData& heroes = player->UnitRoamingData();
    heroes.UnlockUnit(UnitType::Davadezu);
    // Zedivi is raised as far as he goes, so that experience is of no use to him and the reward
    // has to pick Davadezu instead.
    heroes.GetUnit(UnitType::Zedivi)->SetLevel(1000);
    BaseItems& rewards = QuestPass::AllRows()[0]->ItemRewardFrees;
    // This changes the pass's own table, which outlives the test, so the entry must be taken out
    // again. It sits in the first row, which is reached without any points.
    rewards.push_back(std::make_shared<BaseItem>(0, 500, ItemType::ExpHeroSelect));
    int level = heroes.GetUnit(UnitType::Davadezu)->level;
    for (EventOnlineType type : {EventOnlineType::RateUp, EventOnlineType::QuestBattlePass})
        events.GetEventData(type)->SetData(Edition(type, 6));
    // The extra reward leaves the table before anything is handed over. The level can rise below
    // only if what was owed had been noted when edition 6 was set.
    rewards.pop_back();
    CHECK(events.HandOverUnclaimed());
    CHECK(heroes.GetUnit(UnitType::Davadezu)->level > level);
    CHECK(std::ranges::any_of(player->AccessoryRoamingData().GetEquipments(),
                              [](const auto& piece) { return piece->GetGradeType() == GradeType::Ultimate; }));
}

TEST_CASE("Quests that begin anew each day, week or season pay only what was claimed in time") {
    Player player;
    std::string name;
    // The body runs once for each key and enters one subcase per run, so name holds a single key
    // for all that follows.
    for (const char* key : {"D", "W", "AQ", "S", "BPD"}) SUBCASE(key) {
            name = key;
        }
    BaseQuest& list = *AllQuestLists().at(name);
    EventOnlineRoamingData& events = player->EventOnlineRoamingData();
    events.eventQuestBattlePass.SetData(Edition(EventOnlineType::QuestBattlePass, 5));
    events.survivalUserData.eventType = EventOnlineType::Survival;
    for (int i = 0; i < 200; i++) list.CompleteAllAchievement();
    // Without something to claim, an unchanged amount of gold would prove nothing, so the test
    // stops here.
    REQUIRE(list.CanClaimQuests());
    int before = player->CurrencyRoammingData().gold;
    // Each list ends in its own way: S by a new season number from the server, BPD by the next
    // edition of the pass, and the others by time, where seven days are enough for a daily and a
    // weekly list alike.
    if (name == "S") {
        SurvivalConfigData next;
        next.SeasonCurrent = 1;
        events.survivalUserData.SetDataServer(next);
    } else if (name == "BPD") events.eventQuestBattlePass.SetData(Edition(EventOnlineType::QuestBattlePass, 6));
    else player.Pass(7 * day);
    events.HandOverUnclaimed();
    CHECK(player->CurrencyRoammingData().gold == before);
}

TEST_CASE("A screen of an event closes when the event ends, and its page gives way to what goes on") {
    // The offset leaves the event about ten seconds, so the panel can be seen open first, and the
    // run of 12 leads past the end.
    TestFiles season = ConfigureEvent(EventOnlineType::QuestBattlePass, 10 - 14 * day);
    Menu menu;
    menu.Open(PanelType::PanelQuestBattlePass);
    CHECK(menu->IsShowing(PanelType::PanelQuestBattlePass));
    menu.play.Run(12);
    CHECK_FALSE(menu->IsShowing(PanelType::PanelQuestBattlePass));

    Ref<IBasePanel> gifts = menu.Open(PanelType::PanelDailyLogin, 1);  // 1: the page of a trial, whose event has ended
    CHECK(gifts->Object().Find("days")->IsActive());
    CHECK_FALSE(gifts->Object().Find("equipmentTrial")->IsActive());
}

TEST_CASE("A hero who was pre-ordered is not sold again, and comes however late the player is back") {
    Player player;
    constexpr int withSkins = 1;
    auto hero = [&]() -> EventHero4UserData& { return player->EventOnlineRoamingData().eventHero4UserData; };
    hero().SetData(Edition(EventOnlineType::PreorderHero4, 6));  // the next edition starts in a week
    REQUIRE(hero().IsPreOrder());
    // Bought a week before the event starts. From then on neither the hero nor the skin may be
    // offered in the shop, though he owns neither until the order is handed over.
    hero().BuyPreOrder(withSkins);
    const ShopTable& shop = BaseData::Instance().ShopData();
    for (const auto& offer : {shop.GetHeroData(UnitType::Zizovu), shop.GetSkinData(320000)})
        CHECK_FALSE(offer->CanBuyAndShowNotiIAP(offer->productNameId));
    CHECK_FALSE(hero().HandOverPreOrder());

    // Edition 6 runs from day 7 to day 14, so on day 20 it has come and gone unseen. Edition 9
    // starts on day 28 and is itself open for pre-orders, which must not hold back the hero owed
    // from edition 6.
    player.Pass(20 * day);
    player.Restart();
    hero().SetData(Edition(EventOnlineType::PreorderHero4, 9));  // a later edition of the event is announced
    REQUIRE(hero().IsPreOrder());
    CHECK(hero().HandOverPreOrder());
    CHECK(player->UnitRoamingData().IsUnlockHero(UnitType::Zizovu));
    CHECK(player->SkinRoammingData().IsUnlockSkin(320000));
    CHECK_FALSE(hero().HandOverPreOrder());
}

TEST_CASE("A new save begins without the timed events that were open in the last one") {
    struct : FixedDevice, Menu {
    } game;
    // Asks PlayerSave anew at each call, so that after the wipe it reads the new save and not the
    // old one.
    auto isOpen = [] { return PlayerSave().EventOnlineRoamingData().eventQuestBattlePass.IsOpen(); };
    game.MakeVeteran();
    GameRemoteConfig::Instance().ReloadDataAsync();
    // The reload is asynchronous, so the game has to run before the events can be open.
    game.play.Run(5);
    CHECK(isOpen());
    AnotherSave::Wipe(true);
    // The same time was enough for the pass to open before, so a closed pass here doesn't just
    // mean that the check came too early.
    game.play.Run(5);
    CHECK_FALSE(isOpen());
}
