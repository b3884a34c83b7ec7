// A hero as a record: the player's own, or another's. Enemies have one with nothing but their type and level.
#pragma once
#include "game/core/constants/UnitType.hpp"
#include "game/items/BaseItem.hpp"
#include "game/items/SkinType.hpp"

class AccessoryItem;
class UnitData;

class UnitSkillItemData : public BaseItem {  // its id is that of the skill
public:
    KEYED("10", int, level);
};

struct UnitSkinUserData {
    KEYED("00", SkinType, type);
    KEYED("02", int, idEquiped);  // whose stats the hero has; 0: none
    KEYED("03", int, idShowed);   // what the hero looks like; 0: as always
};

class UnitUserData {
public:
    KEYED("00", int, level);  // counts from 0; see SetLevel
    KEYED("01", UnitType, unitType);
    KEYED("02", float, exp);  // towards the next level
    KEYED("03", std::vector<std::shared_ptr<UnitSkillItemData>>, skills);
    KEYED("04", bool, isUnlocked);                // see SetIsUnlocked
    KEYED("05", std::vector<int>, skillSelects);  // see SkillSelects
    KEYED("06", std::vector<std::shared_ptr<UnitSkillItemData>>, passiveSkills);
    KEYED("07", std::vector<std::shared_ptr<UnitSkinUserData>>, skins);
    KEYED("08", bool, showNotiSkin);                         // a new skin waits to be seen
    KEYED("09", bool, activeNewSkill);                       // a new skill or slot does
    std::vector<std::shared_ptr<AccessoryItem>> equipments;  // as last looked up, or as another player's hero came with them
    bool CanSkill = true;                                    // only part of the hero payload

    UnitUserData() = default;
    explicit UnitUserData(UnitType unitType, int level = 0);

    UnitData* GetLocalData() const;  // none for a unit without a table

    // ---- growth. The caller saves.
    void SetLevel(int value);  // heroes stop at their highest
    void AddExp(int value);    // may raise several levels
    bool IsMaxLevel() const;
    float GetExpNextLevel() const;
    float NextLevelPercen() const;  // how full the bar is, from 0 to 1
    void SetIsUnlocked(bool value);

    // ---- skills
    UnitSkillItemData& GetActiveSkill(int skillId);  // at level 0 when it is new
    UnitSkillItemData& GetPassiveSkill(int skillId);
    const std::vector<int>& SkillSelects();  // the skill in each of the four slots for battle; -1: none
    bool IsSkillActiveSelected(int skillId) { return GetIndexSlotSkill(skillId) >= 0; }
    bool IsSkillActiveUnlocked(int skillId) const;
    bool IsSkillPassiveUnlocked(int skillId) const;
    int GetIndexSlotSkill(int skillId);                // -1: in none
    void SetSkillSlot(int slot, int skillId);          // which gives its old slot what stood here
    void CheckAndSetSlotSkills();                      // fills empty slots with what the hero has learnt
    void CheckAndSetSlotSkill(int slot, int skillId);  // when the slot is empty, and no other holds the skill

    // ---- looks, as the names of skins of the skeleton
    UnitSkinUserData& GetOrCreateSkin(SkinType skinType);
    std::string GetCostumeSkin();
    static std::string GetCostumeSkin(int costumeId);
    std::string GetWeaponSkin();  // of the weapon that he wears, unless a skin covers it
    std::string GetWeaponSkin(const AccessoryItem* weaponEquiped);
    std::string GetWeaponSkin(int weaponId, bool showSkinSet) const;

    // ---- these save
    void SetActiveNotiNewSkill(bool value);
    void SetShowNotiSkin(bool value);

    UnitUserData& RefreshEquipments();  // what the player has put on this hero
};
