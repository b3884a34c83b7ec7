// Daily quests, weekly quests and achievements. Each page refreshes itself when it is shown.
#include "game/core/events/EventDispatcher.hpp"
#include "game/liveops/UIPagedPanel.hpp"
#include "game/liveops/rows/UIQuestList.hpp"

struct COMPONENT(PanelQuest, UIPagedPanel) {
    void OnCreate(Hook) override { Hear(EventID::RefreshNotiPanelQuest, {this, &PanelQuest::RefreshNoti}); }
    void OnSetData(Hook) override {
        ShowPage();
        RefreshNoti();
    }
    // Achievements are not daily, so their page keeps the chosen group.
    void NewDay() override {
        constexpr int achievements = 0;
        if (indexSelect != achievements || !IsActive()) return UIPagedPanel::NewDay();
        pages->Child(achievements)->GetInChildren<UIQuestList>()->OnRefresh();
    }

private:
    void RefreshNoti() { PostEvent(this, EventID::RefreshBadge); }
};
