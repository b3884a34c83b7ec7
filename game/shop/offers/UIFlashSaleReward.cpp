/*
 * Draws one reward of an offer, as a picture or, if the player has to choose it, as a selectable
 * item. The type of data decides this in SetData and again at a tap, which opens the choice or the
 * item's info. The Leonard variant also fills a second view, with a source name of its own.
 */
#include "game/shop/offers/UIFlashSaleReward.hpp"

#include "game/config/BaseData.hpp"
#include "game/items/TicketType.hpp"
#include "game/shop/offers/TimesQuantity.hpp"
#include "game/ui/MenuManager.hpp"

REGISTER(UIFlashSaleReward);
REGISTER(UIFlashSaleRewardLeonard);

static const Sprite* OfferIconOf(const BaseItem& item) {
    auto shop = [](const char* name) { return BaseData::Instance().GetSpriteAtlas("Shop", name); };
    bool hasTickets = item.type == ItemType::Ticket && item.quantity >= 1;
    // Other tickets, and tickets with a quantity below 1, fall through to the item's own icon.
    if (hasTickets && TicketType(item.id) == TicketType::Skull) return shop("skull_key_pack_1");
    if (hasTickets && TicketType(item.id) == TicketType::Rune) return shop("rune ticket");
    // 5,999,999 coins still get gold_5; 6,000,000 get gold_6.
    if (item.type == ItemType::Coin) return shop(item.quantity < 6000000 ? "gold_5" : "gold_6");
    if (item.type == ItemType::Gem) return shop("gem_5");
    return item.Icon();
}

void UIFlashSaleReward::OnCreate(Hook) {
    buttonClick->OnClick += {this, [](UIFlashSaleReward& self) {
                                 if (!self.data) return;
                                 // The tap is passed on to the item's own button. Without an item
                                 // view, even a choice opens the info.
                                 if (self.item && IsItemSelect(self.data->type)) return self.item->Get<Button>()->Click();
                                 MenuManager::Instance()->ShowInfoItem(std::make_shared<BaseItem>(*self.data), true);
                             }};
}

void UIFlashSaleReward::SetData(std::shared_ptr<BaseItem> reward, const std::string& sourceSelectItem, int index) {
    data = std::move(reward);
    bool isChoice = IsItemSelect(data->type);
    icon->SetSprite(OfferIconOf(*data));
    icon->SetActive(!isChoice);
    if (item) {
        item->SetActive(isChoice);
        // Filled even while hidden, since UIFlashSaleItem asks this view for the choice.
        item->SetData(data, sourceSelectItem, 0, index);
    }
    textQuantity->SetText(TimesQuantity(data->Name(), data->quantity));
}

void UIFlashSaleRewardLeonard::SetData(std::shared_ptr<BaseItem> reward, const std::string& sourceSelectItem, int index) {
    // The base class moves the reward into data, so the lines below must use data; reward is empty
    // by then.
    UIFlashSaleReward::SetData(std::move(reward), sourceSelectItem, index);
    baseItem->SetActive(true);
    baseItem->SetData(data, "Event Leonard Weapon Bundle", 0, index);
}
