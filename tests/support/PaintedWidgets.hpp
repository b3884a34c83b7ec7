// Lists the widgets of a screen in drawing order, without a graphics card, to find out what covers a text.
#pragma once
#include "engine/ui/Label.hpp"

class PaintedWidgets {
public:
    explicit PaintedWidgets(const SceneObject& screen);
    std::string FindCover(Label& label) const;  // an object that hides part of the text; empty if none does
    static Rect TextArea(Label& label);         // the area that its words fill, in local coordinates

private:
    struct Layer {
        WidgetPart* part;
        Transform place;
        Rect area;             // area of the picture, or of the words
        const Sprite* sprite;  // null: the whole area is filled
        bool isStretched;
        float opacity;
        int order;
        std::vector<std::pair<Transform, Rect>> clips;

        bool Hides(Vector2 point) const;
    };
    void Add(Widget& widget, Pen pen, std::vector<std::pair<Transform, Rect>> clips);
    void Add(WidgetPart& part, const Pen& pen, const std::vector<std::pair<Transform, Rect>>& clips);
    std::vector<Layer> layers;
};
