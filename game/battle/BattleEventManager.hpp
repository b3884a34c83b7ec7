// News of the whole battle.
#pragma once
#include "engine/core/Action.hpp"
#include "game/combat/Hit.hpp"

class BattleEventManager {
public:
    static inline Action<DynamicUnit&> OnUnitSpawn, OnUnitDespawn;
    static inline Action<DynamicUnit&, bool> OnChangeUnitVisiable;
    static inline Action<const Hit&> OnUnitDead;
    static inline Action<DynamicUnit&> OnPlayerChangeHero, OnAIChangeHero;  // with the new hero

    static void InvokeOnDead(const Hit& hit) { OnUnitDead(hit); }
};
