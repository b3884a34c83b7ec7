/*
 * Shows how much the player owns of the item kind given by itemType and id, and redraws at each
 * ChangeCurrency event. Both fields also steer the two buttons: one opens the item's details, the
 * other the way to get more, which differs by kind. ShowTicket changes the fields at run time, so
 * the icon, the count and both buttons follow together.
 */
#include "game/ui/widgets/UICurrencyItem.hpp"

#include "game/config/shop/ShopTabType.hpp"
#include "game/core/GameSetup.hpp"
#include "game/core/analytics/GameAnalytics.hpp"
#include "game/core/text/GameLocalize.hpp"
#include "game/items/DataUtility.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/records/items/CurrencyRoammingData.hpp"
#include "game/server/services/SurvivalService.hpp"
#include "game/ui/MenuManager.hpp"

REGISTER(UICurrencyItem);

void UICurrencyItem::OnSetReference(Hook) {
    auto find = [&](Ref<Button>& button, const char* name) {
        // A reference that is already set is kept; the child's name only fills an empty one. If
        // there is no such child either, the button stays null, which OnCreate allows for.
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

void UICurrencyItem::ShowTicket(TicketType ticketType) {
    itemType = ItemType::Ticket;
    id = int(ticketType);
    // Must come after both assignments, since Show reads the fields.
    Refresh();
}

void UICurrencyItem::Show() {
    Icon->SetSprite(BaseItem(id, 1, itemType).Icon());
    textQuantity->SetText(std::to_string(PlayerSave().CurrencyRoammingData().GetQuantityCurrency(itemType, id)));
    if (uiTimeRemainTowerKey)
        uiTimeRemainTowerKey->SetTimeRemain(GameSetup::Time().TimeRemainOfDaySeconds(), TimeRemainFormatType::HHMMSS, true);
}

void UICurrencyItem::ShowInfo() { MenuManager::Instance()->ShowInfoItem(std::make_shared<BaseItem>(id, 0, itemType)); }

void UICurrencyItem::RefillSurvivalStamina() {
    // The refill takes two steps: this check has to pass first, then the season's config is
    // requested, and its answer decides between the offer and a notice.
    if (!SurvivalService::Instance().CheckPlaySurvival(true)) return;
    auto offer = [](UICurrencyItem&, GameClientCode code, const SurvivalService::Config& season) {
        // The code is tested first, so season is only read after a success. A failed request shows
        // the same maintenance notice as a season under maintenance.
        if (code == GameClientCode::SUCCESS && !season->IsMaintained()) DataUtility::ShowAdsSurvivalStanima({}, true);
        else MenuManager::Instance()->ShowNotification(GameLocalize::GetText("survival/server_maintain"));
    };
    SurvivalService::Instance().GetConfig({this, offer}, true);
}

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
            // For tickets the id is part of the event's name: id 2 is logged as "more_ticket__2".
            GameAnalytics::ButtonClick("none", fmt::format("more_ticket__{}", id));
            MenuManager::Instance()->ShowPopupBuyGachaTicket(TicketType(id));
            break;
        case ItemType::ArenaStamina: return DataUtility::ShowAdsArenaStanima({}, true);
        case ItemType::SurvivalStamina: return RefillSurvivalStamina();
        // Kinds without a source of their own open their details, like buttonItem.
        default: ShowInfo();
    }
}
