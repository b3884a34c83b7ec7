// The one way by which items come and go, and what screens and battles ask about items, heroes and features.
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

    // ---- grants: DataUtilityGrants.cpp. Whatever a player wins, finds, buys or loses passes here, with the name of the
    // feature for analytics: "promote", "buy_gem_1". A negative quantity takes away.

    // Answers the piece of equipment or the rune that came into being; none for what is only counted.
    static std::shared_ptr<BaseItem> AddData(const BaseItem& reward, const std::string& source, bool saveData,
                                             bool showPopup = false, Action<> closePopup = {});
    // Answers what the player got, item by item: the piece where there is one, else the reward. One popup shows it all.
    static BaseItems AddData(const BaseItems& rewards, const std::string& source, bool saveData, bool showPopup = false,
                             Action<> closePopup = {});
    static std::shared_ptr<BaseItem> ConvertBaseItem(const BaseItem& item);  // draws what a random item turns out to be
    static BaseItems ConvertBaseItem(const BaseItems& items);
    // Merges equal items, shows a toast for each and grants them, without a popup.
    static void ShowNotiAndAddData(const BaseItems& items, const std::string& source, bool saveData);

    // A kind of item reaches the player by one line in the source file that keeps it:
    //     GRANTS_ITEMS(NewComerPoint, [](const BaseItem& reward, const std::string& source) { ...; return Granted{&record}; });
    struct Granted {
        ISaveRoamingData* record = nullptr;  // to be saved
        BaseItems items;                     // pieces that came into being
    };
    using Grant = Granted (*)(const BaseItem& reward, const std::string& source);
    static bool GrantItems(ItemType itemType, Grant grant);
    static inline Action<ItemType> OnDeveloperItem;  // a tester received it: his tools open

    // ---- payments: ask first, pay after. A cost may be written with either sign.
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
    // Tells the player what is missing, with a way to the shop.
    static bool CanSpentDataShowPopup(const BaseItem& cost, bool isGoToStore = true, Action<> onClickYes = {});
    static bool CanSpentDataShowPopup(const BaseItems& costs, bool isGoToStore = true, Action<> onClickYes = {});

    // Room for equipment. Without it the player is offered more, or told that there is none.
    static bool CanGetItemInventory(int numberItem, bool showPopup);
    static bool CanGetItemInventory(const BaseItem& item, bool showPopup);
    static bool CanGetItemIntentory(const BaseItems& items, bool showPopup);  // each alone
    static void ShowPopupFullSlotInventory(bool showPopup);

    // ---- lists of rewards: DataUtilityRewards.cpp
    static BaseItems OptimalBaseItem(const BaseItems& items);  // equal ones together, the last first
    static BaseItems Clone(const BaseItems& items);
    static std::string CalculateNoti(const BaseItems& items);  // what is said above them

    // Where a reward lets the player choose, his choice is kept under a key: the source, and the place among the rewards.
    static std::string GetKeyItemSelect(const std::string& source, int indexRow, int indexColumn);
    static std::string GetKeyItemSelect(const BaseItems& list, const BaseItem& item, const std::string& source, int index);
    static BaseItems RemoveItemSelect(const BaseItems& items);
    static BaseItems CheckAndConvertItemSelect(const BaseItems& items, const std::string& source);       // into the choices
    static BaseItems CheckAndConvertItemSelectForce(const BaseItems& items, const std::string& source);  // all into the first
    static bool CanClaimItemSelect(const std::string& source, bool showNoti, int row = 0, int column = 0);
    static bool CheckCanClaimItemSelect(const BaseItems& items, const std::string& source);  // tells what is missing, or owned
    static bool CanAndShowNotiReward(const BaseItems& items);                  // false, with a toast, for an owned hero or skin
    static BaseItems GetDataSelect(const BaseItem& item, EquipmentType slot);  // what there is to choose from
    static std::shared_ptr<BaseItem> GetDataAutoSelect(const BaseItem& item, EquipmentType slot);

    // ---- equipment: DataUtilityEquipment.cpp
    static AccessoryItems SortEquipment(AccessoryItems items, SortType sortType);
    static std::vector<int> GetSetEquiped(const AccessoryItems& items);
    static int GetNumberEquipedSet(const AccessoryItems& items, int setId);
    static bool IsUnitEquipedActiveSet(UnitType unitType, int setId);                            // enough pieces for its power
    static bool CanShowUpStrength(const AccessoryItem* itemEquiped, const AccessoryItem* item);  // better than what is worn
    static bool CanEquip(WeaponType equipment, UnitType unitType);
    static bool CanEquip(WeaponType equipment, WeaponType unit);
    static UnitType GetUnit(WeaponType weaponType);       // who fights with it
    static GradeType GetGradeType(const BaseItem& item);  // of a material for the blacksmith

    // ---- texts and numbers: DataUtilityTexts.cpp
    static std::string ChangeColor(std::string_view text, std::string_view color);  // "72CF3D"
    static std::string ChangeColor(std::string_view text, GradeType gradeType);
    static std::string ChangeColorGreen(std::string_view text) { return ChangeColor(text, "72CF3D"); }
    static std::string ChangeColorYellow(std::string_view text) { return ChangeColor(text, "F8E058"); }
    static std::string ChangeColorRed(std::string_view text) { return ChangeColor(text, "F55F5C"); }
    static std::string GetString(GradeType gradeType);               // its name, in its colour
    static std::string GetFormatCurrency(int value);                 // 99999, 123K
    static std::string GetFormatCurrencyShort(int value);            // 9999, 12K
    static std::string GetFormatCurrencyShort2(int value);           // 999, 1K
    static std::string GetFormatCurrencyVeryShort(int value);        // 999999, 2.5M
    static std::string GetFormatValue(float value, bool isPercent);  // of a stat
    static std::string GetTimeAgo(int64_t time);
    static std::string ChangePriceLocal(const std::string& localPriceString, float percentChange);  // "$4.99", 100: "$8.99"
    static std::vector<std::string> ConvertFloatToString(const std::vector<float>& values);
    static bool NumberIsValid(std::string_view text) { return text.find_first_not_of("0123456789") == text.npos; }
    static bool IsSuccess(GameClientCode code);
    static std::string Owened(const BaseItem& item, std::string_view color);  // how many of it the player has
    // How full a bar is that leads from reward to reward. The steps have these widths, or are even with a short first one.
    static float GetFillAmount(const std::vector<NewComerGachaData>& steps, int userPoint, std::vector<float> widths = {});

    // ---- events and their sets of equipment: DataUtilityTypes.cpp
    static EventOnlineType GetEventOnlineTypeFromSet(int setId);
    static EventOnlineType GetEventOnlineType(EventGachaType eventGachaType);
    static EventGachaType GetEventGachaType(EventOnlineType eventOnlineType);
    static int GetSetId(EventGachaType eventGachaType) { return int(eventGachaType) + 1; }
    static int GetSetId(EventOnlineType eventOnlineType);  // 0: none
    // Under which name draws are counted.
    static std::string GetSourceGacha(TicketType ticketType, EventGachaType event, GachaType gachaType, int row, int column);

    // ---- what is open to the player: DataUtilityGates.cpp. With showNoti he is told what he must do for it.
    static bool IsUnlock(int map, ChapterMode chapterMode, int stage);  // that stage has been won
    static bool IsUnlock_0_14() { return IsUnlock(0, ChapterMode(), 14); }
    static bool IsUnlock_1_7() { return IsUnlock(1, ChapterMode(), 7); }
    static bool IsUnlock_1_14() { return IsUnlock(1, ChapterMode(), 14); }
    static bool IsUnlock_2_14() { return IsUnlock(2, ChapterMode(), 14); }
    static bool IsUnlockAndShowNoti(int map, ChapterMode chapterMode, int stage, bool showNoti);
    static bool IsUnlockEventHero4(bool showNoti) { return IsUnlockAndShowNoti(0, ChapterMode(), 0, showNoti); }
    static bool IsUnlockFeature(UnlockFeatureType type, bool showNoti);
    static std::string GetTextUnlockFeature(UnlockFeatureType type);  // where it opens
    static bool CanGachaRune(bool showNoti);
    static bool CanUnlockReforge(bool showNoti);
    static bool CanUnlockRefining(bool showNoti);
    static bool CanUnlockPromote(bool showNoti);

    // Ways into battle. Without an entry left the player is offered one, for a video or gems, or told that there is none.
    static void CanPlayDailyDungeon(Action<> onEnter);  // the one that he has chosen
    static void CanPlaySurvival(Action<> onEnter);
    static void CanPlayArena(Action<bool> onEnter);                                     // false: it was paid for just now
    static void ShowPopupAddDailyDungeon(DailyDungeonType type, Action<bool> onEnter);  // whether it was paid for
    static void ShowAdsSurvivalStanima(Action<> onEnter, bool showNoti);
    static void ShowAdsArenaStanima(Action<bool> onEnter, bool showNoti);
    static void TryHero(UnitType unitType);    // in a battle of his own
    static void ShowPopupPause(bool isForce);  // in the arena, which cannot be paused: asks to give up

    static bool IsStageMiniBoss(int stage, int chapter) { return stage == (chapter == 0 ? 9 : 7); }
    static bool IsStageBoss(int stage) { return stage == 14; }
    static bool IsMeleBoss(UnitType unitType) { return unitType != UnitType::Erika && unitType != UnitType::Devazave; }
    static ShopTabType GetShopGroupType(ItemType itemType);  // where a currency is sold
    static AdsPlacementType GetAdsPlacementType(DailyDungeonType dungeonType);
    static AdsPlacementType GetAdsPlacementType(TicketType ticketType);
    static AdsPlacementType GetAdsPlacementType(TriggerAdsType triggerAdsType);
    static TriggerAdsType GetTriggerAdsType(TicketType ticketType);

    // ---- what heroes bring into battle before the player has chosen
    static const std::vector<int>& GetHeroSkillActiveDefault(UnitType unitType);  // the skill of each slot
    static int GetHeroSkillActiveIndexDefault(UnitType unitType, int slot);

    // ---- bytes: ObjectStream.cpp. A hero (UnitUserData) or a text, for the game server. None when they are damaged.
    template <class T> static std::string ObjectToByteArray(const T& value);
    template <class T> static std::shared_ptr<T> ByteArrayToObject(std::string_view bytes);

    // ---- lists
    // All values but None; those below 0 come last.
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
    template <class T> static std::vector<T> RandomList(std::vector<T> all) {  // shuffles from the end
        for (size_t k = all.size(); k >= 2; k--) std::swap(all[k - 1], all[size_t(Random::Below(int(k)))]);
        return all;
    }
    // No group starts at or beyond maxCount, unless one group holds everything.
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
