/*
 * Turns the battle described by BattleStartData into template paths for its scenery, its map and
 * its units. All gathers the unit types from the heroes, the map's standby spawn points and the
 * tower floor, adds the companions they depend on, requests their skeletons ahead, and returns the
 * scenery followed by the units. The map is opened on the way but is not in that list. Nothing is
 * remembered between calls, so the start data must be final beforehand.
 */
#include "game/battle/BattlePaths.hpp"

#include "engine/core/ContentAhead.hpp"
#include "engine/core/Templates.hpp"
#include "engine/skeleton/SkeletonData.hpp"
#include "game/battle/BattleStartData.hpp"
#include "game/battle/TutorialManager.hpp"
#include "game/battle/map/SpawnEnemyPoint.hpp"
#include "game/combat/units/UnitManager.hpp"
#include "game/config/BaseData.hpp"
#include "game/config/modes/TowerTable.hpp"
#include "game/core/constants/PathConstants.hpp"
#include "game/records/GameData.hpp"

std::string BattlePaths::Environment() {
    const BattleStartData& start = BattleStartData::Instance();
    // Appends each part after an underscore: survival stage 2 gives
    // MapEnvironment/Modes/Enviroment_Map_Survival_2.
    auto ofMode = [](const auto&... parts) {
        std::string path = "MapEnvironment/Modes/Enviroment_Map";
        ((path += fmt::format("_{}", parts)), ...);
        return path;
    };
    switch (start.gameMode) {
        case GameMode::Campaign: return BattleStartData::GetEnvironment(start.MapID(), start.StageID(), start.campaignType);
        case GameMode::DailyDungeon: return ofMode("DailyDungeon", NameOf(start.dungeonType));
        case GameMode::Survival: return ofMode("Survival", start.survivalStageId);
        case GameMode::EquipmentTrial: return ofMode("EquipmentTrial", GameData::Instance().setIdEquipmentTrial);
        default: return ofMode(NameOf(start.gameMode));
    }
}

// Some floors and difficulties have a map of their own. The others share one that takes its enemies from the tables.
static std::string OwnOrShared(const std::string& shared, const std::string& suffix) {
    // Loading the template doubles as the test whether it exists.
    std::string own = shared + "_" + suffix;
    return Templates::Load(own) ? own : shared;
}

std::string BattlePaths::Map() {
    const BattleStartData& start = BattleStartData::Instance();
    switch (start.gameMode) {
        case GameMode::Campaign:
            return PathConstants::CampaignGD(start.MapID(), start.StageID(), start.ChapterMode(), start.campaignType);
        case GameMode::Tower:
            // towerStageID counts from zero but the file names from one: index 0 looks for
            // GD_Map_Tower_1 and falls back to GD_Map_Tower.
            return OwnOrShared(fmt::format("{}/GD_Map_Tower", PathConstants::TowerGD), std::to_string(start.towerStageID + 1));
        case GameMode::DailyDungeon:
            return OwnOrShared(fmt::format("{}/GD_Map_DailyDungeon_{}", PathConstants::DailyDungeonGD, NameOf(start.dungeonType)),
                               NameOf(start.dungeonLevel));
        case GameMode::Survival: return fmt::format("MapGD/SurvivalGD/GD_Map_Survival_{}", start.survivalStageId);
        case GameMode::EquipmentTrial:
            return fmt::format("MapGD/GD_Map_EquipmentTrial_{}", GameData::Instance().setIdEquipmentTrial);
        default: return fmt::format("MapGD/GD_Map_{}", NameOf(start.gameMode));
    }
}

// Units that need the templates of others: Vuzozudi summons eyes and returns as a demon; the captain's template builds on the
// knight's.
static const std::map<UnitType, std::vector<UnitType>> companions{
    {UnitType::Vuzozudi_Human, {UnitType::Evil_Eye, UnitType::Vuzozudi_Demon}},
    {UnitType::Darirav_Knight_Captain, {UnitType::Darirav_Knight}},
};
void BattlePaths::AddCompanions(std::vector<UnitType>& units) {
    // Companions go in before the unit that needs them, and i moves along with it: a list with
    // only the captain becomes knight, captain. Inserted units are passed over, so a companion
    // with companions of its own would need them listed here too.
    for (size_t i = 0; i < units.size(); i++)
        if (auto found = companions.find(units[i]); found != companions.end())
            for (UnitType companion : found->second)
                if (std::ranges::find(units, companion) == units.end()) units.insert(units.begin() + long(i++), companion);
}

void BattlePaths::ReadFiguresAhead(const std::vector<UnitType>& units) {
    std::vector<std::string> files;
    for (UnitType unit : units) files.push_back(fmt::format("Units/{}.skeleton", NameOf(unit)));
    ContentAhead::Read<SkeletonData>(files);
}

std::vector<std::string> BattlePaths::All() {
    const BattleStartData& start = BattleStartData::Instance();
    // The tutorial is a scene of its own, so the start data is not consulted.
    if (!TutorialManager::IsComplete()) return {"Scenes/Map_Tut"};
    if (!GameData::Instance().mapTest.empty()) return {};
    std::vector<UnitType> units = start.Heroes();
    // Without a map template only the heroes and the tower's groups remain. A type may enter the
    // list repeatedly, since only AddCompanions looks for duplicates.
    if (const SceneObject* map = Templates::Load(Map()))
        for (SpawnEnemyPoint& point : map->GetAllInChildren<SpawnEnemyPoint>())
            if (point.IsStandby()) units.push_back(point.enemyType);
    // Here the index is used from zero, unlike in Map; a floor outside the table throws.
    if (start.gameMode == GameMode::Tower)
        for (const EnemyFloorData& group : BaseData::Instance().TowerData().floors.at(size_t(start.towerStageID)).enemys)
            units.push_back(group.unitType);
    // Comes after the last source of units and before both uses, so companions get their skeletons
    // and paths as well.
    AddCompanions(units);
    ReadFiguresAhead(units);
    std::vector<std::string> paths{Environment()};
    for (UnitType unit : units) paths.push_back(UnitManager::GetPath(unit));
    return paths;
}
