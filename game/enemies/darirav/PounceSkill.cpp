/*
 * Pins a hero with a leaping bite and frees him again. PlaySkill takes the AI and arms one pin,
 * OnHitBox uses it up, and MaulIfBitten starts the further bites and the timer for Release. A
 * cancelled pounce goes through Release too, so the hero and the AI are freed on that path as
 * well.
 */
#include "game/enemies/darirav/PounceSkill.hpp"

#include "game/combat/units/DynamicUnit.hpp"

bool PounceSkill::IsUsable() const { return unit->isGrounded; }
float PounceSkill::GetTimeOut() const { return ISkillActive::GetTimeOut() + unit->GetAnimationTime(Mauling()); }

void PounceSkill::PlaySkill(Vector2 aim) {
    ISkillActive::PlaySkill(aim);
    unit->UpdateFlip();
    unit->SetCanAI(false);
    hasTakenAI = canSkill2 = true;
}

void PounceSkill::Leap() { leap = unit->MoveUnitX(unit->GetCustomUnitPosition(distance, 0), time); }

void PounceSkill::OnHitBox(DynamicUnit& victim) {
    victim.TakeDamage({totalDamage(), DamageType::Physic, AttackType::Skill_2, unit});
    // canSkill2 is tested last, so a hit on someone else does not use up the pin. A hero in the
    // air does use it up, but is knocked instead.
    if (!IsPlayAnimation() || &victim != Player() || !std::exchange(canSkill2, false)) return;
    victim.SetFlipCharacter(!unit->IsLeft());
    if (!victim.isGrounded) return DoKnock(victim, 0);
    pinned = victim;
    victim.SetIsHolding(true,
                        {.transformHolding = unit->midPosition,
                         .holdingOffsetX = 2 * unit->Direction().x,
                         .isCheckObstacleAndGround = true,
                         .animationType = AnimationType::knock_landing});
}

void PounceSkill::MaulIfBitten() {
    if (!isHitBox) return;
    unit->SetAnimation(Mauling());
    release = Delay(1, {this, &PounceSkill::Release});
}

void PounceSkill::Release() {
    // The hold may have ended during the wait; then the hero must not be made to stand up again.
    if (pinned && pinned->isHolding) {
        pinned->SetIsHolding(false);
        pinned->SetAnimation(AnimationType::stand_up);
    }
    pinned = nullptr;
    GiveBackAI();
}

void PounceSkill::GiveBackAI() {
    // Several paths may call this in one pounce; the exchange lets the first one act.
    if (std::exchange(hasTakenAI, false)) unit->SetCanAI(true);
}

// Also releases a pinned hero, who would otherwise lie there until the time limit of the hold.
void PounceSkill::OnCancel(Hook) {
    leap.Stop();
    release.Stop();
    Release();
}
