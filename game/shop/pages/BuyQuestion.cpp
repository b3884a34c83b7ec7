/*
 * Builds the question from the quantities and names of both items; paying and granting are left to
 * onYes, which the popup receives.
 */
#include "game/shop/pages/BuyQuestion.hpp"

#include "game/core/text/GameLocalize.hpp"
#include "game/items/BaseItem.hpp"
#include "game/ui/MenuManager.hpp"

void AskToBuy(const BaseItem& goods, const BaseItem& price, Action<> onYes) {
    std::string question =
        GameLocalize::GetTextFormat("shop/require_buy_for", {goods.quantity, goods.Name(), price.quantity, price.Name()});
    MenuManager::Instance()->ShowPopupYesNo("", question, std::move(onYes));
}
