// A hero's record: the player's own, or one of another player. Enemies have one with only a type and a level.
#pragma once
#include "game/core/constants/UnitType.hpp"
#include "game/items/BaseItem.hpp"
#include "game/items/SkinType.hpp"

class AccessoryItem;
class UnitData;

class UnitSkillItemData : public BaseItem {  // the inherited id is the skill's
public:
    KEYED("10", int, level);
};

struct UnitSkinUserData {
    KEYED("00", SkinType, type);
    KEYED("02", int, idEquiped);  // the skin whose stats apply; 0: none
    KEYED("03", int, idShowed);   // the skin that is shown; 0: the default look
};

class UnitUserData {
public:
    KEYED("00", int, level);  // counts from 0; see SetLevel
    KEYED("01", UnitType, unitType);
    KEYED("02", float, exp);  // experience towards the next level
    KEYED("03", std::vector<std::shared_ptr<UnitSkillItemData>>, skills);
    KEYED("04", bool, isUnlocked);                // set it with SetIsUnlocked
    KEYED("05", std::vector<int>, skillSelects);  // read it with SkillSelects
    KEYED("06", std::vector<std::shared_ptr<UnitSkillItemData>>, passiveSkills);
    KEYED("07", std::vector<std::shared_ptr<UnitSkinUserData>>, skins);
    KEYED("08", bool, showNotiSkin);    // the player has not looked at a new skin yet
    KEYED("09", bool, activeNewSkill);  // the player has not looked at a new skill or skill slot yet
    // The worn equipment: set by RefreshEquipments, or received with another player's hero.
    std::vector<std::shared_ptr<AccessoryItem>> equipments;
    // The two heroes with whom another player fights, if this is one of them. For the player's own, see CampaignRoamingData.
    std::array<std::weak_ptr<UnitUserData>, 2> pair;
    bool CanSkill = true;  // unused by the game, but part of the format in which heroes are sent

    UnitUserData() = default;
    explicit UnitUserData(UnitType unitType, int level = 0);
    static void Pair(const std::shared_ptr<UnitUserData>& primary, const std::shared_ptr<UnitUserData>& secondary);

    UnitData* GetLocalData() const;  // null for a unit without a table

    // ---- growth. After the changes below, the caller must save UnitRoamingData, which holds all heroes.
    void SetLevel(int value);  // a hero's level is limited to its maximum
    void AddExp(int value);    // may raise several levels
    bool IsMaxLevel() const;
    float GetExpNextLevel() const;
    float NextLevelPercen() const;  // how full the bar is, from 0 to 1
    void SetIsUnlocked(bool value);

    // ---- skills
    UnitSkillItemData& GetActiveSkill(int skillId);  // created at level 0 if missing
    UnitSkillItemData& GetPassiveSkill(int skillId);
    const std::vector<int>& SkillSelects();  // the skill in each of the four battle slots; -1: none
    bool IsSkillActiveSelected(int skillId) { return GetIndexSlotSkill(skillId) >= 0; }
    bool IsSkillActiveUnlocked(int skillId) const;
    bool IsSkillPassiveUnlocked(int skillId) const;
    int GetIndexSlotSkill(int skillId);                // the slot that holds the skill; -1: none
    void SetSkillSlot(int slot, int skillId);          // if the skill is in another slot, swaps the two slots
    void CheckAndSetSlotSkills();                      // puts learnt skills into their usual slots, if these are empty
    bool CheckAndSetSlotSkill(int slot, int skillId);  // returns false if the slot is taken, or if another slot holds the skill

    // ---- looks, as names of the skeleton's skins
    UnitSkinUserData& GetOrCreateSkin(SkinType skinType);
    std::string GetCostumeSkin();
    static std::string GetCostumeSkin(int costumeId);
    std::string GetWeaponSkin();  // the skin of the worn weapon, unless a weapon skin covers it
    std::string GetWeaponSkin(const AccessoryItem* weaponEquiped);
    // The look with weapon skin `weaponId`. Without one (0), the worn weapon's set can change the look if showSkinSet is true.
    std::string GetWeaponSkin(int weaponId, bool showSkinSet) const;

    // ---- these operations save the record
    void SetActiveNotiNewSkill(bool value);
    void SetShowNotiSkin(bool value);

    UnitUserData& RefreshEquipments();  // looks up what the player has put on this hero
};
