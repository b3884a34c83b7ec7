#include "game/combat/UnitAnimation.hpp"

REGISTER(UnitAnimation);

void UnitAnimation::OnCreate(Hook) {}
void UnitAnimation::OnInit(Hook) {}
void UnitAnimation::HandleOnStart(const TrackEntry& entry) { IAnimation::HandleOnStart(entry); }
SceneObject* UnitAnimation::PlayFX(const std::string&, const std::string&) { return nullptr; }
