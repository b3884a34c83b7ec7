// Zedivi's eight skills. The events of their animations determine when they hit.
#include "engine/physics/Physics.hpp"
#include "game/battle/camera/CameraController.hpp"
#include "game/combat/GamePlayUtility.hpp"
#include "game/combat/bullets/ArrowBullet.hpp"
#include "game/combat/bullets/HitVolume.hpp"
#include "game/heroes/base/HeroSkill.hpp"

// A rush with the sword ahead, and a rising cut that lifts the victims together with Zedivi.
struct COMPONENT(ZediviSkill0, HeroSkill) {
    FIELD(float, dashSpeed, 11);
    FIELD(float, jumpDistance, 2);
    FIELD(float, jumpSpeed, 11);

    void PlaySkill(Vector2 position) override { PlayOnGround(position, {this, &ZediviSkill0::RunAhead}); }
    void RunAhead() { MoveBy(Way(), dashSpeed); }
    void OnTriggerEvent(AnimationEventType event) override {
        if (event == AnimationEventType::skill_0_jump) Hero().JumpSkill(jumpDistance, jumpSpeed);
    }
    void OnHitBox(DynamicUnit& victim) override {
        if (indexHitBox == 0) RunInto(victim, 0);
        else DealBlow(victim, totalDamage(), AttackType::Skill_0, 1);
    }
};

// A spin and a cut downwards, each with half the damage.
struct COMPONENT(ZediviSkill1, HeroSkill) {
    AnimationType GetAnimationType() const override { return InAir(skill_1_1); }
    void OnHitBox(DynamicUnit& victim) override {
        if (indexHitBox == 0 || indexHitBox == 1) DealBlow(victim, totalDamage() / 2, AttackType::Skill_1, indexHitBox);
    }
};

// Rushes through the enemies three times, to and fro.
struct COMPONENT(ZediviSkill2, HeroSkill) {
    FIELD(float, speed, 14);
    Routine stages;

    bool CanIdle() const override { return false; }
    float GetTimeOut() const override {
        return unit->GetAnimationTime(skill_2) + unit->GetAnimationTime(skill_2_1) + unit->GetAnimationTime(skill_2_2);
    }
    void OnCancel(Hook) override { stages.Stop(); }

    void PlaySkill(Vector2 position) override { PlayOnGround(position, {this, &ZediviSkill2::Begin}); }
    void Begin() {
        RunAhead();
        stages = IEPlayAnimationSkill();
    }
    Routine IEPlayAnimationSkill() {
        co_await Seconds(unit->GetAnimationTime(skill_2));
        canHitBox = true;
        unit->SetAnimation({skill_2_1, false, false});
        RunBack();
        co_await Seconds(unit->GetAnimationTime(skill_2_1) - 0.06f);
        unit->SetAnimation(skill_2_2);
        RunBack();
        co_await Seconds(unit->GetAnimationTime(skill_2_2));
        canHitBox = false;
    }
    void RunBack() {
        unit->SetFlipCharacter(!unit->IsLeft());
        MoveGround({this, &ZediviSkill2::RunAhead}, false);
    }
    void RunAhead() { MoveBy(Way(), speed); }
    void OnHitBox(DynamicUnit& victim) override {
        DealBlow(victim, totalDamage(), AttackType::Skill_2, unit->IsAnimation(skill_2_2) ? 1 : 0);
    }
};

// Spins the sword like a wheel, then splits the ground and sends out a wave.
struct COMPONENT(ZediviSkill3, HeroSkill) {
    FIELD(Ref<const IBullet>, blastBullet);  // shows the wave; deals no damage, since the hit boxes do

    AnimationType GetAnimationType() const override { return InAir(skill_3_1); }
    void OnTriggerEvent(AnimationEventType event) override {
        if (event == AnimationEventType::bounce) Bounce(unit->AnimationTimeCurrent());
        if (event != AnimationEventType::skill_3 || !blastBullet) return;
        GamePlayUtility::GetAndInitBullet(*blastBullet,
                                          {.attacker = unit, .endPosition = unit->MiddlePosition() + unit->Direction() * range});
    }
    void OnHitBox(DynamicUnit& victim) override {
        if (indexHitBox == 0) DealBlow(victim, totalDamage() / 9, AttackType::Skill_3, 0);
        else DealBlow(victim, totalDamage2() / 3, AttackType::Skill_3, 1);
    }
};

// Leaps, throws his sword into the ground ahead, and rushes to where it has hit.
struct COMPONENT(ZediviSkill4, HeroSkill) {
    FIELD(Vector2, lasHitForce);  // force of the last hit on the victims
    FIELD(Ref<const IBullet>, swordBullet);
    FIELD(Ref<const IBullet>, sphereBullet);
    FIELD(Ref<const IEffect>, explosionEffect);
    FIELD(float, explosion_range, 2);
    FIELD(float, jumpDistance, 2.5f);
    FIELD(float, jumpSpeed, 13);
    FIELD(float, timeJump, 0.35f);
    FIELD(float, bulletRange, 1);  // range of the sword, in units of 15 metres
    Ref<IBullet> moveBullet;
    Vector2 bulletDir;
    Routine jump, strike, rush;

    bool CanIdle() const override { return false; }
    // Adds the duration of the longest possible rush, since the last hits come after it.
    float GetTimeOut() const override {
        return unit->GetAnimationTime(skill_4) + 15 * bulletRange / stride * float(Clock::tickLength);
    }
    void OnCancel(Hook) override {
        for (Routine* each : {&jump, &strike, &rush}) each->Stop();
    }

    void PlaySkill(Vector2 position) override {
        if (unit->isGrounded || unit->IsCloseToGround(1)) Jump(position);
        else Throw(position);
    }
    void Jump(Vector2 position) {
        Hero().BeginRise();
        unit->DoMoveJump(unit->Position() + Vector2(0, jumpDistance), jumpSpeed);
        unit->SetAnimation({skill_4_start, false, false});
        jump = Delay(timeJump, {this, &ZediviSkill4::Throw, position});
    }
    void Throw(Vector2 position) {
        if (unit->isDead) return;
        ISkillActive::PlaySkill(position);
        strike = IEPlayAnimationSkill();
    }

    void OnTriggerEvent(AnimationEventType event) override {
        if (event == AnimationEventType::bounce) Bounce(0.2f);
        if (event != AnimationEventType::skill_4_throwsword || !swordBullet) return;
        Hero().CheckAndFlip();
        bulletDir = (Vector2(0, -1) + unit->Direction()).Normalized();
        moveBullet = GamePlayUtility::GetAndInitBullet(*swordBullet,
                                                       {.attacker = unit,
                                                        .startPosition = unit->MiddlePosition(),
                                                        .endPosition = unit->MiddlePosition() + bulletDir * (15 * bulletRange),
                                                        .onEnter = {this, &ZediviSkill4::HandleOnBulletHitGroundTrigger},
                                                        .layerDetect = LayerConstants::OnlyHitGroundAndObstacle,
                                                        .localScale = 0.6f});
    }
    void HandleOnBulletHitGroundTrigger(IBullet& sword, DynamicUnit*) {
        Vector2 place = sword.Position();
        if (explosionEffect) GamePlayUtility::GetAndInitEffect(*explosionEffect, {.attacker = unit, .position = place});
        HitVolume::Burst(sphereBullet, *unit, place, explosion_range, 10, {this, &ZediviSkill4::HandleOnEnter});
        if (CameraController::Instance()) CameraController::Instance()->Shake(1);
    }
    void HandleOnEnter(IBullet&, DynamicUnit* victim) {
        if (victim) DealBlow(*victim, totalDamage2(), AttackType::Skill_2, 1);
    }

    Routine IEPlayAnimationSkill() {
        co_await Seconds(unit->GetAnimationTime(skill_4) - 0.15f);
        rush = Rush(GetEndPosition() - unit->Direction());
        co_await rush;
        unit->SetAnimation(skill_4_1);
        co_await Seconds(0.05);
        if (moveBullet) moveBullet->Dispose();
    }
    // Where Zedivi rushes to: just before the ground or wall that the sword hits, or his own position if it hits nothing.
    Vector2 GetEndPosition() const {
        Vector2 origin = unit->Position() + Vector2(0, 0.1f);
        RayHit ground = Physics::Cast(origin, bulletDir, 15 * bulletRange, LayerConstants::GroundMask);
        RayHit wall = Physics::Cast(origin, bulletDir, 15 * bulletRange, LayerConstants::ObstacleMask);
        Vector2 end = ground ? ground.point : origin;
        if (wall && (!ground || (wall.point - origin).Length() < (end - origin).Length())) end = wall.point;
        return end + Vector2(wall && wall.point.x < origin.x ? 0.25f : -0.25f, 0.1f);
    }

    void OnHitBox(DynamicUnit& victim) override {
        if (indexHitBox != 2) return DealBlow(victim, totalDamage(), AttackType::Skill_4, 0);
        Hurt(victim, totalDamage(), AttackType::Skill_4);
        victim.AddForceOtherUnit(GamePlayUtility::VectorFollowFaceUnit(*unit, lasHitForce), 1);
    }
};

// A thrust, then a cut down from above the head.
struct COMPONENT(ZediviSkill5, HeroSkill) {
    AnimationType GetAnimationType() const override { return InAir(skill_5_1); }
    void OnHitBox(DynamicUnit& victim) override {
        if (indexHitBox == 0) DealBlow(victim, totalDamage(), AttackType::Skill_2, 0);
        if (indexHitBox == 1) DealBlow(victim, totalDamage2(), AttackType::Skill_2, 1);
    }
};

// Lifts all enemies, hits them with three spins of the sword, and ends with a bullet that flies down.
struct COMPONENT(ZediviSkill6, HeroSkill) {
    FIELD(float, jumpDistance, 2.4f);
    FIELD(float, jumpSpeed, 13);
    FIELD(Ref<const IBullet>, finalBullet);
    FIELD(Ref<const IEffect>, fallEffect);      // shown where the bullet lands
    FIELD(Vector2, positionBulletStart, 0, 1);  // start of the bullet, relative to Zedivi's feet: x forwards, y up
    FIELD(float, bulletRange, 1.6f);            // range of the bullet, in units of 5 metres
    FIELD(float, bulletDir, 45);                // direction of the bullet, in degrees from straight down
    FIELD(std::vector<float>, delayVibraniums);
    std::optional<Routine> lastShake;  // constructed with emplace, because assigning would stop the previous shake

    bool CanIdle() const override { return false; }
    void PlaySkill(Vector2 position) override {
        if (lastShake) lastShake->Stop();
        PlayOnGround(position);
    }

    void OnTriggerEvent(AnimationEventType event) override {
        if (event == AnimationEventType::skill_6_jump) Hero().JumpSkill(jumpDistance, jumpSpeed);
        if (event == AnimationEventType::bounce_hold) Hero().HangInAir();
        if (event == AnimationEventType::skill_6_final) {
            Hero().CheckAndFlip();
            FinalHit();
        }
        if (event != AnimationEventType::cancel_anim || !unit->IsAnimation(skill_6)) return;
        unit->SetAnimation({jump_middle, true, false});
        for (float delay : delayVibraniums) lastShake.emplace(Delay(delay, {this, &ZediviSkill6::Shake}));
    }
    void FinalHit() {
        if (!finalBullet) return;
        float angle = bulletDir * float(M_PI) / 180;
        Vector2 start = unit->GetCustomUnitPosition(positionBulletStart.x, positionBulletStart.y);
        Vector2 way(std::sin(angle) * unit->Direction().x, -std::cos(angle));
        IBullet& star = GamePlayUtility::GetAndInitBullet(*finalBullet,
                                                          {.attacker = unit,
                                                           .startPosition = start,
                                                           .endPosition = start + way * (5 * bulletRange),
                                                           .onEnter = {this, &ZediviSkill6::HandleOnBulletTrigger}});
        RayHit hit = Physics::Cast(start, way, 5 * bulletRange, LayerConstants::SceneryMask);
        auto* arrow = star.Get<ArrowBullet>();
        if (hit && arrow)
            Delay((hit.point - start).Length() / arrow->speed, {this, &ZediviSkill6::ShowFall, hit.point, Ref<IBullet>(star)});
    }
    void ShowFall(Vector2 place, Ref<IBullet> star) {
        if (star && star->IsRunning()) star->Dispose();  // the bullet must not continue into the ground
        if (fallEffect) GamePlayUtility::GetAndInitEffect(*fallEffect, {.attacker = unit, .position = place});
    }
    void HandleOnBulletTrigger(IBullet&, DynamicUnit* victim) {
        if (victim) DealBlow(*victim, totalDamage2(), AttackType::Skill_2, 4);
    }
    void Shake() {
        if (CameraController::Instance()) CameraController::Instance()->Shake(2);
    }
    void OnHitBox(DynamicUnit& victim) override {
        Hurt(victim, totalDamage(), AttackType::Skill_2);
        if (indexHitBox < int(knockData.size())) DoKnock(victim, indexHitBox);
    }
};

// Ten quick hits and a last one. Each deals an eleventh of the skill's damage.
struct COMPONENT(ZediviSkill7, HeroSkill) {
    void OnHitBox(DynamicUnit& victim) override { DealBlow(victim, totalDamage() / 11, AttackType::Skill_2, 0); }
};
