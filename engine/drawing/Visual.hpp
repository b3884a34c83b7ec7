// Base of all components that draw something: colour, layer and drawing order.
#pragma once
#include "engine/core/SceneObject.hpp"
#include "engine/drawing/Renderer.hpp"

struct COMPONENT_BASE(Visual, Component) {
    FIELD(SortingLayer, layer, SortingLayer::Default);
    FIELD(int, order);
    FIELD(Color, color);
    FIELD(float, white);  // strength of a white flash, as in Look
    FIELD(float, grey);
    FIELD(float, dark);
    FIELD(float, dissolve);
    FIELD(Blend, blend);
    bool drawsItself = true;  // false in the interface, where a widget calls Draw, to apply its fading, clipping and order

    virtual void Draw(const Look& above, const DrawOrder& order) = 0;
    Look GetLook() const { return {color, white, grey, dark, dissolve, blend}; }

    void OnDraw(Hook) override {
        if (drawsItself) DrawOnWay({}, {layer, order, Object().depth});
    }
    // Draws the component so that frames between two ticks show it between its last two positions and colours.
    void DrawOnWay(Look above, DrawOrder at) {
        at.back = way.Back(Object().World());
        above.back = above.back * fade.Back(color);
        Draw(above, at);
    }

private:
    Way way;
    Fade fade;
};
