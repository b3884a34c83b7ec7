/*
 * Gives an armoured soldier three skills: a charge, a guard that turns into a charge, and a chain
 * of four strikes. Animation events start the moves and raise or lower the shield. While it is up,
 * the guard changes incoming hits through the unit's OnCalculateTakeDamage event.
 */
#include "game/combat/GamePlayUtility.hpp"
#include "game/combat/skills/ISkillActive.hpp"
#include "game/enemies/crusade/WighardCrusader.hpp"

struct COMPONENT(WighardCrusaderEmperor, WighardCrusader) {};

// A charge.
struct COMPONENT(WighardCrusaderEmperorSkill0, ISkillActive) {
    void OnTriggerEvent(AnimationEventType event) override {
        if (event == AnimationEventType::move && IsPlayAnimation()) DoMove(0);
    }
    void OnHitBox(DynamicUnit& victim) override { DealBlow(victim, DamageType::Physic, AttackType::Skill_0); }
};

// Waits behind his shield, which weakens hits from the front and returns part of the damage of normal attacks. Then he
// charges.
struct COMPONENT(WighardCrusaderEmperorSkill1, ISkillActive) {
    FIELD(float, damageReturn, 0.05f);
    FIELD(Ref<SceneObject>, FxShield);  // optional
    FIELD(Ref<SceneObject>, FxReturn);
    // A fraction in spite of its name: 0.4 takes away 40 % of the damage.
    float damageReducePercent = 0;
    bool isDamageReduce = false;
    Routine hideReturn;

    void OnSetData(Hook) override { damageReducePercent = GetValue(CustomStatKeyType::damage_reduce_percent); }
    void OnInit(Hook) override {
        // Stays attached between uses; isDamageReduce decides whether the handler acts.
        unit->OnCalculateTakeDamage += {this, &WighardCrusaderEmperorSkill1::HandleOnCalculateTakeDamage};
        SetIsDamageReduce(false);
        HideReturn();
    }
    void OnTriggerEvent(AnimationEventType event) override {
        if (!IsPlayAnimation()) return;
        if (event == AnimationEventType::skill) SetIsDamageReduce(true);
        if (event == AnimationEventType::cancel_anim) SetIsDamageReduce(false);
        if (event == AnimationEventType::move) {
            DoMove(0);
            unit->UpdateFlip();
            SetIsDamageReduce(false);
        }
    }
    void OnHitBox(DynamicUnit& victim) override { DealBlow(victim, DamageType::Physic, AttackType::Skill_1); }
    // Without this, an interrupted guard would go on weakening hits.
    void OnCancel(Hook) override { SetIsDamageReduce(false); }  // also called at death

    void SetIsDamageReduce(bool value) {
        isDamageReduce = value;
        if (FxShield) FxShield->SetActive(value);
    }
    // Hits from behind or without an attacker pass unchanged. The returned part is taken before
    // the reduction: with a hit of 200, damageReturn 0.05 and damageReducePercent 0.4, the
    // attacker takes 10 and the emperor 120.
    void HandleOnCalculateTakeDamage(float& damage, const Hit& hit) {
        if (!isDamageReduce || !hit.attacker || !unit->IsFaceUnit(*hit.attacker)) return;
        if (GamePlayUtility::IsNormalAttack(hit.attackType))
            hit.attacker->TakeDamage({damage * damageReturn, DamageType::Pure, hit.attackType, unit});
        damage *= 1 - damageReducePercent;
        // Hiding the effect first restarts it when hits follow quickly.
        HideReturn();
        FxReturn->SetActive(true);
        hideReturn = Delay(1, {this, &WighardCrusaderEmperorSkill1::HideReturn});
    }
    void HideReturn() { FxReturn->SetActive(false); }
};

// Four strikes, of which only the last knocks the victim back.
struct COMPONENT(WighardCrusaderEmperorSkill2, ISkillActive) {
    void OnTriggerEvent(AnimationEventType event) override {
        if (event == AnimationEventType::move && IsPlayAnimation()) DoMove(indexMove);
    }
    void OnHitBox(DynamicUnit& victim) override {
        victim.TakeDamage({totalDamage(), DamageType::Physic, AttackType::Skill_0, unit});
        // Hit boxes count from 0, so 3 is the fourth strike.
        if (indexHitBox == 3) DoKnock(victim, 0);
    }
};
