#include "game/combat/GamePlayUtility.hpp"
#include "game/combat/bullets/HitVolume.hpp"
#include "game/combat/skills/ISkillActive.hpp"
#include "game/combat/skills/ISkillPassive.hpp"
#include "game/core/MathUtility.hpp"
#include "game/enemies/base/BaseEnemy.hpp"
#include "game/enemies/base/EnemyShots.hpp"

// The king never walks: he fights from where he stands.
struct COMPONENT(GoblinKing, BaseEnemy) {
    bool CanMove() const override { return false; }
    bool CanMoveJump() const override { return false; }
    void SetAnimation(AnimationRequest request) override {
        if (request.type == idle) request.type = MathUtility::GetRandomAnimation({idle, idle_1, idle_2});
        request.onComplete = {};
        BaseEnemy::SetAnimation(std::move(request));
    }
};

// Raises spikes under the hero after two seconds, and strikes in front of the king one second later.
struct COMPONENT(GoblinKingSkill0, ISkillActive) {
    FIELD(Ref<const IBullet>, sphereBullet);
    FIELD(Ref<const IEffect>, effectSpike);
    FIELD(Vector2, bulletPosition, 3, 0);  // where the second strike lands, relative to the king
    float damage_second_percent = 0, range_second = 0;
    Routine secondBlow;

    void OnSetData(Hook) override {
        range_second = GetValue(CustomStatKeyType::range_second);
        damage_second_percent = GetValue(CustomStatKeyType::damage_second_percent);
    }
    void PlaySkill(Vector2 position) override {
        ISkillActive::PlaySkill(position);
        Invoke(&GoblinKingSkill0::FirstBlow, 2);  // happens even if the skill is cancelled
    }
    void OnCancel(Hook) override { secondBlow.Stop(); }

    void FirstBlow() {
        if (!Player()) return;
        Vector2 place = EnemyShots::GroundUnder(*Player());
        HitVolume::Burst(sphereBullet, *unit, place, range, 10, {this, &GoblinKingSkill0::HandleOnEnter});
        GamePlayUtility::GetAndInitEffect(*effectSpike, {.attacker = unit, .position = place});
        secondBlow = SecondBlow();
    }
    Routine SecondBlow() {
        co_await Seconds(1);
        HitVolume::Burst(sphereBullet, *unit, unit->GetCustomUnitPosition(bulletPosition.x, bulletPosition.y), range_second, 10,
                         {this, &GoblinKingSkill0::HandleOnEnterSecond});
    }
    void HandleOnEnter(IBullet&, DynamicUnit* victim) { Hurt(victim, damage_percent); }
    void HandleOnEnterSecond(IBullet&, DynamicUnit* victim) { Hurt(victim, damage_second_percent); }
    void Hurt(DynamicUnit* victim, float percent) {
        if (victim) victim->TakeDamage({percent * unit->DamageRandom(), DamageType::Physic, AttackType::Skill_0, unit});
    }
};

// Deals no damage itself. Its template plays an attack animation, whose hit box works like that of a normal attack.
struct COMPONENT(GoblinKingSkill1, ISkillActive) {};

// Stuns the king when he takes much damage within a short time.
struct COMPONENT(GoblinKingSkill2, ISkillPassive) {
    FIELD(float, offset, 0.5f);
    float time = 0, stun_time = 0, health_percent = 0;
    double cooldownCurrent = 0, timeCanRoutine = 0;

    void OnSetData(Hook) override {
        time = GetValue(CustomStatKeyType::time);
        stun_time = GetValue(CustomStatKeyType::stun_time);
        health_percent = GetValue(CustomStatKeyType::health_percent);
    }
    void OnReady() override { unit->OnTakeDamage += {this, &GoblinKingSkill2::HandleOnTakeDamage}; }
    void HandleOnTakeDamage() {
        if (Clock::now <= timeCanRoutine || Clock::now <= cooldownCurrent) return;
        timeCanRoutine = Clock::now + offset;
        IECalculate(unit->Health());
    }
    Routine IECalculate(float healthBefore) {
        for (float elapsed = 0; elapsed < time; elapsed += offset) {
            co_await Seconds(offset);
            if (Clock::now <= cooldownCurrent || unit->isDead) continue;
            if ((healthBefore - unit->Health()) / unit->MaxHealth() < health_percent) continue;
            cooldownCurrent = Clock::now + cooldown;
            unit->DoStun(stun_time, nullptr);
        }
    }
};
