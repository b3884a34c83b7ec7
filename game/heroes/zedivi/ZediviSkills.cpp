// Zedivi's eight skills. Their strokes are timed by the events of their animations.
#include "engine/physics/Physics.hpp"
#include "game/battle/CameraController.hpp"
#include "game/combat/GamePlayUtility.hpp"
#include "game/heroes/base/HeroSkill.hpp"

// A rush with the blade ahead, and a stroke that takes them up with him.
COMPONENT(ZediviSkill0, HeroSkill) {
    FIELD(float, dashSpeed, 11);
    FIELD(float, jumpDistance, 2);
    FIELD(float, jumpSpeed, 11);

    void PlaySkill(Vector2 position) override { MoveGround({this, &ZediviSkill0::Rush, position}, true); }
    void Rush(Vector2 position) {
        if (unit->isDead) return;
        ISkillActive::PlaySkill(position);
        unit->DoMoveSkill(unit->GetCustomUnitPosition(Way(), 0), dashSpeed);
    }
    void OnTriggerEvent(AnimationEventType event) override {
        if (event == AnimationEventType::skill_0_jump) Hero().JumpSkill(jumpDistance, jumpSpeed);
    }
    void OnHitBox(DynamicUnit & victim) override {
        if (indexHitBox == 0) DoKnock(victim, 0);
        else Land(victim, totalDamage(), AttackType::Skill_0, 1);
    }
};

// Round, and down.
COMPONENT(ZediviSkill1, HeroSkill) {
    AnimationType GetAnimationType() const override { return InAir(skill_1_1); }
    void OnTriggerEvent(AnimationEventType event) override {
        if (event == AnimationEventType::bounce) HoverWhileStriking();
    }
    void OnHitBox(DynamicUnit & victim) override {
        if (indexHitBox == 0 || indexHitBox == 1) Land(victim, totalDamage() / 2, AttackType::Skill_1, indexHitBox);
    }
};

// Through them three times, to and fro.
COMPONENT(ZediviSkill2, HeroSkill) {
    FIELD(float, speed, 14);
    Routine stages;

    bool CanIdle() const override { return false; }
    float GetTimeOut() const override {
        return unit->GetAnimationTime(skill_2) + unit->GetAnimationTime(skill_2_1) + unit->GetAnimationTime(skill_2_2);
    }
    void OnCancel(Hook) override { stages.Stop(); }

    void PlaySkill(Vector2 position) override { MoveGround({this, &ZediviSkill2::Begin, position}, true); }
    void Begin(Vector2 position) {
        if (unit->isDead) return;
        ISkillActive::PlaySkill(position);
        Rush();
        stages = IEPlayAnimationSkill();
    }
    Routine IEPlayAnimationSkill() {
        Routine first = Played(skill_2);
        co_await first;
        canHitBox = true;
        unit->SetAnimation({skill_2_1, false, false});
        RushBack();
        Routine second = Played(skill_2_1);
        co_await second;
        unit->SetAnimation(skill_2_2);
        RushBack();
    }
    Routine Played(AnimationType animation) {
        float length = unit->GetAnimationTime(animation);
        co_await Seconds(length);
    }
    void RushBack() {
        unit->SetFlipCharacter(!unit->IsLeft());
        MoveGround({this, &ZediviSkill2::Rush}, false);
    }
    void Rush() { unit->DoMoveSkill(unit->GetCustomUnitPosition(Way(), 0), speed); }
    void OnHitBox(DynamicUnit & victim) override {
        Land(victim, totalDamage(), AttackType::Skill_2, unit->IsAnimation(skill_2_2) ? 1 : 0);
    }
};

// The blade turns like a wheel, then the ground tears open and a wave runs on.
COMPONENT(ZediviSkill3, HeroSkill) {
    FIELD(Ref<const IBullet>, blastBullet);  // is only seen,
    FIELD(float, blastRange, 3);             // as far as the last strokes reach

    AnimationType GetAnimationType() const override { return InAir(skill_3_1); }
    void OnTriggerEvent(AnimationEventType event) override {
        if (event == AnimationEventType::bounce) HoverWhileStriking();
        if (event != AnimationEventType::skill_3 || !blastBullet) return;
        GamePlayUtility::GetAndInitBullet(
            *blastBullet,
            {.attacker = unit, .endPosition = unit->MiddlePosition() + unit->Direction() * std::min(range, blastRange)});
    }
    void OnHitBox(DynamicUnit & victim) override {
        if (indexHitBox == 0) Land(victim, totalDamage() / 9, AttackType::Skill_3, 0);
        else Land(victim, totalDamage2() / 3, AttackType::Skill_3, 1);
    }
};

// He leaps, throws his sword ahead into the ground, and stands where it has struck.
COMPONENT(ZediviSkill4, HeroSkill) {
    FIELD(Vector2, lasHitForce);  // his last stroke pushes
    FIELD(Ref<const IBullet>, swordBullet);
    FIELD(Ref<const IBullet>, sphereBullet);
    FIELD(Ref<const IEffect>, explosionEffect);
    FIELD(float, explosion_range, 2);
    FIELD(float, jumpDistance, 2.5f);
    FIELD(float, jumpSpeed, 13);
    FIELD(float, timeJump, 0.35f);
    FIELD(float, bulletRange, 15);
    Ref<IBullet> moveBullet;
    Vector2 bulletDir;
    Routine jump, strike;

    bool CanIdle() const override { return false; }
    float GetTimeOut() const override { return unit->GetAnimationTime(skill_4) + unit->GetAnimationTime(skill_4_1); }
    void OnCancel(Hook) override {
        jump.Stop();
        strike.Stop();
    }

    void PlaySkill(Vector2 position) override {
        if (unit->isGrounded || unit->IsCloseToGround(1)) Jump(position);
        else Throw(position);
    }
    void Jump(Vector2 position) {
        Hero().JumpSkill(jumpDistance, jumpSpeed);
        unit->SetAnimation({skill_4_start, false, false});
        jump = Delay(timeJump, {this, &ZediviSkill4::Throw, position});
    }
    void Throw(Vector2 position) {
        if (unit->isDead) return;
        ISkillActive::PlaySkill(position);
        strike = IEPlayAnimationSkill();
    }

    void OnTriggerEvent(AnimationEventType event) override {
        if (event == AnimationEventType::bounce) HoverWhileStriking();
        if (event != AnimationEventType::skill_4_throwsword || !swordBullet) return;
        Hero().CheckAndFlip();
        bulletDir = (Vector2(0, -1) + unit->Direction()).Normalized();
        moveBullet = GamePlayUtility::GetAndInitBullet(*swordBullet,
                                                       {.attacker = unit,
                                                        .startPosition = unit->MiddlePosition(),
                                                        .endPosition = unit->MiddlePosition() + bulletDir * bulletRange,
                                                        .onEnter = {this, &ZediviSkill4::HandleOnBulletHitGroundTrigger},
                                                        .layerDetect = LayerConstants::OnlyHitGroundAndObstacle});
    }
    void HandleOnBulletHitGroundTrigger(IBullet & sword, DynamicUnit*) {
        Vector2 place = sword.Position();
        if (explosionEffect) GamePlayUtility::GetAndInitEffect(*explosionEffect, {.attacker = unit, .position = place});
        if (sphereBullet)
            GamePlayUtility::GetAndInitBullet(*sphereBullet,
                                              {.attacker = unit,
                                               .startPosition = place,
                                               .onEnter = {this, &ZediviSkill4::HandleOnEnter},
                                               .size = {explosion_range, explosion_range},
                                               .timeTrigger = float(10 * Clock::tickLength)});
        if (CameraController::Instance()) CameraController::Instance()->Shake(1);
    }
    void HandleOnEnter(IBullet&, DynamicUnit * victim) {
        if (victim) Land(*victim, totalDamage2(), AttackType::Skill_2, 1);
    }

    Routine IEPlayAnimationSkill() {
        float time = unit->GetAnimationTime(skill_4) - 0.15f;
        co_await Seconds(time);
        unit->SetCanGravityScale(true);
        unit->SetPosition(GetEndPosition() - unit->Direction());
        unit->SetVelocity({});
        unit->SetAnimation(skill_4_1);
        co_await Seconds(0.05);
        if (moveBullet) moveBullet->Dispose();
    }
    // Where the sword has met ground or a wall, a little off it; his own place when it has met nothing.
    Vector2 GetEndPosition() const {
        Vector2 origin = unit->Position() + Vector2(0, 0.1f);
        RayHit hit = Physics::Cast(origin, bulletDir, bulletRange, LayerConstants::GroundMask | LayerConstants::ObstacleMask);
        return (hit ? hit.point : origin) + Vector2(-0.25f * unit->Direction().x, 0.1f);
    }

    void OnHitBox(DynamicUnit & victim) override {
        if (indexHitBox != 2) return Land(victim, totalDamage(), AttackType::Skill_4, 0);
        victim.TakeDamage({totalDamage(), DamageType::Physic, AttackType::Skill_4, unit});
        victim.AddForceOtherUnit(GamePlayUtility::VectorFollowFaceUnit(*unit, lasHitForce), 1);
    }
};

// One thrust; then the blade stands over him like a tower, and comes down.
COMPONENT(ZediviSkill5, HeroSkill) {
    AnimationType GetAnimationType() const override { return InAir(skill_5_1); }
    void OnTriggerEvent(AnimationEventType event) override {
        if (event == AnimationEventType::bounce) HoverWhileStriking();
    }
    void OnHitBox(DynamicUnit & victim) override {
        if (indexHitBox == 0) Land(victim, totalDamage(), AttackType::Skill_2, 0);
        if (indexHitBox == 1) Land(victim, totalDamage2(), AttackType::Skill_2, 1);
    }
};

// Up with all of them, three wheels of the blade, a breath, and the last stroke flies down across the sky.
COMPONENT(ZediviSkill6, HeroSkill) {
    FIELD(float, jumpDistance, 2.4f);
    FIELD(float, jumpSpeed, 12);
    FIELD(Ref<const IBullet>, finalBullet);
    FIELD(Ref<const IEffect>, fallEffect);  // where it comes down
    FIELD(float, bulletRange, 8);
    FIELD(float, bulletDir, 45);  // degrees from straight down
    FIELD(std::vector<float>, delayVibraniums);

    bool CanIdle() const override { return false; }
    void PlaySkill(Vector2 position) override { MoveGround({this, &ZediviSkill6::Begin, position}, true); }
    void Begin(Vector2 position) {
        if (!unit->isDead) ISkillActive::PlaySkill(position);
    }

    void OnTriggerEvent(AnimationEventType event) override {
        if (event == AnimationEventType::skill_6_jump) Rise();
        if (event == AnimationEventType::skill_6_final) {
            Hero().CheckAndFlip();
            FinalHit();
        }
        if (event != AnimationEventType::cancel_anim || !unit->IsAnimation(skill_6)) return;
        unit->SetAnimation({jump_middle, true, false});
        for (float delay : delayVibraniums) Delay(delay, {this, &ZediviSkill6::Shake});
    }
    // Up there he stays until the last stroke.
    void Rise() {
        Hero().BeginRise();
        unit->SetCanGravityScale(false, unit->AnimationTimeCurrent());
        unit->DoMoveSkill(unit->Position() + Vector2(0, jumpDistance), jumpSpeed);
    }
    void FinalHit() {
        if (!finalBullet) return;
        float angle = bulletDir * float(M_PI) / 180;
        Vector2 start = unit->MiddlePosition(), way(std::sin(angle) * unit->Direction().x, -std::cos(angle));
        RayHit hit = Physics::Cast(start, way, bulletRange, LayerConstants::GroundMask | LayerConstants::ObstacleMask);
        GamePlayUtility::GetAndInitBullet(*finalBullet,
                                          {.attacker = unit,
                                           .startPosition = start,
                                           .endPosition = hit ? hit.point : start + way * bulletRange,
                                           .onEnter = {this, &ZediviSkill6::HandleOnBulletTrigger},
                                           .onFinish = {this, &ZediviSkill6::HandleOnFall}});
    }
    void HandleOnFall(IBullet & star) {
        if (fallEffect) GamePlayUtility::GetAndInitEffect(*fallEffect, {.attacker = unit, .position = star.Position()});
    }
    void HandleOnBulletTrigger(IBullet&, DynamicUnit * victim) {
        if (victim) Land(*victim, totalDamage2(), AttackType::Skill_2, 4);
    }
    void Shake() {
        if (CameraController::Instance()) CameraController::Instance()->Shake(2);
    }
    void OnHitBox(DynamicUnit & victim) override {
        victim.TakeDamage({totalDamage(), DamageType::Physic, AttackType::Skill_2, unit});
        if (indexHitBox < int(knockData.size())) DoKnock(victim, indexHitBox);
    }
};

// Ten strokes faster than the eye, and one that it sees.
COMPONENT(ZediviSkill7, HeroSkill) {
    void OnHitBox(DynamicUnit & victim) override { Land(victim, totalDamage() / 11, AttackType::Skill_2, 0); }
};
