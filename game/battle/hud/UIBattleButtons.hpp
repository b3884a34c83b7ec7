#pragma once
#include "engine/core/SceneObject.hpp"
#include "engine/ui/Widget.hpp"

class EditControllerPrefsData;

// The buttons of a battle, where the player wants them.
struct COMPONENT_BASE(UIBattleButtons, Component) {
    FIELD(std::vector<Ref<SceneObject>>, buttons);  // in the order of the saved layout
    FIELD(std::vector<Ref<SceneObject>>, row);      // those that keys leave in sight, from the left
    FIELD(float, rowStep);                          // from one to the next
    FIELD(float, rowScale, 1);
    CHILD(Widget, RowPlace);

    void SetData(const EditControllerPrefsData& layout);
    void LineUp();                              // for keys and pads: small, in a row. The others are below the screen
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
    void Put(size_t button, Vector2 place, float size);

    std::array<Vector2, 8> chosen;           // by the player; what has no room there for now is elsewhere
    std::array<Vector2, 8> offsets, shifts;  // as saved, and what that moves them now
    float scale = 1;
};
