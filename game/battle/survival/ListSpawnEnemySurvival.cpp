/*
 * Runs a survival battle as a chain of waves cut one after another from a single list of spawn
 * points. SpawnLoop starts a wave after a delay, SpawnWave first adds up the deaths to expect and
 * then spawns, and CountDeath schedules the next wave when the last of these deaths has come.
 * enemySpawnedCount holds the deaths still expected, while enemySpawmRuntime holds the fighters
 * now on the field. Whoever spawns or removes enemies must keep both in step, or the chain stops
 * or runs ahead. A skip breaks the chain and starts it again from the top of the list.
 */
#include "game/battle/survival/ListSpawnEnemySurvival.hpp"

#include "game/battle/BattleEventManager.hpp"
#include "game/battle/BattleManager.hpp"
#include "game/battle/BattleStartData.hpp"
#include "game/battle/survival/SurvivalManager.hpp"
#include "game/combat/GamePlayUtility.hpp"
#include "game/combat/units/CalculateUnitData.hpp"
#include "game/combat/units/UnitManager.hpp"
#include "game/config/BaseData.hpp"
#include "game/config/ConfigConstants.hpp"
#include "game/records/GameData.hpp"
#include "game/ui/MenuManager.hpp"

REGISTER(ListSpawnEnemySurvival);

// Shared by the running waves and the estimate for a skip, so a change reaches both.
constexpr int wavesPerBoss = 5;

void ListSpawnEnemySurvival::OnInit(Hook) {
    BattleEventManager::OnUnitDead += {this, &ListSpawnEnemySurvival::OnUnitDead};
    if (!standing.IsEmpty()) Log::Error("{}: survival waves cannot have enemies that stand by", Object().name);
}

void ListSpawnEnemySurvival::Begin() {
    if (SurvivalManager::Instance()->Wave() == 0) ScheduleWave(normalDelay);  // otherwise a skip has already started the waves
}

// ---- waves

void ListSpawnEnemySurvival::ScheduleWave(float delay) { nextWave = Delay(delay, {this, &ListSpawnEnemySurvival::SpawnLoop}); }

void ListSpawnEnemySurvival::SpawnLoop() {
    // The battle may have ended during the delay. An empty list must stop here, too: a wave
    // without fighters schedules the next one by itself, and this would go on without end.
    if (BattleManager::Instance()->isEnded || enemies.IsEmpty()) return;
    const ConfigConstants& constants = ConfigConstants::Instance();
    // Wave() is the number of waves already begun. With 4 begun, the coming one is the fifth, and
    // 5 % 5 == 0 makes it a boss wave.
    bool isBoss = (SurvivalManager::Instance()->Wave() + 1) % wavesPerBoss == 0;
    spawning = SpawnWave(isBoss ? constants.SurvivalEnemySpawmBoss : constants.SurvivalEnemySpawmNormal, isBoss);
}

Routine ListSpawnEnemySurvival::SpawnWave(int enemyQuantity, bool isBoss) {
    int wave = SurvivalManager::Instance()->Wave();
    // If SurvivalWaveLoop were 20, the 21st wave would find 20 here, return to the first spawn
    // point, and raise the level to 20 / 20 + 1 = 2. The test for 0 keeps the very first wave from
    // counting as a finished loop.
    if (wave > 0 && wave % ConfigConstants::Instance().SurvivalWaveLoop == 0) {
        lastEnemyIndex = 0;
        CalculateWaveLevel();
    }
    // The last wave of the list may be short: with 10 points, index 8 and 4 wanted enemies, it
    // ends at 10 and not at 12.
    int end = std::min(lastEnemyIndex + enemyQuantity, enemies.Count());
    // All deaths are counted before the first enemy appears. Otherwise an enemy killed during the
    // spawning could bring the count to zero and start the next wave too early.
    for (int i = lastEnemyIndex; i < end; i++) {
        enemySpawnedCount += !enemies[i].isNeutral;
        enemySpawnedCount += isBoss && GamePlayUtility::IsUnitFace1(enemies[i].enemyType);  // its second form counts, too
    }
    // Noted now, because the fighters may all be dead by the end of the spawning, and CountDeath
    // has then already scheduled the next wave. Only a wave that expects no deaths must do so
    // itself.
    bool hasFight = enemySpawnedCount > 0;
    // Set before the first spawn, since Spawn reads the wave for the level offset.
    SurvivalManager::Instance()->SetWave(wave + 1);

    for (int i = lastEnemyIndex; i < end; i++) {
        co_await Seconds(enemyDelay);
        // The battle can end during any of these waits, so this is checked before each enemy.
        if (BattleManager::Instance()->isEnded) co_return;
        SpawnItem(enemies[i]);
    }
    co_await NextFrame();
    lastEnemyIndex = end < enemies.Count() ? end : 0;
    if (!hasFight) ScheduleWave(normalDelay);
}

// Runs once for each fighter, when it dies or could not be spawned. Only the call that reaches
// exactly zero schedules a wave, so there is one timer for each finished wave. The last victim
// alone decides between the two delays.
void ListSpawnEnemySurvival::CountDeath(bool isVeryDangerous) {
    enemySpawmRuntime--;
    if (--enemySpawnedCount < 0) Log::Error("{}", enemySpawnedCount);
    if (enemySpawnedCount != 0) return;
    ScheduleWave(isVeryDangerous ? bossDelay : normalDelay);
    ShowCard();
}

// Offers a soul stone card after every third and every fifth wave. If the hero has just died, the card waits for the revive.
Routine ListSpawnEnemySurvival::ShowCard() {
    constexpr float cardLead = 0.3f;
    // The card comes 0.3 seconds before the normal delay is over: with a delay of 2 seconds, after
    // 1.7.
    co_await Seconds(normalDelay - cardLead);
    int wave = SurvivalManager::Instance()->Wave();
    // Waves 3, 5, 6, 9, 10, 12 and 15 pass, and 15 brings a single card although both rules fit.
    // Wave 0 is excluded because it would divide evenly, too.
    if (wave == 0 || (wave % 3 != 0 && wave % 5 != 0)) co_return;
    co_await Until([] { return !BattleManager::Instance()->isComplete; });
    if (SurvivalManager::Instance()->CanShowPanelSoulStone())
        MenuManager::Instance()->ShowPanel(PanelType::PanelSelectSoulStone, wave);
}

// ---- enemies

int ListSpawnEnemySurvival::GetLevelOffset(UnitType enemyType, int wave) const {
    // The product is cut toward zero: an offset of 0.5 for each wave gives 2 at wave 5. An enemy
    // without an entry gets 0.
    auto entry = std::ranges::find(enemyLevelOffsets, enemyType, &EnemyLevelOffset::unitType);
    return entry == enemyLevelOffsets.end() || SurvivalManager::Instance()->level < 1 ? 0 : int(entry->levelOffset * float(wave));
}

void ListSpawnEnemySurvival::SpawnItem(const SpawnEnemyPoint& item) {
    Spawn(item.enemyType, item.Position(), item.GetLevel(BattleStartData::Instance().GetIndexLevel()), &item);
}

void ListSpawnEnemySurvival::SpawnEnemy2Form(UnitType enemyType, Vector2 position) {
    // A second form has no spawn point, so it starts from the level kept when its first form was
    // spawned. The null point also makes it count as a fighter.
    Spawn(enemyType, position, vuzozudiDemonLevel, nullptr);
}

void ListSpawnEnemySurvival::Spawn(UnitType enemyType, Vector2 position, int level, const SpawnEnemyPoint* point) {
    const SurvivalManager& run = *SurvivalManager::Instance();
    // The offset takes effect from level 2 on: level 1 is left out here, and below 1
    // GetLevelOffset returns 0.
    if (run.level != 1) level += GetLevelOffset(enemyType, run.Wave());
    if (GamePlayUtility::IsUnitFace1(enemyType)) vuzozudiDemonLevel = level;
    DynamicUnit* unit = UnitManager::Instance()->SpawnUnit(TeamType::Enemy, enemyType, position, {level, point});
    // Neutral units are left out of both counters, as in SpawnWave, so no wave waits for their
    // death.
    if (point && point->isNeutral) return;
    // Counted before the check for a failed spawn, because CountDeath takes one off again.
    enemySpawmRuntime++;
    if (!unit) return CountDeath(false);  // spawning failed and was logged; the wave must still end
    // The danger is worked out now and stored with the handler, so CountDeath does not need the
    // dead unit.
    unit->OnDead += {this, &ListSpawnEnemySurvival::CountDeath, unit->unitData->DangerousType() == DangerousType::VeryHigh};
}

void ListSpawnEnemySurvival::OnUnitDead(const Hit& hit) {
    const ConfigConstants& constants = ConfigConstants::Instance();
    // The two lists belong together by index, so enemyFace2 must be at least as long as
    // enemyFace1.
    for (size_t i = 0; i < constants.enemyFace1.size(); i++)
        if (hit.victim->unitType == constants.enemyFace1[i]) SpawnEnemy2Form(constants.enemyFace2.at(i), hit.victim->Position());
}

// ---- skipping

void ListSpawnEnemySurvival::CalculateWaveLevel() {
    if (Ref<SurvivalManager> run = SurvivalManager::Instance())
        run->level = run->Wave() / ConfigConstants::Instance().SurvivalWaveLoop + 1;
}

int ListSpawnEnemySurvival::GetLevel(const SpawnEnemyPoint& item, int wave) const {
    int offset = GetLevelOffset(item.enemyType, wave);
    return offset +
        (offset < 0 ? SurvivalManager::Instance()->level : item.GetLevel(BattleStartData::Instance().GetIndexLevel()));
}

SurvivalScoreSave ListSpawnEnemySurvival::CalculateEnemyDeadPointPoint(int firstIndex, int wave, int toWave) const {
    const ConfigConstants& constants = ConfigConstants::Instance();
    int waves = toWave - wave;
    // Skipping 12 waves gives 12 / 5 = 2.4, rounded to 2 boss waves, which leaves 10 normal ones.
    int bossWaves = int(std::lround(double(waves) / wavesPerBoss));
    int points = constants.SurvivalEnemySpawmNormal * (waves - bossWaves) + constants.SurvivalEnemySpawmBoss * bossWaves;
    SurvivalScoreSave estimate{wave, 0, 0, 0};
    for (int index = firstIndex + 1; index < std::min(enemies.Count(), firstIndex + points); index++) {
        if (index % constants.SurvivalEnemySpawmNormal == 0) wave++;
        const SpawnEnemyPoint& item = enemies[index];
        DangerousType danger = GameData::Instance().GetCalculateUnit(item.enemyType, 0)->DangerousType();
        estimate.Score += SurvivalManager::Instance()->GetEnemyDeadPoint(GetLevel(item, wave), danger);
        // Time rises in step with the kills: an estimate of 30 kills also has a Time of 30.
        estimate.Time = ++estimate.Kill;
    }
    return estimate;
}

void ListSpawnEnemySurvival::ResetAndSpawmLoop() {
    lastEnemyIndex = 0;
    // Both must stop. A running SpawnWave would go on adding enemies of the old wave, and a
    // waiting timer would start a second wave beside the new one.
    spawning.Stop();
    nextWave.Stop();
    // Enemies that are still alive count for the new wave, and so does a second form that has yet to appear.
    enemySpawnedCount = enemySpawmRuntime;
    // A living first form stands for two deaths. With 3 fighters alive, one of them a first form,
    // the count starts at 4, and SpawnWave adds the new wave to it.
    for (UnitType first : ConfigConstants::Instance().enemyFace1)
        enemySpawnedCount += UnitManager::Instance()->GetEnemys(first).Count();
    SpawnLoop();
}

// ---- for developers

void ListSpawnEnemySurvival::ShowInfo() const {
    Log::Info("NumberEnemySpawned: {}", enemySpawnedCount);
    Log::Info("Level: {}", SurvivalManager::Instance()->level);
    Log::Info("Wave: {}", SurvivalManager::Instance()->Wave());
}

void ListSpawnEnemySurvival::LogWaveBoss() const {
    constexpr int pointsPerBoss = 41;
    // Visits the indices 41, 82, 123 and so on, as far as the list reaches, to show which enemies
    // stand there.
    for (int i = pointsPerBoss; i < enemies.Count(); i += pointsPerBoss)
        Log::Error("Index: {} EnemyType: {}", i, NameOf(enemies[i].enemyType));
}
