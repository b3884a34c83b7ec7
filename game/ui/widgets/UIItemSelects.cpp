/*
 * Keeps a list of rows in step with a list of items, and one index as the choice. SetData stores
 * the items, adds missing rows, fills them and ends in Select, which a tap on a row also calls.
 * Chosen looks the index up in the current items.
 */
#include "game/ui/widgets/UIItemSelects.hpp"

#include "engine/core/Templates.hpp"
#include "game/config/BaseData.hpp"
#include "game/config/equipment/AccessoryTable.hpp"
#include "game/core/constants/UnitType.hpp"
#include "game/items/DataUtility.hpp"
#include "game/ui/MenuManager.hpp"
#include "game/ui/widgets/FillCells.hpp"

REGISTER(UIItemSelects);

// For a weapon, also shows which hero wields it.
static void ShowChoice(UIBaseItem& view, const std::shared_ptr<BaseItem>& item) {
    view.SetData(item);
    auto piece = item->type == ItemType::Equipment ? BaseData::Instance().AccessoryData().GetEquipment(*item) : nullptr;
    if (view.textName && piece && piece->weaponType > WeaponType::All)
        view.textName->SetText(item->Name() + "\n" +
                               DataUtility::ChangeColorYellow(NameOf(DataUtility::GetUnit(piece->weaponType))));
}

void UIItemSelects::SetData(BaseItems choices, int index) {
    items = std::move(choices);
    // Rows are reused: with 3 rows and 5 items, this adds rows 3 and 4. The handlers hold an
    // index, not an item, so they stay right when the items change.
    for (size_t made = Object().Children().size(); made < items.size(); made++) {
        Button& row = Templates::Spawn(*view, Object());
        row.OnClick += {this, &UIItemSelects::Select, int(made)};
        row.Object().Find("buttonInfo")->Get<Button>()->OnClick += {this, &UIItemSelects::ShowInfo, int(made)};
    }
    FillCells<UIBaseItem>(Object(), items.size(), [&](UIBaseItem& view, size_t i) { ShowChoice(view, items[i]); });
    Select(index);
}

void UIItemSelects::Select(int index) {
    // Set before OnSelect, so that its listeners get the new item from Chosen.
    indexSelect = index;
    for (size_t i = 0; i < items.size(); i++) Object().Child(int(i))->Get<Button>()->SetChosen(int(i) == index);
    OnSelect();
}
std::shared_ptr<BaseItem> UIItemSelects::Chosen() const {
    return indexSelect >= 0 && indexSelect < int(items.size()) ? items[size_t(indexSelect)] : nullptr;
}
void UIItemSelects::ShowInfo(int index) { MenuManager::Instance()->ShowInfoItem(items[size_t(index)], true); }
