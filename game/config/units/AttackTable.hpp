// Numeric properties of an attack. No packaged table contains them, so BaseData does not load this class.
#pragma once
#include "engine/core/Type.hpp"
#include "game/config/units/PropertiesType.hpp"
#include "game/core/CSVReader.hpp"

struct PropertiesElement {
    using Values = std::map<PropertiesType, float>;
    FIELD(Values, stat);

    float GetValueProperties(PropertiesType type) const;  // 0 if the attack lacks the property
};

class AttackTable {
public:
    FIELD(PropertiesElement, properties);

    void FillData(const CSVRows& rows);  // throws if a property occurs twice
};
