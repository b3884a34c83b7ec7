// One shot, or one hit volume.
#pragma once
#include <optional>

#include "engine/core/Action.hpp"
#include "engine/core/Math.hpp"
#include "game/combat/LayerConstants.hpp"
#include "game/combat/effects/EffectPositionType.hpp"
#include "game/combat/units/AttackType.hpp"
#include "game/combat/units/TeamType.hpp"

struct DynamicUnit;
struct IBullet;

struct BulletData {
    Ref<DynamicUnit> attacker;             // none: it reports units of all teams
    std::optional<Vector2> startPosition;  // none: where the attacker's shots begin
    Vector2 endPosition;
    Action<IBullet&, DynamicUnit*> onEnter;  // it touches somebody; some also report the ground, as nobody
    Action<IBullet&, DynamicUnit*> onExit;
    Action<IBullet&> onFinish;         // it has done what it was for
    std::optional<TeamType> teamType;  // whom it reports; none: whom its attacker fights
    int layerDetect = LayerConstants::AttackAny;
    float localScale = 1;
    bool canTriggerFinish = false;  // ends with the first it touches
    bool canTriggerOwner = false;
    AttackType attackType = AttackType::Melee;

    // Of hit volumes.
    Vector2 size;                                                      // of a box; of a round one, its radius stands in x
    float timeTrigger = 0;                                             // seconds that it stays; 0: until something else ends it
    EffectPositionType effectPositionType = EffectPositionType::None;  // where on its attacker it rides
};
