// Sells levels of the quest pass for gems.
#include "game/config/shop/BattlePassData.hpp"
#include "game/core/text/GameLocalize.hpp"
#include "game/items/DataUtility.hpp"
#include "game/liveops/pass/QuestPass.hpp"
#include "game/ui/IBasePanel.hpp"
#include "game/ui/ScreenEntry.hpp"
#include "game/ui/widgets/UIBaseItems.hpp"
#include "game/ui/widgets/UIQuantityResource.hpp"

SCREEN_ENTRY(PopupQuestBattlePassLevel, .isOver = QuestPass::IsOver);

struct COMPONENT(PopupQuestBattlePassLevel, IBasePanel) {
    CHILD(Label, textCurrentLevel);
    CHILD(Label, textNextLevel);
    CHILD(UIBaseItems, uiItems);
    CHILD(Label, textPremium);
    CHILD(SceneObject, goItems);  // shown when uiItems has no room for all rewards
    CHILD(Button, buttonMinus);
    CHILD(Button, buttonPlus);
    CHILD(UIQuantityResource, quantityResource);
    CHILD(Button, buttonCancel);
    CHILD(Button, buttonIAP);

    void OnCreate(Hook) override {
        buttonMinus->OnClick += {this, &PopupQuestBattlePassLevel::Step, -1};
        buttonPlus->OnClick += {this, &PopupQuestBattlePassLevel::Step, 1};
        buttonCancel->OnClick += {this, [](PopupQuestBattlePassLevel& self) { self.Close(); }};
        buttonIAP->OnClick += {this, &PopupQuestBattlePassLevel::Buy};
    }
    void OnSetData(Hook) override {
        // Each opening starts again from one level. Step(0) then limits that number and fills in
        // all the labels.
        levelPlus = 1;
        Step(0);
    }

private:
    void Step(int more) {
        constexpr const char* color = "EBA640";
        // The limit is applied to the sum, so pressing minus at 1 stays at 1 and pressing plus at
        // the last level changes nothing. If no level is left the result is 0, and the loop below
        // adds no rewards.
        levelPlus = QuestPass::InitLevelPlus(levelPlus + more);
        int level = QuestPass::Level();
        // Levels count from 0 but are shown from 1: at level 4 with 3 more, the labels say 5 and
        // 8.
        textCurrentLevel->SetText(GameLocalize::GetLevel(level + 1, color));
        textNextLevel->SetText(GameLocalize::GetLevel(level + levelPlus + 1, color));
        quantityResource->SetData(QuestPass::GetItemSpent(levelPlus), false);
        BaseItems rewards;
        // The row of the current level is already reached, so the range starts one after it. The
        // upper end can't pass the last row, because levelPlus is at most LevelsLeft: with 30 rows
        // at level 27, 2 are left and the rows are 28 and 29.
        for (int index = level + 1; index <= level + levelPlus; index++) {
            const BattlePassItemData& row = *QuestPass::AllRows()[size_t(index)];
            std::ranges::copy(row.ItemRewardFrees, std::back_inserter(rewards));
            // Paid rewards are listed even for a player without the premium track; textPremium is
            // shown in that case.
            std::ranges::copy(row.ItemRewardPaids, std::back_inserter(rewards));
        }
        rewards = DataUtility::OptimalBaseItem(rewards);
        uiItems->SetData(rewards);
        textPremium->SetActive(!QuestPass::Progress().isBuy);
        // Counts the list after OptimalBaseItem, since that is the list uiItems receives.
        goItems->SetActive(int(rewards.size()) > uiItems->most);
    }
    void Buy() {
        // When the purchase is refused, the popup stays open with the chosen number, so the player
        // can lower it.
        if (QuestPass::BuyLevels(levelPlus)) Close();
    }

    int levelPlus = 1;
};
