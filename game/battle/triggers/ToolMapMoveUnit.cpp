/*
 * Hides the figure when enabled and shows it after DelayActive. From then on Walk and Arrive take
 * turns: each arrival swaps the direction and, with isloopp, starts the next walk a moment later.
 */
#include "game/battle/triggers/ToolMapMoveUnit.hpp"

#include "engine/skeleton/SkeletonAnimation.hpp"

REGISTER(ToolMapMoveUnit);

void ToolMapMoveUnit::OnEnable(Hook) {
    go->SetActive(false);
    Delay(DelayActive, {this, &ToolMapMoveUnit::Appear});
}

void ToolMapMoveUnit::Appear() {
    go->SetActive(true);
    if (auto* figure = go->Get<SkeletonAnimation>()) {
        figure->timeScale = timeScale;
        figure->SetAnimation(0, AnimationMove, true);
    }
    Walk();
}

void ToolMapMoveUnit::Walk() {
    Vector2 from = (IsMoveLeft ? End : Start)->LocalPosition(), to = (IsMoveLeft ? Start : End)->LocalPosition();
    go->SetLocalPosition(from);
    // The time follows from the distance, so the pace is the same for any markers: 6 metres at
    // speed 2 take 3 seconds.
    walk = Tween::Move(*go, to, (to - from).Length() / speed).Ease(EaseType::None).Then({this, &ToolMapMoveUnit::Arrive});
}
void ToolMapMoveUnit::Arrive() {
    IsMoveLeft = !IsMoveLeft;
    // Mirrors the figure; a second arrival mirrors it back.
    if (IsFlip) go->SetLocalScale(go->LocalScale() * Vector2{-1, 1});
    if (isloopp) Delay(0.1, {this, &ToolMapMoveUnit::Walk});
}

void ToolMapMoveUnit::SetAnimationDisable(const std::string& nameAnimation, Action<> complete) {
    auto* figure = go->Get<SkeletonAnimation>();
    if (!figure) return;
    figure->timeScale = 1;
    figure->SetAnimation(0, nameAnimation, false);
    // The wait is fixed, whatever the length of the animation.
    Delay(3.5, {this, &ToolMapMoveUnit::Leave, std::move(complete)});
}
void ToolMapMoveUnit::Leave(Action<> complete) {
    complete();
    SetActive(false);
}
