// What the menus choose for the next battle.
#pragma once
#include "game/config/CampaignType.hpp"
#include "game/config/ChapterMode.hpp"
#include "game/config/DailyDungeonLevel.hpp"
#include "game/config/DailyDungeonType.hpp"
#include "game/config/GameMode.hpp"
#include "game/core/Singleton.hpp"

class BattleStartData : public Singleton<BattleStartData> {
public:
    GameMode gameMode = GameMode::Campaign;
    CampaignType campaignType = CampaignType::Normal;
    int towerStageID = 0;
    DailyDungeonType dungeonType{};
    DailyDungeonLevel dungeonLevel{};

    // The chosen stage; the device remembers it.
    int MapID() const;
    void SetMapID(int mapId);
    int StageID() const;
    void SetStageID(int stageId);
    ::ChapterMode ChapterMode() const;

    void StartBattle() {}                            // stages have no star requirements yet
    void StartBattle(const std::string& nameScene);  // "Map_3_Stage_12" is the twelfth stage of the third map
    int GetStage() const { return gameMode == GameMode::Tower ? towerStageID : StageID(); }
    int CalculateStageId() const;  // the number by which analytics know the battle
};
