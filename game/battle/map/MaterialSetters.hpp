// Components that set a property of other objects: a field of one of their components, such as the colour of a SpriteRenderer.
#pragma once
#include "engine/core/SceneObject.hpp"

struct COMPONENT_BASE(MaterialColorSetter, Component) {
    FIELD(std::vector<Color>, gradient);  // colours for SetColor: first for time 0, last for 1, the others evenly between
    FIELD(std::string, colorName, "color");
    FIELD(std::vector<Ref<SceneObject>>, materials);

    void SetColor(float time);
};

// Writes the world position of its own object into the property `valueName` of the other objects, in every tick.
struct COMPONENT_BASE(MaterialVectorSetter, Component) {
    FIELD(std::string, valueName);
    FIELD(std::vector<Ref<SceneObject>>, materials);

    void OnUpdate(Hook) override;
};
