// The slots of the boss raid. Each is empty or holds a summoned boss for a limited time.
#include "engine/ui/Image.hpp"
#include "game/config/BaseData.hpp"
#include "game/config/ConfigConstants.hpp"
#include "game/config/modes/BossRaidTable.hpp"
#include "game/core/analytics/AnalyticsConstants.hpp"
#include "game/core/text/GameLocalize.hpp"
#include "game/core/time/UITimeRemain.hpp"
#include "game/items/DataUtility.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/records/modes/BossRaidRoamingData.hpp"
#include "game/ui/IBasePanel.hpp"
#include "game/ui/MenuManager.hpp"
#include "game/ui/ScreenEntry.hpp"
#include "game/ui/notifications/NotificationManager.hpp"

// Manages the boss raid's slots, in which the player summons, discards or opens a boss.
// PanelBossRaid numbers the slots whenever it is enabled, and each BossRaidItem uses its number to
// find its record in the save. Summoning and discarding change that record and then call Refresh,
// which switches between the summon view and the boss view. The battle button passes the slot's
// number on to PanelBossRaidStage.
struct COMPONENT(BossRaidItem, Component) {
    CHILD(SceneObject, goSummon);
    CHILD(Button, buttonSummon);
    CHILD(Label, textQuantity);
    CHILD(SceneObject, goBossInfo);
    CHILD(Label, textChapterMode);  // the boss's name
    CHILD(UITimeRemain, timeRemain);
    CHILD(Button, buttonDiscard);
    CHILD(Button, buttonBattle);

    void OnCreate(Hook) override {
        buttonSummon->OnClick += {this, &BossRaidItem::HandleOnSummon};
        buttonDiscard->OnClick += {this, &BossRaidItem::HandleOnDiscard};
        buttonBattle->OnClick += {this, &BossRaidItem::HandleOnBattle};
    }

    void SetData(int slot) {
        index = slot;
        Refresh();
    }

private:
    static const BaseItem& Price() { return *BaseData::Instance().BossRaidData().spentSummon; }
    // Looked up by slot on each use, so the item keeps no copy that could differ from the save.
    BossRaidUserData& UserData() const { return PlayerSave().BossRaidRoamingData().GetBossRaid(index); }

    void Refresh() {
        UnitType boss = UserData().GetUnitType();
        goSummon->SetActive(boss == UnitType::None);
        goBossInfo->SetActive(boss != UnitType::None);
        textQuantity->SetText(std::to_string(Price().quantity));
        // An empty slot has neither a name nor a countdown, so those two are filled only for a
        // boss.
        if (boss == UnitType::None) return;
        textChapterMode->SetText(GameLocalize::GetNameBoss(boss));
        timeRemain->SetTimeEndIn(UserData().TimeRemain());
    }

    void HandleOnSummon() {
        // The check comes first and ends the summoning if the price cannot be paid. Only then is
        // the price spent and the boss written to the slot.
        if (!DataUtility::CanSpentDataShowPopup(Price())) return;
        DataUtility::AddSpentData(Price(), AnalyticsConstants::boss_raid_summon, true);
        UserData().Summon(UnitType::Darirav_The_Vicious_Imperator);
        Refresh();
    }

    void HandleOnDiscard() {
        std::string question = GameLocalize::GetTextFormat(
            "boss_raid/discard_desc", {NameOf(UserData().unitType), GameLocalize::GetChapterMode(ChapterMode::Normal)});
        // Discard is passed as the popup's callback, so the press alone leaves the boss in its
        // slot.
        MenuManager::Instance()->ShowPopupYesNo("", question, {this, &BossRaidItem::Discard});
    }
    void Discard() {
        // Nothing of the summoning price is given back here.
        UserData().DisCard();
        Refresh();
    }

    void HandleOnBattle() { MenuManager::Instance()->ShowPanel(PanelType::PanelBossRaidStage, index); }

    int index = 0;
};

// showNoti separates a silent query from a player's attempt to enter: only the latter gets the
// notice when the raid is switched off in the configuration.
static bool IsRaidOpen(bool showNoti) {
    bool isOpen = ConfigConstants::Instance().IsOpenBossRaid;
    if (!isOpen && showNoti) NotificationManager::Instance()->CommingSoon();
    return isOpen;
}
SCREEN_ENTRY(PanelBossRaid, .feature = UnlockFeatureType::Raid_Boss, .isOpen = IsRaidOpen);

struct COMPONENT(PanelBossRaid, IBasePanel) {
    CHILD(SceneObject, slots);

    // Restarts the countdowns, which stop while another screen hides this one.
    void OnEnable(Hook) override {
        // Slots are numbered in the order in which GetAllInChildren returns them, starting at 0.
        // The number selects the saved record, so rearranging the slots in the scene would show
        // the bosses in other places.
        for (int i = 0; auto& item : slots->GetAllInChildren<BossRaidItem>()) item.SetData(i++);
    }
};
