// An owned piece of equipment: the stats rolled when it was found, and its upgrades since.
#pragma once
#include "game/core/constants/UnitType.hpp"
#include "game/items/BaseEquipmentItemData.hpp"
#include "game/items/MainStatUserData.hpp"
#include "game/items/SubStatUserData.hpp"

struct NotiChangeStatData;

class AccessoryItem : public BaseItem {  // id is its kind; itemId identifies the piece within its slot
public:
    KEYED("10", UnitType, heroEquipment, UnitType::None);  // the hero who wears it; see SetHeroEquipment
    KEYED("11", int, level);                               // enhancement level: counts from 0, and is shown from 1
    KEYED("12", int, exp);                                 // experience towards the next level
    KEYED("13", MainStatUserData, mainStats);
    KEYED("14", std::vector<SubStatUserData>, subStats);  // each becomes active at its own level
    KEYED("15", int, awaken, -1);                         // -1: not awakened; nothing awakens equipment yet
    KEYED("16", BaseItems, runes);                        // the runes in the sockets; RuneRoamingData has their records
    KEYED("17", int, numberMaxRuneSoket);                 // number of sockets; below 0 until InitRuneSoket has set it

    AccessoryItem() = default;
    explicit AccessoryItem(const BaseItem& item);  // creates a new piece of the same kind as `item`, with random stats

    // These operations check equipment from saves and from other players, which may contain any values.
    bool IsKnown() const;        // whether our tables have this kind; callers skip other pieces
    void MakeValid();            // clamps its numbers to their bounds
    void CheckAndInitSubstat();  // if the tables no longer have a sub-stat, replaces it by a random one

    const BaseEquipmentItemData& GetLocalData() const { return LocalDataOf(id); }
    static const BaseEquipmentItemData& LocalDataOf(int equipmentId);  // an empty definition for an unknown id
    ::GradeType GradeType() const { return GetLocalData().gradeType; }
    ::EquipmentType EquipmentType() const { return ::EquipmentType(branchType); }
    std::string GetLog() const override;
    std::string GetMainDescriptions(std::string_view color) const { return mainStats.GetDecription(color); }
    std::string GetSubDecriptions(std::string_view color) const;  // the texts of all sub-stats, without a separator

    bool CanAwaken() const { return GetLocalData().CanAwaken(); }
    bool CanEquip() const { return GetLocalData().CanEquip(); }
    bool CanEnhance() const { return GetLocalData().CanEnhance(); }
    bool CanEquipRune() const { return GetLocalData().CanEquipRune(); }
    bool CanSell() const { return GetLocalData().CanSell(); }
    bool CanFuse() const { return GetLocalData().CanFuse(); }
    bool CanUse() const { return GetLocalData().CanUse(); }

    bool HasEquiped() const { return heroEquipment != UnitType::None; }
    void SetHeroEquipment(UnitType hero);                       // the caller first takes off what the hero wears in this slot
    std::vector<NotiChangeStatData> GetStatChangeData() const;  // all bonuses of the piece

    // After the changes below, the caller must save AccessoryRoamingData, which holds the piece.
    bool AddExp(int value);    // returns true if the piece gained a level
    void SetLevel(int value);  // for trial battles: changes only the level, unlocks nothing and counts for no quest
    bool IsMaxLevel() const;
    int GetExpNeedNextLevel() const { return GetExpNeedNextLevel(level); }
    int GetExpNeedNextLevel(int level) const;  // experience for the next level; 0 at the highest
    float ExpPercent() const;                  // how full the bar is, from 0 to 1
    bool CanPromote() const;
    void Promote(bool isSuccess);  // adds a star to the piece, or counts a failed attempt

    bool IsActiveSubStat(int index) const { return level >= 5 * index + 4; }
    std::vector<int> GetSubCanRefining() const;  // indices of the active sub-stats that can be refined
    bool CanRefinging() const;                   // whether any sub-stat can be refined, active or not

    // Changes of the sockets save AccessoryRoamingData, which holds the piece, and update the rune's own record.
    bool CanAddRune() const { return int(runes.size()) < numberMaxRuneSoket; }
    bool CanRemoveRune() const { return !runes.empty(); }
    int GetNumberRuneLimit() const { return numberMaxRuneSoket; }
    std::shared_ptr<BaseItem> GetRune(int index) const;  // null for an empty socket
    void InitRuneSoket(bool canSave);                    // picks a random number of sockets, unless the piece has one already
    bool AddRune(const BaseItem& rune);                  // false when no socket is free
    bool RemoveRune(const BaseItem& rune);               // false when the rune is not in this piece
    void DeleteAllRune();                                // destroys the runes in the piece; call it when the piece is destroyed

private:
    bool Raise(int value);
};
using AccessoryItems = std::vector<std::shared_ptr<AccessoryItem>>;
