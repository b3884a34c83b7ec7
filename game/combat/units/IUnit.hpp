// What every fighter is: its numbers, what effects forbid it, the hits it takes, the body that carries it. What it does stands
// in DynamicUnit, which every fighter is. See README.md for how to write one.
#pragma once
#include "game/combat/LayerConstants.hpp"
#include "game/combat/effects/EffectType.hpp"
#include "game/combat/effects/IEffect.hpp"
#include "game/combat/units/AttackType.hpp"
#include "game/combat/units/DamageType.hpp"
#include "game/combat/units/Hit.hpp"
#include "game/combat/units/TeamType.hpp"
#include "game/combat/units/UnitClassType.hpp"
#include "game/combat/units/UnitState.hpp"
#include "game/combat/units/UnitStats.hpp"
#include "game/core/IPoolItem.hpp"
#include "game/core/UnitType.hpp"

struct Body;
struct Collider;
struct DynamicEffect;
struct DynamicUnit;
struct IUnitAI;
struct MapBound;
class CalculateUnitData;
class SpawnUnitData;

COMPONENT_BASE(IUnit, Component, IPoolItem) {
    // ---- settings of its template
    FIELD(UnitClassType, classType);
    FIELD(bool, isFlyable);
    FIELD(bool, isWeighty);                      // too heavy to be thrown or held
    FIELD(Ref<const IEffect>, healthBarEffect);  // none: the usual one; heroes and bosses have theirs in the battle's interface
    FIELD(Ref<const IEffect>, spawnEffect);      // plays whenever it begins a life

    // ---- its life: UnitManager spawns it, then SetData, its place, Init; switched off it leaves the field for good.
    // All classes write their part of each step as a hook, which runs after that of their base: OnSetData when the numbers
    // are there, OnInit when it begins to fight (again for a revived hero), OnDisable when it leaves.
    virtual void SetData(std::shared_ptr<CalculateUnitData> unitData, bool isForceLevel = false) final;
    virtual void Init() final;
    void PushToPool() override;
    bool isForceLevel = false;  // all its active skills can be used, whatever its record says

    std::shared_ptr<CalculateUnitData> unitData;
    UnitType unitType = UnitType::None;
    TeamType teamType = TeamType::Ally;
    std::shared_ptr<SpawnUnitData> spawnData;  // the entry of the spawn list that it came from; perhaps none
    Vector2 positionApper;                     // where it stood when its life began
    bool isDead = false;
    double deadTime = 0;
    int Level() const;
    bool IsBoss() const { return classType == UnitClassType::Boss; }
    bool IsMiniBoss() const { return classType == UnitClassType::MiniBoss; }
    virtual bool IsValidTarget() const { return !isDead && IsActive(); }

    // ---- events; a listener takes all parameters or none
    Action<const Hit&> OnDealDamage;                   // its hit has landed; damage is what came of it
    Action<const Hit&> OnTakeDamage;                   // a hit has landed on it; damage is the raw one
    Action<float&, const Hit&> OnCalculateDealDamage;  // may change the damage; hit.damage is the raw one
    Action<float&, const Hit&> OnCalculateTakeDamage;  // so may this; 0 ends the hit
    Action<const Hit&> OnBeforeDead;                   // its health is gone: who heals it now saves it
    Action<const Hit&> OnDead;
    Action<const Hit&> OnKill;                           // its hit has killed
    Action<DynamicUnit&> OnAppearEnd;                    // raised by enemies when their entrance ends
    Action<DynamicUnit&, DynamicEffect&> OnEffectCheck;  // may refuse the effect: effect.canApply = false
    Action<DynamicUnit&, DynamicEffect&> OnEffectAdded, OnEffectRemove, OnEffectChange;  // change: both
    Action<DynamicUnit&, StatusType, bool> OnStatusChange;                               // before it changes
    Action<DynamicUnit&, StatType, float, float> OnStatChange;                           // from, to; after it has changed
    Action<DynamicUnit&, bool> OnLandChange;                                             // it has touched or left the ground
    Action<DynamicUnit&> OnFallFromGround;                                               // an ally has walked over an edge

    // ---- numbers: Damage(), SetDamage(value) and BaseDamage() as it came to the field; all changes raise OnStatChange
    float GetStat(StatType type) const { return unitStats.GetStat(type); }
    float GetBaseStat(StatType type) const { return unitStats.GetBaseStat(type); }
    void SetStat(StatType type, float value);
    void SetBaseStat(StatType type, float value) { unitStats.SetBaseStat(type, value); }
    void RefreshStat();  // anew from unitData
    // clang-format off
#define STAT(Name, type)                                                \
    float Name() const { return GetStat(StatType::type); }              \
    float Base##Name() const { return GetBaseStat(StatType::type); }    \
    void Set##Name(float value) { SetStat(StatType::type, value); }
    STAT(Shield, Shield) STAT(Damage, Damage) STAT(AttackSpeed, AttackSpeed) STAT(MoveSpeed, MoveSpeed)
    STAT(MoveFastSpeed, MoveFastSpeed) STAT(OriginalMoveSpeed, OriginalMoveSpeed) STAT(Range, Range)
    STAT(DetectRange, DetectRange) STAT(Endurance, Endurance) STAT(EnduranceColdown, EnduranceCooldown)
    STAT(DashColdown, DashCooldown) STAT(CritDamagePercent, CritDamagePercent) STAT(CritRate, CritPercent)
    STAT(ReduceCriticalDamagePercent, CritDamageReducePercent) STAT(LifeStealRate, LifeStealPercent) STAT(BlindRate, Blind)
    STAT(BurningRate, Burning) STAT(WoundedRate, Wounded) STAT(AttackAnimationSpeedPercent, AttackAnimationSpeed)
#undef STAT
#define SHARE(Name)                                                     \
    float Name() const { return GetStat(StatType::Name); }              \
    void Set##Name(float value) { SetStat(StatType::Name, Clamp(value, 0, 1)); }
    SHARE(ArmorPenetrationPercent) SHARE(ResistancePenetrationPercent) SHARE(PhysicReducePercent) SHARE(MagicReducePercent)
#undef SHARE
    void SetBaseDamage(float value) { SetBaseStat(StatType::Damage, value); }
    // clang-format on
    float Health() const { return GetStat(StatType::Health); }
    void SetHealth(float value) { SetStat(StatType::Health, std::min(value, MaxHealth())); }
    float BaseHealth() const { return GetBaseStat(StatType::Health); }
    void SetBaseHealth(float value);  // as the most and as it is now
    float MaxHealth() const { return unitStats.maxHealth; }
    void SetMaxHealth(float value) { unitStats.maxHealth = value; }
    float HealthPercent() const { return MaxHealth() != 0 ? Health() / MaxHealth() : 0; }  // 0 to 1
    bool CanHealing() const { return Health() < MaxHealth(); }
    float Armor() const { return GetStat(StatType::Armor) * (1 - armorLosePercent); }
    float Resistance() const { return GetStat(StatType::Resistance) * (1 - resistanceLosePercent); }
    void SetArmor(float value) { SetStat(StatType::Armor, value); }
    void SetResistance(float value) { SetStat(StatType::Resistance, value); }
    float ArmorLosePercent() const { return armorLosePercent; }  // shares that it has lost; other values than 0 to 1 are ignored
    void SetArmorLosePercent(float value);
    float ResistanceLosePercent() const { return resistanceLosePercent; }
    void SetResistanceLosePercent(float value);
    float CooldownReduction() const { return std::min(GetStat(StatType::CooldownReduction), 0.4f); }
    void SetCooldownReduction(float value);                                              // all its skills take it over
    float DamageRandom() const;                                                          // within a tenth of its damage
    float AttackSpeedTime() const { return AttackSpeed() > 0 ? 1 / AttackSpeed() : 1; }  // seconds of one attack
    UnitStats unitStats;

    // ---- what effects forbid it; plain switches, the last writer wins
    bool IsStatus(StatusType type) const { return unitState.IsStatus(type); }
    void SetStatus(StatusType type, bool value);
    UnitState unitState;

    // ---- hits: IUnitDamage.cpp
    virtual void TakeDamage(const Hit& hit) = 0;
    float CalculateDamage(float damage, const Hit& hit) const;                    // what its defence leaves of it
    virtual bool IsBlockAttack(DynamicUnit&, AttackType) const { return false; }  // with a shield: the attacker recoils
    virtual bool IsImmortal() const { return isImmortal; }
    void SetImmortal(bool value) { isImmortal = value; }
    void SetIsImmortal(bool isImmortal, float timeDelay);  // and mortal again after so many seconds
    bool canTakeDamage = true;
    void SetCanTakeDamage(bool canTakeDamage);  // also its physics layer
    AttackType attackType = AttackType::Melee;  // of its own normal hits
    FIELD(DamageType, damageType);
    AttackType lastAttackType = AttackType::Melee;  // of the last hit that it took
    DamageType lastTakeDamageType = DamageType::Physic;
    Ref<Collider> lastCollider2D;  // what hit it last
    float totalDamageHealth = 0;   // what it has taken from the health of others

    // ---- effects on it
    Refs<DynamicEffect> effects;
    DynamicEffect* FindEffect(EffectType type) const;
    bool HasEffect(EffectType type) const { return FindEffect(type); }
    void RemoveEffects(EffectType type);
    void RemoveAllEffectDebuff();
    void RemoveAllEffect();
    void InvokeOnEffectCheck(DynamicEffect & effect);  // these three are called by the effect
    void InvokeOnEffectAdded(DynamicEffect & effect);
    void InvokeOnEffectRemove(DynamicEffect & effect);

    // ---- the bar above it
    void SpawnHealthBar();
    void SpawnHealthBar(const IEffect& healthBarEffect);
    void RemoveHealthBar();
    void SetActiveHealthBar(bool isActive);
    Ref<IEffect> healthBarFx;

    // ---- its brain, if any
    void SetCanAI(bool value);
    void SetCanAI(bool value, float timeAutoAI);                         // false: only for so many seconds
    void SetCanAI(bool value, Vector2 targetPosition, float moveSpeed);  // false: as long as the way there takes
    Ref<IUnitAI> unitAI;

    // ---- places
    bool IsLeft() const;  // it faces left
    Vector2 Direction() const { return {IsLeft() ? -1.f : 1.f, 0}; }
    virtual Vector2 HeadPosition() const = 0;
    virtual Vector2 MiddlePosition() const = 0;
    virtual Vector2 BulletPosition() const { return MiddlePosition(); }  // where its shots begin
    Ref<SceneObject> childDirection;                                     // its first child: mirrored when it faces left

    // ---- its physics layer: content/Data/Physics.txt
    int GetLayer() const { return Object().layer; }
    void SetLayer(int layer) { Object().layer = layer; }
    bool IsLayerUnit() const { return GetLayer() == LayerConstants::Unit; }
    void SetLayerDie(float timeAutoLayerUnit);  // cannot be hit for so long; nothing when it cannot already

    // ---- its body: IUnitBody.cpp
    Vector2 GetVelocity() const;
    void SetVelocity(Vector2 velocity);
    void SetTimeoutVelocity(float timeOut);  // stands still after so many seconds
    // Less gravity than before also slows the body in the same measure. It falls as usual again after a time above 0.
    void SetGravityScale(float gravityScale);
    void SetGravityScale(float gravityScale, float timeOut);
    void SetCanGravityScale(bool isCan, float timeOut = 0);
    float gravityScale = 1;  // its own, to which all changes return
    Ref<Body> myRigid;
    Vector2 GetCapsuleColliderSize() const;

    bool isGrounded = false;
    bool isCheckUpdateGround = true;  // enemies look for ground themselves; false: their touches tell
    void UpdateGroundHero();          // called by heroes in each tick
    void UpdateGroundEnemy();         // by enemies in every second
    bool IsGround() const;
    bool IsCloseToGround(float distance) const;  // or there is none at all
    bool IsColliderMapBound() const { return !mapBoundColliders.IsEmpty(); }
    Refs<MapBound> mapBoundColliders;  // walls of the map that it touches

    void OnSetReference(Hook) override;
    void OnCreate(Hook) override;
    void OnInit(Hook) override;
    void OnDisable(Hook) override;

protected:
    IUnit() = default;
    DynamicUnit& Self();
    bool LandHit(Hit hit);  // false when nothing came of it
    void ShowBloodEffect(const Hit& hit);
    void ShowBloodGroundEffect(const Hit& hit);
    // Its body has begun to touch something.
    virtual void OnContactEnter(Collider&) {}

private:
    void ResetEndurance();
    void TakeHealth(float damage, const Hit& hit);
    void EndImmortal() { isImmortal = false; }
    void HandleOnDead() { RemoveHealthBar(); }
    void HandleOnCollisionEnter(Collider & other);
    void HandleOnCollisionExit(Collider & other);
    void SetIsGrounded(bool value);
    bool IsFallFromGround() const;
    Routine RestoreGravityScale(float time);

    bool isImmortal = false;
    bool isEnduranceColdown = false;  // broken, until it has recovered
    float armorLosePercent = 0, resistanceLosePercent = 0;
    Routine autoLayerUnit, delayAutoAI, restoreGravityScale, resetVelocity;
};
