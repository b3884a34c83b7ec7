// Changes scenes behind a loading screen or a fade to black, and shows the small loading indicator for short waits. It
// exists as long as the game runs.
//     PanelLoading::Instance()->LoadScene("BattleScene");
#pragma once
#include "engine/ui/Button.hpp"
#include "game/core/SceneSingleton.hpp"
#include "game/ui/settings/UILanguage.hpp"

struct COMPONENT_BASE(PanelLoading, SceneSingleton<PanelLoading>) {
    CHILD(SceneObject, goLoading);
    CHILD(SceneObject, loadingEffectGo);  // picture for the first load; loadingNoEffectGo is for all others
    CHILD(SceneObject, loadingNoEffectGo);
    CHILD(SceneObject, textLoading);
    CHILD(Button, textTabToPlay);
    CHILD(Label, textVersion);
    CHILD(Label, textTip);
    CHILD(Backdrop, buttonClick);
    CHILD(Button, buttonSetting);
    CHILD(UILanguage, loadingLanguage);
    CHILD(SceneObject, patchNote);
    CHILD(Button, buttonSkipTutorial);
    CHILD(Widget, imageFade);
    CHILD(Widget, miniLoadingGo);
    CHILD(Widget, FXClick);

    std::string currentScene;  // name of the scene that the last load opened; empty before the first

    // The callback runs as soon as the scene is loaded, while it is still hidden. The first load of a run waits for a tap.
    // Calls during a load are ignored.
    void LoadScene(std::string nameScene, Action<> callback = {}, bool isFirstLoading = false);
    void LoadSceneForce(std::string nameScene, Action<> callback = {});  // loads without the loading screen and the fade
    void ReloadScene(Action<> callback = {});
    void LoadSceneTutorial() { LoadScene("BattleScene", {}, true); }
    void LoadTutorialToStage1(Action<> callback = {});  // starts the first stage without the loading screen

    // The small loading indicator blocks input until each Wait has timed out or been destroyed. Bind the Wait to the callback
    // for which the player waits: then it also ends if the callback is dropped without a call.
    using Wait = std::shared_ptr<const double>;  // time, by Clock::real, at which the wait ends by itself
    [[nodiscard]] Wait ShowMiniLoading(float timeOut);
    void HideLoading();                               // ends all waits
    bool IsTitleShowing() const { return CanClick; }  // the first load is done, and waits for the player's tap
    bool IsLoadingShowing() const { return goLoading->IsActive() || IsWaiting(); }

    void FadeIn(float time, Action<> complete = {}) { Fade(1, time, complete); }  // fades the screen to black
    void FadeOut(float time, Action<> complete = {}) { Fade(0, time, complete); }

    void SetActiveButtonSkip(bool isActive) { buttonSkipTutorial->SetActive(isActive); }
    Action<> OnSkipTutorial;

    void OnCreate(Hook) override;
    void OnStart(Hook) override;
    void OnUpdate(Hook) override;

private:
    bool Begin(const std::string& nameScene, Action<> complete);
    Routine AwaitScene(std::string nameScene, Action<> complete);
    void HandleOnLoaded(bool isFirstLoading, const Action<>& callback);
    void HandleOnStage1Loaded(const Action<>& callback);
    bool IsWaiting() const;
    void Show(bool isFirstLoading);
    void Fade(float opacity, float time, const Action<>& complete);
    void ShowPatchNote();
    void Enter();
    void HandleOnClick();
    void HandleKey(Key key, bool isDown);
    void HandlePointer(const PointerEvent& event);

    bool CanClick = false;
    std::vector<std::weak_ptr<const double>> waits;
};
