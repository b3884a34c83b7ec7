#include "engine/drawing/SpriteRenderer.hpp"

// Tints all sprites of its object and its children, for the light of a stage in a harder mode.
struct COMPONENT(SceneryLight, Component) {
    FIELD(Color, color);

    void OnStart(Hook) override {
        for (SpriteRenderer& each : Object().GetAllInChildren<SpriteRenderer>()) each.color = each.color * color;
    }
};
