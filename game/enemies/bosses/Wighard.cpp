/*
 * Runs a boss fight in which animation events drive the skills through dashes, hits, teleports and
 * overlay changes. WighardSkillPhase2 strengthens the boss, and Wighard offers it ahead of his
 * other skills. WighardSkill3 spawns a second Wighard and sets his classType to Normal; from then
 * on the methods that test IsClone() take another path for him. WighardSkill4 holds the hero, and
 * Wighard::SetAnimation lets the hero go when a different animation starts, so an interrupted grab
 * does not leave the hero hanging.
 */
#include "engine/core/Random.hpp"
#include "engine/drawing/Camera.hpp"
#include "engine/skeleton/SkeletonAnimation.hpp"
#include "engine/tween/Ease.hpp"
#include "game/battle/BattleEventManager.hpp"
#include "game/combat/GamePlayUtility.hpp"
#include "game/combat/animation/IAnimation.hpp"
#include "game/combat/movement/UnitWalls.hpp"
#include "game/combat/skills/UnitSkill.hpp"
#include "game/combat/units/UnitManager.hpp"
#include "game/enemies/base/AddTargetGroupUnit.hpp"
#include "game/enemies/base/NormalEnemy.hpp"
#include "game/enemies/base/ParalyzeEnemy.hpp"

// An image that covers the screen. Each child object is one state; at most one is shown.
struct COMPONENT(WighardOverlay, Component) {
    void Play(const std::string& state) {
        for (SceneObject* child : Object().Children()) {
            // Switching the child off first restarts a state that is already showing. A name that
            // matches no child hides them all.
            child->SetActive(false);
            child->SetActive(child->name == state);
        }
    }
    // (0.5, 0.5) is the middle of the view. Setting the position again in every late update keeps
    // the image on a moving camera.
    void OnLateUpdate(Hook) override { SetPosition(Camera::FromViewport({0.5f, 0.5f})); }
};

// Wighard's second phase, which begins once, below 60 % health: he gets a new skin, and doubled damage and defences.
struct COMPONENT(WighardSkillPhase2, ISkillActive) {
    FIELD(std::string, skinFace2, "skin_phase_2");
    bool canTrigger = true;

    // HealthPercent() is a fraction, not a number up to 100: 590 of 1000 health gives 0.59 and
    // passes, 610 gives 0.61 and does not.
    bool IsUsable() const override { return canTrigger && unit->HealthPercent() < 0.6f; }
    void PlaySkill(Vector2 position) override {
        ISkillActive::PlaySkill(position);
        // Has to be cleared, because the doubling below builds on the current stats: a damage of
        // 100 becomes 200, and a second use would make it 400.
        canTrigger = false;
        unit->SetSkin(skinFace2);
        for (StatType stat : {StatType::Damage, StatType::Armor, StatType::Resistance})
            unit->SetStat(stat, 2 * unit->GetStat(stat));
        unit->SetLayerDie(GetTimeOut());
    }
    // Puts him back on the unit layer, so that a skill that ends early does not leave him on the
    // die layer.
    void OnCancel(Hook) override { unit->SetLayer(LayerConstants::Unit); }
};

// The boss Wighard or, with the class type Normal, his clone.
struct COMPONENT(Wighard, NormalEnemy) {
    FIELD(std::vector<MoveData>, moveDatas);  // one push for each event "move" of the normal attack
    FIELD(Ref<WighardOverlay>, overlay);
    FIELD(Ref<WighardSkillPhase2>, skillPhase2);
    FIELD(std::string, animationNameHudIn, "Boss_4_skill_2_in");
    FIELD(std::string, animationNameHudOut, "Boss_4_skill_3");
    FIELD(std::string, animationNameDie, "Boss_4_skill_4_in");
    FIELD(std::string, skinFace1, "skin_default");
    FIELD(float, cloneDarkness, 0.45f);

    // Undoes both looks that can be set later: the grey of the clone and the skin of phase 2.
    void OnInit(Hook) override {
        ChangeMaterial(false);
        SetSkin(skinFace1);
    }
    // Draws him as a grey shadow if isActive is set. Only the clone looks like this.
    void ChangeMaterial(bool isActive) {
        unitAnimation->animator->grey = isActive ? 1.f : 0.f;
        unitAnimation->animator->dark = isActive ? cloneDarkness : 0;
    }
    // While phase 2 can be played, it is returned ahead of whatever the base class would choose.
    ISkillActive* GetSkillActiveReady() const override {
        return skillPhase2->GetCanSkill() ? skillPhase2.Get() : NormalEnemy::GetSkillActiveReady();
    }

    bool CanCheckBackToIdle() const override { return true; }
    void HandleOnHitBoxTrigger(DynamicUnit& attacker, DynamicUnit& victim, Collider& collider) override {
        NormalEnemy::HandleOnHitBoxTrigger(attacker, victim, collider);
        // indexHitBox selects the knock data, so the hits of one combo can push differently. The
        // skills knock their victims in their own OnHitBox.
        if (IsAnimation(attack)) DoKnockByData(victim, indexHitBox);
    }
    void HandleOnAnimationEvent(AnimationType type, AnimationEventType event) override {
        NormalEnemy::HandleOnAnimationEvent(type, event);
        // WighardSkill2 answers the same two hud events during its own animation and with another
        // closing state. This test keeps the two from both driving the overlay.
        if (IsAnimation(appear_standby) || IsAnimation(appear_end)) {
            if (event == AnimationEventType::hud_in) overlay->Play(animationNameHudIn);
            if (event == AnimationEventType::hud_out) overlay->Play(animationNameHudOut);
        }
        if (!IsAnimation(attack)) return;
        // moveDatas needs an entry for every indexMove that the animation produces. at() throws
        // otherwise, also for a negative index, which the cast turns into a huge one.
        if (event == AnimationEventType::move) DoMoveAddForce(moveDatas.at(size_t(indexMove)));
        if (event == AnimationEventType::detect_flip) UpdateFlip();
    }
    // Any animation other than the grab releases the hero. The clone never grabs.
    void SetAnimation(AnimationRequest request) override {
        if (request.type == attack) isOnHitAttack = false;
        DynamicUnit* hero = Player();
        // The clone shares the hero with Wighard. Without the clone test, the clone's next step or
        // swing would free a hero whom Wighard is holding.
        if (!IsClone() && request.type != skill_4 && request.type != skill_4_1 && hero && hero->isHolding) {
            hero->SetIsHolding(false);
            hero->DoIdle(true);
        }
        NormalEnemy::SetAnimation(std::move(request));
    }

    bool IsClone() const { return classType == UnitClassType::Normal; }
    AnimationType GetMoveType() override { return IsClone() ? move_1 : move; }
    AnimationType GetAnimationDie() override { return IsBoss() ? die : die_1; }
    // Has to agree with GetAnimationDie: die_1 for the clone, die for the boss.
    float GetTimeAnimDie() const override { return GetAnimationTime(IsClone() ? die_1 : die); }
    // The clone just leaves. It skips the base class's ending and the overlay state for the boss's
    // death.
    void PlayUnitDisable() override {
        if (IsClone()) return Leave();
        NormalEnemy::PlayUnitDisable();
        overlay->Play(animationNameDie);
    }
};

// A dashing combo.
struct COMPONENT(WighardSkill0, ISkillActive) {
    void OnTriggerEvent(AnimationEventType event) override {
        // IsPlayAnimation() filters out events that arrive while another animation runs. indexMove
        // selects the dash that belongs to the current step of the combo.
        if (event == AnimationEventType::move && IsPlayAnimation()) DoMove(indexMove);
    }
    void OnHitBox(DynamicUnit& victim) override { DealBlow(victim, DamageType::Physic, AttackType::Skill_0, indexHitBox); }
};

// A magic strike.
struct COMPONENT(WighardSkill1, ISkillActive) {
    void OnHitBox(DynamicUnit& victim) override { DealBlow(victim, DamageType::Magic, AttackType::Skill_0); }
};

// Teleport assault while the overlay covers the screen: two cuts from beside the hero, a plunge from above, then back to the
// starting point.
struct COMPONENT(WighardSkill2, ISkillActive) {
    FIELD(std::vector<Vector2>, offsets);  // where the two cuts and the plunge begin; x is the distance to the hero
    FIELD(float, timeDelay, 1);            // seconds that the rise before the plunge takes
    FIELD(Ref<WighardOverlay>, overlay);
    FIELD(std::string, animationNameHudIn, "Boss_4_skill_2_in");
    FIELD(std::string, animationNameHudOut, "Boss_4_skill_2_out");
    bool isHudIn = false;
    Routine rise;

    // The animation sets the order: the phase events place him for each attack, detect brings him
    // back, and the hold and hud events switch his layer and the overlay. Events from other
    // animations are ignored, as they would teleport him at the wrong time.
    void OnTriggerEvent(AnimationEventType event) override {
        if (!IsPlayAnimation()) return;
        switch (event) {
            case AnimationEventType::skill_7_phase1: return unit->SetPosition(StepPosition(0));
            case AnimationEventType::skill_7_phase2: return unit->SetPosition(StepPosition(1));
            // The current height is handed over as a fixed start, because Rise changes the
            // position in every frame.
            case AnimationEventType::skill_7_phase3: rise = Rise(unit->Position().y, StepPosition(2)); break;
            case AnimationEventType::detect: return unit->SetPosition(unit->positionApper);
            case AnimationEventType::hold_on: return unit->SetLayerDie(4);
            case AnimationEventType::hold_off: return unit->SetLayer(LayerConstants::Unit);
            case AnimationEventType::hud_in: return SetHud(true);
            case AnimationEventType::hud_out: return SetHud(false);
            default: break;
        }
    }
    void OnHitBox(DynamicUnit& victim) override {
        // Hit boxes 0 and 1 use the first damage value of the skill, hit box 2 the second.
        victim.TakeDamage({indexHitBox == 2 ? totalDamage2() : totalDamage(), DamageType::Physic, AttackType::Skill_2, unit});
        DoKnock(victim, indexHitBox);
    }
    void OnCancel(Hook) override {
        unit->SetLayer(LayerConstants::Unit);
        // Plays the closing state only if the overlay is up; otherwise a cancel before hud_in
        // would flash it for no reason.
        if (isHudIn) SetHud(false);
    }

    // Finds the place on the side of the hero from which he faces the hero. With the hero at x =
    // 10 and offset.x = 2, he goes to 8 when facing right and to 12 when facing left. Without a
    // hero he keeps his x. The height counts from where he is now, not from the ground or the
    // hero. offsets must have an entry for each of the steps 0 to 2, since at() throws.
    Vector2 StepPosition(size_t step) const {
        Vector2 offset = offsets.at(step);
        float x = Player() ? Player()->Position().x - unit->Direction().x * offset.x : unit->Position().x;
        return {x, unit->Position().y + offset.y};
    }
    // Jumps to top.x at once and eases only the height, fast at first and slow near the top. From
    // 0 to 6 with timeDelay 1, he is at about 5.2 after half a second. Gravity is off meanwhile,
    // so that it does not pull against the positions set here. A timeDelay of 0 skips the loop and
    // thus the division.
    Routine Rise(float startY, Vector2 top) {
        unit->SetGravityScale(0);
        for (double start = Clock::now; Clock::now < start + timeDelay; co_await NextFrame())
            unit->SetPosition({top.x, Lerp(startY, top.y, Ease(float(Clock::now - start) / timeDelay, EaseType::OutCirc))});
        // The loop ends before it has set the final height, so it is set here. The gravity scale
        // of 5 then brings him down.
        unit->SetPosition(top);
        unit->SetGravityScale(5);
    }
    void SetHud(bool isIn) {
        isHudIn = isIn;
        overlay->Play(isIn ? animationNameHudIn : animationNameHudOut);
    }
};

// Summons a weaker copy, which only has normal attacks and dies with Wighard.
struct COMPONENT(WighardSkill3, ISkillActive) {
    FIELD(float, timeColdow, 10);  // seconds from the clone's death to the next summon
    FIELD(Ref<const IEffect>, healthBarEffect);
    FIELD(float, ofset);
    // MakeClone divides this by 100: with 20, a boss with 10000 maximum health gets a clone with
    // 2000.
    float healthPercent = 0;  // health of the clone, in percent of Wighard's
    bool canSkill = true;
    Ref<Wighard> unitClone;

    void OnSetData(Hook) override { healthPercent = GetValue(CustomStatKeyType::health_percent); }
    // Ties the clone's life to Wighard's: HandleOnDie runs when the owner of this skill dies.
    void OnInit(Hook) override { unit->OnDead += {this, &WighardSkill3::HandleOnDie}; }
    bool IsUsable() const override { return canSkill; }
    void OnTriggerEvent(AnimationEventType event) override {
        // Without a hero there is no place to summon to. Returning before canSkill is cleared
        // leaves the skill available.
        if (event != AnimationEventType::skill || !Player()) return;
        canSkill = false;
        // Starts at the hero's x but at Wighard's height, so a jumping hero does not lift the
        // clone. With the hero at (10, 4), Wighard at y = 0 and ofset 3, the way checked against
        // the walls runs from (10, 0) to (13, 0).
        Vector2 hero(Player()->Position().x, unit->Position().y),
            place = UnitWalls::StopMove(hero, hero + Vector2(ofset, 0), 0.5f);
        Ref<DynamicUnit> spawned =
            UnitManager::Instance()->SpawnUnit(TeamType::Enemy, UnitType::Wighard, place, {.level = unit->Level()});
        unitClone = spawned.As<Wighard>();
        if (unitClone) MakeClone(*unitClone);
    }

    // Copies the stats that Wighard has at this moment, so a clone summoned later in the fight can
    // be stronger than an earlier one.
    void MakeClone(Wighard& clone) {
        clone.SetDamage(unit->Damage());
        clone.SetArmor(unit->Armor());
        clone.SetResistance(unit->Resistance());
        clone.SetMaxHealth(unit->MaxHealth() * healthPercent / 100);
        clone.SetHealth(unit->MaxHealth());
        // Besides the attacks, this keeps the clone from summoning a clone of his own.
        clone.unitSkill->SetDisableAllSkillActive();
        clone.OnDead += {this, &WighardSkill3::HandleEnemyCloneOnDead};
        clone.ChangeMaterial(true);
        // Turns on the clone's branches in Wighard. It comes before SetAnimation, which must
        // already know that this is the clone.
        clone.classType = UnitClassType::Normal;
        clone.SpawnHealthBar(*healthBarEffect);
        clone.SetAnimation(AnimationType::appear_type_5);
        // One step in front of the boss or behind him, so that the two figures do not share an
        // order: beside a boss at 20, the clone gets 21 or 19.
        clone.SetOrderLayer(unit->unitAnimation->animator->order + (CosmeticRandom::Below(2) == 0 ? 1 : -1));
        clone.Get<ParalyzeEnemy>()->canParalyze = false;
        // The clone entered as a boss, and may have taken over the boss's health bar and place in the camera's group.
        BattleEventManager::UpdateHealthEnemy(*unit);
        AddTargetGroupUnit& group = *unit->Get<AddTargetGroupUnit>();
        group.RemoveUnitInTarget();
        group.AddUnitToTarget();
    }
    // The wait starts here and not at the summon, so there is no new clone while the old one
    // lives.
    void HandleEnemyCloneOnDead() { Invoke(&WighardSkill3::AllowSummon, timeColdow); }
    void AllowSummon() { canSkill = true; }
    void HandleOnDie(const Hit& hit) {
        // Empty as long as nothing has been summoned. That is also the case for the clone's own
        // copy of this skill.
        if (!unitClone) return;
        // Ten times his maximum health is far more than he can have left. The damage and attack
        // types are those of the hit that killed Wighard.
        unitClone->DoDead({.damage = unitClone->MaxHealth() * 10,
                           .damageType = hit.damageType,
                           .attackType = hit.attackType,
                           .attacker = unit,
                           .victim = unitClone.Get()});
    }
};

// Grabs and lifts the hero, and throws the hero backwards.
struct COMPONENT(WighardSkill4, ISkillActive) {
    FIELD(Ref<SceneObject>, FxBlood);
    FIELD(Ref<SceneObject>, target);  // the held hero follows this object
    FIELD(float, damagePercentLast, 60);
    Routine idleAfterHit, idleAfterMiss;

    void OnInit(Hook) override { FxBlood->SetActive(false); }
    // The skill ends itself through GoIdle, after one of its two timers.
    bool CanIdle() const override { return false; }
    void PlaySkill(Vector2 position) override {
        ISkillActive::PlaySkill(position);
        // This timer covers a grab that hit. After a miss, isHitBox is false and it does nothing;
        // Grab then starts the shorter idleAfterMiss.
        idleAfterHit = Delay(GetTimeOut(), {this, &WighardSkill4::IdleIfHit});
    }
    void OnHitBox(DynamicUnit& victim) override {
        if (indexHitBox == 0) victim.TakeDamage({totalDamage(), DamageType::Physic, AttackType::Skill_4, unit});
        if (indexHitBox == 1) victim.TakeDamage({totalDamage2(), DamageType::Magic, AttackType::Skill_4, unit});
    }
    void OnTriggerEvent(AnimationEventType event) override {
        if (!IsPlayAnimation()) return;
        if (event == AnimationEventType::back_to_idle) Grab();
        // A hero who was not caught, or who has been freed since, is not thrown.
        if (event == AnimationEventType::skill && Player() && Player()->isHolding) Throw(*Player());
        if (event == AnimationEventType::move) DoMove(indexMove);
    }
    // Stops the timers, which would otherwise end a paralysis or the next skill.
    void OnCancel(Hook) override {
        idleAfterHit.Stop();
        idleAfterMiss.Stop();
    }

    // Catches the hero if the hit box has touched and nothing protects the hero. In all other
    // cases it plays skill_4_1 and goes idle when that animation is over.
    void Grab() {
        DynamicUnit* hero = Player();
        if (!isHitBox || !hero || hero->Immune() || !hero->CanKnockout() || !hero->IsLayerUnit()) {
            unit->SetAnimation(AnimationType::skill_4_1);
            idleAfterMiss = Delay(unit->GetAnimationTime(AnimationType::skill_4_1), {this, &WighardSkill4::GoIdle});
            return;
        }
        hero->SetIsHolding(true, {.transformHolding = target, .timeAuto = 6, .animationType = AnimationType::holding});
        // Off and on again, so that the effect starts from the beginning.
        FxBlood->SetActive(false);
        FxBlood->SetActive(true);
    }
    // Ends the hold first, since a held hero follows target and would not stay where the throw
    // puts the hero. A hero who has become immune is let go without damage.
    void Throw(DynamicUnit& hero) {
        hero.SetIsHolding(false);
        if (hero.Immune()) {
            hero.DoIdle(true);
            return;
        }
        // Three units behind Wighard's facing, and down to his height: a hero at x = 10 lands at 7
        // if he faces right.
        hero.SetPosition({hero.Position().x - 3 * unit->Direction().x, unit->Position().y});
        DoKnock(hero, 0);
        // damagePercentLast is out of 100: with 60, a damage of 500 gives a hit of 300.
        hero.TakeDamage({unit->Damage() * damagePercentLast / 100, DamageType::Physic, AttackType::Skill_4, unit});
    }
    void IdleIfHit() {
        if (isHitBox) GoIdle();
    }
    void GoIdle() { unit->DoIdle(true); }
};
