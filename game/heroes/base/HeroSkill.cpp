#include "game/heroes/base/HeroSkill.hpp"

#include "game/combat/CombatTiming.hpp"

void HeroSkill::Land(DynamicUnit& victim, float damage, AttackType attackType, int knock) {
    victim.TakeDamage({damage, GetDamageType(), attackType, unit});
    DoKnock(victim, knock);
}

float HeroSkill::Way() const {
    const UnitTiming* timing = CombatTiming::Instance().Find(unit->unitType);
    if (!timing) return skillMoveRange;
    auto way = timing->skills.find(unit->AnimationTypeCurrent());
    return way == timing->skills.end() ? skillMoveRange : way->second;
}
