/*
 * Holds the player's currencies in separate Amount fields and finds the field for an item type.
 * GetQuantityCurrency reads that field, or else asks a counter that was registered through
 * CountItems for things stored elsewhere. RefreshData gives the daily and the initial amounts,
 * while LevelUp and the arena methods top up without taking away a surplus.
 */
#include "game/records/items/CurrencyRoammingData.hpp"

#include "game/config/AccountTable.hpp"
#include "game/config/BaseData.hpp"
#include "game/config/ConfigConstants.hpp"
#include "game/core/GameSetup.hpp"
#include "game/core/GetOrCreate.hpp"
#include "game/items/DataUtility.hpp"
#include "game/items/NeverOwned.hpp"
#include "game/items/TicketType.hpp"
#include "game/records/saving/ResetTime.hpp"
#include "game/records/saving/StoredRange.hpp"

using ItemCounters = std::map<ItemType, int (*)(int id, int branchType)>;
// Being local, the map is built on first use, so CountItems works even during the static
// initialization of other files, whose order is not fixed.
static ItemCounters& Counters() {
    static ItemCounters counters;
    return counters;
}
// A type keeps its first counter; a second registration changes nothing and returns false.
bool CountItems(ItemType itemType, int (*count)(int, int)) { return Counters().emplace(itemType, count).second; }

// Returns a pointer to the live field, so writing through it changes the record. Null means that
// the type, or the ticket id, has no field here.
Amount* CurrencyRoammingData::GetAmount(ItemType itemType, int id) {
    if (itemType == ItemType::Ticket) switch (TicketType(id)) {
            case TicketType::Normal: return &normalTicket;
            case TicketType::Premium: return &premiumTicket;
            case TicketType::Skull: return &skullTicket;
            case TicketType::Rune: return &runeTicket;
            default: return nullptr;
        }
    switch (itemType) {
        case ItemType::Gem: return &gem;
        case ItemType::Coin: return &gold;
        case ItemType::Stamina: return &stamina;
        // Stones are kept by grade, with the id as the grade. The lookup may add an entry, so even
        // reading a quantity can change enhanceChips.
        case ItemType::EnhancementStones: return &GetEnhanceChip(GradeType(id)).quantity;
        case ItemType::ReforgingStone: return &reforgingStone;
        case ItemType::MagicDust: return &magicDust;
        case ItemType::AwakeningStone: return &awakeningStone;
        case ItemType::EnhancementCrystal: return &enhancementCrystal;
        case ItemType::DemonSeed: return &demonSeed;
        case ItemType::TowerKey: return &towerKey;
        case ItemType::GloryBadge: return &gloryBadge;
        case ItemType::ArenaCoin: return &arenaCoin;
        case ItemType::ArenaStamina: return &arenaStamina;
        case ItemType::BossRaidKey: return &bossRaidKey;
        default: return nullptr;
    }
}

int CurrencyRoammingData::GetQuantityCurrency(ItemType itemType, int id, int branchType) {
    using enum ItemType;
    // A field of this record takes precedence over a registered counter.
    if (const Amount* amount = GetAmount(itemType, id)) return *amount;
    if (auto other = Counters().find(itemType); other != Counters().end()) return other->second(id, branchType);
    // Neither a field nor a counter exists at this point. The result is 0 in any case; the log
    // shows types that somebody forgot to connect, and stays quiet for those that are never owned
    // or come from UnlockTest on.
    if (itemType == Ticket) Log::Error("[CurrencyRoammingData] GetQuantityCurrency not found {}", id);
    else if (itemType < UnlockTest && !IsNeverOwned(itemType)) Log::Error("[Data] Not implement: {}", NameOf(itemType));
    return 0;
}

std::string CurrencyRoammingData::GetGold() const { return DataUtility::GetFormatCurrency(gold); }

EnhanceChipUserData& CurrencyRoammingData::GetEnhanceChip(GradeType gradeType) {
    return GetOrCreate(enhanceChips, &EnhanceChipUserData::gradeType, gradeType);
}

BaseItems CurrencyRoammingData::GetAllEnhanceChip() {
    BaseItems items;
    // The items are new objects, so changing them leaves the stored chips alone. Grades with no
    // chips are left out.
    for (GradeType grade : ValuesOf<GradeType>())
        if (grade != GradeType::None && GetEnhanceChip(grade).quantity > 0)
            items.push_back(std::make_shared<BaseItem>(GetEnhanceChip(grade).GetBaseItem()));
    return items;
}

// Only ever raises the amount: with a target of 5, 3 becomes 5 and 8 stays 8.
static void FillUp(Amount& amount, int to) {
    if (amount < to) amount = to;
}

void CurrencyRoammingData::RefreshData() {
    const TimeManager& time = GameSetup::Time();
    const ConfigConstants& constants = ConfigConstants::Instance();
    // Tops up instead of adding, so keys do not pile up over the days. If the daily amount is 5, a
    // player with 2 keys has 5 afterwards, and one with 9 keeps 9.
    if (ResetTime::BeginDay(timeTowerKey)) towerKey = std::max<int>(towerKey, constants.TowerKeyGetPerDay);
    if (ResetTime::BeginDay(timeArenaStamina)) arenaStamina = std::max<int>(arenaStamina, constants.ArenaStanimaGetPerDay);
    // The daily part above runs for old and new records; the starting amounts below are given
    // once.
    if (isInited) return;
    // Without a table entry for the first level, stamina starts at 0.
    const AccountLevelData* first = BaseData::Instance().AccountData().GetLevel(0);
    stamina = first ? first->maximumStamina : 0;
    towerKey = constants.TowerKeyGetPerDay;
    timeCooldowStamina = time.NowInSeconds();
    isInited = true;
}

void CurrencyRoammingData::LevelUp() {
    // Call this after the account level has risen, because the maximum is that of the current
    // level. Without a table entry, stamina stays as it is.
    if (const AccountLevelData* level = BaseData::Instance().AccountData().GetCurrentLevel())
        FillUp(stamina, level->maximumStamina);
}

void CurrencyRoammingData::NextSeasonArena() { FillUp(arenaStamina, ConfigConstants::Instance().ArenaStanimaGetPerDay); }

void CurrencyRoammingData::ResetArena() {
    // Moves the mark that RefreshData checks for the daily arena stamina to the end of today.
    timeArenaStamina = GameSetup::Time().EndTimeOfDaySeconds();
    NextSeasonArena();
    SaveData(false, false);
}

void CurrencyRoammingData::Repair() {
    // A new Amount field must be added to this list as well as to GetAmount, or a negative value
    // from a save would remain.
    for (Amount* amount :
         {&gem, &gold, &stamina, &normalTicket, &premiumTicket, &reforgingStone, &magicDust, &awakeningStone, &enhancementCrystal,
          &demonSeed, &towerKey, &skullTicket, &gloryBadge, &arenaCoin, &arenaStamina, &runeTicket, &bossRaidKey})
        FillUp(*amount, 0);
    for (const auto& chip : enhanceChips) FillUp(chip->quantity, 0);
    ClampTime(timeCooldowStamina);
}
