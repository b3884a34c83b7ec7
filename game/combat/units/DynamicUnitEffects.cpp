// On-hit effects, healing, pushes and immunity windows of a unit.
#include "engine/physics/Body.hpp"
#include "game/combat/GamePlayUtility.hpp"
#include "game/combat/effects/StatEffect.hpp"
#include "game/combat/units/DynamicUnit.hpp"
#include "game/config/ConfigConstants.hpp"
#include "game/core/MathUtility.hpp"

// ---- on-hit effects of the unit's normal attacks

void DynamicUnit::HandleOnDealDamage(const Hit& hit) {
    // Counts every hit, including those of skills, which the next line keeps away from the on-hit
    // effects.
    hitCount++;
    if (!GamePlayUtility::IsNormalAttack(hit.attackType)) return;
    // The rate is a fraction and life steal needs no roll: 0.1 with 50 damage heals 5.
    if (LifeStealRate() > 0) DoLifeSteal(LifeStealRate() * hit.damage);
    // RandomRate is given a percentage, so a rate of 0.25 is passed as 25. The three rolls are
    // independent, and one hit can cause all three effects. hit.victim must be set here.
    if (BlindRate() > 0 && MathUtility::RandomRate(BlindRate() * 100)) hit.victim->DoBlind(this);
    if (BurningRate() > 0 && MathUtility::RandomRate(BurningRate() * 100)) hit.victim->DoBurning(this);
    if (WoundedRate() > 0 && MathUtility::RandomRate(WoundedRate() * 100)) hit.victim->DoWounded(this);
}

// ---- effects on this unit

// Life steal heals with every hit, so its effect shows only a number, without animation or sound.
void DynamicUnit::DoLifeSteal(float lifeSteal) {
    // Heals at least 1, so a weak hit that would steal 0.4 still restores a point.
    if (lifeStealEffect)
        GamePlayUtility::GetAndInitEffect(*lifeStealEffect,
                                          {.victim = this, .duration = 0.1f, .value = std::max(lifeSteal, 1.f)});
}
void DynamicUnit::DoHeal(float hp) {
    if (healingEffect)
        GamePlayUtility::GetAndInitEffect(*healingEffect, {.victim = this, .duration = 0.1f, .value = std::max(hp, 1.f)});
}
void DynamicUnit::DoHealDirect(float hp) {
    // Bleeding ends before the healing starts. DoHeal alone leaves it running.
    RemoveEffects(EffectType::Bleed);
    DoHeal(hp);
}

void DynamicUnit::DoBlind(DynamicUnit* attacker) {
    // Unlike burn and poison, blindness does not depend on whether the attacker is blinded itself.
    float time = ConfigConstants::Instance().TimeBlindEffectDefault;
    GamePlayUtility::GetAndInitEffect("Effect/BlindEffect", {.attacker = attacker, .victim = this, .duration = time});
}
// Burn and poison deal a share of the victim's maximum health. A blinded attacker causes neither.
static void ApplyDamageOverTime(const char* effect, DynamicUnit* attacker, DynamicUnit& victim, float duration, float share) {
    // The attacker may be null, in which case the test for blindness is skipped.
    if (attacker && attacker->HasEffect(EffectType::Blind)) return;
    // The maximum health is read once, when the effect is created. With 1000 health and a share of
    // 0.02 the effect is given 20 as its damage.
    GamePlayUtility::GetAndInitEffect(
        effect, {.attacker = attacker, .victim = victim, .duration = duration, .damage = victim.MaxHealth() * share});
}
void DynamicUnit::DoBurning(DynamicUnit* attacker) {
    const ConfigConstants& constants = ConfigConstants::Instance();
    ApplyDamageOverTime("Effect/BurnEffect", attacker, *this, constants.TimeBurnEffectDefault,
                        constants.DamagePercectBurnEffectDefault);
}
void DynamicUnit::DoPoison(DynamicUnit* attacker) {
    const ConfigConstants& constants = ConfigConstants::Instance();
    ApplyDamageOverTime("Effect/PoisonEffect", attacker, *this, constants.TimePoisonEffectDefault,
                        constants.DamagePercectPoisonEffectDefault);
}
void DynamicUnit::DoWounded(DynamicUnit* attacker) {
    const ConfigConstants& constants = ConfigConstants::Instance();
    // Passes a rate as the value and sets no damage, in contrast to burn and poison.
    GamePlayUtility::GetAndInitEffect("Effect/GrievousWoundsEffect",
                                      {.attacker = attacker,
                                       .victim = this,
                                       .duration = constants.TimeWoundedEffectDefault,
                                       .value = constants.RateWoundedEffectReduceHealth});
}
void DynamicUnit::DoStun(float time, DynamicUnit* attacker) {
    // The caller chooses the time here and in DoFreeze, while the other harmful effects take
    // theirs from ConfigConstants.
    GamePlayUtility::GetAndInitEffect("Effect/StunEffect", {.attacker = attacker, .victim = this, .duration = time});
}
void DynamicUnit::DoFreeze(float time, DynamicUnit* attacker) {
    GamePlayUtility::GetAndInitEffect("Effect/FreezeEffect", {.attacker = attacker, .victim = this, .duration = time});
}

// Heroes have one speed stat, enemies have one for walking and one for running. The percentage refers to the speed without an
// earlier effect of the same kind, which the new effect replaces.
void DynamicUnit::ChangeMoveSpeed(const std::string& way, const char* original, float percentSpeed, float time) {
    // The name is put together from way and effect: "Slow" and "MoveFastEffect" give
    // "Effect/SlowMoveFastEffect". The value is an amount of speed and not a percentage. With
    // speed 4 and percentSpeed 0.3 it is 1.2.
    auto change = [&](const std::string& effect, float speed) {
        GamePlayUtility::GetAndInitEffect(
            "Effect/" + way + effect,
            {.victim = this, .duration = time, .value = speed * percentSpeed, .isIncrease = way == "Increase"});
    };
    if (GamePlayUtility::IsHero(unitType)) return change("MoveEffect", BaseMoveSpeed());
    auto changeCurrent = [&](const std::string& effect, float speed) {
        // Subtracts what a running effect of the same name has added. If a base speed of 4 was
        // raised by 2, the current 6 minus 2 gives 4 again, and repeated effects do not build on
        // each other. The comparison uses the name without the "Effect/" prefix. Because way is
        // part of it, a slow effect never cancels out an increase here.
        for (DynamicEffect& running : effects)
            if (auto* stat = dynamic_cast<StatEffect*>(&running); stat && running.Name() == way + effect)
                speed -= stat->ValueChange();
        change(effect, speed);
    };
    // Each speed is corrected by its own effect only, since the two names differ.
    changeCurrent("MoveFastEffect", MoveFastSpeed());
    changeCurrent(original, OriginalMoveSpeed());
}
void DynamicUnit::DoSlowMoveSpeedEffect(float percentSpeed, float time) {
    // The word order differs from the "MoveOriginalEnemyEffect" of the increase. The name
    // therefore has to be passed in and cannot be derived from way.
    ChangeMoveSpeed("Slow", "OriginalMoveEnemyEffect", percentSpeed, time);
}
void DynamicUnit::DoIncreaseMoveSpeedEffect(float percentSpeed, float time) {
    ChangeMoveSpeed("Increase", "MoveOriginalEnemyEffect", percentSpeed, time);
}

// ---- pushes

void DynamicUnit::AddForceUnit(Vector2 direction, float strength) {
    // A grabbed unit ignores the push, because FollowHolder sets its position and velocity.
    if (!isHolding) AddForceUnitXY(direction, strength, strength);
}
void DynamicUnit::AddForceUnitXY(Vector2 direction, float strengthX, float strengthY) {
    // A unit whose own gravityScale is 0 floats, so gravity is not switched on for it.
    if (gravityScale != 0) SetCanGravityScale(true);
    // Clears the old movement, so that the push has the same result whether the unit ran towards
    // it or away from it.
    SetVelocity({});
    // Each axis has its own strength. Direction (-1, 1) with strengths 10 and 5 and mass 2 gives
    // the impulse (-5, 2.5).
    myRigid->AddImpulse(direction * Vector2(strengthX, strengthY) * (1 / myRigid->mass));
}
void DynamicUnit::AddForceUnit(float gravityScale, Vector2 force, float timeOut) {
    if (isHolding) return;
    // The parameter hides the field of the same name. This is the temporary gravity of the push,
    // and the unit's own value stays in the field.
    SetGravityScale(gravityScale, timeOut);
    SetVelocity({});
    myRigid->AddImpulse(force);
    defaultGravityScale = IERestoreGravity();
}
Routine DynamicUnit::IERestoreGravity() {
    // Both axes must be slow. A velocity of (1.5, -3) keeps waiting, while (1.5, -1) ends the
    // wait. A push straight up can meet this near its highest point.
    co_await Until([&] { return std::abs(GetVelocity().x) < 2 && std::abs(GetVelocity().y) < 2; });
    // No parameter hides the name here, so this is the unit's own gravity scale.
    SetGravityScale(gravityScale);
}

void DynamicUnit::AddForceOtherUnit(Vector2 direction, float strength) {
    // The AddForceOtherUnit methods are for pushes caused by others and respect immunity.
    // AddForceUnit and AddForceUnitXY do not ask Immune(), so a unit can still move itself while
    // it is immune.
    if (!Immune()) AddForceUnit(direction, strength);
}
void DynamicUnit::AddForceOtherUnitXY(Vector2 direction, float strengthX, float strengthY) {
    if (!Immune()) AddForceUnitXY(direction, strengthX, strengthY);
}
void DynamicUnit::AddForceOtherUnit(float gravityScale, Vector2 force, float timeOut) {
    if (!Immune()) AddForceUnit(gravityScale, force, timeOut);
}

void DynamicUnit::DoMoveAddForce(const MoveData& moveData, bool isFaceUnit) {
    Vector2 force = GamePlayUtility::VectorFollowFaceUnit(*this, moveData.move);
    // Without isFaceUnit the unit is pushed backwards along the ground: a force of (4, 2) becomes
    // (-4, 0). The 3 is the time limit handed to SetGravityScale.
    AddForceUnit(moveData.gravityScale, isFaceUnit ? force : Vector2(-force.x, 0), 3);
}

// ---- immunity

void DynamicUnit::SetIsImmune(bool immune, float timeDelay) {
    // isImmune and immune are separate flags that Immune() combines, so the end of one window does
    // not cut the other short. Passing false takes effect at once and ignores timeDelay.
    isImmune = immune;
    if (immune) resetImmune = Delay(timeDelay, {this, &DynamicUnit::EndImmune});
}
Routine DynamicUnit::SetImmune(bool immune, float timeDelay) {
    this->immune = immune;
    // The timer goes back to the caller and is not stored in the unit, unlike resetImmune. Without
    // immunity there is nothing to wait for, and the caller gets an empty routine.
    return immune ? Delay(timeDelay, {this, &DynamicUnit::EndImmuneByEffect}) : Routine();
}
