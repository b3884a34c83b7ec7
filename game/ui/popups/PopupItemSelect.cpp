/*
 * Lists the weapons of one equipment set, starting from the previous choice, and passes the index
 * of the new choice to the caller.
 */
#include "game/config/BaseData.hpp"
#include "game/config/equipment/AccessoryTable.hpp"
#include "game/items/DataUtility.hpp"
#include "game/ui/IBasePanel.hpp"
#include "game/ui/popups/PopupItemSelectData.hpp"
#include "game/ui/widgets/UIItemSelects.hpp"

struct COMPONENT(PopupItemSelect, PanelWith<PopupItemSelectData>) {
    CHILD(UIItemSelects, items);
    CHILD(Button, buttonOk);

    void OnCreate(Hook) override {
        buttonOk->OnClick += {this, &PopupItemSelect::HandleOnOk};
        // An index below 0 means that nothing is chosen, and OK is hidden until that changes.
        items->OnSelect += {this, [](PopupItemSelect& self) { self.buttonOk->SetActive(self.items->indexSelect >= 0); }};
    }
    void OnSetData(Hook) override {
        BaseEquipments weapons = BaseData::Instance().AccessoryData().GetEquipmentSetData(1).weapons;
        // The list gets clones, so the widgets do not work on the items of the configuration.
        // Their order is kept, since the caller receives only an index.
        items->SetData(DataUtility::Clone({weapons.begin(), weapons.end()}), data.indexSelect);
    }
    void HandleOnOk() {
        Close();
        data.onClick(items->indexSelect);
    }
};
