#include "game/combat/GamePlayUtility.hpp"
#include "game/combat/skills/ISkillActive.hpp"
#include "game/core/MathUtility.hpp"
#include "game/enemies/base/NormalEnemy.hpp"

// The dash strike, which the maiden uses only once. Afterwards she can use the charged strike.
struct COMPONENT(MaskedMaidenSkill2, ISkillActive) {
    bool isPlayed = false;

    bool IsUsable() const override { return !isPlayed; }
    void PlaySkill(Vector2 position) override {
        ISkillActive::PlaySkill(position);
        isPlayed = true;
    }
    void OnTriggerEvent(AnimationEventType event) override {
        if (event == AnimationEventType::move && unit->IsAnimation(AnimationType::skill_2)) DoMove(0);
    }
    void OnHitBox(DynamicUnit& victim) override {
        victim.TakeDamage({unit->Damage(), DamageType::Physic, AttackType::Skill_2, unit});
    }
};

// The charged strike: if the maiden's next normal hit comes within five seconds, it deals this skill's damage and silences the
// victim.
struct COMPONENT(MaskedMaidenSkill1, ISkillActive) {
    FIELD(Ref<SceneObject>, fxSkill1);  // shows the charge
    FIELD(Ref<MaskedMaidenSkill2>, Skill2);
    float Time = 0;          // duration of the silence
    float damageSkill1 = 0;  // damage of the charged hit; 0: not charged

    bool IsCharged() const { return damageSkill1 != 0; }

    void OnSetData(Hook) override { Time = GetValue(CustomStatKeyType::time); }
    bool IsUsable() const override { return !IsCharged() && Skill2->isPlayed; }
    void PlaySkill(Vector2 position) override {
        ISkillActive::PlaySkill(position);
        SetActiveFXSkill1(true);
        expiry = Delay(5, {this, &MaskedMaidenSkill1::SetActiveFXSkill1, false});
    }
    void SetActiveFXSkill1(bool isCharged) {
        damageSkill1 = isCharged ? totalDamage() : 0;
        fxSkill1->SetActive(isCharged);
        if (!isCharged) expiry.Stop();
    }
    // A hit on the maiden ends the charge, and refunds half of the cooldown.
    void TakeDamage() {
        SetActiveFXSkill1(false);
        ReduceCooldownPercent(0.5f);
    }

private:
    Routine expiry;
};

// The shield, which the maiden raises only once, when she is hurt and has no charged strike ready.
struct COMPONENT(MaskedMaidenSkill0, ISkillActive) {
    FIELD(Ref<SceneObject>, FX);
    FIELD(float, healthPercent, 0.7f);
    FIELD(Ref<MaskedMaidenSkill1>, chargedStrike);
    bool isTriggered = false;

    void OnInit(Hook) override { unit->OnTakeDamage += {this, &MaskedMaidenSkill0::HandleOnTakeDamage}; }
    bool IsUsable() const override {
        return unit->HealthPercent() < healthPercent && !isTriggered && !chargedStrike->IsCharged();
    }
    void PlaySkill(Vector2 position) override {
        ISkillActive::PlaySkill(position);
        isTriggered = true;
    }
    void OnTriggerEvent(AnimationEventType event) override {
        if (event != AnimationEventType::skill_0 || !unit->IsAnimation(AnimationType::skill_0)) return;
        unit->AddShield(unit->MaxHealth() + unit->ResistancePenetrationPercent() * float(unit->Level()));
        FX->SetActive(true);
    }
    void HandleOnTakeDamage() { FX->SetActive(unit->Shield() > 0); }
};

// Rushes at a nearby hero. Her normal attack may cause bleeding, and becomes the charged strike when MaskedMaidenSkill1 has
// charged it.
struct COMPONENT(MaskedMaiden, NormalEnemy) {
    FIELD(float, bleed_percent, 0.2f);  // chance, as a fraction
    FIELD(Ref<const IEffect>, bleedEffect);
    FIELD(float, bleed_time);
    FIELD(float, bleed_damage_percent, 0.2f);  // damage of each bleeding tick, as a fraction of the maiden's damage
    FIELD(Ref<const IEffect>, silentEffectPrefab);
    FIELD(Ref<MaskedMaidenSkill1>, skll1);
    FIELD(float, rangeMoveVeryFast, 5);

    void OnInit(Hook) override { OnCalculateDealDamage += {this, &MaskedMaiden::HandleOnCalculateDealDamage}; }
    bool CanMoveVeryFast() const override {
        return FindNearestEnemy(DetectRange()) && IsExistAnimation(move_very_fast) && target &&
            (target->Position() - Position()).Length() < rangeMoveVeryFast;
    }
    void TakeDamage(const Hit& hit) override {
        NormalEnemy::TakeDamage(hit);
        if (skll1->IsCharged()) skll1->TakeDamage();
    }
    void HandleOnHitBoxTrigger(DynamicUnit& attacker, DynamicUnit& victim, Collider& collider) override {
        NormalEnemy::HandleOnHitBoxTrigger(attacker, victim, collider);
        if (!IsAnimation(attack) || !MathUtility::GetBool(bleed_percent)) return;
        float tick = attacker.Damage() * bleed_damage_percent;
        GamePlayUtility::GetAndInitEffect(*bleedEffect,
                                          {.attacker = attacker, .victim = victim, .duration = bleed_time, .damage = tick});
    }
    void HandleOnCalculateDealDamage(float& damage, const Hit& hit) {
        if (!skll1->IsCharged() || !GamePlayUtility::IsNormalAttack(hit.attackType)) return;
        damage = skll1->damageSkill1;
        skll1->SetActiveFXSkill1(false);
        if (HasEffect(EffectType::Blind)) return;
        GamePlayUtility::GetAndInitEffect(*silentEffectPrefab, {.attacker = this, .victim = hit.victim, .duration = skll1->Time});
    }
};
