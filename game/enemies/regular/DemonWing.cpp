/*
 * Runs a flying enemy that spits bullets on its attack event and dives through a skill. Its
 * entrance may leave it in standby with the AI off; SetAppearEnd wakes it, and the AI returns at
 * once or after a flight. The skill also turns the AI off, chases the target from OnUpdate,
 * strikes, then climbs. Both flights go through FlyTo, which ends in ResumeAI, so a path that
 * skips it must turn the AI on itself.
 */
#include "game/battle/map/SpawnUnitData.hpp"
#include "game/combat/GamePlayUtility.hpp"
#include "game/combat/skills/ISkillActive.hpp"
#include "game/core/MathUtility.hpp"
#include "game/core/constants/PathConstants.hpp"
#include "game/enemies/base/FlyableEnemy.hpp"
#include "game/items/CustomStatKeyType.hpp"

// Spits fire at the hero from the air.
struct COMPONENT(DemonWing, FlyableEnemy) {
    CHILD(SceneObject, target_fx_attack);

    Vector2 BulletPosition() const override { return target_fx_attack->Position(); }
    void PlayUnitDisable() override {}
    void HandleOnAnimationEvent(AnimationType type, AnimationEventType event) override {
        if (event == AnimationEventType::attack && Player()) {
            Vector2 end = GamePlayUtility::CalculatorPositionEnd(BulletPosition(), Player()->MiddlePosition(), 15);
            GamePlayUtility::GetAndInitBullet(*bullet,
                                              {.attacker = this,
                                               .endPosition = end,
                                               .onEnter = {this, &DemonWing::HandleOnEnter},
                                               .teamType = TeamType::Ally,
                                               .canTriggerFinish = true});
        }
        FlyableEnemy::HandleOnAnimationEvent(type, event);
    }
    void HandleOnEnter(IBullet&, DynamicUnit* victim) {
        // The victim can be null, and then nobody is damaged.
        if (victim) victim->TakeDamage({Damage(), DamageType::Magic, attackType, this, true});
    }

    AnimationType GetAnimationAppear() override {
        AppearType appearType = spawnData ? spawnData->appearType : AppearType::Random;
        if (appearType == AppearType::Random) {
            appearType = AppearType(MathUtility::GetRandom(0, 2));
            // Chance has put this enemy in standby, and spawn lists only wake those that they have put there. So it must wake
            // by itself: a sleeping enemy cannot be hit.
            if (appearType == AppearType::Type_2) Delay(1, {this, &DemonWing::SetAppearEnd});
        }
        // The roll above may itself give Random, which then means the ordinary entrance.
        if (appearType == AppearType::Random || appearType == AppearType::Type_4) return FlyableEnemy::GetAnimationAppear();
        if (appearType == AppearType::Type_1) {
            GamePlayUtility::GetAndInitEffect(PathConstants::FXAppearType1, {.position = Position()});
            return idle;
        }
        // Both standby forms wait without AI until SetAppearEnd is called.
        SetCanAI(false);
        return appearType == AppearType::Type_2 ? appear_standby : appear_standby_1;
    }
    // Acts only in a standby animation, so a second call, such as the delayed one after an earlier
    // wake-up, changes nothing. From appear_standby the AI stays off until the flight begun by
    // TakeOff is over.
    void SetAppearEnd() override {
        if (IsAnimation(appear_standby)) SetAnimation({appear_end, false, false, 1, {this, &DemonWing::TakeOff}});
        if (!IsAnimation(appear_standby_1)) return;
        SetAnimation(appear_end_1);
        SetCanAI(true);
    }
    void TakeOff() {
        StopMoveAll();
        SetAnimation({move, true});
        FlyTo(positionAppear, MoveSpeed());
    }
    // Flies to a position relative to the ground below; then the AI takes over.
    void FlyTo(Vector2 offset, float speed) {
        Vector2 goal = GamePlayUtility::GetPositionGround(*this) + offset;
        // When the move is refused, its callback cannot be relied on to wake the AI, so that is
        // done here.
        if (!DoMoveSkillPhysic(goal, speed, {this, &DemonWing::ResumeAI})) ResumeAI();
    }
    void ResumeAI() { SetCanAI(true); }
};

// Dives at its target and claws it, or the crates in the way, then climbs back. If the dive is cancelled on its way, the
// skill remains ready.
struct COMPONENT(DemonWingSkill0, ISkillActive) {
    OWNER(DemonWing, wing);
    FIELD(Vector2, MoveUp, 0, 2.5f);
    float speedMoveSkill = 0;
    bool MoveToTarget = false;  // true during the dive
    Vector2 place;              // the unit's position at the last check
    double timeMoved = 0;       // time when the unit last made progress

    void OnSetData(Hook) override { speedMoveSkill = GetValue(CustomStatKeyType::move_speed); }
    // The base PlaySkill is held back until the dive ends, which is why a cancelled dive does not
    // use up the skill.
    void PlaySkill(Vector2 aim) override {
        position = aim;
        // Without this, the time left from an earlier dive could make the new one count as barred.
        timeMoved = Clock::now;
        wing->StopMoveAll();
        SetDiving(true);
        wing->SetCanAI(false);
        wing->SetAnimation({AnimationType::move, true, false});
        wing->UpdateFlip();
    }
    void SetDiving(bool isDiving) {
        MoveToTarget = isDiving;
        wing->canCurrentKnock = !isDiving;
    }
    void OnUpdate(Hook) override {
        if (!MoveToTarget || Clock::tick % 5 != 0) return;
        if (!wing->target) wing->target = wing->FindNearestEnemy(wing->Range());
        if (!wing->target) {
            SetDiving(false);
            return ClimbBack();
        }
        Vector2 aim = wing->target->Position();
        Vector2 goal = GamePlayUtility::CalculateAttackPosition(wing->Position(), aim, wing->DistanceMeleeAttack());
        Vector2 before = std::exchange(place, wing->Position());
        // Time in which the unit is unable to move does not count as being barred.
        if ((place - before).Length() > 0.05f || !wing->CanMoveSkill()) timeMoved = Clock::now;
        // If progress was last seen at 10.0, the first check after 10.4 ends the dive and strikes
        // on the spot.
        bool isBarred = Clock::now > timeMoved + 0.4;
        if (!isBarred && !GamePlayUtility::IsValidPostion(wing->Position(), goal, 0.5f)) {
            wing->UpdateFlip(aim);
            // The goal is worked out anew at each check, every fifth tick, so the dive follows a
            // moving target.
            wing->DoMoveSkillPhysic(goal, speedMoveSkill);
            return;
        }
        SetDiving(false);
        ISkillActive::PlaySkill(position);
        // The climb waits until the strike animation has had its time.
        ClimbAfter(wing->GetAnimationTime(AnimationType::skill));
    }
    Routine ClimbAfter(float time) {
        co_await RealSeconds(time);
        ClimbBack();
    }
    void ClimbBack() { wing->FlyTo(MoveUp, wing->MoveFastSpeed()); }
    void OnHitBox(DynamicUnit& victim) override {
        victim.TakeDamage({totalDamage(), DamageType::Physic, AttackType::Skill_0, unit});
    }
    // After the dive the climb gives the AI back; during it, nothing else would.
    void OnCancel(Hook) override {
        if (!MoveToTarget) return;
        SetDiving(false);
        wing->ResumeAI();
    }
};
