#pragma once
#include "game/core/SceneSingleton.hpp"

// The way from one scene to the next.
COMPONENT_BASE(PanelLoading, SceneSingleton<PanelLoading>) {
    void LoadScene(std::string nameScene, Action<> callback = {}, bool isFirstLoading = false);
    void LoadSceneTutorial() { LoadScene("BattleScene", {}, true); }
    void ShowMiniLoading(float timeOut);  // the player has to wait, at most so long
    void HideLoading();
    bool IsLoadingShowing() const { return false; }
    std::string currentScene;  // opened by the last load; empty before the first

private:
    Routine Load(std::string nameScene, Action<> callback, bool isFirstLoading);
};
