// The tower shop: one tab for unlimited offers, and one for offers that floors unlock.
#include "engine/core/Templates.hpp"
#include "engine/ui/Tabs.hpp"
#include "game/config/BaseData.hpp"
#include "game/config/modes/TowerTable.hpp"
#include "game/modes/tower/UIShopTowerItem.hpp"
#include "game/ui/IBasePanel.hpp"

// Fills the visible tab from the tower table and is redrawn whenever data arrives or the chosen
// tab changes. Refresh switches the two pages so that one is active at a time, then hands that
// page's grid, template and offers to ShowRows.
struct COMPONENT(PanelShowTower, IBasePanel) {
    CHILD(Tabs, tabs);
    CHILD(SceneObject, pageOpen);
    CHILD(SceneObject, pageLocked);
    FIELD(Ref<const SceneObject>, openTemplate);
    FIELD(Ref<const SceneObject>, lockedTemplate);

    void OnCreate(Hook) override {
        tabs->OnChange += {this, [](PanelShowTower& self, int) { self.Refresh(); }};
    }
    void OnSetData(Hook) override { Refresh(); }

private:
    void Refresh() {
        const TowerTable& table = BaseData::Instance().TowerData();
        bool isOpenTab = tabs->chosen == 0;
        pageOpen->SetActive(isOpenTab);
        pageLocked->SetActive(!isOpenTab);
        if (isOpenTab) ShowRows(*pageOpen->Child(0), *openTemplate, table.shopItems);
        else ShowRows(*pageLocked->Child(0), *lockedTemplate, table.shopItemLocks);
    }

    static void ShowRows(SceneObject& grid, const SceneObject& rowTemplate, const ShopTowerItems& rows) {
        for (int i = 0; i < int(rows.size()); i++) {
            // Rows from an earlier refresh are reused and missing ones are copied from the
            // template, so switching tabs back and forth adds no duplicates. The index doubles as
            // the offer's place.
            SceneObject& view = grid.Child(i) ? *grid.Child(i) : Templates::Copy(rowTemplate, grid);
            view.Get<UIShopTowerItem>()->SetData(rows[size_t(i)], i);
        }
    }
};
