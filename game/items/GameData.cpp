#include "game/items/GameData.hpp"

#include "game/config/BaseData.hpp"
#include "game/config/UnitTable.hpp"
#include "game/items/CalculateUnitData.hpp"

std::shared_ptr<CalculateUnitData> GameData::GetCalculateUnit(UnitType unitType, int level) {
    UnitTable* table = BaseData::Instance().UnitData(unitType);
    return table ? std::make_shared<CalculateUnitData>(table->unitData, std::max(level, 0)) : nullptr;
}
