// A skill that the unit performs: it uses a charge, plays an animation, receives the unit's hits and animation events, and
// completes when the animation has ended.
//     struct COMPONENT(HoblinSkill0, ISkillActive) {
//         bool IsUsable() const override { return unit->IsValidDistanceAttack(); }
//         void OnHitBox(DynamicUnit& victim) override { DealBlow(victim, DamageType::Physic, AttackType::Skill_0); }
//     };
#pragma once
#include "game/combat/animation/AnimationEventType.hpp"
#include "game/combat/animation/AnimationTagType.hpp"
#include "game/combat/animation/AnimationType.hpp"
#include "game/combat/movement/MoveData.hpp"
#include "game/combat/skills/ISkill.hpp"
#include "game/combat/units/Hit.hpp"
#include "game/combat/units/KnockData.hpp"

struct Collider;

struct COMPONENT_BASE(ISkillActive, ISkill) {
    // ---- template settings
    FIELD(AnimationType, type, AnimationType::none);
    FIELD(std::vector<KnockData>, knockData);
    FIELD(std::vector<MoveData>, moveDatas);
    FIELD(float, skillMoveRange);          // how many metres forwards the skill moves the unit; only some skills use it
    FIELD(float, distanceMoveGround, 20);  // distanceMoveGround and speedMoveGround: for MoveGround
    FIELD(float, speedMoveGround, 50);

    bool GetCanSkill() const final;   // whether it is ready, has a charge and is usable, and for enemies the target is in range
    bool currentCanSkill = true;      // cleared by UnitSkill::SetDisableAllSkillActive
    float range = 100, rangeMin = 0;  // "range" and "range_min" in the skill's row

    // ---- to override
    virtual bool IsUsable() const { return true; }  // extra conditions for GetCanSkill
    // Starts the skill. An override may first aim, jump or land, and then calls this.
    virtual void PlaySkill(Vector2 position);
    virtual void OnHitBox(DynamicUnit&) {}              // called when a hit box touches a unit of another team
    virtual void OnTriggerEvent(AnimationEventType) {}  // called for each animation event; indexMove and indexHitBox are set
    virtual void HandleCompleteAnimation() {}           // called when the skill's animation has played to its end
    virtual AnimationType GetAnimationType() const { return type; }
    virtual AnimationTagType SkillAnimationTag() const {
        return AnimationTagType::skill;  // the skill runs while an animation with this tag plays
    }
    virtual float GetTimeOut() const;              // seconds to wait at most for the animation to begin, and again for its end
    virtual bool CanIdle() const { return true; }  // whether the unit idles at the end; false when the skill chains animations
    virtual bool CanBackToIdle() const { return false; }  // whether the event "back_to_idle" ends a skill that has hit nobody
    virtual bool AutoUpdateFlip() const { return true; }  // whether enemies turn to the player's hero before the skill
    virtual Vector2 CalculateSkillPosition() const;       // the point at which the AI aims

    // Called before the unit plays any skill, and when it dies or is interrupted. Subclasses clean up in OnCancel(Hook).
    virtual void CancelSkill() final;

    // ---- helpers for subclasses
    float totalDamage() const;  // "damage_percent" times the unit's current damage
    float totalDamage2() const;
    DynamicUnit* Player() const;  // the player's hero
    // Deals totalDamage(), and knocks the victim as described by knockData[knockDataIndex].
    void DealBlow(DynamicUnit& victim, DamageType damageType, AttackType attackType, int knockDataIndex = 0);
    void DoKnock(DynamicUnit& victim, int knockDataIndex);
    void DoKnockKnockCurveReduce(DynamicUnit& victim, int knockDataIndex);  // throws the victim towards the caster
    void DoMove(int indexMoveData, bool isFaceUnit = true);                 // isFaceUnit false: backwards along the ground
    void MoveGround(Action<> complete, bool canSetAnimSkillFall);           // drops the unit; calls `complete` after landing
    bool IsPlayAnimation() const;
    void StopAI();                       // pauses the AI until the skill ends or is cancelled; call after the base PlaySkill
    int indexHitBox = 0, indexMove = 0;  // numbers sent with the last events "hitbox" and "move"
    bool isHitBox = false;               // whether the skill has hit a unit
    bool canHitBox = false;              // whether hits are passed on to OnHitBox now
    Vector2 position;                    // the aim given to PlaySkill
    float damage_percent = 0, damage_percent2 = 0;

    bool IsPassive() const final { return false; }
    void OnSetData(Hook) override;
    void OnInit(Hook) override;
    void OnCancel(Hook) override;

protected:
    void IECooldownAvaiable() override;  // refills one charge
    // Every skill receives the unit's events here, but passes them on only while it is the skill played last.
    virtual void HandleOnAnimationEventData(DynamicUnit& unit, AnimationEventType eventType, int value);
    virtual void HandleOnTriggerAnimation(DynamicUnit& unit, AnimationEventType eventType);
    virtual void HandleOnHitBoxTrigger(DynamicUnit& attacker, DynamicUnit& victim, Collider& collider);
    Routine endSkill, airSkill;

private:
    void Complete();
    void ResumeAI();
    Routine IEWaitEndSkill(float timeEndSkill);
    Routine WaitStopIECanEndAnimJump();
    bool hasStoppedAI = false;
};
