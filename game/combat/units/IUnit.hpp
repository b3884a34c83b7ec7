// The base of every fighter: stats, status flags, damage, effects and the physics body. Actions and animation are in
// DynamicUnit, its only subclass. README.md shows how to write a unit.
#pragma once
#include <algorithm>

#include "game/combat/LayerConstants.hpp"
#include "game/combat/effects/IEffect.hpp"
#include "game/combat/units/AttackType.hpp"
#include "game/combat/units/DamageType.hpp"
#include "game/combat/units/Hit.hpp"
#include "game/combat/units/TeamType.hpp"
#include "game/combat/units/UnitClassType.hpp"
#include "game/combat/units/UnitState.hpp"
#include "game/combat/units/UnitStats.hpp"
#include "game/config/units/EffectType.hpp"
#include "game/core/IPoolItem.hpp"
#include "game/core/constants/UnitType.hpp"

struct Body;
struct Collider;
struct DynamicEffect;
struct DynamicUnit;
struct IBullet;
struct IUnitAI;
struct MapBound;
class CalculateUnitData;
class SpawnUnitData;

struct COMPONENT_BASE(IUnit, Component, IPoolItem) {
    // ---- template settings
    FIELD(UnitClassType, classType);
    FIELD(bool, isFlyable);
    FIELD(bool, isReverseFlip);                  // whether the sprites face left
    FIELD(bool, isWeighty);                      // whether the unit is too heavy to be thrown or grabbed
    FIELD(Ref<const IEffect>, healthBarEffect);  // empty: the default health bar; heroes and bosses use the HUD's
    FIELD(Ref<const IEffect>, spawnEffect);      // played when the unit spawns
    FIELD(Ref<const IEffect>, healingEffect);    // default: Effect/HealingEffect
    FIELD(Ref<const IEffect>, lifeStealEffect);  // default: Effect/LifeStealEffect

    // ---- life cycle: UnitManager creates the unit, calls SetData, places it and calls Init. A deactivated unit is gone for
    // good. Subclasses write hooks, which run after those of their base: OnSetData once unitData is set, OnInit at spawn (and
    // when a hero is revived), OnDisable when it leaves the field.
    virtual void SetData(std::shared_ptr<CalculateUnitData> unitData, bool isForceLevel = false) final;
    virtual void Init() final;
    void PushToPool() override;       // destroys the unit once its last bullet has ended
    void AddBullet(IBullet& bullet);  // bullets call this and RemoveBullet
    void RemoveBullet(IBullet& bullet);
    bool isForceLevel = false;  // unlocks all active skills

    std::shared_ptr<CalculateUnitData> unitData;
    UnitType unitType = UnitType::None;
    TeamType teamType = TeamType::Ally;
    void SetTeamType(TeamType value);          // raises OnTeamTypeChange
    std::shared_ptr<SpawnUnitData> spawnData;  // how a spawn point of the map has spawned the unit; else null
    Vector2 positionApper;                     // position at spawn
    bool isDead = false;
    double deadTime = 0;
    int Level() const;
    bool IsBoss() const { return classType == UnitClassType::Boss; }
    bool IsMiniBoss() const { return classType == UnitClassType::MiniBoss; }
    virtual bool IsValidTarget() const { return !isDead && IsActive(); }

    // ---- events; a listener takes all parameters or none
    Action<const Hit&> OnDealDamage;  // this unit has hit another; hit.damage is the final damage
    Action<const Hit&> OnTakeDamage;  // this unit was hit; hit.damage is the raw damage, hit.healthLost the lost health
    Action<float&, const Hit&> OnCalculateDealDamage;  // may change the damage, the first argument; hit.damage stays raw
    Action<float&, const Hit&> OnCalculateTakeDamage;  // may change the damage that this unit takes; 0 cancels the hit
    Action<const Hit&> OnBeforeDead;                   // health has reached 0; healing it now prevents the death
    Action<const Hit&> OnDead;
    Action<const Hit&> OnKill;                           // this unit has killed another
    Action<DynamicUnit&> OnAppearEnd;                    // raised by enemies when their entrance ends
    Action<DynamicUnit&, DynamicEffect&> OnEffectCheck;  // may refuse the effect: effect.canApply = false
    // OnEffectChange is raised after each OnEffectAdded and OnEffectRemove.
    Action<DynamicUnit&, DynamicEffect&> OnEffectAdded, OnEffectRemove, OnEffectChange;
    Action<DynamicUnit&, StatusType, bool> OnStatusChange;      // raised before the change
    Action<DynamicUnit&, StatType, float, float> OnStatChange;  // arguments: old and new value; raised after the change
    Action<DynamicUnit&, bool> OnLandChange;                    // true: the unit has landed; false: it has left the ground
    Action<DynamicUnit&, bool> OnVisibleChange;
    Action<DynamicUnit&> OnTeamTypeChange;
    Action<DynamicUnit&> OnFallFromGround;  // an ally has walked over an edge

    // ---- stats: Damage(), SetDamage(value) and so on. BaseDamage(): only from level and passives. Setters raise OnStatChange.
    float GetStat(StatType type) const { return unitStats.GetStat(type); }
    float GetBaseStat(StatType type) const { return unitStats.GetBaseStat(type); }
    virtual void SetStat(StatType type, float value);
    virtual void SetBaseStat(StatType type, float value) { unitStats.SetBaseStat(type, value); }
    void AddStats(const StatsData& stats) { unitStats.AddStats(stats); }  // does not raise OnStatChange
    void RefreshStat();                                                   // recalculates all stats from unitData
    void ShowStat() const;                                                // logs the unit's health
    virtual float DetectRange() const { return GetStat(StatType::DetectRange); }
    virtual void SetDetectRange(float value) { SetStat(StatType::DetectRange, value); }
    float BaseDetectRange() const { return GetBaseStat(StatType::DetectRange); }
    // clang-format off
#define STAT(Name, type)                                                \
    float Name() const { return GetStat(StatType::type); }              \
    float Base##Name() const { return GetBaseStat(StatType::type); }    \
    void Set##Name(float value) { SetStat(StatType::type, value); }
    STAT(Shield, Shield) STAT(Damage, Damage) STAT(AttackSpeed, AttackSpeed) STAT(MoveSpeed, MoveSpeed)
    STAT(MoveFastSpeed, MoveFastSpeed) STAT(OriginalMoveSpeed, OriginalMoveSpeed) STAT(Range, Range)
    STAT(Endurance, Endurance) STAT(EnduranceColdown, EnduranceCooldown)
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
    void SetBaseHealth(float value);  // sets maximum and current health
    float MaxHealth() const { return unitStats.maxHealth; }
    void SetMaxHealth(float value) { unitStats.maxHealth = value; }
    float HealthPercent() const { return MaxHealth() != 0 ? Health() / MaxHealth() : 0; }  // from 0 to 1
    bool CanHealing() const { return Health() < MaxHealth(); }
    float Armor() const { return GetStat(StatType::Armor) * (1 - armorLosePercent); }
    float Resistance() const { return GetStat(StatType::Resistance) * (1 - resistanceLosePercent); }
    void SetArmor(float value) { SetStat(StatType::Armor, value); }
    void SetResistance(float value) { SetStat(StatType::Resistance, value); }
    float ArmorLosePercent() const { return armorLosePercent; }  // the lost fraction; setters ignore values outside 0 to 1
    void SetArmorLosePercent(float value);
    float ResistanceLosePercent() const { return resistanceLosePercent; }
    void SetResistanceLosePercent(float value);
    float CooldownReduction() const { return std::min(GetStat(StatType::CooldownReduction), 0.4f); }
    void SetCooldownReduction(float value);  // recalculates the cooldowns of all skills
    float DamageRandom() const;              // 90 to 110 percent of Damage
    float AttackSpeedTime() const { return AttackSpeed() > 0 ? 1 / AttackSpeed() : 1; }  // duration of one attack in seconds
    UnitStats unitStats;

    // ---- status flags. Clearing a flag also clears it for other effects that have set it.
    bool IsStatus(StatusType type) const { return unitState.IsStatus(type); }
    void SetStatus(StatusType type, bool value);
    UnitState unitState;

    // ---- damage: IUnitDamage.cpp
    virtual void TakeDamage(const Hit& hit) = 0;
    float CalculateDamage(float damage, const Hit& hit) const;  // applies armour or resistance
    // Whether the unit blocks this hit; the attacker then recoils.
    virtual bool IsBlockAttack(DynamicUnit&, AttackType) const { return false; }
    virtual bool IsImmortal() const { return isImmortal; }
    void SetImmortal(bool value) { isImmortal = value; }
    void SetIsImmortal(bool isImmortal, float timeDelay);  // true lasts for timeDelay seconds
    bool canTakeDamage = true;
    void SetCanTakeDamage(bool canTakeDamage);  // also changes the physics layer
    AttackType attackType = AttackType::Melee;  // the type of this unit's normal hits
    FIELD(DamageType, damageType);
    AttackType lastAttackType = AttackType::Melee;  // the type of the last hit that this unit took
    DamageType lastTakeDamageType = DamageType::Physic;
    Ref<Collider> lastCollider2D;  // this unit's collider that was hit last
    float totalDamageHealth = 0;   // total damage to the health of others, without what their shields absorbed

    // ---- status effects
    Refs<DynamicEffect> effects;
    DynamicEffect* FindEffect(EffectType type) const;
    bool HasEffect(EffectType type) const { return FindEffect(type); }
    void RemoveEffects(EffectType type);
    void RemoveAllEffectDebuff();
    void RemoveAllEffect();
    void InvokeOnEffectCheck(DynamicEffect& effect);  // effects call the three functions InvokeOnEffect...
    void InvokeOnEffectAdded(DynamicEffect& effect);
    void InvokeOnEffectRemove(DynamicEffect& effect);

    // ---- floating health bar
    void SpawnHealthBar();
    void SpawnHealthBar(const IEffect& healthBarEffect);
    void RemoveHealthBar();
    void SetActiveHealthBar(bool isActive);
    Ref<IEffect> healthBarFx;

    // ---- AI. These operations do nothing for a unit without an AI
    void SetCanAI(bool value);
    void SetCanAI(bool value, float timeAutoAI);                         // false switches the AI off for timeAutoAI seconds
    void SetCanAI(bool value, Vector2 targetPosition, float moveSpeed);  // false switches the AI off for the travel time
    Ref<IUnitAI> unitAI;

    // ---- positions
    bool IsLeft() const;  // whether it faces left
    Vector2 Direction() const { return {IsLeft() ? -1.f : 1.f, 0}; }
    virtual Vector2 HeadPosition() const = 0;
    virtual Vector2 MiddlePosition() const = 0;
    virtual Vector2 BulletPosition() const { return MiddlePosition(); }  // where the unit's bullets start
    Ref<SceneObject> childDirection;                                     // the first child: mirrored when the unit faces left

    // ---- physics layer: content/Data/Physics.txt
    int GetLayer() const { return Object().layer; }
    void SetLayer(int layer) { Object().layer = layer; }
    bool IsLayerUnit() const { return GetLayer() == LayerConstants::Unit; }
    bool IsLayerDie() const { return GetLayer() == LayerConstants::Die; }
    // True only on the layer Default, so false while the unit fights.
    virtual bool IsVisible() const { return GetLayer() == LayerConstants::Default; }
    virtual void SetVisible(bool isVisible);
    void SetLayerDie(float timeAutoLayerUnit);  // the unit cannot be hit for that long; ignored if the layer is already Die

    // ---- physics body: IUnitBody.cpp
    Vector2 GetVelocity() const;
    void SetVelocity(Vector2 velocity);
    void SetTimeoutVelocity(float timeOut);  // zeroes the velocity after timeOut seconds
    // Lowering the scale also reduces the velocity. If timeOut is above 0, the unit's own scale returns after that time.
    void SetGravityScale(float gravityScale);
    void SetGravityScale(float gravityScale, float timeOut);
    void SetCanGravityScale(bool isCan, float timeOut = 0);  // false: no gravity for timeOut seconds; 0: until called with true
    float gravityScale = 1;                                  // the template's value, which returns after temporary changes
    Ref<Body> myRigid;
    Vector2 GetCapsuleColliderSize() const;

    bool isGrounded = false;
    bool isCheckUpdateGround = true;  // whether the unit searches for ground itself; false: collisions report it
    void UpdateGroundHero();          // called by heroes in each tick
    void UpdateGroundEnemy();         // called by enemies in every second tick
    bool IsGround() const;
    bool IsCloseToGround(float distance) const;  // also true if there is no ground below at all
    bool IsColliderMapBound() const { return !mapBoundColliders.IsEmpty(); }
    Refs<MapBound> mapBoundColliders;  // map walls that the unit touches

    void OnSetReference(Hook) override;
    void OnCreate(Hook) override;
    void OnInit(Hook) override;
    void OnDisable(Hook) override;

protected:
    IUnit() = default;
    DynamicUnit& Self();
    bool LandHit(Hit hit);  // the damage pipeline; false if the hit was blocked or cancelled
    void ShowBloodEffect(const Hit& hit);
    void ShowBloodGroundEffect(const Hit& hit);
    // Called when the body begins to touch another.
    virtual void OnContactEnter(Collider&) {}

private:
    void ResetEndurance();
    void TakeHealth(float damage, Hit hit);
    void EndImmortal() { isImmortal = false; }
    void HandleOnDead() { RemoveHealthBar(); }
    void HandleOnCollisionEnter(Collider& other);
    void HandleOnCollisionExit(Collider& other);
    void SetIsGrounded(bool value);
    bool IsFallFromGround() const;
    Routine RestoreGravityScale(float time);

    Refs<IBullet> bullets;
    bool isImmortal = false;
    bool isEnduranceColdown = false;  // whether endurance, which protects enemies from knocks, is used up and refilling
    float armorLosePercent = 0, resistanceLosePercent = 0;
    Routine autoLayerUnit, delayAutoAI, restoreGravityScale, resetVelocity;
};
