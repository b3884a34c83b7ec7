/*
 * Runs one poison field at a time: Trigger starts the effect, the box and the timer for End, and
 * the box reports who enters and leaves. Entering starts a repeating timer, whose ticks call
 * onTick while onInPoision is the player's living hero.
 */
#include "game/enemies/base/PoisionField.hpp"

#include "game/combat/GamePlayUtility.hpp"
#include "game/combat/units/DynamicUnit.hpp"

REGISTER(PoisionField);

void PoisionField::Trigger(ISkillActive& skill, Vector2 position, Settings settings) {
    // Clears the hero and the timers of an earlier field, whose End would otherwise cut this one
    // short.
    End();
    this->skill = skill;
    this->settings = settings;
    isPlayingPoisionSkill = true;
    Invoke(&PoisionField::End, settings.duration + 0.1);  // without the extra 0.1 s, the last hit could be missing
    GamePlayUtility::GetAndInitEffect(*settings.effect,
                                      {.duration = settings.duration, .position = position, .isLeft = skill.unit->IsLeft()});
    GamePlayUtility::GetAndInitBullet(*settings.boxBullet,
                                      {.attacker = skill.unit,
                                       .startPosition = position,
                                       .onEnter = {this, &PoisionField::HandleOnPoisionEnter},
                                       .onExit = {this, &PoisionField::HandleOnPoisionExit},
                                       .size = settings.size,
                                       .timeTrigger = settings.duration});
}

void PoisionField::End() {
    isPlayingPoisionSkill = false;
    onInPoision = nullptr;
    CancelInvoke(&PoisionField::End);
    CancelInvoke(&PoisionField::SetActiveDamage);
}

void PoisionField::HandleOnPoisionEnter(IBullet&, DynamicUnit* victim) {
    if (!isPlayingPoisionSkill || victim != skill->Player()) return;
    onInPoision = victim;
    // Entering again restarts the period instead of adding a second timer, which would double the
    // ticks.
    CancelInvoke(&PoisionField::SetActiveDamage);
    InvokeRepeating(&PoisionField::SetActiveDamage, settings.period, settings.period);
}

void PoisionField::HandleOnPoisionExit(IBullet&, DynamicUnit* victim) {
    // The timer runs on until End, but its ticks do nothing without a hero.
    if (onInPoision == victim) onInPoision = nullptr;
}

void PoisionField::SetActiveDamage() {
    if (onInPoision && onInPoision == skill->Player() && !onInPoision->isDead) settings.onTick();
}
