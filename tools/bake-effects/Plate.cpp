/*
 * Paints a frame shape by shape. For each shape that is alive, Effect::Paint makes a new Plate,
 * lets DrawShape write its values, erodes them and then lays the coloured result over the canvas.
 * Erosion has to come before colouring, because colours and soft edges are derived from the values
 * that remain.
 */
#include "tools/bake-effects/Plate.hpp"

#include "tools/art/Chance.hpp"

Plate::Plate(const Effect& effect)
    : width(int(effect.size.x * effect.detail) * samples),
      height(int(effect.size.y * effect.detail) * samples),
      scale(effect.detail * samples),
      corner(-effect.pivot.x * effect.size.x, -effect.pivot.y * effect.size.y),
      values(size_t(width) * height) {}

void Plate::Erode(const Shape& shape, float time) {
    float eaten = shape.erode.At(time);
    if (eaten <= 0) return;
    for (int y = 0; y < height; y++)
        for (int x = 0; x < width; x++) {
            float& value = values[size_t(y) * width + x];
            if (value <= 0) continue;
            // The noise is measured in metres, so it doesn't depend on the detail, and it rises by
            // half a metre during the shape's lifetime.
            double spot = Fractal(x / scale * shape.grain, (y / scale - time * .5) * shape.grain, shape.seed + 5, 1 << 16, 3);
            float left = float((spot - .2) / .6) - eaten * 1.15f + .08f;  // below 0: gone; near 0: coloured like an edge
            value = left <= 0 ? 0 : value * std::min(1.f, left * 5 + .08f);
        }
}

void Plate::ColorOnto(Canvas& canvas, const Shape& shape, float alpha) const {
    size_t count = shape.colors.size();
    auto colorOf = [&](float value) {
        // With three colours, a value of .5 gives place 1.5: the second colour if flat, or halfway
        // to the third if soft. Soft shapes also fade out where the value is below 1/3.
        float place = (1 - value) * float(count);
        if (!shape.soft) return shape.colors[std::min(count - 1, size_t(place))];
        size_t before = std::min(count - 1, size_t(place)), after = std::min(count - 1, before + 1);
        Color color = Mix(shape.colors[before], shape.colors[after], place - float(before));
        return color.WithAlpha(color.a * std::min(1.f, value * float(count)));
    };
    Canvas layer(canvas.width, canvas.height);
    uint8_t* pixels = layer.Pixels();
    for (int y = 0; y < canvas.height; y++)
        for (int x = 0; x < canvas.width; x++) {
            Color sum{0, 0, 0, 0};
            for (int i = 0; i < samples * samples; i++) {
                // The plate's rows count upwards and the canvas's downwards, so the row is
                // flipped.
                size_t row = size_t(height - 1 - (y * samples + i / samples)), column = size_t(x * samples + i % samples);
                float value = values[row * width + column];
                if (value <= 0) continue;
                Color color = colorOf(value);
                // Weighting by alpha gives the premultiplied colours that cairo expects.
                sum.r += color.r * color.a;
                sum.g += color.g * color.a;
                sum.b += color.b * color.a;
                sum.a += color.a;
            }
            if (sum.a <= 0) continue;
            // Divides by all samples, including empty ones, which smooths the edges: 3 opaque
            // samples of 9 give an alpha of 85.
            float share = 255 * alpha / (samples * samples);
            uint8_t* at = pixels + size_t(y) * layer.Stride() + x * 4;
            at[0] = uint8_t(sum.b * share + .5f);
            at[1] = uint8_t(sum.g * share + .5f);
            at[2] = uint8_t(sum.r * share + .5f);
            at[3] = uint8_t(sum.a * share + .5f);
        }
    layer.Touch();
    cairo_set_source_surface(canvas.pen, layer.surface, 0, 0);
    cairo_paint(canvas.pen);
}

Canvas Effect::Paint(int frame) const {
    Canvas canvas(int(size.x * detail), int(size.y * detail));
    // A loop of 6 frames ends at 5/6, so that it continues smoothly with frame 0. Other effects
    // are sampled from about .06 to .89, within their duration instead of at its very start.
    float time = (float(frame) + (loop ? 0 : .35f)) / float(frames);
    for (const Shape& shape : shapes) {
        if (time < shape.life.x || time > shape.life.y) continue;
        float local = (time - shape.life.x) / (shape.life.y - shape.life.x);
        Plate plate(*this);
        DrawShape(plate, shape, *this, local);
        plate.Erode(shape, local);
        plate.ColorOnto(canvas, shape, shape.alpha.At(local));
    }
    return canvas;
}
