/*
 * Shows a unit's health and shield in a bar that follows it. OnApply subscribes to the victim's
 * events; a change of health, shield or visibility then starts tweens towards the new fractions,
 * and Show turns the bar on and restarts the wait until it hides. The position comes from the feet
 * and the capsule, independently of these events.
 */
#include "game/combat/health/HealthBarEffect.hpp"

#include "engine/physics/CapsuleCollider.hpp"
#include "engine/tween/Tween.hpp"
#include "game/combat/animation/IAnimation.hpp"
#include "game/combat/units/DynamicUnit.hpp"

REGISTER(HealthBarEffect);

void HealthBarEffect::OnApply(Hook) {
    // The bar starts hidden and stays so until a change reaches Show.
    AutoHide();
    Object().SetLocalScale({1, 1});
    if (allyFill && effectData.victim->teamType == TeamType::Ally) bar->healthFill = allyFill;
    effectData.victim->OnStatChange += {this, &HealthBarEffect::HandleOnStatChange};
    effectData.victim->OnVisibleChange += {this, &HealthBarEffect::HandleOnVisibleChange};
}

void HealthBarEffect::HandleOnStatChange(DynamicUnit& unit, StatType type, float, float) {
    if (type == StatType::Health) UpdateHealthBar(unit.Health(), unit.MaxHealth());
    // The shield is measured against maximum health too: 50 shield on a unit with 200 maximum
    // health fills a quarter of the bar.
    if (type == StatType::Shield) UpdateShieldBar(unit.Shield(), unit.MaxHealth());
}
void HealthBarEffect::HandleOnVisibleChange(DynamicUnit& unit, bool) { UpdateHealthBar(unit.Health(), unit.MaxHealth()); }

static float BarFraction(float value, float maxHealth) { return maxHealth > 0 ? Clamp(value / maxHealth, 0, 1) : 0; }

void HealthBarEffect::UpdateHealthBar(float health, float maxHealth) {
    if (!IsActive() || effectData.victim->IsInStandby()) return;
    float fraction = BarFraction(health, maxHealth);
    Tween::To(*bar, &HealthBarView::health, fraction, timeFadeFore).Ease(EaseType::None);
    // The delay leaves the lost part visible: after a drop from 80 to 50 of 100, it still reaches
    // 0.8 while health moves to 0.5.
    Tween::To(*bar, &HealthBarView::lost, fraction, timeFadeBack).Ease(EaseType::None).After(timeDelayBack);
    Show();
}
void HealthBarEffect::UpdateShieldBar(float shield, float maxHealth) {
    Tween::To(*bar, &HealthBarView::shield, BarFraction(shield, maxHealth), timeFadeFore).Ease(EaseType::None);
    Show();
}

void HealthBarEffect::Show() {
    bar->SetEnabled(true);
    if (!CanAutoHide()) return;
    // Each change cancels the pending hide, so a bar under steady hits stays up.
    CancelInvoke(&HealthBarEffect::AutoHide);
    Invoke(&HealthBarEffect::AutoHide, timeDelayHide);
}

// The height of the unit's feet. A leap that is part of an animation lifts the figure, but not the unit.
float HealthBarEffect::Feet() const {
    const DynamicUnit& unit = *effectData.victim;
    const SkeletonAnimation& figure = *unit.unitAnimation->animator;
    int bone = ground.In(figure.Data());
    return bone < 0 ? unit.Position().y : figure.PlaceOf(bone).origin.y;
}

// The head moves with the animation, so the height of the capsule is used instead.
void HealthBarEffect::UpdatePosition() {
    const DynamicUnit& victim = *effectData.victim;
    auto* body = victim.Get<CapsuleCollider>();
    // Without a capsule the bar sits at the feet plus the offset. With feet at 1, a capsule height
    // of 2, Size 1.5 and the default offset, its height is 1 + 3 + 0.05 = 4.05.
    float height = body ? body->size.y : 0;
    SetPosition(Vector2(victim.Position().x, Feet() + height * victim.Size()) + positionOffset);
}
