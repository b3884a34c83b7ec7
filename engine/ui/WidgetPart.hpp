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
    virtual bool IsGliding() const { return false; }                 // a touch only stops it, and presses nothing that lies on it
    virtual bool Scroll(Vector2) { return false; }                   // a wheel over it
    virtual bool IsSurface() const { return false; }  // for others to lie on: small ones answer a little beside them, too
    virtual float Reach() const { return 0; }         // how far beside it, where only a surface lies

    // ---- keys and pad
    virtual bool TakesFocus() const { return false; }
    virtual bool IsMain() const { return false; }         // of its screen: they begin there
    virtual bool Step(Vector2 /*way*/) { return false; }  // a direction while it has the focus; false: the focus moves on

    // The first that suits, of this object and those above it.
    template <class F> WidgetPart* FindAbove(F&& isFitting) const {
        for (Widget* at = widget.Get(); at; at = at->Above())
            for (Component* each : at->Object().Components())
                if (auto* found = dynamic_cast<WidgetPart*>(each); found && found->IsActive() && isFitting(*found)) return found;
        return nullptr;
    }

    void OnSetReference(Hook) override { Object().GetOrAdd<Widget>(); }
    void OnCreate(Hook) override { widget = Object().GetOrAdd<Widget>(); }
    void OnEnable(Hook) override { PartsChanged(); }
    void OnDisable(Hook) override { PartsChanged(); }

private:
    void PartsChanged();
};
