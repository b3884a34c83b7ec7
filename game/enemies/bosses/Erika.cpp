/*
 * Runs a hovering boss and her six skills, driven mainly by animation events: PlaySkill prepares a
 * skill, and the event handlers then move her, spawn effects and bullets or start timers. Several
 * skills hand control back through Erika::Ascend, whose climb ends by setting the flag that
 * CanSkill tests. Timers and coroutines outlive the call that started them, so callbacks that need
 * the hero look up Player() again, and several are kept in Routine members for OnCancel to stop.
 * The thorn rain and the blinks take their places from the PositionErikaSkill4 singleton and spawn
 * nothing when it is absent.
 */
#include "game/battle/BattleStartData.hpp"
#include "game/combat/GamePlayUtility.hpp"
#include "game/combat/skills/ISkillActive.hpp"
#include "game/core/MathUtility.hpp"
#include "game/core/SceneSingleton.hpp"
#include "game/enemies/base/EnemyShots.hpp"
#include "game/enemies/base/FlyableEnemy.hpp"

// The positions for two of Erika's skills, the thorn rain and the blink barrage. Her arena contains them: MapGD/Bosses/Erika.
struct COMPONENT(PositionErikaSkill4, SceneSingleton<PositionErikaSkill4>) {
    FIELD(std::vector<Ref<SceneObject>>, positions);  // the places of blinks 0 to 3, and of the final blast
    FIELD(std::vector<Ref<SceneObject>>, Fxblink);    // effects of blinks 1 to 3
    FIELD(Ref<SceneObject>, skill2Pos);               // the thorns start at the height of this object
};

// A boss that hovers and shoots volleys of three orbs. She uses no skill until she has climbed to her flying height for the
// first time.
struct COMPONENT(Erika, FlyableEnemy) {
    CHILD(SceneObject, target_fx_attack);
    FIELD(MoveData, moveData);  // push during the animation "appear_end"
    // Gate for CanSkill. It is set when a climb completes, or by SetAnimation just before it
    // starts the first climb, and nothing sets it back to false.
    bool endStartUp = false;

    void OnInit(Hook) override {
        // In Survival the first climb starts by timer, without waiting for the first change out of
        // idle that SetAnimation looks for.
        if (BattleStartData::Instance().gameMode == GameMode::Survival) Delay(1.5, {this, &Erika::Ascend});
    }
    Vector2 BulletPosition() const override { return target_fx_attack->Position(); }
    bool CanSkill() const override { return FlyableEnemy::CanSkill() && endStartUp; }
    bool CanKnockout() const override { return false; }
    void Ascend() { MoveSky({}); }
    // EndStartUp is appended to whatever the caller passes, so a climb started by any route opens
    // the skill gate. Setting the flag again on later climbs changes nothing.
    void MoveSky(Action<> callback) override {
        callback += {this, &Erika::EndStartUp};
        FlyableEnemy::MoveSky(std::move(callback));
    }
    void EndStartUp() { endStartUp = true; }
    void SetAnimation(AnimationRequest request) override {
        // IsAnimation tests the animation still playing, since the request reaches the base class
        // only on the next line. The flag is exchanged before Ascend runs, so if the climb itself
        // changes the animation, the nested call finds it set and does not start a second climb.
        if (IsAnimation(idle) && !std::exchange(endStartUp, true)) Ascend();
        FlyableEnemy::SetAnimation(std::move(request));
    }
    void HandleOnAnimationEvent(AnimationType type, AnimationEventType event) override {
        FlyableEnemy::HandleOnAnimationEvent(type, event);
        if (type == appear_end && event == AnimationEventType::move) DoMoveAddForce(moveData);
        if (event != AnimationEventType::attack) return;
        // One attack event gives the whole volley: shots follow it by 0, 0.3 and 0.6 seconds.
        for (double delay : {0.0, 0.3, 0.6}) Delay(delay, {this, &Erika::Shoot});
    }
    void Shoot() { EnemyShots::Orb(*this, 1); }
};

// Blood drain: Erika lands at a distance and sends a stream along the ground. It stuns a hero whom it catches, and heals Erika.
struct COMPONENT(ErikaSkill0, ISkillActive) {
    OWNER(Erika, erika);
    // Length of the drain in seconds. The number of ticks comes from the size of `drains`, one per
    // second, so the two must be changed together: with 3, the ticks at 1, 2 and 3 seconds just
    // fill the drain.
    FIELD(float, timeSkill, 3);
    FIELD(Ref<SceneObject>, customRender);  // Erika's figure during the drain
    FIELD(Ref<SceneObject>, bloodPos);      // start of the stream
    FIELD(Ref<SceneObject>, target);        // moved so that `hitbox`, the end of the stream, is at the hero
    FIELD(Ref<SceneObject>, hitbox);
    FIELD(Ref<const IEffect>, muzzle);
    FIELD(Ref<const IEffect>, contactFX);
    FIELD(Ref<const IEffect>, bloodloopFX);
    FIELD(Ref<const IEffect>, bloodloopFX_Int);
    FIELD(Ref<const IEffect>, bloodFX);      // effect of the stream; its image is 1 m long
    FIELD(Ref<const IEffect>, bloodArmObj);  // effect at Erika's hand; its image is 2 m long
    Ref<IEffect> fxCache, stream, bloodloopFXPlayer;
    // Tells the two courses of the skill apart. After a catch, the timer `secondPhase` ends the
    // drain; after a miss, the end of the animation does.
    bool isHitboxPlayer = false;
    std::array<Routine, 3> drains;
    Routine secondPhase, follow;

    bool CanIdle() const override { return false; }
    // Covers the longer course, with a catch: opening, drain, closing. With animations of 1 and
    // 0.8 seconds and a drain of 3, the result is 4.8 seconds.
    float GetTimeOut() const override {
        return unit->GetAnimationTime(AnimationType::skill_0) + timeSkill + unit->GetAnimationTime(AnimationType::skill_0_2);
    }
    void PlaySkill(Vector2 position) override {
        isHitboxPlayer = false;
        unit->SetCanAI(false, 5);
        ISkillActive::PlaySkill(position);
    }
    void OnTriggerEvent(AnimationEventType event) override {
        using enum AnimationType;
        if (!Player() || !(unit->IsAnimation(skill_0) || unit->IsAnimation(skill_0_1) || unit->IsAnimation(skill_0_2))) return;
        if (event == AnimationEventType::fall) {
            // She is first put on the ground at the hero's x, because GetPositionTeleport is given
            // the unit and should start from there. UpdateFlip comes last so that she turns
            // according to her final place.
            unit->SetPosition({Player()->Position().x, GamePlayUtility::GetPositionGround(*unit).y});
            unit->SetPosition(GamePlayUtility::GetPositionTeleport(*unit, 10));
            unit->UpdateFlip();
        }
        if (event != AnimationEventType::skill_0) return;
        SpawnAtHand(*muzzle);
        // Kept in fxCache before AimStream runs, which stretches it to the hero's distance.
        fxCache = SpawnAtHand(*bloodArmObj, 0.6f);
        AimStream();
    }
    IEffect& SpawnAtHand(const IEffect& from, float duration = -1) {
        IEffect& effect = GamePlayUtility::GetAndInitEffect(from, {.duration = duration});
        // The parent must be set first, as the zero local position is relative to it. The effect
        // then sits on bloodPos and moves with it.
        effect.Object().SetParent(*bloodPos);
        effect.Object().SetLocalPosition({});
        return effect;
    }
    // Needs a living reference from Player(); both callers check it first. Only x is corrected.
    // With Erika at 2, `hitbox` at 4 and the hero at 10, `target` shifts by 6 and the length is 8,
    // so the stream is scaled to 8 and the arm, whose image is twice as long, to 4.
    void AimStream() {
        float heroX = Player()->Position().x;
        target->SetPosition(target->Position() + Vector2(heroX - hitbox->Position().x, 0));
        float length = std::abs(heroX - unit->Position().x);
        if (stream) stream->Object().SetLocalScale({length, 1});
        if (fxCache) fxCache->Object().SetLocalScale({length / 2, 1});
    }
    Vector2 AboveHero() const { return Player()->Position() + Vector2(0, 2.5f); }

    void OnHitBox(DynamicUnit& victim) override {
        if (!Player()) return;
        // Clears what an earlier catch left behind. It also hides customRender, so it has to run
        // before the figure is shown.
        EndStream();
        customRender->SetActive(true);
        isHitboxPlayer = true;
        stream = SpawnAtHand(*bloodFX, timeSkill);
        GamePlayUtility::GetAndInitEffect(*contactFX, {.position = AboveHero()});
        SpawnAtHand(*bloodloopFX_Int, timeSkill);
        bloodloopFXPlayer = GamePlayUtility::GetAndInitEffect(
            *bloodloopFX, {.duration = timeSkill, .position = AboveHero(), .isLeft = unit->IsLeft()});
        // The effect must be stored before this, because the loop in FollowHero ends as soon as
        // bloodloopFXPlayer is empty.
        follow = FollowHero();
        unit->SetAnimation({AnimationType::skill_0_1, true, false});
        // Runs a second time because `stream` exists only now and the hero may have moved since
        // the skill event.
        AimStream();
        for (size_t i = 0; i < drains.size(); i++) drains[i] = Delay(double(i + 1), {this, &ErikaSkill0::Drain});
        secondPhase = Delay(timeSkill, {this, &ErikaSkill0::SecondPhase});
        victim.DoStun(timeSkill, unit.Get());
        Player()->SetVelocity({});
    }
    // Keeps the effect above the hero for the first half second of the drain. The hero and the
    // effect are tested again after every frame, as either can vanish during the wait.
    Routine FollowHero() {
        for (float elapsed = 0; elapsed < 0.5f && Player() && bloodloopFXPlayer; elapsed += Clock::delta) {
            bloodloopFXPlayer->SetPosition(AboveHero());
            co_await NextFrame();
        }
    }
    // The heal does not depend on the hero: it is passed on even if Player() is gone. If
    // totalDamage() gives 40, three ticks pass 120 to DoLifeSteal.
    void Drain() {
        unit->DoLifeSteal(totalDamage());
        if (Player()) Player()->TakeDamage({totalDamage(), DamageType::Pure, AttackType::Skill_0, unit});
    }
    void HandleCompleteAnimation() override {
        if (!isHitboxPlayer) SecondPhase();
    }
    // Closes both courses. The knock is dealt only after a catch, and the climb waits for the
    // closing animation to play out.
    void SecondPhase() {
        EndStream();
        unit->SetAnimation(AnimationType::skill_0_2);
        if (isHitboxPlayer && Player()) DoKnock(*Player(), 0);
        // The AI resumes at the end of the climb.
        Delay(unit->GetAnimationTime(AnimationType::skill_0_2), {*erika, &Erika::Ascend});
    }
    // The null checks matter on a miss or an early cancel, when no stream or loop effect has been
    // made.
    void EndStream() {
        customRender->SetActive(false);
        if (stream) stream->Dispose();
        if (bloodloopFXPlayer) bloodloopFXPlayer->Dispose();
    }
    // Without these stops, a cancelled drain would go on hurting the hero, and SecondPhase would
    // later replace whatever animation is then playing.
    void OnCancel(Hook) override {
        EndStream();
        follow.Stop();
        secondPhase.Stop();
        for (Routine& drain : drains) drain.Stop();
    }
};

// Raises three thorn pillars, each larger and farther away than the one before. The first appears where the target stood.
struct COMPONENT(ErikaSkill1, ISkillActive) {
    OWNER(Erika, erika);
    FIELD(Ref<const IBullet>, bulletPrefab);
    FIELD(Ref<const IEffect>, FxWarning);
    FIELD(float, timedelay);
    FIELD(float, timeDestroyFxWarning);
    std::array<Routine, 3> pillars;

    bool IsUsable() const override { return Player() && Player()->isGrounded; }
    void PlaySkill(Vector2 position) override {
        unit->StopMoveAll();
        ISkillActive::PlaySkill(position);
        // Brings her to the height of the hero, who stands on the ground when IsUsable passes. The
        // pillars take their y from her position.
        if (Player()) unit->SetPosition({unit->Position().x, Player()->Position().y});
    }
    void OnTriggerEvent(AnimationEventType event) override {
        if (!IsPlayAnimation()) return;
        if (event == AnimationEventType::fall) unit->ForceGround();
        if (event != AnimationEventType::skill_1 || !unit->target) return;
        Vector2 posFX(unit->target->Position().x, unit->Position().y);
        GamePlayUtility::GetAndInitEffect(*FxWarning, {.duration = timeDestroyFxWarning, .position = posFX});
        // Places and sizes are fixed here, so a hero who moves on is not followed. With a
        // timedelay of 0.5, the pillars rise after 0.5, 0.7 and 0.9 seconds, at 0, 2 and 4 units
        // along her direction, scaled 1, 1.3 and 1.6.
        for (size_t i = 0; i < pillars.size(); i++) {
            float step = float(i);
            pillars[i] = Delay(timedelay + 0.2f * step,
                               {this, &ErikaSkill1::Raise, posFX + unit->Direction() * (2 * step), 1 + 0.3f * step});
        }
    }
    void Raise(Vector2 start, float scale) {
        if (!Player()) return;
        IBullet& pillar = GamePlayUtility::GetAndInitBullet(*bulletPrefab,
                                                            {.attacker = unit,
                                                             .startPosition = start,
                                                             .endPosition = Player()->Position(),
                                                             .onEnter = {this, &ErikaSkill1::HandleOnEnter}});
        pillar.Object().SetLocalScale({scale, scale});
        // Set after initialisation so that the pillar stands upright whatever angle the line to
        // the hero would give.
        pillar.Object().SetRotation(0);
        pillar.Invoke(&IBullet::Dispose, 1);
    }
    void HandleOnEnter() {
        if (Player()) Player()->TakeDamage({totalDamage(), DamageType::Physic, AttackType::Skill_1, unit});
    }
    void HandleCompleteAnimation() override { erika->Ascend(); }
    void OnCancel(Hook) override {
        for (Routine& pillar : pillars) pillar.Stop();
    }
};

// Thorn rain: Erika flies to the hero and calls five rows of thorns, each with a few gaps.
struct COMPONENT(ErikaSkill2, ISkillActive) {
    OWNER(Erika, erika);
    FIELD(Ref<const IEffect>, fxPrefab);  // the warning before a thorn appears
    FIELD(Ref<const IBullet>, myBullet);
    FIELD(int, numberThorny, 20);
    FIELD(float, spaceThorny, 1.5f);
    FIELD(int, numberSpace, 3);
    FIELD(float, timedelay);
    // Written by Warn and read by Fall one timedelay later. The next Warn clears it after 1.5
    // seconds, so timedelay has to stay below that for a row to fall where it was announced.
    std::vector<float> positionX;  // x positions of the thorns in the latest row
    Routine waves;

    void PlaySkill(Vector2 position) override {
        ISkillActive::PlaySkill(position);
        unit->SetCanAI(false, GetTimeOut());
        if (!Player()) return;
        // The quotient below is a speed that makes the flight last about as long as the animation:
        // 12 units in 1.5 seconds give 8. The minimum of 0.1 keeps the speed above zero when she
        // is already at the hero.
        float distance = std::max((Player()->Position() - unit->Position()).Length(), 0.1f);
        unit->DoMoveSkill(Player()->Position() - Vector2(MathUtility::Random(-1.f, 1.f), 0),
                          distance / unit->GetAnimationTime(AnimationType::skill_2), {this, &ErikaSkill2::HandleOnArrive});
    }
    void HandleOnArrive() {
        // She can die during the flight, and then neither the animation nor the rain may start.
        if (unit->isDead) return;
        unit->SetAnimation({AnimationType::skill_2_1, false, true, 1, {*erika, &Erika::Ascend}});
        waves = Waves();
    }
    // With a timedelay of 0.5, the warnings come 0.8, 2.3, 3.8, 5.3 and 6.8 seconds after arrival,
    // and the thorns half a second after each. Player() is tested again before every row because
    // Warn dereferences it.
    Routine Waves() {
        co_await Seconds(0.3 + timedelay);
        for (int wave = 0; wave < 5 && Player(); wave++) {
            Warn();
            co_await Seconds(1.5);
        }
    }
    void Warn() {
        positionX.clear();
        // Centres the row on the hero's current x. With 20 thorns 1.5 apart, i - 10 runs from -10
        // to 9, so the offsets go from -15 to 13.5.
        for (int i = 0; i < numberThorny; i++)
            positionX.push_back(Player()->Position().x + float(i - numberThorny / 2) * spaceThorny);
        // Removes random thorns, leaving 17 of 20 with three gaps; neighbouring gaps join into a
        // wider one. The size is read anew each time because the row shrinks, and the test for
        // empty covers a numberSpace above numberThorny.
        for (int gap = 0; gap < numberSpace && !positionX.empty(); gap++)
            positionX.erase(positionX.begin() + MathUtility::Random(0, int(positionX.size())));
        auto arena = PositionErikaSkill4::Instance();
        if (!arena) return;
        for (float x : positionX)
            GamePlayUtility::GetAndInitEffect(*fxPrefab, {.position = Vector2(x, arena->skill2Pos->Position().y)});
        Delay(timedelay, {this, &ErikaSkill2::Fall, arena->skill2Pos->Position().y});
    }
    // The thorns drop straight down: x stays the same and the end lies 40 below the start, so from
    // a height of 12 they head for -28.
    void Fall(float height) {
        for (float x : positionX)
            GamePlayUtility::GetAndInitBullet(*myBullet,
                                              {.attacker = unit,
                                               .startPosition = Vector2(x, height),
                                               .endPosition = {x, height - 40},
                                               .onEnter = {this, &ErikaSkill2::HandleOnEnter}});
    }
    void HandleOnEnter() {
        if (Player()) Player()->TakeDamage({totalDamage(), DamageType::Magic, AttackType::Skill_1, unit});
    }
    // Ends the loop, so no further rows are announced. The fall that Warn has already scheduled is
    // not held in `waves`.
    void OnCancel(Hook) override { waves.Stop(); }
};

// Fires a curved bolt and steps back.
struct COMPONENT(ErikaSkill3, ISkillActive) {
    FIELD(Ref<const IBullet>, myBullet);
    FIELD(Ref<SceneObject>, spawnTransform);
    FIELD(Ref<const IEffect>, muzzle);

    void OnTriggerEvent(AnimationEventType event) override {
        if (!IsPlayAnimation()) return;
        // The step back and the bolt hang on separate events, so the animation sets their order,
        // and a missing hero holds back only the bolt.
        if (event == AnimationEventType::move_back) DoMove(0, false);
        if (event != AnimationEventType::skill_3 || !Player()) return;
        GamePlayUtility::GetAndInitEffect(*muzzle, {.position = spawnTransform->Position()});
        GamePlayUtility::GetAndInitBullet(*myBullet,
                                          {.attacker = unit,
                                           .startPosition = spawnTransform->Position(),
                                           .endPosition = Player()->MiddlePosition(),
                                           .onEnter = {this, &ErikaSkill3::HandleOnEnter},
                                           .canTriggerFinish = true});
    }
    void HandleOnEnter() {
        if (Player()) Player()->TakeDamage({totalDamage(), DamageType::Magic, AttackType::Skill_3, unit});
    }
};

// Blink barrage: the integer of each event "skill_4" is the index of an arena position. Erika blinks there; at the last
// position, a blast explodes instead.
struct COMPONENT(ErikaSkill4, ISkillActive) {
    // Index of the blast in `positions`, which therefore needs five entries. Blinks use the
    // indices below it, and `at` throws if the arena lists are too short.
    static constexpr int finalBlast = 4;
    FIELD(Ref<const IEffect>, exploseFx);
    FIELD(Ref<const IEffect>, finalFx);
    FIELD(Ref<const IEffect>, warningFx);
    FIELD(float, timedelay, 1);
    // Last index received. OnHitBox reads it to choose the damage, and PlaySkill resets it so that
    // a 4 left from the previous use does not make early hits count as the blast.
    int indexSkill = 0;

    bool IsUsable() const override { return unit->HealthPercent() < 0.6f; }
    void PlaySkill(Vector2 position) override {
        indexSkill = 0;
        ISkillActive::PlaySkill(position);
    }
    // Value 0 explodes and moves her; 1 to 3 also restart Fxblink entries 0 to 2; 3 schedules the
    // warning for the blast as well; 4 shows only the final effect and leaves her where she is.
    void HandleOnAnimationEventData(DynamicUnit& sender, AnimationEventType event, int value) override {
        ISkillActive::HandleOnAnimationEventData(sender, event, value);
        if (event != AnimationEventType::skill_4 || sender.skillActiveLast != this) return;
        // Stored before the arena is looked up, so the choice of damage works even without one.
        indexSkill = value;
        auto arena = PositionErikaSkill4::Instance();
        if (!arena) return;
        Vector2 point = arena->positions.at(size_t(value))->Position();
        GamePlayUtility::GetAndInitEffect(value == finalBlast ? *finalFx : *exploseFx, {.position = point});
        if (value == finalBlast) return;
        unit->SetPosition(point);
        if (value == finalBlast - 1) Delay(timedelay, {this, &ErikaSkill4::Warn, arena->positions.at(finalBlast)->Position()});
        if (value == 0) return;
        SceneObject& blink = *arena->Fxblink.at(size_t(value - 1));
        // Switching it off first makes the effect start over if it is still active from an earlier
        // blink.
        blink.SetActive(false);
        blink.SetActive(true);
    }
    void Warn(Vector2 point) { GamePlayUtility::GetAndInitEffect(*warningFx, {.position = point}); }
    void OnHitBox(DynamicUnit& victim) override {
        bool isFinal = indexSkill >= finalBlast;
        victim.TakeDamage({isFinal ? totalDamage2() : totalDamage(), DamageType::Magic, AttackType::Skill_4, unit});
        if (isFinal) DoKnock(victim, 0);
    }
};

// A close strike that ends early if its first hit misses.
struct COMPONENT(ErikaSkill5, ISkillActive) {
    bool IsUsable() const override { return Player() && MathUtility::EqualDistance(unit->Position(), Player()->Position(), 5); }
    bool CanBackToIdle() const override { return true; }
    void OnTriggerEvent(AnimationEventType event) override {
        if (event == AnimationEventType::move && IsPlayAnimation()) DoMove(0);
    }
    void OnHitBox(DynamicUnit& victim) override { DealBlow(victim, DamageType::Physic, AttackType::Skill_5, indexHitBox); }
};
