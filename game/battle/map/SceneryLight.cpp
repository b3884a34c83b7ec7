#include "engine/drawing/SpriteRenderer.hpp"

// The light of a stage on a harder difficulty. The scenery is placed below it, and takes its colour.
struct COMPONENT(SceneryLight, Component) {
    FIELD(Color, color);

    void OnStart(Hook) override {
        for (SpriteRenderer& each : Object().GetAllInChildren<SpriteRenderer>()) each.color = each.color * color;
    }
};
