// Strips of landscape, which repeat without a seam.
#pragma once
#include "tools/bake-stages/Easel.hpp"

struct Strip {
    std::string_view name;
    float length, height, below;                 // in metres; `height` is measured up from the foot, `below` down from it
    void (*paint)(Easel& easel, double length);  // here, `length` is in hundredths of a metre
    Finish finish = Finish::Full;

    static const Strip* Find(std::string_view name);
    static std::vector<std::string_view> Names();
};

extern const std::vector<Strip> skies, ranges, grounds, hallStrips;

// Paints something at both ends of a strip with the same random numbers, so that it can cross the seam.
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
