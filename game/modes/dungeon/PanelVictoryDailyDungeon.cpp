// The result screen of a daily dungeon in which at least the first milestone was reached.
#include "game/battle/BattleManager.hpp"
#include "game/battle/BattleStartData.hpp"
#include "game/battle/hud/UIDailyDungeonBattle.hpp"
#include "game/config/liveops/QuestTagetType.hpp"
#include "game/config/modes/DailyDungeonTable.hpp"
#include "game/core/analytics/AnalyticsConstants.hpp"
#include "game/core/text/GameLocalize.hpp"
#include "game/items/DataUtility.hpp"
#include "game/items/UnitUserData.hpp"
#include "game/liveops/quests/BaseQuestManager.hpp"
#include "game/modes/ModeVictoryPanel.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/records/modes/DailyDungeonRoamingData.hpp"
#include "game/ui/MenuManager.hpp"

// Grants the rewards of the reached milestones, and charges the entry. Returns the rewards.
static BaseItems SettleDungeonVictory(int kills) {
    // The dungeon type and its data come from the shared BattleStartData, which must still hold
    // the values the battle was started with.
    const BattleStartData& start = BattleStartData::Instance();
    BaseItems rewards = start.GetDailyDungeonData().GetItemReward(kills);
    DataUtility::AddData(rewards, AnalyticsConstants::victory_daily_dungeon, true);
    // The entry is taken from the record of the same dungeon type that the rewards were read for.
    PlayerSave().DailyDungeonRoamingData().GetOrCreateDungeons(start.dungeonType).UseKeyOrKeyPad();
    BaseQuestManager::TriggerQuest(QuestTagetType::WinDailyDungeon, 1, true);
    return rewards;
}

// Filling the panel also settles the dungeon: Fill shows the result, then grants the rewards and
// charges the entry through SettleDungeonVictory. Showing the result and changing the save are
// therefore one step, and each call of Fill settles again.
struct COMPONENT(PanelVictoryDailyDungeon, ModeVictoryPanel) {
    CHILD(Label, textDungeon);
    CHILD(Label, textDifficulty);
    CHILD(Label, textKill);
    CHILD(UIDailyDungeonBattle, milestones);
    CHILD(Button, buttonRetry);

    void OnCreate(Hook) override { buttonRetry->OnClick += {this, &PanelVictoryDailyDungeon::HandleOnRetry}; }

protected:
    const char* Category() const override { return AnalyticsConstants::daily_dungeon; }
    void Fill() override {
        CampaignRoamingData& campaign = PlayerSave().CampaignRoamingData();
        // The primary unit must exist, as it is dereferenced without a test. The secondary may be
        // null; it then counts as level 0 and is passed on as a null pointer.
        std::shared_ptr<UnitUserData> primary = campaign.UnitPrimary();
        std::shared_ptr<UnitUserData> secondary = campaign.UnitSecondary();
        // The levels are copied before the rewards are granted. Read afterwards, they would
        // already include any level gained from the rewards, and there would be nothing left to
        // compare with.
        int levelPrimary = primary->level;
        int levelSecondary = secondary ? secondary->level : 0;
        int kills = BattleManager::Instance()->numberEnemyKilled;

        textDungeon->SetText(GameLocalize::GetCurrentDailyDungeon());
        textDifficulty->SetText(GameLocalize::GetDungeonLevel(BattleStartData::Instance().dungeonLevel));
        textKill->SetText(GameLocalize::GetTextFormat("daily_dungeon/enemy_kill", {kills}));
        milestones->SetData(kills);
        // Settles and displays in one step: the list shown is exactly the one that was added to
        // the save.
        items->SetData(SettleDungeonVictory(kills));
        // Comes after the settlement, so that the units hold their new levels while the copies
        // hold the old ones.
        MenuManager::Instance()->CheckAndShowLevelUp(*primary, levelPrimary, secondary.get(), levelSecondary, {});
    }

private:
    void HandleOnRetry() {
        LogClick(AnalyticsConstants::retry);
        // The entry for this victory was charged in Fill, so the check sees the count that is left
        // after it. Retry runs as its callback.
        DataUtility::CanPlayDailyDungeon({this, &PanelVictoryDailyDungeon::Retry});
    }
};
