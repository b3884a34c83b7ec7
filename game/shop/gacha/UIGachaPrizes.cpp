/*
 * Picks a banner's prizes to display in the places that the scene provides. It gathers items from
 * the front of the drop-rate rows until the places can be filled, and then spreads its choice over
 * what it gathered.
 */
#include "game/shop/gacha/UIGachaPrizes.hpp"

#include "engine/ui/Image.hpp"
#include "game/config/ConfigConstants.hpp"
#include "game/shop/gacha/ChanceInfoItemData.hpp"
#include "game/ui/widgets/FillCells.hpp"
#include "game/ui/widgets/UIBaseItem.hpp"

REGISTER(UIGachaPrizes);

struct COMPONENT(UIGachaPrize, Component) {
    CHILD(Image, light);
    CHILD(UIBaseItem, item);
};

void UIGachaPrizes::SetData(const GachaBanner& banner) {
    size_t places = Object().Children().size();
    // Points into rows, which must therefore stay alive and unchanged until the cells are filled.
    std::vector<std::pair<const ChanceInfoItemData*, const GachaItemData*>> best;
    std::vector<ChanceInfoItemData> rows = ChanceInfoItemData::InitData(banner);
    for (const ChanceInfoItemData& row : rows) {
        // Stops only where the grade changes, so a grade is never cut short.
        if (best.size() >= places && row.gradeType != best.back().first->gradeType) break;
        for (const GachaItemData& item : row.items) best.emplace_back(&row, &item);
    }
    ItemType itemType = banner.ticketType == TicketType::Rune ? ItemType::Rune : ItemType::Equipment;
    // Never above the number gathered, so no prize repeats: 10 items in 4 places give the indexes
    // 0, 2, 5 and 7.
    size_t count = std::min(places, best.size());
    FillCells<UIGachaPrize>(Object(), count, [&](UIGachaPrize& prize, size_t i) {
        // Takes prizes from the whole list, at equal distances: it is sorted by set and slot, so neighbours are similar.
        auto [row, item] = best[i * best.size() / count];
        prize.light->color = Tint::FromText(ConfigConstants::Instance().ColorOf(row->gradeType)).value_or(Tint());
        prize.item->SetData(row->KindOf(*item, itemType));
    });
}
