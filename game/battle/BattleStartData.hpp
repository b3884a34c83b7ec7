// The battle that the player has chosen in the menus, and the conditions for its stars.
#pragma once
#include "game/config/GameMode.hpp"
#include "game/config/modes/CampaignType.hpp"
#include "game/config/modes/ChapterMode.hpp"
#include "game/config/modes/DailyDungeonLevel.hpp"
#include "game/config/modes/DailyDungeonType.hpp"
#include "game/config/modes/StageRequiment.hpp"
#include "game/core/Singleton.hpp"
#include "game/core/constants/UnitType.hpp"

enum class TeamType : int;
class StageData;
struct CampaignModeUserData;
struct DailyDungeonData;
struct StageUserData;

class BattleStartData : public Singleton<BattleStartData> {
public:
    GameMode gameMode = GameMode::Campaign;
    CampaignType campaignType = CampaignType::Normal;
    int towerStageID = 0;
    int survivalStageId = 0;  // the map of a survival battle
    DailyDungeonType dungeonType{};
    DailyDungeonLevel dungeonLevel{};

    // The campaign stage that the player chose last, stored on the device. Only the campaign's menus and the tutorial change
    // it: during a battle and on its result screen it is the stage being played.
    int MapID() const;
    void SetMapID(int mapId);
    int StageID() const;
    void SetStageID(int stageId);
    ::ChapterMode ChapterMode() const;
    void SetChapterMode(::ChapterMode mode);

    std::vector<UnitType> Heroes() const;  // the one or two heroes chosen for battle, the first one first

    // ---- starting an attempt. Call StartBattle before loading or reloading the battle scene.
    void StartBattle();
    void StartBattle(const std::string& nameScene);  // "Map_3_Stage_12" is the twelfth stage of the third map
    static std::optional<std::pair<int, int>> ParseStageName(const std::string& nameScene);  // the map id and the stage id
    std::vector<StageRequiment> stageRequipments;                // conditions for stars, and their progress
    void RequipmentTrigger(StageRequimentType type, int value);  // reports an event of the battle to these conditions
    int CalculateStar(bool isWin) const;                         // -1 outside the campaign

    // Whether the player tries out a hero or an equipment set. The hero fights alone, with skills the game chooses.
    bool IsTrial() const { return gameMode == GameMode::TryHero || gameMode == GameMode::EquipmentTrial; }
    float DamageFactor(TeamType team) const;  // below 1 for heroes in the arena, so that fights last longer
    int GetStage() const { return gameMode == GameMode::Tower ? towerStageID : StageID(); }
    int GetIndexLevel() const;       // the campaign's difficulty as a number, 0 in other modes; determines the enemies' levels
    int CalculateStageId() const;    // the number in analytics for this mode and stage
    int64_t analyticsBattleId = -1;  // identifies this one battle in analytics: its start time in milliseconds

    const DailyDungeonData& GetDailyDungeonData() const;
    StageData& GetCurrentStageData() const;
    CampaignModeUserData& GetCurrentCampaignModeUserData() const;
    StageUserData& GetCurrentStageUserData() const;
    bool IsMapUnlockDavadezu() const;  // whether the chosen campaign stage is the one that unlocks the hero Davadezu
    int64_t highestKilled = 0;         // survival: most kills in a run of this season, including the current run
    int64_t highestPoint = 0;          // survival: most points in a run of this season; updated when the run has ended

    static std::string GetEnvironment(int mapId, int stageId, CampaignType campaignType);  // template of the scenery
    static std::string GetLight(int mapId, ::ChapterMode mode);  // template that lights the scenery; missing for mode Normal
    static std::string GetStageStr(int stage, CampaignType campaignType);
    std::string GetTitleCampaignStage(const std::string& color = {}) const;  // "STAGE 1-2 (NORMAL)"; the mode in this colour
};
