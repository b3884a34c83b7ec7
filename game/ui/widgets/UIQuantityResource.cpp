/*
 * Shows the icon and amount of a cost, and on request the owned amount before it, coloured by
 * whether it is enough.
 */
#include "game/ui/widgets/UIQuantityResource.hpp"

#include "game/config/BaseData.hpp"
#include "game/items/DataUtility.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/records/items/CurrencyRoammingData.hpp"

REGISTER(UIQuantityResource);

void UIQuantityResource::SetData(const BaseItem& cost, bool isFull) {
    imageIcon->SetSprite(BaseData::Instance().GetSpriteAtlas("Common", "cm_" + LowerNameOf(cost.type)));
    // The sign is dropped, so a quantity of -50 is shown and compared as 50. Owning exactly 50 is
    // enough.
    int needed = std::abs(cost.quantity);
    std::string text = std::to_string(needed);
    if (isFull) {
        int owned = PlayerSave().CurrencyRoammingData().GetQuantityCurrency(cost.type, cost.id);
        std::string has = std::to_string(owned);
        text = (owned < needed ? DataUtility::ChangeColorRed(has) : DataUtility::ChangeColorGreen(has)) + "/" + text;
    }
    textQuantity->SetText(text);
}
