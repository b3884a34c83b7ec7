// Daily quests, weekly quests and achievements. Each page refreshes itself when it is shown.
#include "game/core/events/EventDispatcher.hpp"
#include "game/liveops/UIPagedPanel.hpp"

struct COMPONENT(PanelQuest, UIPagedPanel) {
    void OnCreate(Hook) override { Hear(EventID::RefreshNotiPanelQuest, {this, &PanelQuest::RefreshNoti}); }
    void OnSetData(Hook) override {
        ShowPage();
        RefreshNoti();
    }

private:
    void RefreshNoti() { PostEvent(this, EventID::RefreshBadge); }
};
