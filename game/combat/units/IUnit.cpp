/*
 * Prepares a unit's components, loads its stats, tracks its effects and takes it out of the
 * battle. SetData supplies unitData, and Init then leads to OnInit, which derives fresh stats from
 * that data and clears what an earlier life has left. The methods that change flags, effects, team
 * and visibility also raise the matching events. On the way out, OnDisable strips effects and some
 * of the listeners, and PushToPool holds the unit back while it still has bullets.
 */
#include "game/combat/units/IUnit.hpp"

#include "engine/core/Templates.hpp"
#include "engine/physics/Body.hpp"
#include "engine/physics/CapsuleCollider.hpp"
#include "game/battle/BattleEventManager.hpp"
#include "game/battle/BattleStartData.hpp"
#include "game/combat/GamePlayUtility.hpp"
#include "game/combat/bullets/IBullet.hpp"
#include "game/combat/effects/DynamicEffect.hpp"
#include "game/combat/units/CalculateUnitData.hpp"
#include "game/combat/units/DynamicUnit.hpp"
#include "game/combat/units/IUnitAI.hpp"
#include "game/combat/units/UnitPool.hpp"
#include "game/config/ConfigConstants.hpp"
#include "game/core/MathUtility.hpp"
#include "game/records/GameData.hpp"

// ---- life cycle

void IUnit::OnSetReference(Hook) {
    SceneObject& object = Object();
    // Only gaps are filled here: a template that brings its own layer, body or effects keeps them.
    if (object.layer == LayerConstants::Default) object.layer = LayerConstants::Unit;
    if (!Get<Body>()) object.Add<Body>().mass = 2.5f;
    CapsuleCollider& collider = object.GetOrAdd<CapsuleCollider>();
    // A zero offset counts as unset. Half the height puts the capsule's bottom at the object's
    // position, where the ground tests expect the feet: a height of 2 gives an offset of 1.
    if (collider.offset == Vector2()) collider.offset.y = collider.size.y / 2;
    if (!healingEffect) healingEffect = Templates::Load<IEffect>("Effect/HealingEffect");
    if (!lifeStealEffect) lifeStealEffect = Templates::Load<IEffect>("Effect/LifeStealEffect");
}

void IUnit::OnCreate(Hook) {
    childDirection = Object().Child(0);
    // Only an enabled AI counts: a hero's template may have a disabled one for its settings, and the player controls that hero.
    if (auto* ai = Get<IUnitAI>(); ai && ai->IsEnabled()) unitAI = ai;
    myRigid = Get<Body>();
    // Without a body, gravityScale keeps its default of 1 and the unit gets no collision events.
    if (!myRigid) return;
    gravityScale = myRigid->gravityScale;
    myRigid->OnCollisionEnter += {this, &IUnit::HandleOnCollisionEnter};
    myRigid->OnCollisionExit += {this, &IUnit::HandleOnCollisionExit};
}

// unitData must not be null, since its type is read at once. The read goes through the member
// because the parameter is empty after the move. The hook runs last, so it finds all three fields
// set.
void IUnit::SetData(std::shared_ptr<CalculateUnitData> unitData, bool isForceLevel) {
    this->unitData = std::move(unitData);
    this->isForceLevel = isForceLevel;
    unitType = this->unitData->unitType;
    RunHook(Hook::SetData);
}

// Outside battles, as on previews, nobody calls SetData: load the data for the type in the unit's name.
void IUnit::Init() {
    if (!unitData) {
        // The type is the part after the first underscore: "Preview_Knight" gives "Knight".
        // Without an underscore, find returns npos, and npos + 1 wraps to 0, so the whole name is
        // parsed.
        std::optional<UnitType> type = Parse<UnitType>(Name().substr(Name().find('_') + 1));
        if (auto data = type ? GameData::Instance().GetCalculateUnitTutorial(*type, 0) : nullptr) SetData(std::move(data));
    }
    RunHook(Hook::Init);
}

void IUnit::OnInit(Hook) {
    isDead = false;
    deadTime = 0;
    // Must come before the game mode branch below, because reloading the stats would undo its
    // SetBaseHealth.
    RefreshStat();
    unitState.Init();
    // A reset still pending from before a revival must not fire in the new life.
    CancelInvoke(&IUnit::ResetEndurance);
    isEnduranceColdown = false;
    totalDamageHealth = 0;
    armorLosePercent = resistanceLosePercent = 0;
    positionApper = Position();
    RemoveHealthBar();
    OnDead += {this, &IUnit::HandleOnDead};
    if (spawnEffect) GamePlayUtility::GetAndInitEffect(*spawnEffect, {.victim = Self()});

    if (BattleStartData::Instance().gameMode != GameMode::TryHero) return;
    if (GamePlayUtility::IsHero(unitType)) SetIsImmortal(true, float(ConfigConstants::TimeOfDaySeconds));
    else SetBaseHealth(ConfigConstants::DamageKill);
}

// A unit that is switched off never returns to the battle. Its bullets still deal damage, but no longer trigger its passives.
void IUnit::OnDisable(Hook) {
    RemoveAllEffect();
    // RemoveAllEffect spares effects of the type HealthBar, so the bar is ended separately.
    RemoveHealthBar();
    mapBoundColliders.Clear();
    OnCalculateDealDamage.Clear();
    OnDealDamage.Clear();
    OnKill.Clear();
    BattleEventManager::OnUnitDespawn(Self());
    PushToPool();
}

void IUnit::PushToPool() {
    // Tells RemoveBullet to try again, so that the unit goes when its last bullet does.
    IsPushToPool = true;
    // Bullets call methods of this unit and its skills, so keep it until they have ended.
    if (!bullets.IsEmpty()) return SetActive(false);
    if (auto pool = UnitPool::Instance()) pool->Despawn(Self());
}

void IUnit::AddBullet(IBullet& bullet) { bullets.Add(bullet); }
// With two bullets left after PushToPool, the first removal only asks for the unit to be inactive
// again; the second finds the list empty and despawns it.
void IUnit::RemoveBullet(IBullet& bullet) {
    bullets.Remove(bullet);
    if (IsPushToPool) PushToPool();
}

void IUnit::SetTeamType(TeamType value) {
    teamType = value;
    OnTeamTypeChange(Self());
}

// The cast is unchecked. It holds because DynamicUnit is the only subclass; an object of another
// subclass would make it undefined behavior.
DynamicUnit& IUnit::Self() { return static_cast<DynamicUnit&>(*this); }

int IUnit::Level() const { return unitData ? unitData->Level() : 0; }

// ---- stats

void IUnit::RefreshStat() {
    if (unitData) unitStats.Init(unitData->Stats(), unitData->BaseStats());
}

// The event is raised even if the value stays the same.
void IUnit::SetStat(StatType type, float value) {
    float before = GetStat(type);
    unitStats.SetStat(type, value);
    OnStatChange(Self(), type, before, value);
}

void IUnit::ShowStat() const {
    Log::Info("Base HP: {}", BaseHealth());
    Log::Info("Max HP: {}", MaxHealth());
    Log::Info("Current HP: {}", Health());
}

// The maximum changes without an event, and first, so listeners to the health change already see
// it.
void IUnit::SetBaseHealth(float value) {
    SetMaxHealth(value);
    SetStat(StatType::Health, value);
}

// A share of 0.3 makes Armor() return 70 percent of the stat; a later call with 1.2 leaves it at
// 0.3.
static void SetShare(float& share, float value) {
    if (value >= 0 && value <= 1) share = value;
}
void IUnit::SetArmorLosePercent(float value) { SetShare(armorLosePercent, value); }
void IUnit::SetResistanceLosePercent(float value) { SetShare(resistanceLosePercent, value); }

void IUnit::SetCooldownReduction(float value) {
    SetStat(StatType::CooldownReduction, value);
    Self().CalculateCooldown();
}

// Each call draws anew, so keep the result if one attack needs it twice. A Damage of 200 gives 180
// to 220.
float IUnit::DamageRandom() const { return MathUtility::Random(0.9f * Damage(), 1.1f * Damage()); }

void IUnit::SetStatus(StatusType type, bool value) {
    // Listeners that call IsStatus at this point still get the old flag.
    OnStatusChange(Self(), type, value);
    unitState.SetStatus(type, value);
}

// ---- immortality, layers and visibility

void IUnit::SetIsImmortal(bool isImmortal, float timeDelay) {
    this->isImmortal = isImmortal;
    if (isImmortal) Invoke(&IUnit::EndImmortal, timeDelay);
}

void IUnit::SetCanTakeDamage(bool canTakeDamage) {
    this->canTakeDamage = canTakeDamage;
    SetLayer(canTakeDamage ? LayerConstants::Unit : LayerConstants::Die);
}

void IUnit::SetVisible(bool isVisible) {
    SetLayer(isVisible ? LayerConstants::Default : LayerConstants::Invisible);
    OnVisibleChange(Self(), isVisible);
}

// A call during the wait does not extend it. When the time is up, a unit that has died meanwhile
// is not put back on the layer Unit.
void IUnit::SetLayerDie(float timeAutoLayerUnit) {
    if (GetLayer() == LayerConstants::Die) return;
    SetLayer(LayerConstants::Die);
    autoLayerUnit = Delay(timeAutoLayerUnit, {this, [](IUnit& self) {
                                                  if (!self.isDead) self.SetLayer(LayerConstants::Unit);
                                              }});
}

// ---- status effects

DynamicEffect* IUnit::FindEffect(EffectType type) const {
    for (DynamicEffect& effect : effects)
        if (effect.effectType == type) return &effect;
    return nullptr;
}

// Ends the newest effects first. Ending one can destroy others, so each is looked up again before it is ended.
template <class F> static void EndEffects(const Refs<DynamicEffect>& effects, F isMeant) {
    // The matches are gathered first because an ending effect calls InvokeOnEffectRemove, which
    // would change the list in the middle of the loop.
    std::vector<Ref<DynamicEffect>> ending;
    for (DynamicEffect& effect : effects)
        if (isMeant(effect)) ending.push_back(effect);
    for (; !ending.empty(); ending.pop_back())
        if (DynamicEffect* effect = ending.back().Get()) effect->Dispose();
}
void IUnit::RemoveEffects(EffectType type) {
    EndEffects(effects, [&](DynamicEffect& effect) { return effect.effectType == type; });
}
void IUnit::RemoveAllEffectDebuff() {
    EndEffects(effects, [](DynamicEffect& effect) { return !effect.IsBuff(); });
}
// Buffs and debuffs both end, but a living unit keeps its health bar; RemoveHealthBar ends that.
void IUnit::RemoveAllEffect() {
    EndEffects(effects, [](DynamicEffect& effect) { return effect.effectType != EffectType::HealthBar; });
}

void IUnit::InvokeOnEffectCheck(DynamicEffect& effect) { OnEffectCheck(Self(), effect); }
void IUnit::InvokeOnEffectAdded(DynamicEffect& effect) {
    // Listed before the events, so listeners that call HasEffect already find it.
    effects.Add(effect);
    OnEffectAdded(Self(), effect);
    OnEffectChange(Self(), effect);
}
void IUnit::InvokeOnEffectRemove(DynamicEffect& effect) {
    // Unlisted before the events, so HasEffect is true for listeners only if another effect of
    // this type remains.
    effects.Remove(effect);
    OnEffectRemove(Self(), effect);
    OnEffectChange(Self(), effect);
}

// ---- health bar

void IUnit::SpawnHealthBar() {
    // A bar set in the template wins, even for a hero. The default bar is the fallback for units
    // that are not heroes and have no great bar.
    if (healthBarEffect) SpawnHealthBar(*healthBarEffect);
    else if (!GamePlayUtility::IsHero(unitType) && !BattleEventManager::HasGreatBar(*this))
        if (const auto* usual = Templates::Load<IEffect>("Effect/HealthBarEffect")) SpawnHealthBar(*usual);
}
void IUnit::SpawnHealthBar(const IEffect& healthBarEffect) {
    healthBarFx =
        GamePlayUtility::GetAndInitEffect(healthBarEffect, {.victim = Self(), .duration = ConfigConstants::MaxTimeDuration});
}
void IUnit::RemoveHealthBar() {
    // The field is emptied before Dispose, so a nested call finds no bar to end twice. Get returns
    // null if the bar is already gone.
    if (IEffect* bar = std::exchange(healthBarFx, nullptr).Get()) bar->Dispose();
}
void IUnit::SetActiveHealthBar(bool isActive) {
    if (healthBarFx) healthBarFx->SetActive(isActive);
}

// ---- AI

void IUnit::SetCanAI(bool value) {
    if (unitAI) unitAI->canAI = value;
}
void IUnit::SetCanAI(bool value, float timeAutoAI) {
    SetCanAI(value);
    if (!value) delayAutoAI = Delay(timeAutoAI, {this, [](IUnit& self) { self.SetCanAI(true); }});
}
void IUnit::SetCanAI(bool value, Vector2 targetPosition, float moveSpeed) {
    // The travel time is worked out from the position at the moment of the call.
    SetCanAI(value, GamePlayUtility::CalculatorTimeMove(Position(), targetPosition, moveSpeed));
}

// Mirroring is a negative x scale. A unit without the child counts as facing right.
bool IUnit::IsLeft() const { return childDirection && childDirection->LocalScale().x < 0; }
