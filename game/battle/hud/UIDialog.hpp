// Dialogue at the bottom of the battle screen. A line types itself out; a tap or the confirming key shows all of it,
// and the next one goes on. Meanwhile the controls are away, and the hero stands.
#pragma once
#include "engine/ui/Button.hpp"
#include "game/core/SceneSingleton.hpp"
#include "game/ui/DailogStepType.hpp"
#include "game/ui/widgets/UIHero.hpp"
#include "game/ui/widgets/UITutorialHero.hpp"

struct DailogData {
    FIELD(DailogStepType, unitType, DailogStepType::None);  // who speaks
    FIELD(bool, isLeft);                                    // and where he stands
    FIELD(std::string, textKey);                            // among the texts of the tutorial
};

struct COMPONENT_BASE(UIDialog, SceneSingleton<UIDialog>) {
    CHILD(SceneObject, box);  // off while nobody speaks
    CHILD(UITutorialHero, text);
    CHILD(SceneObject, next);  // the line is whole
    CHILD(UIHero, hero);
    CHILD(SceneObject, positionLeft);
    CHILD(SceneObject, positionRight);
    CHILD(Button, buttonClick);
    FIELD(float, timeShow, 0.2f);
    FIELD(float, timeHide, 0.2f);

    void SetData(std::vector<DailogData> lines, Action<> complete);  // the call runs once, however it ends
    void Hide();                                                     // without the lines that are left
    bool IsShowing() const { return box->IsActiveSelf() && !isHiding; }

    void OnCreate(Hook) override;

private:
    void ShowLine();
    void EndLine();
    void HandleOnClick();
    void HandleOnKey(Key key, bool isDown);
    void Complete();

    std::vector<DailogData> datas;
    size_t indexData = 0;
    Action<> onComplete;
    bool isHiding = false;
};
