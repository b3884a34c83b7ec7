// Opens an item's details when its icon is tapped:
//     icon width=80 height=80 + Image + Button style=none + UIClickCurrency
#pragma once
#include "engine/ui/Button.hpp"
#include "game/items/BaseItem.hpp"

struct COMPONENT_BASE(UIClickCurrency, Component) {
    PART(Button, buttonClick);
    FIELD(ItemType, itemType, ItemType::None);  // used until SetData gives an item
    FIELD(int, id);

    std::shared_ptr<BaseItem> data;

    void SetData(std::shared_ptr<BaseItem> item) { data = std::move(item); }

    void OnCreate(Hook) override { buttonClick->OnClick += {this, &UIClickCurrency::ShowInfo}; }

private:
    void ShowInfo();
};
