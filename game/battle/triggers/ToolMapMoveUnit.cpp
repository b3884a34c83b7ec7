#include "engine/skeleton/SkeletonAnimation.hpp"
#include "engine/tween/Tween.hpp"

// Somebody of the scenery who walks from one mark to the other, and perhaps back.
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

    void OnEnable(Hook) override {
        go->SetActive(false);
        Delay(DelayActive, {this, &ToolMapMoveUnit::Appear});
    }
    void OnDisable(Hook) override { walk.Kill(); }

private:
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
