#include "game/battle/survival/SurvivalManager.hpp"

#include "engine/core/Random.hpp"
#include "game/battle/BattleEventManager.hpp"
#include "game/battle/BattleManager.hpp"
#include "game/battle/BattleStartData.hpp"
#include "game/battle/map/MapController.hpp"
#include "game/battle/survival/ListSpawnEnemySurvival.hpp"
#include "game/combat/GamePlayUtility.hpp"
#include "game/combat/effects/StatEffect.hpp"
#include "game/combat/units/CalculateUnitData.hpp"
#include "game/config/BaseData.hpp"
#include "game/config/ConfigConstants.hpp"
#include "game/config/shop/TriggerAdsType.hpp"
#include "game/core/GameSetup.hpp"
#include "game/heroes/base/BaseHero.hpp"
#include "game/liveops/quests/BaseQuestManager.hpp"
#include "game/liveops/quests/SurvivalAchievementManager.hpp"
#include "game/liveops/quests/SurvivalQuestManager.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/records/GameData.hpp"
#include "game/records/liveops/EventOnlineRoamingData.hpp"
#include "game/ui/MenuManager.hpp"
#include "game/ui/popups/PopupWatchAdsData.hpp"

REGISTER(SurvivalManager);

static SurvivalUserData& SurvivalRecord() { return PlayerSave().EventOnlineRoamingData().survivalUserData; }

void SurvivalManager::OnCreate(Hook) { soulStoneDatas = BaseData::Instance().SurvivalData().soulStoneStatDatas; }

void SurvivalManager::OnStart(Hook) {
    SetWave(0);
    BattleEventManager::OnUnitDead += {this, &SurvivalManager::OnUnitDead};
    BattleEventManager::OnPlayerSkill += {this, &SurvivalManager::OnPlayerSkill};
}

void SurvivalManager::OnDisable(Hook) {
    BattleEventManager::OnUnitDead.Remove(*this);
    BattleEventManager::OnPlayerSkill.Remove(*this);
    if (!soulStones.empty() && BaseRoamingData::Instance())
        GameData::Instance().ChangeSoulStone({}, BattleStartData::Instance().Heroes());
}

// ---- waves and score

void SurvivalManager::SetWave(int value) {
    const ConfigConstants& constants = ConfigConstants::Instance();
    wave = value;
    int inLoop = wave % constants.SurvivalWaveLoop;
    if (inLoop == 0 || inLoop == constants.SurvivalWaveSkipOffset)
        SurvivalRecord().SetScore(BattleStartData::Instance().survivalStageId, wave, GetScoreSave());
    BaseQuestManager::TriggerQuest(QuestTagetType::SurvivalClearWave, wave - 1, false);
    SurvivalAchievementManager::Instance().TriggerQuestFirstClearWave(wave - 1, false);
}

void SurvivalManager::OnUnitDead(const Hit& hit) {
    const DynamicUnit& victim = *hit.victim;
    if (GamePlayUtility::IsHero(victim.unitType) || victim.unitType == UnitType::Evil_Eye) return;
    enemyDeadPoint += GetEnemyDeadPoint(victim.Level(), victim.unitData->DangerousType());
    bool isBoss = victim.classType != UnitClassType::Normal;
    SurvivalQuestManager::Instance().TriggerQuest(
        isBoss ? QuestTagetType::SurvivalDefeatBossMonster : QuestTagetType::SurvivalDefeatMonster, 1, false);
    enemyDie++;
}

void SurvivalManager::OnPlayerSkill() {
    SurvivalQuestManager::Instance().TriggerQuest(QuestTagetType::SurvivalUseSkillHero, 1, false);
}

int SurvivalManager::GetEnemyDeadPoint(int enemyLevel, DangerousType type) const {
    int points = lowEnemyDeadPoint;
    if (type == DangerousType::Normal) points = normalEnemyDeadPoint;
    if (type == DangerousType::High) points = highEnemyDeadPoint;
    if (type == DangerousType::VeryHigh) points = veryHighEnemyDeadPoint;
    return points * (enemyLevel + 1);
}

// Every second costs a point, down to a third of the total.
int SurvivalManager::CalculateScore(int atWave, int killPoints, double seconds) const {
    double total = atWave / waveDivide * bonusWavePoint + killPoints;
    return int(std::max(total / 3, std::min(total, total - seconds)));
}
int SurvivalManager::GetTotalRewardPoint() const {
    return CalculateScore(wave, enemyDeadPoint, BattleManager::Instance()->timePlaying);
}

SurvivalScoreSave SurvivalManager::GetScoreSave() const {
    return {wave, GetTotalRewardPoint(), int(BattleManager::Instance()->timePlaying), enemyDie};
}

// ---- soul stones

std::optional<SoulStoneItemData> SurvivalManager::GetRandomSoulStone(int atWave) const {
    if (soulStoneDatas.empty()) return {};
    int rarity = BaseData::Instance().SurvivalData().GetRarity(atWave % 5 != 0);
    return SoulStoneItemData{soulStoneDatas[size_t(Random::Below(int(soulStoneDatas.size())))], rarity};
}

void SurvivalManager::SelectSoulStone(const SoulStoneItemData& item, bool canRefresh) {
    auto stack = std::ranges::find(soulStones, item.data.key, &CustomStatItemData::key);
    if (stack == soulStones.end()) stack = soulStones.insert(stack, item.data.Convert());
    stack->value += item.Value();
    auto capped = std::ranges::find_if(
        soulStoneDatas, [&](const SoulStoneStatData& stat) { return stat.key == stack->key && stat.maxStat <= stack->value; });
    if (capped != soulStoneDatas.end()) soulStoneDatas.erase(capped);
    if (canRefresh) RefreshSoulStone();
}

void SurvivalManager::RefreshSoulStone() {
    GameData::Instance().ChangeSoulStone(soulStones, BattleStartData::Instance().Heroes());
    auto* hero = BattleManager::Instance()->player.As<BaseHero>();
    if (!hero) return;
    float healthPercent = hero->HealthPercent();
    std::shared_ptr<CalculateUnitData> stats = GameData::Instance().GetCalculateUnit(hero->unitType);
    hero->SetData(stats);
    hero->RefreshStat();
    // Each running StatEffect will subtract its change when it ends, so the new stats must include it.
    for (DynamicEffect& effect : hero->effects)
        if (auto* change = dynamic_cast<StatEffect*>(&effect)) change->ApplyAgain();
    hero->SetHealth(healthPercent * hero->MaxHealth());
    hero->CalculateCooldown();
    hero->OnResetUnitData();
}

const CustomStatItemData* SurvivalManager::GetSoulStoneStack(CustomStatKeyType key) const {
    auto stack = std::ranges::find(soulStones, key, &CustomStatItemData::key);
    return stack == soulStones.end() ? nullptr : &*stack;
}

std::string SurvivalManager::GetStackText(CustomStatKeyType key) const {
    const CustomStatItemData* stack = GetSoulStoneStack(key);
    return stack ? stack->GetValue() : "0";
}

// ---- skipping waves

int SurvivalManager::GetNextWaveSkip(bool canCheckMax) const {
    const ConfigConstants& constants = ConfigConstants::Instance();
    int loop = constants.SurvivalWaveLoop;
    int best = canCheckMax ? SurvivalRecord().HighWaves : std::max({SurvivalRecord().HighWaves, wave, 1});
    int loops = canCheckMax ? best / loop : (best + loop - 1) / loop;
    return loops * loop + constants.SurvivalWaveSkipOffset;
}

int SurvivalManager::SkipTarget() const { return GetNextWaveSkip(true) - ConfigConstants::Instance().SurvivalWaveSkipOffset; }
bool SurvivalManager::CanSkip() const { return canSkip && wave < SkipTarget(); }

void SurvivalManager::OnClickSkipSurvival(Action<bool> callback) {
    Ref<MenuManager> menu = MenuManager::Instance();
    int skipWave = SkipTarget();
    if (!CanSkip())
        return menu->ShowNotification(GameLocalize::GetTextFormat("survival/skip_wave_require", {GetNextWaveSkip(false)}));

    PopupWatchAdsData offer{TriggerAdsType::SurvivalSkip,
                            GameLocalize::GetText("survival/survival_mode"),
                            GameLocalize::GetTextFormat("survival/skip_wave", {skipWave + 1}),
                            {this, &SurvivalManager::HandleOnSkip, skipWave, callback}};
    menu->ShowPanel(PanelType::PopupWatchAds, offer, {this, &SurvivalManager::Pause, true},
                    {this, &SurvivalManager::Pause, false});
}

void SurvivalManager::Pause(bool isPause) { GameSetup::SetIsPause(isPause, *this); }

void SurvivalManager::HandleOnSkip(int target, const Action<bool>& callback) {
    canSkip = false;
    SkipToWave(target);
    callback(true);
}

// Whether continuing from the checkpoint of an earlier run lowers neither the kills nor the score.
bool SurvivalManager::IsGain(const SurvivalScoreSave& checkpoint, int target) const {
    return checkpoint.Score > 0 && checkpoint.Kill >= enemyDie &&
        CalculateScore(target, checkpoint.Score, checkpoint.Time) >= GetTotalRewardPoint();
}

void SurvivalManager::SkipToWave(int target) {
    Ref<MapController> map = MapController::Instance();
    auto* list = map ? map->Object().GetInChildren<ListSpawnEnemySurvival>() : nullptr;
    if (!list) return;
    for (int skipped = wave; skipped < target && CanShowPanelSoulStone(); skipped++)
        SelectSoulStone(*GetRandomSoulStone(skipped), false);
    if (wave < target) RefreshSoulStone();

    BattleManager& battle = *BattleManager::Instance();
    const SurvivalScoreSave* checkpoint = SurvivalRecord().GetScore(BattleStartData::Instance().survivalStageId, target);
    if (checkpoint && IsGain(*checkpoint, target)) {
        enemyDeadPoint = checkpoint->Score;
        battle.timePlaying = float(checkpoint->Time);
        enemyDie = checkpoint->Kill;
    } else {
        SurvivalScoreSave estimate = list->CalculateEnemyDeadPointPoint(list->lastEnemyIndex, wave, target + 1);
        enemyDeadPoint += estimate.Score;
        battle.timePlaying += float(estimate.Time);
        enemyDie += estimate.Kill;
    }
    SetWave(target);
    list->CalculateWaveLevel();
    list->ResetAndSpawmLoop();
}
