// All grants and payments of items go through this class. It also has queries about items, heroes and features, for screens and
// battles.
#pragma once
#include <algorithm>

#include "engine/core/Action.hpp"
#include "engine/core/Random.hpp"
#include "game/core/constants/UnitType.hpp"
#include "game/items/BaseItem.hpp"

class AccessoryItem;
class ISaveRoamingData;
struct NewComerGachaData;
enum class AdsPlacementType : int;
enum class ChapterMode : int;
enum class DailyDungeonType : int;
enum class EquipmentType : int;
enum class EventGachaType : int;
enum class EventOnlineType : int;
enum class GachaType : int;
enum class GameClientCode : int;
enum class ShopTabType : int;
enum class SortType : int;
enum class TicketType : int;
enum class TriggerAdsType : int;
enum class UnlockFeatureType : int;
enum class WeaponType : int;

class DataUtility {
public:
    using AccessoryItems = std::vector<std::shared_ptr<AccessoryItem>>;

    // ---- grants: DataUtilityGrants.cpp. `source` is the feature's name for analytics: "promote", "buy_gem_1". A negative
    // quantity takes items away. With saveData the changed records are saved; otherwise the caller has to save them.

    // Returns the new piece of equipment or rune; null for items that are only counted.
    static std::shared_ptr<BaseItem> AddData(const BaseItem& reward, const std::string& source, bool saveData,
                                             bool showPopup = false, Action<> closePopup = {});
    // Returns what the player received, for one popup: the new piece for equipment and runes, else the reward itself.
    static BaseItems AddData(const BaseItems& rewards, const std::string& source, bool saveData, bool showPopup = false,
                             Action<> closePopup = {});
    static std::shared_ptr<BaseItem> ConvertBaseItem(const BaseItem& item);  // replaces a random item by a definite one
    static BaseItems ConvertBaseItem(const BaseItems& items);
    // Merges equal items and grants them, with a toast for each instead of a popup.
    static void ShowNotiAndAddData(const BaseItems& items, const std::string& source, bool saveData);

    // Each kind of item is granted by a function, which is registered in the source file of its record:
    //     GRANTS_ITEMS(NewComerPoint, [](const BaseItem& reward, const std::string& source) { ...; return Granted{&record}; });
    struct Granted {
        ISaveRoamingData* record = nullptr;  // the record to save
        BaseItems items;                     // newly created pieces
    };
    using Grant = Granted (*)(const BaseItem& reward, const std::string& source);
    static bool GrantItems(ItemType itemType, Grant grant);
    static inline Action<ItemType> OnDeveloperItem;  // raised when a tester gets an item that opens developer tools

    // ---- payments: call CanSpent... first, then AddSpentData. The sign of a cost does not matter.
    static void AddSpentData(const BaseItem& cost, const std::string& source, bool saveData);
    static void AddSpentData(const BaseItems& costs, const std::string& source, bool saveData);
    static bool CanSpentData(const BaseItem& cost);
    static bool CanSpentData(const BaseItems& costs) { return GetNotEnoughtItems(costs).empty(); }
    static BaseItems GetNotEnoughtItems(const BaseItems& costs);
    static bool CanSpentCurrency(ItemType itemType, int quantity, int id = 0);
    static bool CanSpentStamina(int stamina) { return CanSpentCurrency(ItemType::Stamina, stamina); }
    static bool CanSpentTicket(TicketType ticketType, int quantity) {
        return CanSpentCurrency(ItemType::Ticket, quantity, int(ticketType));
    }
    // False if the player has too little. A notice then names the missing item and, with isGoToStore, may offer the shop.
    static bool CanSpentDataShowPopup(const BaseItem& cost, bool isGoToStore = true, Action<> onClickYes = {});
    static bool CanSpentDataShowPopup(const BaseItems& costs, bool isGoToStore = true, Action<> onClickYes = {});

    // Whether the inventory has room for that much equipment. If not, offers to extend it, or says that it is full.
    static bool CanGetItemInventory(int numberItem, bool showPopup);
    static bool CanGetItemInventory(const BaseItem& item, bool showPopup);
    static bool CanGetItemIntentory(const BaseItems& items, bool showPopup);  // checks each item alone, not their sum
    static void ShowPopupFullSlotInventory(bool showPopup);  // offers more room; does nothing unless showPopup is true

    // ---- lists of rewards: DataUtilityRewards.cpp
    static BaseItems OptimalBaseItem(const BaseItems& items);  // merges equal items, and reverses their order
    static BaseItems Clone(const BaseItems& items);
    static std::string CalculateNoti(const BaseItems& items);  // the title of the popup that shows these rewards

    // Returns the key under which the player's choice for a "choose one" reward is stored: the source, and the reward's
    // position.
    static std::string GetKeyItemSelect(const std::string& source, int indexRow, int indexColumn);
    static std::string GetKeyItemSelect(const BaseItems& list, const BaseItem& item, const std::string& source, int index);
    static BaseItems RemoveItemSelect(const BaseItems& items);
    // Replaces "choose one" items by the player's choices.
    static BaseItems CheckAndConvertItemSelect(const BaseItems& items, const std::string& source);
    // Replaces each "choose one" item by the choice that the player made for the first item of the list. Without that choice,
    // leaves all of them out.
    static BaseItems CheckAndConvertItemSelectForce(const BaseItems& items, const std::string& source);
    // Whether the player has made the choice for this reward.
    static bool CanClaimItemSelect(const std::string& source, bool showNoti, int row = 0, int column = 0);
    // False, with a toast, if the player still has to choose an item, or already owns a hero or skin of the list.
    static bool CheckCanClaimItemSelect(const BaseItems& items, const std::string& source);
    static bool CanAndShowNotiReward(const BaseItems& items);  // false, with a toast, for a hero or skin that is owned already
    static BaseItems GetDataSelect(const BaseItem& item, EquipmentType slot);  // the options of a "choose one" item
    static std::shared_ptr<BaseItem> GetDataAutoSelect(const BaseItem& item, EquipmentType slot);  // the default option

    // ---- equipment: DataUtilityEquipment.cpp
    static AccessoryItems SortEquipment(AccessoryItems items, SortType sortType);
    static std::vector<int> GetSetEquiped(const AccessoryItems& items);  // the ids of the sets that the items belong to
    static int GetNumberEquipedSet(const AccessoryItems& items, int setId);
    static bool IsUnitEquipedActiveSet(UnitType unitType, int setId);  // whether the hero wears enough pieces for the bonus
    static bool CanShowUpStrength(const AccessoryItem* itemEquiped, const AccessoryItem* item);  // whether `item` is better
    static bool CanEquip(WeaponType equipment, UnitType unitType);
    static bool CanEquip(WeaponType equipment, WeaponType unit);
    static UnitType GetUnit(WeaponType weaponType);       // the hero who uses this kind of weapon
    static GradeType GetGradeType(const BaseItem& item);  // the grade of a blacksmith's material

    // ---- texts and numbers: DataUtilityTexts.cpp
    static std::string ChangeColor(std::string_view text, std::string_view color);  // the colour as "72CF3D"
    static std::string ChangeColor(std::string_view text, GradeType gradeType);
    static std::string ChangeColorGreen(std::string_view text) { return ChangeColor(text, "72CF3D"); }
    static std::string ChangeColorYellow(std::string_view text) { return ChangeColor(text, "F8E058"); }
    static std::string ChangeColorRed(std::string_view text) { return ChangeColor(text, "F55F5C"); }
    static std::string GetString(GradeType gradeType);               // the grade's name in its colour
    static std::string GetFormatCurrency(int value);                 // such as 99999 or 123K
    static std::string GetFormatCurrencyShort(int value);            // such as 9999 or 12K
    static std::string GetFormatCurrencyShort2(int value);           // such as 999 or 1K
    static std::string GetFormatCurrencyVeryShort(int value);        // such as 999999 or 2.5M
    static std::string GetFormatValue(float value, bool isPercent);  // the value of a stat
    static std::string GetTimeAgo(int64_t time);
    // Raises a price by a percentage, but keeps its cents: "$4.99" and 100 give "$8.99".
    static std::string ChangePriceLocal(const std::string& localPriceString, float percentChange);
    static std::vector<std::string> ConvertFloatToString(const std::vector<float>& values);
    static bool NumberIsValid(std::string_view text) { return text.find_first_not_of("0123456789") == text.npos; }
    static bool IsSuccess(GameClientCode code);
    static std::string Owened(const BaseItem& item, std::string_view color);  // how many the player owns, as text
    // How full a progress bar is, from 0 to 1, if each of its steps ends with a reward. Without widths, all steps are equally
    // wide, except the first, which is half as wide.
    static float GetFillAmount(const std::vector<NewComerGachaData>& steps, int userPoint, std::vector<float> widths = {});

    // ---- events and their sets of equipment: DataUtilityTypes.cpp
    static EventOnlineType GetEventOnlineTypeFromSet(int setId);
    static EventOnlineType GetEventOnlineType(EventGachaType eventGachaType);
    static EventGachaType GetEventGachaType(EventOnlineType eventOnlineType);
    static int GetSetId(EventGachaType eventGachaType) { return int(eventGachaType) + 1; }
    static int GetSetId(EventOnlineType eventOnlineType);  // id of the event's set; 0: none
    // The name under which analytics count a summon.
    static std::string GetSourceGacha(TicketType ticketType, EventGachaType event, GachaType gachaType, int row, int column);

    // ---- what is unlocked: DataUtilityGates.cpp. With showNoti a toast says how to unlock it.
    static bool IsUnlock(int map, ChapterMode chapterMode, int stage);  // whether that stage has been won
    static bool IsUnlock_0_14() { return IsUnlock(0, ChapterMode(), 14); }
    static bool IsUnlock_1_7() { return IsUnlock(1, ChapterMode(), 7); }
    static bool IsUnlock_1_14() { return IsUnlock(1, ChapterMode(), 14); }
    static bool IsUnlock_2_14() { return IsUnlock(2, ChapterMode(), 14); }
    static bool IsUnlockAndShowNoti(int map, ChapterMode chapterMode, int stage, bool showNoti);
    static bool IsUnlockEventHero4(bool showNoti) { return IsUnlockAndShowNoti(0, ChapterMode(), 0, showNoti); }
    static bool IsUnlockFeature(UnlockFeatureType type, bool showNoti);
    static std::string GetTextUnlockFeature(UnlockFeatureType type);  // tells which stage unlocks it
    static bool CanGachaRune(bool showNoti);
    static bool CanUnlockReforge(bool showNoti);
    static bool CanUnlockRefining(bool showNoti);
    static bool CanUnlockPromote(bool showNoti);

    // These operations call onEnter if the player has an entry left. Otherwise they offer one for a video or gems, or say
    // that there are no more.
    static void CanPlayDailyDungeon(Action<> onEnter);  // enters the dungeon that the player has chosen
    static void CanPlaySurvival(Action<> onEnter);
    static void CanPlayArena(Action<bool> onEnter);  // argument: false if the entry was bought just now
    static void ShowPopupAddDailyDungeon(DailyDungeonType type, Action<bool> onEnter);  // argument: whether an entry was bought
    static void ShowAdsSurvivalStanima(Action<> onEnter, bool showNoti);
    static void ShowAdsArenaStanima(Action<bool> onEnter, bool showNoti);
    static void TryHero(UnitType unitType);    // starts a trial battle with this hero
    static void ShowPopupPause(bool isForce);  // isForce: without animation. In the arena, asks whether to give up instead

    static bool IsStageMiniBoss(int stage, int chapter) { return stage == (chapter == 0 ? 9 : 7); }
    static bool IsStageBoss(int stage) { return stage == 14; }
    static bool IsMeleBoss(UnitType unitType) { return unitType != UnitType::Erika && unitType != UnitType::Devazave; }
    static ShopTabType GetShopGroupType(ItemType itemType);  // the shop page that sells a currency
    static AdsPlacementType GetAdsPlacementType(DailyDungeonType dungeonType);
    static AdsPlacementType GetAdsPlacementType(TicketType ticketType);
    static AdsPlacementType GetAdsPlacementType(TriggerAdsType triggerAdsType);
    static TriggerAdsType GetTriggerAdsType(TicketType ticketType);

    // ---- heroes' defaults, before the player has chosen
    static const std::vector<int>& GetHeroSkillActiveDefault(UnitType unitType);  // the skill of each slot
    static int GetHeroSkillActiveIndexDefault(UnitType unitType, int slot);

    // ---- binary form: ObjectStream.cpp. A hero (UnitUserData) or a text, for the game server. Reading damaged data returns
    // null.
    template <class T> static std::string ObjectToByteArray(const T& value);
    template <class T> static std::shared_ptr<T> ByteArrayToObject(std::string_view bytes);

    // ---- lists
    // All values but None; negative ones come last.
    template <class E> static const std::vector<E>& EnumToList() {
        static const std::vector<E> values = [] {
            std::vector<E> all;
            for (const EnumTable::Entry& entry : TableOf(E()).entries)
                if (entry.lowerName != "none") all.push_back(E(entry.value));
            std::ranges::sort(all, {}, [](E value) { return unsigned(value); });
            return all;
        }();
        return values;
    }
    template <class E> static int EnumCount() { return int(EnumToList<E>().size()); }
    template <class E> static std::vector<int> EnumToListInt() {
        std::vector<int> numbers;
        for (E value : EnumToList<E>()) numbers.push_back(int(value));
        return numbers;
    }
    template <class E> static std::vector<std::string> EnumToListString() {
        std::vector<std::string> names;
        for (E value : EnumToList<E>()) names.push_back(NameOf(value));
        return names;
    }
    template <class T> static std::vector<T> Shuffle(std::vector<T> all) {
        for (size_t i = 1; i < all.size(); i++)
            std::swap(all[i - 1], all[i - 1 + size_t(Random::Below(int(all.size() - i + 1)))]);
        return all;
    }
    template <class T> static std::vector<T> RandomList(std::vector<T> all) {  // like Shuffle, but starts at the last element
        for (size_t k = all.size(); k >= 2; k--) std::swap(all[k - 1], all[size_t(Random::Below(int(k)))]);
        return all;
    }
    // Splits a list into groups. Leaves out groups that start at index maxCount or later, unless one group holds the whole
    // list.
    template <class T>
    static std::vector<std::vector<T>> SplitList(const std::vector<T>& all, size_t groupSize, size_t maxCount = SIZE_MAX) {
        if (all.empty() || groupSize == 0) return {};
        if (groupSize >= all.size()) return {all};
        std::vector<std::vector<T>> groups;
        for (size_t start = 0; start < std::min(all.size(), maxCount); start += groupSize)
            groups.emplace_back(all.begin() + long(start), all.begin() + long(std::min(start + groupSize, all.size())));
        return groups;
    }
};
#define GRANTS_ITEMS(itemType, grant) static const bool is##itemType##Granted = DataUtility::GrantItems(ItemType::itemType, grant)
