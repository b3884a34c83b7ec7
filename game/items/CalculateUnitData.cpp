#include "game/items/CalculateUnitData.hpp"

CalculateUnitData::CalculateUnitData(UnitData& localData, int level)
    : unitType(localData.unitType), level(level), localData(&localData) {
    for (int type = 0; type < int(StatType::Last); type++)
        stats[size_t(type)] = localData.GetStat(StatType(type), level).Value();
}
