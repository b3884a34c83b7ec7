// Base of the components that give a widget content, layout or input.
// Each part overrides what it needs.
#pragma once
#include "engine/input/Input.hpp"
#include "engine/ui/Widget.hpp"

struct COMPONENT_BASE(WidgetPart, Component) {
    Ref<Widget> widget;  // of the same object

    // ---- layout
    // What the content needs in a room; `all` where it takes what there is. Sides that are fixed already are given.
    virtual Vector2 Measure(Vector2 /*room*/, Vector2 /*given*/) { return {Widget::all, Widget::all}; }
    virtual Rect Inside(Rect area) { return area; }        // what it leaves to those below
    virtual bool Arrange(Rect /*room*/) { return false; }  // places those below; false: each has the whole room

    // ---- drawing
    virtual void Begin(Pen&) {}  // changes what it passes on to those below
    virtual void Draw(const Pen&) {}
    virtual void DrawOver(const Pen&) {}  // over those below
    virtual bool Clips() const { return false; }

    // ---- touches: go to the part that is nearest to the eye and takes them, until the finger leaves the screen
    virtual bool TakesTouches() const { return false; }
    virtual void Press(const PointerEvent&) {}
    virtual void Drag(const PointerEvent&, Vector2 /*moved*/) {}
    virtual void Release(const PointerEvent&, bool /*isClick*/) {}
    virtual bool TakesDrag(Vector2 /*way*/) const { return false; }  // also from a part below it, once the finger moves
    virtual bool Scroll(Vector2) { return false; }                   // a wheel over it

    // ---- keys and pad
    virtual bool TakesFocus() const { return false; }
    virtual bool IsMain() const { return false; }         // of its screen: they begin there
    virtual bool Step(Vector2 /*way*/) { return false; }  // a direction while it has the focus; false: the focus moves on

    void OnSetReference(Hook) override { Object().GetOrAdd<Widget>(); }
    void OnCreate(Hook) override { widget = Object().GetOrAdd<Widget>(); }
    void OnEnable(Hook) override { PartsChanged(); }
    void OnDisable(Hook) override { PartsChanged(); }

private:
    void PartsChanged();
};
