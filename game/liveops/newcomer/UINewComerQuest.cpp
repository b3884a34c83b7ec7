// A page of the newcomer hub: seven days of quests, and milestones for the points that the quests earn.
#include "engine/ui/Tabs.hpp"
#include "game/config/liveops/NewComerGachaData.hpp"
#include "game/config/liveops/QuestTagetType.hpp"
#include "game/core/text/GameLocalize.hpp"
#include "game/items/DataUtility.hpp"
#include "game/liveops/newcomer/UINewComerLadder.hpp"
#include "game/liveops/newcomer/UINewComerPage.hpp"
#include "game/liveops/quests/BaseQuestManager.hpp"
#include "game/liveops/quests/NewComerDailyQuest.hpp"
#include "game/liveops/rows/UIQuestList.hpp"
#include "game/liveops/rows/UISurvivalQuestItem.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/records/liveops/NewComerRoamingData.hpp"
#include "game/ui/MenuManager.hpp"
#include "game/ui/notifications/NotificationManager.hpp"
#include "game/ui/widgets/UIBaseItem.hpp"

// All quests make progress from the first day on, but a row is locked until its day has begun.
struct COMPONENT(UINewComerQuestItem, UISurvivalQuestItem) {
    CHILD(Button, buttonLock);
    CHILD(SceneObject, controls);

    void OnCreate(Hook) override {
        buttonLock->OnClick += [] { NotificationManager::Instance()->UnlockNextDay(); };
        baseQuestItem->OnClaimed += {this, &UINewComerQuestItem::HandleOnClaimed};
    }

private:
    void Refresh() override {
        // The base fills the row first; the lock state is then set on top of it.
        UISurvivalQuestItem::Refresh();
        // group is a day counted from 0, on the same scale as GetIndexDay(): with index day 2,
        // groups 0 to 2 are open and group 3 is locked.
        bool isLocked = PlayerSave().NewComerRoamingData().GetIndexDay() < data->localData->group;
        buttonLock->SetActive(isLocked);
        controls->SetActive(!isLocked);
    }
    void HandleOnClaimed() {
        // Runs when baseQuestItem reports a claim. It adds no reward itself: it shows those of the
        // quest's first level and saves.
        MenuManager::Instance()->ShowPopupGetReward(data->localData->levels.front().itemRewards);
        PlayerSave().SaveData();
    }
};

struct COMPONENT(UINewComerQuestButtonDay, Component) {
    PART(Button, buttonClick);
    CHILD(SceneObject, goClaimed);
    CHILD(SceneObject, goLock);

    void SetData(int day, bool isLocked, bool isClaimed) {
        buttonClick->SetText(GameLocalize::GetDay(day + 1));
        goLock->SetActive(isLocked);
        goClaimed->SetActive(isClaimed);
    }
};

// Two kinds of claim meet here. Quest rows report through list->OnRefresh, milestones through
// HandleOnClickReward, and both end in HandleOnRefresh, which redraws the page and posts the badge
// event.
struct COMPONENT(UINewComerQuest, UINewComerPage) {
    CHILD(UIBaseItem, itemLast);
    CHILD(Label, textDesc);
    CHILD(Tabs, buttonDays);
    CHILD(UIQuestList, list);
    CHILD(Label, textPoints);
    CHILD(UINewComerLadder, ladder);

    void OnCreate(Hook) override {
        buttonDays->OnTap += {this, &UINewComerQuest::ShowDay};
        list->OnRefresh += {this, &UINewComerQuest::HandleOnRefresh};
        ladder->OnClaim += {this, &UINewComerQuest::HandleOnClickReward};
    }
    // Replaces the base's plain Refresh, so that the list is also reset whenever the page is
    // shown.
    void OnEnable(Hook) override { ShowDay(); }

private:
    void Refresh() override {
        // Comes first, so that any progress it brings is already in the quests and points read
        // below.
        BaseQuestManager::TriggerQuest(QuestTagetType::CheckInNewComer, Record().indexLoginClaim, true);
        const std::vector<NewComerGachaData>& milestones = Table().questReward;
        // The last milestone supplies the main prize and the total in the points text, such as
        // 40/100. questReward must therefore not be empty and must end with its highest milestone.
        itemLast->SetData(milestones.back().reward);
        ShowDescription();
        RefreshQuest();
        textPoints->SetText(fmt::format("{}/{}", Record().pointQuest, milestones.back().point));
        ladder->SetData(milestones, Record().pointQuest, [](int index) { return Record().IsClaimedQuestReward(index); });
    }
    void ShowDescription() {
        BaseItems totals = Table().GetTotalQuestRewared();  // the reward of the last milestone is first
        textDesc->SetActive(totals.size() >= 2);
        // The text names two rewards, so with fewer it stays hidden and totals[1] is not read.
        if (totals.size() < 2) return;
        std::string second = GameLocalize::GetAmount(*totals[1]);
        std::string prize = DataUtility::ChangeColorRed(totals[0]->Name());
        // The arguments run against the order of the list: first the amount of entry 1, then the
        // name of entry 0 in red.
        textDesc->SetText(GameLocalize::GetTextTabFormat("new_comer_quest_desc", "event", {second, prize}));
    }
    void RefreshQuest() {
        NewComerDailyQuest& quests = BaseQuestManager::NewComerDailyQuest();
        int day = 0;
        // A button's position is its day, counted from 0, the same number that the lock test and
        // IsClaimedAllDay take.
        for (Button& button : buttonDays->All()) {
            button.Get<UINewComerQuestButtonDay>()->SetData(day, Record().GetIndexDay() < day, quests.IsClaimedAllDay(day));
            day++;
        }
        // The chosen day is not tested for a lock: its quests are listed anyway, and each row
        // shows its own lock.
        list->SetData(quests.QuestsOf(buttonDays->chosen));
    }
    void ShowDay() {
        // Only a tap on a day or a new showing of the page resets the list; after a claim, Refresh
        // runs without it.
        list->Reset();
        Refresh();
    }
    void HandleOnClickReward(int index) {
        if (Record().IsClaimedQuestReward(index)) return;
        DataUtility::AddData(*Table().questReward.at(size_t(index)).reward, "new_commer_quest_reward", true, true);
        // Must precede HandleOnRefresh, since the ladder asks the record which milestones are
        // claimed.
        Record().ClaimQuestReward(index);
        HandleOnRefresh();
    }
};
