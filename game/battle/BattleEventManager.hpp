// Events of the whole battle. Listeners that no longer exist are skipped, so nobody has to unsubscribe.
//     BattleEventManager::OnUnitDead += {this, &UIEnemyKill::Count};
#pragma once
#include "engine/core/Action.hpp"
#include "game/combat/units/Hit.hpp"

enum class BattleResultType : int;
enum class GameMode : int;
struct IUnit;

class BattleEventManager {
public:
    static inline Action<GameMode> OnStartGame;
    static inline Action<GameMode, BattleResultType> OnCompleteGame;  // the battle is over, and no revive can follow
    static inline Action<int> OnStartWave;                            // argument: waves begun so far; 0 when the map is ready
    static inline Action<DynamicUnit&> OnUnitSpawn, OnUnitDespawn;
    static inline Action<const Hit&> OnUnitDead;
    static inline Action<DynamicUnit&, bool> OnChangeUnitVisiable;  // true: spawned or on screen; false: gone or off screen
    static inline Action<DynamicUnit&> OnPlayerChangeHero;          // argument: the new hero
    static inline Action<DynamicUnit&> OnAIChangeHero;      // the arena's opponent tries to switch; argument: the old hero
    static inline Action<DynamicUnit&, int> OnPlayerSkill;  // the player's own hero has begun the skill with this id
    static inline Action<bool> OnCameraShake;               // true when a shake begins, false when it ends
    static inline Action<DynamicUnit*> OnHealthBossChange;  // the unit whose health the boss bar shows; null hides the bar

    static void InvokeOnDead(const Hit& hit);  // raises OnUnitDead, and counts the kill for quests and stars

    static bool HasGreatBar(const IUnit& unit);        // whether it is a boss, a mini-boss or the Faceless Slave
    static void UpdateHealthEnemy(DynamicUnit& unit);  // shows the unit's health on the boss bar, if HasGreatBar
};
