#include "game/enemies/base/AddTargetGroupUnit.hpp"

#include "game/battle/BattleStartData.hpp"
#include "game/battle/camera/CameraController.hpp"
#include "game/combat/units/DynamicUnit.hpp"
#include "game/config/GameMode.hpp"

REGISTER(AddTargetGroupUnit);

constexpr int bossSlot = 1;  // in the camera's target group, whose slot 0 holds the hero

void AddTargetGroupUnit::OnCreate(Hook) {
    DynamicUnit& unit = *Get<DynamicUnit>();
    unit.OnAppearEnd += {this, &AddTargetGroupUnit::HandleOnOnAppearEnd};
    unit.OnDead += {this, &AddTargetGroupUnit::HandleOnDie};
}

static bool IsCampaignFraming() {
    GameMode mode = BattleStartData::Instance().gameMode;
    return mode == GameMode::Campaign || mode == GameMode::EquipmentTrial;
}

void AddTargetGroupUnit::HandleOnOnAppearEnd() {
    if ((IsCampaignFraming() || !OnlyCampaign) && Get<DynamicUnit>()->classType != UnitClassType::Normal) AddUnitToTarget();
}

// Does nothing in the campaign, where the camera keeps the dying boss in view.
void AddTargetGroupUnit::HandleOnDie() {
    if (OnlyCampaign && !IsCampaignFraming() && isRemoveOnDie && Get<DynamicUnit>()->classType != UnitClassType::Normal)
        RemoveUnitInTarget();
}

void AddTargetGroupUnit::AddUnitToTarget() {
    auto camera = CameraController::Instance();
    if (!camera) return;
    camera->SetTarget(&Object(), bossSlot);
    camera->SetTargetRadius(bossSlot, radius);
    camera->SetTargetWeight(bossSlot, weight);
}
// Removes this boss from the camera's slot, unless another boss has taken it over.
void AddTargetGroupUnit::RemoveUnitInTarget() {
    auto camera = CameraController::Instance();
    if (camera && camera->near->Target(bossSlot).object == &Object()) camera->SetTarget(nullptr, bossSlot);
}
