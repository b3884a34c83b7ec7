// A button that selects a tab of the shop. It can be placed anywhere, and follows the selection even while it is hidden.
#include "engine/ui/Button.hpp"
#include "game/config/shop/ShopTabType.hpp"
#include "game/core/analytics/GameAnalytics.hpp"
#include "game/core/events/EventDispatcher.hpp"

struct COMPONENT(UIShopButton, Component) {
    PART(Button, buttonClick);
    FIELD(ShopTabType, groupType);
    // The selected tabs for which the button is shown (typeActive) or highlighted (typeLight). Empty: only its own tab.
    FIELD(std::vector<ShopTabType>, typeActive);
    FIELD(std::vector<ShopTabType>, typeLight);

    void OnCreate(Hook) override {
        buttonClick->OnClick += {this, [](UIShopButton& self) { PostEvent(&self, EventID::ShopSelectGroup, self.groupType); }};
        if (EventDispatcher::Instance())
            EventDispatcher::Instance()->RegisterListener(EventID::ShopSelectGroup, {this, &UIShopButton::HandleOnSelect});
    }
    void OnDestroy(Hook) override {
        if (EventDispatcher::Instance())
            EventDispatcher::Instance()->RemoveListener(EventID::ShopSelectGroup, {this, &UIShopButton::HandleOnSelect});
    }

protected:
    virtual void RefreshActive() { SetActive(IsSelected(typeActive)); }

private:
    bool IsSelected(const std::vector<ShopTabType>& tabs) const {
        return tabs.empty() ? shopSelect == groupType : std::ranges::count(tabs, shopSelect) > 0;
    }

    void HandleOnSelect(Component*, const std::any& tab) {
        shopSelect = std::any_cast<ShopTabType>(tab);
        RefreshActive();
        buttonClick->SetChosen(IsSelected(typeLight));
        GameAnalytics::ButtonClick("shop", LowerNameOf(shopSelect));
    }

    ShopTabType shopSelect = ShopTabType::None;
};

struct COMPONENT(UIShopGroupButton, UIShopButton) {
    FIELD(bool, isAllwaysActive, true);

protected:
    void RefreshActive() override {
        if (isAllwaysActive) SetActive(true);
        else UIShopButton::RefreshActive();
    }
};
