/*
 * Shows the one of three child objects that fits the chest's state and hides the others.
 */
#include "game/ui/widgets/UIBaseChest.hpp"

REGISTER(UIBaseChest);

void UIBaseChest::SetData(ChestType chestType) {
    Lock->SetActive(chestType == ChestType::Lock);
    CanClaim->SetActive(chestType == ChestType::CanClaim);
    Claimed->SetActive(chestType == ChestType::Claimed);
}
