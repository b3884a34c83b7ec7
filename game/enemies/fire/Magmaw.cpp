/*
 * Runs a lava worm that cannot burn, with a spat bolt, a burrowing attack, a poison field and a
 * bite. Animation events start the bolt, the burrowing and the field, while hit boxes and the
 * bolt's callback deal damage. The death explosion uses the ordinary hit box handler, which tells
 * it apart by the die animation. The glow in goFx is shared between the unit and the burrowing
 * skill.
 */
#include "game/combat/GamePlayUtility.hpp"
#include "game/core/MathUtility.hpp"
#include "game/enemies/base/SkillActivePoisionBox.hpp"
#include "game/enemies/fire/FireproofEnemy.hpp"

// A lava worm that spits at the hero and explodes when it dies.
struct COMPONENT(Magmaw, FireproofEnemy) {
    FIELD(float, damagePercent, 100);  // damage of a bolt, in percent of Damage
    // Percent of Damage for the death explosion: 250 with Damage 40 deals 100.
    FIELD(float, damagePercentExplose, 250);
    FIELD(Ref<SceneObject>, goFx);

    void OnInit(Hook) override { SetActiveFx(true); }
    void SetActiveFx(bool isActive) { goFx->SetActive(isActive); }
    // A figure without a move animation stays in place.
    bool CanMove() const override { return FireproofEnemy::CanMove() && IsExistAnimation(move); }

    // Aims at the hero, but never behind itself.
    void HandleOnAnimationEvent(AnimationType type, AnimationEventType event) override {
        FireproofEnemy::HandleOnAnimationEvent(type, event);
        if (event != AnimationEventType::attack || !Player()) return;
        Vector2 direction = (Player()->MiddlePosition() - BulletPosition()).Normalized();
        // Keeps the height of the aim but forces its horizontal part to the facing side: with
        // Direction().x = -1, an aim of (0.6, 0.8) becomes (-0.6, 0.8).
        direction.x = std::abs(direction.x) * Direction().x;
        // The end lies 30 units along the aim, not at the hero, so the bolt can fly on past him.
        IBullet& bolt = GamePlayUtility::GetAndInitBullet(*bullet,
                                                          {.attacker = this,
                                                           .endPosition = BulletPosition() + direction * 30,
                                                           .onEnter = {this, &Magmaw::HandleOnBulletTrigger}});
        bolt.Object().SetRotation(0);
    }
    void HandleOnBulletTrigger(IBullet& bolt, DynamicUnit* victim) {
        // A contact without a unit does not dispose of the bolt here.
        if (!victim) return;
        victim->TakeDamage({Damage() * damagePercent / 100, DamageType::Magic, AttackType::ComboNormal, this, true});
        // The damage is certain, but the knock depends on this roll.
        if (MathUtility::RandomRate(rate_do_get_hurt)) DoKnockByData(*victim, 0);
        bolt.Dispose();
    }

    void Die() override {
        FireproofEnemy::Die();
        SetActiveFx(false);
    }
    void HandleOnHitBoxTrigger(DynamicUnit& attacker, DynamicUnit& victim, Collider& collider) override {
        FireproofEnemy::HandleOnHitBoxTrigger(attacker, victim, collider);
        // The base class has already handled the hit; what follows belongs to the death explosion
        // alone. It uses knock data 1, the bolt uses 0.
        if (!IsAnimation(die)) return;
        victim.TakeDamage({damagePercentExplose * Damage() / 100, DamageType::Magic, AttackType::Skill_1, this, true});
        DoKnockByData(victim, 1);
        victim.DoBurning(this);
    }
    void PlayUnitDisable() override {}
};

// Burrows, and surfaces under the hero.
struct COMPONENT(MagmawSkill0, ISkillActive) {
    void OnTriggerEvent(AnimationEventType event) override {
        if (!IsPlayAnimation()) return;
        Magmaw& magmaw = *unit.As<Magmaw>();
        if (event == AnimationEventType::hold_on) {
            magmaw.SetActiveFx(false);
            magmaw.SetLayerDie(5);
        }
        // Only x follows the hero, so a jumping hero does not lift the worm off its level. Without
        // a hero it surfaces where it burrowed.
        if (event == AnimationEventType::skill && Player()) magmaw.SetPosition({Player()->Position().x, magmaw.Position().y});
        if (event == AnimationEventType::hold_off) {
            magmaw.SetActiveFx(true);
            magmaw.SetLayer(LayerConstants::Unit);
        }
    }
    void OnHitBox(DynamicUnit& victim) override {
        if (!unit->IsAnimation(AnimationType::skill_0)) return;
        DealBlow(victim, DamageType::Physic, AttackType::Skill_0);
    }
    // A cancel between hold_on and hold_off would otherwise leave the worm on the layer set for
    // burrowing.
    void OnCancel(Hook) override { unit->SetLayer(LayerConstants::Unit); }
};

// Creates a poison field that also lowers the hero's resistance. A second field does not lower it further.
struct COMPONENT(MagmawSkill1, SkillActivePoisionBox) {
    FIELD(Ref<SceneObject>, positionFX);
    FIELD(float, timeReduceResistance, 4);
    // A fraction in spite of its name: a hero with resistance 40 loses 40 * 0.15 = 6.
    FIELD(float, reduceResistancePercent, 0.15f);

    void OnTriggerEvent(AnimationEventType event) override {
        SkillActivePoisionBox::OnTriggerEvent(event);
        if (event == AnimationEventType::skill && IsPlayAnimation()) TriggerPoisionSkill(positionFX->Position());
    }
    void DealDamageSkill() override {
        SkillActivePoisionBox::DealDamageSkill();
        DynamicUnit* hero = Player();
        // The field can deal damage repeatedly, and without this test each time would add another
        // reduction.
        if (!hero || hero->HasEffect(EffectType::Resistance)) return;
        GamePlayUtility::GetAndInitEffect("Effect/ResistanceEffect",
                                          {.attacker = unit,
                                           .victim = hero,
                                           .duration = timeReduceResistance,
                                           .value = hero->Resistance() * reduceResistancePercent,
                                           .isIncrease = false});
    }
};

// A bite.
struct COMPONENT(MagmawSkill2, ISkillActive) {
    void OnHitBox(DynamicUnit& victim) override { DealBlow(victim, DamageType::Physic, AttackType::Skill_2); }
};
