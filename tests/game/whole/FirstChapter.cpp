// A new player follows the main buttons through the first chapter, and now and then loses, returns to the menu, or stays away
// for a while, to meet all seasonal events.
#include <set>

#include "engine/ui/FocusTargets.hpp"
#include "game/battle/BattleManager.hpp"
#include "game/battle/BattleStartData.hpp"
#include "game/core/analytics/BattleResultType.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/records/modes/CampaignRoamingData.hpp"
#include "tests/support/Finger.hpp"
#include "tests/support/FixedDevice.hpp"
#include "tests/support/Menu.hpp"

namespace {
struct FirstChapterPlayer : FixedDevice, Menu {
    // Turns the index of the highest stage won, which counts from 0, into a number of stages: 14
    // becomes 15.
    static int Won() {
        return PlayerSave()
                   .CampaignRoamingData()
                   .GetOrCreateMap(0)
                   .GetOrCreateChapterMode(ChapterMode::Normal)
                   .GetMaxStageComplete() +
            1;
    }
    void PressBrightest() {
        WidgetPart* brightest = nullptr;
        // Sets `brightest` on each try. If no main button appears in time, the last one found is
        // pressed all the same; only finding none at all fails the test.
        auto isThere = [&] { return (brightest = FocusTargets::FirstOn(*(*this)->Here().Get<Canvas>())) && brightest->IsMain(); };
        play.RunUntil(isThere, 2.5);  // the buttons after a victory appear late
        REQUIRE(brightest);
        // Taken once, so that press and release hit the same point even if the button moves in
        // between.
        Vector2 place = Finger::PlaceOf(*brightest);
        Input::Push({PointerEvent::Press, 1, place});
        play.Tick();
        Input::Push({PointerEvent::Release, 1, place});
        play.Run(0.6);
        play.RunUntil([] { return Place() != "loading"; }, 10);
    }
    // Decides the battle at once instead of playing it, but only after the HUD is shown. Returns
    // on the result screen.
    void Fight(bool wins) {
        REQUIRE(play.RunUntil([] { return BattleManager::Instance()->isShowHUD; }, 15));
        BattleManager::Instance()->OnComplete(wins ? BattleResultType::Win : BattleResultType::Lose, true);
        REQUIRE(play.RunUntil([] { return Place() != "BattleScene"; }, 15));
        play.Run(3);  // the buttons appear after an animation
    }
    // Needs a screen with `buttonMainMenu` in reach, so news must be closed first. With 0 seconds
    // away, the game goes on without a restart.
    void GoHome(double away) {
        play.Run(2.5);
        Tap("buttonMainMenu");
        play.RunUntil([] { return Place() == "MenuScene"; }, 10);
        play.Run(2);
        if (away > 0) ComeBack(away);
    }
    void ComeBack(double away) {
        // The clock moves before the restart, so the game already starts at the later time.
        Clock::real += away;
        Restart();
        PanelLoading::Instance()->LoadScene("MenuScene");
        play.Run(4);
    }
};
}  // namespace

TEST_CASE("In the first chapter only news and gifts open by themselves, and a victory is three presses from the next stage") {
    // Places on the way count as presses, news is pressed away without counting, and gifts are
    // closed with the Back key. Any other place fails the test.
    const std::set<std::string> way{"MenuScene", "PanelCampaign", "PanelStage", "PanelVictory", "PanelDefeat"};
    const std::set<std::string> news{"PanelLevelUp",          "PopupAutoEquip",     "PopupUnlockSkill",
                                     "PopupUnlockFeatureNew", "PopupUnlockNewHero", "PopupGetReward"};
    const std::set<std::string> gifts{"PanelDailyLogin", "PopupCommunity"};
    // In seconds: none, an hour, a day, and twice a week.
    constexpr double awayAfter[] = {0, 3600, 86400, 7 * 86400, 7 * 86400};
    FirstChapterPlayer player;
    int presses = 0, battles = 0;
    std::string trace;
    // The limit of 400 steps ends the loop if the player gets stuck; the check of 15 wins after it
    // then fails.
    for (int step = 0; step < 400 && player.Won() < 15; step++) {
        std::string place = player.Place();
        trace += place + " ";
        CAPTURE(trace);
        if (place == "BattleScene") {
            CHECK(presses <= 3);
            // Loses battles 4, 10, 16 and so on.
            player.Fight(++battles % 6 != 4);
            presses = 0;
            trace.clear();
            // Battle 3 is followed by an hour away, 6 by a day, 9 and 12 by a week, and 15 by a
            // plain return to the menu. After the last win the player stays, since the code below
            // the loop goes home itself.
            if (battles % 3 == 0 && player.Won() < 15) {
                while (news.contains(player.Place())) player.PressBrightest();
                player.GoHome(awayAfter[battles / 3 % 5]);
            }
        } else if (gifts.contains(place)) {
            player.play.Press(Key::Back);
            player.play.Run(0.6);
        } else {
            REQUIRE((way.contains(place) || news.contains(place)));
            presses += way.contains(place);
            player.PressBrightest();
        }
    }
    CHECK(player.Won() == 15);

    while (news.contains(player.Place())) player.PressBrightest();
    player.GoHome(3600);
    // Reads the stage on the menu before the tap leaves it, then compares it with the chapter that
    // opens. Map 0 must be announced as "Stage 1-".
    auto pressBattle = [&] {
        player->CloseAllMenu();  // a gift may have opened
        player.play.Run(0.5);
        std::string stage = SceneObject::Root().Find("textStage")->Get<Label>()->text;
        player.Tap("buttonCampaign");
        CHECK(stage.starts_with(fmt::format("Stage {}-", BattleStartData::Instance().MapID() + 1)));
        return BattleStartData::Instance().MapID();
    };
    CHECK(pressBattle() == 0);  // the battle button opens the chapter that was used last
    player.Tap("buttonNext");
    // Turning the page is enough to make chapter 1 the last used; no battle is fought there.
    CHECK(pressBattle() == 1);
}
