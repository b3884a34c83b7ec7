/*
 * Turns a unit in three steps: DoTurn switches its AI off and starts the animation, the event
 * "flip" mirrors it, and a timer of the animation's length switches the AI on again. isTurning
 * tells whether the mirroring is still due when another animation takes over.
 */
#include "game/enemies/base/TurnUnit.hpp"

#include "game/combat/GamePlayUtility.hpp"
#include "game/combat/animation/IAnimation.hpp"
#include "game/combat/units/DynamicUnit.hpp"

REGISTER(TurnUnit);

void TurnUnit::OnInit(Hook) {
    unit = Get<DynamicUnit>();
    unit->OnTriggerAnimation += {this, &TurnUnit::HandleOnTriggerAnimation};
    unit->unitAnimation->OnAnimationTypeChange += {this, &TurnUnit::HandleOnAnimationTypeChange};
}

void TurnUnit::HandleOnTriggerAnimation(DynamicUnit& unit, AnimationEventType eventType) {
    if (eventType != AnimationEventType::flip || GamePlayUtility::IsAnimationParalyze(unit.AnimationTypeCurrent())) return;
    unit.FlipUnit();
    isTurning = false;
}

// If an attack or skill interrupts the turn, the unit flips at once. Otherwise it would strike in the wrong direction.
void TurnUnit::HandleOnAnimationTypeChange() {
    if (!std::exchange(isTurning, false)) return;
    if (!unit->IsAnimTag(AnimationTagType::attack) && !unit->IsAnimTag(AnimationTagType::skill)) return;
    unit->FlipUnit();
    endTurn.Stop();
    // The timer has just been stopped, so the AI must be switched on here.
    EndTurn();
}

void TurnUnit::DoTurn(bool canFlipIsSkilling) {
    if (unit->IsFaceTarget()) return;
    if (!unit->IsExistAnimation(AnimationType::turn) || unit->IsSkilling()) {
        if (canFlipIsSkilling) unit->FlipUnit();
        return;
    }
    if (unit->IsAnimation(AnimationType::turn)) return;
    unit->SetCanAI(false);
    unit->SetAnimation(AnimationType::turn);
    // Set after SetAnimation, since HandleOnAnimationTypeChange clears the flag if the change is
    // reported during that call.
    isTurning = true;
    endTurn = Delay(unit->GetAnimationTime(AnimationType::turn), {this, &TurnUnit::EndTurn});
}
void TurnUnit::EndTurn() { unit->SetCanAI(true); }
