/*
 * Plays the boss's entrance, combo and grab. SetAnimation turns a plain attack into combo_attack;
 * the events of that animation then set indexAttack and isHoldEvent, and the hit handler reads
 * both to choose damage, knock or grab. A grabbed hero hangs on "hold" and is remembered in
 * grabbed, so that a change of animation can free him if the boss is interrupted. The throne is
 * optional, so the code that uses it later first tests playUnitDisable.
 */
#include "game/enemies/darirav/DariravTheViciousImperator.hpp"

#include "engine/core/Templates.hpp"
#include "game/battle/BattleManager.hpp"
#include "game/battle/map/SpawnUnitData.hpp"
#include "game/combat/GamePlayUtility.hpp"
#include "game/enemies/darirav/AddBoneFollower.hpp"

REGISTER(DariravTheViciousImperator);

// ---- entrance

void DariravTheViciousImperator::OnSetReference(Hook) { AddBoneFollower(Object(), "hold"); }

void DariravTheViciousImperator::OnInit(Hook) {
    // Found before the early return, because the grab needs it on spawns without a throne too.
    positionHoldAttack = Object().Find("hold");
    auto battle = BattleManager::Instance();
    if (!battle || !playUnitDisableTemplate || !spawnData || spawnData->appearType != AppearType::Type_2) return;
    // The copy goes to the battle's object, not to the boss, so its place and its facing must be
    // set separately.
    playUnitDisable = Templates::Copy(*playUnitDisableTemplate, battle->Object());
    playUnitDisable->SetPosition(Position());
    SetFlipCharacter(IsLeft());
}

void DariravTheViciousImperator::HandleOnAppearEnd() {
    if (playUnitDisable) playUnitDisable->ShowFX();
}

void DariravTheViciousImperator::SetFlipCharacter(bool isLeft) {
    BossEnemy::SetFlipCharacter(isLeft);
    if (playUnitDisable) playUnitDisable->Object().SetLocalScale({isLeft ? -1.f : 1.f, 1});
}

void DariravTheViciousImperator::SetAnimation(AnimationRequest request) {
    if (request.type == attack) {
        indexAttack = 0;
        request.type = combo_attack;
    } else if (request.type == appear_end) {
        if (playUnitDisable) playUnitDisable->SetAnimation(appear_end, false);
        // Replaces a callback that the caller may have put in the request.
        request.onComplete = {this, &DariravTheViciousImperator::HandleOnAppearEnd};
    } else if (request.type == appear) {
        UpdateFlip();
    }
    // Death and paralysis release the hero by themselves. At any other animation except the slam, the boss drops the hero here.
    if (isDead || GamePlayUtility::IsAnimationParalyze(request.type)) grabbed = nullptr;
    // The slam keeps the hero in hand; its skill lets him go at the event end_hitbox.
    if (request.type != skill_3_2) DropHero();
    BossEnemy::SetAnimation(std::move(request));
}

// Does not call the base class, which would also clear the target and end the animation.
void DariravTheViciousImperator::CancelAttack(bool) {
    CancelAllSkill();
    StopMoveNormal();
    OnCancelAttack(*this);
}

// ---- the combo

void DariravTheViciousImperator::HandleOnAnimationEvent(AnimationType type, AnimationEventType event) {
    BossEnemy::HandleOnAnimationEvent(type, event);
    if (IsAnimation(combo_attack)) HandleOnComboEvent(event);
}

void DariravTheViciousImperator::HandleOnComboEvent(AnimationEventType event) {
    switch (event) {
        case AnimationEventType::attack: indexAttack = 0; break;
        case AnimationEventType::attack_1: indexAttack = 1; break;
        case AnimationEventType::attack_2: indexAttack = 2; break;
        case AnimationEventType::attack_3: indexAttack = 3; break;
        case AnimationEventType::move_attack_1: AddForceUnit(GamePlayUtility::VectorFollowFaceUnit(*this, moveAttack1), 1); break;
        case AnimationEventType::move_attack_2:
            // Turns before the push, since the push follows his facing.
            UpdateFlip();
            AddForceUnit(GamePlayUtility::VectorFollowFaceUnit(*this, moveAttack2), 1);
            break;
        case AnimationEventType::hold_on: isHoldEvent = true; break;
        // Reads and closes the grab window in one step. A hold_off without a hold_on before it
        // passes false, so the hero is let go but not thrown.
        case AnimationEventType::hold_off: ThrowHero(knockAttack3, std::exchange(isHoldEvent, false)); break;
        case AnimationEventType::end_hitbox:
            if (indexEndHitBox == 1 && Player()) KnockDownIfFlying(*Player());
            break;
        default: break;
    }
}

void DariravTheViciousImperator::HandleOnHitBoxTrigger(DynamicUnit& attacker, DynamicUnit& victim, Collider& collider) {
    if (victim.teamType == TeamType::Ally && IsAnimation(combo_attack)) HitWithCombo(victim);
    BossEnemy::HandleOnHitBoxTrigger(attacker, victim, collider);
}

void DariravTheViciousImperator::HitWithCombo(DynamicUnit& victim) {
    // With a Damage() of 100, the four steps deal 100, 100, 100 and 170.
    victim.TakeDamage({Damage() * (indexAttack == 3 ? 1.7f : 1), DamageType::Physic, AttackType::ComboNormal, this, true});
    if (indexAttack <= 1) {
        victim.DoKnockBase(*this, AwayFromMe(victim, indexAttack == 0 ? knockAttack1 : knockAttack2),
                           KnockoutType::KnockBack_Normal, 1);
    } else if (indexAttack == 2) {
        // Outside the window the third step does damage without a knock.
        if (isHoldEvent) GrabHero(victim);
    } else {
        victim.FlipUnit();
        victim.DoKnockBase(*this, AwayFromMe(victim, knockAttack4), KnockoutType::Knock_Curve_Normal, 1);
    }
}

// ---- the grab

Vector2 DariravTheViciousImperator::AwayFromMe(const DynamicUnit& victim, Vector2 force) const {
    // With a force of {3, 2}, a victim at x 4 and the boss at 6, the result is {-3, 2}. At equal x
    // the force keeps its sign.
    return {victim.Position().x < Position().x ? -force.x : force.x, force.y};
}

void DariravTheViciousImperator::GrabHero(DynamicUnit& victim) {
    // ThrowHero finds the held unit through Player(), so no other ally may be held.
    if (&victim != Player()) return;
    victim.StopMoveAll();
    victim.StopIECanEndAnimJump();
    victim.FlipUnit();
    victim.SetIsHolding(true, {.transformHolding = positionHoldAttack, .isCheckObstacleAndGround = true});
    // The hold can fail to take effect; then the hero must not be recorded as grabbed.
    if (!victim.isHolding) return;
    grabbed = victim;
    victim.SetRotationCharacter(0, victim.IsLeft() ? -45.f : 45.f, 0.5f);
}

void DariravTheViciousImperator::ThrowHero(Vector2 force, bool isGrabbing) {
    DynamicUnit* hero = Player();
    // Must be read before SetHoldOffHero, which ends the hold and would make the test for the
    // throw fail.
    bool isHeld = hero && hero->isHolding && !hero->isDead;
    GamePlayUtility::SetHoldOffHero();
    if (isGrabbing && isHeld) hero->AddForceUnit(AwayFromMe(*hero, force), 1);
}

void DariravTheViciousImperator::DropHero() {
    // Emptied as it is read, so a second call does nothing.
    Ref<DynamicUnit> hero = std::exchange(grabbed, nullptr);
    if (!hero) return;
    hero->SetIsHolding(false);
    KnockDownIfFlying(*hero);
}

void DariravTheViciousImperator::KnockDownIfFlying(DynamicUnit& hero) {
    // A hero already in a knock is left to it; the rest is for one still in the held pose.
    if (hero.isKnocking || !hero.IsAnimation(knock_flying)) return;
    KnockData knockDown;
    knockDown.knockForce = 1;
    knockDown.knockoutType = KnockoutType::KnockDown;
    DoKnockByData(hero, knockDown);
    if (!hero.isKnocking) hero.ResetAnimationState();  // no knock began: the hero is immune, or the boss has the effect Blind
}
