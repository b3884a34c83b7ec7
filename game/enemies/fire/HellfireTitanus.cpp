/*
 * Runs a fireproof brute with a heavy strike, an absorbing shield and a charge. While the shield
 * is up, its damage handler empties incoming hits and passes the absorbed share through the unit
 * to the health bar. Once the sum reaches the threshold, the explosion animation starts, and the
 * unit's hit box events deal its damage.
 */
#include "game/combat/GamePlayUtility.hpp"
#include "game/combat/health/HealthBarEffectHellfireTitanus.hpp"
#include "game/combat/skills/ISkillActive.hpp"
#include "game/enemies/fire/FireproofEnemy.hpp"

struct COMPONENT(HellfireTitanus, FireproofEnemy) {
    bool Immune() const override { return FireproofEnemy::Immune() || isImmune; }  // isImmune: set while it explodes
    void HandleOnHitBoxTrigger(DynamicUnit& attacker, DynamicUnit& victim, Collider& collider) override {
        FireproofEnemy::HandleOnHitBoxTrigger(attacker, victim, collider);
        if (IsAnimation(attack)) DoKnockByData(victim, indexHitBox);
    }

    // Spawns the bar on first need. A dead unit gets no new one, so the result can be null and
    // callers must test it.
    HealthBarEffectHellfireTitanus* GetHealthBarFx() {
        if (!healthBarFx && !isDead) SpawnHealthBar();
        return healthBarFx.As<HealthBarEffectHellfireTitanus>();
    }
    void SetActivePower(bool isActive) {
        if (auto* bar = GetHealthBarFx()) bar->SetActivePower(isActive);
    }
    void SetSizePower(float share) {
        SetActivePower(true);
        if (auto* bar = GetHealthBarFx()) bar->SetPower(share);
    }
};

// A heavy strike.
struct COMPONENT(HellfireTitanusSkill0, ISkillActive) {
    void OnHitBox(DynamicUnit& victim) override {
        if (!unit->IsAnimation(AnimationType::skill_0)) return;
        DealBlow(victim, DamageType::Physic, AttackType::Skill_0);
    }
};

// A shield that absorbs all damage for a moment. When it has absorbed enough, it explodes and is never raised again.
struct COMPONENT(HellfireTitanusSkill1, ISkillActive) {
    FIELD(float, timeDelayStopSkill, 2);
    FIELD(Ref<SceneObject>, goFxShield);
    // isUsedSkill turns true only with the explosion, not when the shield is raised;
    // canActiveSkill means that the shield is up now.
    bool isUsedSkill = false, canActiveSkill = false;
    float totalTakeDamage = 0, maxTakeDamage = 0;
    Ref<HellfireTitanus> hellfireTitanus;

    void OnInit(Hook) override {
        unit->OnCalculateTakeDamage += {this, &HellfireTitanusSkill1::HandleOnCalculateTakeDamage};
        unit->OnHitBoxTrigger += {this, &HellfireTitanusSkill1::HandleExplosionHit};
        // The level multiplies only the armor, and a negative level counts as 0: damage 50, armor
        // 10 and level 3 give 50 + 10 * 3 = 80. Later changes of these stats do not move the
        // threshold.
        maxTakeDamage = unit->Damage() + unit->Armor() * float(std::max(unit->Level(), 0));
        hellfireTitanus = unit.As<HellfireTitanus>();
    }
    bool IsUsable() const override { return !isUsedSkill; }
    void PlaySkill(Vector2 position) override {
        // Damage absorbed by an earlier shield that ran out does not count towards this one.
        totalTakeDamage = 0;
        ISkillActive::PlaySkill(position);
        SetActiveShield(true);
        Delay(timeDelayStopSkill, {this, &HellfireTitanusSkill1::SetActiveShield, false});
    }

    void SetActiveShield(bool isActive) {
        canActiveSkill = isActive;
        goFxShield->SetActive(isActive);
        hellfireTitanus->SetActivePower(isActive);
    }
    void HandleOnCalculateTakeDamage(float& damage, const Hit&) {
        if (!canActiveSkill) return;
        // Adds the hit to the sum and sets the caller's damage to 0 in one step.
        totalTakeDamage += std::exchange(damage, 0.f);
        // The last hit is not clipped, so the share can exceed 1: 70 absorbed of 80, then a hit of
        // 30, gives 1.25.
        hellfireTitanus->SetSizePower(totalTakeDamage / maxTakeDamage);
        Log::Info("HellfireTitanus Skill 1 totalTakeDamage:{}, maxTakeDamage:{}", totalTakeDamage, maxTakeDamage);
        if (totalTakeDamage >= maxTakeDamage) Explost();
    }
    void Explost() {
        // Lowering the shield first makes the damage handler return early, so further hits cannot
        // start a second explosion.
        SetActiveShield(false);
        unit->SetAnimation(AnimationType::skill_1_1);
        unit->SetIsImmortal(true, 3);
        unit->SetIsImmune(true, 3);
        isUsedSkill = true;
    }
    // Listens to the unit's hits, since OnHitBox is only called until the skill's time is over, and the explosion may come
    // later.
    void HandleExplosionHit(DynamicUnit&, DynamicUnit& victim, Collider&) {
        // The subscription hears the hits of other animations, too, and those must not deal
        // explosion damage.
        if (!unit->IsAnimation(AnimationType::skill_1_1)) return;
        DealBlow(victim, DamageType::Magic, AttackType::Skill_1);
    }
};

// A charge that stops at the first unit it hits.
struct COMPONENT(HellfireTitanusSkill2, ISkillActive) {
    FIELD(Ref<const IEffect>, impact);

    void OnTriggerEvent(AnimationEventType event) override {
        if (event == AnimationEventType::move && IsPlayAnimation()) DoMove(0);
    }
    void OnHitBox(DynamicUnit& victim) override {
        victim.TakeDamage({totalDamage(), DamageType::Physic, AttackType::Skill_0, unit});
        GamePlayUtility::GetAndInitEffect(*impact, {.position = victim.MiddlePosition() + Vector2(0, 1)});
        unit->StopMoveAll();
        unit->SetVelocity({});
        if (!unit->isDead) unit->SetAnimation(AnimationType::skill_2_1);  // reflected damage may have killed the unit
        DoKnock(victim, 0);
    }
};
