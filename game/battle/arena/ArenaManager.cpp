/*
 * Runs the opponent's side of an arena battle. Init picks the heroes and spawns the first with its
 * AI off; Play lets it fight. A switch, whether requested or forced by a death, stores the leaving
 * hero's share of health and spawns the other in its place. The index `active` serves both
 * unitDatas and healthPercentUnit, and 1 - active is the waiting hero, so the code relies on at
 * most two heroes. Timeout and deaths both end in OnComplete.
 */
#include "game/battle/arena/ArenaManager.hpp"

#include "engine/core/Content.hpp"
#include "game/battle/BattleEventManager.hpp"
#include "game/battle/BattleManager.hpp"
#include "game/battle/camera/CameraController.hpp"
#include "game/battle/hud/BattleSceneManager.hpp"
#include "game/combat/units/CalculateUnitData.hpp"
#include "game/combat/units/UnitManager.hpp"
#include "game/config/BaseData.hpp"
#include "game/config/ConfigConstants.hpp"
#include "game/config/units/UnitTable.hpp"
#include "game/core/GameSetup.hpp"
#include "game/core/analytics/BattleResultType.hpp"
#include "game/heroes/ai/HeroNormalAI.hpp"
#include "game/heroes/base/BaseHero.hpp"
#include "game/items/UnitUserData.hpp"
#include "game/records/GameData.hpp"
#include "game/server/services/ArenaService.hpp"
#include "game/ui/MenuManager.hpp"

REGISTER(ArenaManager);

void ArenaManager::Init() {
    constexpr double firstSwitchDelay = 5;
    const RankedPlayer& opponent = GameData::Instance().arenaEnemyData;
    if (opponent) unitDatas = opponent->GetUnits();
    // A profile may name a hero that this build cannot play.
    std::erase_if(unitDatas,
                  [](const auto& hero) { return Content::Find(UnitManager::GetPath(hero->unitType) + ".txt").empty(); });
    // SpawnUnit below reads index 0 with at(), which throws on an empty list, so these units step
    // in when no hero is left.
    if (unitDatas.empty()) unitDatas = BaseUserServerData().GetUnits();
    for (const auto& hero : unitDatas) UnitManager::Instance()->PreloadUnit(hero->unitType);

    BattleManager::Instance()->timePlaying = timePlaying = 0;
    Invoke(&ArenaManager::StartClock, Clock::tickLength);  // in the first tick of the battle, after the loading screen

    // Holds back the first switch, unless it is forced, as after a death.
    timeCountDowChangeHero = Clock::now + firstSwitchDelay;
    SpawnUnit(0, positionAI);
    if (!unit) return;
    // The hero stands still until Play switches its AI on.
    unit->unitAI->SetEnabled(false);
    unit->UpdateFlip();
    ShowEnemy();
}

void ArenaManager::OnStart(Hook) {
    BattleEventManager::OnUnitDead += {this, &ArenaManager::OnUnitDead};
    MenuManager::Instance()->ShowPanel(PanelType::PanelBattleStatArena);
}

void ArenaManager::Play() {
    if (unit) unit->unitAI->SetEnabled(true);
    BattleManager& battle = *BattleManager::Instance();
    battle.SetActiveInputController(true, battle);
}

void ArenaManager::StartClock() {
    timeStartSeconds = GameSetup::Time().NowInSeconds();
    InvokeRepeating(&ArenaManager::StepClock, 0, 1);
}
void ArenaManager::StepClock() {
    timePlaying = float(GameSetup::Time().NowInSeconds() - timeStartSeconds);
    // The limit itself is still in time: with a limit of 90, the battle is lost at 91. Running out
    // of time counts against the player.
    if (timePlaying <= float(ConfigConstants::Instance().timeBattleArena)) return;
    OnComplete(BattleResultType::Lose);
    CancelInvoke(&ArenaManager::StepClock);
}

// ---- the opponent's heroes

std::shared_ptr<UnitUserData> ArenaManager::GetUnit(UnitType unitType) const {
    auto found = std::ranges::find(unitDatas, unitType, [](const auto& hero) { return hero->unitType; });
    return found == unitDatas.end() ? nullptr : *found;
}

void ArenaManager::SpawnUnit(size_t index, Vector2 position) {
    // Changes `active` before anything else, so from here on 1 - active means the hero that has
    // just left.
    const std::shared_ptr<UnitUserData>& record = unitDatas.at(active = index);
    auto stats = std::make_shared<CalculateUnitData>(BaseData::Instance().UnitData(record->unitType)->unitData, record,
                                                     record->equipments);
    // The cast gives null if no BaseHero was spawned, which is why callers test `unit` again after
    // this method.
    unit = dynamic_cast<BaseHero*>(UnitManager::Instance()->SpawnHeroAI(record->unitType, position, stats, TeamType::Enemy));
    if (!unit) return;
    // Slot 1 is the opponent's, next to the player's hero in slot 0, so that the camera frames
    // both.
    if (Ref<CameraController> camera = CameraController::Instance()) camera->SetTarget(&unit->Object(), 1);
    const RankedPlayer& opponent = GameData::Instance().arenaEnemyData;
    unit->Get<HeroNormalAI>()->DefineRank(ArenaService::GetServerRankType(opponent ? opponent->Score : 0));
    setEquipments->Init(*unit);
}

void ArenaManager::ShowEnemy() const {
    Ref<BattleSceneManager> hud = BattleSceneManager::Instance();
    UnitType benched = unitDatas.size() > 1 ? unitDatas[1 - active]->unitType : UnitType::None;
    if (hud) hud->SetEnemy(*unit, benched, GetHealthPercentUnitSub());
}

// Returns true only when the other hero has taken over. Listeners of OnAIChangeHero are told
// before the checks, thus also of attempts that are then refused.
bool ArenaManager::AIChangeHero(bool force, bool isImmortal) {
    if (!unit) return false;
    BattleEventManager::OnAIChangeHero(*unit);
    // Also covers an opponent with a single hero, whose share is 0 here, so that SpawnUnit is not
    // asked for an index that does not exist.
    if (GetHealthPercentUnitSub() <= 0) return false;
    // CanChangeHero only counts for a living hero: a dead one must be replaced, or the battle could not be won.
    if ((timeCountDowChangeHero > Clock::now && !force) || (!unit->isDead && !unit->CanChangeHero())) return false;

    timeCountDowChangeHero = Clock::now + ConfigConstants::Instance().timeCountDowChangeHeroArena;
    Ref<BaseHero> heroOld = unit;
    heroOld->RemoveAllEffectDebuff();
    heroOld->SetCanAI(false);
    // Must come before SpawnUnit, which moves `active` on to the other hero.
    healthPercentUnit[active] = heroOld->HealthPercent();
    Delay(0, {*heroOld, [](BaseHero& gone) { gone.SetActive(false); }});  // not at once: the old hero's code may be running

    SpawnUnit(1 - active, heroOld->Position());
    if (!unit) return false;
    if (isImmortal) unit->SetIsImmortal(true, 1);
    Delay(0.1, {*unit, &BaseHero::SupportRevive});
    unit->UpdateShowShadow();
    unit->OnChangeHeroHandle();
    // `active` is the newcomer's index by now. A stored share of 0.4 with a maximum of 5000 gives
    // 2000 health; a hero that has not fought yet has a share of 1.
    unit->SetHealth(healthPercentUnit[active] * unit->MaxHealth());
    ShowEnemy();
    return true;
}

void ArenaManager::CheatOnHitEnemy() {
    if (unit) unit->SetHealth(1);
}

// ---- the end

void ArenaManager::OnUnitDead(const Hit& hit) {
    const BattleManager& battle = *BattleManager::Instance();
    if (hit.victim->teamType == TeamType::Ally) {
        // The player loses only when the waiting hero is dead as well as the one in play.
        if (!battle.subUnitData.IsAlive() && battle.player && battle.player->Health() <= 0) OnComplete(BattleResultType::Lose);
    } else if (hit.victim.Get() == unit.Get() && !battle.isComplete) {  // deaths of summoned units do not count
        // Forced, so the wait between switches does not apply, and the newcomer cannot die in its
        // first second.
        if (GetHealthPercentUnitSub() <= 0) OnComplete(BattleResultType::Win);
        else AIChangeHero(true, true);
    }
}

void ArenaManager::OnComplete(BattleResultType result) {
    // A hero that outlives the battle is stopped in the middle of whatever it does, so that it
    // does not fight on after the result.
    if (unit && !unit->isDead) {
        unit->CancelAllSkill();
        unit->CancelAttack(true);
        unit->StopMoveAll();
        unit->Get<HeroNormalAI>()->StopAll();
        unit->SetCanAI(false);
        unit->unitAI->SetEnabled(false);  // also off, since a knock or a stun would switch canAI on again
        unit->DoIdle(true);
    }
    BattleManager::Instance()->OnComplete(result == BattleResultType::Win ? result : BattleResultType::Lose, false);
}
