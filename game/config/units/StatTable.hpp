// The random sub-stats of equipment. The id of a row encodes the grade (fifth digit from the right) and the slot (fourth).
#pragma once
#include "game/core/constants/EquipmentType.hpp"
#include "game/items/CustomStatItemData.hpp"
#include "game/items/GradeType.hpp"

struct SubStatRate {
    FIELD(CustomStatKeyType, key);
    FIELD(float, rate);
};

// The weights of sub-stats when a piece for this slot is reforged.
class EquipmentSubStatRate {
public:
    FIELD(EquipmentType, equipmentType);
    FIELD(std::vector<SubStatRate>, subStatRates);

    SubStatRate& GetKey(CustomStatKeyType key);  // adds a missing entry
    CustomStatKeyType GetRandom() const;         // draws a sub-stat by the weights
};

class SubStatItemData {  // the sub-stats that a piece of this grade and slot can have
public:
    FIELD(GradeType, gradeType);
    FIELD(EquipmentType, equipmentType, EquipmentType::None);
    FIELD(std::vector<CustomStatItemData>, stats);

    const CustomStatItemData* GetStat(int id) const;
    const CustomStatItemData* GetStat(CustomStatKeyType key) const;
    const CustomStatItemData* GetRandomStat() const;
    const CustomStatItemData* GetRandomNew(const std::vector<SubStatRate>& rates) const;
    std::vector<int> GetListIdStat() const;  // draws the sub-stats of a new piece, each at most once; returns their ids
    int GetNumberSubStatRandom() const;

    struct Number {
        int least, most;
    };
    static Number NumberOf(GradeType grade);  // the number of sub-stats on a new piece
};

class StatTable {
public:
    FIELD(std::vector<SubStatItemData>, subStatsOld);  // sub-stats of earlier versions, which depended on the grade only
    FIELD(std::vector<SubStatItemData>, subStats);
    FIELD(std::vector<EquipmentSubStatRate>, equipmentSubStatRates);

    const CustomStatItemData* GetSubStat(int id);
    int GetIdNewStat(int id, EquipmentType equipmentType);  // maps an old id to the current one
    std::vector<int> GetListIdStat(GradeType grade, EquipmentType slot) {
        return GetInitSubStatType(grade, slot).GetListIdStat();
    }
    const CustomStatItemData* GetRandomSubStat(GradeType grade, EquipmentType slot) {
        return GetInitSubStatType(grade, slot).GetRandomStat();
    }
    const CustomStatItemData* GetRandomSubStatNew(GradeType grade, EquipmentType slot);  // for reforging; uses the weights
    SubStatItemData& GetInitSubStatType(GradeType grade);
    SubStatItemData& GetInitSubStatType(GradeType grade, EquipmentType slot);
    EquipmentSubStatRate& GetOrCreateEquipmentSubStatRate(EquipmentType slot);

    void ParseData(const std::vector<CSVRow>& rows);
    void ParseDataOld(const std::vector<CSVRow>& rows);
    void ParseDataEquipmentSubStatRate(const std::vector<CSVRow>& rows);
};
