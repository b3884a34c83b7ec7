/*
 * Creates pieces of equipment with random stats, corrects loaded ones against the tables, and
 * applies levels, stars and runes to them. Grade, slot and bounds are looked up by id when needed,
 * and one shared empty definition answers for an id the tables lack. AddExp and SetLevel both go
 * through Raise, which keeps the level and the main stat's copy of it in step. A socketed rune
 * exists twice, as a copy in the piece and as a record in RuneRoamingData, so adding or removing
 * one changes both.
 */
#include "game/items/AccessoryItem.hpp"

#include <fmt/format.h>

#include "game/config/BaseData.hpp"
#include "game/config/ConfigConstants.hpp"
#include "game/config/equipment/AccessoryTable.hpp"
#include "game/config/equipment/EnhanceTable.hpp"
#include "game/config/equipment/RuneTable.hpp"
#include "game/config/units/StatTable.hpp"
#include "game/core/MathUtility.hpp"
#include "game/core/analytics/AnalyticsActionType.hpp"
#include "game/core/analytics/GameAnalytics.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/records/GameData.hpp"
#include "game/records/items/AccessoryRoamingData.hpp"
#include "game/records/items/GearRoamingData.hpp"
#include "game/records/items/RuneRoamingData.hpp"
#include "game/records/saving/StoredRange.hpp"
#include "game/ui/notifications/NotiChangeStatData.hpp"

static void SaveInventory() { PlayerSave().AccessoryRoamingData().SaveData(false, false); }
static RuneRoamingData& Runes() { return PlayerSave().RuneRoamingData(); }

// There must be only one such object: IsKnown recognises an unknown kind by this address, so
// LocalDataOf has to return a reference and not a copy.
static const BaseEquipmentItemData unknown;
const BaseEquipmentItemData& AccessoryItem::LocalDataOf(int equipmentId) {
    const auto& found = BaseData::Instance().AccessoryData().GetEquipment(equipmentId);
    return found ? *found : unknown;
}

// ---- where pieces come from

AccessoryItem::AccessoryItem(const BaseItem& item) {
    // Must come first, because GetLocalData looks the definition up by the id that is set here.
    SetData(item);
    const BaseEquipmentItemData& data = GetLocalData();
    branchType = data.branchType;  // taken from the table, since `item` may not contain its slot
    mainStats.SetData(data);
    // Needs branchType from above, since EquipmentType() reads it.
    for (int statId : BaseData::Instance().StatData().GetListIdStat(data.gradeType, EquipmentType()))
        subStats.emplace_back(statId);
    numberMaxRuneSoket = BaseData::Instance().RuneData().GetRandomSocket(data.gradeType);
}

bool AccessoryItem::IsKnown() const { return &GetLocalData() != &unknown; }

void AccessoryItem::MakeValid() {
    // An unknown piece stays exactly as it was loaded, because there is no definition to correct
    // it by.
    if (!IsKnown()) return;
    const ConfigConstants& constants = ConfigConstants::Instance();
    type = ItemType::Equipment;
    branchType = GetLocalData().branchType;
    // The level is stored twice, and both copies get the same clamped value: a loaded -3 becomes 0
    // in both.
    level = mainStats.level = std::clamp(level, 0, constants.MaxLevelEquipment);
    ClampCount(exp);
    mainStats.id = id;
    mainStats.promote = std::clamp(mainStats.promote, 0, constants.LimitPromote);
    // Other methods, such as GetStatChangeData and RemoveRune, dereference the runes without a
    // test, so null entries have to go.
    std::erase(runes, nullptr);
    for (SubStatUserData& stat : subStats) stat.numberRefining = std::clamp(stat.numberRefining, 0, constants.RefiningMaxStat);
}

// Keeps the sub-stats the tables know, replaces the others, and drops one when no replacement is
// found. A drop moves the later sub-stats to a lower index, and so to a lower activation level.
void AccessoryItem::CheckAndInitSubstat() {
    std::vector<SubStatUserData> known;
    for (SubStatUserData& stat : subStats) {
        if (stat.Localdata()) stat.CheckAndInitValue(EquipmentType());
        else if (auto* row = BaseData::Instance().StatData().GetRandomSubStat(GradeType(), EquipmentType()))
            stat = SubStatUserData(row->id);
        else continue;
        known.push_back(stat);
    }
    subStats = std::move(known);
}

std::string AccessoryItem::GetLog() const {
    return fmt::format("{} {} {} {} {}", BaseItem::GetLog(), NameOf(GradeType()), NameOf(EquipmentType()), mainStats.promote,
                       level);
}

std::string AccessoryItem::GetSubDecriptions(std::string_view color) const {
    std::string text;
    for (const SubStatUserData& stat : subStats) text += stat.GetDecription(color);
    return text;
}

// ---- bonuses for heroes

void AccessoryItem::SetHeroEquipment(UnitType hero) {
    heroEquipment = hero;
    // Cleared after the wearer is set, so that hero data cached before the change is not used any
    // longer.
    GameData::Instance().ClearCacheHero();
}

std::vector<NotiChangeStatData> AccessoryItem::GetStatChangeData() const {
    std::vector<NotiChangeStatData> changes{{mainStats.Key(), mainStats.ValuePromote(), mainStats.IsPercent()}};
    // Loops by index because the position decides the activation level: sub-stat 0 counts from
    // level 4, 1 from level 9, 2 from level 14.
    for (int i = 0; i < int(subStats.size()); i++) {
        const SubStatUserData& stat = subStats[size_t(i)];
        if (IsActiveSubStat(i)) changes.push_back({stat.Key(), stat.TotalValue(), stat.IsPercent()});
    }
    for (const auto& rune : runes)
        if (auto data = BaseData::Instance().AccessoryData().GetRuneData(*rune))
            changes.push_back({data->stat.key, data->stat.Value(), data->stat.isPercent});
    return changes;
}

// ---- levels

bool AccessoryItem::IsMaxLevel() const { return level >= ConfigConstants::Instance().MaxLevelEquipment; }
// The parameter hides the member of the same name, so levels other than the current one can be
// asked for.
int AccessoryItem::GetExpNeedNextLevel(int level) const {
    bool isLast = level >= ConfigConstants::Instance().MaxLevelEquipment;
    return isLast ? 0 : BaseData::Instance().EnhanceData().GetExpNeedEnhance(GradeType(), level);
}
float AccessoryItem::ExpPercent() const {
    // The highest level is handled first, since the experience needed there is 0 and would be the
    // divisor. With 50 of 200 the result is 0.25.
    return IsMaxLevel() ? 1 : MathUtility::Round(float(exp) / float(GetExpNeedNextLevel()), 2);
}

// Hands the collected experience plus `value` to the table, which returns the level reached and
// what is left over; one call may gain several levels. The comparison has to precede the
// assignment of the new level.
bool AccessoryItem::Raise(int value) {
    auto reached = BaseData::Instance().EnhanceData().GetExpNeed(GradeType()).CalculatorLevel(level, exp + value);
    bool isLevelUp = reached.level > level;
    level = reached.level;
    exp = reached.exp;
    if (isLevelUp) mainStats.SetLevel(level);
    return isLevelUp;
}
bool AccessoryItem::AddExp(int value) {
    bool isLevelUp = Raise(value);
    // Sent after Raise, so it reports the new level, and also when no level was gained.
    GameAnalytics::Equipment(id, int(itemId), level, AnalyticsActionType::LevelUp, mainStats.promote, "equipment_level_up");
    GearRoamingData& gear = PlayerSave().GearRoamingData();
    // The first sub-stat becomes active at level 4; the first piece to get there unlocks refining
    // for the player.
    if (IsActiveSubStat(0) && !gear.isUnlockRefining) gear.UnlockRefing();
    return isLevelUp;
}
// A value at or below the current level changes nothing. Goes straight to Raise, which skips the
// analytics and the unlocking in AddExp.
void AccessoryItem::SetLevel(int value) {
    if (value > level) Raise(BaseData::Instance().EnhanceData().GetExpNeed(GradeType()).GetExpSpentItem(value, level));
}

bool AccessoryItem::CanPromote() const { return mainStats.promote < ConfigConstants::Instance().LimitPromote; }
// Does not check the limit, so ask CanPromote first. numberPromote counts the failures since the
// last success: two failures and a success take it through 1 and 2 back to 0.
void AccessoryItem::Promote(bool isSuccess) {
    if (!isSuccess) {
        mainStats.numberPromote++;
        return;
    }
    mainStats.numberPromote = 0;
    mainStats.promote++;
    GameAnalytics::Equipment(id, int(itemId), level, AnalyticsActionType::Promote, mainStats.promote, "promote");
}

std::vector<int> AccessoryItem::GetSubCanRefining() const {
    std::vector<int> indices;
    for (int i = 0; i < int(subStats.size()); i++)
        if (IsActiveSubStat(i) && subStats[size_t(i)].CanRefing()) indices.push_back(i);
    return indices;
}
bool AccessoryItem::CanRefinging() const { return std::ranges::any_of(subStats, &SubStatUserData::CanRefing); }

// ---- runes

void AccessoryItem::InitRuneSoket(bool canSave) {
    // A count of 0 is a valid result and is kept; only a negative one is rolled again.
    if (numberMaxRuneSoket >= 0) return;
    numberMaxRuneSoket = BaseData::Instance().RuneData().GetRandomSocket(GradeType());
    if (canSave) SaveInventory();
}

// The runes lie without gaps from index 0, so an index past the last one is an empty socket.
std::shared_ptr<BaseItem> AccessoryItem::GetRune(int index) const {
    return index >= 0 && index < int(runes.size()) ? runes[size_t(index)] : nullptr;
}

bool AccessoryItem::AddRune(const BaseItem& rune) {
    if (!CanAddRune()) return false;
    // The socket gets its own copy, so later changes to `rune` do not reach it.
    runes.emplace_back(std::make_shared<BaseItem>())->SetData(rune);
    SaveInventory();
    if (auto record = Runes().GetRune(rune)) record->AddEquipment(*this);
    return true;
}

bool AccessoryItem::RemoveRune(const BaseItem& rune) {
    // Searches from the end, so of several matching runes the one added last is removed.
    auto found = std::find_if(runes.rbegin(), runes.rend(), [&](auto& each) { return each->IsSame(rune); });
    if (found == runes.rend()) return false;
    std::shared_ptr<RuneUserData> record = Runes().GetRune(rune);  // found before erasing, which may destroy `rune`
    // base() of a reverse iterator points one element further: for a match at index 1 it gives
    // index 2, and std::prev leads back to 1.
    runes.erase(std::prev(found.base()));
    SaveInventory();
    if (record) record->RemoveEquipment();
    return true;
}

// Removes and saves only the runes' records; `runes` itself keeps its entries, as the piece is
// about to go.
void AccessoryItem::DeleteAllRune() {
    if (runes.empty()) return;
    Runes().RemoveRune(runes);
    Runes().SaveData(false, false);
}
