// The quest pages that the arena and survival hubs contain:
//     quests use=UI/Liveops/ArenaQuests
#include "engine/ui/Button.hpp"
#include "game/core/time/UITimeRemain.hpp"
#include "game/liveops/quests/ArenaQuestManager.hpp"
#include "game/liveops/quests/BaseQuest.hpp"
#include "game/liveops/quests/SurvivalQuestManager.hpp"
#include "game/liveops/rows/UIQuestList.hpp"
#include "game/liveops/rows/UIQuestRow.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/records/liveops/BaseEventOnlineUserData.hpp"
#include "game/records/liveops/EventOnlineRoamingData.hpp"

// The frame of a quest page: the derived page supplies the manager, the record and the way to show
// them, while saving, sorting and claiming are done here.
struct COMPONENT_BASE(UIModeQuests, Component) {
    CHILD(UIQuestList, list);
    CHILD(UITimeRemain, timeRemain);
    CHILD(Button, buttonClaimAll);

    void OnCreate(Hook) override {
        buttonClaimAll->OnClick += {this, &UIModeQuests::ClaimAll};
        list->OnRefresh += {this, &UIModeQuests::HandleOnRefresh};
    }
    void OnEnable(Hook) override { Refresh(); }

protected:
    virtual BaseQuest& Quests() = 0;
    virtual BaseEventOnlineUserData& Record() = 0;
    virtual void Show() = 0;  // shows the rows and the countdown

    virtual void HandleOnRefresh() {
        // The row reports here after progress as well as after a claim, and the save takes in
        // whatever an override has changed before calling this.
        Quests().SaveData();
        Refresh();
    }

private:
    void Refresh() {
        buttonClaimAll->SetActive(Quests().CanClaimQuests());
        // Show reads the quests, so they are sorted first.
        Quests().RefreshSort();
        Show();
    }
    void ClaimAll() {
        // The qualified name bypasses the override in UISurvivalQuests, which would run
        // UpdateQuestAll; SurvivalQuestManager does that in its own ClaimAll. The save and the
        // repaint still take place.
        if (Quests().CollectAll(Quests().Source())) UIModeQuests::HandleOnRefresh();
    }
};

struct COMPONENT(UIArenaQuests, UIModeQuests) {
    BaseQuest& Quests() override { return ArenaQuestManager::Instance(); }
    BaseEventOnlineUserData& Record() override { return PlayerSave().EventOnlineRoamingData().arenaUserData; }
    void Show() override {
        // Takes the list as RefreshSort has just left it.
        list->SetData(Quests().Quests());
        timeRemain->SetTimeRefreshIn();
    }
};

struct COMPONENT(UISurvivalQuests, UIModeQuests) {
    CHILD(UIQuestRow, survivalAchivementItemAll);  // the quest QuestAll, pinned above the list

    // The narrower return type gives this page QuestAll and QuestIgnorAll without a cast, and
    // still overrides the base method.
    SurvivalQuestManager& Quests() override { return SurvivalQuestManager::Instance(); }
    BaseEventOnlineUserData& Record() override { return PlayerSave().EventOnlineRoamingData().survivalUserData; }
    void Show() override {
        list->SetData(Quests().QuestIgnorAll());
        timeRemain->SetTimeRefreshIn(Record().TimeResetSeason(), TimeRemainFormatType::DDHHMMSSFull);
        std::shared_ptr<IQuest> all = Quests().QuestAll();
        // The pinned row receives the list's own callbacks, so a claim there takes the same path
        // as one in the list. They are passed by value, with the handler already attached in
        // OnCreate.
        if (all) survivalAchivementItemAll->SetData(all, list->OnRefresh);
        // A season table without this quest leaves the row hidden.
        survivalAchivementItemAll->SetActive(bool(all));
    }
    void HandleOnRefresh() override {
        // Comes before the base method, so that the new total is part of what is saved and shown.
        Quests().UpdateQuestAll();
        UIModeQuests::HandleOnRefresh();
    }
};
