// A chest on the track of a quest, a pass or a chapter: not yet earned, ready, or empty.
#pragma once
#include "engine/core/SceneObject.hpp"

ENUM(ChestType, Lock, CanClaim, Claimed)

struct COMPONENT_BASE(UIBaseChest, Component) {
    CHILD(SceneObject, Lock);
    CHILD(SceneObject, CanClaim);
    CHILD(SceneObject, Claimed);

    void SetData(ChestType chestType);
    void SetData(bool canClaim, bool isClaimed) {
        SetData(isClaimed ? ChestType::Claimed : canClaim ? ChestType::CanClaim : ChestType::Lock);
    }
};
