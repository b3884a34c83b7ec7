// A group in the shop's left column: a header, with its tab buttons below it while one of them is selected.
#pragma once
#include "engine/ui/Button.hpp"
#include "game/config/shop/ShopTabType.hpp"
#include "game/core/events/EventListener.hpp"

struct COMPONENT_BASE(UIShopGroup, EventListener) {
    FIELD(Ref<Button>, buttonTab);  // optional
    FIELD(std::vector<Ref<Button>>, buttonGroups);
    FIELD(std::vector<ShopTabType>, groupTypes);  // tabs of the buttons, in the same order
    ShopTabType groupTypeCurrent = ShopTabType::None;

    void SetData(ShopTabType tab);

    void OnCreate(Hook) override;

private:
    void Refresh();
    void Select(ShopTabType tab);
    void SelectFirst();
};
