// Sells more room for equipment.
#include "game/config/BaseData.hpp"
#include "game/config/equipment/GearTable.hpp"
#include "game/core/analytics/AnalyticsConstants.hpp"
#include "game/core/text/GameLocalize.hpp"
#include "game/items/DataUtility.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/records/items/GearRoamingData.hpp"
#include "game/ui/IBasePanel.hpp"
#include "game/ui/MenuManager.hpp"

// The popup's only state is the chosen number of slots. The arrows change it through SetSlot,
// which also redraws the texts and the price; Buy then charges that price and adds the slots.
struct COMPONENT(PopupExtendSlot, IBasePanel) {
    CHILD(Button, buttonLeft);
    CHILD(Button, buttonRight);
    CHILD(Button, buttonNo);
    CHILD(Button, buttonYes);
    CHILD(Label, textSlot);
    CHILD(Label, textQuantity);
    CHILD(Label, textDecription);

    void OnCreate(Hook) override {
        buttonLeft->OnClick += {this, &PopupExtendSlot::Step, -1};
        buttonRight->OnClick += {this, &PopupExtendSlot::Step, 1};
        buttonNo->OnClick += {this, [](PopupExtendSlot& self) { self.Close(); }};
        buttonYes->OnClick += {this, &PopupExtendSlot::Buy};
    }
    void OnSetData(Hook) override { SetSlot(10); }

private:
    static const GearTable& Table() { return BaseData::Instance().GearData(); }

    void Step(int steps) { SetSlot(slot + steps * Table().numberSlotExtend); }
    void SetSlot(int wanted) {
        int left = std::max(0, Table().limitSlot - PlayerSave().GearRoamingData().limitItemGear);
        // The upper bound is applied last and wins. With steps of 5 and 3 slots left, a wish for
        // 10 gives 3; with none left it gives 0, and the button below is disabled.
        slot = std::min(std::max(wanted, Table().numberSlotExtend), left);
        textSlot->SetText(std::to_string(slot));
        textQuantity->SetText(std::to_string(Cost().quantity));
        textDecription->SetText(GameLocalize::GetTextFormat("gear/extend_slot_decription", {slot, Cost().quantity}));
        buttonYes->SetInteractable(slot > 0);
    }

    // Slots are sold in steps of numberSlotExtend. The last step may bring fewer slots, but costs as much as a full one.
    BaseItem Cost() const {
        // A copy, so that multiplying does not change the price in the table.
        BaseItem cost = *Table().itemSpentExtendSlot;
        // Rounds up to whole steps, so numberSlotExtend must not be 0. With steps of 5, 13 slots
        // cost (13 + 4) / 5 = 3 times the price; a step back to 8 costs 2 times.
        cost.quantity *= (slot + Table().numberSlotExtend - 1) / Table().numberSlotExtend;
        return cost;
    }

    void Buy() {
        BaseItem cost = Cost();
        // Nothing has changed yet at this point, so a refusal leaves the save as it was and the
        // popup open.
        if (!DataUtility::CanSpentData(cost)) return MenuManager::Instance()->ShowNotEnough(cost.type, true);
        DataUtility::AddSpentData(cost, AnalyticsConstants::extend_slot_item_gear, true);
        PlayerSave().GearRoamingData().ExtendSlot(slot);
        PlayerSave().GearRoamingData().SaveData(false, false);
        PostEvent(this, EventID::RefreshPanelGear);
        Close();
    }

    int slot = 0;
};
