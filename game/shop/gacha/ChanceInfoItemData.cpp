/*
 * Turns a banner's drop tables into one flat list of rows, best grade first. InitData picks the
 * builder for runes or equipment, and both pass each grade to AddGradeRows, which adds a header
 * and then the items. Headers and item rows share one type: an empty item list marks a header,
 * which is what GetTitle tests. KindOf later resolves an item of a row, using the row's grade for
 * runes.
 */
#include "game/shop/gacha/ChanceInfoItemData.hpp"

#include <fmt/core.h>

#include "engine/core/Log.hpp"
#include "game/config/BaseData.hpp"
#include "game/config/equipment/AccessoryTable.hpp"
#include "game/config/equipment/RuneTable.hpp"
#include "game/core/text/GameLocalize.hpp"
#include "game/items/DataUtility.hpp"
#include "game/items/RuneType.hpp"

std::string ChanceInfoItemData::GetTitle(ItemType itemType) const {
    if (!items.empty()) return {};
    return GameLocalize::GetTextFormat(
        itemType == ItemType::Rune ? "gacha/rune_drop_rate" : "gacha/equipment_drop_rate",
        {DataUtility::GetString(gradeType), DataUtility::ChangeColorGreen(fmt::format("{:.1f}", rate * 100))});
}

// Seven items give a header and then rows of 3, 3 and 1. Each row repeats the grade and its rate.
static void AddGradeRows(std::vector<ChanceInfoItemData>& rows, GradeType grade, float rate,
                         const std::vector<GachaItemData>& items) {
    constexpr size_t itemsInRow = 3;
    // Written as a negation so that it also skips a NaN rate, which a test for rate <= 0 would let
    // through.
    if (!(rate > 0)) return;
    rows.push_back({grade, rate});
    for (std::vector<GachaItemData>& row : DataUtility::SplitList(items, itemsInRow))
        rows.push_back({grade, rate, std::move(row)});
}

std::vector<ChanceInfoItemData> ChanceInfoItemData::InitDataEquipment(const GachaBanner& banner) {
    const GachaTicketData& table = BaseData::Instance().GachaData().GetGachaTicket(banner.ticketType, banner.eventGachaType);
    std::vector<ChanceInfoItemData> rows;
    // Walks the table backwards, since it runs from the worst grade to the best. A grade's rate is
    // its share of all points: 5 of 100 make 0.05.
    for (auto grade = table.gachaGrades.rbegin(); grade != table.gachaGrades.rend(); ++grade)
        AddGradeRows(rows, grade->gradeType, grade->pointGrade / table.TotalPoint(), grade->GetGachaItem(banner.gachaType));
    return rows;
}

std::vector<ChanceInfoItemData> ChanceInfoItemData::InitDataRune() {
    const std::vector<RuneType>& types = DataUtility::EnumToList<RuneType>();
    std::vector<GachaItemData> runes;
    // All types are equally likely, in percent: four types would get 25 each. The same list serves
    // every grade.
    for (RuneType type : types) runes.push_back({int(type), EquipmentType::None, 100.f / float(types.size())});
    std::vector<float> rates = BaseData::Instance().RuneData().Rates();
    std::vector<ChanceInfoItemData> rows;
    // The index is the grade itself. Testing before decrementing lets the unsigned counter end
    // after 0 without wrapping, and copes with an empty list. Percentages become fractions here.
    for (size_t grade = rates.size(); grade-- > 0;) AddGradeRows(rows, GradeType(grade), rates[grade] / 100, runes);
    return rows;
}

std::vector<ChanceInfoItemData> ChanceInfoItemData::InitData(const GachaBanner& banner) {
    return banner.ticketType == TicketType::Rune ? InitDataRune() : InitDataEquipment(banner);
}

// A rune's id is just its type, so the grade is needed too; equipment is found by id alone. The
// result is a copy, so changes to it do not reach the tables.
std::shared_ptr<BaseItem> ChanceInfoItemData::KindOf(const GachaItemData& item, ItemType itemType) const {
    const AccessoryTable& table = BaseData::Instance().AccessoryData();
    std::shared_ptr<BaseItem> kind;
    if (itemType == ItemType::Rune) kind = table.GetRuneData(gradeType, RuneType(item.id));
    else kind = table.GetEquipment(item.id);
    if (!kind) Log::Error("[ChanceInfo] There is no {} item {}", NameOf(gradeType), item.id);
    return kind ? std::make_shared<BaseItem>(*kind) : nullptr;
}
