/*
 * Tests where widgets end up, from single anchors to nested rows, columns and grids, and how areas
 * follow later changes. A TestScreen builds a scene from layout text, and AreaOf gives a widget's
 * rectangle in points, with y counted upward from the bottom left. The tests change a field, a
 * parent, the order or the screen's size and then ask for the area again. The last two cover
 * tooltips and the message for a misspelt field.
 */
#include "engine/tween/Tween.hpp"
#include "engine/ui/Label.hpp"
#include "engine/ui/Tooltip.hpp"
#include "tests/engine/ui/TestScreen.hpp"

// Adds up the four differences, so the tolerance of 0.05 points is shared by the whole rectangle.
static bool IsNear(Rect a, Rect b) {
    return std::abs(a.x - b.x) + std::abs(a.y - b.y) + std::abs(a.width - b.width) + std::abs(a.height - b.height) < 0.05f;
}

TEST_CASE("Widgets find their places") {
    struct Case {
        const char* layout;  // children of a 1280x720 screen; `place` is that of the child "A"
        Rect place;
    };
    // An axis with a size but no edge is centred, and position is added to that: (1280 - 100) / 2
    // + 5 = 595. Children without a size share what a row has left: (500 - 90 - 2 * 10) / 2 = 195.
    // Inactive children take no room. In the grid, two cells of 100 and a gap of 10 fit into 250
    // but a third does not, so A opens the second line at 720 - 50 - 5 - 50 = 615.
    const Case cases[] = {
        {"A", {0, 0, 1280, 720}},
        {"A left=10 right=20 top=30 bottom=40", {10, 40, 1250, 650}},
        {"A right=20 top=30 width=100 height=50", {1160, 640, 100, 50}},
        {"A width=50% height=10% left=25%", {320, 324, 640, 72}},
        {"A width=100 height=50 position=[5 7]", {595, 342, 100, 50}},
        {"A width=100 height=50 left=0 pivot=[0 0]", {0, 335, 100, 50}},
        {"A + SafeArea\n  B left=0 top=0 width=10 height=10", {0, 0, 1280, 720}},
        {"S + SafeArea\n  A left=0 top=0 width=10 height=10", {48, 686, 10, 10}},
        {"R bottom=0 + Row gap=10 pad=5\n  B width=100 height=40\n  A width=60 height=20", {665, 15, 60, 20}},
        {"R width=500 height=100 left=0 top=0 + Row gap=10\n  B width=90\n  A\n  C", {100, 620, 195, 100}},
        {"R width=500 height=100 left=0 top=0 + Row align=End\n  B width=90 active=false\n  A width=40 height=10 top=0",
         {460, 710, 40, 10}},
        {"R left=0 top=0 + Column gap=10 pad=\"20 5\"\n  B width=100 height=40\n  A width=60 height=20 left=0",
         {20, 645, 60, 20}},
        {"R width=250 left=0 top=0 + Grid cell=[100 50] gap=[10 5]\n  B\n  C\n  A\n  D", {0, 615, 100, 50}},
        {"R left=0 top=0 + Column\n  Q + Row\n    B width=100 height=40\n  A height=10", {0, 670, 100, 10}},
        {"A right=0 bottom=0 + Button", {1180, 0, 100, 50}},
        {"A right=0 bottom=0 + Button\n  B bottom=50% width=10 height=60", {1180, 0, 100, 60}},
    };
    for (const Case& each : cases) {
        CAPTURE(each.layout);
        std::string layout = "Screen + Canvas\n  ";
        // Indents every line of the case by two more spaces, so that its top widgets become
        // children of Screen and deeper ones keep their nesting.
        for (const char* c = each.layout; *c; c++) layout += *c == '\n' ? "\n  " : std::string(1, *c);
        TestScreen screen(layout);
        Rect place = screen.AreaOf("A");
        CHECK_MESSAGE(IsNear(place, each.place), toString(place));
    }
}

TEST_CASE("The screen keeps 720 points of height, or 1280 of width where it is narrow") {
    TestScreen screen("Screen + Canvas\n  A right=0 top=0 width=10 height=10");
    struct Case {
        Vector2 pixels, points;
    };
    // The scale is the smaller of height / 720 and width / 1280. For 1024x768 that is 0.8 by
    // width, which gives 768 / 0.8 = 960 points of height. The centre of the 10-point corner
    // widget lies 5 points inside both edges.
    for (Case each : {Case{{1920, 1080}, {1280, 720}}, {{2400, 1080}, {1600, 720}}, {{1024, 768}, {1280, 960}}}) {
        Screen::pixels = each.pixels;
        CHECK(screen.AreaOf("A").Center() == each.points - Vector2(5, 5));
    }
}

TEST_CASE("A layout follows what changes in it, and leaves moved widgets moved") {
    TestScreen screen("Screen + Canvas\n  List left=0 top=0 + Row\n    First + Label text=Hi\n    A width=10 height=10");
    float before = screen.AreaOf("A").x;
    screen.Get<Label>("First").SetText("Hello");
    float after = screen.AreaOf("A").x;
    CHECK(after > before + 10);
    screen.Get<Widget>("First").SetActive(false);
    CHECK(screen.AreaOf("A").x == doctest::Approx(0));

    SceneObject& moved = screen.Get<Widget>("A").Object();
    Tween::Move(moved, moved.LocalPosition() + Vector2(0, 30), 0.1f);
    // Runs longer than the tween's 0.1 seconds, so the move is finished before the row is laid out
    // again.
    World::Run(0.2);
    screen.Get<Widget>("First").SetActive(true);
    CHECK(screen.AreaOf("A").x == doctest::Approx(after));
    // The row hangs from the top edge at 720, so a y above that means the 30 points of the tween
    // outlived the new layout, while x followed the row.
    CHECK(screen.AreaOf("A").y > 720);
}

TEST_CASE("Widgets that change their parent or their place in a row are laid out anew") {
    TestScreen screen("Screen + Canvas\n  Row left=0 + Row\n    A width=30\n    B width=10\n  C width=50");
    SceneObject &row = *screen.object->Find("Row"), &a = *row.Find("A"), &c = *screen.object->Find("C");
    World::Tick(true);
    a.SetSiblingIndex(1);
    World::Tick(true);
    CHECK(screen.AreaOf("A").x == doctest::Approx(10));
    // C joins at the end, behind B with 10 and A with 30, so it starts at 40. Here the test runs
    // no tick of its own before it asks.
    c.SetParent(row);
    CHECK(screen.AreaOf("C").x == doctest::Approx(40));
}

TEST_CASE("A tooltip stands beside what it explains, and the next touch or key hides it") {
    TestScreen screen(R"(Screen + Canvas
  A left=0 top=300 width=50 height=50
  Tip width=200 height=60 active=false + Tooltip gap=10)");
    Tooltip& tip = screen.Get<Tooltip>("Tip");
    tip.ShowAt(screen.Get<Widget>("A"));
    // A covers y 370 to 420, so the tip stands above it at 420 + 10 = 430. Centred on A it would
    // start at x = -75, and it is held 12 points inside the screen instead.
    CHECK(IsNear(screen.AreaOf("Tip"), {12, 430, 200, 60}));
    screen.Get<Widget>("A").top = 0;
    // Writing the field directly has to be followed by Changed. A now touches the top, which
    // leaves no room above, so the tip goes below: 670 - 10 - 60 = 600.
    screen.Get<Widget>("A").Changed();
    tip.ShowAt(screen.Get<Widget>("A"));
    CHECK(IsNear(screen.AreaOf("Tip"), {12, 600, 200, 60}));
    TestScreen::Tap(Vector2(600, 100));
    CHECK_FALSE(tip.IsActive());
    tip.ShowAt(screen.Get<Widget>("A"));
    Input::OnKey(Key::Confirm, false);  // releases the key that opened the tooltip, which must not close it
    CHECK(tip.IsActive());
    Input::OnKey(Key::Right, true);
    CHECK_FALSE(tip.IsActive());
}

TEST_CASE("A typo on a widget's line is told with its place") {
    TestScreen screen("Screen + Canvas", {{"UI/Slip.txt", "Slip + Canvas\n  A widt=10"}});
    // Has to exist before the load, which is what logs the message.
    ExpectedLog log;
    Templates::Load("UI/Slip");
    CHECK(log.Has("UI/Slip.txt:2: Slip/A: an object has no \"widt\" (did you mean width?)"));
}
