// The widgets of a screen in the order in which they are drawn, without a graphics card: tells what lies over a text.
#pragma once
#include "engine/ui/Label.hpp"

class PaintedWidgets {
public:
    explicit PaintedWidgets(const SceneObject& screen);
    std::string FindCover(Label& label) const;  // the object that hides a letter of it or more; empty when all can be seen
    static Rect TextArea(Label& label);         // what its words fill, as seen from its object

private:
    struct Layer {
        WidgetPart* part;
        Transform place;
        Rect area;             // of the picture, or of the words
        const Sprite* sprite;  // none: all of the area is filled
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
