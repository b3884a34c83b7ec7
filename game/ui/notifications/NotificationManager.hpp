// Short messages that need no answer. They appear over whatever is on screen, and go away by themselves:
//     NotificationManager::Instance()->SetData("Saved");
#pragma once
#include <deque>

#include "game/core/SceneSingleton.hpp"
#include "game/items/BaseItem.hpp"
#include "game/ui/notifications/NotiChangeStatData.hpp"
#include "game/ui/notifications/NotificationItem.hpp"

class AccessoryItem;
class IQuest;
enum class ChapterMode : int;
enum class DailyDungeonType : int;
enum class UnitType : int;

struct COMPONENT_BASE(NotificationManager, SceneSingleton<NotificationManager>) {
    CHILD(SceneObject, texts);  // parent of the messages
    CHILD(SceneObject, rewards);
    CHILD(SceneObject, stats);
    CHILD(SceneObject, achivementNoti);
    CHILD(SceneObject, hiddenTreasure);
    FIELD(Ref<const NotificationItem>, item);  // template of a message
    FIELD(Ref<const NotificationItem>, itemReward);
    FIELD(Ref<const NotificationItem>, itemStat);
    FIELD(float, timeDelay, 1);  // seconds between rewards

    void SetData(const std::string& message);

    // Rewards that the player has received, shown one after the other.
    void SetDataReward(const BaseItem& reward) { itemRewards.push_back(reward); }
    void SetDataReward(const BaseItems& items);
    // Shows how a hero's stats change when one piece is taken off and another put on; either may be null. Call it before the
    // change.
    void SetDataStat(UnitType hero, const AccessoryItem* itemUnequip, const AccessoryItem* itemEquip);

    void ShowAchivement(const IQuest& quest);
    void ShowHideChest(const BaseItem& found);  // shows what a hidden treasure contained

    void PurchasedBundle();
    void ReachedMaxLevel();
    void OpenIn(int64_t seconds);
    void NumberOnly();                                                    // tells the player to enter a number
    void CompleteStage(int chapter, ChapterMode chapterMode, int stage);  // numbers as shown on screen, from 1
    void ReceivedReward();
    void UnlockPremium();
    void NotEligible();
    void OwnedHero(UnitType unitType);
    void OwnedSkin(int skinId);
    void BoughtPackage();
    void CantSellItem();
    void CantSmeltItem();
    void CommingSoon();
    void ShowNotEnough(ItemType type, int id = 0);  // id: the TicketType, for tickets
    void ShowNotEnoughSurvivalStamina();
    void ShowNotEnoughDailyDungeonKey(DailyDungeonType dungeonType);
    void UnlockAt(int mapId, ChapterMode chapterMode, int stage);  // numbers as stored, from 0
    void UnlockAtHero(UnitType unitType) { SetData(GetNotiHeroLock(unitType)); }
    static std::string GetNotiHeroLock(UnitType unitType);  // tells how to get the hero
    void ShowLock();                                        // tells that the player does not have this hero yet
    void UnlockNextDay();
    void RequireConnect();
    void CantShowAds();

    void OnUpdate(Hook) override;

private:
    NotificationItem& Take(SceneObject& place, const NotificationItem& from);
    void ShowStats();
    std::vector<NotiChangeStatData> statChanges;  // collected during this tick: several pieces put on at once make one list
    std::deque<BaseItem> itemRewards;
    double timeReward = 0;  // earliest time for the next reward
};
