/*
 * Works out what the blacksmith's operations cost and yield, and applies them to the player's
 * stored records. An operation with a price changes the piece, takes the price through
 * DataUtility::AddSpentData, and then lets CommitPiece save the piece and tell its card and its
 * wearer. Quest counters follow after that. The functions for experience, level and price serve
 * both the previews on the screens and the operations, so the two agree.
 */
#include "game/progression/blacksmith/Blacksmith.hpp"

#include "game/config/BaseData.hpp"
#include "game/config/ConfigConstants.hpp"
#include "game/config/equipment/BlacksmithTable.hpp"
#include "game/config/equipment/EnhanceTable.hpp"
#include "game/config/equipment/RefiningTable.hpp"
#include "game/config/liveops/QuestTagetType.hpp"
#include "game/config/units/StatTable.hpp"
#include "game/core/MathUtility.hpp"
#include "game/core/analytics/AnalyticsActionType.hpp"
#include "game/core/analytics/GameAnalytics.hpp"
#include "game/core/constants/UnitType.hpp"
#include "game/core/events/EventDispatcher.hpp"
#include "game/items/CustomStatItemData.hpp"
#include "game/items/DataUtility.hpp"
#include "game/items/SubStatUserData.hpp"
#include "game/liveops/quests/BaseQuestManager.hpp"
#include "game/liveops/quests/WeeklyQuestManger.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/records/items/AccessoryRoamingData.hpp"
#include "game/records/items/CurrencyRoammingData.hpp"
#include "game/records/items/RuneRoamingData.hpp"

// Saves a changed piece, and refreshes its open card and the hero who wears it.
static void CommitPiece(const AccessoryItem& piece, bool canSaveCloud = false) {
    PlayerSave().AccessoryRoamingData().SaveData(canSaveCloud, false);
    if (piece.HasEquiped()) PostEvent(nullptr, EventID::ChangeEquipmentHero, piece.heroEquipment);
    PostEvent(nullptr, EventID::RefreshPopupItemDetail);
}

// ---- enhancing

int Blacksmith::GetExp(const BaseItem& material) {
    // Stones count by quantity. A piece at level 0 gives the experience of its first level step,
    // and a higher one gives 60% of its own value plus what its levels took, cut to a whole
    // number: (100 + 250) * 0.6 = 210. Experience collected within the current level is not
    // counted.
    EnhanceTable& table = BaseData::Instance().EnhanceData();
    if (material.type == ItemType::EnhancementStones) return table.GetEnhanceChipEXP(GradeType(material.id)) * material.quantity;
    std::shared_ptr<AccessoryItem> piece = PlayerSave().AccessoryRoamingData().GetEquipment(material);
    if (!piece) return 0;
    GradeType grade = piece->GradeType();
    if (piece->level == 0) return table.GetExpNeedEnhance(grade, 0);
    return int(float(table.GetEquipExp(grade) + table.GetExpSpentItem(grade, piece->level)) * 0.6f);
}

int Blacksmith::GetExp(const BaseItems& materials) {
    int exp = 0;
    for (const auto& material : materials) exp += GetExp(*material);
    return exp;
}

// Charges one fee per list entry, by grade, and ignores the quantity. Three stones listed as three
// entries cost three fees.
int Blacksmith::GetGoldEnhane(const BaseItems& materials) {
    int gold = 0;
    for (const auto& material : materials)
        gold += BaseData::Instance().EnhanceData().GetGoldCostPerEnhance(DataUtility::GetGradeType(*material));
    return gold;
}

int Blacksmith::GetProjectedLevel(const AccessoryItem& piece, const BaseItems& materials) {
    const ExpNeedEnhanceData& needs = BaseData::Instance().EnhanceData().GetExpNeed(piece.GradeType());
    // Only a forecast: the piece keeps its level and experience.
    return needs.CalculatorLevel(piece.level, piece.exp + GetExp(materials)).level;
}

void Blacksmith::Enhance(AccessoryItem& piece, BaseItems materials) {
    // Must come before the materials are spent, because GetExp looks each piece up in the records
    // and counts 0 for one that is gone.
    piece.AddExp(GetExp(materials));
    // The fee is worked out before push_back adds the coins, so the coins are not charged as a
    // material.
    materials.push_back(std::make_shared<BaseItem>(GetGoldEnhane(materials), ItemType::Coin));
    DataUtility::AddSpentData(materials, "enhance_item", false);
    PlayerSave().CurrencyRoammingData().SaveData(false, false);
    CommitPiece(piece);
    BaseQuestManager::TriggerQuest(QuestTagetType::EnhanceEquipment, 1, true);
    // Reports the level reached after AddExp, not the number of levels gained.
    BaseQuestManager::TriggerQuest(QuestTagetType::EnhanceEquipmentToLevel, piece.level, true);
}

// ---- promoting

bool Blacksmith::IsPromoteMaterial(const AccessoryItem& piece, const AccessoryItem& material) {
    // The material must be another copy of the same item, which the differing itemId ensures, and
    // may not have more stars than the piece. A piece with 2 stars accepts copies with 0, 1 or 2.
    return material.IsSameID(piece) && material.itemId != piece.itemId && material.CanPromote() &&
        material.mainStats.promote <= piece.mainStats.promote;
}

const PromoteSuccessRateData* Blacksmith::GetPromote(const AccessoryItem& piece, const AccessoryItem* material) {
    return BaseData::Instance().BlacksmithData().GetPromote(piece.mainStats.promote, material ? material->mainStats.promote : 0);
}

void Blacksmith::Promote(AccessoryItem& piece, const AccessoryItem& material) {
    // Read before the material is used up. Its wearer is told only afterwards, when the piece is
    // gone.
    UnitType loser = material.heroEquipment;
    // The price must be built before piece.Promote, since a success raises the star count that
    // selects the table row, and the coins would then come from a different row. The row must
    // exist, so callers check GetPromote for null first.
    BaseItems price{std::make_shared<BaseItem>(material.id, 1, material.type, material.itemId, material.branchType),
                    std::make_shared<BaseItem>(GetPromote(piece, &material)->GoldSpent, ItemType::Coin)};
    piece.Promote(MathUtility::GetRandom(piece.mainStats.GetTotalSuccessRate(material.mainStats.promote)));
    DataUtility::AddSpentData(price, "promote", true);
    CommitPiece(piece);
    if (loser != UnitType::None) PostEvent(nullptr, EventID::ChangeEquipmentHero, loser);
    WeeklyQuestManger::Instance().TriggerQuest(QuestTagetType::Promote, 1, true);
}

// ---- refining

BaseItems Blacksmith::GetRefiningPrice(const AccessoryItem& piece, int steps) {
    // Works on a clone, because the loop below multiplies the quantities in place. On the table's
    // own row, a cost of 10 would become 30 after a call with 3 steps, and the next call would
    // start from 30.
    BaseItems price = DataUtility::Clone(BaseData::Instance().RefiningData().GetRefining(piece.GradeType())->baseItems);
    for (const auto& cost : price) cost->quantity *= steps;
    return price;
}

static int RoomToRefine(const SubStatUserData& stat) { return SubStatUserData::MaxNumberRefining() - stat.NumberRefining(); }

// Adds up the free steps of the open sub-stats, then lowers the sum to what each currency can pay.
// With room for 2 + 3 = 5 steps, 70 dust at 20 per step allows 3 and 1000 coins at 500 allow 2, so
// the result is 2. Costs of 0 are skipped, as they limit nothing and would divide by zero.
int Blacksmith::GetNumberCanRefining(const AccessoryItem& piece) {
    int steps = 0;
    for (int index : piece.GetSubCanRefining()) steps += RoomToRefine(piece.subStats[size_t(index)]);
    for (const auto& cost : GetRefiningPrice(piece, 1))
        if (cost->quantity > 0)
            steps = std::min(steps, PlayerSave().CurrencyRoammingData().GetQuantityCurrency(*cost) / cost->quantity);
    return steps;
}

bool Blacksmith::Refine(AccessoryItem& piece, int steps) {
    // This limit also protects the loop below: the steps never exceed the total room, so an open
    // sub-stat remains while steps are left.
    if (steps < 1 || steps > GetNumberCanRefining(piece)) return false;
    // Spreads the steps at random. With 5 steps and a picked sub-stat that has room for 3, between
    // 1 and 3 go there and the rest to later picks. Each round uses at least one step, so the loop
    // ends.
    for (int left = steps; left > 0;) {
        // Asked anew in each round, since the last one may have filled a sub-stat.
        std::vector<int> open = piece.GetSubCanRefining();
        SubStatUserData& stat = piece.subStats[size_t(open[size_t(MathUtility::GetRandom(0, int(open.size()) - 1))])];
        int amount = MathUtility::GetRandom(1, std::min(left, RoomToRefine(stat)));
        stat.Refining(amount);
        left -= amount;
    }
    DataUtility::AddSpentData(GetRefiningPrice(piece, steps), "refining", true);
    CommitPiece(piece);
    WeeklyQuestManger::Instance().TriggerQuest(QuestTagetType::Refine, steps, true);
    GameAnalytics::Equipment(piece.id, int(piece.itemId), piece.level, AnalyticsActionType::Refine, piece.mainStats.promote,
                             "refining");
    return true;
}

// ---- reforging

bool Blacksmith::Reforge(AccessoryItem& piece, Locks locks, const BaseItems& price) {
    // The table returns an empty price for a grade or a number of locks that it does not list.
    if (price.empty() || !DataUtility::CanSpentDataShowPopup(price)) return false;
    bool isChanged = false;
    // Stops at the shorter of the two, so neither the sub-stats nor the lock bits are read past
    // their end.
    for (size_t i = 0; i < std::min(piece.subStats.size(), locks.size()); i++) {
        if (locks[i]) continue;
        const CustomStatItemData* row =
            BaseData::Instance().StatData().GetRandomSubStatNew(piece.GradeType(), piece.EquipmentType());
        // Without a matching row the old sub-stat stays. If that leaves all of them unchanged, the
        // method returns below before anything is paid.
        if (!row) continue;
        // The new sub-stat is built from the row's id alone, so the refining steps of the old one
        // are lost.
        piece.subStats[i] = SubStatUserData(row->id);
        isChanged = true;
    }
    if (!isChanged) return false;
    DataUtility::AddSpentData(price, "reforging", true);
    CommitPiece(piece, true);
    WeeklyQuestManger::Instance().TriggerQuest(QuestTagetType::Reforge, 1, true);
    return true;
}

// ---- runes

static bool IsFreeRune(const BaseItem& rune) {
    // Looks the rune up in the records, so one that has been used up since the caller got it does
    // not count as free.
    std::shared_ptr<RuneUserData> record = PlayerSave().RuneRoamingData().GetRune(rune);
    return record && !record->IsEquiped();
}

bool Blacksmith::EquipRune(AccessoryItem& piece, const BaseItem& rune) {
    // AddRune changes the piece, so it runs only once the rune is known to be free. Otherwise one
    // rune could sit in two pieces.
    if (!IsFreeRune(rune) || !piece.AddRune(rune)) return false;
    CommitPiece(piece);
    return true;
}

bool Blacksmith::DeleteRune(AccessoryItem& piece, const BaseItem& rune) {
    // The rune leaves its socket first. If it is not in this piece, the stored rune is not
    // touched.
    if (!piece.RemoveRune(rune)) return false;
    PlayerSave().RuneRoamingData().RemoveRune(rune);
    PlayerSave().RuneRoamingData().SaveData(false, false);
    CommitPiece(piece);
    return true;
}

bool Blacksmith::ExtractRune(AccessoryItem& piece, const BaseItem& rune) {
    BaseItem price(ConfigConstants::Instance().GemExtractRune, ItemType::Gem);
    // The price is checked before RemoveRune, because the other order would take the rune out even
    // when the gems are missing.
    if (!DataUtility::CanSpentDataShowPopup(price) || !piece.RemoveRune(rune)) return false;
    DataUtility::AddSpentData(price, "blacksmith_extract_rune", true);
    CommitPiece(piece);
    return true;
}

std::shared_ptr<BaseItem> Blacksmith::Fuse(const BaseItems& runes) {
    // All runes are checked before the first one is removed, so a refusal costs nothing.
    if (runes.empty() || !std::ranges::all_of(runes, [](auto& rune) { return rune && IsFreeRune(*rune); })) return nullptr;
    PlayerSave().RuneRoamingData().RemoveRune(runes);
    // The first rune alone decides the result: id 3 gives one rune with id 4 and the same branch
    // type.
    return DataUtility::AddData({runes[0]->id + 1, 1, ItemType::Rune, 0, runes[0]->branchType}, "blacksmith_rune_fuse", true);
}
