// Starts the game directly in a given map: runs the normal start-up, then opens a battle on the map.
#pragma once
#include "engine/core/SceneObject.hpp"

struct COMPONENT_BASE(LoadGame, Component) {
    // Whether `name` is a campaign stage, such as "Map_2_Stage_5", or a developer scene.
    static bool CanOpen(const std::string& name);
    // Starts the game as a test build, in the named scene. With an empty name, the usual first scene opens.
    static bool OpenForTest(const std::string& name);

    void OnStart(Hook) override;
};
