/*
 * Schedules a random number of drops when the skill's animation raises its event, and creates each
 * bullet only when its own delay ends.
 */
#include "game/enemies/base/BaseRainSkill.hpp"

#include "game/combat/GamePlayUtility.hpp"
#include "game/combat/units/DynamicUnit.hpp"
#include "game/core/MathUtility.hpp"

void BaseRainSkill::OnTriggerEvent(AnimationEventType event) {
    if (event != AnimationEventType::skill || !IsPlayAnimation()) return;
    endSkill.Stop();
    DropBullets();
}
void BaseRainSkill::DropBullets() {
    // With limits of 8 and 12, the first seven drops never end the loop. The eighth ends it in one
    // case of four, and the eleventh always does.
    for (int count = 1;; count++) {
        Routine drop = Delay(MathUtility::Random(0.f, 2.f), {this, &BaseRainSkill::PlayBullet});
        // Picks a new random limit after each drop, so that the highest numbers of drops are rare.
        if (count < MathUtility::Random(minRain(), maxRain())) continue;
        lastDrop = drop;
        return;
    }
}

void BaseRainSkill::PlayBullet() {
    // Read anew for each drop, so that the rain follows a moving hero; without a hero the drop is
    // skipped.
    DynamicUnit* hero = Player();
    if (!hero || !myBullet) return;
    Vector2 start{hero->Position().x + MathUtility::Random(-ofset, ofset), heigh};
    GamePlayUtility::GetAndInitBullet(*myBullet,
                                      {.attacker = unit,
                                       .startPosition = start,
                                       .endPosition = start - Vector2(0, 40),
                                       .onEnter = {this, &BaseRainSkill::HandleOnBulletTrigger},
                                       .localScale = MathUtility::Random(0.85f, 1.15f),
                                       .canTriggerFinish = true});
}
