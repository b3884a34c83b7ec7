// Spawn points for the enemies in the config tables, so that one map serves all floors of the tower or all levels of a dungeon.
#include <algorithm>
#include <cmath>

#include "engine/core/Templates.hpp"
#include "game/battle/BattleStartData.hpp"
#include "game/battle/map/ListSpawnEnemy.hpp"
#include "game/battle/map/ListSpawnEnemyBoss.hpp"
#include "game/battle/map/SpawnEnemyPoint.hpp"
#include "game/config/BaseData.hpp"
#include "game/config/modes/DailyDungeonTable.hpp"
#include "game/config/modes/TowerTable.hpp"

// Base of the two components below: adds spawn points in packs. The points take their x coordinates from `places`, in turn.
struct COMPONENT(TableSpawns, Component) {
    FIELD(Ref<const SpawnEnemyPoint>, point);  // the template of the spawn points
    FIELD(std::vector<float>, places);
    FIELD(int, packSize, 4);
    FIELD(float, packInterval, 10);        // seconds between two packs; shorter when no enemy is left
    FIELD(std::vector<UnitType>, flyers);  // units that appear in the air
    FIELD(float, flyHeight, 1.4f);

protected:
    SpawnEnemyPoint& AddPoint(UnitType enemyType, int level) {  // the level counts from 1
        SpawnEnemyPoint& added = Templates::Copy(*point, Object());
        added.enemyType = enemyType;
        added.level = level;
        added.delayTime = float(count / packSize) * packInterval + float(count % packSize) * 0.3f;
        added.SetPosition({places.at(size_t(count) % places.size()), std::ranges::count(flyers, enemyType) ? flyHeight : 0});
        count++;
        return added;
    }

private:
    int count = 0;
};

// The enemies of the floor that is being played: one wave, or bosses one after the other.
struct COMPONENT(TowerSpawns, TableSpawns) {
    FIELD(Vector2, bossPosition);
    FIELD(float, bossDelay, 0.5f);

    void OnCreate(Hook) override {
        const auto& floors = BaseData::Instance().TowerData().floors;
        const std::vector<EnemyFloorData>& groups = floors.at(size_t(BattleStartData::Instance().towerStageID)).enemys;
        if (groups.at(0).unitType >= UnitType::GoblinKing) AddBosses(groups);
        else AddWave(groups);
    }

private:
    // Takes one enemy of each group in turn, so that packs are mixed.
    void AddWave(const std::vector<EnemyFloorData>& groups) {
        Object().GetOrAdd<ListSpawnEnemy>();
        int largest = std::ranges::max(groups, {}, &EnemyFloorData::quantity).quantity;
        for (int left = largest; left > 0; left--)
            for (const EnemyFloorData& group : groups)
                if (group.quantity >= left) AddPoint(group.unitType, group.level + 1);
    }

    void AddBosses(const std::vector<EnemyFloorData>& groups) {
        Object().GetOrAdd<ListSpawnEnemyBoss>();
        for (const EnemyFloorData& group : groups) {
            SpawnEnemyPoint& boss = AddPoint(group.unitType, group.level + 1);
            boss.SetPosition(bossPosition);
            boss.isLeft = true;
            boss.delayTime = bossDelay;
            if (&group == &groups.front()) boss.appearType = AppearType::Type_2;  // the first boss waits in standby
            if (const SceneObject* props = Templates::Load("MapGD/Bosses/" + NameOf(group.unitType)))
                Templates::Copy(*props, *Object().Parent());
        }
    }
};

// Spawns exactly as many enemies as the dungeon's last milestone asks for, so that reaching it ends the battle.
struct COMPONENT(DungeonSpawns, TableSpawns) {
    FIELD(std::vector<UnitType>, enemyTypes);  // the enemies of the packs, repeated in this order

    // From reward to reward, each pack is stronger than the one before it by the same share.
    void OnCreate(Hook) override {
        const DailyDungeonData& dungeon = BattleStartData::Instance().GetDailyDungeonData();
        const std::vector<int>& levels = dungeon.enemyLevels;
        double before = double(levels.at(0)) * levels.at(0) / levels.at(1);  // as if one more reward came first
        int spawned = 0;
        for (size_t reward = 0; reward < levels.size(); reward++) {
            int enemies = dungeon.enemys[reward] - spawned, packs = (enemies + packSize - 1) / packSize;
            for (int i = 0; i < enemies; i++, spawned++) {
                double level = before * std::pow(levels[reward] / before, double(i / packSize + 1) / packs);
                AddPoint(enemyTypes.at(size_t(spawned) % enemyTypes.size()), int(std::lround(level)));
            }
            before = levels[reward];
        }
    }
};
