// The parameters of one projectile or hit volume.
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
    Ref<DynamicUnit> attacker;             // null: reports units of all teams
    std::optional<Vector2> startPosition;  // none: the attacker's BulletPosition()
    Vector2 endPosition;
    Action<IBullet&, DynamicUnit*> onEnter;  // called for each unit that is hit; some bullets also report the ground, as null
    Action<IBullet&, DynamicUnit*> onExit;
    Action<IBullet&> onFinish;         // called on arrival, when its time runs out, or at the first unit if canTriggerFinish
    std::optional<TeamType> teamType;  // the team whose units are reported; none: the attacker's opponents
    int layerDetect = LayerConstants::AttackAny;  // physics layer of the bullet, which decides what it touches
    float localScale = 1;
    bool canTriggerFinish = false;  // ends at the first reported unit
    bool canTriggerOwner = false;   // also reports the attacker
    AttackType attackType = AttackType::Melee;

    // Hit volumes only.
    Vector2 size;                                                      // width and height of a box; x is the radius of a sphere
    float timeTrigger = 0;                                             // lifetime in seconds; 0: until Dispose
    EffectPositionType effectPositionType = EffectPositionType::None;  // attacker's point that a SphereDynamicBullet follows
};
