#pragma once
#include "game/combat/IEffect.hpp"
#include "game/core/SceneSingleton.hpp"

struct DynamicUnit;

// The owner of the running battle.
COMPONENT_BASE(BattleManager, SceneSingleton<BattleManager>) {
    bool isEnded = false;
    Ref<DynamicUnit> player;  // the hero that the player steers
    Vector2 cachedInput;      // of the stick; zero when it is released

    int playerBloodCount = 0, playerBloodGroundCount = 0, bloodExplodeCount = 0;  // in play
    FIELD(std::vector<Ref<const IEffect>>, bloodEffects);
    FIELD(std::vector<Ref<const IEffect>>, bloodGroundEffects);
    const IEffect* GetBloodEffect() const;  // any of them; perhaps none
    const IEffect* GetBloodGroundEffect() const;
};
