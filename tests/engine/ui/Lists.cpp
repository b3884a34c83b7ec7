/*
 * Tests a list that keeps row objects only for the cells in sight, and the keys, swipes and scroll
 * bar that move through it. TestSource answers the list's questions about count, size and content,
 * and takes row objects from the list itself, while TestRow records which index it shows. A test
 * sets an offset or sends input, ticks the world so that the list can catch up, and then reads the
 * cells or the focus. Offsets grow downward from the top, whereas Position runs from 1 at the top
 * to 0 at the end.
 */
#include "engine/ui/Button.hpp"
#include "engine/ui/Focus.hpp"
#include "engine/ui/RecyclingList.hpp"
#include "tests/engine/ui/TestScreen.hpp"

namespace {
// Keeps the index it was last given and counts refreshes, so a test can tell a refreshed row from
// one that was filled anew.
struct COMPONENT(TestRow, CellView) {
    int shows = -1, refreshes = 0;
    void RefreshCellView() override { refreshes++; }
};

// Every tenth row is a heading, with another template and size.
struct COMPONENT(TestSource, Component, ICellSource) {
    FIELD(Ref<const TestRow>, row);
    FIELD(Ref<const TestRow>, heading);
    // Rows from filled up to count exist but have disabled buttons, like empty places in an
    // inventory.
    int count = 200, filled = 200, lastSeen = -1;

    int GetNumberOfCells(RecyclingList&) override { return count; }
    int GetNumberOfFilledCells(RecyclingList&) override { return std::min(count, filled); }
    float GetCellViewSize(RecyclingList&, int index) override { return index % 10 ? 50 : 100; }
    CellView& GetCellView(RecyclingList& list, int index, int) override {
        // Noted during the call, to show that the list's range already includes the new rows while
        // it is still asking for them.
        lastSeen = list.LastCell();
        TestRow& view = list.Take(index % 10 ? *row : *heading);
        // Row objects are reused, so the index and the state of the buttons are set on every call.
        view.shows = index;
        for (Button& each : view.Object().GetAllInChildren<Button>()) each.SetEnabled(index < filled);
        return view;
    }
};
}  // namespace

TEST_CASE("A long list makes only the rows in sight and uses them again") {
    TestScreen screen(
        "Screen + Canvas\n  List left=0 top=0 width=400 height=400 + RecyclingList + TestSource row=UI/Line heading=UI/Heading",
        {{"UI/Line.txt", "Line + TestRow\n  Buy right=0 width=50 height=50 + Button"}, {"UI/Heading.txt", "Heading + TestRow"}});
    RecyclingList& list = screen.Get<RecyclingList>("List");
    TestSource& source = screen.Get<TestSource>("List");
    list.SetSource(source);
    CHECK(list.FirstCell() == 0);
    // The heading's 100 points and six rows of 50 fill the 400 points of height. Row 7 starts
    // exactly at the edge and still counts, which makes eight objects.
    CHECK(list.LastCell() == 7);
    CHECK(source.lastSeen == 7);
    CHECK(list.Object().Children().size() == 8);
    CHECK(screen.AreaOf("Heading") == Rect{0, 620, 380, 100});
    CHECK(list.Position() == 1);

    // Lists the indexes in the order of the children, which must match the order of the rows. An
    // object that the list no longer holds for its index is skipped, since its number is a
    // leftover.
    auto rows = [&] {
        std::string text;
        for (SceneObject* child : list.Object().Children())
            if (child->IsActive())
                if (int shows = child->Get<TestRow>()->shows; list.CellAt(shows) == child->Get<TestRow>())
                    text += std::to_string(shows) + " ";
        return text;
    };
    list.SetOffset(5500);  // ten rows are 550 points high, so row 100 is at the top
    World::Tick(true);
    CHECK(list.FirstCell() == 100);
    CHECK(rows() == "100 101 102 103 104 105 106 107 ");
    CHECK(list.Object().Children().size() == 8);

    list.SetOffset(5400);  // scrolls back, so that a reused row comes first
    World::Tick(true);
    CHECK(rows().starts_with("98 99 100 "));
    list.SetOffset(5500);
    World::Tick(true);

    // Doctest runs the test case from the start for every subcase, so each begins at offset 5500.
    SUBCASE("a reload keeps the place when asked, and a refresh keeps the rows") {
        list.RefreshCells();
        CHECK(static_cast<TestRow*>(list.CellAt(103))->refreshes == 1);
        list.Reload(true);
        CHECK(list.FirstCell() == 100);
        source.count = 5;
        list.Reload(true);
        // Five rows are 100 + 4 * 50 = 300 points high and fit into 400, so the old place no
        // longer exists and the list returns to its top.
        CHECK(list.FirstCell() == 0);
        CHECK(list.LastCell() == 4);
        source.count = 0;
        list.Reload();
        CHECK(list.LastCell() == -1);
    }
    SUBCASE("keys go through all its rows before they leave it") {
        list.SetOffset(0);
        for (int i = 0; i < 30; i++) {
            TestScreen::Type(Key::Down);
            World::Tick(true);
        }
        // Headings have no button and are passed over: rows 1 to 9, 11 to 19 and 21 to 29 take 27
        // presses, and three more reach row 33.
        CHECK_MESSAGE(Focus::Get()->Object().GetInParents<TestRow>()->shows == 33, "each row with a button in turn");
        for (int i = 0; i < 40; i++) {
            TestScreen::Type(Key::Up);
            World::Tick(true);
        }
        CHECK(list.FirstCell() == 0);
    }
    SUBCASE("a swipe moves it, a tap reaches a row's button") {
        TestScreen::Swipe({300, 500}, {0, 100});
        CHECK(list.Offset() > 5550);
        World::Run(3);
        float rest = list.Offset();
        TestScreen::Swipe({355, 500}, {0, -100});  // the swipe starts on a button
        CHECK(list.Offset() != rest);
        list.SetPosition(0);
        World::Tick(true);
        CHECK(list.LastCell() == 199);
        TestScreen::Swipe({300, 500}, {0, 300});
        World::Run(3);
        CHECK_MESSAGE(list.Position() == 0, "it springs back from beyond its end");
    }
    SUBCASE("the mouse holds its bar by any part") {
        list.SetOffset(0);
        TestScreen::Swipe({390, 710}, {0, -180});
        // The thumb is 40 points high and travels the other 360, so a drag of 180 is half the way.
        CHECK(std::abs(list.Position() - 0.5f) < 0.01f);
        TestScreen::Swipe({390, 520}, {0, -300});
        CHECK(list.Position() == 0);
        TestScreen::Tap(Vector2(390, 610));
        // The thumb's centre moves between 700 and 340, and (610 - 340) / 360 = 0.75.
        CHECK_MESSAGE(std::abs(list.Position() - 0.75f) < 0.01f, "a click beside the thumb fetches it");
        list.SetOffset(550);
        World::Run(4);
        TestScreen::Swipe({375, 500}, {40, 100});
        // Were the bar to catch the pointer at y = 600, the offset would jump to about 2900 of the
        // 10600 that can be scrolled.
        CHECK_MESSAGE(list.Offset() < 1000, "a drag that began on a row's button only passes over the bar");
    }
}

TEST_CASE("Keys go through the filled places of an inventory and pass the empty ones") {
    // Both templates are the same slot here, so row 0 has a button too and every filled row takes
    // one press.
    TestScreen screen(R"(Screen + Canvas
  Worn left=0 top=0 width=400 height=50 + Button
  List left=0 top=60 width=400 height=400 + RecyclingList + TestSource row=UI/Slot heading=UI/Slot
  Sell left=0 bottom=0 width=400 height=50 + Button)",
                      {{"UI/Slot.txt", "Slot + TestRow\n  Item width=50 height=50 + Button"}});
    RecyclingList& list = screen.Get<RecyclingList>("List");
    TestSource& source = screen.Get<TestSource>("List");
    // None, a few that fit in sight, and more than fit, so that the focus has to scroll the list.
    for (int filled : {0, 2, 21}) {
        CAPTURE(filled);
        source.filled = filled;
        list.SetSource(source);
        Focus::Set(screen.Get<Button>("Worn"));
        for (int i = 0; i < filled; i++) {
            TestScreen::Type(Key::Down);
            World::Tick(true);
            TestRow* row = Focus::Get()->Object().GetInParents<TestRow>();
            REQUIRE(row);
            CHECK(row->shows == i);
        }
        TestScreen::Type(Key::Down);
        CHECK(Focus::IsOn(screen.Get<Button>("Sell")));
        // The list must not scroll on into empty places. With nothing filled, max still allows the
        // first cell to be 0.
        CHECK(list.FirstCell() < std::max(1, filled));
        // One press more than there are filled rows, because the first one only leads from Sell
        // back into the list.
        for (int i = 0; i <= filled; i++) {
            TestScreen::Type(Key::Up);
            World::Tick(true);
        }
        CHECK_MESSAGE(Focus::IsOn(screen.Get<Button>("Worn")), "as many presses lead back");
    }
}
