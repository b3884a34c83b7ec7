/*
 * Opens the small demo scenes through LoadGame and works them as a user would, with clicks and
 * button presses from a Harness. The remaining tests need no scene: they feed CSV text to two
 * record types and check which column ends up in which field.
 */
#include "engine/app/Harness.hpp"
#include "engine/drawing/Camera.hpp"
#include "engine/text/TextRenderer.hpp"
#include "engine/ui/Label.hpp"
#include "game/devtools/LoadGame.hpp"
#include "game/devtools/PackRateData.hpp"
#include "tests/support/Support.hpp"

TEST_CASE("The floating text demo spawns a number where a click hits, and removes it") {
    Harness play;
    Scene scene;
    REQUIRE(LoadGame::OpenForTest("FloatingTextDemo"));
    play.Run(0.2);
    // A drag that ends where it began is a click. The result is the first text in the scene, or an
    // empty Ref if there is none.
    auto clickSpawns = [&](Vector2 place) {
        play.Drag(Camera::ToScreen(place), Camera::ToScreen(place));
        return SceneObject::Root().GetInChildren<TextRenderer>();
    };
    CHECK(!clickSpawns({5, -3}));
    for (const char* kind : {"Plain", "WithObject", "Solid"}) {
        CHECK(play.Press(kind));
        Ref<TextRenderer> text = clickSpawns({0, 0});
        REQUIRE(bool(text));
        CHECK(text->text.starts_with("+"));
        CHECK(text->Position().y > 0);
        play.SavePictures("floatingText");
        play.Run(5);
        // The Ref turns empty once the object is gone. This also clears the scene, so the next
        // kind finds its own text and not this one.
        CHECK(!text);
    }
}

TEST_CASE("The radar chart test shows its stats, and new ones at a press") {
    Harness play;
    Scene scene;
    REQUIRE(LoadGame::OpenForTest("RadarChartTest"));
    // This is a reference to the label's own text, so it shows the new stats after the press
    // without another search.
    const std::string& shown = SceneObject::Root().Find("textStats")->Get<Label>()->text;
    const std::string first = "Attack 10\nDefence 2\nSpeed 5\nMana 10\nHealth 7\nCrit 10";
    CHECK(shown == first);
    play.SavePictures("radarTest");
    play.Run(0.5);
    CHECK(play.Press("buttonRandom"));
    CHECK(shown != first);
}

TEST_CASE("A spare unit record reads each stat from its column") {
    HoomanData unit;
    // Each column holds a different number, so two swapped columns would show up in the comparison
    // below.
    unit.LoadConfig(CSVReader::Read("id,name,range,hp,atk,spd,spp,spr,spm,number_unit\n9,Archer,1,2,3,4,5,6,7,8\n").at(0));
    const StatDataConfig& stats = unit.unitStats;
    CHECK(unit.id == 9);
    CHECK(unit.unitName == "Archer");
    CHECK(std::vector{stats.range, stats.health, stats.attack, stats.attackSpeed, stats.projectileSpeed, stats.regenUnitSpeed,
                      stats.moveSpeed, float(stats.numberUnit)} == std::vector<float>{1, 2, 3, 4, 5, 6, 7, 8});
}

TEST_CASE("Pack rates are grouped by pack and by unit") {
    const std::string head = "id,pack_name,name_group,rate_group,star,rate_star\n";
    PackRateData rates;
    // Empty leading fields continue the row above: the second row adds a star to Goblin, and the
    // third opens a new group in the same pack.
    rates.LoadConfig(head + "1,Small,Goblin,70,1,90\n,,,,2,10\n,,Hoblin,30,1,100\n4,Large,Shaman,100,3,100\n");
    const PackRateElement* small = rates.GetPackRateById(1);
    REQUIRE(small);
    REQUIRE(small->groupRates.size() == 2);
    CHECK(small->groupRates[0].starRates.at(1).rate == 10);
    CHECK(small->groupRates[1].unitType == UnitType::Hoblin);
    CHECK(rates.GetPackRateById(4)->packName == "Large");
    // Packs are found by their id and not by their position, so 2 finds nothing although two packs
    // are loaded.
    CHECK(!rates.GetPackRateById(2));
    CHECK_THROWS(rates.LoadConfig(head + "1,Small,Nobody,70,1,90\n"));
    CHECK_THROWS(rates.LoadConfig(head + "1,Small,Goblin,many,1,90\n"));
}
