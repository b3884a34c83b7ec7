// A cutscene during a battle: black bars replace the controls, the camera shows something, and nobody attacks.
#pragma once
#include "engine/ui/Button.hpp"
#include "engine/ui/Label.hpp"
#include "game/core/SceneSingleton.hpp"

struct CameraData {
    FIELD(float, orthoSize, 3);                   // half of the visible height in metres; 0: the camera is left as it is
    FIELD(Vector2, localPosition);                // the point of the map in the middle of the shot
    FIELD(float, timeDelayShowNearCamera, 1.5f);  // seconds for which the shot is shown
};

struct COMPONENT_BASE(UICutSceneBoss, SceneSingleton<UICutSceneBoss>) {
    CHILD(Label, textName);
    CHILD(Button, buttonSkip);
    FIELD(float, timeInBGSkip, 0.5f);   // seconds to fade to black after a click on buttonSkip
    FIELD(float, timeOutBGSkip, 0.8f);  // seconds to fade in again
    FIELD(float, timeGlide, 0.25f);     // seconds between the camera's return to the hero and that of the controls

    void TriggerCamera(std::vector<CameraData> shots, bool showButtonSkip);  // shows the shots one after the other
    void ShowCutSceneBossStart(std::vector<CameraData> shots);               // shows the boss, and its name in the last shot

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
