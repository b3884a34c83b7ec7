/*
 * Spawns units and keeps the list on which the queries work. SpawnUnit takes a unit from the
 * UnitPool, sets it up and raises OnUnitSpawn; this manager listens to that event itself and adds
 * the unit to its list, and OnUnitDespawn removes it. The manager must therefore be enabled before
 * the first spawn. The queries scan the list and return new lists in spawn order.
 */
#include "game/combat/units/UnitManager.hpp"

#include <set>

#include "engine/drawing/TexturePages.hpp"
#include "engine/skeleton/SkeletonAnimation.hpp"
#include "game/battle/BattleEventManager.hpp"
#include "game/battle/BattleStartData.hpp"
#include "game/battle/map/SpawnEnemyPoint.hpp"
#include "game/combat/GamePlayUtility.hpp"
#include "game/combat/units/CalculateUnitData.hpp"
#include "game/combat/units/UnitPool.hpp"
#include "game/heroes/ai/HeroNormalAI.hpp"
#include "game/records/GameData.hpp"

REGISTER(UnitManager);

void UnitManager::OnEnable(Hook) {
    BattleEventManager::OnUnitSpawn += {this, &UnitManager::HandleOnUnitSpawn};
    BattleEventManager::OnUnitDespawn += {this, &UnitManager::HandleOnUnitDeSpawn};
}
void UnitManager::HandleOnUnitSpawn(DynamicUnit& unit) {
    units.Add(unit);
    // Raised after the list has changed, so listeners that query the manager already find the
    // unit.
    BattleEventManager::OnChangeUnitVisiable(unit, true);
}
void UnitManager::HandleOnUnitDeSpawn(DynamicUnit& unit) {
    units.Remove(unit);
    BattleEventManager::OnChangeUnitVisiable(unit, false);
}

// ---- spawning

std::string UnitManager::GetPath(UnitType unitType) {
    // The number is padded to four digits, so type 7 starts with "0007_". The folder depends on
    // the type alone, not on the team.
    return fmt::format("{}/{:04}_{}", GamePlayUtility::IsHero(unitType) ? "Hero" : "Enemy", int(unitType), NameOf(unitType));
}

// Also requests the unit's pictures again. Its template requested them when it was read, but if that was for an earlier scene,
// other pictures may have taken their place in memory since.
void UnitManager::PreloadUnit(UnitType unitType) {
    UnitPool::Instance()->PreLoad(GetPath(unitType));
    const SceneObject* unit = Templates::Load(UnitPool::Instance()->path + GetPath(unitType));
    if (!unit) return;
    // Skins can share a texture; the set makes sure that each is requested once.
    std::set<const Texture*> pictures;
    for (SkeletonAnimation& figure : unit->GetAllInChildren<SkeletonAnimation>())
        if (figure.skeleton)
            for (const Skeleton::Skin& skin : figure.skeleton->skins)
                for (const auto& [look, attachment] : skin.attachments) pictures.insert(attachment.texture);
    // Attachments may have no texture, and the loop below dereferences every entry.
    pictures.erase(nullptr);
    for (const Texture* picture : pictures) TexturePages::Prefetch(*picture);
}

DynamicUnit* UnitManager::SpawnUnit(TeamType teamType, UnitType unitType, Vector2 position, const SpawnOptions& options) {
    // The numbers are fetched before anything is spawned, so a type without them takes no unit
    // from the pool.
    auto userData = GameData::Instance().GetCalculateUnit(unitType, options.level);
    if (!userData) Log::Error("There are no numbers of the unit {}", NameOf(unitType));
    return userData ? SpawnUnit(teamType, std::move(userData), position, options.spawnPoint) : nullptr;
}

DynamicUnit* UnitManager::SpawnUnit(TeamType teamType, std::shared_ptr<CalculateUnitData> userData, Vector2 position,
                                    const SpawnEnemyPoint* spawnPoint) {
    // The path must be built here, because userData is moved into the unit further down.
    std::string path = GetPath(userData->unitType);
    DynamicUnit* unit = UnitPool::Instance()->Spawn(path);
    if (!unit) {
        Log::Error("There is no unit \"{}\"", path);
        return nullptr;
    }
    // The spawn point chooses its data by the level index of the current battle.
    if (spawnPoint)
        unit->spawnData = std::make_shared<SpawnUnitData>(spawnPoint->GetSpawmData(BattleStartData::Instance().GetIndexLevel()));
    // Data, position and team are set and the unit is active before Init runs. The event comes
    // last, so its listeners, this manager among them, receive a finished unit.
    unit->SetData(std::move(userData));
    unit->SetPosition(position);
    unit->SetTeamType(teamType);
    unit->SetActive(true);
    unit->Init();
    BattleEventManager::OnUnitSpawn(*unit);
    return unit;
}

DynamicUnit* UnitManager::SpawnHeroAI(UnitType unitType, Vector2 position, std::shared_ptr<CalculateUnitData> userData,
                                      TeamType teamType) {
    // The level -1 stands for the hero's own saved level, as in SpawnHero.
    if (!userData) userData = GameData::Instance().GetCalculateUnit(unitType, -1);
    DynamicUnit* unit = userData ? SpawnUnit(teamType, std::move(userData), position) : nullptr;
    if (!unit) return nullptr;
    unit->Init();
    unit->Object().name = "Hero AI";
    // GetOrAdd reuses the AI component if the object already has one. OnUnitSpawn has been raised
    // by now, so its listeners ran before the unit got this name and this AI.
    unit->unitAI = unit->Object().GetOrAdd<HeroNormalAI>();
    unit->unitAI->SetEnabled(true);
    unit->unitAI->Init();
    unit->SetCanAI(true);
    return unit;
}

void UnitManager::PauseUnit() {
    for (DynamicUnit& unit : units) unit.SetCanAI(false);
}
void UnitManager::UnpauseUnit() {
    for (DynamicUnit& unit : units) unit.SetCanAI(true);
}
void UnitManager::DisableAllEnemy() {
    // GetEnemies returns a separate list, so the loop is not disturbed when deactivated units
    // leave the manager's own list. Dead enemies are not in it and are left as they are.
    for (DynamicUnit& unit : GetEnemies()) unit.SetActive(false);
}

// ---- queries

template <class F> static Refs<DynamicUnit> FindLiving(const Refs<DynamicUnit>& units, F isMeant) {
    // Shared base of the queries below. The result is a snapshot: units that die or spawn later do
    // not change it.
    Refs<DynamicUnit> found;
    for (DynamicUnit& unit : units)
        if (!unit.isDead && isMeant(unit)) found.Add(unit);
    return found;
}
Refs<DynamicUnit> UnitManager::GetEnemies() const {
    return FindLiving(units, [](DynamicUnit& unit) { return GamePlayUtility::IsEnemy(unit.unitType); });
}
Refs<DynamicUnit> UnitManager::GetEnemyClass(UnitClassType classType) const {
    return FindLiving(units,
                      [&](DynamicUnit& unit) { return GamePlayUtility::IsEnemy(unit.unitType) && unit.classType == classType; });
}
Refs<DynamicUnit> UnitManager::GetEnemys(UnitType unitType) const {
    // Compares only the type, so despite the name it also finds heroes, of either team, when given
    // a hero's type.
    return FindLiving(units, [&](DynamicUnit& unit) { return unit.unitType == unitType; });
}
DynamicUnit* UnitManager::GetEnemy(UnitType unitType) const {
    Refs<DynamicUnit> found = GetEnemys(unitType);
    // The first one is the living unit of this type that spawned earliest.
    return found.IsEmpty() ? nullptr : &found[0];
}
Refs<DynamicUnit> UnitManager::GetHeros() const {
    return FindLiving(units, [](DynamicUnit& unit) { return unit.teamType == TeamType::Ally; });
}
Refs<DynamicUnit> UnitManager::GetHeroAI() const {
    return FindLiving(
        units, [](DynamicUnit& unit) { return GamePlayUtility::IsHero(unit.unitType) && unit.teamType == TeamType::Enemy; });
}
// A boss in standby does not count, so it asks for no bar until it leaves that state.
bool UnitManager::IsBossNeedShowHealth() const {
    return !FindLiving(units, [](DynamicUnit& unit) {
                return BattleEventManager::HasGreatBar(unit) && !unit.IsInStandby();
            }).IsEmpty();
}
