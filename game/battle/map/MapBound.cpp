/*
 * Reports contact through Trigger, and shows or hides the wall as SetState asks.
 */
#include "game/battle/map/MapBound.hpp"

#include "engine/drawing/Visual.hpp"
#include "engine/skeleton/SkeletonAnimation.hpp"
#include "engine/tween/Tween.hpp"
#include "game/battle/BattleManager.hpp"
#include "game/combat/units/DynamicUnit.hpp"
#include "game/core/sound/GameSound.hpp"

REGISTER(MapBound);

void MapBound::OnCreate(Hook) {
    box->OnTriggerEnter += {this, &MapBound::HandleOnTriggerEnter};
    box->OnCollisionEnter += {this, &MapBound::HandleOnCollisionEnter};
}

void MapBound::HandleOnTriggerEnter(Collider& other) {
    if (boundType != MapBoundType::TriggerCollider || !BattleManager::IsPlayer(other.Get<DynamicUnit>())) return;
    Raise();
    Hide();
}
void MapBound::HandleOnCollisionEnter() { Raise(); }
// Empties Trigger before the call, so a subscriber is told once, even if the player touches the
// bound again.
void MapBound::Raise() { std::exchange(Trigger, {})(boundType); }

void MapBound::SetState(bool isActive, bool force) {
    // Without this, a wall closed again within 2 seconds of opening would still be hidden by the
    // old timer.
    hiding.Stop();
    if (isActive) box->SetEnabled(true);
    if (force) return SetActive(isActive);
    auto* gate = Object().GetInChildren<SkeletonAnimation>();
    if (isActive) {
        SetActive(true);
        if (gate) {
            gate->SetAnimation(0, "close", false);
            gate->AddAnimation(0, "idle", true);
        }
        Fade(1, 0);
    } else if (IsActive()) {
        // The way is free at once, while the object stays for 2 seconds so that the dissolve of 1
        // second can finish.
        box->SetEnabled(false);
        if (gate) gate->SetAnimation(0, "open", false);
        GameSound::PlaySound(sound, 1, Position());
        Fade(0, 1);
        hiding = Delay(2, {this, &MapBound::Hide});
    }
}

// dissolve 1 is the hidden end and 0 the visible one: closing runs from 1 to 0, opening from 0 to
// 1.
void MapBound::Fade(float from, float to) {
    if (!canShowEffect) return;
    for (Visual& visual : Object().GetAllInChildren<Visual>()) {
        visual.dissolve = from;
        Tween::To(visual, &Visual::dissolve, to, 1).Ease(EaseType::None);
    }
}
