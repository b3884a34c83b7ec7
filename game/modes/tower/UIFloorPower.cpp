/*
 * Compares the player's power with that of a floor's enemies and colours the player's figure
 * accordingly. The floor index must exist in the table, or at() throws.
 */
#include "game/modes/tower/UIFloorPower.hpp"

#include "game/config/BaseData.hpp"
#include "game/config/ConfigConstants.hpp"
#include "game/config/modes/TowerTable.hpp"
#include "game/core/text/Phrases.hpp"
#include "game/items/DataUtility.hpp"
#include "game/records/GameData.hpp"

REGISTER(UIFloorPower);

void UIFloorPower::SetData(int floor) {
    int power = GameData::Instance().GetPower();
    int floorPower = BaseData::Instance().TowerData().floors.at(size_t(floor)).CPEnemy();
    const ConfigConstants& colors = ConfigConstants::Instance();
    textFloorPower->SetText(std::to_string(floorPower));
    // Equal power already gets the higher colour, as the comparison is strict.
    textPlayerPower->SetText(Phrases::Labelled(
        "CP", DataUtility::ChangeColor(std::to_string(power), power < floorPower ? colors.ColorLower : colors.ColorHigher)));
}
