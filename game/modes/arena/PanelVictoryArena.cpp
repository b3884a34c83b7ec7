// The result screen of an arena battle, won or lost.
#include "game/battle/BattleManager.hpp"
#include "game/battle/arena/ArenaManager.hpp"
#include "game/battle/camera/CameraController.hpp"
#include "game/battle/results/ResultPanel.hpp"
#include "game/config/ConfigConstants.hpp"
#include "game/config/liveops/QuestGoToType.hpp"
#include "game/config/modes/ArenaTable.hpp"
#include "game/core/analytics/GameAnalytics.hpp"
#include "game/core/text/GameLocalize.hpp"
#include "game/items/DataUtility.hpp"
#include "game/modes/arena/ArenaBattle.hpp"
#include "game/ui/MenuManager.hpp"
#include "game/ui/PanelLoading.hpp"
#include "game/ui/widgets/UIBaseItems.hpp"

// Presents the outcome of an arena battle and triggers its settlement. OnSetData fills in the
// figures that the battle already holds, then passes ShowRank to ArenaBattle::Settle, which
// returns the coins for baseItems. ShowRank fills in the rank at once, and the points and streak
// when they are confirmed. The three buttons all lead to Leave and differ in the click name they
// log and the destination they give to the menu.
struct COMPONENT(PanelVictoryArena, ResultPanel) {
    CHILD(SceneObject, goVictory);
    CHILD(SceneObject, goDefeat);
    CHILD(SceneObject, ribbonVictory);
    CHILD(SceneObject, ribbonDefeat);
    CHILD(Label, textPlayerName);  // name of the player's rank
    CHILD(Label, textPlayerElo);
    CHILD(Label, textStreak);
    CHILD(Label, textBattleTime);
    CHILD(Label, textDamageDeal);
    CHILD(Label, textDamageReceived);
    CHILD(UIBaseItems, baseItems);
    CHILD(Image, borderRank);
    CHILD(Image, avatar);
    CHILD(Button, buttonMainMenu);
    CHILD(Button, buttonArena);
    CHILD(Button, buttonRetry);

    void OnCreate(Hook) override {
        buttonMainMenu->OnClick += {this, &PanelVictoryArena::Leave, "main_menu", QuestGoToType::None};
        buttonArena->OnClick += {this, &PanelVictoryArena::Leave, "arena", QuestGoToType::Arena};
        buttonRetry->OnClick += {this, &PanelVictoryArena::Leave, "retry", QuestGoToType::ArenaOptionSelect};
    }
    // Only the vertical position differs between showing and hiding the panel, 0.62 against 0.65.
    // The horizontal one is 0.42 both times.
    void OnEnable(Hook) override { Frame(0.62f); }
    void OnDisable(Hook) override { Frame(0.65f); }

    void OnSetData(Hook) override {
        Ref<BattleManager> battle = BattleManager::Instance();
        // Settle grants coins and counts the quest, so the flag lets it run only once per panel
        // object, even if the data is set again. Without a battle the test ends before the flag is
        // raised, and a later call can still settle.
        if (!battle || std::exchange(isSettled, true)) return;
        goVictory->SetActive(IsVictory());
        goDefeat->SetActive(!IsVictory());
        ribbonVictory->SetActive(IsVictory());
        ribbonDefeat->SetActive(!IsVictory());
        int seconds = SecondsPlayed();
        // The seconds are padded to two digits: 125 seconds appear as 2:05.
        textBattleTime->SetText(GameLocalize::GetText("arena/battle_time") + " " +
                                DataUtility::ChangeColor(fmt::format("{}:{:02}", seconds / 60, seconds % 60), "3CCA28"));
        // Stands until the confirmed streak arrives. It is set before Settle, whose callback
        // writes the same label.
        textStreak->SetText("0");
        textDamageDeal->SetText(std::to_string(int64_t(battle->totalDamageMain + battle->totalDamageSub)));
        textDamageReceived->SetText(std::to_string(int64_t(battle->totalTakeDamageMain + battle->totalTakeDamageSub)));
        baseItems->SetData({ArenaBattle::Settle(IsVictory(), {this, &PanelVictoryArena::ShowRank})});

        if (Ref<CameraController> camera = CameraController::Instance()) {
            camera->SetTarget(nullptr, IsVictory() ? 1 : 0);
            camera->SetTargetRadius(IsVictory() ? 0 : 1, 2);
        }
    }

private:
    bool IsVictory() const { return data; }
    // The seconds that the battle's countdown has run. The countdown only starts after the opening screen.
    static int SecondsPlayed() {
        Ref<ArenaManager> arena = ArenaManager::Instance();
        const ConfigConstants& constants = ConfigConstants::Instance();
        // The difference between the two limits is the part taken by the opening. With limits of
        // 100 and 90 and a timePlaying of 75.4, the result is 75 - 10 = 65. A timePlaying of 6
        // gives 0 instead of a negative time.
        int opening = constants.timeBattleArena - constants.TimeBattleArenaFake;
        return arena ? std::clamp(int(arena->timePlaying) - opening, 0, constants.TimeBattleArenaFake) : 0;
    }
    static void Frame(float y) {
        if (Ref<CameraController> camera = CameraController::Instance()) camera->SetScreenX(0.42f, y);
    }
    // The sign comes from the result of the battle and not from the number: after a defeat, 12 and
    // -12 both give (-12).
    static std::string GetElo(int elo, bool isWin) {
        return DataUtility::ChangeColor(fmt::format(" ({}{})", isWin ? '+' : '-', std::abs(elo)), isWin ? "4FC931" : "F53933");
    }

    void ShowRank(const ServerSurvivalUserData& own, std::optional<int> elo) {
        const ArenaSeasonalRewardData& rank = own.GetArenaLocalData();
        textPlayerName->SetText(rank.GetRankName());
        avatar->SetSprite(rank.GetIconRank());
        borderRank->SetSprite(rank.GetBorderRank());
        // The first call brings no change yet, so it stops after the rank. The points and the
        // streak wait for the second call.
        if (!elo) return;
        textStreak->SetText(std::to_string(own.Streak));
        textPlayerElo->SetText(std::to_string(own.Score) + GetElo(*elo, IsVictory()));
    }

    void Leave(const std::string& click, QuestGoToType next) {
        GameAnalytics::ButtonClick("arena", click);
        ToMenu(next);
    }

    bool isSettled = false;
};
