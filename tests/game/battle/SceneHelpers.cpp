/*
 * Writes small object templates as text, puts copies of them in a scene and checks how their
 * components answer to visitors, to time and to being switched off. TestFiles comes first in each
 * test, since the templates are loaded from it by path, and the Scene has to exist before objects
 * are placed. In the trigger tests with PlaceCopy, a Visitor moves in or out and the world runs
 * for a tenth of a second, so that the checks see the result. Other tests advance the world
 * themselves or call a component directly.
 */
#include "engine/drawing/ParticleSystem.hpp"
#include "engine/physics/BoxCollider.hpp"
#include "engine/physics/Collider.hpp"
#include "game/battle/map/MaterialSetters.hpp"
#include "game/battle/triggers/Teleport.hpp"
#include "tests/support/Support.hpp"

namespace {
// Walks in and out of the triggers at the origin.
class Visitor {
public:
    explicit Visitor(const char* tag) {
        object.tag = tag;
        object.layer = 12;
        // Moved away before the collider is added, so that it touches no trigger at the origin
        // before Enter.
        object.SetPosition(outside);
        object.Add<BoxCollider>();
    }
    Body& AddBody() { return object.Add<Body>(); }
    void Enter() { Go({0, 0}); }
    void Leave() { Go(outside); }
    Vector2 Place() const { return object.Position(); }

private:
    static constexpr Vector2 outside{20, 0};
    void Go(Vector2 place) {
        object.SetPosition(place);
        World::Run(0.1);
    }
    // A reference to an object in the scene. Visitor has no destructor that removes it, so in a
    // loop the visitors of earlier rounds still stand where they were left.
    SceneObject& object = SceneObject::Make("Visitor");
};

SceneObject& PlaceCopy(const char* path) {
    SceneObject& placed = Templates::Spawn(*Templates::Load(path));
    placed.SetActive(true);
    return placed;
}
}  // namespace

TEST_CASE("A zone shows things to whom it knows, as often as it may") {
    TestFiles files{{"Test/Zone.txt",
                     "Zone layer=14 + BoxCollider isTrigger=true"
                     " + ObjectActivator activatorTag=Player deactivateOnExit=true limit=3 objects=[Torch]\n"
                     "  Torch active=false\n"}};
    Scene scene;
    SceneObject& torch = *PlaceCopy("Test/Zone").Find("Torch");
    Visitor stranger("Enemy"), player("Player");
    stranger.Enter();
    CHECK_FALSE(torch.IsActive());
    // In, out and in again make three switches, as many as the limit allows. That the third still
    // works also shows that the stranger's visit used up none.
    for (bool isLit : {true, false, true}) {
        isLit ? player.Enter() : player.Leave();
        CHECK(torch.IsActive() == isLit);
    }
    player.Leave();
    CHECK(torch.IsActive());  // the limit of three switches is reached, so the torch stays on
}

TEST_CASE("A teleport takes those on its list, by their whole tag") {
    TestFiles files{{"Test/Gate.txt",
                     "Gate layer=14 + BoxCollider isTrigger=true + Teleport Destination=Exit goFx=Flash timedelay=1\n"
                     "  Exit position=[5 3]\n"
                     "  Flash active=false\n"}};
    Scene scene;
    SceneObject& flash = *PlaceCopy("Test/Gate").Find("Flash");
    // "Friend" is the beginning of "Friendly", the tag that is let through below, so a comparison
    // of beginnings would fail here.
    for (const char* tag : {"", "Friend", "Enemy"}) {
        Visitor stranger(tag);
        stranger.Enter();
        CHECK(stranger.Place() == Vector2{0, 0});
    }
    CHECK_FALSE(flash.IsActive());
    Visitor friendly("Friendly");
    friendly.Enter();
    CHECK(friendly.Place() == Vector2{5, 3});
    CHECK(flash.IsActive());
    // The flash came on during the 0.1 seconds of Enter, and one more second takes it past
    // timedelay=1.
    World::Run(1);
    CHECK_FALSE(flash.IsActive());
}

TEST_CASE("Resetting a teleport freezes the rotation of the player that it moved, and of nobody else") {
    TestFiles files{{"Test/Gate.txt",
                     "Gate layer=14 + BoxCollider isTrigger=true + Teleport Destination=Exit\n"
                     "  Exit position=[5 3]\n"}};
    Scene scene;
    Teleport& gate = *PlaceCopy("Test/Gate").Get<Teleport>();
    // A std::string, because == between two character pointers would compare addresses. The boss
    // goes first, so that his Reset comes before a player has been moved.
    for (std::string tag : {"Boss", "Player"}) {
        Visitor visitor(tag.c_str());
        Body& body = visitor.AddBody();
        body.freezeRotation = false;
        visitor.Enter();
        gate.Reset();
        CHECK(body.freezeRotation == (tag == "Player"));
    }
}

TEST_CASE("Things end by themselves") {
    // Lifetime of an object in tenths of a second, if it is switched off at `offAt` and on again at `onAt`.
    auto lifeOf = [](const char* component, int offAt, int onAt) {
        TestFiles files{{"Test/Smoke.txt", std::string("Smoke + ") + component + "\n"}};
        Scene scene;
        Ref<SceneObject> smoke = PlaceCopy("Test/Smoke");
        int time = 0;
        for (; smoke && time < 200; time++) {
            if (time == offAt) smoke->SetActive(false);
            if (time == onAt && smoke) smoke->SetActive(true);
            World::Run(0.1);
        }
        return time;
    };
    constexpr int never = -1;
    // One step of tolerance: an object that goes during step 10 is noticed when the counter
    // already stands at 11.
    auto isAbout = [](int time, int expected) { return std::abs(time - expected) <= 1; };
    CHECK(isAbout(lifeOf("DespawnToPool time=2", never, never), 20));
    // The countdown starts anew when the object is switched on again: 15 + 20 = 35.
    CHECK(isAbout(lifeOf("DespawnToPool time=2", 10, 15), 35));
    // With isForced the countdown goes on while the object is off, so the 20 steps stay.
    CHECK(isAbout(lifeOf("DespawnToPool time=2 isForced=true", 10, never), 20));
    CHECK(isAbout(lifeOf("DestroyMe", never, never), 100));
    CHECK(isAbout(lifeOf("DestroyMe", 10, never), 10));
}

TEST_CASE("An object follows another one in place, turn and size") {
    // Button is a sibling of Shine, so Shine inherits nothing from it, and what is checked below
    // comes from FollowParent.
    TestFiles files{{"Rig.txt", "Rig\n  Button position=[3 1]\n  Shine + FollowParent parent=Button\n"}};
    Scene scene;
    SceneObject& rig = Templates::Copy(*Templates::Load("Rig"));
    SceneObject &button = *rig.Find("Button"), &shine = *rig.Find("Shine");
    button.SetLocalRotation(30);
    button.SetLocalScale({1.2f, 1.2f});
    World::Tick();
    CHECK(shine.Position() == Vector2(3, 1));
    CHECK(shine.Rotation() == doctest::Approx(30));
    CHECK(shine.LocalScale() == Vector2(1.2f, 1.2f));
}

TEST_CASE("A follow camera closes a share of the distance in each tick, and setters write named fields") {
    TestFiles files{{"Rig.txt", R"(Rig
  Hero + MaterialVectorSetter valueName=area materials=[Dust]
  Eye position=[0 2] + CameraSystem target=Hero mode=Lerp speed=5
  Dust + ParticleSystem + MaterialColorSetter gradient=[000000 ff0000 ffffff] materials=[Dust])"}};
    Scene scene;
    SceneObject& rig = Templates::Copy(*Templates::Load("Rig"));
    // The first tick passes with the hero at the origin, so that the second shows the answer to
    // his jump alone.
    World::Tick();
    rig.Find("Hero")->SetPosition({12, 0});
    World::Tick();
    // The eye was 12 away and moved by 1, a twelfth: speed 5 times a tick of 1/60 second.
    CHECK(rig.Find("Eye")->Position().x == doctest::Approx(1));
    CHECK(rig.Find("Eye")->Position().y == doctest::Approx(2));

    ParticleSystem& dust = *rig.GetInChildren<ParticleSystem>();
    CHECK(dust.area == Vector2(12, 0));
    // The three colours lie at 0, 0.5 and 1, so 0.75 is halfway from red to white: red stays 1 and
    // green is 0.5.
    dust.Get<MaterialColorSetter>()->SetColor(0.75f);
    CHECK((dust.color.r == 1 && dust.color.g == doctest::Approx(0.5)));
}

TEST_CASE("A scene plays once for the player, and what is to despawn when it is switched off does") {
    TestFiles files{{"Zone.txt", R"(Zone + BoxCollider isTrigger=true + GameplayTrigger
  sequence active=false
  Visitor + BoxCollider + DespawnToPoolDisable)"}};
    Scene scene;
    SceneObject& zone = Templates::Copy(*Templates::Load("Zone"));
    Ref<SceneObject> visitor = zone.Find("Visitor"), sequence = zone.Find("sequence");
    // Calls the handler of the collider directly, so no tick is needed. The sequence is switched
    // off first, or an earlier success would be taken for a new one.
    auto plays = [&](const char* tag) {
        visitor->tag = tag;
        sequence->SetActive(false);
        zone.Get<Collider>()->OnTriggerEnter(*visitor->Get<Collider>());
        return sequence->IsActive();
    };
    CHECK_FALSE(plays("Enemy"));
    CHECK(plays("Player"));
    CHECK_FALSE(plays("Player"));
    // No tick lies between this and the check: the object is gone as soon as SetActive returns.
    visitor->SetActive(false);
    CHECK_FALSE(visitor);
}
