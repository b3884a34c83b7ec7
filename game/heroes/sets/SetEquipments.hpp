// Holds an object for each equipment set with a special effect (template Sets/SetEquipments). A battle has one for the player's
// heroes; the arena has another one for the opponent's.
#pragma once
#include "engine/core/SceneObject.hpp"

struct BaseHero;
struct BaseSetEquipment;

struct COMPONENT_BASE(SetEquipments, Component) {
    // Call it for each hero that enters the battle. It repeats itself whenever that hero's stats are rebuilt.
    void Init(BaseHero& hero);
    BaseSetEquipment* GetSetId(int setId) const;  // null for a set without a special effect
};
