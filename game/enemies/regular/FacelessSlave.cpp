/*
 * Defines a melee enemy and its four skills: a knockdown, a grab, a blow to the rear and a drop
 * from above. Animation events drive the grab and the drop, while hit boxes deal the damage. Both
 * keep state between events, so their OnCancel must undo it: a victim must be let go, and a
 * vanished unit made visible again.
 */
#include "game/combat/GamePlayUtility.hpp"
#include "game/combat/skills/ISkillActive.hpp"
#include "game/combat/units/UnitManager.hpp"
#include "game/enemies/base/HeldUnits.hpp"
#include "game/enemies/base/NormalEnemy.hpp"

// A regular enemy that has the health bar of a boss.
struct COMPONENT(FacelessSlave, NormalEnemy) {
    FIELD(float, SizeFXDie, 1);
    FIELD(Ref<SceneObject>, positionHoldAttack);  // follows the bone "cnt_hand"

    void OnInit(Hook) override {
        auto manager = UnitManager::Instance();
        // The parity of the count gives order 0 or 1, so slaves that spawn one after another can
        // be drawn in different layers; three slaves give 1.
        SetOrderLayer(manager ? manager->GetEnemys(UnitType::Faceless_Slave).Count() % 2 : 0, 120);
    }
    Vector2 MiddlePosition() const override { return NormalEnemy::MiddlePosition() - Vector2(0, 3); }
    float SetSizeDieEffect(float) const override { return SizeFXDie; }
    void SetAnimation(AnimationRequest request) override {
        // A slave that dies while paralyzed gets the death animation that fits that pose.
        if (request.type == die && (IsAnimation(paralyze_loop) || IsAnimation(paralyze_loop_hurt))) request.type = paralyze_die;
        NormalEnemy::SetAnimation(std::move(request));
    }
    void HandleOnHitBoxTrigger(DynamicUnit& attacker, DynamicUnit& victim, Collider& collider) override {
        NormalEnemy::HandleOnHitBoxTrigger(attacker, victim, collider);
        if (IsAnimation(attack)) DoKnockByData(victim, 0);
    }
};

// Knocks the hero down.
struct COMPONENT(FacelessSlaveSkill0, ISkillActive) {
    FIELD(Vector2, KnockDown);  // force on the victim; not mirrored when the unit turns

    bool IsUsable() const override { return unit->IsValidDistanceAttack(); }
    void OnHitBox(DynamicUnit& victim) override {
        victim.TakeDamage({totalDamage(), DamageType::Physic, AttackType::Skill_0, unit});
        victim.DoKnockBase(*unit, KnockDown, KnockoutType::KnockDown, 1);
    }
};

// Grabs and throws the hero.
struct COMPONENT(FacelessSlaveSkill1, ISkillActive) {
    OWNER(FacelessSlave, slave);
    bool isHold = false;  // while true, a hit grabs the hero
    Ref<DynamicUnit> unitTakeDamage;
    HeldUnits held;

    void OnSetData(Hook) override { unitTakeDamage = nullptr; }
    bool IsUsable() const override { return unit->IsValidDistanceAttack(); }
    // Expects hold_on, then a hit that grabs, then hold_off or throw_away. The hold_off event
    // keeps unitTakeDamage, so a later throw_away can still knock the hero.
    void OnTriggerEvent(AnimationEventType event) override {
        if (event == AnimationEventType::hold_on) isHold = true;
        if (event == AnimationEventType::hold_off) {
            isHold = false;
            held.Release();
            GamePlayUtility::SetHoldOffHero();
        }
        if (event != AnimationEventType::throw_away) return;
        // The victim is released before the knock, so that the hold does not work against the
        // throw.
        held.Release();
        if (unitTakeDamage && unitTakeDamage == Player()) DoKnock(*unitTakeDamage, 0);
        unitTakeDamage = nullptr;
    }
    void OnHitBox(DynamicUnit& victim) override {
        victim.TakeDamage({totalDamage(), DamageType::Physic, AttackType::Skill_0, unit});
        if (!isHold) return;
        // Other victims are held too, but only the player's hero is remembered for the throw.
        if (&victim == Player()) unitTakeDamage = victim;
        held.Grab(victim, {.transformHolding = slave->positionHoldAttack});
    }
    void OnCancel(Hook) override {
        isHold = false;
        unitTakeDamage = nullptr;
        held.Release();
    }
};

// Strikes at a hero who stands behind it.
struct COMPONENT(FacelessSlaveSkill2, ISkillActive) {
    bool IsUsable() const override { return unit->target && !unit->IsFaceTarget(); }
    // Turning towards the hero would spoil a strike that is meant for its back.
    bool AutoUpdateFlip() const override { return false; }
    void OnHitBox(DynamicUnit& victim) override { DealBlow(victim, DamageType::Physic, AttackType::Skill_0); }
};

// Jumps out of view and drops onto the hero.
struct COMPONENT(FacelessSlaveSkill3, ISkillActive) {
    FIELD(float, timeDelay, 1);
    Routine drop;
    bool isVanished = false;

    bool CanIdle() const override { return false; }
    // Leaves time for the landing animation, which follows the one that starts the skill.
    float GetTimeOut() const override { return ISkillActive::GetTimeOut() + unit->GetAnimationTime(AnimationType::skill_4_1); }
    void PlaySkill(Vector2 position) override {
        ISkillActive::PlaySkill(position);
        unit->SetActiveShadow(false);
        unit->SetLayer(LayerConstants::Die);
        isVanished = true;
        drop = Delay(timeDelay, {this, &FacelessSlaveSkill3::Drop});
    }
    void Drop() {
        // Only x is taken from the hero; the unit keeps its own height. Without a hero it drops
        // where it is.
        if (Player()) unit->SetPosition({Player()->Position().x, unit->Position().y});
        unit->SetAnimation(AnimationType::skill_4_1);
    }
    void Reappear() {
        // The flag makes this run once per jump, whether the event or the cancel comes first. A
        // dead unit stays in the Die layer.
        if (!std::exchange(isVanished, false) || unit->isDead) return;
        unit->SetLayer(LayerConstants::Unit);
        unit->SetActiveShadow(true);
    }
    void OnTriggerEvent(AnimationEventType event) override {
        if (event == AnimationEventType::can_take_damage) Reappear();
    }
    void OnHitBox(DynamicUnit& victim) override { DealBlow(victim, DamageType::Physic, AttackType::Skill_4); }
    void OnCancel(Hook) override {
        // Otherwise a cancelled skill would still move the unit and start the landing.
        drop.Stop();
        Reappear();
    }
};
