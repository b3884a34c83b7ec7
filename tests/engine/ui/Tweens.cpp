/*
 * Checks the easing curves by their numbers, then tweens on a lamp and its object over simulated
 * time. Each subcase starts with a fresh scene, since doctest runs the test case from the top
 * again for each of them. The world is run to moments before and after an expected change, and the
 * values there tell whether a tween has waited, moved, stopped or ended.
 */
#include "engine/tween/Tween.hpp"
#include "tests/support/Support.hpp"

TEST_CASE("Curves lead from 0 to 1, each in its own way") {
    struct Case {
        EaseType type;
        float x, value;
    };
    // OutQuad at 0.5 gives 1 - 0.5 * 0.5 = 0.75, and InCubic gives 0.5 * 0.5 * 0.5 = 0.125. The
    // last row has a type outside the enum, which must still yield a curve.
    const Case cases[] = {{EaseType::None, 0.5f, 0.5f},
                          {EaseType::OutQuad, 0.5f, 0.75f},
                          {EaseType::InCubic, 0.5f, 0.125f},
                          {EaseType::InOutQuint, 0.75f, 0.984375f},
                          {EaseType::InOutCirc, 0.9f, 0.989898f},
                          {EaseType::OutBack, 0.5f, 1.0876975f},
                          {EaseType::InOutBack, 0.75f, 1.0996759f},
                          {EaseType::OutElastic, 0.5f, 1.015625f},
                          {EaseType::OutBounce, 0.5f, 0.765625f},
                          {EaseType(99), 0.5f, 0.8660254f}};
    for (const Case& each : cases) {
        CAPTURE(NameOf(each.type));
        CHECK(Ease(each.x, each.type) == doctest::Approx(each.value).epsilon(1e-5));
    }
    for (EaseType type : ValuesOf<EaseType>()) {
        CAPTURE(NameOf(type));
        CHECK(Ease(0, type) == doctest::Approx(0));
        CHECK(Ease(1, type) == doctest::Approx(1));
        // These curves are symmetric about their middle, so the values at 0.3 and 0.7 add up to 1.
        if (NameOf(type).rfind("InOut", 0) == 0) CHECK(Ease(0.3f, type) + Ease(0.7f, type) == doctest::Approx(1).epsilon(1e-4));
    }
}

namespace {
struct COMPONENT_BASE(Lamp, Component) {
    Color color;
    float light = 0;
    int ends = 0;
    void CountEnd() { ends++; }
};
}  // namespace

TEST_CASE("A tween moves a value and can be stopped with or without its end") {
    Scene scene;
    Lamp& lamp = SceneObject::Make("Lamp").Add<Lamp>();
    SceneObject& object = lamp.Object();

    SUBCASE("it starts where the value is when its time comes") {
        // Waits 1 second and then fades for 1, so it is halfway at 1.5 seconds and over at 2.
        Tween::To(lamp, &Lamp::color, {0, 0, 0, 0}, 1).Ease(EaseType::None).After(1).Then({lamp, &Lamp::CountEnd});
        Tween::Move(object, {10, 20}, 1);
        // The object is moved after the tween was made but before its first tick, so the way
        // starts at x = 10 and y = 0. Half the time gives y = 20 * 0.75 = 15, with the OutQuad
        // value from the table above.
        object.SetLocalPosition({10, 0});
        World::Run(0.5);
        CHECK(object.LocalPosition().x == 10);
        CHECK(object.LocalPosition().y == doctest::Approx(15).epsilon(0.05));
        World::Run(1);
        CHECK(object.LocalPosition() == Vector2(10, 20));
        CHECK(lamp.color.a == doctest::Approx(0.5).epsilon(0.05));
        CHECK(lamp.ends == 0);
        World::Run(0.6);
        CHECK(lamp.color == Color{0, 0, 0, 0});
        CHECK(lamp.ends == 1);
    }
    SUBCASE("stopped") {
        Tween tween = Tween::To(lamp, &Lamp::light, 8, 1).Then({lamp, &Lamp::CountEnd});
        World::Run(0.5);
        // Kill leaves the value where it is and skips the callback. Kill(true), further down,
        // jumps to the target and calls it.
        tween.Kill();
        float left = lamp.light;
        World::Run(1);
        CHECK(lamp.light == left);
        CHECK(lamp.ends == 0);
        tween = Tween::To(lamp, &Lamp::light, 9, 1).Then({lamp, &Lamp::CountEnd});
        World::Run(0.1);
        tween.Kill(true);
        CHECK(lamp.light == 9);
        CHECK(lamp.ends == 1);
        CHECK_FALSE(tween.IsRunning());
    }
    SUBCASE("in a paused game only real time goes on") {
        Tween::Scale(object, {2, 2}, 0.2f).RealTime();
        Tween::Turn(object, 90, 0.2f);
        Clock::scale = 0;
        World::Run(0.5);
        CHECK(object.LocalScale() == Vector2(2, 2));
        CHECK(object.LocalRotation() == 0);
    }
    SUBCASE("the next one of the same value replaces it, and both end with their object") {
        Tween first = Tween::To(lamp, &Lamp::light, 8, 1), second = Tween::To(lamp, &Lamp::light, 4, 1);
        CHECK_FALSE(first.IsRunning());
        object.Destroy();
        CHECK_FALSE(second.IsRunning());
        World::Run(0.1);
    }
}
