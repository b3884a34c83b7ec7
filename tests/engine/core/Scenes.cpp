/*
 * Tests how one scene replaces another, how scenes are added, and how one is loaded in the
 * background while the game ticks. Scene files are supplied by TestFiles, and InPlay lists the
 * direct children of the root, so a check sees which objects are left and in which order.
 */
#include "engine/core/Scenes.hpp"

#include "tests/support/Support.hpp"

static std::string InPlay() {
    std::string names;
    for (SceneObject* each : SceneObject::Root().Children()) names += each->name + " ";
    return names;
}

TEST_CASE("A scene takes the place of the one before, and what persists goes on") {
    Scene scene;
    TestFiles files({{"Scenes/First.txt", "First\n  Middle\n    Music position=[1 2] + PersistAcrossScenes\n"},
                     {"Scenes/Second.txt", "Second\n"},
                     {"Scenes/Map.txt", "Map\n"}});
    CHECK(Scenes::Active() == "");
    CHECK(Scenes::Load("First"));
    // Belongs to no scene file, but goes with the old scene all the same.
    SceneObject::Make("Stray");
    Ref<SceneObject> music = SceneObject::Root().Find("Music");
    music->Parent()->SetPosition({5, 5});
    CHECK(Scenes::Load("Second"));
    CHECK(InPlay() == "Music Second ");
    // Music was at [1 2] below a parent at [5 5]. Now it hangs directly below the root and has
    // kept its place in the world.
    CHECK(music->Position() == Vector2(6, 7));
    Scenes::Add("Map");
    CHECK(Scenes::Active() == "Second");
    CHECK(Scenes::Load("Second"));
    // Loading the active scene again replaces it and also removes the added Map.
    CHECK(InPlay() == "Music Second ");
    {
        ExpectedLog log;
        CHECK(!Scenes::Load("Third"));
        CHECK(!Scenes::Add("Third"));
        CHECK(!Scenes::LoadInBackground("Third"));
        CHECK(log.Errors() == 3);
    }
    CHECK(InPlay() == "Music Second ");
    CHECK(!Scenes::IsLoading());
}

TEST_CASE("One scene is loaded in the background, step by step") {
    Scene scene;
    TestFiles files({{"Scenes/First.txt", "First\n"}, {"Scenes/Second.txt", "Second\n"}, {"Goblin.txt", "Goblin\n"}});
    Scenes::Load("First");
    CHECK(Scenes::LoadInBackground("Second", {"Goblin"}));
    // While one background load is under way, a second is refused.
    CHECK(!Scenes::LoadInBackground("First"));
    int ticks = 0;
    for (; Scenes::IsLoading(); ticks++) {
        CHECK(Scenes::Active() == "First");
        World::Tick();
    }
    CHECK(ticks == 3);
    CHECK(InPlay() == "Second ");
    SUBCASE("and another one ends it") {
        Scenes::LoadInBackground("First");
        Scenes::Load("Second");
        // Leaves time for the background load to finish, which would put First in play had Load
        // not ended it.
        World::Run(1);
        CHECK(InPlay() == "Second ");
    }
}
