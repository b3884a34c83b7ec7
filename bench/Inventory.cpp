#include "bench/Bench.hpp"
#include "engine/core/Templates.hpp"
#include "engine/core/World.hpp"
#include "engine/ui/Canvas.hpp"
#include "game/config/BaseData.hpp"
#include "game/config/equipment/AccessoryTable.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/records/items/AccessoryRoamingData.hpp"
#include "game/ui/inventory/UIInventory.hpp"

namespace {
// A collection screen for a player who owns 1,000 pieces, every second of them blacked out.
UIInventory& OpenInventory() {
    BaseItems blacks = UIInventory::GetData(InventoryType::AllEquipment);
    std::erase_if(blacks, [](const auto& piece) { return piece->itemId % 2; });
    UIInventory& grid = *Templates::Copy(*Templates::Load("UI/Patterns/Collection")).GetInChildren<UIInventory>();
    grid.SetData({InventoryType::AllEquipment}, {}, SortType::RarityDown, 25, std::move(blacks));
    return grid;
}

void BenchInventory() {
    AccessoryRoamingData& gear = PlayerSave().AccessoryRoamingData();
    const BaseEquipments& kinds = BaseData::Instance().AccessoryData().equipments;
    gear.RemoveallAccessory();
    for (size_t i = 0; i < 1000; i++) {
        const BaseItem& kind = *kinds[i % kinds.size()];
        gear.AddAccessory(std::make_shared<AccessoryItem>(BaseItem(kind.id, 1, ItemType::Equipment, 0, kind.branchType)));
    }
    auto open = [] {
        return [] {
            Ref<UIInventory> grid = OpenInventory();
            World::Tick(true);
            grid->Object().GetInParents<Canvas>()->Object().Destroy();
        };
    };
    MeasureWorst("first opening of a grid, with no font or atlas loaded", 1, open);
    MeasureWorst("the worst tick of opening a grid of 1,000 pieces", 10, open);
    MeasureWorst("the worst tick of scrolling through it, a row a tick", 400, [] {
        Ref<UIInventory> grid = OpenInventory();
        World::Tick(true);
        return [grid] {
            RecyclingList& list = *grid->scrollRect;
            list.SetOffset(list.Position() > 0 ? list.Offset() + grid->rowHeight : 0);
            World::Tick(true);
        };
    });
    gear.RemoveallAccessory();
}
BENCH(Inventory, BenchInventory);
}  // namespace
