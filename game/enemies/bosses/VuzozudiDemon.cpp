/*
 * Runs the demon form of a boss, with a combo as normal attack and five skills. The unit redirects
 * attack requests to the combo animation and deals the damage itself when a hit box reports a
 * contact. The skills work in the same way, but many of their handlers first check which animation
 * is playing, because a skill can have several clips and only some of them may hurt. The drop and
 * the charge begin with a timed wait, which they keep as a routine so that a cancel can stop it.
 */
#include "engine/core/Templates.hpp"
#include "game/battle/BattleEventManager.hpp"
#include "game/battle/triggers/BurnTrap.hpp"
#include "game/combat/GamePlayUtility.hpp"
#include "game/combat/skills/ISkillActive.hpp"
#include "game/enemies/base/BossEnemy.hpp"
#include "game/enemies/base/HeldUnits.hpp"

// The second form of Vuzozudi. His normal attack is a combo of three strikes.
struct COMPONENT(VuzozudiDemon, BossEnemy) {
    FIELD(float, damagePercentLastComboAttack, 150);

    void OnInit(Hook) override { BattleEventManager::UpdateHealthEnemy(*this); }
    bool CanKnockout() const override { return false; }
    AnimationType GetAnimationAppear() override { return appear; }
    AnimationType GetAnimationDie() override { return die; }
    void PlayUnitDisable() override {}
    // Removes the body after a while. In survival mode the battle goes on, and nothing else would remove it.
    void Die() override {
        BossEnemy::Die();
        Delay(10, {this, &VuzozudiDemon::Leave});
    }
    void SetAnimation(AnimationRequest request) override {
        // Requests for a normal attack are redirected here, which is why the hit handler below
        // asks for combo_attack and not for attack.
        if (request.type == attack) request.type = combo_attack;
        BossEnemy::SetAnimation(std::move(request));
    }
    void HandleOnHitBoxTrigger(DynamicUnit& attacker, DynamicUnit& victim, Collider& collider) override {
        BossEnemy::HandleOnHitBoxTrigger(attacker, victim, collider);
        if (!IsAnimation(combo_attack)) return;
        bool isLast = indexHitBox == 2;
        // The strike with index 2 is the strong one: with a damage of 80 and 150 percent it deals
        // 120, the others 80.
        victim.TakeDamage({isLast ? Damage() * damagePercentLastComboAttack / 100 : Damage(), DamageType::Physic,
                           AttackType::Melee, this, true});
        if (isLast) DoKnockByData(victim, 0);
    }
};

// Hit box 0 grabs the hero, and hit box 1 deals the damage. The event "hold_off" throws the hero.
struct COMPONENT(VuzozudiDemonSkill0, ISkillActive) {
    FIELD(Ref<SceneObject>, hand);
    HeldUnits held;

    void OnHitBox(DynamicUnit& victim) override {
        if (!unit->IsAnimation(AnimationType::skill_0)) return;
        if (indexHitBox == 1) victim.TakeDamage({totalDamage(), DamageType::Physic, AttackType::Skill_0, unit});
        // Grab and damage belong to different hit boxes: box 1 hurts without grabbing, and box 0
        // grabs without hurting.
        if (indexHitBox != 0) return;
        held.Grab(victim, {.transformHolding = hand, .timeAuto = 2, .isHoldingY = true});
        // Changes the drawing order while the hero is held. The throw sets it back to the default.
        victim.SetOrderLayer(0, 2);
    }
    void OnTriggerEvent(AnimationEventType event) override {
        // Read before held.Release() below, since the release may clear isHolding and the throw
        // must still know whether the hero was in the hand.
        bool holdsHero = Player() && Player()->isHolding;
        if (event == AnimationEventType::back_to_idle && !holdsHero && IsPlayAnimation()) {
            CancelSkill();
            unit->DoIdle(true);  // no hero was grabbed
        }
        if (event != AnimationEventType::hold_off) return;
        // Comes before the check, so that a held victim is let go in any case, and before the
        // knock, so that the hero is free to fly.
        held.Release();
        if (!holdsHero) return;
        Player()->ResetAnimationState();
        DoKnock(*Player(), 0);
        Player()->SetDefaultOrderLayer();
    }
    void HandleCompleteAnimation() override {
        if (Player()) Player()->ResetAnimationState();
    }
    // A cancel between grab and throw would otherwise leave the victim attached to the hand.
    void OnCancel(Hook) override { held.Release(); }
};

// Flies out of view and drops onto the hero.
struct COMPONENT(VuzozudiDemonSkill1, ISkillActive) {
    FIELD(float, timeDelay, 3);
    Routine drop;

    bool CanIdle() const override { return false; }
    float GetTimeOut() const override {
        return unit->GetAnimationTime(AnimationType::skill_1) + unit->GetAnimationTime(AnimationType::skill_1_1);
    }
    void PlaySkill(Vector2 position) override {
        ISkillActive::PlaySkill(position);
        // The wait counts from the start of the skill, not from the end of the first clip. It is
        // kept so that OnCancel can prevent the drop.
        drop = Delay(timeDelay, {this, &VuzozudiDemonSkill1::Drop});
    }
    void Drop() {
        // Only x follows the hero, read at the moment of the drop. The demon keeps its height, and
        // without a hero it also keeps its x.
        if (Player()) unit->SetPosition({Player()->Position().x, unit->Position().y});
        // CanIdle returns false, so the skill brings the demon back to idle itself, through the
        // callback at the end of this clip.
        unit->SetAnimation({AnimationType::skill_1_1, false, false, 1, {*unit, &DynamicUnit::DoIdle, true}});
    }
    void OnTriggerEvent(AnimationEventType event) override {
        if (event == AnimationEventType::immortal) unit->SetLayerDie(2.5f);
        if (event == AnimationEventType::can_take_damage) unit->SetLayer(LayerConstants::Unit);
    }
    void OnHitBox(DynamicUnit& victim) override {
        // Contacts during the first clip do nothing. Only the drop hurts.
        if (!unit->IsAnimation(AnimationType::skill_1_1)) return;
        DealBlow(victim, DamageType::Physic, AttackType::Melee);
    }
    void OnCancel(Hook) override { drop.Stop(); }
};

// Breathes fire, which sets the ground in front of the demon alight.
struct COMPONENT(VuzozudiDemonSkill2, ISkillActive) {
    FIELD(Ref<const BurnTrap>, burnTrap);
    FIELD(float, timeDelayBurn);
    FIELD(float, offsetBurnDistance, 5);
    FIELD(float, timeBurn, 3);
    // Allows one hit for each breath: PlaySkill sets it and the first valid contact clears it.
    bool canDealDamage = false;

    void PlaySkill(Vector2 position) override {
        ISkillActive::PlaySkill(position);
        canDealDamage = true;
    }
    void OnTriggerEvent(AnimationEventType event) override {
        // The ground fire has its own delay and does not depend on whether the breath hits.
        if (event == AnimationEventType::skill_2) Delay(timeDelayBurn, {this, &VuzozudiDemonSkill2::Ignite});
    }
    void Ignite() {
        BurnTrap& trap = Templates::Spawn(*burnTrap);
        // The place is worked out when the fire starts, so it lies 5 units in front of where the
        // demon stands then. The trap gets the second damage value, while the breath itself uses
        // the first.
        trap.SetPosition(unit->GetCustomUnitPosition(offsetBurnDistance, 0));
        trap.Init(*unit, timeBurn, totalDamage2());
    }
    void OnHitBox(DynamicUnit& victim) override {
        // The order of the two tests matters. The exchange runs only if the animation fits, so a
        // contact during another clip does not use up the hit.
        if (unit->IsAnimation(AnimationType::skill_2) && std::exchange(canDealDamage, false))
            victim.TakeDamage({totalDamage(), DamageType::Magic, AttackType::Skill_2, unit});
    }
};

// Charges across the arena and bounces off the wall.
struct COMPONENT(VuzozudiDemonSkill3, ISkillActive) {
    FIELD(float, moveSpeed);
    FIELD(Vector2, dir);  // push of the bounce; a positive x is backwards
    FIELD(Ref<SceneObject>, goFX1);
    FIELD(Ref<SceneObject>, goFX2);
    FIELD(float, timeDelayFX2);  // seconds that goFX2 stays after the run
    bool canDealDamage = false;
    Routine run;

    bool CanIdle() const override { return false; }
    float GetTimeOut() const override { return 6; }
    void PlaySkill(Vector2 position) override {
        ISkillActive::PlaySkill(position);
        canDealDamage = true;
        // The run starts 0.2 seconds before the current clip ends: after 1 second for a clip of
        // 1.2 seconds. The base call must come first, so that the length is that of the skill's
        // clip.
        run = Delay(unit->AnimationTimeCurrent() - 0.2f, {this, &VuzozudiDemonSkill3::Run});
    }
    void Run() {
        unit->SetAnimation({AnimationType::skill_3_1, true, false});
        // Aims 50 units ahead and lets the obstacle check settle the real goal.
        Vector2 goal = GamePlayUtility::CheckCollisionObstacleAndGround(*unit, unit->GetCustomUnitPosition(50, 0));
        goFX1->SetActive(true);
        goFX2->SetActive(true);
        // If no move starts, the arrival is handled at once, so that the effects still end and the
        // bounce still follows.
        if (!unit->DoMoveSkill(goal, moveSpeed, {this, &VuzozudiDemonSkill3::HandleOnArrive})) HandleOnArrive();
    }
    void HandleOnArrive() {
        // Must come before the return below, or a run broken off by death would leave both effects
        // switched on.
        EndEffects();
        if (unit->isDead || !unit->IsAnimation(AnimationType::skill_3_1)) return;  // the run was stopped by death or paralysis
        // The minus sign turns a positive dir.x backwards: facing right, 4 becomes -4.
        unit->AddForceUnit({-unit->Direction().x * dir.x, dir.y}, 1);
        unit->SetAnimation(AnimationType::skill_3_2);
    }
    // The caller does not await this routine, so the bounce begins without waiting for goFX2.
    Routine EndEffects() {
        goFX1->SetActive(false);
        co_await RealSeconds(timeDelayFX2);
        goFX2->SetActive(false);
    }
    void OnHitBox(DynamicUnit& victim) override {
        // One charge hits at most once. Here too the animation is tested first, so that a contact
        // outside the run leaves the flag set.
        if (!unit->IsAnimation(AnimationType::skill_3_1) || !std::exchange(canDealDamage, false)) return;
        DealBlow(victim, DamageType::Physic, AttackType::Skill_3);
    }
    void OnCancel(Hook) override { run.Stop(); }
};

// Four light strikes and a heavy one. If the fourth hits, the demon leaves out the heavy one.
struct COMPONENT(VuzozudiDemonSkill4, ISkillActive) {
    bool hit3 = false;

    void PlaySkill(Vector2 position) override {
        ISkillActive::PlaySkill(position);
        // Without this reset, a hit from an earlier use would cut the next one short.
        hit3 = false;
    }
    void OnTriggerEvent(AnimationEventType event) override {
        if (event == AnimationEventType::move && indexMove >= 0 && indexMove <= 2) DoMove(indexMove);
        // Goes through CancelSkill, which leaves the tidying up to OnCancel.
        if (event == AnimationEventType::back_to_idle && hit3) CancelSkill();
    }
    void OnHitBox(DynamicUnit& victim) override {
        if (!unit->IsAnimation(AnimationType::skill_4) || indexHitBox < 0 || indexHitBox > 4) return;
        // Boxes 0 to 3 deal a quarter and box 4 the full value. With a total damage of 200 that is
        // 50 for each light strike and 200 for the heavy one.
        victim.TakeDamage({(indexHitBox == 4 ? 1 : 0.25f) * totalDamage(), DamageType::Physic, AttackType::Skill_3, unit});
        // The hit box index also selects the knock, so entries 0 to 4 are in use.
        DoKnock(victim, indexHitBox);
        hit3 |= indexHitBox == 3;
    }
    void OnCancel(Hook) override {
        // A combo that breaks off does not reach its normal end, so the end of the skill is
        // reported here, the unit is made ready to attack again and its movement is stopped before
        // it goes idle.
        unit->OnEndSkill(*unit, *this);
        unit->readyToAttack = true;
        unit->StopMoveSkill();
        unit->DoIdle(true);
    }
};
