#include "game/enemies/base/TurnUnit.hpp"

#include "game/combat/GamePlayUtility.hpp"
#include "game/combat/units/DynamicUnit.hpp"

REGISTER(TurnUnit);

void TurnUnit::OnInit(Hook) {
    unit = Get<DynamicUnit>();
    unit->OnTriggerAnimation += {this, &TurnUnit::HandleOnTriggerAnimation};
}

void TurnUnit::HandleOnTriggerAnimation(DynamicUnit& unit, AnimationEventType eventType) {
    if (eventType == AnimationEventType::flip && !GamePlayUtility::IsAnimationParalyze(unit.AnimationTypeCurrent()))
        unit.FlipUnit();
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
    Delay(unit->GetAnimationTime(AnimationType::turn), {this, &TurnUnit::EndTurn});
}
void TurnUnit::EndTurn() { unit->SetCanAI(true); }
