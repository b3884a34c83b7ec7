// Arranges widgets in a row or column. Without a given length, it is as long as its content. With one, widgets without a size of
// their own share the remaining room. The margins between two neighbours add up.
//     Buttons bottom=24 + Row gap=12
#pragma once
#include "engine/ui/WidgetPart.hpp"

ENUM(StackAlign, Start, Center, End)

struct COMPONENT_BASE(Stack, WidgetPart) {
    FIELD(float, gap);
    FIELD(Edges, pad);
    FIELD(StackAlign, align, StackAlign::Center);  // alignment of the whole content if there is room left

    Vector2 Measure(Vector2 room, Vector2 given) override;
    Rect Inside(Rect area) override { return pad.Inside(area); }
    bool Arrange(Rect room) override;

    explicit Stack(bool isUpright = false) : isUpright(isUpright) {}

private:
    struct Item {
        Widget* widget;
        Vector2 size;  // size of the widget including margins
        bool grows;
    };
    struct Sum {
        std::vector<Item> items;
        float length = 0, across = 0;
        int growing = 0;
    };
    Sum Add(Vector2 room, bool isMeasured) const;
    const bool isUpright;
};

struct COMPONENT_BASE(Row, Stack) {};
struct COMPONENT_BASE(Column, Stack) {
    Column() : Stack(true) {}
};

// Arranges widgets of the same size in lines, as many per line as fit.
struct COMPONENT_BASE(Grid, WidgetPart) {
    FIELD(Vector2, cell, 96, 96);
    FIELD(Vector2, gap, 12, 12);
    FIELD(Edges, pad);
    FIELD(int, columns);    // number of columns; 0: as many as fit
    FIELD(float, grow, 1);  // how much higher cells may become to fill the room, as a factor
    FIELD(StackAlign, align);

    Vector2 Measure(Vector2 room, Vector2 given) override;
    Rect Inside(Rect area) override { return pad.Inside(area); }
    bool Arrange(Rect room) override;

private:
    int ColumnsIn(float width) const;
};
