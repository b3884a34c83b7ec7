#include "game/battle/BattleStartData.hpp"

#include <cstdio>

#include "game/combat/GamePlayUtility.hpp"
#include "game/records/CampaignPrefsData.hpp"
#include "game/records/PrefsRoamingData.hpp"

static CampaignPrefsData& Chosen() { return PrefsRoamingData::Instance()->CampaignPrefsData(); }

int BattleStartData::MapID() const { return Chosen().mapId; }
void BattleStartData::SetMapID(int mapId) { Chosen().mapId = mapId; }
int BattleStartData::StageID() const { return Chosen().stageId; }
void BattleStartData::SetStageID(int stageId) { Chosen().stageId = stageId; }
ChapterMode BattleStartData::ChapterMode() const { return Chosen().chapterMode; }

void BattleStartData::StartBattle(const std::string& nameScene) {
    int map = 0, stage = 0, end = 0;
    std::sscanf(nameScene.c_str(), "Map_%d_Stage_%d%n", &map, &stage, &end);
    bool isRead = end > 0 && size_t(end) == nameScene.size();
    SetMapID(isRead ? map - 1 : 0);
    SetStageID(isRead ? stage - 1 : 0);
    if (isRead) StartBattle();
}

int BattleStartData::CalculateStageId() const {
    return GamePlayUtility::CalculateStageId(gameMode, MapID(), ChapterMode(), GetStage());
}
