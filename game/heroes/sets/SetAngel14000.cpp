#include "game/combat/GamePlayUtility.hpp"
#include "game/core/MathUtility.hpp"
#include "game/heroes/sets/BaseSetEquipment.hpp"

// Hits of skills may heal part of the hero's missing health. After that, skills with the same AttackType cannot heal until
// a skill with another AttackType has healed, or some seconds have passed.
struct COMPONENT(SetAngel14000, BaseSetEquipment) {
    FIELD(float, percentActiveSkill, 0.05f);
    FIELD(float, percentHealth, 0.05f);
    FIELD(float, timeReset, 5);  // seconds until skills with the same AttackType can heal again

    void HandleOnDealDamage(const Hit& hit) override {
        if (!MathUtility::GetBool(percentActiveSkill)) return;
        if (!GamePlayUtility::IsSkillAttack(hit.attackType) || hit.attackType == attackTypeOld) return;
        attackTypeOld = hit.attackType;
        reset = Delay(timeReset, {this, &SetAngel14000::ResetAttackType});
        DynamicUnit& hero = *hit.attacker;
        hero.DoHealDirect(percentHealth * (hero.MaxHealth() - hero.Health()));
    }

private:
    void ResetAttackType() { attackTypeOld = AttackType::ComboNormal; }

    AttackType attackTypeOld = AttackType::ComboNormal;
    Routine reset;
};
