// A hero with round stats (see Battlefield), and a goblin in reach that does nothing.
#pragma once
#include "game/heroes/base/BaseHero.hpp"
#include "tests/support/Battlefield.hpp"

struct HeroBench : Battlefield {
    using Values = std::initializer_list<std::pair<const char*, float>>;

    BaseHero& hero;
    DynamicUnit& foe;

    // Of the passive skills 4 to 7, only `passive` is unlocked. `values` are added to the rows of all skills.
    HeroBench(UnitType type, int passive = -1, Values values = {})
        : hero(SpawnHero(type, passive, values)), foe(Spawn(UnitType::Goblin, TeamType::Enemy, {1.3f, 0.1f})) {
        foe.SetCanAI(false);
        World::Run(2);
    }

    BaseHero& SpawnHero(UnitType type, int passive, Values values) {
        for (auto [key, value] : values) SetValue(type, key, value);
        for (auto& row : NumbersOf(type).passiveSkillsData.skills) row->levelUnlock = row->id == passive ? 0 : 99;
        return *Spawn(type, TeamType::Ally, {0, 0.1f}).Get<BaseHero>();
    }
    // Hits the goblin once, and returns the health that it has lost `seconds` later.
    float Strike(AttackType type = AttackType::ComboNormal, double seconds = 0) {
        float before = foe.Health();
        foe.TakeDamage({10, DamageType::Physic, type, hero});
        if (seconds > 0) World::Run(seconds);
        return before - foe.Health();
    }
    float LossWithin(double seconds) {
        float before = foe.Health();
        World::Run(seconds);
        return before - foe.Health();
    }
};
