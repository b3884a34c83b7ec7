// Stands in for what is still to be written: whoever writes a file takes its lines out of here.
#include "game/combat/BaseEffect.hpp"
#include "game/combat/ChangeColorUnit.hpp"
#include "game/combat/DynamicEffect.hpp"
#include "game/combat/DynamicUnit.hpp"
#include "game/combat/GamePlayUtility.hpp"
#include "game/combat/HUDTextManager.hpp"
#include "game/combat/ShadowUnit.hpp"
#include "game/combat/UnitAnimation.hpp"
#include "game/combat/UnitCollision.hpp"
#include "game/combat/UnitDash.hpp"
#include "game/combat/UnitJump.hpp"
#include "game/combat/UnitMoveSkill.hpp"
#include "game/combat/UnitMoveSkillPhysic.hpp"
#include "game/combat/UnitMovement.hpp"
#include "game/combat/UnitSkill.hpp"

// ---- IAnimation.cpp, UnitAnimation.cpp
void IAnimation::Init() { RunHook(Hook::Init); }
void IAnimation::OnInit(Hook) {}
void IAnimation::OnDisable(Hook) {}
// Drops the whole request, its onComplete included, so code that waits for that callback gets no
// call from here.
void IAnimation::SetAnimation(const AnimationRequest&) {}
void IAnimation::AddAnimation(const AnimationRequest&, float) {}
void IAnimation::ClearTracks() {}
// Denies every type, and GetLength agrees with it by returning 0: a wait for that length is over
// at once.
bool IAnimation::ExistAnimation(AnimationType) const { return false; }
float IAnimation::GetLength(AnimationType) const { return 0; }
void IAnimation::SetSkin(const std::string&) {}
void IAnimation::HandleOnStart(const TrackEntry&) {}
// Makes no object. A caller has to test the result for null before using it, here and in the
// UnitAnimation version.
SceneObject* IAnimation::PlayFX(const std::string&, const std::string&) { return nullptr; }
SceneObject* UnitAnimation::PlayFX(const std::string&, const std::string&) { return nullptr; }
void UnitAnimation::OnCreate(Hook) {}
void UnitAnimation::OnInit(Hook) {}
void UnitAnimation::HandleOnStart(const TrackEntry&) {}

// ---- UnitCollision.cpp
void UnitCollision::OnSetReference(Hook) {}
void UnitCollision::OnCreate(Hook) {}

// ---- IMovement.cpp and the drivers
void IMovement::Move(Vector2, float, MoveComplete) {}
// Calls nobody. IMovement::Move and the Move of each driver below also discard their MoveComplete,
// so whoever starts a move hears nothing of its end from them.
void IMovement::InvokeMoveFinish(bool) {}
void IMovement::Settle() {}
void IMovement::OnInit(Hook) {}
void UnitMovement::OnUpdate(Hook) {}
void UnitMovement::Settle() {}
// Returns 0 whatever the state of the movement; OnUpdate above does not ask for it.
float UnitMovement::CalculateMove() const { return 0; }
void UnitJump::Move(Vector2, float, MoveComplete) {}
void UnitJump::OnUpdate(Hook) {}
void UnitDash::Move(Vector2, float, MoveComplete) {}
void UnitDash::DashAttack() {}
void UnitDash::Settle() {}
void UnitDash::OnInit(Hook) {}
void UnitDash::OnUpdate(Hook) {}
void UnitMoveSkill::Move(Vector2, float, MoveComplete) {}
void UnitMoveSkill::OnUpdate(Hook) {}
void UnitMoveSkillPhysic::OnUpdate(Hook) {}
void UnitMoveSkillPhysic::Settle() {}

// ---- looks
void ChangeColorUnit::ChangeStartEffect() {}
void ShadowUnit::FadeHide() {}

// ---- ISkill.cpp, ISkillActive.cpp, UnitSkill.cpp
void ISkill::CalculateCooldown() {}
void ISkillActive::CancelSkill() {}
// Refuses in every state, cooldown or not, which agrees with UnitSkill::SkillActiveReady finding
// nothing.
bool ISkillActive::GetCanSkill() const { return false; }
void UnitSkill::SetData(CalculateUnitData&, bool) {}
void UnitSkill::Init() {}
void UnitSkill::OnCreate(Hook) {}
// Null means that no active skill is ready, so the result must be tested before use.
ISkillActive* UnitSkill::SkillActiveReady() const { return nullptr; }

// ---- IEffect.cpp, IBullet.cpp, HUDTextManager.cpp
void IEffect::SetData(const EffectData&) {}
void IEffect::Init() {}
void IEffect::Dispose() {}
void IEffect::PushToPool() {}
void IEffect::UpdatePosition() {}
void IEffect::OnSetData(Hook) {}
// Does nothing at this level. Effects such as ImmortalEffect and RootedEffect do their work in an
// OnApply of their own.
void IEffect::OnApply(Hook) {}
// Keeps nothing of the data, and neither Init nor the hooks below set anything up from it.
void IBullet::SetData(const BulletData&) {}
void IBullet::Init() {}
void IBullet::Dispose() {}
void IBullet::PushToPool() {}
void IBullet::HandleOnEnter(Collider&) {}
void IBullet::HandleOnExit(Collider&) {}
void IBullet::OnSetReference(Hook) {}
void IBullet::OnCreate(Hook) {}
void IBullet::OnInit(Hook) {}
void HUDTextManager::ShowText(const std::string&, Vector2, const std::string&) {}

// ---- GamePlayUtilityPlaces.cpp
Vector2 GamePlayUtility::CalculateAttackPosition(Vector2 currentPosition, Vector2, float) { return currentPosition; }
// Reports every position as free, whatever the unit.
bool GamePlayUtility::IsCollisionObstacleAndGround(const DynamicUnit&, Vector2) { return false; }
// No distance is ever valid, not even 0, so a unit that waits for a yes before it attacks goes on
// waiting.
bool GamePlayUtility::IsValidDistanceAttack(const DynamicUnit&, const DynamicUnit&, float) { return false; }
// Returns the centre itself, without any spread: (3, 1) stays (3, 1) for all ranges.
Vector2 GamePlayUtility::RandomPosition(Vector2 position, float, float) { return position; }
// Does not look at the unit: a direction of (1, 0) stays (1, 0) even if the unit faces left.
Vector2 GamePlayUtility::VectorFollowFaceUnit(const DynamicUnit&, Vector2 direction) { return direction; }
