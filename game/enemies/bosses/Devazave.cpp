/*
 * Plays a boss who fights mostly at range, driven by animation events: her own handler aims and
 * fires the bolts, while the skills react to their events, timers and hit boxes. Skills that shoot
 * or chase reach her through devazave and use her Fire, TowardsTarget and Follow; the last two
 * expect the caller to have checked the target or the player. Delayed shots check the target again
 * when they come, since it can be gone by then. The blind combo also needs positionStart, which
 * OnInit records.
 */
#include <algorithm>
#include <array>

#include "engine/core/Templates.hpp"
#include "engine/drawing/Camera.hpp"
#include "game/battle/hud/BattleSceneManager.hpp"
#include "game/combat/GamePlayUtility.hpp"
#include "game/combat/bullets/ArrowBullet.hpp"
#include "game/combat/skills/ISkillActive.hpp"
#include "game/core/MathUtility.hpp"
#include "game/enemies/base/NormalEnemy.hpp"
#include "game/items/DataUtility.hpp"

// A ranged boss. Her normal attack aims three lances at the hero and fires a bolt for each event "attack".
struct COMPONENT(Devazave, NormalEnemy) {
    FIELD(float, damagePercent, 0.7f);  // damage of a bolt, as a fraction of Damage
    FIELD(Ref<SceneObject>, attackPos);
    FIELD(Ref<SceneObject>, attack0);  // attack0 to attack2: the lances, which turn towards the hero
    FIELD(Ref<SceneObject>, attack1);
    FIELD(Ref<SceneObject>, attack2);
    Vector2 positionStart;
    bool IsUpdateRotationAttack = false;

    Vector2 BulletPosition() const override { return attackPos->Position(); }
    void PlayUnitDisable() override {}  // nothing to hide: she vanishes during her death animation

    void OnInit(Hook) override { positionStart = Position(); }
    void OnUpdate(Hook) override {
        // Checked on each update, so that the lances also vanish when the attack is interrupted.
        for (SceneObject* point : AimPoints()) point->SetActive(IsAnimation(attack));
        if (IsUpdateRotationAttack) Aim();
    }
    void HandleOnAnimationEvent(AnimationType type, AnimationEventType event) override {
        NormalEnemy::HandleOnAnimationEvent(type, event);
        if (!IsAnimation(attack)) return;
        // From hold_on to hold_off the lances follow the hero on each update; afterwards they keep
        // their angle until a shot aims them again.
        if (event == AnimationEventType::hold_on) IsUpdateRotationAttack = true;
        if (event == AnimationEventType::hold_off) IsUpdateRotationAttack = false;
        if (event != AnimationEventType::attack) return;
        Aim();
        // TowardsTarget needs a target. The end point lies 30 units away in the target's
        // direction, not at the target itself, so a bolt that is dodged flies on.
        if (target)
            Fire(*bullet, BulletPosition(), TowardsTarget(BulletPosition(), 30), {this, &Devazave::HandleOnBulletTrigger});
    }

    // Changes only the horizontal speed and keeps the vertical one, so that a fall is not
    // interrupted. The player must exist.
    void Follow(float speed) { SetVelocity({Player()->Position().x > Position().x ? speed : -speed, GetVelocity().y}); }
    // Returns the point at the given distance from start on the line through the middle of the
    // target, which must exist. From (0, 0) with the middle at (3, 4), a distance of 30 gives (18,
    // 24).
    Vector2 TowardsTarget(Vector2 start, float distance) const {
        return start + (target->MiddlePosition() - start).Normalized() * distance;
    }
    // All bullets of Devazave end at the first unit that they hit.
    IBullet& Fire(const IBullet& kind, Vector2 start, Vector2 end, Action<IBullet&, DynamicUnit*> onEnter) {
        return GamePlayUtility::GetAndInitBullet(kind,
                                                 {.attacker = this,
                                                  .startPosition = start,
                                                  .endPosition = end,
                                                  .onEnter = std::move(onEnter),
                                                  .canTriggerFinish = true});
    }

private:
    std::array<SceneObject*, 3> AimPoints() const { return {attack0.Get(), attack1.Get(), attack2.Get()}; }
    void Aim() {
        if (!Player()) return;
        for (SceneObject* point : AimPoints()) {
            // Facing left, Direction().x is -1: a hero 4 units to the left gives way.x = -4, which
            // becomes 4. The local rotation is thus the same as for a hero 4 units to the right
            // when she faces right.
            Vector2 way = Player()->Position() - point->Position();
            // Corrects the rotation, since the parent is mirrored with Devazave.
            point->SetLocalRotation(Transform{way.x * Direction().x, way.y}.Degrees());
        }
    }
    void HandleOnBulletTrigger(IBullet&, DynamicUnit* victim) {
        victim->TakeDamage({Damage() * damagePercent, DamageType::Magic, attackType, this, true});
    }
};

// The blood chase: Devazave dissolves ("skill_0"), follows the hero ("skill_0_2") and slashes ("skill_0_1").
struct COMPONENT(DevazaveSkill0, ISkillActive) {
    OWNER(Devazave, devazave);
    FIELD(Ref<const IEffect>, bleedEffect);
    FIELD(float, burn_damage_percent, 20);  // damage of each bleeding tick, in percent of the skill's damage
    FIELD(float, followSpeed, 20);
    FIELD(float, timeOut, 5);
    FIELD(Ref<const SceneObject>, bloodEffectPrb);
    float rate = 0, time = 0;  // chance and duration of the bleeding
    bool canUpdate = false;    // true during the chase
    // Seconds left of the chase; PlaySkill sets it to timeOut.
    float tmpTime = 0;

    void OnSetData(Hook) override {
        rate = GetValue(CustomStatKeyType::rate);
        time = GetValue(CustomStatKeyType::time);
    }
    bool CanIdle() const override { return false; }
    // Makes room for the chase, which lasts up to 5 seconds with the default timeOut.
    float GetTimeOut() const override { return ISkillActive::GetTimeOut() + 5; }

    void PlaySkill(Vector2 position) override {
        ISkillActive::PlaySkill(position);
        StopAI();
        tmpTime = timeOut;
        // Blood that is still there from an earlier chase is used again, so that there are never
        // two copies.
        if (!bloodEffect) bloodEffect = Templates::Copy(*bloodEffectPrb, unit->Object());
        chaseStart = Delay(unit->GetAnimationTime(AnimationType::skill_0), {this, &DevazaveSkill0::StartChase});
    }
    void OnUpdate(Hook) override {
        // While the game stands still, the chase neither moves nor ends.
        if (!canUpdate || Clock::scale == 0) return;
        tmpTime -= Clock::delta;
        if (Player()) devazave->Follow(followSpeed);
        // The slash comes once the hero is within 3.5 units, when tmpTime runs out or when there
        // is no player. With the hero staying 10 units away, the chase goes on for 5 seconds by
        // default.
        if (tmpTime > 0 && Player() && (Player()->Position() - unit->Position()).Length() > 3.5f) return;
        canUpdate = false;
        unit->SetAnimation(AnimationType::skill_0_1);
        unit->SetCanAI(true);
        RemoveBlood();
        MakeVulnerable();
    }
    void OnHitBox(DynamicUnit& victim) override {
        victim.TakeDamage({totalDamage(), DamageType::Physic, AttackType::Skill_2, unit});
        // With a total damage of 200 and the default of 20 percent, each tick deals 40.
        float tick = totalDamage() * burn_damage_percent / 100;
        if (MathUtility::GetBool(rate))
            GamePlayUtility::GetAndInitEffect(*bleedEffect,
                                              {.attacker = unit, .victim = victim, .duration = time, .damage = tick});
        DoKnock(victim, 0);
    }
    // Does not stop a running chase unless Devazave is dead.
    void OnCancel(Hook) override {
        chaseStart.Stop();
        MakeVulnerable();
        if (unit->isDead) canUpdate = false;
        // A chase that goes on keeps its blood, which OnUpdate removes at the slash. If the skill
        // is cancelled before the chase has begun, the blood goes at once.
        if (!canUpdate) RemoveBlood();
    }

private:
    void StartChase() {
        canUpdate = true;
        unit->SetAnimation({AnimationType::skill_0_2, false, false});
        // MakeVulnerable takes back both this and the layer, at the slash or when the skill is
        // cancelled.
        unit->SetIsImmortal(true, 3);
        unit->SetLayerDie(3);
    }
    void MakeVulnerable() {
        unit->SetImmortal(false);
        unit->SetLayer(LayerConstants::Unit);
    }
    void RemoveBlood() {
        if (bloodEffect) bloodEffect->Destroy();
    }
    Ref<SceneObject> bloodEffect;
    Routine chaseStart;
};

// Marks a point behind Devazave and one in front of her, and fires a bullet from each. Below 60 % health, she fires twice. The
// damage grows with the hero's distance.
struct COMPONENT(DevazaveSkill1, ISkillActive) {
    OWNER(Devazave, devazave);
    FIELD(Vector2, skillRangeOffset);
    FIELD(Ref<const IEffect>, preVFX);
    FIELD(Ref<const IBullet>, bullet);
    FIELD(Ref<const IBullet>, bullet2);
    FIELD(float, timeDelay, 0.75f);   // seconds until the second volley, which only comes below 60 % health
    FIELD(float, maxSpaceSkill, 45);  // the distance at which the damage is tripled
    Vector2 posRight, posLeft;
    // Where Devazave stood at the first volley; the damage of both volleys is measured from here,
    // even if she moves before they hit.
    float startX = 0;

    void PlaySkill(Vector2 position) override {
        ISkillActive::PlaySkill(position);
        DoMove(0, false);
    }
    void OnTriggerEvent(AnimationEventType event) override {
        if (!IsPlayAnimation()) return;
        if (event == AnimationEventType::skill_1) {
            // The point stays where it was marked: the bullets of both volleys start there,
            // wherever Devazave has gone since.
            posRight = unit->GetCustomUnitPosition(-skillRangeOffset.x, skillRangeOffset.y);
            preRight = GamePlayUtility::GetAndInitEffect(*preVFX, {.position = posRight});
        } else if (event == AnimationEventType::skill_2) {
            posLeft = unit->GetCustomUnitPosition(skillRangeOffset.x, skillRangeOffset.y);
            preLeft = GamePlayUtility::GetAndInitEffect(*preVFX, {.position = posLeft});
        } else if (event == AnimationEventType::skill_3) {
            // The marks are removed before the target is checked, so that they also go when there
            // is nobody to shoot at.
            if (preRight) preRight->Dispose();
            if (preLeft) preLeft->Dispose();
            if (!unit->target) return;
            startX = unit->Position().x;
            FireVolley();
            if (unit->HealthPercent() < 0.6f) Delay(timeDelay, {this, &DevazaveSkill1::FireVolley});
        }
    }
    void OnHitBox(DynamicUnit& victim) override { DoKnock(victim, 1); }

private:
    void FireVolley() {
        // The second volley comes timeDelay seconds after the first, when Devazave may be dead or
        // without a target.
        if (unit->isDead || !unit->target) return;
        // The two bullets have different end points: this one aims at the middle of the target,
        // the other at its position.
        devazave->Fire(*bullet, posRight, unit->target->MiddlePosition(),
                       {this, &DevazaveSkill1::HandleOnBulletAirAttackTrigger});
        devazave->Fire(*bullet2, posLeft, unit->target->Position(), {this, &DevazaveSkill1::HandleOnBulletAirAttackTrigger});
    }
    void HandleOnBulletAirAttackTrigger(IBullet&, DynamicUnit* victim) {
        float distance = Player() ? std::abs(Player()->Position().x - startX) : 0;
        // Grows from 1 at no distance to 3 at maxSpaceSkill and stays there: with the default of
        // 45, a hero 22.5 units away takes 1 + 45 / 45 = 2 times the damage, and one 60 units away
        // takes 3 times.
        float factor = std::min(3.f, 1 + 2 * distance / maxSpaceSkill);
        victim->TakeDamage({factor * unit->Damage(), DamageType::Magic, AttackType::Skill_0, unit});
        DoKnock(*victim, 0);
    }
    Ref<IEffect> preRight, preLeft;
};

// Base class of the skills that shoot several times.
struct COMPONENT_BASE(DevazaveVolley, ISkillActive) {
    OWNER(Devazave, devazave);
    FIELD(int, totalBullet, 4);
    FIELD(float, timeBetween2Bullet);  // also the time before the first shot

    void OnCancel(Hook) override { lastShot.Stop(); }  // cancels only the last shot; the others still come

protected:
    // Called once for each shot, after a delay, so it must check for itself that there is still a
    // target.
    virtual void SpawnBullet() = 0;
    void BeginVolley() {
        if (totalBullet < 1) return;
        // With 4 bullets and 0.2 s between them, this loop plans the shots at 0.2, 0.4 and 0.6 s,
        // and lastShot follows at 0.8 s.
        for (int i = 1; i < totalBullet; i++) Delay(timeBetween2Bullet * float(i), {this, &DevazaveVolley::SpawnBullet});
        lastShot = Delay(timeBetween2Bullet * float(totalBullet), {this, &DevazaveVolley::SpawnBullet});
    }

private:
    Routine lastShot;
};

// Arrows from the edges of the view, each of which heals Devazave when it hits.
struct COMPONENT(DevazaveSkill2, DevazaveVolley) {
    FIELD(Ref<const IBullet>, bullet);
    FIELD(float, lifeStealPercent, 5);

    void OnTriggerEvent(AnimationEventType event) override {
        if (event == AnimationEventType::skill_2 && IsPlayAnimation()) BeginVolley();
    }

private:
    void SpawnBullet() override {
        const Vector2 edges[] = {{1, 0.5f}, {1, 1}, {0, 0.5f}, {0, 1}};
        // Worked out anew for each arrow, so that it starts at the edge of the view as it is then,
        // even if the camera has moved since the skill began.
        Vector2 start = Camera::FromViewport(edges[MathUtility::Random(0, 4)]);
        if (!unit->target) return;
        devazave->Fire(*bullet, start, devazave->TowardsTarget(start, 2 * range),
                       {this, &DevazaveSkill2::HandleOnBulletAirAttackTrigger});
    }
    void HandleOnBulletAirAttackTrigger(IBullet&, DynamicUnit* victim) {
        // The arrows share the damage of the skill: a total of 400 with 4 arrows makes 100 for
        // each hit.
        victim->TakeDamage({totalDamage() / float(totalBullet), DamageType::Physic, AttackType::Skill_0, unit});
        // The healing depends on Damage, not on what the arrow dealt: 5 percent of 1000 restore
        // 50. An arrow can still hit after Devazave has died, and must not heal her then.
        if (!unit->isDead) unit->DoLifeSteal(unit->Damage() * lifeStealPercent / 100);
        DoKnock(*victim, 0);
    }
};

// Devazave steps back and releases short-lived homing bullets.
struct COMPONENT(DevazaveSkill3, DevazaveVolley) {
    FIELD(Ref<const ArrowBullet>, bullet);
    FIELD(float, timeAutoDestroyBullet, 1);
    FIELD(float, rangeMinMove, 5);  // Devazave is pushed by moveDatas[0] if the hero is nearer, else by moveDatas[1]

    void PlaySkill(Vector2 position) override {
        ISkillActive::PlaySkill(position);
        // Without a player, the first push is used, as for a near hero.
        DoMove(Player() && (Player()->Position() - unit->Position()).Length() > rangeMinMove ? 1 : 0, false);
    }
    void OnTriggerEvent(AnimationEventType event) override {
        if (event == AnimationEventType::skill_3 && IsPlayAnimation()) BeginVolley();
    }

private:
    void SpawnBullet() override {
        if (!unit->IsValidTarget() || !unit->target) return;
        Vector2 start = unit->BulletPosition();
        IBullet& shot = devazave->Fire(*bullet, start, devazave->TowardsTarget(start, 2 * range),
                                       {this, &DevazaveSkill3::HandleOnBulletAirAttackTrigger});
        // The cast relies on Fire returning a bullet of the same type as the one passed in, which
        // is an ArrowBullet. If the field's type changes, this line must change too.
        static_cast<ArrowBullet&>(shot).timeRemain = timeAutoDestroyBullet;
        // Direction().x is -1 when Devazave faces left, which mirrors the bullet across its
        // height.
        shot.Object().SetLocalScale({1, unit->Direction().x});
    }
    void HandleOnBulletAirAttackTrigger(IBullet&, DynamicUnit* victim) {
        DealBlow(*victim, DamageType::Magic, AttackType::Skill_0);
    }
};

// The blind combo, below half health: Devazave hides the view and plays four of six moves in a random order.
struct COMPONENT(DevazaveSkill4, ISkillActive) {
    using enum AnimationType;
    OWNER(Devazave, devazave);
    FIELD(float, timeFx, 1.2f);
    FIELD(float, timeDelayFx, 1.2f);
    FIELD(Ref<SceneObject>, FxTrail);
    FIELD(float, timeFadeBlind, 0.5f);
    // PlaySkill shuffles this list and plays the first four entries. The order is kept, because
    // OnTriggerEvent looks up the second and fourth moves in it.
    std::vector<AnimationType> animationTypes{skill_4_1_1, skill_4_1_2, skill_4_1_3, skill_4_1_4, skill_4_1_5, skill_4_1_6};

    void OnSetData(Hook) override { FxTrail->SetActive(false); }
    bool IsUsable() const override { return unit->HealthPercent() < 0.5f; }
    bool CanIdle() const override { return false; }
    float GetTimeOut() const override { return ISkillActive::GetTimeOut() + 5; }

    void PlaySkill(Vector2 position) override {
        ISkillActive::PlaySkill(position);
        unit->UpdateFlip();
        animationTypes = DataUtility::Shuffle(animationTypes);
        // The moves and the closing skill_4_2 are queued, so that each starts when the one before
        // it has ended.
        for (size_t i = 0; i < 4; i++) unit->AddAnimation({animationTypes[i], false, false});
        unit->AddAnimation(skill_4_2);

        float timeEndSkill = 0;  // always the total of these six parts, whichever moves were chosen above
        for (AnimationType part : {skill_4, skill_4_1_1, skill_4_1_2, skill_4_1_3, skill_4_1_4, skill_4_2})
            timeEndSkill += unit->GetAnimationTime(part);
        unit->SetLayerDie(timeEndSkill);
        if (auto hud = BattleSceneManager::Instance()) hud->SetActiveBlind(timeEndSkill, timeFadeBlind);
        trail = ShowTrail();
    }
    void OnTriggerEvent(AnimationEventType event) override {
        AnimationType playing = unit->AnimationTypeCurrent();
        // Lets through only events of skill_4 and of the six moves; those of the closing skill_4_2
        // are ignored.
        if (playing != skill_4 && std::ranges::count(animationTypes, playing) == 0) return;
        // Brings Devazave back to the place where she first appeared, so that the moves start from
        // a known point.
        if (event == AnimationEventType::move) unit->SetPosition(devazave->positionStart);
        // Indexes 1 and 3 are the second and fourth moves of this round, not fixed animations: if
        // the shuffled list begins with skill_4_1_3, skill_4_1_1, skill_4_1_6, skill_4_1_2, she
        // flips in skill_4_1_1 and skill_4_1_2.
        if (event == AnimationEventType::detect_flip && (playing == animationTypes[1] || playing == animationTypes[3]))
            unit->FlipUnit();
    }
    void OnHitBox(DynamicUnit& victim) override { DealBlow(victim, DamageType::Physic, AttackType::Skill_2); }
    void OnCancel(Hook) override {
        trail.Stop();
        // The routine may have been stopped between its two waits, with the trail still visible.
        FxTrail->SetActive(false);
        unit->SetLayer(LayerConstants::Unit);
        if (auto hud = BattleSceneManager::Instance()) hud->SetDeactiveBlind(0.3f);
    }

private:
    // With the default times, the trail is visible from 1.2 to 2.4 seconds after the start of the
    // skill.
    Routine ShowTrail() {
        co_await Seconds(timeDelayFx);
        FxTrail->SetActive(true);
        co_await Seconds(timeFx);
        FxTrail->SetActive(false);
    }
    Routine trail;
};

// Three strikes of increasing strength.
struct COMPONENT(DevazaveSkill5, ISkillActive) {
    FIELD(float, damagePercent0, 50);
    FIELD(float, damagePercent1, 100);
    FIELD(float, damagePercent2, 200);

    void OnHitBox(DynamicUnit& victim) override {
        const float percents[] = {damagePercent0, damagePercent1, damagePercent2};
        // indexHitBox selects the strike: with Damage 300, the defaults deal 150, 300 and 600. An
        // index outside 0 to 2 counts as 50 percent, which also keeps the array access within
        // bounds.
        float percent = indexHitBox >= 0 && indexHitBox < 3 ? percents[indexHitBox] : 50;
        victim.TakeDamage({percent * unit->Damage() / 100, DamageType::Magic, AttackType::Skill_2, unit});
        DoKnock(victim, 0);
    }
};
