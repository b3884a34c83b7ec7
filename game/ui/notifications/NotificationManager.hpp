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
    CHILD(SceneObject, texts);  // where the lines stand
    CHILD(SceneObject, rewards);
    CHILD(SceneObject, stats);
    CHILD(SceneObject, achivementNoti);
    CHILD(SceneObject, hiddenTreasure);
    FIELD(Ref<const NotificationItem>, item);  // and what they are copied from
    FIELD(Ref<const NotificationItem>, itemReward);
    FIELD(Ref<const NotificationItem>, itemStat);
    FIELD(float, timeDelay, 1);  // between rewards

    void SetData(const std::string& message);

    // What the player has got, one after the other.
    void SetDataReward(const BaseItem& reward) { itemRewards.push_back(reward); }
    void SetDataReward(const BaseItems& items);
    // What changes for a hero who takes off one piece and puts on the other; either may be none. Ask before it is done.
    void SetDataStat(UnitType hero, const AccessoryItem* itemUnequip, const AccessoryItem* itemEquip);

    void ShowAchivement(const IQuest& quest);
    void ShowHideChest(const BaseItem& found);

    void PurchasedBundle();
    void ReachedMaxLevel();
    void OpenIn(int64_t seconds);
    void NumberOnly();
    void CompleteStage(int chapter, ChapterMode chapterMode, int stage);  // as they are shown
    void ReceivedReward();
    void UnlockPremium();
    void NotEligible();
    void OwnedHero(UnitType unitType);
    void OwnedSkin(int skinId);
    void BoughtPackage();
    void CantSellItem();
    void CantSmeltItem();
    void CommingSoon();
    void ShowNotEnough(ItemType type, int id = 0);  // of a ticket: its TicketType
    void ShowNotEnoughSurvivalStamina();
    void ShowNotEnoughDailyDungeonKey(DailyDungeonType dungeonType);
    void UnlockAt(int mapId, ChapterMode chapterMode, int stage);  // as they are counted, from 0
    void UnlockAtHero(UnitType unitType) { SetData(GetNotiHeroLock(unitType)); }
    static std::string GetNotiHeroLock(UnitType unitType);  // how to get him
    void ShowLock();
    void UnlockNextDay();
    void RequireConnect();
    void CantShowAds();

    void OnUpdate(Hook) override;

private:
    NotificationItem& Take(SceneObject& place, const NotificationItem& from);
    void ShowStats();
    std::vector<NotiChangeStatData> statChanges;  // of this tick: several pieces put on at once make one list
    std::deque<BaseItem> itemRewards;
    double timeReward = 0;  // when the next one may be shown
};
