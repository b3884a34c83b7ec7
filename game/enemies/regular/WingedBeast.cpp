/*
 * A biting enemy with three skills that start from animation events. The blast and the sting each
 * launch a bullet and react in its enter callback, while the charge moves the unit itself and
 * hurts through its hit box. The blast works in two stages: its first contact only triggers a
 * burst, and the burst has its own callback, which deals the blow to the units it reaches.
 */
#include "game/combat/GamePlayUtility.hpp"
#include "game/combat/bullets/HitVolume.hpp"
#include "game/combat/skills/ISkillActive.hpp"
#include "game/enemies/base/BitingEnemy.hpp"

struct COMPONENT(WingedBeast, BitingEnemy) {};

// Fires a blast that explodes on the first unit it touches. Only the explosion deals damage.
struct COMPONENT(WingedBeastSkill0, ISkillActive) {
    FIELD(Ref<const IBullet>, skillBullet);
    FIELD(Ref<const IBullet>, sphereBullet);
    FIELD(Ref<SceneObject>, startPosBullet);
    FIELD(float, explosion_range);

    void OnTriggerEvent(AnimationEventType event) override {
        if (event != AnimationEventType::skill) return;
        GamePlayUtility::GetAndInitBullet(*skillBullet,
                                          {.attacker = unit,
                                           .startPosition = startPosBullet->Position(),
                                           .endPosition = unit->MiddlePosition() + unit->Direction() * 30,
                                           .onEnter = {this, &WingedBeastSkill0::HandleOnBulletTrigger}});
    }
    // The unit that was touched is ignored here, because it takes its damage from the burst like
    // the others in range.
    void HandleOnBulletTrigger(IBullet& blast, DynamicUnit*) {
        // Centred on the blast and not on the unit it met. The position is read before the blast
        // is disposed of.
        HitVolume::Burst(sphereBullet, *unit, blast.Position(), explosion_range, 10, {this, &WingedBeastSkill0::HandleOnEnter});
        blast.Dispose();
    }
    void HandleOnEnter(IBullet&, DynamicUnit* victim) { DealBlow(*victim, DamageType::Magic, AttackType::Skill_0); }
};

// Charges when below half health. Each charge knocks only its first victim.
struct COMPONENT(WingedBeastSkill1, ISkillActive) {
    FIELD(float, distance);
    FIELD(float, speed, 5);
    bool canHit = false;

    // The comparison is strict: at exactly half health (0.5) the charge is still unavailable.
    bool IsUsable() const override { return unit->TargetIsValid() && unit->HealthPercent() < 0.5f; }
    void OnTriggerEvent(AnimationEventType event) override {
        if (event != AnimationEventType::move) return;
        // Arms the knock again for this charge; without it, only the first charge could ever
        // knock.
        canHit = true;
        unit->DoMoveSkill(unit->Position() + unit->Direction() * distance, speed);
    }
    void OnHitBox(DynamicUnit& victim) override {
        victim.TakeDamage({totalDamage(), DamageType::Physic, AttackType::Skill_0, unit});
        // `std::exchange` returns the old flag and clears it in one step. The first victim sees
        // true and is knocked; later ones see false and only take the damage above.
        if (std::exchange(canHit, false)) DoKnock(victim, 0);
    }
};

// Throws a sting in a flat arc.
struct COMPONENT(WingedBeastSkill2, ISkillActive) {
    FIELD(Ref<const IBullet>, myBullet);
    FIELD(Ref<SceneObject>, startPosBullet);

    void OnTriggerEvent(AnimationEventType event) override {
        if (event != AnimationEventType::skill_2) return;
        GamePlayUtility::GetAndInitBullet(*myBullet,
                                          {.attacker = unit,
                                           .startPosition = startPosBullet->Position(),
                                           .endPosition = unit->MiddlePosition() + unit->Direction() * 30,
                                           .onEnter = {this, &WingedBeastSkill2::HandleOnBulletTrigger}});
    }
    void HandleOnBulletTrigger(IBullet& shot, DynamicUnit* victim) {
        DealBlow(*victim, DamageType::Physic, AttackType::Skill_0);
        shot.Dispose();
    }
};
