// A buffer for the forms of one shape before colours are applied. It has a value for each sample: 0 outside, increasing from
// the edge to the inside.
#pragma once
#include "tools/bake-effects/Effect.hpp"

class Plate {
public:
    Plate(const Effect& effect);

    // Calls valueAt for each point of the box around `center`, in metres. With Cover, values above 0 replace earlier ones. With
    // Join, the greater value stays.
    enum Mode { Cover, Join };
    template <class F> void Draw(Vector2 center, Vector2 reach, F&& valueAt, Mode mode = Cover) {
        int left = std::max(0, int((center.x - reach.x - corner.x) * scale)),
            right = std::min(width - 1, int((center.x + reach.x - corner.x) * scale) + 1);
        int bottom = std::max(0, int((center.y - reach.y - corner.y) * scale)),
            top = std::min(height - 1, int((center.y + reach.y - corner.y) * scale) + 1);
        for (int y = bottom; y <= top; y++)
            for (int x = left; x <= right; x++) {
                float value = valueAt(Vector2(corner.x + (x + .5f) / scale, corner.y + (y + .5f) / scale));
                if (value <= 0) continue;
                float& known = values[size_t(y) * width + x];
                known = std::min(1.f, mode == Join ? std::max(known, value) : value);
            }
    }
    template <class F> void Draw(Vector2 center, float reach, F&& valueAt, Mode mode = Cover) {
        Draw(center, Vector2(reach, reach), valueAt, mode);
    }

    void Erode(const Shape& shape, float time);
    void ColorOnto(Canvas& canvas, const Shape& shape, float alpha) const;

private:
    static constexpr int samples = 3;  // per pixel, in each direction
    int width, height;
    float scale;
    Vector2 corner;  // lower left corner
    std::vector<float> values;
};

// Draws the shape's forms. `time` is the fraction of its lifetime that has passed.
void DrawShape(Plate& plate, const Shape& shape, const Effect& effect, float time);
