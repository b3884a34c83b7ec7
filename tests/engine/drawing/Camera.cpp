/*
 * Tests the camera: the conversion between world, screen and view, how a CameraShot frames its
 * targets, how the view passes from shot to shot, shaking, and layers that follow at their own
 * pace. A test moves objects or changes a shot, lets the world tick, and reads the result from
 * Camera::view. That view and Screen::pixels are static and shared by the tests, so a test that
 * changes the screen's size puts it back.
 */
#include "engine/drawing/Camera.hpp"

#include "engine/drawing/CameraShot.hpp"
#include "engine/drawing/Parallax.hpp"
#include "tests/support/Support.hpp"

static CameraShot& AddShot(SceneObject& hero) {
    auto& shot = SceneObject::Make("Shot").Add<CameraShot>();
    shot.Target(0) = {hero};
    // Without lag the view reaches its target in a single tick, so the tests can check exact
    // places.
    shot.lag = {};
    return shot;
}
static bool IsNear(Vector2 a, Vector2 b) { return (a - b).Length() < 0.01f; }

TEST_CASE("Points of the world, the screen and the view lead to each other") {
    Scene scene;
    Camera::view = {{10, 5}, 4, 0};
    Screen::pixels = {2560, 1440};
    // The window has 2560 pixels across, but screen points count 1280 by 720, so the middle is at
    // 640, 360.
    CHECK(IsNear(Camera::ToScreen({10, 5}), {640, 360}));
    // The size is half the height of the view: 4 metres above the centre is the upper edge, and y
    // grows upwards.
    CHECK(IsNear(Camera::ToScreen({10, 9}), {640, 720}));
    CHECK(IsNear(Camera::FromViewport({0, 0}), {10 - 4 * 16 / 9.f, 1}));
    Camera::view.roll = 30;
    CHECK(IsNear(Camera::ToWorld(Camera::ToScreen({12, 7})), {12, 7}));
    CHECK(Camera::Sees({10, 5, 1, 1}));
    // The view reaches about 7 metres to each side, and little further when rolled, so 25 is well
    // outside.
    CHECK(!Camera::Sees({25, 5, 1, 1}));
    Screen::pixels = {720, 1280};  // a narrower window has the same width in points
    CHECK(Screen::Size().x == doctest::Approx(1280));
    Screen::pixels = {1280, 720};
    Camera::view = {};
}

TEST_CASE("A shot keeps its targets framed, its borders and its dead zone") {
    Scene scene;
    SceneObject& hero = SceneObject::Make("Hero");
    CameraShot& shot = AddShot(hero);
    hero.SetPosition({3, 2});
    World::Tick();
    CHECK(IsNear(Camera::view.center, {3, 2}));

    // The test is run from the top for each subcase, so each begins with the view at (3, 2).
    SUBCASE("dead zone") {
        shot.deadZone = {0, 0.25f};  // a quarter of the screen's height: a metre up and a metre down
        hero.SetPosition({4, 2.9f});
        World::Tick();
        CHECK(IsNear(Camera::view.center, {4, 2}));
        hero.SetPosition({4, 3.5f});
        World::Tick();
        // The hero is 1.5 metres above the centre. The zone allows 1, so the view follows by the
        // remaining 0.5; at 2.9 it did not have to move.
        CHECK(IsNear(Camera::view.center, {4, 2.5f}));
    }
    SUBCASE("framing: low on the screen") {
        shot.framing = {0.5f, 0.75f};
        World::Tick();
        // Framing counts from the top of the screen and the viewport from the bottom, so 0.75
        // becomes 0.25.
        CHECK(Camera::ToViewport(hero.Position()).y == doctest::Approx(0.25f));
    }
    SUBCASE("very wide screen: the view ends where the scenery does") {
        shot.widest = 8;
        Screen::pixels = {2560, 720};
        World::Tick();
        // `widest` limits half the width: at an aspect of 2560 / 720, a half width of 8 leaves a
        // half height of 2.25.
        CHECK(Camera::view.size == doctest::Approx(2.25));
        Screen::pixels = {1280, 720};
    }
    SUBCASE("two targets: the view widens, and looks more at the heavier") {
        SceneObject& boss = SceneObject::Make("Boss");
        boss.SetPosition({3, 14});
        shot.Target(0).radius = 1;
        shot.Target(1) = {boss, 1, 1};
        World::Tick();
        CHECK(IsNear(Camera::view.center, {3, 8}));
        // With a radius of 1 the targets reach from 1 to 15, so half the height is 7 and the
        // middle is 8.
        CHECK(Camera::view.size == doctest::Approx(7));
        shot.Target(1).weight = 0.5f;
        World::Tick();
        // The centre is the weighted mean: (2 * 1 + 14 * 0.5) / 1.5 = 6.
        CHECK(IsNear(Camera::view.center, {3, 6}));
        boss.Destroy();
        World::Tick();
        CHECK(IsNear(Camera::view.center, {3, 2}));
        CHECK(Camera::view.size == shot.size);
    }
    SUBCASE("the first target stays in sight, however far away the second is") {
        SceneObject& boss = SceneObject::Make("Boss");
        shot.Target(1) = {boss, 1, 3};
        shot.framing = {0.42f, 0.5f};
        shot.bounds = {-5, -5, 36, 14};
        for (float x : {3.f, 25.f}) {
            hero.SetPosition({x, 2});
            // The targets swap places, at 3 and 25, so the hero is tried on both sides of the
            // boss.
            boss.SetPosition({28 - x, 2});
            World::Tick();
            CHECK(std::abs(Camera::ToViewport(hero.Position()).x - 0.5f) < 0.45f);
        }
    }
    SUBCASE("bounds") {
        shot.bounds = {0, 0, 40, 20};
        World::Tick();
        // The hero is nearer to the corner than half a view, so the centre stops where the view's
        // edges meet the bounds.
        CHECK(IsNear(Camera::view.center, {4 * 16 / 9.f, 4}));
        shot.bounds = {0, 0, 40, 6};  // the view is higher than these bounds, so the camera zooms in
        World::Tick();
        CHECK(Camera::view.size == 3);
    }
    SUBCASE("a vanished target leaves the view where it was") {
        hero.Destroy();
        World::Run(1);
        CHECK(IsNear(Camera::view.center, {3, 2}));
    }
    SUBCASE("lag") {
        shot.lag = {0.2f, 0.2f};
        hero.SetPosition({13, 2});
        World::Run(0.2);
        CHECK(Camera::view.center.x > 8);
        CHECK(Camera::view.center.x < 11);
        // Skips the rest of the lag, so one tick is enough to arrive.
        shot.Jump();
        World::Tick();
        CHECK(IsNear(Camera::view.center, {13, 2}));
    }
}

TEST_CASE("The camera glides to another shot and back, and cuts to another scene") {
    Scene scene;
    SceneObject& hero = SceneObject::Make("Hero");
    CameraShot& near = AddShot(hero);
    World::Tick();
    CameraShot& boss = SceneObject::Make("Boss shot").Add<CameraShot>();
    boss.size = 2;
    boss.SetPosition({20, 0});
    boss.blendTime = near.blendTime = 1;
    // With the first shot off, the view turns to the other one, which has no target and looks at
    // its own place. After half the blend time it is halfway, at 10.
    near.SetActive(false);
    World::Run(0.5);
    CHECK(IsNear(Camera::view.center, {10, 0}));
    World::Run(0.6);
    CHECK(IsNear(Camera::view.center, {20, 0}));
    CHECK(Camera::view.size == 2);
    // The boss shot is still active, but the one switched on last gets the view.
    near.SetActive(true);
    World::Run(1.1);
    CHECK(IsNear(Camera::view.center, {0, 0}));

    World::Clear();
    SceneObject& other = SceneObject::Make("Hero");
    other.SetPosition({100, 0});
    AddShot(other);
    World::Tick();
    // Nothing is left to glide from after World::Clear, so the view is there after one tick.
    CHECK(IsNear(Camera::view.center, {100, 0}));
}

TEST_CASE("A shake moves the view about and leaves it where it was") {
    Scene scene;
    CameraShot& shot = AddShot(SceneObject::Make("Hero"));
    shot.shake = 0.5f;
    shot.shakeSpeed = 8;
    float most = 0;
    for (int i = 0; i < 60; i++) {
        World::Tick();
        most = std::max(most, Camera::view.center.Length());
        REQUIRE(most < 0.8f);
    }
    CHECK(most > 0.2f);
    shot.shake = 0;
    World::Tick();
    // Compared exactly: the shake must not leave even a small remainder in the view.
    CHECK(Camera::view.center == Vector2());
    CHECK(Camera::view.roll == 0);
}

TEST_CASE("Layers go along with the camera, and come round again") {
    Scene scene;
    SceneObject& hero = SceneObject::Make("Hero");
    AddShot(hero);
    SceneObject& layer = SceneObject::Make("Hills");
    layer.SetPosition({1, 1});
    auto& hills = layer.Add<Parallax>();
    hills.wrap = 30;
    SceneObject& cloud = SceneObject::Make("Cloud", hills.Object());
    World::Tick();
    hero.SetPosition({10, 4});
    World::Tick();
    // The view went 10 metres to the right and the layer half as far, from 1 to 6. Its height
    // stays as it was.
    CHECK(IsNear(hills.Position(), {6, 1}));
    hero.SetPosition({40, 4});
    World::Tick();
    CHECK(IsNear(hills.Position(), {21, 1}));
    // The layer is at 1 + 20 = 21, where the cloud would be 19 metres behind the view's centre.
    // That is more than half of the wrap of 30, so the cloud is moved on by 30 to 51. The layer
    // itself is not wrapped, just its child.
    CHECK(IsNear(cloud.Position(), {51, 1}));
}
