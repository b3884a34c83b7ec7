#pragma once
#include "engine/core/SceneObject.hpp"
#include "engine/ui/Widget.hpp"

class EditControllerPrefsData;

// The battle buttons, arranged as the player has chosen.
struct COMPONENT_BASE(UIBattleButtons, Component) {
    FIELD(std::vector<Ref<SceneObject>>, buttons);  // in the order of the saved layout
    FIELD(std::vector<Ref<SceneObject>>, row);      // buttons that stay visible for keys and pads, from the left
    FIELD(float, rowStep);                          // distance between the middles of the buttons in `row`
    FIELD(float, rowScale, 1);
    FIELD(float, mouseScale, 1);  // scale for players with a mouse, who need no thumb-sized buttons
    CHILD(Widget, RowPlace);

    void SetData(const EditControllerPrefsData& layout);
    void SetInRow(bool value);                  // for keys and pads: shows only the buttons in `row`, and makes them small
    void Move(size_t button, Vector2 offset);   // offset from the button's default place
    void MoveTo(size_t button, Vector2 place);  // place: a point on the screen
    bool IsOverAnother(size_t button) const;
    void SetSize(bool isBig);
    void Highlight(int button);           // fades all buttons but this one; -1: fades none
    int Find(Vector2 screenPoint) const;  // index of the button at this point; -1: none
    Vector2 Offset(size_t button) const { return offsets[button]; }

    void OnEnable(Hook) override { placedIn = {}; }  // makes OnUpdate arrange the buttons again: the window may have changed
    void OnUpdate(Hook) override;

private:
    float WantedScale() const;
    void Arrange();
    void LineUp();
    void Separate();
    void Place(size_t button, Vector2 offset);
    void Put(size_t button, Vector2 place, float size);

    std::array<Vector2, 8> chosen;           // offsets chosen by the player, even if there is no room for them now
    std::array<Vector2, 8> offsets, shifts;  // offsets in use; shifts: how far each button is from its place in the template
    float scale = 1;
    bool isBig = false;
    bool isInRow = false;
    Rect placedIn;  // the area for which the buttons were last arranged
};
