// Holds one object for each equipment set with a special effect (template Sets/SetEquipments). The battle has one holder for the
// player's heroes, the arena another for the opponent's.
#pragma once
#include "engine/core/SceneObject.hpp"

struct BaseHero;
struct BaseSetEquipment;

struct COMPONENT_BASE(SetEquipments, Component) {
    // Call it for each hero that enters the battle. It runs again by itself whenever that hero's stats are built afresh.
    void Init(BaseHero& hero);
    BaseSetEquipment* GetSetId(int setId) const;  // none for a set without an object
};
