/*
 * Times how long a window takes to open and show its first picture, and how long the components
 * take to submit 2,000 sprites. A handler registered at program start stamps `begin` before the
 * drawing, and a component added after the sprites stamps `end` in its own OnDraw. Their
 * difference therefore leaves out the rest of the tick and the showing of the picture.
 */
#include <cstdio>

#include "bench/Bench.hpp"
#include "engine/app/Application.hpp"
#include "engine/app/Harness.hpp"
#include "engine/core/AtStart.hpp"
#include "engine/core/World.hpp"
#include "engine/drawing/SpriteRenderer.hpp"
#include "engine/drawing/Texture.hpp"

static double begin, end;  // when the components began and finished submitting their drawings for a frame
struct COMPONENT_BASE(LastDrawn, Component) {
    void OnDraw(Hook) override { end = Application::Now(); }
};

static void AddSprites(int count) {
    // Static, because the renderers keep a pointer to the sprite, and the sprite one to the
    // texture.
    static Texture texture(64, 64);
    static const Sprite sprite{"plain", &texture, {0, 0, 64, 64}, {0.1f, 0.1f}, {}, {}};
    for (int i = 0; i < count; i++) {
        auto& added = SceneObject::Make("Sprite").Add<SpriteRenderer>();
        added.sprite = &sprite;
        // Orders run 0, 37, 74, 11 and so on through all 100 values, so sprites are not created in
        // drawing order.
        added.order = i * 37 % 100;
        added.SetPosition({float(i % 50) / 5 - 5, float(i) / 250 - 4});
    }
}

static void BenchDrawing() {
    double start = Application::Now();
    Harness play;
    AddSprites(1);
    World::Tick(true);
    Application::ShowPicture();
    std::printf("%-52s %10.1f ms\n", "opening a window, to the first picture", (Application::Now() - start) * 1000);

    // The sprites are small, so that this measures the engine's work and not how fast pixels are filled.
    AddSprites(2000);
    SceneObject::Make("Last").Add<LastDrawn>();
    std::vector<double> costs;
    for (int i = 0; i < 100; i++) {
        World::Tick(true);
        costs.push_back((end - begin) * 1e6);
        Application::ShowPicture();
    }
    std::sort(costs.begin(), costs.end());
    std::printf("%-52s %10.2f us   median %10.2f us\n", "submitting 2,000 sprites", costs.front(), costs[costs.size() / 2]);
}

BENCH(Drawing, BenchDrawing);
AT_START(World::On(World::BeforeDraw, [] { begin = Application::Now(); }));
