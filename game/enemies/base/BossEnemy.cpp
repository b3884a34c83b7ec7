/*
 * Resets the hero's animation state when the boss dies, if there is a hero.
 */
#include "game/enemies/base/BossEnemy.hpp"

REGISTER(BossEnemy);

void BossEnemy::OnInit(Hook) { OnDead += {this, &BossEnemy::ReleaseHero}; }

void BossEnemy::ReleaseHero() {
    if (DynamicUnit* hero = Player()) hero->ResetAnimationState();
}
