#include "game/combat/animation/ChangeColorUnit.hpp"

#include "engine/skeleton/SkeletonAnimation.hpp"
#include "engine/tween/Tween.hpp"
#include "game/combat/animation/PlayEffectByFrame.hpp"

REGISTER(ChangeColorUnit);

constexpr float startTime = 0.2f, hitTime = 0.12f, tintTime = 0.5f, dissolveTime = 2;
constexpr float burstHeight = 1.9f;  // of the figures that its picture is made for

template <class F> void ChangeColorUnit::ForFigures(F change) {
    for (SkeletonAnimation& figure : Object().GetAllInChildren<SkeletonAnimation>()) change(figure);
}

static void Flash(SkeletonAnimation& figure, float white, float time) {
    figure.white = white;
    Tween::To(figure, &Visual::white, 0, time);
}
void ChangeColorUnit::ChangeStartEffect() {
    ForFigures([](SkeletonAnimation& figure) { Flash(figure, 1, startTime); });
}
void ChangeColorUnit::ShowTakeDamage(Color tint) {
    ForFigures([&](SkeletonAnimation& figure) {
        Flash(figure, 0.75f, hitTime);
        figure.color = tint;
        Tween::To(figure, &Visual::color, Color(), tintTime);
    });
}

void ChangeColorUnit::PlayUnitDisable(float size, Action<> onComplete) {
    if (auto* figure = Object().GetInChildren<SkeletonAnimation>(); figure && figure->skeleton)
        size *= std::min(figure->skeleton->area.height / burstHeight, 1.5f);
    SceneObject& burst = PlayEffectByFrame::SpawnObject(SpriteFrames::FromText("Effects/Dissolve").value(), *Object().Parent());
    burst.SetPosition(Position());
    burst.SetLocalScale({size, size});
    ForFigures([](SkeletonAnimation& figure) { Tween::To(figure, &Visual::dissolve, 1, dissolveTime).Ease(EaseType::None); });
    Delay(dissolveTime, onComplete);
}
void ChangeColorUnit::ShowUnit() {
    ForFigures([](SkeletonAnimation& figure) { figure.dissolve = figure.white = 0, figure.color = {}; });
}
