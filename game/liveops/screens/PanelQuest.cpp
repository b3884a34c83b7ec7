// Daily quests, weekly quests and achievements. Each page refreshes itself when it is shown.
#include "game/core/EventDispatcher.hpp"
#include "game/liveops/UIPagedPanel.hpp"
#include "game/liveops/quests/DailyQuestManger.hpp"

struct COMPONENT(PanelQuest, UIPagedPanel) {
    void OnCreate(Hook) override { Hear(EventID::RefreshNotiPanelQuest, {this, &PanelQuest::RefreshNoti}); }
    void OnSetData(Hook) override {
        DailyQuestManger::Instance().RefreshData();
        ShowPage();
        RefreshNoti();
    }

private:
    void RefreshNoti() { PostEvent(this, EventID::RefreshBadge); }
};
