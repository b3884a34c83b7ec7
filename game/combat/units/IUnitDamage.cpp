// The damage pipeline. The order of its steps is part of the game's balance: skills, sets and bosses rely on it.
#include <limits>

#include "engine/core/Random.hpp"
#include "game/battle/BattleManager.hpp"
#include "game/combat/GamePlayUtility.hpp"
#include "game/combat/animation/ChangeColorUnit.hpp"
#include "game/combat/health/HUDTextManager.hpp"
#include "game/combat/units/DynamicUnit.hpp"
#include "game/config/ConfigConstants.hpp"
#include "game/core/MathUtility.hpp"

// Position of damage numbers relative to the head, away from the attacker, so that they hide neither face.
constexpr Vector2 textPlace{0.35f, 0.45f};

// The direction in which a blow pushes: -1 to the left, 1 to the right, 0 if nobody dealt it.
static float WayOf(const Hit& hit, const IUnit& victim) {
    // The attacker is a weak link: it may be gone by the time a delayed hit lands, or there may be
    // none, and both give 0. An attacker at exactly the victim's x pushes to the right.
    const DynamicUnit* attacker = hit.attacker.Get();
    return !attacker ? 0 : attacker->Position().x > victim.Position().x ? -1 : 1;
}

// Entry point of a hit. A delayed hit waits in IETakeDamage and enters here again, so death and
// canTakeDamage are checked both when it is dealt and when it lands. An immortal unit skips the
// wait, and LandHit shows the block at once.
void DynamicUnit::TakeDamage(const Hit& hit) {
    if (isDead || !canTakeDamage) return;
    if (hit.delayTime > 0 && !IsImmortal()) {
        IETakeDamage(hit);
        return;
    }
    // False means that the hit was blocked or came to exactly 0; then there are no effects and no
    // death. LandHit works on a copy, so hit.damage below is still the amount before crit and
    // defence.
    if (!LandHit(hit)) return;
    if (!hit.IsBurn() && hit.damage > 0) Get<ChangeColorUnit>()->ShowRecoil(WayOf(hit, *this));
    // Both blood functions use BattleManager::Instance() without a test for null, so this
    // condition must stay in front of them.
    if (auto battle = BattleManager::Instance(); battle && !hit.IsBurn() && hit.damage > 0) {
        const ConfigConstants& constants = ConfigConstants::Instance();
        if (battle->playerBloodGroundCount <= constants.MaxBloodGround) ShowBloodGroundEffect(hit);
        if (battle->playerBloodCount <= constants.MaxPlayerBlood) ShowBloodEffect(hit);
    }
    if (Health() > 0) return ShowFXTakeDamage();
    // LandHit filled in the victim only on its own copy, so the handlers of death need it set
    // here.
    Hit last = hit;
    last.victim = this;
    if (!isDead) OnBeforeDead(last);
    // Health is read again because OnBeforeDead may have restored it; the unit then lives on.
    if (Health() <= 0) DoDead(last);
}
// Takes the hit by value, since the caller's hit may be gone when the wait ends. The delay must be
// set to 0 before the second call, or the hit would be put off again and again.
Routine DynamicUnit::IETakeDamage(Hit hit) {
    co_await Seconds(hit.delayTime);
    hit.delayTime = 0;
    TakeDamage(hit);
}

// Enemies act, and their shots fly, until the result is shown.
static bool HasWon(const IUnit& unit) {
    Ref<BattleManager> battle = BattleManager::Instance();
    return battle && battle->isWon && unit.teamType == TeamType::Ally;
}

// The order is block, crit, the attacker's hook, defence, the victim's hook, health. Returns
// whether the final damage differs from 0, so healing, which is negative damage, counts as landed.
bool IUnit::LandHit(Hit hit) {
    if (IsImmortal() || HasWon(*this)) {
        HUDTextManager::ShowBlock(MiddlePosition());
        return false;
    }
    hit.victim = Self();
    float damage = hit.damage;
    // Pure damage, burns and hits without an attacker skip this whole block: no crit, no
    // attacker's hook and no defence. The victim's hook below still runs for them.
    if (DynamicUnit* attacker = hit.attacker.Get(); attacker && hit.damageType != DamageType::Pure && !hit.IsBurn()) {
        if (hit.damage > 0 && hit.canCrit && MathUtility::GetBool(attacker->CritRate())) {
            hit.isCrit = true;
            // The outer max keeps a crit from being weaker than a plain hit. With 100 damage, a
            // crit factor of 1.5 and a reduction of 0.2 the result is 120; a reduction of 0.5
            // would give 75, so it stays 100.
            damage = std::max(damage * attacker->CritDamagePercent() * (1 - ReduceCriticalDamagePercent()), damage);
        }
        attacker->OnCalculateDealDamage(damage, hit);
        damage = CalculateDamage(damage, hit);
    }
    OnCalculateTakeDamage(damage, hit);
    if (damage != 0) TakeHealth(damage, hit);
    lastTakeDamageType = hit.damageType;
    lastAttackType = hit.attackType;
    return damage != 0;
}

// Defence has diminishing returns. Without penetration, 200 damage against 100 defence is 200 *
// 100 / 200 = 100, and a reduction of 0.25 then leaves 75. Types other than Physic use resistance.
float IUnit::CalculateDamage(float damage, const Hit& hit) const {
    if (hit.damageType == DamageType::Pure) return damage;
    const DynamicUnit* attacker = hit.attacker.Get();
    bool isPhysic = hit.damageType == DamageType::Physic;
    float defence = isPhysic ? Armor() : Resistance();
    float penetration = !attacker ? 0 : isPhysic ? attacker->ArmorPenetrationPercent() : attacker->ResistancePenetrationPercent();
    float extra = isPhysic ? hit.armorPenetrationPercent : hit.resistancePenetrationPercent;
    float reduction = isPhysic ? PhysicReducePercent() : MagicReducePercent();
    return damage * 100 / (100 + defence * (1 - penetration + extra)) * (1 - reduction);
}

// Spends the damage on endurance, then on the shield, then on health. Endurance loses the full
// amount, even what the shield absorbs.
void IUnit::TakeHealth(float damage, Hit hit) {
    SetEndurance(std::max(Endurance() - damage, 0.f));
    // The flag allows one pending reset at a time. The cooldown stat is a rate: a base of 100 and
    // a rate of 20 give a delay of 5. The tests for 0 prevent a division by zero and pointless
    // resets.
    if (Endurance() <= 0 && !isEnduranceColdown && EnduranceColdown() != 0 && BaseEndurance() != 0) {
        isEnduranceColdown = true;
        Invoke(&IUnit::ResetEndurance, BaseEndurance() / EnduranceColdown());
    }

    // Positive damage costs at least 1, so 0.3 becomes 1; healing keeps its size. A shield of 30
    // hit by 50 drops to 0 and lets 20 through.
    float rest = damage > 0 ? std::max(damage, 1.f) : damage;
    if (rest > 0 && Shield() > 0) {
        float before = Shield();
        SetShield(std::max(before - rest, 0.f));
        rest = std::max(rest - (before - Shield()), 0.f);
    }
    // Must come before SetHealth, as it needs the old health. With 15 health and a rest of 20,
    // healthLost is 15; for healing it is 0.
    hit.healthLost = Clamp(rest, 0, std::max(Health(), 0.f));
    SetHealth(Health() - rest);

    OnTakeDamage(hit);
    // The attacker's total counts what got past the shield, while OnDealDamage receives the whole
    // damage, shielded part included. The victim's OnTakeDamage has already run.
    if (DynamicUnit* attacker = hit.attacker.Get()) {
        attacker->totalDamageHealth += rest;
        Hit dealt = hit;
        dealt.damage = damage;
        attacker->OnDealDamage(dealt);
    }

    bool isHeal = hit.attackType == AttackType::Melee || hit.attackType == AttackType::Range ||
        hit.attackType == AttackType::Healing || GamePlayUtility::IsSkillAttack(hit.attackType);
    // The number shown is the damage before the shield. It is clamped as a double because a float
    // would round the largest int up to 2147483648, which no longer fits an int.
    if (rest < 0 && hit.damageType == DamageType::Physic && isHeal && healingEffect)
        GamePlayUtility::GetAndInitEffect(*healingEffect, {.attacker = hit.attacker, .victim = hit.victim, .duration = 3});
    else if (damage > 0 && !hit.IsBurn())
        HUDTextManager::ShowDamage(int(std::clamp<double>(damage, 1, std::numeric_limits<int>::max())),
                                   HeadPosition() + Vector2(WayOf(hit, *this) * textPlace.x, textPlace.y),
                                   NameOf(hit.damageType) + (hit.isCrit ? "Crit" : ""), teamType == TeamType::Ally);
}

// Clearing the flag lets the next depletion schedule a new reset.
void IUnit::ResetEndurance() {
    isEnduranceColdown = false;
    SetEndurance(BaseEndurance());
}

void IUnit::ShowBloodEffect(const Hit& hit) {
    Vector2 offset(CosmeticRandom::Between(-0.5f, 0.5f), CosmeticRandom::Between(-0.5f, 0.5f));
    if (const IEffect* blood = BattleManager::Instance()->GetBloodEffect())
        GamePlayUtility::GetAndInitEffect(
            *blood, {.attacker = hit.attacker, .duration = 3, .position = MiddlePosition() + offset, .isLeft = IsLeft()});
}
void IUnit::ShowBloodGroundEffect(const Hit& hit) {
    // A unit in the air leaves no blood on the ground.
    const IEffect* blood = isGrounded ? BattleManager::Instance()->GetBloodGroundEffect() : nullptr;
    if (blood)
        GamePlayUtility::GetAndInitEffect(
            *blood, {.attacker = hit.attacker, .duration = 3, .position = MiddlePosition(), .isLeft = IsLeft()});
}
