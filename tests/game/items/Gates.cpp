// Entries to battles, which a video or gems can pay for, and how far the player has come.
#include "game/battle/BattleStartData.hpp"
#include "game/config/BaseData.hpp"
#include "game/config/modes/DailyDungeonTable.hpp"
#include "game/config/shop/TriggerAdsType.hpp"
#include "game/items/DataUtility.hpp"
#include "game/items/TicketType.hpp"
#include "game/records/GameData.hpp"
#include "game/records/items/CurrencyRoammingData.hpp"
#include "game/records/liveops/EventOnlineRoamingData.hpp"
#include "game/records/modes/CampaignRoamingData.hpp"
#include "game/records/modes/DailyDungeonRoamingData.hpp"
#include "game/records/shop/ShopRoamingData.hpp"
#include "game/shop/ads/AdsPlacementType.hpp"
#include "game/ui/IBasePanel.hpp"
#include "game/ui/MenuManager.hpp"
#include "game/ui/popups/PopupAdsOrGemData.hpp"
#include "game/ui/popups/PopupGetRewardData.hpp"
#include "tests/support/Player.hpp"

// These panels add no behaviour; they keep the data they were opened with, so that a test can call
// its onClick functions as a player's tap would.
struct COMPONENT(TestOffer, PanelWith<PopupAdsOrGemData>) {};
struct COMPONENT(TestReward, PanelWith<PopupGetRewardData>) {};
// Static, so that the lambdas can write to it without a capture. It is shared, so it has to be
// cleared before each part.
static std::string entered;

TEST_CASE("Who has no entry left may pay for one, with a video or gems") {
    Player player;
    TestFiles files{{"UI/Screens/PopupAdsOrGem.txt", "PopupAdsOrGem + TestOffer"},
                    {"UI/Screens/PopupGetReward.txt", "PopupGetReward + TestReward"}};
    SceneObject::Make("MenuManager").Add<MenuManager>();
    // The cast is unchecked, so this may be called only while the offer is the top panel.
    auto offer = [] { return static_cast<TestOffer*>(MenuManager::Instance()->GetPanelTop().Get()); };
    CurrencyRoammingData& wallet = player->CurrencyRoammingData();
    wallet.gem = 1000;
    entered.clear();

    BattleStartData::Instance().dungeonType = DailyDungeonType::EnhancementStone;
    DailyDungeonUserData& dungeon = player->DailyDungeonRoamingData().GetOrCreateDungeons(DailyDungeonType::EnhancementStone);
    // One entry left, and one more that may be bought. With the entry left, play goes in at once
    // and opens no offer.
    dungeon.numberKey = 1;
    dungeon.numberKeyPaid = 1;
    auto play = [] { DataUtility::CanPlayDailyDungeon([] { entered += "dungeon "; }); };
    play();
    CHECK(entered == "dungeon ");
    dungeon.numberKey = 0;
    play();
    CHECK(entered == "dungeon ");
    CHECK(offer()->data.adsPlacementType == AdsPlacementType::DailyDungeonEnhancementStone);
    offer()->data.onClickGem();
    CHECK(entered == "dungeon dungeon ");
    CHECK(wallet.gem == 1000 - BaseData::Instance().DailyDungeonData().NumberGemPerRemainPaid);
    // Paying buys a key, uses up the one purchase allowed and then enters. The callback here just
    // notes the call, so the bought key is still there.
    CHECK(dungeon.numberKey == 1);
    CHECK(dungeon.numberKeyPaid == 0);

    // Back to 1000, so that the check below shows that a video costs no gems.
    wallet.gem = 1000;
    wallet.arenaStamina = 1;
    entered.clear();
    // Cleared first, so that the check at the end proves that the video set it.
    GameData::Instance().hasShowAdsPlayGame = false;
    auto fight = [] { DataUtility::CanPlayArena([](bool hadStamina) { entered += hadStamina ? "at once " : "paid "; }); };
    fight();
    wallet.arenaStamina = 0;
    fight();
    offer()->data.onClickAds();
    CHECK(entered == "at once paid ");
    CHECK(wallet.gem == 1000);
    CHECK(GameData::Instance().hasShowAdsPlayGame);
}

TEST_CASE("Videos are counted under the name of what they pay for") {
    // Most names carry over unchanged, but MainMenu is counted as MainMenu0 and ShopGold as
    // ShopCoin. A mapping by equal names would miss these two.
    CHECK(DataUtility::GetAdsPlacementType(TriggerAdsType::MainMenu) == AdsPlacementType::MainMenu0);
    CHECK(DataUtility::GetAdsPlacementType(TriggerAdsType::MainMenu2) == AdsPlacementType::MainMenu2);
    CHECK(DataUtility::GetAdsPlacementType(TriggerAdsType::ShopGold) == AdsPlacementType::ShopCoin);
    CHECK(DataUtility::GetAdsPlacementType(TriggerAdsType::GachaSkullBundle) == AdsPlacementType::GachaSkullBundle);
    CHECK(DataUtility::GetAdsPlacementType(TriggerAdsType::SurvivalSkip) == AdsPlacementType::SurvivalSkip);
    CHECK(DataUtility::GetAdsPlacementType(TriggerAdsType::None) == AdsPlacementType::None);
    CHECK(DataUtility::GetTriggerAdsType(TicketType::Rune) == TriggerAdsType::GachaRune);
}

TEST_CASE("The hardest mode tells how far the player has come") {
    Player player;
    SceneObject::Make("Setup").Add<GameSetup>().limitUnlockChapter = 4;
    Log::isShown = true;
    GameData& game = GameData::Instance();
    // Completes the first stages of a chapter, lets Trigger work out the progress and returns it
    // as text. Stages count from 0, so five wins give stageMax 4.
    auto win = [&](int chapter, ChapterMode mode, int stages) {
        for (int i = 0; i < stages; i++)
            player->CampaignRoamingData().GetOrCreateMap(chapter).GetOrCreateChapterMode(mode).GetStage(i).isComplete = true;
        game.Trigger();
        return fmt::format("{} {} {}", game.chapterMax, NameOf(game.chapterModeMax), game.stageMax);
    };
    CHECK(win(0, ChapterMode::Normal, 0) == "0 Normal 0");
    CHECK(win(2, ChapterMode::Normal, 5) == "2 Normal 4");
    // Chapter 1 in Hard outranks chapter 2 in Normal: the mode is compared before the chapter.
    CHECK(win(1, ChapterMode::Hard, 4) == "1 Hard 3");
    CHECK(!DataUtility::IsUnlock_0_14());

    ShopRoamingData& shop = player->ShopRoamingData();
    auto points = [&](BattlePassType pass, ChapterMode mode) { return shop.GetBattlePass(pass).GetLevel(int(mode)).point; };
    // Passes count chapters from 1, so Campaign3 belongs to chapter 2. The points equal the last
    // stage reached, 4, and each mode keeps its own.
    CHECK(points(BattlePassType::Campaign3, ChapterMode::Normal) == 4);
    CHECK(points(BattlePassType::Campaign2, ChapterMode::Hard) == 3);
    CHECK(points(BattlePassType::Campaign3, ChapterMode::Hard) == 0);
    BaseRoamingData::ClearData();
    // The progress in GameData is worked out from the records, so it has to be triggered again
    // after they are cleared.
    game.Trigger();
    CHECK(game.chapterMax == 0);
}
