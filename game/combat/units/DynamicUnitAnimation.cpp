// Animation, animation events, facing and appearance of a unit.
#include <algorithm>

#include "game/battle/BattleManager.hpp"
#include "game/battle/BattleStartData.hpp"
#include "game/battle/camera/CameraController.hpp"
#include "game/combat/GamePlayUtility.hpp"
#include "game/combat/animation/IAnimation.hpp"
#include "game/combat/animation/ShadowUnit.hpp"
#include "game/combat/units/CalculateUnitData.hpp"
#include "game/combat/units/DynamicUnit.hpp"
#include "game/core/MathUtility.hpp"
#include "game/enemies/base/TurnUnit.hpp"
#include "game/items/AccessoryItem.hpp"
#include "game/items/UnitUserData.hpp"
#include "game/records/GameData.hpp"

// ---- animation

void DynamicUnit::SetAnimation(AnimationRequest request) {
    // Both fields describe the animation that is being replaced, so they are reset before the new
    // one starts. This also happens for a stun request that the next check drops.
    indexHitstop = -1;
    cancelAnim = false;
    // A unit without a stun animation keeps the one it is playing.
    if (request.type == AnimationType::stun && !IsExistAnimation(request.type)) return;
    unitAnimation->SetAnimation(request);
    // The factor between 0.7 and 1.3 spreads the delay over 1.4 to 2.6, so units that fell
    // together do not rise in step. StandUpFromSleep checks the animation again, because another
    // one may have replaced the sleep by then.
    if (request.type == AnimationType::sleep) Invoke(&DynamicUnit::StandUpFromSleep, 2 * MathUtility::Random(0.7f, 1.3f));
}

void DynamicUnit::SetAnimationState(StateType stateType) {
    switch (stateType) {
        case StateType::Idle: return SetAnimation({AnimationType::idle, true});
        case StateType::Move:
            // A unit that already moves keeps its animation. A new request would pass through
            // SetAnimation and clear cancelAnim and indexHitstop each time.
            if (!IsAnimationMove()) SetAnimation({AnimationType::move, true});
            return;
        case StateType::Attack: return SetAnimation(AnimationType::attack);
        case StateType::Skill: return SetAnimation(AnimationType::skill);
        case StateType::Die: return SetAnimation({AnimationType::die, false, false});
        case StateType::Appear: unitAnimation->ClearTracks(); return SetAnimation(AnimationType::appear);
    }
}

// Goes straight to unitAnimation, so unlike SetAnimation it neither resets cancelAnim and
// indexHitstop nor starts the timer that ends a sleep.
void DynamicUnit::AddAnimation(const AnimationRequest& request, float delay) { unitAnimation->AddAnimation(request, delay); }
AnimationType DynamicUnit::AnimationTypeCurrent() const { return unitAnimation->animationType; }
bool DynamicUnit::IsAnimationMove() const { return GamePlayUtility::IsAnimationMove(AnimationTypeCurrent()); }
bool DynamicUnit::IsExistAnimation(AnimationType type) const { return unitAnimation->ExistAnimation(type); }
float DynamicUnit::GetAnimationTime(AnimationType type) const { return unitAnimation->GetLength(type); }

// The event's number is stored first, so that all listeners of OnTriggerAnimation can read it.
void DynamicUnit::HandleEvent(AnimationEventType type, int value) {
    HandleOnAnimationEventData(type, value);
    // The current animation is read only now. If a listener of OnAnimationEventData has switched
    // it, the new type is the one handled here.
    HandleOnAnimationEvent(AnimationTypeCurrent(), type);
}

void DynamicUnit::HandleOnAnimationEventData(AnimationEventType type, int value) {
    // These listeners run before the index fields change. They must take the number from the
    // argument, as the fields still hold the previous one.
    OnAnimationEventData(*this, type, value);
    switch (type) {
        case AnimationEventType::move: indexMove = value; break;
        case AnimationEventType::hitbox: indexHitBox = value; break;
        case AnimationEventType::end_hitbox: indexEndHitBox = value; break;
        case AnimationEventType::hitstop: indexHitstop = value; break;
        default: break;
    }
}

void DynamicUnit::HandleOnAnimationEvent(AnimationType animation, AnimationEventType type) {
    switch (type) {
        case AnimationEventType::vibranium_easy:
        case AnimationEventType::vibranium_normal:
        case AnimationEventType::vibranium_hard:
            // The level is the distance from vibranium_easy, which itself gives 0. The order of
            // these enumerators therefore sets the shake level and must be kept.
            if (auto camera = CameraController::Instance()) camera->Shake(int(type) - int(AnimationEventType::vibranium_easy));
            break;
        case AnimationEventType::cancel_anim:
            // The animation may play on after this event, but its effect on the game ends here:
            // the hitbox index is cleared and gravity works again. cancelAnim also lets
            // ControlAvailable accept a unit that is still in its hurt animation.
            indexHitBox = -1;
            SetCanGravityScale(true);
            cancelAnim = true;
            // These attacks end with the event itself. The pending endNormalAtk is stopped first,
            // so that it cannot act once EndAttack has run.
            if (GamePlayUtility::IsAnimationComboAttack(animation) || GamePlayUtility::IsAnimationChargeDashAttack(animation)) {
                endNormalAtk.Stop();
                EndAttack();
            }
            break;
        default: break;
    }
    // Listeners come last and so find the state that the cases above have left behind.
    OnTriggerAnimation(*this, type);
}

// ---- facing

bool DynamicUnit::DoLookDirection(Vector2 direction, bool force) {
    // Sets only the wanted side. The visible flip is done by UpdateRotate. The result tells
    // whether the side was accepted.
    if (!force && !CanRotate()) return false;
    SetLookSide(direction.x);
    return true;
}
void DynamicUnit::SetLookDirection(Vector2 direction, bool force) {
    // force applies to the wanted side alone. UpdateRotate still asks CanRotate, so a busy unit
    // flips only with a later call.
    DoLookDirection(direction, force);
    UpdateRotate();
}
void DynamicUnit::UpdateRotate() {
    // A lookDirection of 0 means no wanted side and keeps the current facing. With lookDirection 1
    // and a unit facing left, the sides differ and the unit flips to the right. With -1 it already
    // faces the right way and nothing is written.
    if (lookDirection != 0 && IsLeft() != (lookDirection < 0) && CanRotate()) SetFlipCharacter(lookDirection < 0);
}
// Mirrors childDirection and leaves the scale of Object() alone, because SetSize writes that one
// with a positive x and would undo the flip.
void DynamicUnit::SetFlipCharacter(bool isLeft) { childDirection->SetLocalScale({isLeft ? -1.f : 1.f, 1}); }

void DynamicUnit::UpdateFlip(DynamicUnit* target) {
    auto battle = BattleManager::Instance();
    // Without a target the unit turns to the player of the running battle. If there is no player
    // either, or the unit is dead, it keeps its facing.
    if (!target && battle) target = battle->player.Get();
    if (target && !isDead) UpdateFlip(target->Position());
}
void DynamicUnit::UpdateFlip(Vector2 position) {
    // Negative means that the position lies to the left: from x 5 to x 3 gives -2.
    float way = position.x - Position().x;
    SetLookSide(way);
    UpdateRotate();
    // Acts only if UpdateRotate has left the unit on the wrong side, for example because CanRotate
    // refused.
    DoTurn(way < 0, true);
}
void DynamicUnit::UpdateFlip(bool isLeft) {
    if (CanRotate()) SetLookSide(isLeft ? -1 : 1);
    UpdateRotate();
    DoTurn(isLeft, true);
}
void DynamicUnit::DoTurn(bool canFlipIsSkilling) {
    // canFlipIsSkilling matters only to turnUnit, which is used after CanDoTurn has agreed. Other
    // units flip at once.
    if (CanDoTurn()) turnUnit->DoTurn(canFlipIsSkilling);
    else FlipUnit();
}
void DynamicUnit::DoTurn(bool isLeft, bool canFlipIsSkilling) {
    if (IsLeft() != isLeft) DoTurn(canFlipIsSkilling);
}

bool DynamicUnit::IsFaceUnit(const DynamicUnit& unit) const {
    float away = unit.Position().x - Position().x;
    // Both comparisons are strict, so a unit at the same x is not faced from either side.
    return IsLeft() ? away < 0 : away > 0;
}

// ---- appearance

void DynamicUnit::SetRotationCharacter(float degrees) {
    // An angle of 0 passes even for an immortal unit, so one that became immortal while tilted can
    // still be set upright.
    if (midPosition && (degrees == 0 || !IsImmortal())) midPosition->SetLocalRotation(degrees);
}
void DynamicUnit::SetRotationCharacter(float start, float end, float duration) {
    if (!IsImmortal()) rotation = IERotate(start, end, duration);
}
Routine DynamicUnit::IERotate(float start, float end, float duration) {
    double begin = Clock::now;
    for (float share = 0; share < 1;) {
        // A duration of 0 or less jumps to the end and avoids the division. The cap at 1 makes the
        // last step hit the end angle exactly. From 0 to 90 degrees with a duration of 2, the
        // angle after 0.5 is 22.5.
        share = duration > 0 ? std::min(float(Clock::now - begin) / duration, 1.f) : 1;
        SetRotationCharacter(Lerp(start, end, share));
        co_await NextFrame();
    }
    Delay(2, {this, [](DynamicUnit& self) { self.SetRotationCharacter(0); }});
}

void DynamicUnit::SetSkin(const std::string& name) {
    skinName = name;
    if (!GamePlayUtility::IsHero(unitType)) {
        // An empty name leaves the skin of a non-hero as it is.
        if (!skinName.empty()) unitAnimation->SetSkin(skinName);
        return;
    }
    UnitUserData& user = unitData->UserData();
    GameMode gameMode = BattleStartData::Instance().gameMode;
    if (gameMode == GameMode::TryHero)
        return unitAnimation->SetSkin(UnitUserData::GetCostumeSkin(0), user.GetWeaponSkin(0, false));
    // Replaces the name passed in: id 3 gives "weapon_set/weapon_set_3". This has to come before
    // isOwnWeapon is worked out, which then is false, so the set's skin is shown as the weapon.
    if (gameMode == GameMode::EquipmentTrial)
        skinName = fmt::format("weapon_set/weapon_set_{}", GameData::Instance().setIdEquipmentTrial);
    // An empty name and "skin_0" both select the skin of the worn weapon. Other names are used as
    // the weapon skin themselves, while the costume comes from the user data either way.
    bool isOwnWeapon = skinName.empty() || skinName == "skin_0";
    // Takes the weapon from the unit's own data, since an arena opponent does not wear the player's weapon.
    const CalculateUnitData::Equipments& gear = unitData->Equiped();
    auto weapon = std::ranges::find(gear, EquipmentType::Weapon, [](auto& piece) { return piece->EquipmentType(); });
    // Stays null for a hero without a weapon, so GetWeaponSkin has to accept null.
    const AccessoryItem* worn = weapon == gear.end() ? nullptr : weapon->get();
    unitAnimation->SetSkin(user.GetCostumeSkin(), isOwnWeapon ? user.GetWeaponSkin(worn) : skinName);
}

// Shows or hides the shadow. A walking unit loses its shadow at an edge, and then takes its jump pose.
void DynamicUnit::SetActiveShadow(bool isActive) {
    if (shadow) shadow->SetActive(isActive);
    if (!isActive && IsAnimationMove()) SetAnimation({AnimationType::jump_middle, true});
}

void DynamicUnit::SetOrderLayer(int sortingOrder, float timeAutoDefaultOrderLayer) {
    unitAnimation->animator->order = sortingOrder;
    // A negative time makes the order permanent by storing it as the default. The reset started
    // below then writes the same value again. With a time of 1 instead, the unit returns to its
    // earlier default after that delay.
    if (timeAutoDefaultOrderLayer < 0) defaultSortingOrder = sortingOrder;
    autoSortingOrder = Delay(timeAutoDefaultOrderLayer, {this, &DynamicUnit::SetDefaultOrderLayer});
}
void DynamicUnit::SetDefaultOrderLayer() { unitAnimation->animator->order = defaultSortingOrder; }

void DynamicUnit::SetSize(float size, bool playAnim) {
    // Without this, a running resize would go on writing its own scale over the new one.
    sizing.Stop();
    if (playAnim) sizing = IESetSize(size);
    else Object().SetLocalScale({size, size});
}
Routine DynamicUnit::IESetSize(float size) {
    float start = Size();
    double begin = Clock::now;
    for (float share = 0; share < 1;) {
        co_await NextFrame();
        // There is no duration parameter, as the elapsed time itself is the share and the change
        // takes a time of 1. From size 1 to 1.5, the scale at 0.4 is 1.2.
        share = std::min(float(Clock::now - begin), 1.f);
        Object().SetLocalScale(Vector2(1, 1) * Lerp(start, size, share));
    }
}
