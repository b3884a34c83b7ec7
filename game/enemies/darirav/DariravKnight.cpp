/*
 * Runs a shield bearer with a guard, a charge, a three-strike combo and a single blow. The guard
 * is a coroutine that raises the shield, walks and lowers it again, while a handler on
 * OnCalculateTakeDamage blocks hits. It shares currentImmune with the knight, whose Immune() reads
 * it. A melee hero who strikes the shield cuts the coroutine short through BreakGuard.
 */
#include "game/combat/GamePlayUtility.hpp"
#include "game/combat/health/HUDTextManager.hpp"
#include "game/combat/skills/ISkillActive.hpp"
#include "game/config/ConfigConstants.hpp"
#include "game/core/sound/GameSound.hpp"
#include "game/enemies/base/NormalEnemy.hpp"
#include "game/heroes/base/BaseHero.hpp"

// A heavy soldier with a shield. He cannot be knocked back before his first guard has ended, nor during later guards.
struct COMPONENT(DariravKnight, NormalEnemy) {
    FIELD(Ref<SceneObject>, vfxShieldGetHurt);
    FIELD(SoundClip, soundGetHurt);
    bool currentImmune = true;

    bool Immune() const override { return NormalEnemy::Immune() || currentImmune; }
    void SetAnimation(AnimationRequest request) override {
        // A request for the plain skill animation becomes the raising of the shield, played once
        // and without a return to idle.
        if (request.type == skill) {
            request.type = skill_1_start;
            request.loop = request.canIdle = false;
        }
        NormalEnemy::SetAnimation(std::move(request));
    }
    void ShowEffectGetHurt() {
        GameSound::PlaySound(soundGetHurt, 1, Position());
        if (!vfxShieldGetHurt) return;
        // Off and on again, so that the effect restarts with every blocked hit.
        vfxShieldGetHurt->SetActive(false);
        vfxShieldGetHurt->SetActive(true);
    }
};

// The guard: blocks normal attacks from the front for timeSkill seconds. It ends earlier when it has blocked an attack by a
// melee hero.
struct COMPONENT(DariravKnightSkill0, ISkillActive) {
    OWNER(DariravKnight, knight);
    FIELD(float, rangeMove, 3);
    FIELD(float, speedMove, 2);
    float timeSkill = 0, damage_reduce_percent = 0;
    float percentDamageSkill1 = 1;  // 1: the guard is down; any other value blocks normal attacks from the front
    bool isPlaySkill = false;
    Routine guard;

    void OnSetData(Hook) override {
        timeSkill = GetValue(CustomStatKeyType::time);
        damage_reduce_percent = GetValue(CustomStatKeyType::damage_reduce_percent);
    }
    // He guards only against a target that is in the middle of an attack or a skill.
    bool IsUsable() const override {
        if (!unit->IsValidTarget() || !unit->target) return false;
        return unit->target->IsAnimTag(AnimationTagType::attack) || unit->target->IsAnimTag(AnimationTagType::skill);
    }
    bool CanIdle() const override { return false; }
    // All three parts count: with 0.5 seconds to raise, a timeSkill of 3 and 0.5 to lower, the
    // skill takes 4 seconds.
    float GetTimeOut() const override {
        return unit->GetAnimationTime(AnimationType::skill_1_start) + timeSkill +
            unit->GetAnimationTime(AnimationType::skill_1_end);
    }

    void PlaySkill(Vector2 aim) override {
        isPlaySkill = true;
        ISkillActive::PlaySkill(aim);
        knight->currentImmune = true;
        // Used as a switch, not as a factor, since blocked damage is replaced and not scaled. A
        // reduction of 0.7 gives 0.3 and blocks; a reduction of 0 gives 1, which means no guard.
        percentDamageSkill1 = 1 - damage_reduce_percent;
        unit->StopMoveAll();
        unit->UpdateFlip();
        unit->OnCalculateTakeDamage += {this, &DariravKnightSkill0::HandleOnCalculateTakeDamage};
        guard = IEPlayAnimationSkill();
    }
    void OnCancel(Hook) override { guard.Stop(); }  // also called at death

    Routine IEPlayAnimationSkill() {
        unit->SetAnimation({AnimationType::skill_1_start, false, false});
        float raising = unit->GetAnimationTime(AnimationType::skill_1_start);
        // Blocking already works during this wait, because PlaySkill has set percentDamageSkill1.
        co_await Seconds(raising);
        Walk();
        co_await Seconds(timeSkill);
        PlaySkillEnd();
    }
    // Steps back from a melee hero, and approaches any other.
    void Walk() {
        // Null if there is no hero; he then walks forward by rangeMove.
        const auto* hero = dynamic_cast<BaseHero*>(Player());
        bool isBack = hero && hero->IsHeroMelee();
        Vector2 goal = unit->GetCustomUnitPosition(isBack ? -rangeMove : rangeMove, 0);
        // Keeps him from walking past the hero: with rangeMove 3 and the hero 2 units ahead, he
        // goes 2 units and not 3.
        if (!isBack && hero && std::abs(hero->Position().x - unit->Position().x) <= rangeMove) goal.x = hero->Position().x;
        unit->DoMoveSkill(goal, speedMove);
        unit->SetAnimation({isBack ? AnimationType::skill_1_loop_3 : AnimationType::skill_1_loop_2, true, false});
    }
    // Reached from the end of the coroutine or from BreakGuard. Blocking stops at once, but the
    // immunity lasts until the shield has been lowered.
    void PlaySkillEnd() {
        unit->StopMoveSkill();
        unit->StopMoveNormal();
        unit->SetAnimation(AnimationType::skill_1_end);
        Delay(unit->GetAnimationTime(AnimationType::skill_1_end), {this, &DariravKnightSkill0::EndImmune});
        isPlaySkill = false;
        percentDamageSkill1 = 1;
    }
    void EndImmune() { knight->currentImmune = false; }

    // Lets through hits from behind, hits without an attacker and attacks that are not normal
    // ones. The rest have their damage replaced by DamageBlock, however strong they were.
    void HandleOnCalculateTakeDamage(float& damage, const Hit& hit) {
        if (percentDamageSkill1 == 1 || !hit.attacker || !unit->IsFaceUnit(*hit.attacker)) return;
        if (!GamePlayUtility::IsNormalAttack(hit.attackType)) return;
        HUDTextManager::ShowBlock(unit->MiddlePosition());
        damage = ConfigConstants::DamageBlock;
        knight->ShowEffectGetHurt();
        // The half second lets the block be seen before the guard drops.
        if (isPlaySkill && Player() && Player()->attackType == AttackType::Melee)
            Delay(0.5, {this, &DariravKnightSkill0::BreakGuard});
    }
    void BreakGuard() {
        using enum AnimationType;
        AnimationType now = unit->AnimationTypeCurrent();
        // Several blocked hits can each start a timer. After the first has lowered the shield, the
        // animation is no longer one of the guard, so the others do nothing.
        if (now != skill_1_start && now != skill_1_loop_1 && now != skill_1_loop_2 && now != skill_1_loop_3) return;
        // Stopped first, or the coroutine would later call PlaySkillEnd a second time.
        guard.Stop();
        PlaySkillEnd();
        unit->OnCalculateTakeDamage -= {this, &DariravKnightSkill0::HandleOnCalculateTakeDamage};
    }

    void OnHitBox(DynamicUnit& victim) override {
        DealBlow(victim, DamageType::Physic, AttackType::Skill_0, indexHitBox == 1 ? 1 : 0);
    }
};

// A charge that pushes the hero along, then a slash.
struct COMPONENT(DariravKnightSkill1, ISkillActive) {
    FIELD(float, moveDistance);
    FIELD(float, speed);
    FIELD(float, moveDistance2);
    FIELD(float, speed2);
    FIELD(float, force);
    // Lets the slash do damage once per use. One flag serves all victims, so the first one touched
    // takes the hit.
    bool hasSlashed = false;

    void PlaySkill(Vector2 aim) override {
        hasSlashed = false;
        ISkillActive::PlaySkill(aim);
        unit->StopMoveAll();
        unit->UpdateFlip();
    }
    void OnTriggerEvent(AnimationEventType event) override {
        if (event != AnimationEventType::move) return;
        if (indexMove == 0) unit->DoMoveSkill(unit->GetCustomUnitPosition(moveDistance, 0), speed);
        if (indexMove == 1) unit->DoMoveSkill(unit->GetCustomUnitPosition(moveDistance2, 0), speed2);
    }
    void OnHitBox(DynamicUnit& victim) override {
        // Boxes other than 1 belong to the charge: they push the victim along and do no damage.
        if (indexHitBox != 1) {
            DoKnock(victim, 1);
            victim.AddForceUnit(unit->Direction(), force);
        } else if (!std::exchange(hasSlashed, true)) {
            DealBlow(victim, DamageType::Physic, AttackType::Skill_2);
        }
    }
};

// Three heavy strikes. Only used when the knight's health is low.
struct COMPONENT(DariravKnightSkill2, ISkillActive) {
    FIELD(float, distanceMove2);
    FIELD(float, speedMove2);
    FIELD(float, force);
    float hpPercent = 0;

    void OnSetData(Hook) override { hpPercent = GetValue(CustomStatKeyType::health_percent); }
    // hpPercent is compared with a fraction: with 0.4, the skill opens at 400 of 1000 health.
    bool IsUsable() const override { return unit->IsValidDistanceAttack() && unit->HealthPercent() <= hpPercent; }
    void PlaySkill(Vector2 aim) override {
        ISkillActive::PlaySkill(aim);
        unit->StopMoveAll();
        unit->UpdateFlip();
    }
    void OnTriggerEvent(AnimationEventType event) override {
        // Of the moves in the animation, only the second is carried out here.
        if (event == AnimationEventType::move && indexMove == 1)
            unit->DoMoveSkill(unit->GetCustomUnitPosition(distanceMove2, 0), speedMove2);
    }
    void OnHitBox(DynamicUnit& victim) override {
        // Boxes 0 to 2 are the three strikes. The last uses the second damage value, and the
        // middle one also pushes the victim away with force.
        if (indexHitBox < 0 || indexHitBox > 2) return;
        if (indexHitBox == 1) DoKnock(victim, 1);
        victim.TakeDamage({indexHitBox == 2 ? totalDamage2() : totalDamage(), DamageType::Magic, AttackType::Skill_0, unit});
        if (indexHitBox == 1) victim.AddForceUnit(unit->Direction(), force);
        else DoKnock(victim, indexHitBox);
    }
};

// One physical blow, with no move or condition of its own.
struct COMPONENT(DariravKnightSkill3, ISkillActive) {
    void OnHitBox(DynamicUnit& victim) override { DealBlow(victim, DamageType::Physic, AttackType::Skill_0); }
};
