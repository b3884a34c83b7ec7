/*
 * Compares the enemy's health before and after a hit and runs the paralysis as a timed routine,
 * either Kneel or, after the finisher, Suffer. Both are kept in paralysis, so that Suffer takes
 * the place of Kneel and death stops whichever runs. Both finish in ParalyzeEnd, which returns the
 * enemy to idle; listeners of onParalyze are called only when isParalyze really changes.
 */
#include "game/enemies/base/ParalyzeEnemy.hpp"

#include "game/combat/effects/DynamicEffect.hpp"
#include "game/enemies/base/BaseEnemy.hpp"

REGISTER(ParalyzeEnemy);

void ParalyzeEnemy::OnCreate(Hook) {
    unit = Get<BaseEnemy>();
    unit->OnTakeDamage += {this, &ParalyzeEnemy::HandleOnTakeDamage};
    unit->OnDead += {this, &ParalyzeEnemy::HandleOnDead};
}

void ParalyzeEnemy::HandleOnTakeDamage() {
    // Leaves healthPercentOld as it was, so that a threshold passed in the meantime counts at the
    // next hit once canParalyze is true again.
    if (!canParalyze) return;
    float before = std::exchange(healthPercentOld, unit->HealthPercent()), now = healthPercentOld;
    if (now <= 0 || unit->isDead) return;
    // With a threshold of 60, a hit from 0.7 to 0.55 passes it. A hit that passes several
    // thresholds at once starts a single paralysis.
    bool falls = std::any_of(healthParalyze.begin(), healthParalyze.end(),
                             [&](float percent) { return now < percent / 100 && percent / 100 < before; });
    if (falls) ParalyzeStart();
    if ((unit->IsAnimation(paralyze_loop) || unit->IsAnimation(paralyze_loop_hurt)) &&
        unit->IsExistAnimation(paralyze_loop_hurt)) {
        // The reaction leaves the routine and its waits alone, so hits do not lengthen the
        // paralysis.
        unit->SetAnimation({paralyze_loop_hurt, false, false});
        unit->AddAnimation({paralyze_loop, true, false});
    }
}

void ParalyzeEnemy::HandleOnDead() {
    // Otherwise the routine would go on to play its next animation on the dead enemy.
    paralysis.Stop();
    if (unit->IsAnimation(paralyze_start) && unit->IsExistAnimation(paralyze_die)) Delay(0, {this, &ParalyzeEnemy::Collapse});
    SetIsParalyze(false);
}
// Replaces the "die" animation that has just begun.
void ParalyzeEnemy::Collapse() { unit->SetAnimation({paralyze_die, false, false}); }

void ParalyzeEnemy::SetIsParalyze(bool value) {
    if (std::exchange(isParalyze, value) != value) onParalyze(value);
}

// Stuns, knocks and skills are stopped first: their end would replace the paralysis animation.
void ParalyzeEnemy::ParalyzeStart() {
    if (isParalyze || unit->isDead) return;
    for (DynamicEffect& effect : unit->effects)
        if (effect.IsHardControl()) effect.Dispose();
    unit->StopKnockRoutine();
    unit->StopIEDoMoveToTarget();
    unit->CancelAllSkill();
    unit->StopMoveAll();
    unit->CancelAttack(true);
    paralysis = Kneel();
    SetIsParalyze(true);
    unit->OnParalyzeStart();
}

Routine ParalyzeEnemy::Kneel() {
    unit->SetAnimation({paralyze_start, false, false});
    float falling = unit->GetAnimationTime(paralyze_start);
    co_await Seconds(falling);
    unit->SetAnimation({paralyze_loop, true, false});
    co_await Seconds(timeParalyze);
    unit->SetAnimation({paralyze_end, false, false});
    float rising = unit->GetAnimationTime(paralyze_end);
    co_await Seconds(rising);
    ParalyzeEnd();
}

void ParalyzeEnemy::ParalyzeSpecial(AnimationType hurt) {
    if (isParalyze) paralysis = Suffer(hurt);
}
Routine ParalyzeEnemy::Suffer(AnimationType hurt) {
    unit->SetAnimation({hurt, false, false});
    float suffering = unit->GetAnimationTime(hurt);
    co_await Seconds(suffering);
    unit->SetAnimation({paralyze_special_end, false, false});
    float rising = unit->GetAnimationTime(paralyze_special_end);
    co_await Seconds(rising);
    ParalyzeEnd();
}

void ParalyzeEnemy::ParalyzeEnd() {
    if (!isParalyze) return;
    paralysis.Stop();
    unit->attackType = unit->GetDefaultAttackType();
    unit->SetAnimation({idle, true});
    SetIsParalyze(false);
}
