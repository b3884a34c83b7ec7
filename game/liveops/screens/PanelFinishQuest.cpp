// For developers: two buttons that report a kill to the daily quests and the achievements. It can be placed on any screen.
#include "engine/ui/Button.hpp"
#include "game/config/liveops/QuestTagetType.hpp"
#include "game/liveops/quests/AchievementManager.hpp"
#include "game/liveops/quests/DailyQuestManger.hpp"

struct COMPONENT(PanelFinishQuest, Component) {
    CHILD(Button, buttonQuest0);
    CHILD(Button, buttonQuest1);

    void OnCreate(Hook) override {
        buttonQuest0->OnClick += {this, &PanelFinishQuest::Report, QuestTagetType::DefeatMonster};
        buttonQuest1->OnClick += {this, &PanelFinishQuest::Report, QuestTagetType::DefeatBossMonster};
    }

private:
    void Report(QuestTagetType target) {
        DailyQuestManger::Instance().TriggerQuest(target, 1, false);
        AchievementManager::Instance().TriggerQuest(target, 1, false);
    }
};
