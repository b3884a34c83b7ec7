// Events for the analytics service, one operation for each. Nothing is sent before the service is ready, nor for developers.
#pragma once
#include "engine/services/Analytics.hpp"
#include "game/core/constants/EquipmentType.hpp"

// Offers the game's analytics operations as static methods, so no object is created. They share
// two flags: canLogEvent says whether sending is permitted, and Initialized whether the service
// has started. Init comes first, and events logged before both flags are true are lost. BattleInfo
// is a template so that it can take different collections of items; it reduces them to plain ids
// and leaves the sending to a private method.
struct AdImpression;
enum class AdsPlacementType : int;
enum class AnalyticsActionType : int;
enum class BattleResultType : int;
enum class GameMode : int;

class GameAnalytics {
public:
    using Text = std::string;

    static void Init(bool isTest);
    // The argument is inverted: true turns sending off. This changes the permission only and
    // neither starts nor stops a service.
    static void SetCanLogEvent(bool isTest) { canLogEvent = !isTest; }
    static bool CanLogEvent() { return canLogEvent && Initialized; }
    static inline bool Initialized = false;  // whether the service is ready

    static void LogEvent(const Text& name, const AnalyticsFields& parameters = {});
    static void LogUserProperty(const Text& name, const Text& value);
    static void LogStageCurrentProperty();
    static int FurthestStageId();  // id of the furthest stage in the campaign
    // Sends a hash of the token, since the token itself opens the player's account.
    static void SetUserId(const Text& authToken);
    static Text HashOf(const Text& authToken);

    static void AdsImpression(const Text& content, AdsPlacementType placement);
    static void AdsComplete(const Text& contentType, AdsPlacementType placement);
    static void SenAdsRevenue(const AdImpression& impression);
    static void IAPClick(const Text& name, const Text& id);
    static void SendIAPRevenue(const Text& productIdentifier, double price, const Text& currency);
    static void EventPurchaseFail(const Text& message);
    // Takes the balances before and after, not the difference. Equal balances send nothing.
    static void LogCurrencyChange(const Text& name, const Text& source, float old, float current);

    static void LevelStart(GameMode gameMode, int64_t battleId);
    static void LevelUnlock(GameMode gameMode, int numberPlay, int64_t battleId);
    static void LevelEnd(GameMode gameMode, BattleResultType type, int star, int kill, int wave, int rank, int64_t battleId);
    // The elements of Items must be pointers, or act like them, to something with branchType and
    // id.
    template <class Items> static void BattleInfo(int64_t battleId, int heroId, int heroLevel, const Items& equipments,
                                                  const std::vector<int>& skillsSelected) {
        std::vector<int> equipmentIds;
        // Relies on the slots from Weapon, 0, to Rings, 5, being numbered without gaps. That gives
        // six ids in the order SendBattleInfo expects; Capes come after Rings and are not
        // reported.
        for (int slot = int(EquipmentType::Weapon); slot <= int(EquipmentType::Rings); slot++)
            equipmentIds.push_back(GetWeaponId(equipments, EquipmentType(slot)));
        SendBattleInfo(battleId, heroId, heroLevel, equipmentIds, skillsSelected);
    }
    // The id of the item for this slot, which need not be a weapon; -1 if there is none.
    template <class Items> static int GetWeaponId(const Items& items, EquipmentType type) {
        // The first match wins, so if two items share a slot, the order of the collection decides.
        // Elements are used without a null check, so none may be null.
        for (const auto& item : items)
            if (item->branchType == int(type)) return item->id;
        return -1;
    }

    static void Hero(int heroId, int heroLevel, AnalyticsActionType state, const Text& source, int subjectId, int subjectLevel);
    static void Equipment(int equipmentId, int itemId, int itemLevel, AnalyticsActionType state, int itemStar,
                          const Text& source);

    static void TutorialBegin();
    static void TutorialStep(int step);
    static void TutorialComplete();
    static void ButtonClick(const Text& category, const Text& name);
    static void EventLogin() { LogEvent(Analytics::login); }
    static void GameFirstOpen();
    static void EventShowRating() { LogEvent("show_rating"); }
    static void EventShowRate5Star() { LogEvent("show_rating_5star"); }

private:
    // Needs six equipment ids in slot order, with -1 for an empty slot. The list of skills may
    // have any length.
    static void SendBattleInfo(int64_t battleId, int heroId, int heroLevel, const std::vector<int>& equipmentIds,
                               const std::vector<int>& skills);
    // Starts as true, so until Init has run it is Initialized that holds events back.
    static inline bool canLogEvent = true;
};
