// A tile of a hub. A locked tile can still be tapped, so that its feature can say why it is closed.
#pragma once
#include "engine/ui/Button.hpp"
#include "engine/ui/Label.hpp"

struct COMPONENT_BASE(UIAdventureFeature, Component) {
    PART(Button, button);
    CHILD(Label, textName);
    CHILD(SceneObject, lockGo);

    void SetData(Action<> onClick, const std::string& name, bool canPass);
};
