/*
 * Drives the drawing values of all skeletons under the object: white, colour, lean, squash and
 * dissolve. Most methods set a value at once and leave it to a tween to bring it back to rest, so
 * a caller starts a look and need not end it. The dissolve is different: a routine raises it in
 * each frame and then reports completion. The looks share these few values, so one that starts
 * during another takes over from whatever value it finds or overwrites it.
 */
#include "game/combat/animation/ChangeColorUnit.hpp"

#include "engine/skeleton/SkeletonAnimation.hpp"
#include "engine/tween/Tween.hpp"
#include "game/combat/animation/UnitDisable.hpp"

REGISTER(ChangeColorUnit);

constexpr float startTime = 0.2f, hitTime = 0.12f, holdTime = 0.2f, tintTime = 0.5f, dissolveTime = 2;
constexpr float recoilLean = 0.16f, recoilHeight = 0.9f, recoilTime = 0.05f;
constexpr float stopLean = 0.12f, stopHeight = 0.83f, stopTime = 0.08f;
constexpr float burstHeight = 1.9f;  // height of the figure for which the burst was drawn

// Looks the figures up anew on each call, so skeletons added to the object later are included.
template <class F> void ChangeColorUnit::ForFigures(F change) {
    for (SkeletonAnimation& figure : Object().GetAllInChildren<SkeletonAnimation>()) change(figure);
}

// Jumps to the given whiteness first, since the tween only describes the way back to 0.
static void Flash(SkeletonAnimation& figure, float white, float time) {
    figure.white = white;
    Tween::To(figure, &Visual::white, 0, time);
}
void ChangeColorUnit::ChangeStartEffect() {
    ForFigures([](SkeletonAnimation& figure) { Flash(figure, 1, startTime); });
}
// The flash is gone after 0.12 s while the tint takes 0.5 s to return to the default colour, so
// the tint remains visible after the flash.
void ChangeColorUnit::ShowTakeDamage(Color tint) {
    ForFigures([&](SkeletonAnimation& figure) {
        Flash(figure, 0.75f, hitTime);
        figure.color = tint;
        Tween::To(figure, &Visual::color, Color(), tintTime);
    });
}

void ChangeColorUnit::ShowLight(Color light, float strength, float hold, float fade) {
    ForFigures([&](SkeletonAnimation& figure) {
        figure.color = light;
        figure.white = strength;
        Tween::To(figure, &Visual::color, Color(), fade).Ease(EaseType::None).After(hold);
        Tween::To(figure, &Visual::white, 0, fade).Ease(EaseType::None).After(hold);
    });
}

// `strength` is both the whiteness and the fade time: 0.5 gives a half-white figure that stays so
// for 0.2 s, fades for 0.5 s and is normal again after 0.7 s.
void ChangeColorUnit::ShowHitFlash(float strength) {
    ForFigures([&](SkeletonAnimation& figure) {
        figure.white = strength;
        Tween::To(figure, &Visual::white, 0, strength).Ease(EaseType::None).After(holdTime);
    });
}

// OutBack overshoots the rest pose a little before settling, so the figure springs back. The rest
// pose is lean 0 and squash 1.
static void Straighten(SkeletonAnimation& figure, float after) {
    Tween::To(figure, &SkeletonAnimation::lean, 0, hitTime).Ease(EaseType::OutBack).After(after);
    Tween::To(figure, &SkeletonAnimation::squash, 1, hitTime).Ease(EaseType::OutBack).After(after);
}
void ChangeColorUnit::ShowRecoil(float way) {
    ForFigures([&](SkeletonAnimation& figure) {
        figure.lean = way * recoilLean;
        figure.squash = recoilHeight;
        Straighten(figure, recoilTime);
    });
}
// Leans against the run: for `way` 1 the lean goes to -0.12. Unlike the recoil, which jumps into
// its pose, this one is eased into. Only the squash tween carries the callback, because both
// tweens take the same time.
void ChangeColorUnit::ShowStop(float way) {
    ForFigures([&](SkeletonAnimation& figure) {
        Tween::To(figure, &SkeletonAnimation::lean, -way * stopLean, stopTime);
        Tween::To(figure, &SkeletonAnimation::squash, stopHeight, stopTime).Then({this, &ChangeColorUnit::EndStop});
    });
}
void ChangeColorUnit::EndStop() {
    ForFigures([](SkeletonAnimation& figure) { Straighten(figure, 0); });
}
// Nothing fades this back: the figure stays dark until another call, such as ShowTakeDamage, sets
// the colour.
void ChangeColorUnit::ChangeAlpha() {
    ForFigures([](SkeletonAnimation& figure) { figure.color = {0.5f, 0.5f, 0.5f, 1}; });
}

void ChangeColorUnit::PlayUnitDisable(float size, Action<> onComplete, const SceneObject* marker) {
    // Fits the burst to the figure, up to 1.5 times: a height of 0.95 halves it, and 3.8 would
    // double it but is held at 1.5. Without a skeleton, `size` stays as given.
    if (auto* figure = Object().GetInChildren<SkeletonAnimation>(); figure && figure->skeleton)
        size *= std::min(figure->skeleton->area.height / burstHeight, 1.5f);
    UnitDisable::ShowEffect(marker ? marker->Position() : Position(), size);
    PlayMaterial(std::move(onComplete));
}

// The member holds the running routine, so a new call takes its place.
void ChangeColorUnit::PlayMaterial(Action<> onComplete) { dissolving = IEDissolve(std::move(onComplete)); }
Routine ChangeColorUnit::IEDissolve(Action<> onComplete) {
    double begin = Clock::now;
    while (Clock::now < begin + dissolveTime) {
        SetDistortion(float(Clock::now - begin) / dissolveTime);
        co_await NextFrame();
    }
    // The loop leaves off short of 1, as its last frame falls before the end time. This makes the
    // figure vanish fully before onComplete runs.
    SetDistortion(1);
    onComplete();
}
void ChangeColorUnit::SetDistortion(float value) {
    ForFigures([&](SkeletonAnimation& figure) { figure.dissolve = value; });
}
