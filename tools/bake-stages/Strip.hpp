// Land that goes on and on: pictures which join themselves at the sides.
#pragma once
#include "tools/bake-stages/Easel.hpp"

struct Strip {
    std::string_view name;
    float length, height, below;  // metres; what lies above and below the foot
    void (*paint)(Easel& easel, double length);
    Finish finish = Finish::Full;

    static const Strip* Find(std::string_view name);
    static std::vector<std::string_view> Names();
};

extern const std::vector<Strip> skies, ranges, grounds, hallStrips;

// Paints something at both ends of a strip, where it may reach over the seam, with the same chance each time.
template <class F> void PaintAround(Easel& easel, double length, F&& paint) {
    Chance start = easel.chance;
    for (double shift : {-length, 0., length}) {
        easel.chance = start;
        for (cairo_t* pen : {easel.body.pen, easel.shine.pen}) {
            cairo_save(pen);
            cairo_translate(pen, shift, 0);
        }
        paint();
        for (cairo_t* pen : {easel.body.pen, easel.shine.pen}) cairo_restore(pen);
    }
}
