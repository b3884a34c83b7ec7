/*
 * Draws equipment for summon tickets, and pays milestone rewards for numbers of draws. Parsing
 * files the rows of a sheet under a banner, and there by grade. A draw finds the banner, rolls a
 * grade by weight and then a piece by chance, and GetRandomItem turns the id into equipment.
 * Banners and milestone lists are created when first asked for, so a lookup can change the table.
 * The content check at the end tests what draws rely on, above all that a skull banner has each
 * grade at the index of its value.
 */
#include "game/config/shop/GachaTable.hpp"

#include <algorithm>
#include <cmath>
#include <numeric>

#include "engine/core/Data.hpp"
#include "engine/core/Log.hpp"
#include "game/config/BaseData.hpp"
#include "game/config/equipment/AccessoryTable.hpp"
#include "game/config/import/Sheets.hpp"
#include "game/core/ContentCheck.hpp"
#include "game/core/MathUtility.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/records/shop/GachaRoamingData.hpp"

SHEETS(GachaTable, ParseGachaNormalData, "Normal");
SHEETS(GachaTable, ParseGachaPremiumData, "Premium");
SHEETS(GachaTable, ParseGachaSkullData, "SkullDarirav");
SHEETS(GachaTable, ParseGachaSkullVuzozudiData, "SkullVuzozudi");
SHEETS(GachaTable, ParseGachaSkullDevazaveData, "SkullDevazave");
SHEETS(GachaTable, ParsePitySystemData, "Milestones");

// ---- a banner

static bool IsIn(GachaType pool, EquipmentType slot) {
    // Whatever is not a weapon counts as NotWeapon, so a slot belongs to All and to exactly one of
    // the other two pools.
    return pool == GachaType::All || pool == (slot == EquipmentType::Weapon ? GachaType::Weapon : GachaType::NotWeapon);
}

std::vector<GachaItemData> GachaGradeData::GetGachaItem(GachaType pool) const {
    std::vector<GachaItemData> items;
    // All lists even pieces with a chance of 0, while the separate pools hold just those that can
    // be drawn from them.
    for (const GachaItemData& item : gachaItems)
        if (pool == GachaType::All || (IsIn(pool, item.equipmentType) && item.point > 0)) items.push_back(item);
    return items;
}
std::vector<GachaItemData> GachaGradeData::GetItems(int row, GachaType pool) const {
    std::vector<GachaItemData> items = GetGachaItem(pool);
    // Places past the end are cut to the end, which shortens the last row: of 7 items, row 2 has
    // one and row 3 none. The row must not be negative.
    auto at = [&](int place) { return items.begin() + std::min(place, int(items.size())); };
    return {at(row * 3), at(row * 3 + 3)};
}

float GachaTicketData::TotalPoint() const {
    float sum = 0;
    for (const GachaGradeData& grade : gachaGrades) sum += grade.pointGrade;
    return sum;
}

int GachaTicketData::GetRandom(GachaType pool) const {
    int place = MathUtility::GetRandomPoint(gachaGrades, &GachaGradeData::pointGrade);
    // For skull tickets, the rolled grade goes to the player's insurance for this event and pool,
    // and the grade that comes back is used. The casts between place and GradeType work because
    // the index in a skull banner is the grade.
    if (ticketType == TicketType::Skull)
        place = int(PlayerSave()
                        .GachaRoamingData()
                        .GetGachaUserData(ticketType, eventGachaType, pool)
                        .gachaInsurances.GetGradeTypeItem(GradeType(place)));
    // A value without a name is none of the pools, and gives the id 0 instead of a piece.
    if (NameOf(pool).empty()) return 0;
    const std::vector<GachaItemData>& items = gachaGrades.at(size_t(place)).gachaItems;
    std::vector<float> points;
    // Pieces of the other pool get the weight 0 instead of being left out, so that the drawn index
    // still fits the full list. If a weapon has 40, another piece 100 and a second weapon 60, the
    // weapon pool draws from 40, 0 and 60, and index 2 is the second weapon.
    for (const GachaItemData& item : items) points.push_back(IsIn(pool, item.equipmentType) ? item.point : 0);
    return items.at(size_t(MathUtility::GetRandomPoint(points))).id;
}

// ---- the table

GachaTicketData& GachaTable::GetGachaTicket(TicketType ticket, EventGachaType event) {
    // Normal and premium tickets draw from the same lists in all events; the table has them under Darirav.
    if (ticket == TicketType::Normal || ticket == TicketType::Premium) event = EventGachaType::Darirav;
    for (GachaTicketData& banner : gachaDatas)
        if (banner.ticketType == ticket && banner.eventGachaType == event) return banner;
    // Adding a banner can move the others in memory, so a reference from an earlier call holds
    // only until the next banner is added.
    gachaDatas.push_back({ticket, event});
    return gachaDatas.back();
}

std::shared_ptr<BaseEquipmentItemData> GachaTable::GetRandomItem(TicketType ticket, EventGachaType event, GachaType pool) {
    return BaseData::Instance().AccessoryData().GetEquipment(GetRandomId(ticket, event, pool));
}

// A new kind of ticket needs a case here. Without one it costs 0, which the content check reports
// too.
int GachaTable::GetPrice(TicketType ticket) const {
    switch (ticket) {
        case TicketType::Normal: return normalPrice;
        case TicketType::Premium: return premiumPrice;
        case TicketType::Skull: return skullPrice;
        case TicketType::Rune: return rurePrice;
        default: Log::Error("[GachaTable] GetPrice not found {}", NameOf(ticket)); return 0;
    }
}

// Copying the vector alone would still share the reward objects with the table, hence the deep
// copy.
std::vector<NewComerGachaData> PitySystemTypeData::GetData() const { return DeepCopy(PitySystems); }

PitySystemTypeData& GachaTable::GetPitySystemDatas(TicketType ticket, GachaType pool) {
    for (PitySystemTypeData& list : pitySystems)
        if (list.ticketType == ticket && list.gachaType == pool) return list;
    // A missing list is added empty. As with banners, this can invalidate references from earlier
    // calls.
    pitySystems.push_back({ticket, pool});
    return pitySystems.back();
}

BaseItems GachaTable::GetNormalItemReward(TicketType ticket, GachaType pool, int keyOld, int keyCurrent) {
    BaseItems rewards;
    const std::vector<NewComerGachaData>& milestones = GetPitySystemDatas(ticket, pool).PitySystems;
    // The last milestone gives the length of a round, so the list must be in ascending order. With
    // a length of 0 the loop below would never end.
    int length = milestones.empty() ? 0 : milestones.back().point;
    if (length <= 0) return rewards;
    // Each turn shifts both numbers into one round, where a milestone counts if it lies above
    // keyOld and not above keyCurrent. With milestones at 10 and 100, going from 95 to 115 draws
    // earns the one at 100 in the first round and the one at 10 in the second, where the numbers
    // are -5 and 15. The result points to the table's own rewards, so callers must not change
    // them.
    for (int start = 0; start <= keyCurrent; start += length)
        for (const NewComerGachaData& milestone : milestones)
            if (keyOld - start < milestone.point && milestone.point <= keyCurrent - start) rewards.push_back(milestone.reward);
    return rewards;
}

// ---- the sheets

void GachaGradeData::ParseData(const CSVRow& row) {
    // One row is enough to give the weight of a grade: a 0 in another row keeps what was read
    // before.
    if (float point = ParseDataToFloat(row, "point_rarity"); point != 0) pointGrade = point;
    gachaItems.push_back({ParseDataToInt(row, "id"), ::ParseData<EquipmentType>(row, "equipment_type"),
                          ParseDataToFloat(row, "point"), ParseDataToBool(row, "is_high_light")});
}

void GachaTicketData::ParseData(const CSVRows& rows) {
    gachaGrades.clear();
    for (const CSVRow& row : rows) {
        GradeType type = ::ParseData<GradeType>(row, "rarity");
        // Grades stand in the order in which the sheet first names them, though their rows need
        // not be adjacent. A skull sheet must therefore name them in the order of GradeType.
        auto grade = std::ranges::find(gachaGrades, type, &GachaGradeData::gradeType);
        if (grade == gachaGrades.end()) grade = gachaGrades.insert(grade, GachaGradeData{type});
        grade->ParseData(row);
    }
}

void GachaTable::ParseGachaNormalData(const CSVRows& rows) {
    GetGachaTicket(TicketType::Normal, EventGachaType::Darirav).ParseData(rows);
}
void GachaTable::ParseGachaPremiumData(const CSVRows& rows) {
    GetGachaTicket(TicketType::Premium, EventGachaType::Darirav).ParseData(rows);
}
void GachaTable::ParseGachaSkullData(const CSVRows& rows) {
    // Skull tickets have one sheet for each event. A new event needs a method like these, or its
    // banner stays empty.
    GetGachaTicket(TicketType::Skull, EventGachaType::Darirav).ParseData(rows);
}
void GachaTable::ParseGachaSkullVuzozudiData(const CSVRows& rows) {
    GetGachaTicket(TicketType::Skull, EventGachaType::Vuzozudi).ParseData(rows);
}
void GachaTable::ParseGachaSkullDevazaveData(const CSVRows& rows) {
    GetGachaTicket(TicketType::Skull, EventGachaType::Devazave).ParseData(rows);
}

void GachaTable::ParsePitySystemData(const CSVRows& rows) {
    pitySystems.clear();
    // Rows are appended as they come and never sorted, so the sheet must list the quantities of a
    // ticket and pool in ascending order.
    for (const CSVRow& row : rows)
        GetPitySystemDatas(::ParseData<TicketType>(row, "ticket_type"), ::ParseData<GachaType>(row, "gacha_type"))
            .PitySystems.push_back({ParseDataToInt(row, "quantity"), ::ParseData(row, std::string())});
}

// ---- the content check

static void CheckGrade(const GachaGradeData& grade, const std::vector<GachaType>& pools, const std::string& where) {
    for (GachaType pool : pools) {
        float sum = 0;
        for (const GachaItemData& item : grade.GetGachaItem(pool)) sum += item.point;
        // Half a percent is allowed for rounding: three chances of 33.3 make 99.9 and pass, while
        // a sum of 99 does not.
        if (std::abs(sum - 100) > .5f)
            Log::Error("{} {}: chances are shown as percentages, and are {} together", where, NameOf(pool), sum);
    }
    for (const GachaItemData& item : grade.gachaItems) {
        auto piece = BaseData::Instance().AccessoryData().GetEquipment(item.id);
        // A draw filters by the equipment type in the sheet, but hands out the piece behind the
        // id. If they differed, a weapon summon could bring something else.
        if (!piece || piece->gradeType != grade.gradeType || piece->EquipmentType() != item.equipmentType)
            Log::Error("{}: {} is no such piece", where, item.id);
    }
}

static void CheckMilestones(TicketType ticket, GachaType pool) {
    std::string where = "Data/GachaData: the milestones of " + NameOf(ticket) + " " + NameOf(pool);
    const std::vector<NewComerGachaData>& milestones =
        BaseData::Instance().GachaData().GetPitySystemDatas(ticket, pool).PitySystems;
    // The last point is also the length of a round in GetNormalItemReward, so each round takes 100
    // draws.
    if (milestones.empty() || milestones.back().point != 100 ||
        !std::ranges::is_sorted(milestones, {}, &NewComerGachaData::point))
        Log::Error("{} do not lead to 100", where);
    for (const NewComerGachaData& milestone : milestones)
        if (!milestone.reward || milestone.reward->quantity < 1) Log::Error("{} have none at {}", where, milestone.point);
    // On the event screen, the fourth and last milestone is always the piece that the player has chosen.
    if (ticket == TicketType::Skull &&
        (milestones.size() != 4 ||
         milestones[3].reward->type !=
             (pool == GachaType::Weapon ? ItemType::WeaponUltimateProSelection : ItemType::EquipmentUltimateProSelection)))
        Log::Error("{} do not end with a choice at the fourth place", where);
}

CONTENT_CHECK([] {
    GachaTable& table = BaseData::Instance().GachaData();
    // Skull summons draw weapons and other pieces separately, so each of the two pools must add up
    // to 100 by itself. The other tickets are checked as one pool.
    const std::vector<GachaType> all = {GachaType::All}, apart = {GachaType::Weapon, GachaType::NotWeapon};
    for (TicketType ticket : ValuesOf<TicketType>()) {
        if (ticket == TicketType::None) continue;
        if (table.GetPrice(ticket) <= 0) Log::Error("Data/GachaData: {} tickets are free", NameOf(ticket));
        const std::vector<GachaType>& pools = ticket == TicketType::Skull ? apart : all;
        for (GachaType pool : pools) CheckMilestones(ticket, pool);
        if (ticket == TicketType::Rune) continue;  // runes have their own table
        for (EventGachaType event : ValuesOf<EventGachaType>()) {
            // If a sheet brought no rows, this is an empty banner, whose total of 0 is reported
            // below.
            const GachaTicketData& banner = table.GetGachaTicket(ticket, event);
            std::string where = "Data/GachaData: " + NameOf(ticket) + " " + NameOf(event);
            if (banner.TotalPoint() <= 0) Log::Error("{} draws nothing", where);
            for (size_t place = 0; place < banner.gachaGrades.size(); place++) {
                const GachaGradeData& grade = banner.gachaGrades[place];
                if (ticket == TicketType::Skull && grade.gradeType != GradeType(place))
                    Log::Error("{}: {} stands at the place of {}", where, NameOf(grade.gradeType), NameOf(GradeType(place)));
                CheckGrade(grade, pools, where + " " + NameOf(grade.gradeType));
            }
            // GetRandom uses the grade from the insurance as an index, so the list must reach at
            // least to Legendary.
            if (ticket == TicketType::Skull && banner.gachaGrades.size() <= size_t(GradeType::Legendary))
                Log::Error("{} lacks the grades that end bad luck", where);
        }
    }
});
