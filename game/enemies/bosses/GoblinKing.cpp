#include "game/battle/BattleManager.hpp"
#include "game/combat/GamePlayUtility.hpp"
#include "game/combat/skills/ISkillActive.hpp"
#include "game/combat/skills/ISkillPassive.hpp"
#include "game/core/MathUtility.hpp"
#include "game/enemies/base/BaseEnemy.hpp"

// Too fat to walk: he fights from where he stands.
COMPONENT(GoblinKing, BaseEnemy) {
    bool CanMove() const override { return false; }
    bool CanMoveJump() const override { return false; }
    void SetAnimation(AnimationRequest request) override {
        if (request.type == idle) request.type = std::array{idle, idle_1, idle_2}[size_t(MathUtility::Random(0, 3))];
        if (!IsExistAnimation(request.type) && GamePlayUtility::IsAnimationIdle(request.type)) request.type = idle;
        BaseEnemy::SetAnimation(std::move(request));
    }
};

// His club drives spikes out of the ground under the hero, and then strikes what stands near. The ground turns red first, and
// the less of him is left, the more often it does.
COMPONENT(GoblinKingSkill0, ISkillActive) {
    FIELD(Ref<const IBullet>, sphereBullet);
    FIELD(Ref<const IEffect>, effectMark);
    FIELD(Ref<const IEffect>, effectSpike);
    FIELD(float, timeMark, 0.7f);  // the hero's, to get away
    FIELD(float, rangeSpike, 2);
    FIELD(Vector2, bulletPosition, 3, 0);  // where the second blow lands, ahead of him
    float damage_second_percent = 0, range_second = 0;
    double timePierced = -1;
    Routine spikes, secondBlow;

    void OnSetData(Hook) override {
        range_second = GetValue(CustomStatKeyType::range_second);
        damage_second_percent = GetValue(CustomStatKeyType::damage_second_percent);
    }
    void PlaySkill(Vector2 position) override {
        ISkillActive::PlaySkill(position);
        Invoke(&GoblinKingSkill0::FirstBlow, 2);
    }
    void OnInit(Hook) override { unit->Get<BaseEnemy>()->OnParalyzeStart += {this, &GoblinKingSkill0::HandleOnParalyzeStart}; }
    void HandleOnParalyzeStart() {
        CancelInvoke(&GoblinKingSkill0::FirstBlow);
        spikes.Stop();
    }
    void OnCancel(Hook) override { secondBlow.Stop(); }

    void FirstBlow() {
        if (!Player() || unit->isDead) return;
        spikes = Spikes(1 + int(3 * (1 - unit->HealthPercent())));
        secondBlow = SecondBlow();
    }
    Routine Spikes(int times) {
        for (; times > 0 && Player() && !unit->isDead; times--) {
            Vector2 place = GamePlayUtility::GetPositionGround(*Player());
            GamePlayUtility::GetAndInitEffect(*effectMark, {.attacker = unit, .position = place});
            co_await Seconds(timeMark);
            GamePlayUtility::GetAndInitEffect(*effectSpike, {.attacker = unit, .position = place});
            Strike(place, rangeSpike, {this, &GoblinKingSkill0::HandleOnEnter});
        }
    }
    Routine SecondBlow() {
        co_await Seconds(1);
        Strike(unit->GetCustomUnitPosition(bulletPosition.x, bulletPosition.y), range_second,
               {this, &GoblinKingSkill0::HandleOnEnterSecond});
    }
    void Strike(Vector2 place, float radius, Action<IBullet&, DynamicUnit*> onEnter) {
        GamePlayUtility::GetAndInitBullet(*sphereBullet,
                                          {.attacker = unit,
                                           .startPosition = place,
                                           .onEnter = std::move(onEnter),
                                           .size = {radius, radius},
                                           .timeTrigger = float(10 * Clock::tickLength)});
    }
    void HandleOnEnter(IBullet&, DynamicUnit * victim) {
        timePierced = Clock::now;
        Hurt(victim, damage_percent);
    }
    // Not whom the spikes have just pierced: nobody could avoid that.
    void HandleOnEnterSecond(IBullet&, DynamicUnit * victim) {
        if (Clock::now > timePierced + 0.6) Hurt(victim, damage_second_percent);
    }
    void Hurt(DynamicUnit * victim, float percent) {
        if (victim) victim->TakeDamage({percent * unit->DamageRandom(), DamageType::Physic, AttackType::Skill_0, unit});
    }
};

COMPONENT(GoblinKingSkill1, ISkillActive) {
    void OnHitBox(DynamicUnit & victim) override {
        victim.TakeDamage({damage_percent * unit->DamageRandom(), DamageType::Physic, AttackType::Skill_1, unit});
    }
};

// Much damage within a short time stuns the king himself.
COMPONENT(GoblinKingSkill2, ISkillPassive) {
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
