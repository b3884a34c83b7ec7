/*
 * Creates a box whose enter and exit events record whether the player's hero is inside, while a
 * repeating Tick calls onTick as long as he is. End does not remove the box, so its events can
 * still arrive afterwards, and isHarmful makes the field ignore new entries.
 */
#include "game/combat/skills/DamageField.hpp"

#include "game/combat/GamePlayUtility.hpp"
#include "game/combat/skills/ISkillActive.hpp"
#include "game/combat/units/DynamicUnit.hpp"

void DamageField::Trigger(ISkillActive& skill, Vector2 position, Settings settings) {
    // This also cancels the timer of an earlier run, which would otherwise end the new one too
    // soon.
    End();
    this->skill = skill;
    this->settings = settings;
    isHarmful = true;
    Invoke(&DamageField::End, settings.duration + 0.1);  // without the extra 0.1 s, the last hit could be missing
    if (settings.effect)
        picture = GamePlayUtility::GetAndInitEffect(
            *settings.effect, {.duration = settings.duration, .position = position, .isLeft = skill.unit->IsLeft()});
    box = GamePlayUtility::GetAndInitBullet(*settings.boxBullet,
                                            {.attacker = skill.unit,
                                             .startPosition = position,
                                             .onEnter = {this, &DamageField::HandleOnEnter},
                                             .onExit = {this, &DamageField::HandleOnExit},
                                             .size = settings.size,
                                             .timeTrigger = settings.duration});
}

void DamageField::End() {
    isHarmful = false;
    inside = nullptr;
    CancelInvoke();
}

void DamageField::HandleOnEnter(IBullet&, DynamicUnit* victim) {
    if (!isHarmful || victim != skill->Player()) return;
    inside = victim;
    // Leaving the box does not stop the repetition, so a hero who returns must replace it, or two
    // would run side by side. The wait starts afresh: with a period of 0.5 s, a return at 1.2 s
    // gives the next call at 1.7 s.
    CancelInvoke(&DamageField::Tick);
    InvokeRepeating(&DamageField::Tick, settings.period, settings.period);
}
void DamageField::HandleOnExit(IBullet&, DynamicUnit* victim) {
    if (inside == victim) inside = nullptr;
}
void DamageField::Tick() {
    // The hero may have died or been replaced since he entered.
    if (inside && inside == skill->Player() && !inside->isDead) settings.onTick();
}
