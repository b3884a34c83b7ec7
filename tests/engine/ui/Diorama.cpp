/*
 * Tests that world components, such as sprites, parallax scenery and particles, behave as part of
 * the interface once they sit in a diorama. Each test puts a layout into TestFiles before
 * Templates::Load asks for it, copies the template into the scene and drives it through the
 * Harness. The first is judged by Harness::Shows, the others by a position or a count after ticks.
 */
#include "engine/ui/Diorama.hpp"

#include "engine/app/Harness.hpp"
#include "engine/drawing/Camera.hpp"
#include "engine/drawing/ParticleSystem.hpp"
#include "engine/drawing/SpriteRenderer.hpp"
#include "engine/ui/Theme.hpp"
#include "tests/engine/drawing/TestSprite.hpp"
#include "tests/support/Support.hpp"

TEST_CASE("What belongs to the world is ordered, cut and faded like the widgets around it") {
    Harness play;
    TestFiles files({{"UI/Theme.txt", "{}"}, {"Test/Diorama.txt", R"(Diorama + Canvas
  Behind left=200 top=200 width=300 height=120 + Backdrop color=4060a0
  Window left=200 top=200 width=300 height=120 + ScrollView
    Content height=400
      Whole left=0 top=0 width=150 height=150 + Diorama
        Disc scale=[140 140] + SpriteRenderer
      Faded right=0 top=0 width=150 height=150 opacity=0.4 + Diorama
        Disc scale=[100 100] + SpriteRenderer
  Front left=240 top=230 width=60 height=60 + Backdrop color=ffffff
)"}});
    Theme::Reload();
    SceneObject& scene = Templates::Copy(*Templates::Load("Test/Diorama"));
    for (SpriteRenderer& each : scene.GetAllInChildren<SpriteRenderer>()) each.sprite = &TestSprite();
    CHECK(play.Shows("diorama"));
    Theme::Reload();
}

TEST_CASE("Scenery in a diorama stays together, wherever the world's camera looks") {
    Harness play;
    TestFiles files({{"Test/Scenery.txt", R"(Scenery + Canvas
  Art width=100 height=100 + Diorama
    Hills position=[3 0] + Parallax factor=[1 0]
)"}});
    SceneObject& scene = Templates::Copy(*Templates::Load("Test/Scenery"));
    Camera::view.center = {50, 0};
    play.Tick();
    // With a factor of 1 across, scenery that followed the camera's 50 units would have left x =
    // 3.
    CHECK(scene.Find("Art/Hills")->LocalPosition() == Vector2{3, 0});
}

TEST_CASE("Particles in a diorama fly on while the game is paused") {
    Harness play;
    TestFiles files({{"Test/Sparks.txt", R"(Sparks + Canvas
  Art width=100 height=100 + Diorama
    Spark + ParticleSystem rate=10 life=9
)"}});
    SceneObject& scene = Templates::Copy(*Templates::Load("Test/Sparks"));
    play.Tick();
    Clock::scale = 0;
    play.Run(1);
    // At rate 10, a second yields about ten sparks, and their life of 9 outlasts the run. Nine
    // leaves room for rounding.
    CHECK(scene.GetInChildren<ParticleSystem>()->Count() >= 9);
}
