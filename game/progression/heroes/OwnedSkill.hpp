// One active or passive skill of one of the player's heroes: its definition, its record, and the rules for raising it.
#pragma once
#include "game/config/ConfigConstants.hpp"
#include "game/config/units/SkillData.hpp"

class UnitUserData;
struct Sprite;

struct OwnedSkill {
    UnitType unitType = ConfigConstants::FirstHero;
    int id = 0;
    bool isActive = true;

    static std::vector<int> List(UnitType unitType, bool isActive);  // ids in the order in which the skills unlock

    const SkillItemData& Data() const;
    UnitUserData& Hero() const;
    int& Level() const;
    bool IsOpen() const;
    const Sprite* Icon() const;

    bool Upgrade() const;  // raises the level, pays and saves; on failure, shows the reason and returns false
};
