// A piece of equipment that somebody owns: what was rolled when it was found, and what has been made of it since.
#pragma once
#include "game/core/constants/UnitType.hpp"
#include "game/items/BaseEquipmentItemData.hpp"
#include "game/items/MainStatUserData.hpp"
#include "game/items/SubStatUserData.hpp"

struct NotiChangeStatData;

class AccessoryItem : public BaseItem {  // its id is that of its kind; its itemId tells it from others of its slot
public:
    KEYED("10", UnitType, heroEquipment, UnitType::None);  // who wears it; see SetHeroEquipment
    KEYED("11", int, level);                               // of enhancement: counts from 0, and is shown from 1
    KEYED("12", int, exp);                                 // towards the next level
    KEYED("13", MainStatUserData, mainStats);
    KEYED("14", std::vector<SubStatUserData>, subStats);  // each wakes at its level
    KEYED("15", int, awaken, -1);                         // -1: not at all; nothing awakens equipment yet
    KEYED("16", BaseItems, runes);                        // set into it; the records in RuneRoamingData stay
    KEYED("17", int, numberMaxRuneSoket);

    AccessoryItem() = default;
    explicit AccessoryItem(const BaseItem& item);  // a new piece of that kind: rolls its stats and sockets

    // Pieces come from saves and from other players, and may hold anything.
    bool IsKnown() const;        // our tables have this kind; leave others out
    void MakeValid();            // keeps its numbers within their bounds
    void CheckAndInitSubstat();  // rolls again what the tables do not have any more

    const BaseEquipmentItemData& GetLocalData() const { return LocalDataOf(id); }
    static const BaseEquipmentItemData& LocalDataOf(int equipmentId);  // an empty one for what the tables lack
    ::GradeType GradeType() const { return GetLocalData().gradeType; }
    ::EquipmentType EquipmentType() const { return ::EquipmentType(branchType); }
    std::string GetLog() const override;
    std::string GetMainDescriptions(std::string_view color) const { return mainStats.GetDecription(color); }
    std::string GetSubDecriptions(std::string_view color) const;  // of all sub-stats, without a separator

    bool CanAwaken() const { return GetLocalData().CanAwaken(); }
    bool CanEquip() const { return GetLocalData().CanEquip(); }
    bool CanEnhance() const { return GetLocalData().CanEnhance(); }
    bool CanEquipRune() const { return GetLocalData().CanEquipRune(); }
    bool CanSell() const { return GetLocalData().CanSell(); }
    bool CanFuse() const { return GetLocalData().CanFuse(); }
    bool CanUse() const { return GetLocalData().CanUse(); }

    bool HasEquiped() const { return heroEquipment != UnitType::None; }
    void SetHeroEquipment(UnitType hero);  // what a hero wore in this slot before is taken off first, by the caller
    std::vector<NotiChangeStatData> GetStatChangeData() const;  // all that it adds

    // The caller of these saves.
    bool AddExp(int value);    // true when it brought a level
    void SetLevel(int value);  // never down; for trials: it is not the player's doing, and unlocks nothing
    bool IsMaxLevel() const;
    int GetExpNeedNextLevel() const { return GetExpNeedNextLevel(level); }
    int GetExpNeedNextLevel(int level) const;  // 0 for the highest
    float ExpPercent() const;                  // how full the bar is, from 0 to 1
    bool CanPromote() const;
    void Promote(bool isSuccess);

    bool IsActiveSubStat(int index) const { return level >= 5 * index + 4; }
    std::vector<int> GetSubCanRefining() const;  // indices of active ones
    bool CanRefinging() const;                   // any of them, active or not

    // These save. The rune's record learns of it.
    bool CanAddRune() const { return int(runes.size()) < numberMaxRuneSoket; }
    bool CanRemoveRune() const { return !runes.empty(); }
    int GetNumberRuneLimit() const { return numberMaxRuneSoket; }
    std::shared_ptr<BaseItem> GetRune(int index) const;  // none for an empty socket
    void InitRuneSoket(bool canSave);                    // rolls a socket count that is below 0
    bool AddRune(const BaseItem& rune);                  // false when no socket is free
    bool RemoveRune(const BaseItem& rune);               // false when it is not there
    void DeleteAllRune();                                // for ever, with the piece

private:
    bool Raise(int value);
};
using AccessoryItems = std::vector<std::shared_ptr<AccessoryItem>>;
