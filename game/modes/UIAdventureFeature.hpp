// A tile of a hub. A locked tile can still be tapped, and then tells why it is locked.
#pragma once
#include "engine/ui/Button.hpp"
#include "engine/ui/Label.hpp"

struct COMPONENT_BASE(UIAdventureFeature, Component) {
    PART(Button, button);
    CHILD(Label, textName);
    CHILD(SceneObject, lockGo);

    void SetData(Action<> onClick, const std::string& name, bool canPass);
};
