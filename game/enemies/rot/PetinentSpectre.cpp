/*
 * A melee enemy that grows faster at low health, and its vanishing strike. Taking damage can
 * switch on the movement bonus, while dealing damage starts short bursts of attack speed that a
 * timer ends. In the skill, one animation event changes the unit's layer and a later one restores
 * it and moves the unit behind the hero.
 */
#include "game/combat/GamePlayUtility.hpp"
#include "game/combat/animation/IAnimation.hpp"
#include "game/combat/skills/ISkillActive.hpp"
#include "game/enemies/base/NormalEnemy.hpp"

// Rages at low health: moves faster, and each normal hit briefly speeds up its attack animation.
struct COMPONENT(PetinentSpectre, NormalEnemy) {
    FIELD(float, hpPercent, 0.33f);
    FIELD(float, bonusAs, 1.5f);
    FIELD(float, bonusMs, 3);
    bool isCarzy = false, canApply = true;
    // Taken at initialisation, so each burst is added to this base and repeated bursts cannot pile
    // up.
    float attackAnimationSpeedPercentDefault = 0;

    void OnInit(Hook) override {
        OnTakeDamage += {this, &PetinentSpectre::OnTakeDamageHandle};
        OnDealDamage += {this, &PetinentSpectre::OnDealDamageHandle};
        attackAnimationSpeedPercentDefault = AttackAnimationSpeedPercent();
    }
    void OnTakeDamageHandle() {
        // The order matters: the flag is set only once health is low enough, and from then on it
        // blocks this method, so the bonus is added a single time.
        if (HealthPercent() > hpPercent || std::exchange(isCarzy, true)) return;
        SetMoveSpeed(MoveSpeed() + bonusMs);
        SetMoveFastSpeed(MoveFastSpeed() + bonusMs);
    }
    void OnDealDamageHandle(const Hit& hit) {
        // `canApply` ignores further hits during a burst, so they neither extend it nor start a
        // second timer.
        if (!GamePlayUtility::IsNormalAttack(hit.attackType) || HealthPercent() > hpPercent || !canApply) return;
        canApply = false;
        SetAttackPace(attackAnimationSpeedPercentDefault + bonusAs);
        Invoke(&PetinentSpectre::RevokePassive, 0.2);
    }
    void RevokePassive() {
        canApply = true;
        SetAttackPace(attackAnimationSpeedPercentDefault);
    }
    // Also changes the speed of the current animation, because the bonus ends before the next attack.
    void SetAttackPace(float percent) {
        SetAttackAnimationSpeedPercent(percent);
        // With a base of 0.2 and the bonus of 1.5, `percent` is 1.7 and the animation plays at 2.7
        // times its speed.
        if (IsAnimation(attack)) unitAnimation->SetAnimationSpeed(1 + percent);
    }
};

// Vanishes and strikes from behind the hero.
struct COMPONENT(PetinentSpectreSkill0, ISkillActive) {
    FIELD(float, offset, 1.5f);

    void OnTriggerEvent(AnimationEventType event) override {
        if (event == AnimationEventType::hold_on) unit->SetLayerDie(3);
        if (event != AnimationEventType::skill) return;
        unit->SetLayer(LayerConstants::Unit);
        if (const DynamicUnit* hero = Player()) unit->SetPosition(hero->GetCustomUnitPosition(-offset, 0));
        // Done after the move, because the hero may now be on the other side.
        unit->UpdateFlip();
    }
    void OnHitBox(DynamicUnit& victim) override {
        victim.TakeDamage({totalDamage(), DamageType::Magic, AttackType::Skill_0, unit});
    }
};
