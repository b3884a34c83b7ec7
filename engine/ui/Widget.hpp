// An object of the interface: a rectangle in points. Its fields are written on the object's own line:
//     Title top=24 height=40 + Label style=title text=Shop
// A given side is a distance from the same side of the parent; without sides, the widget is centred. Without a width, the widget
// fills the space between its left and right side if both are given; otherwise it takes the width of its content (an image, a
// text, a row), or all the space. The same applies to the height. Code and tweens can move the object relative to this place.
#pragma once
#include <limits>

#include "engine/core/SceneObject.hpp"
#include "engine/drawing/Renderer.hpp"
#include "engine/ui/Length.hpp"

struct WidgetPart;

// Settings that a widget passes on to its children for drawing.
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
    // The object's own position within the rectangle, as fractions from the lower left corner. The widget rotates and scales
    // around this point.
    FIELD(Vector2, pivot, 0.5f, 0.5f);
    FIELD(bool, floats);       // placed over its neighbours instead of in line with them, as badges are
    FIELD(float, opacity, 1);  // applies to all children, too
    FIELD(bool, blocked);      // touches pass through the widget and all its children
    FIELD(bool, aside);        // the keyboard focus does not start at this widget or its children

    Rect Area();  // area relative to the object; updates the layout if necessary
    Vector2 Size() { return {Area().width, Area().height}; }
    void SetSize(Vector2 size);
    bool Contains(Vector2 screenPoint);
    Vector2 Shift() const;  // from where it is now to its place in the layout, if code has moved it or its parents
    void Changed();         // call it after changing these fields, or when the content needs another size

    // ---- for parts of widgets
    static constexpr float all = std::numeric_limits<float>::quiet_NaN();  // as a width or height: all available space
    Widget* Above() const;
    std::vector<Widget*> Below(bool floating = false) const;  // active children with this value of `floats`; do not store them
    Vector2 SizeIn(Vector2 room);           // the size it needs; `all` for a side that takes all available space
    Vector2 SizeWithMargins(Vector2 room);  // size including margins, for a parent whose own size depends on it
    Vector2 Margin(Vector2 room) const { return {left.Of(room.x) + right.Of(room.x), top.Of(room.y) + bottom.Of(room.y)}; }
    void Place(Rect room);                          // `room` is relative to the parent
    void Settle();                                  // updates the widget's own place and size
    void Arrange();                                 // places the children, if their layout is outdated
    void Rearrange() { isArranged = false; }        // has the children arranged again, while the widget keeps its own size
    bool IsMeasured() const { return isMeasured; }  // whether another widget's layout depends on its size
    void Draw(Pen pen);
    struct Touched {
        WidgetPart* part = nullptr;
        DrawOrder order;
        float miss = 0;  // distance of the touch from the widget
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

    std::vector<WidgetPart*> parts;        // only valid while arePartsKnown is true
    Vector2 size, placed;                  // placed: the object's position according to the layout
    Vector2 needed, neededIn, neededWith;  // the last result of Measure, and its arguments
    const Widget* placedBy = nullptr;      // the widget that placed this one; only compared, never used
    int seat = 0;                          // index among the parent's children
    Way way;
    Fade fade;
    bool arePartsKnown = false, isArranged = false, isArranging = false, isMeasured = false;
};
