// Frames drawn between two ticks show objects between their positions at these ticks.
#include "engine/app/Harness.hpp"
#include "engine/app/Pace.hpp"
#include "engine/core/Scenes.hpp"
#include "engine/drawing/Camera.hpp"
#include "engine/drawing/CameraShot.hpp"
#include "engine/drawing/FrameAnimation.hpp"
#include "engine/drawing/GraphicsCard.hpp"
#include "engine/ui/Image.hpp"
#include "tests/engine/drawing/TestSprite.hpp"
#include "tests/engine/ui/TestScreen.hpp"
#include "tests/support/Support.hpp"

namespace {
// Offsets of the colour channels within a pixel's four bytes.
constexpr size_t red = 0, blue = 2;

struct Sight {
    double x = 0;       // middle of the disc on the x axis, in pixels
    double amount = 0;  // sum of all pixels, each from 0 to 1
};
// Paints the moment that lies `share` of the way from the last tick but one to the last, and reads
// the picture back. The x is the mean of the columns weighted by their light: light 1 in column 10
// and 0.5 in column 13 give 16.5 / 1.5 = 11. The channel must hold some light, as x is divided by
// the amount.
Sight SeeAt(float share, size_t channel = red) {
    Renderer::Paint(share);
    Picture picture = GraphicsCard::Read(Screen::pixels);
    Sight seen;
    for (size_t i = 0; i < picture.pixels.size() / 4; i++) {
        double light = picture.pixels[i * 4 + channel] / 255.;
        seen.x += light * double(i % size_t(picture.width));
        seen.amount += light;
    }
    seen.x /= seen.amount;
    return seen;
}

SpriteRenderer& AddDisc(Vector2 place, Color color = {}) {
    auto& disc = SceneObject::Make("Disc").Add<SpriteRenderer>();
    disc.sprite = &TestSprite();
    disc.color = color;
    disc.SetPosition(place);
    return disc;
}
}  // namespace

TEST_CASE("On every display a runner and the scenery that passes by move evenly") {
    Harness play({960, 128});
    Camera::view.size = 1;
    // The two discs differ in colour so that each can be measured alone in its channel, and in
    // height so that they do not cover each other.
    SpriteRenderer &runner = AddDisc({}, {1, 0, 0}), &post = AddDisc({}, {0, 0, 1});
    for (double rate : {60., 75., 120., 144., 165., 240.}) {
        INFO(rate);
        Pace pace(0);
        pace.refresh = 1 / rate;
        int refresh = 0;
        // Plays one refresh of the display: runs the ticks that are due by then, which may be
        // none, and reports when the picture was shown. After this, pace.Share() tells where
        // between the ticks the picture lies.
        auto play = [&](auto tick) {
            double now = ++refresh / rate;
            for (int ticks = pace.Ticks(now); ticks > 0; ticks--) tick();
            pace.Shown(now);
        };
        while (refresh < 400) play([] {});  // until ticks and display are in step
        runner.SetPosition({-6, 0.5f});
        post.SetPosition({6, -0.5f});
        Camera::view.center = {};
        World::Tick(true);
        double runnerBefore = 0, postBefore = 0, worst = 0;
        // Lasts for 20 ticks at every rate, for example 48 pictures at 144 Hz. In that time the
        // runner goes 12 metres and the view 6, so the discs stay on the screen.
        for (int picture = 0; picture < 20 * rate / 60; picture++) {
            play([&] {
                runner.SetPosition(runner.Position() + Vector2(0.6f, 0));
                Camera::view.center.x += 0.3f;
                World::Tick(true);
            });
            double runnerNow = SeeAt(pace.Share(), red).x, postNow = SeeAt(pace.Share(), blue).x;
            // Per tick the runner gains 0.3 metres on the view and the post falls back by as much.
            // That is 19.2 pixels a picture at 60 Hz and 4.8 at 240 Hz.
            double step = 0.3 * 64 * 60 / rate;  // a metre has 64 pixels
            // The first picture has no predecessor to be compared with, so the first few are left
            // out.
            if (picture > 4) {
                worst = std::max(worst, std::abs(runnerNow - runnerBefore - step) / step);
                worst = std::max(worst, std::abs(postBefore - postNow - step) / step);
            }
            runnerBefore = runnerNow;
            postBefore = postNow;
        }
        CHECK(worst < 0.02);
    }
}

TEST_CASE("Between two ticks things are on their way, and where they are once they have jumped") {
    Harness play({640, 360});
    SpriteRenderer& disc = AddDisc({});
    World::Tick(true);
    Sight start = SeeAt(1);
    // `way` is the distance from the start in metres. The view is 10 metres high on 360 pixels,
    // hence 36 pixels a metre. The amount of light must stay the same too, so the disc may not be
    // drawn stretched or twice.
    auto moves = [&](float share, float way) {
        Sight seen = SeeAt(share);
        return std::abs(seen.x - start.x - way * 36) < 0.3 && std::abs(seen.amount / start.amount - 1) < 0.02;
    };
    disc.SetPosition({0.4f, 0});
    World::Tick(true);
    CHECK(moves(0.25f, 0.1f));
    CHECK(moves(1, 0.4f));
    Camera::view.center.x = 0.4f;
    World::Tick(true);
    // Here the view moves while the disc rests: seen from the camera, the disc goes from 0.4 back
    // to 0, and after a quarter of the way it is at 0.3.
    CHECK(moves(0.25f, 0.3f));
    disc.SetPosition({4.4f, 0});  // teleports the disc
    World::Tick(true);
    // The disc is 4 metres from the view's centre. A step this long counts as a jump, so it is
    // there at a quarter of the tick already.
    CHECK(moves(0.25f, 4));

    // Going evenly from a scale of 1 to -1 would pass through 0, and the disc would vanish
    // halfway.
    for (bool isMirrored : {true, false}) {  // the disc keeps its place and size while it is mirrored or turned
        if (isMirrored) disc.Object().SetLocalScale({-1, 1});
        else disc.Object().SetLocalRotation(150);
        World::Tick(true);
        Sight turned = SeeAt(1), turning = SeeAt(0.5f);
        CHECK(std::abs(turned.x - turning.x) < 0.1);
        CHECK(std::abs(turned.amount - turning.amount) < 1);
    }
}

TEST_CASE("A new scene does not slide into view") {
    Harness play({640, 360});
    TestFiles files({{"Scenes/One.txt", "One + CameraShot\n"}, {"Scenes/Two.txt", "Two position=[1 0] + CameraShot\n"}});
    for (const char* scene : {"One", "Two"}) {
        Scenes::Load(scene);
        AddDisc({});
        World::Tick(true);
        // The second scene's shot stands a metre to the right. If the view went there gradually,
        // the disc would be elsewhere at a share of 0.2 than at 1.
        CHECK(std::abs(SeeAt(0.2f).x - SeeAt(1).x) < 0.1);
    }
}

TEST_CASE("Between two ticks things fade, and show the animation's frame of that moment") {
    Harness play({640, 360});
    SpriteRenderer& fading = AddDisc({});
    World::Tick(true);
    double whole = SeeAt(1).amount;
    fading.color.a = 0.5f;
    World::Tick(true);
    CHECK(SeeAt(1).amount / whole == doctest::Approx(0.5).epsilon(0.02));
    CHECK(SeeAt(0.5f).amount / whole == doctest::Approx(0.75).epsilon(0.02));
    // Switched off so that its light does not count in the measurements below.
    fading.SetActive(false);

    std::string disc = TestDisc().ToPng();
    TestFiles files({{"Test/Stride.atlas",
                      R"({"width":64,"height":64,"scale":32,"sprites":[{"name":"step_00","area":{"width":64,"height":64}},
                      {"name":"step_01","area":{"width":64,"height":16}}]})"},
                     {"Test/Stride.png", disc}});
    auto& walking = SceneObject::Make("Walking").Add<FrameAnimation>();
    walking.frames = *SpriteFrames::FromText("Test/Stride/step");
    // A frame lasts 1/40 second, which is 1.5 ticks. So at a share of 0.3 the first frame is still
    // shown, and at 0.7 the second.
    walking.rate = 40;  // the second frame comes halfway between the first and the second tick
    walking.loop = true;
    walking.Play();
    World::Tick(true);
    double first = SeeAt(1).amount;
    World::Tick(true);
    double second = SeeAt(1).amount;
    // The second frame is a quarter as high as the first, so the amount of light tells which one
    // is shown.
    CHECK(second < 0.8 * first);
    CHECK(SeeAt(0.3f).amount == doctest::Approx(first));
    CHECK(SeeAt(0.7f).amount == doctest::Approx(second));
}

namespace {
// Stands in for a list: it draws a row that does not draw itself, cut to an area from -2 to 2
// across and from -1 to 1 upwards. `row` must be set before anything is painted.
struct COMPONENT_BASE(Window, Component) {
    SpriteRenderer* row = nullptr;
    void OnDraw(Hook) override {
        Renderer::Clip clip({}, {-2, -1, 4, 2}, SortingLayer::Default);
        row->DrawOnWay({}, {});
    }
};
}  // namespace

TEST_CASE("Between two ticks a list's rows are cut at its edge, not squeezed") {
    Harness play({640, 360});
    SpriteRenderer& row = AddDisc({});
    row.drawsItself = false;
    SceneObject::Make("Window").Add<Window>().row = &row;
    Camera::view.size = 2;
    auto pictureAt = [](float share) {
        Renderer::Paint(share);
        return GraphicsCard::Read(Screen::pixels);
    };
    // The rows start just outside the lower or upper edge, at 1, and move inwards or outwards.
    for (float from : {-1.1f, 1.1f})
        for (float way : {-0.4f, 0.4f}) {
            CAPTURE(from);
            CAPTURE(way);
            // Two ticks put the row at the start and the end of its way, for example at -1.1 and
            // -0.7. The picture halfway must then match that of a row resting at -0.9, which it
            // would not if the cut shapes themselves were blended.
            for (float share : {0.f, 1.f}) {
                row.SetPosition({0, from + share * way});
                World::Tick(true);
            }
            Picture moving = pictureAt(0.5f);
            row.SetPosition({0, from + 0.5f * way});
            World::Tick(true);
            Picture halfway = pictureAt(1);
            double difference = 0;
            for (size_t i = 0; i < moving.pixels.size(); i++) difference += std::abs(moving.pixels[i] - halfway.pixels[i]) / 255.;
            CHECK(difference < 100);  // the sum over all pixels
        }
}

TEST_CASE("A bar grows between two ticks") {
    Harness play({640, 360});
    TestScreen screen("Screen + Canvas\n  Bar width=400 height=200 + Image scaling=Stretch fill=Right\n");
    auto& bar = screen.Get<Image>("Bar");
    bar.sprite = &TestSprite();
    double widths[2];
    for (int i : {0, 1}) {
        bar.amount = i ? 0.4f : 0.2f;  // less than half: SeeAt counts red, and only the left half is red
        World::Tick(true);
        widths[i] = SeeAt(1).amount;
    }
    CHECK(widths[1] == doctest::Approx(2 * widths[0]).epsilon(0.02));
    // The last two ticks had amounts of 0.2 and 0.4, so halfway the bar is at 0.3, 1.5 times the
    // first width.
    CHECK(SeeAt(0.5f).amount == doctest::Approx(1.5 * widths[0]).epsilon(0.02));
}
