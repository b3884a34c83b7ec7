/*
 * Shows a rune with its stat text, or the localised text for an empty socket when the rune is
 * null.
 */
#include "game/progression/gear/UIEquipmentRune.hpp"

#include "game/core/text/GameLocalize.hpp"

REGISTER(UIEquipmentRune);

void UIEquipmentRune::SetData(const std::shared_ptr<BaseItem>& rune) {
    item->SetData(rune);
    item->equiped->SetActive(false);
    textStat->SetText(rune ? rune->GetStatRune("EAA643") : GameLocalize::GetText("gear/empty_socket"));
}
