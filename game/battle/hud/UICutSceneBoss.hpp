// Cut-scene during a battle: black bars slide in and the controls out, the camera shows something, and nobody strikes.
#pragma once
#include "engine/ui/Button.hpp"
#include "engine/ui/Label.hpp"
#include "game/core/SceneSingleton.hpp"

struct CameraData {
    FIELD(float, orthoSize, 3);  // half of the visible height in metres; 0: the camera stays with the hero
    FIELD(Vector2, localPosition);
    FIELD(float, timeDelayShowNearCamera, 1.5f);  // how long it is seen
};

struct COMPONENT_BASE(UICutSceneBoss, SceneSingleton<UICutSceneBoss>) {
    CHILD(Label, textName);  // of the boss
    CHILD(Button, buttonSkip);
    FIELD(float, timeInBGSkip, 0.5f);  // to black, and back
    FIELD(float, timeOutBGSkip, 0.8f);
    FIELD(float, timeGlide, 0.25f);  // the view's head start on the controls, back to the hero

    void TriggerCamera(std::vector<CameraData> shots, bool showButtonSkip);  // one after the other
    void ShowCutSceneBossStart(std::vector<CameraData> shots);  // the boss who waits here; the last one tells his name

    void OnCreate(Hook) override;

private:
    Routine Play(std::vector<CameraData> shots, bool isBoss);
    void ShowName();
    Routine Skip();
    void HandleOnSkip();
    void End(bool force);
    void ShowHealthBoss();
    Routine playing, skipping;
};
