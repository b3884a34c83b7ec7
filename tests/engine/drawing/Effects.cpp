/*
 * Lets effects run for set times and checks how many particles live, which frame an animation
 * shows and how the drawn result looks. Most tests need just a Scene and move time on with
 * `World::Run` or `World::Tick`; the last one loads a template and compares a picture. The
 * particle tests take their system from `AddParticles`, which leaves the object switched off, so
 * that they can set it up before switching it on.
 */
#include "engine/app/Harness.hpp"
#include "engine/core/Random.hpp"
#include "engine/drawing/FrameAnimation.hpp"
#include "engine/drawing/LineRenderer.hpp"
#include "engine/drawing/MeshRenderer.hpp"
#include "engine/drawing/ParticleSystem.hpp"
#include "engine/drawing/TrailRenderer.hpp"
#include "tests/engine/drawing/TestSprite.hpp"
#include "tests/support/Support.hpp"

static ParticleSystem& AddParticles(float rate = 0) {
    auto& object = SceneObject::Make("Effect");
    // Switched off before the component is added, so the effect does not start until the caller
    // has set its properties and activates it.
    object.SetActive(false);
    auto& added = object.Add<ParticleSystem>();
    added.rate = rate;
    return added;
}

TEST_CASE("Particles come by bursts, time and distance, and live their time") {
    Scene scene;
    SUBCASE("bursts, again in each loop") {
        ParticleSystem& all = AddParticles();
        all.bursts = {{0, 5}, {0.5f, 3}};
        all.life = 0.4f;
        all.loop = true;
        all.SetActive(true);
        std::vector<int> counts;
        // The counts are read at 0.1, 0.55, 0.95 and 1.05 seconds. The five of the first burst are
        // gone at 0.4, the three of the second live from 0.5 to 0.9, and after one second the loop
        // starts over with five.
        for (float wait : {0.1f, 0.45f, 0.4f, 0.1f}) {
            World::Run(wait);
            counts.push_back(all.Count());
        }
        CHECK(counts == std::vector<int>{5, 3, 0, 5});
        all.Stop();
        // Stopping ends the supply, but the effect counts as playing while particles are left.
        // They live 0.4 seconds, so 0.5 is enough for the last one.
        CHECK(all.IsPlaying());
        World::Run(0.5);
        CHECK(!all.IsPlaying());
    }
    SUBCASE("time") {
        ParticleSystem& all = AddParticles(20);
        all.delay = 0.5f;
        all.life = 9;
        all.SetActive(true);
        World::Run(1);
        // Half of the first second is delay, and the other half yields 0.5 * 20 = 10.
        CHECK(all.Count() == 10);
        World::Run(2);
        // The effect does not loop and emits for one second, so it ends at 20 although two more
        // seconds have passed. With a life of 9 none of them has died.
        CHECK(all.Count() == 20);
        all.SetActive(false);
        all.SetActive(true);  // an effect starts again when it is switched on
        CHECK(all.Count() == 0);
        World::Run(1);
        CHECK(all.Count() == 10);
    }
    SUBCASE("distance, up to the most") {
        ParticleSystem& all = AddParticles();
        all.rateByDistance = 2;
        all.life = 9;
        all.most = 30;
        all.SetActive(true);
        World::Run(0.2);
        CHECK(all.Count() == 0);
        all.SetPosition({10, 0});
        World::Tick();
        // Ten units at 2 particles per unit give 20. The way back would add another 20, but `most`
        // stops it at 30.
        CHECK(all.Count() == 20);
        all.SetPosition({0, 0});
        World::Tick();
        CHECK(all.Count() == 30);
        all.Clear();
        CHECK(all.Count() == 0);
    }
}

TEST_CASE("Ranges are read and written") {
    struct {
        const char* text;
        // A single number stands for a range with equal ends and is written back as a single
        // number, not as "3..3".
        float least, most;
    } sound[] = {{"0.5..2", 0.5f, 2}, {"3", 3, 3}, {"-2..-1.5", -2, -1.5f}};
    for (auto& each : sound) {
        std::optional<Range> range = Range::FromText(each.text);
        REQUIRE(range);
        CHECK(range->least == each.least);
        CHECK(range->most == each.most);
        CHECK(range->ToText() == each.text);
    }
    // A range needs both ends, and they must not be in falling order, so "2..1" is refused.
    for (const char* faulty : {"", "..", "1..", "2..1", "1..2..3", "x", "1.."}) CHECK(!Range::FromText(faulty));
}

TEST_CASE("A picture plays its frames") {
    Scene scene;
    TestFiles files({{"Test/Run.atlas", R"({"width":8,"height":8,"sprites":[{"name":"a_00"},{"name":"a_01"},{"name":"a_02"}]})"},
                     {"Test/Spark.sheet", R"({"sprites":"Test/Run/a","frames":4,"rate":20,"light":true})"}});
    SceneObject& object = SceneObject::Make("Runner");
    auto& player = object.Add<FrameAnimation>();
    player.frames = *SpriteFrames::FromText("Test/Run/a");
    player.rate = 10;
    player.Play();
    std::string seen;
    for (int i = 0; i < 5; i++) {
        World::Run(0.1);
        seen += player.sprite->name.back();
    }
    // At 10 frames a second, each step of 0.1 moves on by one; after the third frame the animation
    // stays on it.
    CHECK(seen == "12222");
    object.SetActive(false);
    object.SetActive(true);
    CHECK(player.sprite->name.back() == '0');

    player.frames = *SpriteFrames::FromText("Test/Spark");  // its .sheet file sets the rate, and adds an empty fourth frame
    // With its own rate at 0, the player takes the 20 of the sheet: 0.1 seconds lead to frame 2,
    // and 0.2 to the end, where the empty frame leaves no sprite.
    player.rate = 0;
    player.Play();
    World::Run(0.1);
    CHECK(player.sprite->name.back() == '2');
    World::Run(0.1);
    CHECK(!player.sprite);
    // Follows from "light" in the sheet; nothing in the test sets the blending.
    CHECK(player.blend == Blend::Add);
}

TEST_CASE("Particles take no random number from the game") {
    Scene scene;
    Random::Seed(7);
    // Notes the first number after the seed. The same seed is then set again, so any number drawn
    // for the particles would shift the one compared below.
    uint32_t next = Random::Next();
    Random::Seed(7);
    AddParticles(20).SetActive(true);
    World::Run(1);
    CHECK(Random::Next() == next);
}

TEST_CASE("Particles, trails, lines and meshes look as described") {
    Harness play;
    TestFiles files({{"Test/Disc.png", TestDisc().ToPng()},
                     {"Test/Disc.atlas", R"({"width":64,"height":64,"scale":64,"sprites":[
              {"name":"disc","area":{"x":2,"y":2,"width":60,"height":60},"pivot":{"x":30,"y":30}},
              {"name":"red","area":{"x":16,"y":16,"width":8,"height":8},"pivot":{"x":4,"y":4}}]})"},
                     {"Test/Effects.txt", R"(Effects
  Fountain position=[-6 -1] + ParticleSystem sprite=Test/Disc/disc rate=60 loop=true life=0.8..1.2 speed=5..7 direction=80 spread=20 gravity=10 size=0.3..0.6 colors=[ffffff ffffff00]
  Sparks position=[-1 2] + ParticleSystem sprite=Test/Disc/red bursts=[{time=0.7 count=40}] life=0.5 speed=2..9 size=0.5 stretch=0.08 drag=4 tints=[ffffff ff0000] white=0.5 blend=Add
  Mirrored position=[3 3] scale=[-1 1] + ParticleSystem sprite=Test/Disc/disc rate=8 loop=true life=1 speed=3 direction=20 spread=0 size=0.6 sizes=[0.2 1 0.2]
  Mover + TrailRenderer width=0.6 color=88ccff time=0.5
  Line position=[3 -1] + LineRenderer points=[[0 0] [1 1] [2 0] [3 1.5] [3 -1]] width=0.15 endWidth=0.02 endColor=ff0000
  Ground position=[-7 -4.6] + MeshRenderer points=[[0 0] [0 1] [1 1] [1 0.5] [2 0.5] [2 1.2] [3 0]] color=66aa44
  Banner position=[-3 -4.6] + MeshRenderer points=[[0 0] [3 0] [2 1.2] [1.5 0.3] [1 1]] sprite=Test/Disc/disc
)"}});
    SceneObject& effects = Templates::Copy(*Templates::Load("Test/Effects"));
    for (int i = 0; i < 60; i++) {
        // Moves the object a little before each tick, from x = -6 to 5.8 on a wave, so that its
        // trail gets a curved path.
        effects.Find("Mover")->SetPosition({-6 + float(i) * 0.2f, -3 + std::sin(float(i) * 0.3f) * 0.8f});
        play.Tick();
    }
    CHECK(play.Shows("effects"));
}
