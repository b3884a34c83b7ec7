#include "game/ui/widgets/UICurrencyItem.hpp"

#include "game/core/GameAnalytics.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/records/items/CurrencyRoammingData.hpp"
#include "game/shop/offers/ShopTabType.hpp"
#include "game/ui/MenuManager.hpp"

REGISTER(UICurrencyItem);

void UICurrencyItem::OnSetReference(Hook) {
    auto find = [&](Ref<Button>& button, const char* name) {
        if (SceneObject* found = Object().Find(name); found && !button) button = found->Get<Button>();
    };
    find(buttonItem, "buttonItem");
    find(buttonItemShop, "buttonItemShop");
}

void UICurrencyItem::OnCreate(Hook) {
    RefreshOn(EventID::ChangeCurrency);
    if (buttonItem) buttonItem->OnClick += {this, &UICurrencyItem::ShowInfo};
    if (buttonItemShop) buttonItemShop->OnClick += {this, &UICurrencyItem::GoToShop};
}

// 1,234,567
static std::string Grouped(int number) {
    std::string text = std::to_string(number);
    for (int at = int(text.size()) - 3; at > (number < 0); at -= 3) text.insert(size_t(at), ",");
    return text;
}

void UICurrencyItem::Show() {
    int quantity = BaseRoamingData::Instance()->CurrencyRoammingData().GetQuantityCurrency(itemType, id);
    textQuantity->SetText(Grouped(quantity));
    if (buttonItem) buttonItem->SetActive(MenuManager::HasPanel(PanelType::PopupItemInfo));
    if (buttonItemShop) buttonItemShop->SetActive(MenuManager::HasPanel(PanelType::PanelShop));
}

void UICurrencyItem::ShowInfo() { MenuManager::Instance()->ShowInfoItem(std::make_shared<BaseItem>(id, 1, itemType)); }

void UICurrencyItem::GoToShop() {
    switch (itemType) {
        case ItemType::Gem:
            GameAnalytics::ButtonClick("none", "more_gem");
            MenuManager::Instance()->ShowPanel(PanelType::PanelShop, ShopTabType::Currency_Gem);
            break;
        case ItemType::Coin:
            GameAnalytics::ButtonClick("none", "more_coin");
            MenuManager::Instance()->ShowPanel(PanelType::PanelShop, ShopTabType::Currency_Coin);
            break;
        case ItemType::Ticket:
            GameAnalytics::ButtonClick("none", fmt::format("more_ticket__{}", id));
            MenuManager::Instance()->ShowPopupBuyGachaTicket(TicketType(id));
            break;
        default: ShowInfo();
    }
}
