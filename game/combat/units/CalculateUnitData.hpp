// The stats with which a unit enters a battle, and its power. Enemies have the stats of their table at their level. Heroes add
// the bonuses of passives, equipment, runes, sets, soul stones, skins, and of the bond with the other hero.
#pragma once
#include "game/combat/units/UnitStats.hpp"
#include "game/config/LinkingTable.hpp"
#include "game/config/units/UnitData.hpp"

class AccessoryItem;
class UnitSkillItemData;
class UnitUserData;

class CalculateUnitData {
public:
    using Values = UnitStats::Values;  // indexed by StatType
    using Equipments = std::vector<std::shared_ptr<AccessoryItem>>;

    // The first constructor gives a hero the equipment that the player has chosen. Tables are never freed, so the reference to
    // localData stays valid.
    CalculateUnitData(UnitData& localData, std::shared_ptr<UnitUserData> userData);
    CalculateUnitData(UnitData& localData, std::shared_ptr<UnitUserData> userData, Equipments equipments);
    CalculateUnitData(UnitData& localData, int level);  // for units that have a level, but no saved data

    const Values& Stats() {
        Calculate();
        return stats;
    }
    const Values& BaseStats() {  // stats from level and passives; percentage bonuses are shares of these
        Calculate();
        return baseStats;
    }
    float GetStat(StatType type) { return Stats()[size_t(type)]; }
    float GetBaseStat(StatType type) { return BaseStats()[size_t(type)]; }
    float Health() { return GetStat(StatType::Health); }
    float Armor() { return GetStat(StatType::Armor); }
    float Damage() { return GetStat(StatType::Damage); }
    float Resistance() { return GetStat(StatType::Resistance); }
    float AttackSpeed() { return GetStat(StatType::AttackSpeed); }
    float MoveSpeed() { return GetStat(StatType::MoveSpeed); }
    float CritDamage() { return GetStat(StatType::CritDamagePercent); }
    float CritRate() { return GetStat(StatType::CritPercent); }
    float LifeStealRate() { return GetStat(StatType::LifeStealPercent); }
    float HealthRegenRate() { return GetStat(StatType::HealthRegenPercent); }
    float AttackSpeedTime() { return 1 / AttackSpeed(); }
    float DamageRandom();  // 90 to 110 percent of Damage
    // How much a bonus with these values raises the unit's stat. is100: 5 % is given as 5, not as 0.05.
    float GetCalculatorValue(CustomStatKeyType key, float value, bool isPercent, bool is100);

    Values InitBaseStats(int level) const;  // stats at that level, without any bonus
    int GetPower();                         // one number for the unit's strength

    void RefreshStats() { isCalculated = false; }                    // call it when userData has changed
    void AddStat(StatType type, float value);                        // changes a stat until the next refresh
    void SetSoulStones(std::vector<CustomStatItemData> soulStones);  // an empty list removes them

    int Level() const;  // the unit's level, counted from 0
    void SetLevel(int level);
    UnitUserData& UserData() const { return *userData; }
    UnitData& LocalData() const { return *localData; }
    ::DangerousType DangerousType() const { return localData->dangerousType; }
    const std::string& UnitName() const { return localData->TemplateName(); }

    SkillData& SkillsData() const { return localData->skillsData; }
    SkillData& PassiveSkillsData() const { return localData->passiveSkillsData; }
    UnitSkillItemData& GetSkill(int id) const;
    UnitSkillItemData& GetPassiveSkill(int id) const;
    int GetSkillLevel(int id) const;
    int GetPassiveSkillLevel(int id) const;
    bool CanSkillActive(int id) const;  // whether the skill is unlocked, and chosen for battle
    bool CanSkillPassive(int id) const;

    UnitType unitType;
    const Equipments& Equiped() const { return equipments; }

private:
    void Calculate();  // does nothing if the stats are up to date
    void ApplyPassiveSkill();
    void AddEquipment(const AccessoryItem& piece);
    void AddSets();
    void AddSkins();
    std::vector<LinkingStateData> LinkingStats() const;
    void AddLinkingStat();
    void Add(const CustomStatItemData& row, bool is100 = true);

    UnitData* localData;
    std::shared_ptr<UnitUserData> userData;
    Equipments equipments;
    std::vector<CustomStatItemData> soulStones;
    std::vector<LinkingStateData> linkingStats;  // the bonds that the stats include
    Values stats{}, baseStats{};
    bool isCalculated = false;
};
