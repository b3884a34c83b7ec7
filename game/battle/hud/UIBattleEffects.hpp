#pragma once
#include "engine/core/SceneObject.hpp"

struct DynamicEffect;
struct DynamicUnit;

// Icons for the lasting effects on a fighter. Each child is named after its effect.
struct COMPONENT_BASE(UIBattleEffects, Component) {
    void SetData(DynamicUnit* unit);

private:
    void Refresh();
    Ref<DynamicUnit> unit;
};
