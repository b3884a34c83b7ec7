// An object of the interface: a rectangle in points. Its keys stand on the object's own line:
//     Title top=24 height=40 + Label style=title text=Shop
// A given side keeps its distance from the parent's, and with none it stands in the middle. Where no width is given, it is
// what lies between both sides, else what the content needs (a picture, a text, a row), else all there is; so is the height.
// What moves the object later, code or a tween, moves it from that place.
#pragma once
#include <limits>

#include "engine/core/SceneObject.hpp"
#include "engine/drawing/Renderer.hpp"
#include "engine/ui/Length.hpp"

struct WidgetPart;

// What a widget passes on to those below it.
struct Pen {
    DrawOrder order{SortingLayer::Interface};
    Look look;
};

struct COMPONENT_BASE(Widget, Component) {
    FIELD(Length, left);
    FIELD(Length, right);
    FIELD(Length, top);
    FIELD(Length, bottom);
    FIELD(Length, width);
    FIELD(Length, height);
    FIELD(Vector2, pivot, 0.5f, 0.5f);  // the object's place in it: what it turns and grows round
    FIELD(bool, floats);                // over its neighbours instead of in line with them, as a badge does
    FIELD(float, opacity, 1);           // of all below it, too
    FIELD(bool, blocked);               // touches pass through it and all below
    FIELD(bool, aside);                 // keys and pad begin elsewhere than at it and all below

    Rect Area();  // as seen from the object, laid out if need be
    Vector2 Size() { return {Area().width, Area().height}; }
    void SetSize(Vector2 size);
    bool Contains(Vector2 screenPoint);
    void Changed();  // after a change of these fields by code, or of what the content needs

    // ---- for the parts of widgets
    static constexpr float all = std::numeric_limits<float>::quiet_NaN();
    Widget* Above() const;
    std::vector<Widget*> Below(bool floating = false) const;  // those switched on, for this call only
    Vector2 SizeIn(Vector2 room);                             // what it wants of a room; `all` where it takes what it gets
    Vector2 SizeWithMargins(Vector2 room);                    // for a parent whose own size depends on it
    Vector2 Margin(Vector2 room) const { return {left.Of(room.x) + right.Of(room.x), top.Of(room.y) + bottom.Of(room.y)}; }
    void Place(Rect room);                          // the room as seen from the parent
    void Settle();                                  // brings its own place up to date
    void Arrange();                                 // and those below it
    void Rearrange() { isArranged = false; }        // those below it, while its own size stays
    bool IsMeasured() const { return isMeasured; }  // somebody's place depends on what it needs
    void Draw(Pen pen);
    struct Touched {
        WidgetPart* part = nullptr;
        DrawOrder order;
        float miss = 0;  // how far the touch lies beside it
    };
    void FindTouched(Vector2 screenPoint, Pen pen, Touched& best);

    void OnSetReference(Hook) override;
    void OnEnable(Hook) override { Changed(); }
    void OnDisable(Hook) override { Changed(); }

private:
    friend struct WidgetPart;
    Vector2 Measure(Vector2 room, Vector2 given);
    bool TakeSeats();
    const std::vector<WidgetPart*>& Parts();
    Rect OwnArea() const { return {-pivot.x * size.x, -pivot.y * size.y, size.x, size.y}; }

    std::vector<WidgetPart*> parts;        // never used after one of them is switched off
    Vector2 size, placed;                  // where the layout has put the object
    Vector2 needed, neededIn, neededWith;  // the last result of Measure, and its arguments
    const Widget* placedBy = nullptr;      // only compared
    int seat = 0;                          // among those below it
    Way way;
    bool arePartsKnown = false, isArranged = false, isArranging = false, isMeasured = false;
};
