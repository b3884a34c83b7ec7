// Davadezu's eight skills. Most of them shoot bullets that explode where they hit.
#include "engine/sound/SoundClip.hpp"
#include "game/battle/camera/CameraController.hpp"
#include "game/combat/GamePlayUtility.hpp"
#include "game/combat/bullets/HitVolume.hpp"
#include "game/core/sound/GameSound.hpp"
#include "game/heroes/base/HeroSkill.hpp"
#include "game/items/DataUtility.hpp"

// Base class of Davadezu's skills. Positions and directions in templates are relative to her feet, for a hero who faces right.
struct COMPONENT_BASE(DavadezuSkill, HeroSkill) {
    // Most skills here work in two stages: the bullet's contact only starts a burst of this
    // volume, and the burst's handler deals the damage.
    FIELD(Ref<const IBullet>, sphereBullet);  // hit volume of explosions

    DamageType GetDamageType() const override { return DamageType::Magic; }

protected:
    using OnEnter = Action<IBullet&, DynamicUnit*>;
    // Uses the hero's position and facing at the moment of the call, so places computed during a
    // move follow her.
    Vector2 At(Vector2 place) const { return unit->GetCustomUnitPosition(place.x, place.y); }
    void Burst(Vector2 place, float radius, int ticks, OnEnter onEnter) {
        HitVolume::Burst(sphereBullet, *unit, place, radius, ticks, std::move(onEnter));
    }
    // Moves the bullet to another layer after `time` seconds. Until then it is on the ground's own layer, where scenery does
    // not stop it.
    static void SetLayer(IBullet& shot, int layer, double time) {
        shot.Delay(time, {&shot, [](IBullet& self, int layer) { self.Object().layer = layer; }, layer});
    }
    // Positive degrees turn counterclockwise. The scale of 1 keeps the length, so the result can
    // be multiplied by a distance as before.
    static Vector2 Turn(Vector2 way, float degrees) { return Transform::Of({}, degrees, {1, 1}).Turn(way); }
};

// The first arrow flies forwards, the next ones backwards.
struct COMPONENT(DavadezuSkill0, DavadezuSkill) {
    FIELD(Ref<const IBullet>, myBullet);
    FIELD(Ref<const IEffect>, impactVFX);
    // Seconds until an arrow in flight ends with an impact effect. At its end point, 30 metres away, it would end without one.
    FIELD(float, timeTrigger, 2);
    FIELD(float, skillRangeOffset, 0.8f);
    FIELD(float, explosion_range, 2.2f);
    // Whether the forward arrow of this use has been shot.
    bool isRightHit = false;
    Vector2 posRight;  // start of the forward arrow; hits of both arrows show their effect there

    AnimationType GetAnimationType() const override { return InAir(skill_0_air); }
    void PlaySkill(Vector2 position) override {
        // Reset before the animation starts, so that its first event "skill_0" always shoots
        // forwards, even after an interrupted use.
        isRightHit = false;
        ISkillActive::PlaySkill(position);
    }
    void OnTriggerEvent(AnimationEventType event) override {
        if (event == AnimationEventType::bounce) Bounce(unit->AnimationTimeCurrent());
        // The exchange returns the old value: the first event gets false and shoots with side 1,
        // and later ones get true and shoot with side -1.
        if (event == AnimationEventType::skill_0) Fire(std::exchange(isRightHit, true) ? -1 : 1);
    }
    void Fire(float side) {
        if (!myBullet) return;
        // The side also mirrors the starting point: by default 0.8 metres in front of her for the
        // first arrow, and 0.8 metres behind her for the next.
        Vector2 start = At({side * skillRangeOffset, 1});
        if (side > 0) posRight = start;
        IBullet& arrow = GamePlayUtility::GetAndInitBullet(*myBullet,
                                                           {.attacker = unit,
                                                            .startPosition = start,
                                                            .endPosition = start + unit->Direction() * (side * 30),
                                                            .onEnter = {this, &DavadezuSkill0::HandleOnSphereTrigger}});
        // The arrow's own starting point and side travel with the delay, because the hero may have
        // moved or shot again by then.
        Delay(timeTrigger, {this, &DavadezuSkill0::DisposeBullet, Ref<IBullet>(arrow), start, side});
    }
    void DisposeBullet(Ref<IBullet> arrow, Vector2 point, float side) {
        // The arrow may have hit something and ended in the meantime. Then its explosion has
        // already been started, and no second effect is wanted.
        if (!arrow || !arrow->IsRunning()) return;
        // Moves the effect point of later hits to where the hero stands now, while the impact
        // below uses the start of the arrow.
        if (side > 0) posRight = At({skillRangeOffset, 1});
        arrow->Dispose();
        ShowImpact(point);
    }
    void HandleOnSphereTrigger(IBullet& arrow, DynamicUnit*) {
        // The position is read before the arrow is disposed of, and the burst needs it afterwards.
        Vector2 place = arrow.Position();
        arrow.Dispose();
        Burst(place, explosion_range, 10, {this, &DavadezuSkill0::HandleOnBulletTrigger});
    }
    void ShowImpact(Vector2 place) {
        if (impactVFX) GamePlayUtility::GetAndInitEffect(*impactVFX, {.attacker = unit, .position = place});
    }
    void HandleOnBulletTrigger(IBullet&, DynamicUnit* victim) {
        // Runs for each victim of the burst, so several victims show several effects at the same
        // point.
        ShowImpact(posRight);
        DealBlow(*victim, totalDamage(), AttackType::Skill_0, 0);
    }
};

// A blast that explodes where it hits. It can be used up to three times in a row; on the ground, each time with another
// animation.
struct COMPONENT(DavadezuSkill1, DavadezuSkill) {
    FIELD(Ref<const IBullet>, blastBullet);
    FIELD(Vector2, positionBulletStart, 0.9f, 1.1f);
    FIELD(float, explosion_range, 1.6f);
    FIELD(float, moveSpeed, 4);
    FIELD(float, moveSpeedBack, 4);
    FIELD(float, distance);
    // True while this skill has lowered the hero's gravity. It ensures that EndHover restores the
    // gravity only if there is something to restore.
    bool isHovering = false;
    Routine hover;

    AnimationType GetAnimationType() const override {
        static constexpr AnimationType strokes[]{skill_1_2, skill_1_1, skill_1};  // by the number of uses left
        // With 2 uses left the animation is skill_1, with 1 it is skill_1_1, and with 0 skill_1_2.
        // A count outside the table, including a negative one turned into a huge size_t, falls
        // back to the default animation.
        if (size_t(currentCoolDownStack) >= std::size(strokes)) return type;
        return unit->isGrounded ? strokes[currentCoolDownStack] : skill_1_air;
    }
    // A change of ground contact ends the hover early. When she is not hovering, the call leaves
    // the gravity alone.
    void OnInit(Hook) override { unit->OnLandChange += {this, &DavadezuSkill1::EndHover}; }
    void OnCancel(Hook) override { EndHover(); }
    void PlaySkill(Vector2 position) override {
        ISkillActive::PlaySkill(position);
        if (unit->isGrounded) return;
        // Stops the fall first; the low gravity alone would only keep her from falling faster.
        unit->SetVelocity({});
        unit->SetGravityScale(0.1f);
        isHovering = true;
        // Ends the hover after half a second if no landing, cancel or "cancel_anim" comes first.
        hover = Delay(0.5, {this, &DavadezuSkill1::EndHover});
    }
    void EndHover() {
        // Stops the timer too, so that after an early end it cannot cut a later hover short.
        hover.Stop();
        // SetGravityScale changes the current value, while the field gravityScale supplies the
        // normal one to go back to.
        if (std::exchange(isHovering, false)) unit->SetGravityScale(unit->gravityScale);
    }
    void OnTriggerEvent(AnimationEventType event) override {
        if (event == AnimationEventType::cancel_anim) EndHover();
        // MoveBy counts forwards as positive, and Way is passed on unchanged. So the slide goes
        // backwards only if Way returns a negative number.
        if (event == AnimationEventType::slide_back) MoveBy(Way(), moveSpeedBack);
        if (event == AnimationEventType::move) MoveBy(distance, moveSpeed);
        // The moves above must stay before this return, which ends the method for all events but
        // "skill_1".
        if (event != AnimationEventType::skill_1 || !blastBullet) return;
        Vector2 start = At(positionBulletStart);
        GamePlayUtility::GetAndInitBullet(*blastBullet,
                                          {.attacker = unit,
                                           .startPosition = start,
                                           .endPosition = start + unit->Direction() * 15,
                                           .onEnter = {this, &DavadezuSkill1::HandleOnBulletTrigger},
                                           .canTriggerFinish = true});
    }
    void HandleOnBulletTrigger(IBullet& blast, DynamicUnit*) {
        // The blast's contact deals no damage of its own, so even the unit it touched is hurt only
        // through the burst.
        Burst(blast.Position(), explosion_range, 10, {this, &DavadezuSkill1::HandleOnEnter});
    }
    void HandleOnEnter(IBullet&, DynamicUnit* victim) { DealBlow(*victim, totalDamage(), AttackType::Skill_1, 0); }
};

// Pages fly out of Davadezu's book, from random points around it.
struct COMPONENT(DavadezuSkill2, DavadezuSkill) {
    FIELD(Ref<const IBullet>, blastBullet);
    FIELD(Ref<const IEffect>, muzzle);
    FIELD(float, speed, 1.2f);
    FIELD(std::vector<Vector2>, skillContainStartPos);
    // The next entry of skillContainStartPos to use.
    size_t index = 0;

    AnimationType GetAnimationType() const override { return InAir(skill_2_air); }
    void PlaySkill(Vector2 position) override {
        ISkillActive::PlaySkill(position);
        index = 0;
        // The order is drawn once for each use and stored in the list itself. The events then walk
        // through it with index.
        skillContainStartPos = DataUtility::RandomList(skillContainStartPos);
    }
    void OnTriggerEvent(AnimationEventType event) override {
        if (event == AnimationEventType::slide_back) MoveBy(Way(), speed);
        // Events beyond the number of points shoot nothing. The point is converted only now, so
        // pages start around the hero's present place, even during the slide.
        if (event == AnimationEventType::skill_2 && index < skillContainStartPos.size())
            SpawnBullet(At(skillContainStartPos[index++]));
    }
    void SpawnBullet(Vector2 start) {
        // The muzzle effect does not depend on the bullet and appears even if none is set.
        if (muzzle) GamePlayUtility::GetAndInitEffect(*muzzle, {.position = start});
        if (!blastBullet) return;
        GamePlayUtility::GetAndInitBullet(*blastBullet,
                                          {.attacker = unit,
                                           .startPosition = start,
                                           .endPosition = start + unit->Direction() * range,
                                           .onEnter = {this, &DavadezuSkill2::HandleOnBulletTrigger},
                                           .canTriggerFinish = true});
    }
    // Pages hurt on contact, without a burst.
    void HandleOnBulletTrigger(IBullet&, DynamicUnit* victim) { DealBlow(*victim, totalDamage(), AttackType::Skill_2, 0); }
};

// Hits everything around and above Davadezu.
struct COMPONENT(DavadezuSkill3, DavadezuSkill) {
    AnimationType GetAnimationType() const override { return InAir(skill_3_air); }
    void OnHitBox(DynamicUnit& victim) override { DealBlow(victim, totalDamage(), AttackType::Skill_2, 0); }
};

// Three explosions on the ground, each farther away, and a fourth that throws the victims up.
struct COMPONENT(DavadezuSkill4, DavadezuSkill) {
    FIELD(Ref<const IBullet>, firstBullet);
    FIELD(Ref<const IBullet>, lastWBullet);
    FIELD(Vector2, startPos, 0.6f, 1.7f);
    // For each bullet: how many degrees flatter it flies than 45 degrees downwards.
    FIELD(std::vector<float>, bulletDir, {-10, 8, 20, 6});
    FIELD(float, firstWaveRange, 15);
    FIELD(float, explosion_range_first, 1.4f);
    FIELD(float, explosion_range_last, 2.2f);
    FIELD(float, moveSpeed, 5);
    // The number of the next bullet, 0 to 3. It selects both the kind of bullet and its angle in
    // bulletDir.
    size_t hitCount = 0;

    AnimationType GetAnimationType() const override { return InAir(skill_4_air); }
    void PlaySkill(Vector2 position) override {
        ISkillActive::PlaySkill(position);
        // An interrupted use may have left the count in the middle, which would give the next one
        // the wrong bullets.
        hitCount = 0;
    }
    void OnTriggerEvent(AnimationEventType event) override {
        if (event == AnimationEventType::move_back) MoveBy(Way(), moveSpeed);
        if (event != AnimationEventType::skill_4) return;
        // Events 0, 1 and 2 shoot firstBullet, and event 3 shoots lastWBullet. Then the count
        // returns to 0.
        bool isLast = hitCount == 3;
        if (isLast) SpawnBullet(lastWBullet, {this, &DavadezuSkill4::HandleOnLastBulletHitGroundTrigger});
        else SpawnBullet(firstBullet, {this, &DavadezuSkill4::HandleOnHitGroundObstacle});
        // Must come after SpawnBullet, which reads hitCount for the angle. It also advances when
        // no bullet could be created.
        hitCount = isLast ? 0 : hitCount + 1;
    }
    void SpawnBullet(const Ref<const IBullet>& wave, OnEnter onEnter) {
        if (!wave || hitCount >= bulletDir.size()) return;
        // The default angles give flights 55, 37, 25 and 39 degrees below the horizontal, so the
        // first three land farther and farther away. The turn comes before the mirroring; the
        // other way round, a positive angle would make the flight steeper for a hero who faces
        // left.
        Vector2 start = At(startPos), way = GamePlayUtility::VectorFollowFaceUnit(*unit, Turn({1, -1}, bulletDir[hitCount]));
        IBullet& shot = GamePlayUtility::GetAndInitBullet(*wave,
                                                          {.attacker = unit,
                                                           .startPosition = start,
                                                           .endPosition = start + way * firstWaveRange,
                                                           .onEnter = std::move(onEnter),
                                                           .layerDetect = LayerConstants::Ground});
        // Gives the bullet 0.15 seconds to get clear of scenery near the hero before it can hit
        // the ground.
        SetLayer(shot, LayerConstants::OnlyHitGround, 0.15);
    }
    void HandleOnHitGroundObstacle(IBullet& wave, DynamicUnit*) {
        BurstOnGround(wave, explosion_range_first, 5, {this, &DavadezuSkill4::HandleOnEnter});
    }
    void HandleOnLastBulletHitGroundTrigger(IBullet& wave, DynamicUnit*) {
        BurstOnGround(wave, explosion_range_last, 10, {this, &DavadezuSkill4::HandleOnLastEnter});
    }
    void BurstOnGround(IBullet& wave, float radius, int ticks, OnEnter onEnter) {
        // The centre is half a metre above the point of impact: a radius of 1.4 reaches 1.9 metres
        // up, but only 0.9 metres down into the ground.
        Burst(wave.Position() + Vector2(0, 0.5f), radius, ticks, std::move(onEnter));
        // The explosion does not depend on the camera; without one, only the shaking is left out.
        if (CameraController::Instance()) CameraController::Instance()->Shake(1);
    }
    void HandleOnEnter(IBullet&, DynamicUnit* victim) { DealBlow(*victim, totalDamage(), AttackType::Skill_2, 0); }
    // The last explosion has its own damage value, and uses knock 1 instead of 0.
    void HandleOnLastEnter(IBullet&, DynamicUnit* victim) { DealBlow(*victim, totalDamage2(), AttackType::Skill_2, 1); }
};

// Lashes of ink hit everything in front of Davadezu.
struct COMPONENT(DavadezuSkill5, DavadezuSkill) {
    FIELD(SoundClip, clip);
    FIELD(int, MaxSound);  // after each event "skill_5", at most MaxSound + 1 hits make a sound
    // Sounds played since the latest event "skill_5".
    int numberSound = 0;

    void OnTriggerEvent(AnimationEventType event) override {
        if (event == AnimationEventType::skill_5) numberSound = 0;
    }
    void OnHitBox(DynamicUnit& victim) override {
        DealBlow(victim, totalDamage(), AttackType::Skill_4, 0);
        // Comes after the blow, so the limit silences hits but never takes away damage. With a
        // MaxSound of 2, the counts 0, 1 and 2 play a sound, and the fourth hit is silent.
        if (!clip || numberSound > MaxSound) return;
        numberSound++;
        GameSound::PlaySound(clip, 1, Position());
    }
};

// A rain of arrows that explode when they hit.
struct COMPONENT(DavadezuSkill6, DavadezuSkill) {
    FIELD(Ref<const IBullet>, skill6Bullet);
    FIELD(Ref<const IEffect>, skill6Muzzle);
    FIELD(std::vector<Vector2>, skillContainStartPos);
    FIELD(std::vector<float>, bulletDir);  // degrees from straight down; not mirrored when she faces left
    FIELD(float, explosion_range, 1.3f);
    // Kept so that a cancelled skill can stop the arrows that have not been shot yet.
    Routine rain;

    void OnCancel(Hook) override { rain.Stop(); }
    void PlaySkill(Vector2 position) override {
        ISkillActive::PlaySkill(position);
        // Only the points are put in random order. The angles keep theirs, so a point can get
        // another angle at each use.
        skillContainStartPos = DataUtility::RandomList(skillContainStartPos);
    }
    void OnTriggerEvent(AnimationEventType event) override {
        if (event == AnimationEventType::skill_6) rain = IESpawBullet();
    }
    Routine IESpawBullet() {
        // The shorter list sets the number of arrows: 8 points with 6 angles give 6 arrows, the
        // last one half a second after the first.
        for (size_t i = 0; i < std::min(skillContainStartPos.size(), bulletDir.size()); i++) {
            // Converted separately for each arrow, so the rain follows a hero who moves. Facing
            // left mirrors the points, but not the angles.
            SpawnBullet(At(skillContainStartPos[i]), Turn({0, -1}, bulletDir[i]));
            co_await Seconds(0.1);
        }
    }
    void SpawnBullet(Vector2 start, Vector2 way) {
        if (skill6Muzzle) GamePlayUtility::GetAndInitEffect(*skill6Muzzle, {.position = start});
        if (!skill6Bullet) return;
        // The direction has length 1, so an arrow that hits nothing flies 20 metres.
        IBullet& arrow = GamePlayUtility::GetAndInitBullet(*skill6Bullet,
                                                           {.attacker = unit,
                                                            .startPosition = start,
                                                            .endPosition = start + way * 20,
                                                            .onEnter = {this, &DavadezuSkill6::HandleOnBulletTrigger},
                                                            .layerDetect = LayerConstants::Ground});
        // After 0.1 seconds the arrow leaves the ground's layer for the one named AttackAny.
        SetLayer(arrow, LayerConstants::AttackAny, 0.1);
    }
    void HandleOnBulletTrigger(IBullet& arrow, DynamicUnit*) {
        // The arrow only marks the place; the damage is dealt to the units that the burst reaches.
        Burst(arrow.Position(), explosion_range, 10, {this, &DavadezuSkill6::HandleOnEnter});
    }
    void HandleOnEnter(IBullet&, DynamicUnit* victim) { DealBlow(*victim, totalDamage(), AttackType::Skill_6, 0); }
};

// Three phases: lifts the victims, holds them in the air, and throws them down.
struct COMPONENT(DavadezuSkill7, DavadezuSkill) {
    // It is 0 until the first phase event arrives.
    int phraseNumber = 0;  // the current phase

    void OnTriggerEvent(AnimationEventType event) override {
        if (event == AnimationEventType::skill_7_phase1) phraseNumber = 1;
        if (event == AnimationEventType::skill_7_phase2) phraseNumber = 2;
        if (event == AnimationEventType::skill_7_phase3) phraseNumber = 3;
    }
    void OnHitBox(DynamicUnit& victim) override {
        // Phases 1, 2 and 3 use knocks 0, 1 and 2, so each phase can move the victims differently
        // with the same damage. At 0 the knock index would be -1, so such hits are ignored.
        if (phraseNumber > 0) DealBlow(victim, totalDamage(), AttackType::Skill_7, phraseNumber - 1);
    }
};
