#pragma once
#include "game/items/BaseItem.hpp"
#include "game/records/Amount.hpp"
#include "game/records/saving/ISaveRoamingData.hpp"

struct EnhanceChipUserData {
    KEYED("00", GradeType, gradeType);
    KEYED("01", Amount, quantity, EventID());

    BaseItem GetBaseItem() const { return {int(gradeType), quantity, ItemType::EnhancementStones}; }
};

// The wallet: all items of which only the number is stored. Amounts can become negative, so check the price first.
class CurrencyRoammingData : public RoamingData<CurrencyRoammingData> {
public:
    KEYED("00", Amount, gem);
    KEYED("01", Amount, gold);
    KEYED("02", Amount, stamina, EventID::StaminaChange);
    KEYED("03", Amount, normalTicket);
    KEYED("04", Amount, premiumTicket);
    KEYED("06", std::vector<std::shared_ptr<EnhanceChipUserData>>, enhanceChips);
    KEYED("07", Amount, reforgingStone, EventID::ChangeCurrency, false);
    KEYED("08", Amount, magicDust, EventID::ChangeCurrency, false);
    KEYED("09", Amount, awakeningStone, EventID());
    KEYED("010", Amount, enhancementCrystal, EventID::ChangeCurrency, false);
    KEYED("011", Amount, demonSeed, EventID::ChangeCurrency, false);
    KEYED("012", Amount, towerKey, EventID::ChangeCurrency, false);
    KEYED("013", int64_t, timeTowerKey);        // time when the player gets the next day's tower keys
    KEYED("014", bool, isInited);               // whether a new player has got the first stamina and tower keys
    KEYED("015", int64_t, timeCooldowStamina);  // time when the player gets the next point of stamina
    KEYED("016", Amount, skullTicket);
    KEYED("017", Amount, gloryBadge);
    KEYED("018", Amount, arenaCoin);
    KEYED("019", Amount, arenaStamina);
    KEYED("020", int64_t, timeArenaStamina);  // time when the player gets the next day's arena stamina
    KEYED("021", Amount, runeTicket);
    KEYED("022", Amount, bossRaidKey);

    // The wallet's counter for this kind of item; null if another record keeps it.
    Amount* GetAmount(ItemType itemType, int id);
    // How many items of the given kind the player has. Records other than the wallet count theirs with COUNTS_ITEMS.
    int GetQuantityCurrency(ItemType itemType, int id = 0, int branchType = 0);
    int GetQuantityCurrency(const BaseItem& item) { return GetQuantityCurrency(item.type, item.id, item.branchType); }

    std::string GetGold() const;  // shortened, as in "123K"
    EnhanceChipUserData& GetEnhanceChip(GradeType gradeType);
    void AddEnhanceChip(GradeType gradeType, int quantity) { GetEnhanceChip(gradeType).quantity += quantity; }
    BaseItems GetAllEnhanceChip();  // the player's enhancement stones, an item for each grade

    void Repair() override;
    void RefreshData() override;
    void LevelUp();                              // call it when the account level rises: fills up stamina
    void NextSeasonArena();                      // call it when a season begins: fills up arena stamina
    void ResetArena();                           // fills up arena stamina, and saves
    void ResetTowerTime() { timeTowerKey = 0; }  // makes the next tower keys due at once, for developers
};

// Registers the function that counts the items of a type, in the source file of the record that stores them:
//     COUNTS_ITEMS(Rune, [](int grade, int runeType) { return Runes().GetQuantityRune(grade, runeType); });
#define COUNTS_ITEMS(itemType, count) static const bool is##itemType##Counted = CountItems(ItemType::itemType, count)
bool CountItems(ItemType itemType, int (*count)(int id, int branchType));
