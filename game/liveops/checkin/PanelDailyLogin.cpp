// The check-in calendar, with a second page for trying an event's equipment set. The payload is the page to open.
#include "engine/core/Templates.hpp"
#include "engine/ui/Button.hpp"
#include "game/config/BaseData.hpp"
#include "game/config/ConfigConstants.hpp"
#include "game/config/UnlockFeatureType.hpp"
#include "game/config/liveops/CheckInTable.hpp"
#include "game/config/liveops/EventOnlineType.hpp"
#include "game/config/liveops/QuestTagetType.hpp"
#include "game/config/shop/EventGachaType.hpp"
#include "game/core/text/GameLocalize.hpp"
#include "game/core/time/UITimeRemain.hpp"
#include "game/items/DataUtility.hpp"
#include "game/liveops/UIPagedPanel.hpp"
#include "game/liveops/checkin/UIEquipmentTrial.hpp"
#include "game/liveops/quests/BaseQuestManager.hpp"
#include "game/records/AnalyticsRoamingData.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/records/liveops/BaseEventOnlineUserData.hpp"
#include "game/records/liveops/CheckInRoamingData.hpp"
#include "game/records/liveops/EventOnlineRoamingData.hpp"
#include "game/server/services/EventService.hpp"
#include "game/ui/MenuManager.hpp"
#include "game/ui/ScreenEntry.hpp"
#include "game/ui/notifications/NotificationManager.hpp"

// Shows the rewards of the check-in days and, on a second page, the equipment trial of one event.
// The panel spawns the day cells once; Refresh then fills them from the check-in record and
// chooses the event for the trial. Claims of one day or of all days meet in Grant, which pays the
// rewards, saves, reports to the quests and refreshes. Two indexes steer the screen: the inherited
// indexSelect is the page, and indexEventGacha is the event on the second page.
struct COMPONENT(UIDailyLoginDay, Component) {
    PART(Button, buttonClick);
    CHILD(Label, textTitle);
    CHILD(Image, icon);
    CHILD(Label, textQuantity);
    CHILD(SceneObject, goClaimed);
    CHILD(SceneObject, goCanClaim);

    void SetData(int indexDay) {
        const CheckInRoamingData& record = PlayerSave().CheckInRoamingData();
        const BaseItem& reward = *BaseData::Instance().CheckInData().days.at(size_t(indexDay));
        // Days count from 0 in the table and the record, but from 1 on the screen: index 0 is
        // titled as day 1.
        textTitle->SetText(GameLocalize::GetDay(indexDay + 1));
        icon->SetSprite(reward.Icon());
        textQuantity->SetText(std::to_string(reward.quantity));
        goClaimed->SetActive(record.claimeds.at(size_t(indexDay)));
        goCanClaim->SetActive(record.CanShowNoti(indexDay));
    }
};

// Needs the server's time: with a wrong clock, the rewards of all days could be claimed at once.
SCREEN_ENTRY(PanelDailyLogin, .needsClock = true);

struct COMPONENT(PanelDailyLogin, UIPagedPanel) {
    CHILD(SceneObject, days);
    CHILD(Button, buttonClaim);
    CHILD(UITimeRemain, timeRemain);
    CHILD(UIEquipmentTrial, equipmentTrial);
    CHILD(SceneObject, buttonEquipmentTrails);  // contains one button for each event gacha
    CHILD(SceneObject, goLockEquipmentTrail);
    FIELD(Ref<const UIDailyLoginDay>, day);

    void OnCreate(Hook) override {
        // The limit must not exceed the number of days in the table or in the record, since
        // SetData reads both with at(), which throws past the end. The cells are added in the
        // order of the days, and Refresh relies on that when it numbers them again from 0.
        for (int index = 0; index < ConfigConstants::Instance().LimitDayDailyLogin; index++) {
            UIDailyLoginDay& cell = Templates::Spawn(*day, *days);
            cell.Object().name = fmt::format("Day{}", index + 1);
            cell.buttonClick->OnClick += {this, &PanelDailyLogin::HandleOnClaim, index};
            cell.SetActive(true);
            uICheckInDays.Add(cell);
        }
        eventButtons = buttonEquipmentTrails->GetAllInChildren<Button>();
        for (int index = 0; index < eventButtons.Count(); index++)
            eventButtons[index].OnClick += {this, &PanelDailyLogin::SelectEvent, index};
        buttonClaim->OnClick += {this, &PanelDailyLogin::ClaimAll};
    }
    void OnSetData(Hook) override {
        PlayerSave().AnalyticsRoamingData().AddNumberShowPopupNotSave("first_show_checkin");
        // Opening on the calendar drops the event chosen earlier, so that TrialEvent picks one
        // itself. Opening on the trial page keeps the choice.
        if (indexSelect == 0) indexEventGacha = -1;
        Refresh();
    }

protected:
    // The trial page opens only if the gacha is unlocked and an event is open; it then starts with
    // the first open one in the order of EventOnlineTypes. If either is missing, indexSelect stays
    // as it was, and Refresh selects the previous tab again.
    void HandleOnClickTab(int index) override {
        if (index == 0) {
            indexSelect = 0;
            indexEventGacha = -1;
        } else if (DataUtility::IsUnlockFeature(UnlockFeatureType::Gacha, true)) {
            const std::vector<EventOnlineType>& events = ConfigConstants::Instance().EventOnlineTypes;
            if (auto open = std::ranges::find_if(events, IsOpen); open != events.end()) {
                indexSelect = index;
                indexEventGacha = int(open - events.begin());
            }
        }
        Refresh();
    }

private:
    static bool IsOpen(EventOnlineType event) { return EventService::Instance().CheckOpenEvent(event, false); }

    // The event is looked up first because it decides which page may be shown: ShowPage has to
    // come after indexSelect was corrected, or it would open a trial page without an event.
    void Refresh() {
        const BaseEventOnlineUserData* event = TrialEvent();
        if (!event) indexSelect = 0;  // shows the calendar, since no event offers a trial
        Tab(1).SetActive(event);
        ShowPage();
        CheckInRoamingData& record = PlayerSave().CheckInRoamingData();
        int index = 0;
        for (UIDailyLoginDay& cell : uICheckInDays) cell.SetData(index++);
        buttonClaim->SetActive(record.CanShowNoti());
        timeRemain->SetTimeRefreshIn();
        RefreshTrial(event);
    }
    // Asks again on each call whether the chosen event is open, so a choice that has ended
    // meanwhile gives way to the one from GetEventGachaOpenMax. Callers must expect null.
    const BaseEventOnlineUserData* TrialEvent() const {
        EventOnlineRoamingData& events = PlayerSave().EventOnlineRoamingData();
        const std::vector<EventOnlineType>& types = ConfigConstants::Instance().EventOnlineTypes;
        bool isChosen = indexEventGacha >= 0 && IsOpen(types.at(size_t(indexEventGacha)));
        return isChosen ? events.GetEventData(types[size_t(indexEventGacha)]) : events.GetEventGachaOpenMax();
    }
    void RefreshTrial(const BaseEventOnlineUserData* event) {
        bool isLocked = !DataUtility::IsUnlockFeature(UnlockFeatureType::Gacha, false);
        goLockEquipmentTrail->SetActive(isLocked);
        equipmentTrial->SetActive(!isLocked);
        // A button's position serves as an EventGachaType here, but as an index into
        // EventOnlineTypes in SelectEvent and TrialEvent. The buttons and both lists must
        // therefore keep the same order.
        for (int index = 0; index < eventButtons.Count(); index++) {
            eventButtons[index].SetActive(IsOpen(DataUtility::GetEventOnlineType(EventGachaType(index))));
            // While indexEventGacha is -1, no button is marked, although the page shows an event.
            eventButtons[index].SetChosen(index == indexEventGacha);
            eventButtons[index].Object().GetInChildren<Image>()->grey = isLocked;
        }
        // Must follow the SetActive above, since SetData hides the trial again if the event's set
        // has no weapons.
        if (event) equipmentTrial->SetData(*event);
    }
    // Also sets the page, so that Refresh shows the trial. If the event is no longer open,
    // TrialEvent falls back to another one.
    void SelectEvent(int index) {
        if (!DataUtility::IsUnlockFeature(UnlockFeatureType::Gacha, true)) return;
        indexSelect = 1;
        indexEventGacha = index;
        Refresh();
    }

    void HandleOnClaim(int index) {
        // The empty list makes Grant show the message about the next day instead of paying.
        if (!PlayerSave().CheckInRoamingData().CanClaim(index)) return Grant({});
        PlayerSave().CheckInRoamingData().Claim(index);
        // The braces build a list with this one day: index 3 gives {3}, not three entries.
        Grant({index});
    }
    void ClaimAll() { Grant(PlayerSave().CheckInRoamingData().ClaimAll()); }
    // Expects days that were already claimed in the record, and does not check them again. A
    // caller that skips Claim or ClaimAll could have the same day paid twice.
    void Grant(const std::vector<int>& claimed) {
        if (claimed.empty()) return NotificationManager::Instance()->SetData(GameLocalize::GetText("common/next_day"));
        BaseItems rewards;
        for (int index : claimed) rewards.push_back(BaseData::Instance().CheckInData().days.at(size_t(index)));
        DataUtility::AddData(DataUtility::OptimalBaseItem(rewards), "check_in", true, true);
        PlayerSave().CheckInRoamingData().SaveData(false, false);
        // Passes the number of days, not of taps: claiming three days at once reports 3.
        BaseQuestManager::TriggerQuest(QuestTagetType::CheckInClaimReward, int(claimed.size()), true);
        Refresh();
    }

    // In the order of the days, so that a cell's position is its day index.
    Refs<UIDailyLoginDay> uICheckInDays;
    Refs<Button> eventButtons;
    int indexEventGacha = 0;  // index of the chosen event in EventOnlineTypes; -1: the open event that ends last
};
