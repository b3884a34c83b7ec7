/*
 * Implements the boss's skills on top of ISkillActive. In general IsUsable gates a skill,
 * PlaySkill starts it, and the events and hit boxes of its animation drive the movement and the
 * damage. The grab skill is a small state machine over skill_3, skill_3_1 and skill_3_2, and
 * borrows GrabHero, ThrowHero and DropHero from the boss. Skills that keep a routine stop it in
 * OnCancel, as it could otherwise run on after the skill is cut off.
 */
#include "game/combat/GamePlayUtility.hpp"
#include "game/combat/skills/ISkillActive.hpp"
#include "game/core/MathUtility.hpp"
#include "game/enemies/base/ParalyzeEnemy.hpp"
#include "game/enemies/darirav/DariravBossSkill6.hpp"
#include "game/enemies/darirav/DariravTheViciousImperator.hpp"

// Leaps away from a hero behind the boss.
struct COMPONENT(DariravTheViciousImperatorSkill0, ISkillActive) {
    FIELD(Vector2, jumpDir);

    bool IsUsable() const override { return unit->IsValidDistanceAttack() && !unit->IsFaceTarget(); }
    void PlaySkill(Vector2 aim) override {
        // Turns to the hero first, so that a push against the facing leads away from him. Facing
        // left, a jumpDir of {5, 3} is used as it is; facing right, it becomes {-5, 3}.
        unit->UpdateFlip();
        unit->AddForceUnit({unit->IsLeft() ? jumpDir.x : -jumpDir.x, jumpDir.y}, 1);
        ISkillActive::PlaySkill(aim);
    }
};

// Several cuts at close range. Each knocks the victim back in its own way.
struct COMPONENT(DariravTheViciousImperatorSkill1, ISkillActive) {
    bool IsUsable() const override { return unit->IsValidDistanceAttack(); }
    // indexHitBox tells DealBlow which cut has hit.
    void OnHitBox(DynamicUnit& victim) override { DealBlow(victim, DamageType::Physic, AttackType::Skill_1, indexHitBox); }
};

// The grab ("skill_3") and the slam ("skill_3_2"). After a miss the boss either stops, or slams anyway, turning first if
// necessary ("skill_3_1"). If the hero is still close afterwards, the boss repeats the whole skill.
struct COMPONENT(DariravTheViciousImperatorSkill2, ISkillActive) {
    OWNER(DariravTheViciousImperator, boss);
    FIELD(Vector2, moveSkill3);      // lunge of the boss
    FIELD(Vector2, knockUpSkill3);   // force of the throw on the hero
    FIELD(Vector2, knockCurSkill3);  // force of the slam on the hero
    FIELD(float, rangeSkillDemo, 2);
    FIELD(float, gravityScale, 6);  // during the lunge
    // 0 for the grab, 1 for the slam; set by the events attack_1 and attack_2.
    int indexAttack = 0;
    bool isHoldEvent = false;
    bool isCase2 = false, isCase3 = false;  // after a miss; isCase2: the boss stops; isCase3: he turns and slams
    Routine secondPass;

    bool CanRangeSkill() const { return Player() && (Player()->Position() - unit->Position()).Length() < rangeSkillDemo; }
    bool IsUsable() const override { return CanRangeSkill(); }
    bool CanIdle() const override { return false; }
    // Adds the slam, since the skill can run on from skill_3 into skill_3_2. PlaySkill also uses
    // the sum as the delay of the second pass: with 2 from the base and 1.5 for the slam, it comes
    // after 3.5.
    float GetTimeOut() const override { return ISkillActive::GetTimeOut() + unit->GetAnimationTime(AnimationType::skill_3_2); }
    // Leaves out skill_3_1, in which he merely turns, so a hit during it does no damage.
    bool IsStriking() const { return unit->IsAnimation(AnimationType::skill_3) || unit->IsAnimation(AnimationType::skill_3_2); }

    void PlaySkill(Vector2 aim) override {
        isCase2 = isCase3 = false;
        unit->StopMoveAll();
        unit->UpdateFlip();
        ISkillActive::PlaySkill(aim);
        secondPass = Delay(GetTimeOut(), {this, &DariravTheViciousImperatorSkill2::PlaySkillTurn2});
    }
    // Calls the base version of PlaySkill, so the repeat does not schedule a third pass. The
    // conditions are tested at this point because the hero may have left, or the boss may have
    // died or been paralysed, during the wait.
    void PlaySkillTurn2() {
        const auto* paralysis = unit->Get<ParalyzeEnemy>();
        if (unit->isDead || (paralysis && paralysis->IsParalyze()) || !CanRangeSkill()) return;
        unit->UpdateFlip();
        ISkillActive::PlaySkill(position);
    }
    void OnCancel(Hook) override { secondPass.Stop(); }

    void OnTriggerEvent(AnimationEventType event) override {
        using enum AnimationEventType;
        if (unit->IsAnimation(AnimationType::skill_3_1)) {
            // The event flip turns him in both cases, but just isCase3 goes on to the slam, at
            // cancel_anim.
            if (event == flip && (isCase2 || isCase3)) {
                unit->StopMoveAll();
                unit->UpdateFlip();
            }
            if (event == cancel_anim && isCase3) unit->SetAnimation(AnimationType::skill_3_2);
        } else if (IsStriking()) {
            if (event == attack_1) indexAttack = 0;
            if (event == attack_2) indexAttack = 1;
            if (event == hold_on) isHoldEvent = true;
            // The exchange closes the grab window, so a hold_off with no open window lets go
            // without a throw.
            if (event == hold_off) boss->ThrowHero(knockUpSkill3, std::exchange(isHoldEvent, false));
            if (event == move_skill_3)
                unit->AddForceUnit(gravityScale, GamePlayUtility::VectorFollowFaceUnit(*unit, moveSkill3), 3);
            // The boss's SetAnimation does not drop the hero for skill_3_2, so the end of the
            // slam's hit box has to.
            if (event == end_hitbox && indexAttack == 1) boss->DropHero();
        }
    }
    void OnHitBox(DynamicUnit& victim) override {
        if (!IsStriking()) return;
        victim.TakeDamage({totalDamage(), DamageType::Physic, AttackType::Skill_1, unit});
        // Outside the window, a hit of the first step does damage and nothing more.
        if (indexAttack == 0 && isHoldEvent) boss->GrabHero(victim);
        if (indexAttack != 1) return;
        victim.FlipUnit();
        victim.DoKnockBase(*unit, boss->AwayFromMe(victim, knockCurSkill3), KnockoutType::Knock_Curve_Normal, 1);
    }
    // Chooses what follows the grab. A held hero is slammed. After a miss the boss gives up half
    // of the time; otherwise he slams at once if he faces the hero, and turns first if he does
    // not. The ends of other animations are ignored.
    void HandleCompleteAnimation() override {
        DynamicUnit* hero = Player();
        if (!unit->IsAnimation(AnimationType::skill_3) || !hero) return;
        if (hero->isHolding) return unit->SetAnimation(AnimationType::skill_3_2);
        if (MathUtility::BoolValue()) {
            isCase2 = true;
            unit->SetAnimation({AnimationType::skill_3_1, false, true, 1, {this, &DariravTheViciousImperatorSkill2::GiveUp}});
            hero->SetIsHolding(false);
        } else if (unit->IsFaceUnit(*hero)) {
            unit->SetAnimation(AnimationType::skill_3_2);
        } else {
            isCase3 = true;
            unit->SetAnimation(AnimationType::skill_3_1);
        }
    }
    void GiveUp() { CancelSkill(); }
};

// A long thrust.
struct COMPONENT(DariravTheViciousImperatorSkill3, ISkillActive) {
    void OnHitBox(DynamicUnit& victim) override { DealBlow(victim, DamageType::Physic, AttackType::Skill_1); }
};

// Leaps to a point four metres from the target and strikes the ground.
struct COMPONENT(DariravTheViciousImperatorSkill4, ISkillActive) {
    FIELD(Vector2, KnockDown);
    Routine dash;

    void OnCancel(Hook) override { dash.Stop(); }
    bool IsUsable() const override { return unit->TargetIsValid(); }
    void OnTriggerEvent(AnimationEventType event) override {
        if (event != AnimationEventType::move_skill_5 || !IsPlayAnimation() || !unit->target) return;
        Vector2 goal = unit->target->Position();
        // Stops 4 short of the target on his own side: with the target at 10, he goes from 0 to 6,
        // or from 20 to 14. If he stands at 8, he backs off to 6. The point is fixed at this
        // event, so later steps of the target do not move it.
        goal.x += unit->Position().x < goal.x ? -4.f : 4.f;
        dash = unit->MoveUnitX(goal, 1);
    }
    void OnHitBox(DynamicUnit& victim) override {
        if (victim.teamType != TeamType::Ally) return;
        victim.TakeDamage({totalDamage(), DamageType::Physic, AttackType::Skill_1, unit});
        // The force is passed as it stands, not mirrored by side as AwayFromMe would do.
        victim.DoKnockBase(*unit, KnockDown, KnockoutType::KnockDown, 1);
    }
};

// Raises the blood spikes of the boss's arena. Not usable on maps without them.
struct COMPONENT(DariravTheViciousImperatorSkill5, ISkillActive) {
    Ref<DariravBossSkill6> field;

    void OnSetData(Hook) override {
        field = DariravBossSkill6::Instance();
        // The field gets this skill's damage percentage here, before the skill can play it.
        if (field) field->Init(damage_percent);
        else Log::Warning("The Imperator's map has no DariravBossSkill6");
    }
    bool IsUsable() const override { return bool(field); }
    void OnTriggerEvent(AnimationEventType event) override {
        // The spikes wait for this event instead of starting with the skill.
        if (event == AnimationEventType::skill_6 && field) field->PlaySkill();
    }
};

// A dash that closes the distance.
struct COMPONENT(DariravTheViciousImperatorSkill6, ISkillActive) {
    Routine dash;

    void OnCancel(Hook) override { dash.Stop(); }
    void PlaySkill(Vector2 aim) override {
        ISkillActive::PlaySkill(aim);
        Dash();
    }
    void Dash() {
        Vector2 goal = unit->GetCustomUnitPosition(skillMoveRange, 0);
        // The goal depends on skillMoveRange and on the target's side, not on its distance. With a
        // range of 8, facing right from x 0 towards a target on the right, he stops at 6. Without
        // a target he runs the full range.
        if (unit->target) goal.x += unit->Position().x < unit->target->Position().x ? -2.f : 2.f;
        dash = unit->MoveUnitX(goal, 1);
    }
};
