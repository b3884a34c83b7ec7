// The random sub-stats of equipment. The id of a row tells its grade (fifth digit from the right) and slot (fourth).
#pragma once
#include "game/core/constants/EquipmentType.hpp"
#include "game/items/CustomStatItemData.hpp"
#include "game/items/GradeType.hpp"

struct SubStatRate {
    FIELD(CustomStatKeyType, key);
    FIELD(float, rate);
};

// How likely each stat is when a piece of this slot is forged anew.
class EquipmentSubStatRate {
public:
    FIELD(EquipmentType, equipmentType);
    FIELD(std::vector<SubStatRate>, subStatRates);

    SubStatRate& GetKey(CustomStatKeyType key);  // made when missing
    CustomStatKeyType GetRandom() const;         // weighted by rate
};

class SubStatItemData {
public:
    FIELD(GradeType, gradeType);
    FIELD(EquipmentType, equipmentType, EquipmentType::None);
    FIELD(std::vector<CustomStatItemData>, stats);

    const CustomStatItemData* GetStat(int id) const;
    const CustomStatItemData* GetStat(CustomStatKeyType key) const;
    const CustomStatItemData* GetRandomStat() const;
    const CustomStatItemData* GetRandomNew(const std::vector<SubStatRate>& rates) const;
    std::vector<int> GetListIdStat() const;  // of a new piece: different ones, in number as its grade has it
    int GetNumberSubStatRandom() const;

    struct Number {
        int least, most;
    };
    static Number NumberOf(GradeType grade);  // of sub-stats that a new piece has
};

class StatTable {
public:
    FIELD(std::vector<SubStatItemData>, subStatsOld);  // by grade alone; the ids of earlier versions
    FIELD(std::vector<SubStatItemData>, subStats);
    FIELD(std::vector<EquipmentSubStatRate>, equipmentSubStatRates);

    const CustomStatItemData* GetSubStat(int id);
    int GetIdNewStat(int id, EquipmentType equipmentType);  // what replaces an old id
    std::vector<int> GetListIdStat(GradeType grade, EquipmentType slot) {
        return GetInitSubStatType(grade, slot).GetListIdStat();
    }
    const CustomStatItemData* GetRandomSubStat(GradeType grade, EquipmentType slot) {
        return GetInitSubStatType(grade, slot).GetRandomStat();
    }
    const CustomStatItemData* GetRandomSubStatNew(GradeType grade, EquipmentType slot);
    SubStatItemData& GetInitSubStatType(GradeType grade);
    SubStatItemData& GetInitSubStatType(GradeType grade, EquipmentType slot);
    EquipmentSubStatRate& GetOrCreateEquipmentSubStatRate(EquipmentType slot);

    void ParseData(const std::vector<CSVRow>& rows);
    void ParseDataOld(const std::vector<CSVRow>& rows);
    void ParseDataEquipmentSubStatRate(const std::vector<CSVRow>& rows);
};
