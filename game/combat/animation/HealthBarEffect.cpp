/*
 * Ties a health bar to the unit that carries the effect. Applying it hides the bar and subscribes
 * to the unit's stat changes. A change of health or shield moves the bar's shares by tweens and
 * shows the bar, and each Show restarts the countdown to Hide unless the power gauge is in use.
 */
#include "game/combat/animation/HealthBarEffect.hpp"

#include "engine/physics/CapsuleCollider.hpp"
#include "engine/tween/Tween.hpp"
#include "game/combat/GamePlayUtility.hpp"
#include "game/combat/units/DynamicUnit.hpp"

REGISTER(HealthBarEffect);

void HealthBarEffect::OnApply(Hook) {
    Hide();
    Object().SetLocalScale({1, 1});
    if (effectData.victim->teamType == TeamType::Ally) bar->color = allyColor;
    effectData.victim->OnStatChange += {this, &HealthBarEffect::HandleOnStatChange};
}

void HealthBarEffect::HandleOnStatChange(DynamicUnit& unit, StatType type, float, float) {
    bool isHealth = type == StatType::Health;
    if ((!isHealth && type != StatType::Shield) || GamePlayUtility::IsAnimationApearStandBy(unit.AnimationTypeCurrent())) return;
    // 30 of 120 health gives 0.25. The shield is measured against maximum health too, and a
    // maximum of 0 gives an empty bar.
    float share = unit.MaxHealth() > 0 ? std::max((isHealth ? unit.Health() : unit.Shield()) / unit.MaxHealth(), 0.f) : 0;
    Tween::To(*bar, isHealth ? &HealthBarView::health : &HealthBarView::shield, share, timeFadeFore).Ease(EaseType::None);
    if (isHealth) Tween::To(*bar, &HealthBarView::lost, share, timeFadeBack).Ease(EaseType::None).After(timeDelayBack);
    Show();
}

void HealthBarEffect::Show() {
    bar->SetEnabled(true);
    // Without this, a Hide pending from an earlier change would close the bar too soon.
    CancelInvoke(&HealthBarEffect::Hide);
    if (bar->power < 0) Invoke(&HealthBarEffect::Hide, timeDelayHide);
}

void HealthBarEffect::SetPower(float share) {
    bar->power = share;
    Show();
}
void HealthBarEffect::SetActivePower(bool isActive) {
    SetPower(isActive ? 0 : -1);
    // SetPower has just shown the bar, so switching the gauge off must hide it again.
    if (!isActive) Hide();
}

// It does not nod along with the head.
void HealthBarEffect::UpdatePosition() {
    const DynamicUnit& victim = *effectData.victim;
    auto* body = victim.Get<CapsuleCollider>();
    float top = body ? body->offset.y + body->size.y / 2 : 0;  // of who hangs that is far up
    SetPosition(victim.Position() + Vector2(0, top * victim.Size()) + positionOffset);
}
