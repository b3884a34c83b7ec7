#include "engine/skeleton/SkeletonAnimation.hpp"
#include "engine/tween/Tween.hpp"

// Walks a scenery figure from one marker to the other, optionally back and forth.
COMPONENT(ToolMapMoveUnit, Component) {
    CHILD(SceneObject, go);
    CHILD(SceneObject, Start);
    CHILD(SceneObject, End);
    FIELD(float, speed, 1);
    FIELD(float, DelayActive);
    FIELD(std::string, AnimationMove, "move");
    FIELD(float, timeScale, 1);
    FIELD(bool, IsFlip);      // turns round at each mark
    FIELD(bool, isloopp);     // goes on for ever
    FIELD(bool, IsMoveLeft);  // from the end to the start

    // Plays a last animation, then calls back and switches itself off.
    void SetAnimationDisable(const std::string& nameAnimation, Action<> complete) {
        auto* figure = go->Get<SkeletonAnimation>();
        if (!figure) return;
        figure->timeScale = 1;
        figure->SetAnimation(0, nameAnimation, false);
        Delay(3.5, {this, &ToolMapMoveUnit::Leave, std::move(complete)});
    }

    void OnEnable(Hook) override {
        go->SetActive(false);
        Delay(DelayActive, {this, &ToolMapMoveUnit::Appear});
    }
    void OnDisable(Hook) override { walk.Kill(); }

private:
    void Leave(Action<> complete) {
        complete();
        SetActive(false);
    }
    void Appear() {
        go->SetActive(true);
        if (auto* figure = go->Get<SkeletonAnimation>()) {
            figure->timeScale = timeScale;
            figure->SetAnimation(0, AnimationMove, true);
        }
        Walk();
    }
    void Walk() {
        Vector2 from = (IsMoveLeft ? End : Start)->LocalPosition(), to = (IsMoveLeft ? Start : End)->LocalPosition();
        go->SetLocalPosition(from);
        walk = Tween::Move(*go, to, (to - from).Length() / speed).Ease(EaseType::None).Then({this, &ToolMapMoveUnit::Arrive});
    }
    void Arrive() {
        IsMoveLeft = !IsMoveLeft;
        if (IsFlip) go->SetLocalScale(go->LocalScale() * Vector2{-1, 1});
        if (isloopp) Delay(0.1, {this, &ToolMapMoveUnit::Walk});
    }
    Tween walk;
};
