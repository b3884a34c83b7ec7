// All equipment and runes that exist, and what sets of equipment give.
#pragma once
#include <map>
#include <unordered_map>

#include "game/items/BaseEquipmentItemData.hpp"
#include "game/items/BaseRuneItemData.hpp"

// The bonuses of two, four and six pieces of one set. The first tier without a stat activates the set's battle skill instead.
class AccessorySetData {
public:
    FIELD(int, id);
    FIELD(CustomStatItemData, stat2);
    FIELD(CustomStatItemData, stat4);
    FIELD(CustomStatItemData, stat6);

    const CustomStatItemData& GetStat(int index) const;  // 0, 1, 2
    bool ShowStat(int index) const { return index >= 0 && index <= 2 && GetStat(index).value != 0; }
    int GetNumberActiveSkill() const;  // the number of worn pieces that activates the battle skill
};

struct EquipmentSetData {
    BaseEquipments weapons, equipments;

    // A coin flip chooses weapons or the rest; none when the chosen list is empty.
    std::shared_ptr<BaseEquipmentItemData> GetRandomEquipment() const;
};

class AccessoryTable {
public:
    FIELD(BaseEquipments, equipments);
    FIELD(std::vector<AccessorySetData>, sets);
    FIELD(std::vector<std::shared_ptr<BaseRuneItemData>>, runes);

    // None for what the table lacks: old saves and other players may hold anything.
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
    std::shared_ptr<BaseRuneItemData> GetRuneData(GradeType grade) const;  // of any type
    std::shared_ptr<BaseRuneItemData> GetRandomRune() const;

    void ClearCache();  // after a change to the equipment

    void ParseData(const CSVRows& rows);
    void ParseSetData(const CSVRows& rows);  // a line for each number of pieces
    void ParseRuneData(const CSVRows& rows);

private:
    // Filled by the first lookup, since inventories ask for every piece again and again.
    mutable std::unordered_map<int64_t, std::shared_ptr<BaseEquipmentItemData>> byId;
    mutable std::map<std::pair<GradeType, EquipmentType>, BaseEquipments> byGrade;
    mutable std::map<int, EquipmentSetData> bySet;
};
