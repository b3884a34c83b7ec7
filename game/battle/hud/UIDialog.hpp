// Dialogue at the bottom of the battle screen. Each line appears letter by letter; a tap or the confirm key shows all of it,
// and another one goes on to the next line. During a dialogue, the controls are hidden, and the hero stands still.
#pragma once
#include "engine/ui/Button.hpp"
#include "game/core/SceneSingleton.hpp"
#include "game/ui/DailogStepType.hpp"
#include "game/ui/widgets/UIHero.hpp"
#include "game/ui/widgets/UITutorialHero.hpp"

struct DailogData {
    FIELD(DailogStepType, unitType, DailogStepType::None);  // the speaker
    FIELD(bool, isLeft);                                    // whether the speaker stands on the left
    FIELD(std::string, textKey);                            // key of a text in content/Texts/*/tutorial.txt
};

struct COMPONENT_BASE(UIDialog, SceneSingleton<UIDialog>) {
    CHILD(SceneObject, box);  // hidden while there is no dialogue
    CHILD(UITutorialHero, text);
    CHILD(SceneObject, next);  // shown when the line is complete
    CHILD(UIHero, hero);
    CHILD(SceneObject, positionLeft);
    CHILD(SceneObject, positionRight);
    CHILD(Button, buttonClick);
    FIELD(float, timeShow, 0.2f);
    FIELD(float, timeHide, 0.2f);

    void SetData(std::vector<DailogData> lines, Action<> complete);  // complete runs once, however the dialogue ends
    void Hide();                                                     // skips the remaining lines
    bool IsShowing() const { return box->IsActiveSelf() && !isHiding; }

    void OnCreate(Hook) override;

private:
    void ShowLine();
    void EndLine();
    void HandleOnClick();
    void Complete();

    std::vector<DailogData> datas;
    size_t indexData = 0;
    Action<> onComplete;
    bool isHiding = false;
};
