#pragma once
#include "engine/core/SceneObject.hpp"

struct DynamicEffect;
struct DynamicUnit;

// Signs of what lies on a fighter. Its children are called like the effects they stand for.
struct COMPONENT_BASE(UIBattleEffects, Component) {
    void SetData(DynamicUnit* unit);

private:
    void Refresh();
    Ref<DynamicUnit> unit;
};
