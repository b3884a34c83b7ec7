// Takes a map that was opened on its own through the normal start-up, and then straight into a battle on it.
#pragma once
#include "engine/core/SceneObject.hpp"

struct COMPONENT_BASE(LoadGame, Component) {
    // A campaign stage, "Map_2_Stage_5", or a developer scene.
    static bool CanOpen(const std::string& name);
    // Starts the game as a test build: in that scene, or as usual when the name is empty.
    static bool OpenForTest(const std::string& name);

    void OnStart(Hook) override;
};
