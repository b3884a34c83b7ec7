/*
 * Shows the item given by SetData, or else one built from the fields; type None and selection
 * items open nothing.
 */
#include "game/ui/widgets/UIClickCurrency.hpp"

#include "game/items/ItemType.hpp"
#include "game/ui/MenuManager.hpp"

REGISTER(UIClickCurrency);

void UIClickCurrency::ShowInfo() {
    std::shared_ptr<BaseItem> item = data ? data : std::make_shared<BaseItem>(id, 1, itemType);
    if (item->type != ItemType::None && !IsItemSelect(item->type)) MenuManager::Instance()->ShowInfoItem(item, true);
}
