/*
 * Reads and changes the saved progress of the tower, its keys and the related quests.
 * SettleVictory books a won battle, while both ways of purifying record themselves in the tower's
 * save first and then share PurifyWithAllKeys. The order of steps matters throughout, because
 * later steps read the values that earlier ones have saved.
 */
#include "game/modes/tower/TowerRules.hpp"

#include "game/battle/BattleStartData.hpp"
#include "game/config/BaseData.hpp"
#include "game/config/liveops/QuestTagetType.hpp"
#include "game/config/modes/TowerTable.hpp"
#include "game/core/analytics/AnalyticsConstants.hpp"
#include "game/items/DataUtility.hpp"
#include "game/liveops/quests/BaseQuestManager.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/records/items/CurrencyRoammingData.hpp"
#include "game/records/modes/TowerRoamingData.hpp"

static BaseItems PurifyWithAllKeys(const char* source) {
    // Read before the spending, since the quest below still needs the number: seven keys count as
    // seven plays.
    int keys = int(PlayerSave().CurrencyRoammingData().towerKey);
    BaseItems rewards = BaseData::Instance().TowerData().GetPurifyReward(false);
    DataUtility::AddSpentData({keys, ItemType::TowerKey}, source, true);
    DataUtility::AddData(rewards, source, true);
    BaseQuestManager::TriggerQuest(QuestTagetType::PlayTower, keys, true);
    return rewards;
}

BaseItem TowerRules::OneKey() { return {1, ItemType::TowerKey}; }
int TowerRules::FloorCount() { return int(BaseData::Instance().TowerData().floors.size()); }
int TowerRules::FloorAvailable() { return PlayerSave().TowerRoamingData().floorAvailable; }

TowerRules::Victory TowerRules::SettleVictory() {
    Victory victory;
    victory.floor = BattleStartData::Instance().towerStageID;
    // An index outside the table throws here, before any progress, reward or key has been touched.
    const FloorTowerData& floor = BaseData::Instance().TowerData().floors.at(size_t(victory.floor));
    TowerRoamingData& tower = PlayerSave().TowerRoamingData();
    // Counts up by one whatever floor was fought, so the battle must have been for the available
    // floor, as PanelTower ensures by its button.
    tower.floorAvailable++;
    tower.SaveData(false, false);
    // A clone is granted, so that the items of the shared config table stay out of the player's
    // data.
    victory.rewards = DataUtility::AddData(DataUtility::Clone(floor.itemRewards), AnalyticsConstants::panel_victory_tower, true);
    // Checked before the key is charged, so that the button for the next floor appears even after the last key. A tap then
    // tells the player what is missing.
    victory.hasNext = DataUtility::CanSpentData(OneKey()) && FloorAvailable() < FloorCount();
    DataUtility::AddSpentData(OneKey(), AnalyticsConstants::panel_floor_tower, true);
    BaseQuestManager::TriggerQuest(QuestTagetType::PlayTower, 1, true);
    BaseQuestManager::TriggerQuest(QuestTagetType::ClearTowerUpToFloor, FloorAvailable(), true);
    BaseQuestManager::TriggerQuest(QuestTagetType::TowerClearWave, FloorAvailable(), true);
    return victory;
}

BaseItems TowerRules::Purify() {
    TowerRoamingData& tower = PlayerSave().TowerRoamingData();
    tower.Purify(int(PlayerSave().CurrencyRoammingData().towerKey));
    tower.SaveData(false, false);
    return PurifyWithAllKeys(AnalyticsConstants::purify_tower);
}

BaseItems TowerRules::PurifyForVideo() {
    TowerRoamingData& tower = PlayerSave().TowerRoamingData();
    tower.Purify(1);
    tower.SaveData(false, false);
    // The key has to be there before PurifyWithAllKeys counts and spends the keys.
    DataUtility::AddData(OneKey(), AnalyticsConstants::ads_tower_key, true);
    return PurifyWithAllKeys(AnalyticsConstants::ads_tower_key);
}

bool TowerRules::CanPurifyForVideo() {
    // Offered when a normal purification has nothing to claim, at least one floor is cleared, and
    // numberPurify is still 0.
    return !BaseData::Instance().TowerData().CanClaimPurifyReward() && FloorAvailable() >= 1 &&
        PlayerSave().TowerRoamingData().numberPurify == 0;
}
