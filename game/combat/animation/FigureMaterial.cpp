#include "engine/skeleton/SkeletonAnimation.hpp"

// Recolours a figure while this component is active, for example as a ghost.
struct COMPONENT(FigureMaterial, Component) {
    FIELD(Ref<SkeletonAnimation>, figure);
    FIELD(Color, color);
    FIELD(Blend, blend);

    // Set in each tick, because each hit resets the figure's colour.
    void OnLateUpdate(Hook) override { Paint(color, blend); }
    void OnDisable(Hook) override { Paint({}, Blend::Normal); }

private:
    void Paint(Color newColor, Blend newBlend) {
        if (!figure) return;
        figure->color = newColor;
        figure->blend = newBlend;
    }
};
