#pragma once
#include "engine/core/SceneObject.hpp"

class EditControllerPrefsData;

// The buttons of a battle, where the player wants them.
struct COMPONENT_BASE(UIBattleButtons, Component) {
    FIELD(std::vector<Ref<SceneObject>>, buttons);  // in the order of the saved layout

    void SetData(const EditControllerPrefsData& layout);
    void Move(size_t button, Vector2 offset);   // from its own place
    void MoveTo(size_t button, Vector2 place);  // on the screen
    bool IsOverAnother(size_t button) const;
    void SetSize(bool isBig);
    void Highlight(int button);           // fades the others; -1: none
    int Find(Vector2 screenPoint) const;  // -1: none
    Vector2 Offset(size_t button) const { return offsets[button]; }

private:
    void Separate();
    void Place(size_t button, Vector2 offset);

    std::array<Vector2, 8> chosen;           // by the player; what has no room there for now is elsewhere
    std::array<Vector2, 8> offsets, shifts;  // as saved, and what that moves them now
    float scale = 1;
};
