/*
 * Runs a dragon boss whose normal attack knocks back and whose five skills add burning, a pull,
 * poison, a flight and extra resistance. Animation events control effects, layers and movement,
 * while hit boxes, the laser and the poison field deal the damage. Some changes outlast the moment
 * that makes them: the aura stays until paralysis or death, and the poison runs in a component of
 * its own. The breath and the flight move the unit to another layer, and a later event, timer or
 * cancel has to bring it back.
 */
#include "game/combat/GamePlayUtility.hpp"
#include "game/combat/skills/SkillActiveLaser.hpp"
#include "game/enemies/base/AddTargetGroupUnit.hpp"
#include "game/enemies/base/NormalEnemy.hpp"

// A heavy melee dragon. All its claw attacks knock the victim back.
struct COMPONENT(Tyamat, NormalEnemy) {
    FIELD(float, DistortionFxTakeDamage, 0.2f);

    float GetDistortionFxTakeDamage() const override { return DistortionFxTakeDamage; }
    void HandleOnHitBoxTrigger(DynamicUnit& attacker, DynamicUnit& victim, Collider& collider) override {
        NormalEnemy::HandleOnHitBoxTrigger(attacker, victim, collider);
        // The base class sees the contact first. The knock is added only while the normal attack
        // is playing.
        if (IsAnimation(attack)) DoKnockByData(victim, 0);
    }
};

// A burning strike. It also shows an aura around Tyamat, until Tyamat is paralysed or dead.
struct COMPONENT(TyamatSkill0, ISkillActive) {
    FIELD(std::vector<Ref<SceneObject>>, fxs);

    void OnInit(Hook) override {
        // The paralysis event belongs to BaseEnemy, hence the cast, while the death event is on
        // the unit itself. The handler only switches objects off, so it does no harm if both
        // events occur.
        unit.As<BaseEnemy>()->OnParalyzeStart += {this, &TyamatSkill0::HideAura};
        unit->OnDead += {this, &TyamatSkill0::HideAura};
    }
    void OnTriggerEvent(AnimationEventType event) override {
        if (event != AnimationEventType::hold_on) return;
        // The aura may still be active from an earlier use, so it is switched off first to start
        // anew.
        SetActiveFX(false);
        SetActiveFX(true);
    }
    void OnHitBox(DynamicUnit& victim) override {
        DealBlow(victim, DamageType::Magic, AttackType::Skill_0);
        // The burn also prepares TyamatSkill4, which deals more damage to a burning victim.
        victim.DoBurning(unit.Get());
    }
    void HideAura() { SetActiveFX(false); }
    void SetActiveFX(bool isActive) {
        for (const Ref<SceneObject>& fx : fxs) fx->SetActive(isActive);
    }
};

// Strikes at a hero behind Tyamat, and pulls the hero closer.
struct COMPONENT(TyamatSkill1, ISkillActive) {
    bool IsUsable() const override { return unit->IsValidTarget() && !unit->IsFaceTarget(); }
    // Turning to the hero would put him in front and undo the very condition that IsUsable asks
    // for.
    bool AutoUpdateFlip() const override { return false; }
    void OnHitBox(DynamicUnit& victim) override {
        victim.TakeDamage({totalDamage(), DamageType::Physic, AttackType::Skill_1, unit});
        DoKnockKnockCurveReduce(victim, 0);
    }
};

// A breath of fire, followed by a poison field that outlasts the skill.
struct COMPONENT(TyamatSkill2, SkillActiveLaser) {
    FIELD(Vector2, MoveBackData);
    FIELD(Ref<const IEffect>, effectPoision);
    FIELD(Ref<const IBullet>, boxBulletPoision);
    FIELD(Vector2, BoxBulletSizePoision);
    FIELD(Ref<SceneObject>, positionTriggerPoision);
    FIELD(float, timeDelayPoision, 0.25f);  // seconds between two hits of the poison
    FIELD(float, timePoision);
    FIELD(float, timeDelayActivePoision, 1);
    Ref<DamageField> poison;

    void OnCreate(Hook) override { poison = Object().Add<DamageField>(); }
    // The limit is strict: at exactly 70 percent health the breath is not yet available.
    bool IsUsable() const override { return SkillActiveLaser::IsUsable() && unit->HealthPercent() < 0.7f; }
    void OnTriggerEvent(AnimationEventType event) override {
        SkillActiveLaser::OnTriggerEvent(event);
        // The base class gets the event in any case, but the steps below need the skill's own
        // animation.
        if (!IsPlayAnimation()) return;
        if (event == AnimationEventType::skill) Invoke(&TyamatSkill2::TriggerPoisionSkill, timeDelayActivePoision);
        // The push goes against the facing direction. Because of the abs, the sign of
        // MoveBackData.x does not matter: facing right, both 6 and -6 give -6.
        if (event == AnimationEventType::slide_back)
            unit->AddForceUnit({-unit->Direction().x * std::abs(MoveBackData.x), MoveBackData.y}, 1);
        if (event == AnimationEventType::hold_on) unit->SetLayerDie(8);
        // Undoes the layer change made on "hold_on".
        if (event == AnimationEventType::hold_off) unit->SetLayer(LayerConstants::Unit);
    }
    void ActiveDamageLaser() override {
        SkillActiveLaser::ActiveDamageLaser();
        Player()->DoKnock(*unit, KnockoutType::Hit, 0, 0);
        Player()->DoBurning(unit.Get());
    }
    void TriggerPoisionSkill() {
        // The field calls DealDamageSkill for its hits. At 0.25 seconds between hits, a field of 2
        // seconds has room for about eight. The position is read here, after the delay, and not
        // when the event came.
        poison->Trigger(*this, positionTriggerPoision->Position(),
                        {effectPoision,
                         boxBulletPoision,
                         BoxBulletSizePoision,
                         timePoision,
                         timeDelayPoision,
                         {this, &TyamatSkill2::DealDamageSkill}});
    }
    void DealDamageSkill() { Player()->TakeDamage({totalDamage2(), DamageType::Magic, AttackType::Skill_2, unit}); }
};

// Flies out of view and lands on the hero.
struct COMPONENT(TyamatSkill3, ISkillActive) {
    FIELD(float, timeImmortal, 8.6f);
    Ref<AddTargetGroupUnit> targetGroupUnit;

    void OnInit(Hook) override { targetGroupUnit = unit->Get<AddTargetGroupUnit>(); }
    void PlaySkill(Vector2 position) override {
        ISkillActive::PlaySkill(position);
        unit->SetLayerDie(7);
        // Brings the unit layer back after timeImmortal seconds, without depending on an animation
        // event.
        Invoke(&TyamatSkill3::BecomeHittable, timeImmortal);
    }
    void OnTriggerEvent(AnimationEventType event) override {
        if (event == AnimationEventType::hold_on) {
            targetGroupUnit->RemoveUnitInTarget();
            // A fallback: Tyamat rejoins the target group after 7 seconds even if the "skill"
            // event does not come.
            Invoke(&TyamatSkill3::JoinCamera, 7);
        }
        if (event == AnimationEventType::skill) {
            // Only x is taken from the hero. Tyamat keeps its own height, and without a hero it
            // comes down where it is.
            if (Player()) unit->SetPosition({Player()->Position().x, unit->Position().y});
            JoinCamera();
        }
    }
    void OnHitBox(DynamicUnit& victim) override { DealBlow(victim, DamageType::Physic, AttackType::Skill_3); }
    // A cancelled flight must not leave Tyamat on the other layer until the timer runs out.
    void OnCancel(Hook) override { BecomeHittable(); }
    void JoinCamera() { targetGroupUnit->AddUnitToTarget(); }
    void BecomeHittable() {
        // The timer may fire after Tyamat has died, and a dead body must not return to the unit
        // layer.
        if (!unit->isDead) unit->SetLayer(LayerConstants::Unit);
    }
};

// Raises its resistance, then strikes. A burning victim takes 1.5 times the damage.
struct COMPONENT(TyamatSkill4, ISkillActive) {
    FIELD(float, timeInResistance, 1.5f);
    FIELD(float, percentResistance, 30);

    void PlaySkill(Vector2 position) override {
        ISkillActive::PlaySkill(position);
        // The bonus is a share of the resistance at the moment of the cast: 30 percent of 40 gives
        // 12 for 1.5 seconds.
        GamePlayUtility::GetAndInitEffect(
            "Effect/ResistanceEffect",
            {.victim = unit, .duration = timeInResistance, .value = unit->Resistance() * percentResistance / 100});
    }
    void OnHitBox(DynamicUnit& victim) override {
        // The burn is checked when the blow lands, so a total damage of 200 becomes 300 against a
        // burning victim.
        float damage = totalDamage() * (victim.HasEffect(EffectType::Burn) ? 1.5f : 1);
        victim.TakeDamage({damage, DamageType::Magic, AttackType::Skill_4, unit});
        DoKnock(victim, 0);
    }
};
