// The achievement page of the quest screen, one group at a time.
#include "engine/ui/Button.hpp"
#include "engine/ui/Tabs.hpp"
#include "game/core/events/EventDispatcher.hpp"
#include "game/liveops/quests/AchievementManager.hpp"
#include "game/liveops/rows/UIQuestList.hpp"
#include "game/server/services/PlayerService.hpp"

struct COMPONENT(UIAchivements, Component) {
    CHILD(UIQuestList, list);
    CHILD(Tabs, buttonGroups);
    CHILD(Button, buttonClaimAll);
    CHILD(SceneObject, emptyQuestGo);

    void OnCreate(Hook) override {
        buttonGroups->OnTap += {this, &UIAchivements::HandleOnClickButtonGroup};
        buttonClaimAll->OnClick += {this, &UIAchivements::ClaimAll};
        list->OnRefresh += {this, &UIAchivements::HandleOnRefresh};
    }
    void OnEnable(Hook) override {
        // Each opening starts at the first group, and the call below loads it.
        buttonGroups->Choose(0);
        HandleOnClickButtonGroup();
    }

private:
    void HandleOnClickButtonGroup() {
        // Without the reset, a list that keeps its rows or its scroll position could open the new
        // group partway down. A refresh after a claim skips this step, so the player stays in
        // place.
        list->Reset();
        Refresh();
    }
    void Refresh() {
        AchievementManager& achievements = AchievementManager::Instance();
        bool canClaim = achievements.CanClaim(buttonGroups->chosen);
        // Sorting comes before QuestsOf, so that the group is taken in the new order.
        achievements.RefreshSort();
        IQuests group = achievements.QuestsOf(buttonGroups->chosen);
        // Read before the move below, after which the contents of `group` can't be relied on.
        emptyQuestGo->SetActive(group.empty());
        list->SetData(std::move(group));
        buttonClaimAll->SetActive(canClaim);
    }
    // Runs after a change in a visible row and after a collective claim; the event lets the quest
    // screen update its badges.
    void HandleOnRefresh() {
        Refresh();
        PostEvent(this, EventID::RefreshNotiPanelQuest);
    }
    void ClaimAll() {
        // Claims in the chosen group only. If nothing was collected, there is no refresh and no
        // backup.
        if (!AchievementManager::Instance().CollectAll("daily_quest", buttonGroups->chosen)) return;
        HandleOnRefresh();
        PlayerService::Instance().AutoBackupData();
    }
};
