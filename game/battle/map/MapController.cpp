#include "game/battle/map/MapController.hpp"

#include "engine/core/ContentAhead.hpp"
#include "game/battle/BattleEventManager.hpp"
#include "game/battle/BattleManager.hpp"
#include "game/battle/BattlePaths.hpp"
#include "game/battle/BattleStartData.hpp"
#include "game/battle/map/HeroSpawnPosition.hpp"
#include "game/battle/map/ListSpawnEnemy.hpp"
#include "game/battle/map/ListSpawnEnemyBoss.hpp"
#include "game/combat/GamePlayUtility.hpp"
#include "game/combat/movement/UnitWalls.hpp"
#include "game/combat/units/UnitManager.hpp"
#include "game/config/BaseData.hpp"
#include "game/config/ConfigConstants.hpp"
#include "game/config/modes/CampaignTable.hpp"
#include "game/config/modes/StageData.hpp"
#include "game/core/GameSetup.hpp"
#include "game/core/events/EventDispatcher.hpp"
#include "game/core/text/GameLocalize.hpp"
#include "game/records/GameData.hpp"

REGISTER(MapController);

// A farm stage has the enemies' level of its chapter's last stage.
static int StageLevel() {
    const BattleStartData& start = BattleStartData::Instance();
    if (start.campaignType == CampaignType::Normal) return start.GetCurrentStageData().enemyLevel;
    ChapterData& chapter = BaseData::Instance().CampaignData().GetOrCreateChapter(start.MapID());
    int last = ConfigConstants::Instance().MaxStageInMode;
    return chapter.GetOrCreateMode(start.ChapterMode()).GetStageOrCreate(last, CampaignType::Normal).enemyLevel;
}

void MapController::Init() {
    if (GameSetup::IsTest() && GameData::Instance().mapTest == "Map_test") return;  // an empty map for the developer tools
    BattleEventManager::OnUnitSpawn += {this, &MapController::HandleOnOnUnitSpawn};
    bool isCampaign = BattleStartData::Instance().gameMode == GameMode::Campaign;
    for (SpawnEnemyPoint& point : Object().GetAllInChildren<SpawnEnemyPoint>()) {
        if (isCampaign) point.level += StageLevel();
        else if (point.level == 0) point.level = level;
        if (point.levelHard == 0) point.levelHard = point.level;
        if (point.levelNightmare == 0) point.levelNightmare = point.level;
    }
    for (BaseListSpawn& list : Object().GetAllInChildren<BaseListSpawn>()) {
        bool isWave = dynamic_cast<ListSpawnEnemy*>(&list), isBoss = dynamic_cast<ListSpawnEnemyBoss*>(&list);
        if (isWave) spawnEnemies.Add(static_cast<ListSpawnEnemy&>(list));
        if (isWave || isBoss) {
            fights.Add(list);
            list.onLastEnemySpawned += {this, &MapController::HandleOnLastEnemySpawned};
        }
        list.Init();
    }
    Preload();
    FindEnds();
    InvokeRepeating(&MapController::BringBack, 1, 1);
    BattleEventManager::OnStartWave(0);
}

// Brings units that the hero cannot reach to the hero: those beyond an end wall, below the ground or behind a closed gate.
// Otherwise a wave would never end, or a companion be lost. Enemies that still wait for their fight stay where they are.
void MapController::BringBack() {
    Ref<DynamicUnit> hero = BattleManager::Instance()->player;
    if (!hero) return;
    auto onRoad = [&](float x) { return Vector2(Clamp(x, leftEnd + 1.5f, rightEnd - 1.5f), 0.1f); };
    Vector2 goal = hero->Get<UnitWalls>()->lastPlace;
    for (DynamicUnit& unit : UnitManager::Instance()->units) {
        UnitWalls& walls = *unit.Get<UnitWalls>();
        Vector2 place = walls.lastPlace;
        bool isInMap = place.y > -1 && place.x > leftEnd && place.x < rightEnd;
        bool isApart = unit.canTakeDamage && UnitWalls::StopMove(goal, place) != place;
        if (unit.isDead || (isInMap && !isApart)) continue;
        float beside = place.x < goal.x ? -3 : place.x > goal.x ? 3 : 0;
        unit.SetVelocity({});
        Vector2 goalBeside = UnitWalls::StopMove(onRoad(goal.x), onRoad(goal.x + beside), 1);
        walls.PlaceAt({goalBeside.x, std::max(goalBeside.y, place.y)});  // flying enemies keep their height
    }
}

// The ends are the outermost permanent walls. On a map with fewer than two, they are the camera's bounds.
void MapController::FindEnds() {
    std::vector<float> walls;
    for (MapBound& wall : Object().GetAllInChildren<MapBound>())
        if (wall.boundType == MapBoundType::Pivod) walls.push_back(wall.Position().x);
    if (walls.size() < 2) walls = {offset.x - size.x / 2, offset.x + size.x / 2};
    leftEnd = std::ranges::min(walls);
    rightEnd = std::ranges::max(walls);
}

// Loads one template a tick while the loading screen is still shown. Begins with the heroes, since the player can change to the
// second one at once.
Routine MapController::Preload() {
    std::vector<UnitType> types = BattleStartData::Instance().Heroes();
    for (SpawnEnemyPoint& point : Object().GetAllInChildren<SpawnEnemyPoint>())
        if (std::find(types.begin(), types.end(), point.enemyType) == types.end()) types.push_back(point.enemyType);
    BattlePaths::AddCompanions(types);
    BattlePaths::ReadFiguresAhead(types);
    while (ContentAhead::IsBusy()) co_await NextFrame();
    for (UnitType type : types) {
        co_await NextFrame();
        UnitManager::Instance()->PreloadUnit(type);
    }
}

Vector2 MapController::HeroSpawnPosition() const {
    auto* marker = Object().GetInChildren<::HeroSpawnPosition>();
    return marker ? marker->Position() : Vector2();
}

void MapController::HandleOnOnUnitSpawn(DynamicUnit& unit) {
    if (!GamePlayUtility::IsEnemy(unit.unitType)) return;
    unit.SetDamage(unit.Damage() * (1 + upgradeDamageMultiplier));
    unit.SetBaseHealth(unit.Health() * (1 + upgradeHealthMultiplier));
    unit.SetArmor(unit.Armor() * (1 + upgradeArmorMultiplier));
    unit.SetResistance(unit.Resistance() * (1 + upgradeResistanceMultiplier));
    unit.SetReduceCriticalDamagePercent(unit.ReduceCriticalDamagePercent() + addReduceCritDamagePercent);
}

// ---- waves

void MapController::StartWave() { BattleEventManager::OnStartWave(GetWaveNumber()); }

int MapController::GetWaveNumber() const {
    int begun = 0;
    for (ListSpawnEnemy& wave : spawnEnemies) begun += wave.isTriger;
    return begun;
}
std::string MapController::GetWaveInfo() const {
    int begun = GetWaveNumber(), count = spawnEnemies.Count();
    if (count == 0) {  // a map with nothing but bosses
        for (BaseListSpawn& boss : fights) begun += boss.isTriger;
        count = fights.Count();
    }
    return fmt::format("{} {}/{}", GameLocalize::GetTextTab("wave", "campaign"), begun, count);
}

void MapController::HandleOnLastEnemySpawned() {
    for (BaseListSpawn& fight : fights)
        if (!fight.isCleared) return PostEvent(this, EventID::OnEnemyLastWaveDie, GetWaveNumber());
    BattleManager::Instance()->showLastEnemy = true;
    BattleManager::Instance()->CheckWin();
}
