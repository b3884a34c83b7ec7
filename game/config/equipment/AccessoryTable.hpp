// The definitions of all equipment and runes, and the bonuses of equipment sets.
#pragma once
#include <map>
#include <unordered_map>

#include "game/items/BaseEquipmentItemData.hpp"
#include "game/items/BaseRuneItemData.hpp"

// The bonuses for wearing two, four and six pieces of a set. The first of these numbers that gives no stat activates the set's
// battle skill instead.
class AccessorySetData {
public:
    FIELD(int, id);
    FIELD(CustomStatItemData, stat2);
    FIELD(CustomStatItemData, stat4);
    FIELD(CustomStatItemData, stat6);

    const CustomStatItemData& GetStat(int index) const;  // index: 0, 1 or 2
    bool ShowStat(int index) const { return index >= 0 && index <= 2 && GetStat(index).value != 0; }
    int GetNumberActiveSkill() const;  // how many pieces must be worn for the battle skill
};

struct EquipmentSetData {
    BaseEquipments weapons, equipments;

    // Draws a weapon in half of all cases, else another piece; null if the set has none of the drawn kind.
    std::shared_ptr<BaseEquipmentItemData> GetRandomEquipment() const;
};

class AccessoryTable {
public:
    FIELD(BaseEquipments, equipments);
    FIELD(std::vector<AccessorySetData>, sets);
    FIELD(std::vector<std::shared_ptr<BaseRuneItemData>>, runes);

    // Null for an unknown id, which may come from an old save or from another player.
    const std::shared_ptr<BaseEquipmentItemData>& GetEquipment(int64_t id) const;
    const std::shared_ptr<BaseEquipmentItemData>& GetEquipment(const BaseItem& item) const { return GetEquipment(item.id); }
    const BaseEquipments& GetEquipmentGrade(GradeType grade, EquipmentType slot) const;
    BaseEquipments GetSetEquipments(int setId, EquipmentType slot = EquipmentType::None) const;  // None: all slots
    const EquipmentSetData& GetEquipmentSetData(int setId) const;
    const AccessorySetData* GetSet(int setId) const;

    std::shared_ptr<BaseRuneItemData> GetRuneData(GradeType grade, RuneType type) const;
    std::shared_ptr<BaseRuneItemData> GetRuneData(const BaseItem& rune) const {
        return GetRuneData(GradeType(rune.id), RuneType(rune.branchType));
    }
    std::shared_ptr<BaseRuneItemData> GetRuneData(GradeType grade) const;  // a rune of this grade and of a random type
    std::shared_ptr<BaseRuneItemData> GetRandomRune() const;

    void ClearCache();  // call it after a change to the equipment

    void ParseData(const CSVRows& rows);
    void ParseSetData(const CSVRows& rows);  // each set has one row for each number of pieces
    void ParseRuneData(const CSVRows& rows);

private:
    // Indices of the equipment, built on first use, since inventories look up every piece often.
    mutable std::unordered_map<int64_t, std::shared_ptr<BaseEquipmentItemData>> byId;
    mutable std::map<std::pair<GradeType, EquipmentType>, BaseEquipments> byGrade;
    mutable std::map<int, EquipmentSetData> bySet;
};
