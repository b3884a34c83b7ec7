#include "game/enemies/base/AddTargetGroupUnit.hpp"

#include "game/battle/BattleStartData.hpp"
#include "game/battle/CameraController.hpp"
#include "game/combat/units/DynamicUnit.hpp"
#include "game/config/GameMode.hpp"

REGISTER(AddTargetGroupUnit);

constexpr int bossSlot = 1;  // the hero stands in the first

void AddTargetGroupUnit::OnCreate(Hook) {
    DynamicUnit& unit = *Get<DynamicUnit>();
    unit.OnAppearEnd += {this, &AddTargetGroupUnit::HandleOnOnAppearEnd};
    unit.OnDead += {this, &AddTargetGroupUnit::RemoveUnitInTarget};
}

void AddTargetGroupUnit::HandleOnOnAppearEnd() {
    GameMode mode = BattleStartData::Instance().gameMode;
    bool isCampaign = mode == GameMode::Campaign || mode == GameMode::EquipmentTrial;
    if ((isCampaign || !OnlyCampaign) && Get<DynamicUnit>()->classType != UnitClassType::Normal) AddUnitToTarget();
}

void AddTargetGroupUnit::AddUnitToTarget() {
    auto camera = CameraController::Instance();
    if (!camera) return;
    camera->SetTarget(&Object(), bossSlot);
    camera->SetTargetRadius(bossSlot, radius);
    camera->SetTargetWeight(bossSlot, weight);
}
// Another boss may have taken his place there.
void AddTargetGroupUnit::RemoveUnitInTarget() {
    auto camera = CameraController::Instance();
    if (camera && camera->near->Target(bossSlot).object == &Object()) camera->SetTarget(nullptr, bossSlot);
}
