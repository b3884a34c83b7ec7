// The daily and weekly quests that earn points for the quest pass.
#include "engine/ui/Tabs.hpp"
#include "game/core/GameSetup.hpp"
#include "game/core/time/TimeManager.hpp"
#include "game/core/time/UITimeRemain.hpp"
#include "game/liveops/pass/QuestPass.hpp"
#include "game/liveops/pass/UIQuestBattlePassLevel.hpp"
#include "game/liveops/quests/BaseQuest.hpp"
#include "game/liveops/quests/BaseQuestManager.hpp"
#include "game/liveops/rows/UIQuestList.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/records/liveops/QuestBattlePassRoamingData.hpp"
#include "game/ui/IBasePanel.hpp"
#include "game/ui/ScreenEntry.hpp"

// Only the function is handed over, not its result, so the end of the season is judged at the
// moment it is called.
SCREEN_ENTRY(PanelQuestBattlePassQuest, .isOver = QuestPass::IsOver);

struct COMPONENT(PanelQuestBattlePassQuest, IBasePanel) {
    CHILD(Tabs, tabs);
    CHILD(UIQuestBattlePassLevel, header);
    CHILD(UITimeRemain, timeRemain);
    CHILD(UIQuestList, list);

    void OnCreate(Hook) override {
        // A tap goes through Rebuild, which resets the list before filling it, because the other
        // tab shows a different set of quests. The two events below call Refresh alone, so the
        // list gets new data without that reset.
        tabs->OnTap += {this, &PanelQuestBattlePassQuest::Rebuild};
        header->OnPopupClosed += {this, &PanelQuestBattlePassQuest::Refresh};
        list->OnRefresh += {this, &PanelQuestBattlePassQuest::Refresh};
    }
    void OnSetData(Hook) override { Rebuild(); }

private:
    static QuestBattlePassRoamingData& Record() { return PlayerSave().QuestBattlePassRoamingData(); }
    void Rebuild() {
        list->Reset();
        Refresh();
    }
    void Refresh() {
        // Tab 0 shows the daily quests and every other index the weekly ones. The same flag picks
        // the quests and the countdown, so the two can't disagree.
        bool isDaily = tabs->chosen == 0;
        BaseQuest& quests = isDaily ? BaseQuestManager::QuestBattlePassDaily() : BaseQuestManager::QuestBattlePassWeekly();
        const TimeManager& time = GameSetup::Time();
        // Daily quests run until the day ends, so no stored time is needed. The weekly reset time
        // comes from the player's record.
        int64_t left = isDaily ? time.TimeRemainOfDaySeconds() : time.GetTimeRemainInSeconds(Record().timeResetWeekly);
        header->Refresh();
        timeRemain->SetTimeRefreshIn(left, TimeRemainFormatType::AutoFull);
        list->SetData(quests.SortedQuests());
    }
};
