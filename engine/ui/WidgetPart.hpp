// Base of the components that give a widget content, layout or input. Each overrides what it needs.
#pragma once
#include "engine/input/Input.hpp"
#include "engine/ui/Widget.hpp"

struct COMPONENT_BASE(WidgetPart, Component) {
    Ref<Widget> widget;  // the widget on the same object

    // ---- layout
    // The size that the content needs; `all` for a side that takes all available space. `given` has the sides whose length is
    // fixed, and `all` for the others.
    virtual Vector2 Measure(Vector2 /*room*/, Vector2 /*given*/) { return {Widget::all, Widget::all}; }
    virtual Rect Inside(Rect area) { return area; }        // the space that is left for the children
    virtual bool Arrange(Rect /*room*/) { return false; }  // arranges the children; false: each gets all the space

    // ---- drawing
    virtual void Begin(Pen&) {}  // changes the settings for drawing the children
    virtual void Draw(const Pen&) {}
    virtual void DrawOver(const Pen&) {}  // draws in front of the children
    virtual bool Clips() const { return false; }

    // ---- touches: the front part that takes them gets all events until the finger is lifted
    virtual bool TakesTouches() const { return false; }
    virtual void Press(const PointerEvent&) {}
    virtual void Drag(const PointerEvent&, Vector2 /*moved*/) {}
    virtual void Release(const PointerEvent&, bool /*isClick*/) {}
    // Whether it also takes a touch that began on a child, once the finger moves in this direction.
    virtual bool TakesDrag(Vector2 /*way*/) const { return false; }
    virtual bool IsGliding() const { return false; }  // whether it still moves after a swipe: a touch then only stops it
    virtual bool Scroll(Vector2) { return false; }    // called when the mouse wheel is turned over the widget
    // Whether it is a background for other widgets. Small widgets on a background also react to touches slightly beside them.
    virtual bool IsSurface() const { return false; }
    virtual float Reach() const { return 0; }  // distance at which a touch beside the widget still counts; see IsSurface

    // ---- keys and pad
    virtual bool TakesFocus() const { return false; }
    virtual bool IsMain() const { return false; }         // whether it is a main button of the screen, where the focus starts
    virtual bool Step(Vector2 /*way*/) { return false; }  // handles an arrow key while focused; false: the focus moves on

    // The first matching part on this object or a parent.
    template <class F> WidgetPart* FindAbove(F&& isFitting) const {
        for (Widget* at = widget.Get(); at; at = at->Above())
            for (Component* each : at->Object().Components())
                if (auto* found = each->As<WidgetPart>(); found && found->IsActive() && isFitting(*found)) return found;
        return nullptr;
    }

    void OnSetReference(Hook) override { Object().GetOrAdd<Widget>(); }
    void OnCreate(Hook) override { widget = Object().GetOrAdd<Widget>(); }
    void OnEnable(Hook) override { PartsChanged(); }
    void OnDisable(Hook) override { PartsChanged(); }

private:
    void PartsChanged();
};
