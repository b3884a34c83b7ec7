/*
 * Measures the slowest single run of opening and of scrolling a grid of 1,000 pieces, since one
 * slow tick is what a player notices. OpenInventory builds the screen, and the steps given to
 * MeasureWorst draw it, then destroy or scroll it.
 */
#include "bench/Bench.hpp"
#include "engine/core/Templates.hpp"
#include "engine/ui/Canvas.hpp"
#include "game/ui/inventory/UIInventory.hpp"

namespace {
// A collection screen for a player who owns 1,000 pieces of equipment. Half of their cells are darkened, and sorted to the end.
UIInventory& OpenInventory() {
    BaseItems blacks = UIInventory::GetData(InventoryType::AllEquipment);
    // Removes the odd item ids, so the pieces with even ids remain as the darkened ones.
    std::erase_if(blacks, [](const auto& piece) { return piece->itemId % 2; });
    UIInventory& grid = *Templates::Copy(*Templates::Load("UI/Patterns/Collection")).GetInChildren<UIInventory>();
    grid.SetData({InventoryType::AllEquipment}, {}, SortType::RarityDown, 25, std::move(blacks));
    return grid;
}

void BenchInventory() {
    OwnThousandPieces();
    auto open = [] {
        return [] {
            Ref<UIInventory> grid = OpenInventory();
            Tick(true);
            grid->Object().GetInParents<Canvas>()->Object().Destroy();
        };
    };
    // Must come first and run once, because any earlier opening would already have loaded the font
    // and atlases.
    MeasureWorst("first opening of a grid, with no font or atlas loaded", 1, open);
    MeasureWorst("the worst tick of opening a grid of 1,000 pieces", 10, open);
    MeasureWorst("the worst tick of scrolling through it, a row a tick", 400, [] {
        Ref<UIInventory> grid = OpenInventory();
        Tick(true);
        return [grid] {
            RecyclingList& list = *grid->scrollRect;
            list.SetOffset(list.Position() > 0 ? list.Offset() + grid->rowHeight : 0);
            Tick(true);
        };
    });
}
BENCH(Inventory, BenchInventory);
}  // namespace
