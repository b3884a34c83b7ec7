// Base of all components that draw something: colour, layer and drawing order.
#pragma once
#include "engine/core/SceneObject.hpp"
#include "engine/drawing/Renderer.hpp"

struct COMPONENT_BASE(Visual, Component) {
    FIELD(SortingLayer, layer, SortingLayer::Default);
    FIELD(int, order);
    FIELD(Color, color);
    FIELD(float, white);  // see Look
    FIELD(float, grey);
    FIELD(float, dark);
    FIELD(float, dissolve);
    FIELD(Blend, blend);
    bool drawsItself = true;  // false in the interface, where a widget calls Draw, to apply its fading, clipping and order

    virtual void Draw(const Look& above, const DrawOrder& order) = 0;
    Look GetLook() const { return {color, white, grey, dark, dissolve, blend}; }

    void OnDraw(Hook) override {
        if (drawsItself) Draw({}, {layer, order, Object().depth, way.Back(Object().World())});
    }

    Way way;
};
