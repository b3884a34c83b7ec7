/*
 * Moves a sword hero along with its ground combo and shoves the enemies it hits. Animation events
 * choose the step and ask for a push, whose length comes from one table before the blade has
 * touched a unit and from another afterwards. Hit box contacts record that touch, which lasts into
 * later steps until the combo's first attack clears it.
 */
#include "game/heroes/base/BaseSwordHero.hpp"

#include "engine/physics/Body.hpp"

REGISTER(BaseSwordHero);

// The step's index in the ground combo; -1 for other animations.
static int GroundStepOf(AnimationType stroke) {
    using enum AnimationType;
    // Needs attack_1 to attack_3 to be consecutive in the enum: attack_2 gives 1 + 1 = 2.
    return stroke == attack ? 0 : stroke >= attack_1 && stroke <= attack_3 ? 1 + int(stroke) - int(attack_1) : -1;
}

void BaseSwordHero::SetAnimation(AnimationRequest request) {
    if (request.type == attack) hitboxComboAttack = -1;
    BaseHero::SetAnimation(std::move(request));
}

void BaseSwordHero::HandleOnAnimationEvent(AnimationType type, AnimationEventType event) {
    // At "cancel_anim" this may already start the next step, while type still names the stroke
    // that raised the event.
    BaseHero::HandleOnAnimationEvent(type, event);
    if (int step = GroundStepOf(type); step >= 0) comboAttackIndex = step;
    if (event == AnimationEventType::move_combo) AddMoveComboAttack(comboAttackIndex, false);
    if (event == AnimationEventType::move_combo_back) AddMoveComboAttack(comboAttackIndex, true);
}

std::optional<float> BaseSwordHero::GetComboPush(int index, bool isMoveBack) const {
    if (index < 0 || size_t(index) >= std::min(moveComboAttacks.size(), moveComboAttackHitboxs.size())) return {};
    float free = moveComboAttacks[size_t(index)], afterContact = moveComboAttackHitboxs[size_t(index)];
    // Both entries must be positive, although only one is used; a 0 in either table turns off the
    // step's push.
    if (free <= 0 || afterContact <= 0) return {};
    float push = hitboxComboAttack < 0 ? free : CanGetHitEnemy ? afterContact : 0;
    return isMoveBack ? -push : push;
}

void BaseSwordHero::AddMoveComboAttack(int index, bool isMoveBack) {
    if (std::optional<float> push = GetComboPush(index, isMoveBack)) MoveComboAtk({*push, 0});
}

void BaseSwordHero::MoveComboAtk(Vector2 direction) {
    if (comboAttackIndex < 0 || size_t(comboAttackIndex) >= moveComboSpeed.size()) return;
    DoMoveSkill(GetCustomUnitPosition(direction.x, 0), moveComboSpeed[size_t(comboAttackIndex)]);
}

void BaseSwordHero::HandleOnHitBoxTrigger(DynamicUnit& attacker, DynamicUnit& victim, Collider& collider) {
    BaseHero::HandleOnHitBoxTrigger(attacker, victim, collider);
    CanGetHitEnemy = false;
    // Read after the base call, which may have switched to attack_block.
    hitboxComboAttack = GroundStepOf(AnimationTypeCurrent());
    if (hitboxComboAttack < 0 || victim.isDead) return;
    CanGetHitEnemy = !victim.Immune();
    if (hitboxComboAttack >= int(moveComboAttackHitboxs.size())) return;
    float speed = moveComboAttackHitboxs[size_t(hitboxComboAttack)], mass = victim.myRigid->mass;
    // The push entry also sets the knock: entry 3 and mass 2 give a factor of 2 * 2 * 3 = 12.
    victim.DoKnockBase(*this, Direction() * (mass * mass * speed), KnockoutType::KnockBack_Normal, 1);
}

void BaseSwordHero::DriveDown(DynamicUnit& victim, float strengthX, float strengthY) const {
    // With Direction() at (1, 0), the force points diagonally down, about (0.71, -0.71).
    victim.AddForceOtherUnitXY((Vector2(0, -1) + Direction()).Normalized(), strengthX, strengthY);
}
