/*
 * Runs a shield-bearing boss and its five skills. The unit decides during the damage calculation
 * whether a hit is blocked, while its own blows come from hit box and animation events. In the
 * first three skills an animation event starts a movement and a hit box contact deals the damage,
 * with indexHitBox or indexMove choosing the variant. The last skill works as a chain of callbacks
 * instead: PlaySkill lifts the knight, then Hover, Dive and Land follow. Since that chain switches
 * off gravity and AI, it has to end in Land, whether it completes or is cancelled.
 */
#include "game/battle/BattleManager.hpp"
#include "game/combat/GamePlayUtility.hpp"
#include "game/combat/health/HUDTextManager.hpp"
#include "game/combat/skills/ISkillActive.hpp"
#include "game/config/ConfigConstants.hpp"
#include "game/core/MathUtility.hpp"
#include "game/core/sound/GameSound.hpp"
#include "game/enemies/base/NormalEnemy.hpp"

// Blocks normal attacks from the front, except while the knight attacks or uses a skill.
struct COMPONENT(KnightOfVengeance, NormalEnemy) {
    FIELD(Ref<SceneObject>, FXBlock);
    FIELD(SoundClip, soundGetHurt);
    FIELD(std::vector<MoveData>, moveDatas);  // one push for each event "move" of the normal attack

    void OnInit(Hook) override {
        OnCalculateTakeDamage += {this, &KnightOfVengeance::HandleOnCalculateTakeDamage};
        auto battle = BattleManager::Instance();
        // Outside the tutorial, a knight of level 0 starts with 68 percent of its health, so 1000
        // becomes 680. If there is no battle manager, this counts as no tutorial and the reduction
        // applies.
        if (Level() == 0 && !(battle && battle->isPlayingTutorial)) SetBaseHealth(Health() * 0.68f);
    }
    bool IsBlockAttack(DynamicUnit& attacker, AttackType type) const override {
        // Burning, skills and hits from a side the knight does not face get through, whatever
        // animation is playing.
        if (type == AttackType::Burn || GamePlayUtility::IsSkillAttack(type) || !IsFaceUnit(attacker)) return false;
        return !IsAnimTag(AnimationTagType::attack) && !IsAnimTag(AnimationTagType::skill);
    }
    void HandleOnCalculateTakeDamage(float& damage, const Hit& hit) {
        // Without an attacker there is no direction to compare with, so the hit keeps its damage.
        if (!hit.attacker || !IsBlockAttack(*hit.attacker, hit.attackType)) return;
        HUDTextManager::ShowBlock(MiddlePosition());
        // The parameter is a reference, so this replaces the computed damage for the caller with
        // the fixed block value.
        damage = ConfigConstants::Instance().DamageBlock;
        // Off and then on, so that the effect starts anew if an earlier block left it active.
        FXBlock->SetActive(false);
        FXBlock->SetActive(true);
        GameSound::PlaySound(soundGetHurt, 1, Position());
    }
    void HandleOnAnimationEvent(AnimationType type, AnimationEventType event) override {
        NormalEnemy::HandleOnAnimationEvent(type, event);
        // The cast turns a negative index into a huge number, so one comparison rejects both
        // negative and too large indexes. With two entries, 0 and 1 push the knight, while -1 and
        // 2 do nothing.
        if (type == attack && event == AnimationEventType::move && size_t(indexMove) < moveDatas.size())
            DoMoveAddForce(moveDatas[size_t(indexMove)]);
    }
    void HandleOnHitBoxTrigger(DynamicUnit& attacker, DynamicUnit& victim, Collider& collider) override {
        NormalEnemy::HandleOnHitBoxTrigger(attacker, victim, collider);
        if (indexHitBox == 2) DoKnockByData(victim, 0);
    }
    void SetAnimation(AnimationRequest request) override {
        // The callback must be in the request before the request is moved to the base class. It
        // replaces an onComplete that the caller may have set for this animation.
        if (request.type == appear) request.onComplete = {this, &KnightOfVengeance::HandleCompleteAppear};
        NormalEnemy::SetAnimation(std::move(request));
    }
    void HandleCompleteAppear() {
        // Calls the base version directly, because the override below would drop the request if
        // the appear tag were still set. A knight in the air gets no shadow here.
        if (IsGround()) NormalEnemy::SetActiveShadow(true);
    }
    void SetActiveShadow(bool isActive) override {
        // Requests to hide the shadow pass at any time. Requests to show it have no effect during
        // the appearance, and HandleCompleteAppear makes up for them.
        NormalEnemy::SetActiveShadow(isActive && !IsAnimTag(AnimationTagType::appear));
    }
};

// A shield bash.
struct COMPONENT(KnightOfVengeanceSkill0, ISkillActive) {
    void OnTriggerEvent(AnimationEventType event) override {
        if (event == AnimationEventType::move) DoMove(0);
    }
    void OnHitBox(DynamicUnit& victim) override { DealBlow(victim, DamageType::Physic, AttackType::Skill_0); }
};

// Three cuts, during which the knight keeps turning towards the hero.
struct COMPONENT(KnightOfVengeanceSkill1, ISkillActive) {
    void OnTriggerEvent(AnimationEventType event) override {
        if (event == AnimationEventType::detect) unit->UpdateFlip();
        if (event == AnimationEventType::move) DoMove(0);
    }
    void OnHitBox(DynamicUnit& victim) override {
        victim.TakeDamage({totalDamage(), DamageType::Physic, AttackType::Skill_1, unit});
        if (indexHitBox == 2) DoKnock(victim, 0);
    }
};

// A rising cut and two more strikes. After a miss the knight may leave out the rest.
struct COMPONENT(KnightOfVengeanceSkill2, ISkillActive) {
    void OnTriggerEvent(AnimationEventType event) override {
        // Breaking off needs both a random true and an unset isHitBox, so a combo that has hit is
        // played on.
        if (event == AnimationEventType::back_to_idle && MathUtility::BoolValue() && !isHitBox) unit->DoIdle(true);
        if (event == AnimationEventType::move) DoMove(indexMove);
    }
    void OnHitBox(DynamicUnit& victim) override {
        // Hit box 0 uses the first damage value and the later ones the second. Box 0 knocks with
        // entry 0 and box 2 with entry 1, while box 1 only deals damage.
        victim.TakeDamage({indexHitBox == 0 ? totalDamage() : totalDamage2(), DamageType::Physic, AttackType::Skill_2, unit});
        if (indexHitBox == 0) DoKnock(victim, 0);
        if (indexHitBox == 2) DoKnock(victim, 1);
    }
};

// Slides in and thrusts.
struct COMPONENT(KnightOfVengeanceSkill3, ISkillActive) {
    void PlaySkill(Vector2 position) override {
        ISkillActive::PlaySkill(position);
        DoMove(0);
    }
    void OnHitBox(DynamicUnit& victim) override { DealBlow(victim, DamageType::Physic, AttackType::Skill_0); }
};

// Leaps up, hovers, and dives through a distant hero in a curve.
struct COMPONENT(KnightOfVengeanceSkill4, ISkillActive) {
    FIELD(float, minRange, 10);
    FIELD(float, positionAirY);
    FIELD(float, offsetTarget, 5);  // distance behind the hero at which the knight lands
    FIELD(float, timeDelayAir, 1);
    FIELD(float, moveSpeedAir, 20);
    FIELD(float, timeMovePlayer, 2);
    FIELD(std::vector<float>, animationX);
    FIELD(std::vector<float>, animationY);
    Vector2 positionTarget;
    Routine hover;
    bool isFlying = false;

    bool IsUsable() const override {
        // The comparison is strict: with a minRange of 10, a target at exactly 10 is too near. The
        // distance is measured to the unit's target, but the ground check looks at the player.
        return unit->target && (unit->target->Position() - unit->Position()).Length() > minRange && Player() &&
            Player()->isGrounded;
    }
    bool CanIdle() const override { return false; }
    float GetTimeOut() const override { return ISkillActive::GetTimeOut() + unit->GetAnimationTime(AnimationType::skill_4_1); }
    void PlaySkill(Vector2 position) override {
        ISkillActive::PlaySkill(position);
        StopAI();
        isFlying = true;
        // The landing point is fixed before the climb, so a hero who moves during the climb or the
        // hover is not followed. With the hero at x = 12, a direction of (1, 0) and an offset of
        // 5, the knight lands at x = 17.
        positionTarget = (Player() ? Player()->Position() : position) + unit->Direction() * offsetTarget;
        unit->SetCanGravityScale(false, 5);
        // If no move starts, its callback cannot be relied on, so the next step is called
        // directly. Otherwise the knight would stay stuck with its AI stopped. Dive does the same
        // with Land.
        if (!unit->DoMoveSkill(unit->GetCustomUnitPosition(0, positionAirY), moveSpeedAir,
                               {this, &KnightOfVengeanceSkill4::Hover}))
            Hover();
    }
    // The routine is kept so that OnCancel can stop the wait. Otherwise Dive could start after a
    // cancel.
    void Hover() { hover = Delay(timeDelayAir, {this, &KnightOfVengeanceSkill4::Dive}); }
    void Dive() {
        unit->SetAnimation(AnimationType::skill_4_1);
        if (!unit->DoMoveSkillCurve(positionTarget, timeMovePlayer, {this, &KnightOfVengeanceSkill4::Land}, animationX,
                                    animationY))
            Land();
    }
    void Land() {
        // Land can be reached from the end of the dive and from OnCancel. The exchange lets only
        // the first call of a flight through, and a cancel without a flight changes nothing here.
        if (!std::exchange(isFlying, false)) return;
        unit->SetCanGravityScale(true);
        unit->SetCanAI(true);
        unit->DoIdle(false);
    }
    void OnTriggerEvent(AnimationEventType event) override {
        if (event == AnimationEventType::flip) unit->UpdateFlip();
    }
    void OnHitBox(DynamicUnit& victim) override { DealBlow(victim, DamageType::Physic, AttackType::Skill_0); }
    void OnCancel(Hook) override {
        // The move and the wait are stopped before Land, so that neither starts the next step once
        // gravity and AI are back.
        unit->StopMoveAll();
        hover.Stop();
        Land();
    }
};
