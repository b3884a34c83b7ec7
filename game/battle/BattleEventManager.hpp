// News of the whole battle. Listeners that are gone hear nothing, so nobody has to leave.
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
    static inline Action<GameMode, BattleResultType> OnCompleteGame;  // its end, for good
    static inline Action<int> OnStartWave;                            // as many have begun; 0 when the map is there
    static inline Action<DynamicUnit&> OnUnitSpawn, OnUnitDespawn;
    static inline Action<const Hit&> OnUnitDead;
    static inline Action<DynamicUnit&, bool> OnChangeUnitVisiable;  // the camera sees it, or no longer
    static inline Action<DynamicUnit&> OnPlayerChangeHero;          // with the new hero
    static inline Action<DynamicUnit&> OnAIChangeHero;      // the arena's opponent tries to switch; with the hero who would leave
    static inline Action<DynamicUnit&, int> OnPlayerSkill;  // the player's own hero has begun a skill
    static inline Action<bool> OnCameraShake;               // begins, ends
    static inline Action<DynamicUnit*> OnHealthBossChange;  // of whom the great bar tells; none: hide it

    static void InvokeOnDead(const Hit& hit);  // also counts the kill for quests and stars

    static bool HasGreatBar(const IUnit& unit);        // boss, mini-boss or the Faceless Slave
    static void UpdateHealthEnemy(DynamicUnit& unit);  // shows its health there; others are ignored
};
