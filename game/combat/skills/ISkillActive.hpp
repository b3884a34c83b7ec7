// A skill that its unit performs: it takes a charge, plays an animation, hears of whom the unit's hit boxes touch meanwhile and
// of the animation's events, and gives the control back when the animation has ended.
//     COMPONENT(HoblinSkill0, ISkillActive) {
//         bool IsUsable() const override { return unit->IsValidDistanceAttack(); }
//         void OnHitBox(DynamicUnit& victim) override {
//             victim.TakeDamage({totalDamage(), DamageType::Physic, AttackType::Skill_0, unit});
//             DoKnock(victim, indexHitBox);
//         }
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

COMPONENT_BASE(ISkillActive, ISkill) {
    // ---- settings of its template
    FIELD(AnimationType, type, AnimationType::none);
    FIELD(std::vector<KnockData>, knockData);
    FIELD(std::vector<MoveData>, moveDatas);
    FIELD(float, skillMoveRange);
    FIELD(float, distanceMoveGround, 20);
    FIELD(float, speedMoveGround, 50);

    bool GetCanSkill() const;  // charged, switched on, enemies also: the target is neither too near nor too far; and usable
    bool currentCanSkill = true;
    float range = 100, rangeMin = 0;  // from the row: "range" and "range_min"

    // ---- what a skill changes
    virtual bool IsUsable() const { return true; }  // its own part of GetCanSkill
    // Begins it. Who wants to aim, jump or land first does so, and calls this one then.
    virtual void PlaySkill(Vector2 position);
    virtual void OnHitBox(DynamicUnit&) {}              // a hit box touches somebody of another team
    virtual void OnTriggerEvent(AnimationEventType) {}  // the animation sends an event; indexMove and the like are set
    virtual void HandleCompleteAnimation() {}           // it has been played to its end
    virtual AnimationType GetAnimationType() const { return type; }
    virtual AnimationTagType SkillAnimationTag() const {
        return AnimationTagType::skill;
    }                                                     // as long as it plays, the skill goes on
    virtual float GetTimeOut() const;                     // and at the latest so many seconds; usually the animation's length
    virtual bool CanIdle() const { return true; }         // when it ends; false: the skill plays more animations
    virtual bool CanBackToIdle() const { return false; }  // the event "back_to_idle" ends a stroke that has hit nobody
    virtual bool AutoUpdateFlip() const { return true; }  // enemies turn to the player's hero first
    virtual Vector2 CalculateSkillPosition() const;       // what brains aim at

    // Ended from outside: by another skill, a knock or death. What a skill has to clear up then it writes as OnCancel(Hook).
    virtual void CancelSkill() final;

    // ---- what skills use
    float totalDamage() const;  // "damage_percent" of the unit's damage now
    float totalDamage2() const;
    DynamicUnit* Player() const;  // the player's hero
    void DoKnock(DynamicUnit & victim, int knockDataIndex);
    void DoKnockKnockCurveReduce(DynamicUnit & victim, int knockDataIndex);  // towards the unit
    void DoMove(int indexMoveData, bool isFaceUnit = true);
    void MoveGround(Action<> complete, bool canSetAnimSkillFall);  // calls back on the ground, at once when it stands there
    bool IsPlayAnimation() const;
    void StopAI();  // no orders from the brain until the skill has ended, however it ends; after ISkillActive::PlaySkill
    int indexHitBox = 0, indexMove = 0;  // numbers of the last events "hitbox" and "move"
    bool isHitBox = false;               // has hit somebody
    bool canHitBox = false;              // hears of hits now
    Vector2 position;                    // what it was aimed at
    float damage_percent = 0, damage_percent2 = 0;

    bool IsPassive() const final { return false; }
    void OnSetData(Hook) override;
    void OnInit(Hook) override;
    void OnCancel(Hook) override;

protected:
    void IECooldownAvaiable() override;  // a charge comes back
    Routine endSkill, airSkill;

private:
    void HandleOnTriggerAnimation(DynamicUnit & unit, AnimationEventType eventType);
    void HandleOnHitBoxTrigger(DynamicUnit & attacker, DynamicUnit & victim, Collider & collider);
    void Complete();
    void ResumeAI();
    Routine IEWaitEndSkill(float timeEndSkill);
    Routine WaitStopIECanEndAnimJump();
    bool hasStoppedAI = false;
};
