// Numeric properties of an attack. No packaged table holds one, so BaseData has no loader for it.
#pragma once
#include "engine/core/Type.hpp"
#include "game/config/units/PropertiesType.hpp"
#include "game/core/CSVReader.hpp"

struct PropertiesElement {
    using Values = std::map<PropertiesType, float>;
    FIELD(Values, stat);

    float GetValueProperties(PropertiesType type) const;  // 0 when it has none
};

class AttackTable {
public:
    FIELD(PropertiesElement, properties);

    void FillData(const CSVRows& rows);  // throws for a property that is given twice
};
