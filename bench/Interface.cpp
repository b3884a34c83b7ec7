/*
 * Measures a recycling list and floating numbers, including the drawing of each picture. Each
 * set-up lambda builds a scene and returns the step that Measure times. BenchList supplies 200
 * rows of equal height, and the screen comes from a content folder that is registered only while
 * these measurements run.
 */
#include "bench/Bench.hpp"
#include "engine/core/Content.hpp"
#include "engine/core/World.hpp"
#include "engine/text/FloatingTexts.hpp"
#include "engine/ui/Label.hpp"
#include "engine/ui/RecyclingList.hpp"

namespace {
struct COMPONENT(BenchCell, CellView) {
    CHILD(Label, Title);
};

struct COMPONENT(BenchList, Component, ICellSource) {
    FIELD(Ref<const BenchCell>, row);
    PART(RecyclingList, list);

    int GetNumberOfCells(RecyclingList&) override { return 200; }
    float GetCellViewSize(RecyclingList&, int) override { return 88; }
    CellView& GetCellView(RecyclingList& list, int index, int) override {
        BenchCell& cell = list.Take(*row);
        // Set on every call, since a reused cell would still show the number of its former row.
        cell.Title->SetText(std::to_string(index));
        return cell;
    }
    void OnEnable(Hook) override { list->SetSource(*this); }
};

void BenchInterface() {
    // The first content folder is a link to the project's content/, so "../bench/" leads from there to the folder of this file.
    Content::folders.push_back(Content::folders.front() + "../bench/content/");
    const SceneObject& screen = *Templates::Load("UI/BenchScreen");
    Measure("opening a 200-row list, with its first picture", 10, [&] {
        return [&screen] {
            SceneObject& opened = Templates::Copy(screen);
            Tick(true);
            // Otherwise each run would leave one more screen for the next run to draw.
            opened.Destroy();
        };
    });
    Measure("a picture of the open list", 100, [&] {
        Templates::Copy(screen);
        return [] { Tick(true); };
    });
    Measure("scrolling it by half a row, with a picture", 100, [&] {
        Ref<RecyclingList> list = Templates::Copy(screen).GetInChildren<RecyclingList>();
        return [list] {
            // Moves on by 44, half of a row's 88, while the position is above 0, and otherwise
            // starts again at offset 0.
            list->SetOffset(list->Position() > 0 ? list->Offset() + 44 : 0);
            Tick(true);
        };
    });
    Measure("floating numbers, five new in each tick", 100, [] {
        Ref<FloatingTexts> texts = SceneObject::Make("Texts").Add<FloatingTexts>();
        texts->styles["Physic"].text.size = 0.4f;
        texts->styles["Physic"].text.outline = 0.04f;
        texts->styles["Physic"].duration = 20.f / 60;
        return [texts] {
            // The number stays between 1000 and 9999, so it always has four digits but changes
            // from tick to tick.
            for (int i = 0; i < 5; i++) texts->Show(std::to_string(1000 + Clock::tick % 9000), {0, 0}, "Physic");
            Tick(true);
        };
    });
    Content::folders.pop_back();
}
BENCH(Interface, BenchInterface);
}  // namespace
