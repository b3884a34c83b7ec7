// The daily and the weekly page of the quest screen: the quests, and the chests that their points open.
#include "engine/ui/Button.hpp"
#include "game/core/GameSetup.hpp"
#include "game/core/events/EventDispatcher.hpp"
#include "game/core/time/UITimeRemain.hpp"
#include "game/liveops/quests/BaseChestQuest.hpp"
#include "game/liveops/quests/DailyQuestManger.hpp"
#include "game/liveops/quests/WeeklyQuestManger.hpp"
#include "game/liveops/rows/UIQuestList.hpp"
#include "game/ui/patterns/UIMilestones.hpp"
#include "game/ui/widgets/UIItemRewardInfo.hpp"

// Holds all the behaviour of both pages; a derived page only names its manager. Any change ends in
// HandleOnRefresh, which repaints the page and then posts the event that PanelQuest turns into a
// badge refresh.
struct COMPONENT_BASE(UIChestQuests, Component) {
    CHILD(UIQuestList, list);
    CHILD(UITimeRemain, timeRemain);
    CHILD(UIMilestones, milestones);
    CHILD(Button, buttonClaimAll);
    CHILD(UIItemRewardInfo, itemRewardInfo);
    CHILD(SceneObject, requireConnectGo);
    FIELD(TimeRemainFormatType, timeFormat);

    void OnCreate(Hook) override {
        milestones->OnClick += {this, &UIChestQuests::HandleOnClickChestReward};
        buttonClaimAll->OnClick += {this, &UIChestQuests::ClaimAll};
        list->OnRefresh += {this, &UIChestQuests::HandleOnRefresh};
    }
    void OnEnable(Hook) override {
        // Makes the list start from the top at each opening, whereas refreshes while the page is
        // open go through Refresh alone.
        list->Reset();
        Refresh();
        // Closes a reward popup left open at the last visit.
        itemRewardInfo->SetActive(false);
        // Checked only when the page opens, so a later synchronisation shows at the next opening.
        requireConnectGo->SetActive(!GameSetup::Time().IsSyncedTime());
    }

protected:
    virtual BaseChestQuest& Quests() = 0;

private:
    void Refresh() {
        BaseChestQuest& quests = Quests();
        list->SetData(quests.SortedQuests());
        std::vector<UIMilestones::Step> chests;
        // The index ties together a chest's threshold, claimed state, position in the view and
        // rewards, so all four must keep the same order.
        for (int index = 0; index < BaseChestQuest::numberChest; index++)
            chests.push_back({BaseChestQuest::PointOfChest(index), quests.IsClaimChest(index)});
        milestones->SetData(quests.GetPoint(), chests);
        // The manager gives the moment of the reset; the countdown takes the seconds left until
        // then.
        timeRemain->SetTimeRefreshIn(GameSetup::Time().GetTimeRemainInSeconds(quests.TimeReset()), timeFormat);
        buttonClaimAll->SetActive(quests.CanClaimQuests());
    }
    void HandleOnRefresh() {
        Refresh();
        PostEvent(this, EventID::RefreshNotiPanelQuest);
    }
    // A tap has three outcomes. The chest opens and the page refreshes; or the points fall short,
    // say 30 of 40, and its contents are shown; or the points suffice but it does not open, and
    // nothing happens.
    void HandleOnClickChestReward(int index) {
        if (Quests().OpenChest(index)) HandleOnRefresh();
        else if (Quests().GetPoint() < BaseChestQuest::PointOfChest(index))
            itemRewardInfo->ShowAt(milestones->Chest(index), Quests().Chests().at(size_t(index)));
    }
    void ClaimAll() {
        // When nothing was collected, the page and the badges stay untouched.
        if (Quests().CollectAll()) HandleOnRefresh();
    }
};

struct COMPONENT(UIDailyQuests, UIChestQuests) {
    BaseChestQuest& Quests() override { return DailyQuestManger::Instance(); }
};

struct COMPONENT(UIWeeklyQuests, UIChestQuests) {
    BaseChestQuest& Quests() override { return WeeklyQuestManger::Instance(); }
};
