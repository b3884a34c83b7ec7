#include "game/core/MathUtility.hpp"
#include "game/heroes/sets/BaseSetEquipment.hpp"

// Every tenth hit of a combo may drain part of a regular enemy's current health.
struct COMPONENT(SetDragonSlayer15400, BaseSetEquipment) {
    FIELD(float, rate, 0.3f);
    FIELD(float, healthPercent, 0.05f);
    FIELD(float, timeReset, 10);  // seconds between two drains

    void HandleOnChangeComboNumber(int count, DynamicUnit& hero, DynamicUnit* victim) override {
        if (count < 1 || count % 10 != 0 || hero.IsStatus(StatusType::Silent) || !MathUtility::GetRandom(rate * 100)) return;
        if (Clock::now <= timeCanActive || !victim || victim->classType != UnitClassType::Normal) return;
        timeCanActive = Clock::now + timeReset;
        float amount = std::max(victim->Health(), 0.f) * healthPercent;  // the tenth hit may have killed it
        hero.DoLifeSteal(amount);
        victim->TakeDamage({amount, DamageType::Pure, AttackType::Skill_Set_Equipment_Dragon_Slayer, hero});
    }

private:
    double timeCanActive = 0;
};
