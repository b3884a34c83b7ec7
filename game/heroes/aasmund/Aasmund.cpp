#include "game/heroes/base/ImpulseSwordHero.hpp"

// The guardian: slow, heavy attacks with a great sword.
struct COMPONENT(Aasmund, ImpulseSwordHero) {
    FIELD(float, chargeAtkForce);  // force that pushes the victims of the charged attack ahead

    void HandleOnAnimationEvent(AnimationType type, AnimationEventType event) override {
        ImpulseSwordHero::HandleOnAnimationEvent(type, event);
        if (IsAnimation(air_attack_3)) StopIECanEndAnimJump();  // the attack plays to its end even if he lands
    }

    // Aasmund uses moveComboSpeed in another way than other heroes: as the gravity scale during each step.
    void MoveComboAtk(Vector2 impulse) override {
        if (size_t step = size_t(comboAttackIndex); step < moveComboSpeed.size()) AddForceUnit(moveComboSpeed[step], impulse, 3);
    }

    void HitOnGround(DynamicUnit& victim, AnimationType stroke) override {
        if (stroke == attack_1) DealBlow(victim, attackDamagePercent * 0.5f, AttackType::ComboNormal, 0);
        else ImpulseSwordHero::HitOnGround(victim, stroke);
    }
    void HitInAir(DynamicUnit& victim, AnimationType stroke) override {
        if (stroke != air_attack_3)
            return DealBlow(victim, attackDamagePercent, AttackType::ComboAir, stroke == air_attack_2 ? 7 : 2);
        DealBlow(victim, attack4DamagePercent, AttackType::ComboAir, 3);
        DriveDown(victim, 0, 200);
    }
    void HitCharged(DynamicUnit& victim) override {
        ImpulseSwordHero::HitCharged(victim);
        victim.AddForceOtherUnit(Direction(), chargeAtkForce);
    }
};
