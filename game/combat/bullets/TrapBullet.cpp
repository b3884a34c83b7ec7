/*
 * Switches a trap's collider on and later ends the trap; both timers start together, so delay 1
 * and duration 3 leave it armed for 2 seconds.
 */
#include "game/combat/bullets/TrapBullet.hpp"

#include "engine/physics/Collider.hpp"

REGISTER(TrapBullet);

void TrapBullet::SetTrapTime(float delayActiveTime, float duration) {
    Invoke(&TrapBullet::ActiveTrap, delayActiveTime);
    Invoke(&IBullet::Dispose, duration);
}

void TrapBullet::SetArmed(bool isArmed) { Get<Collider>()->SetEnabled(isArmed); }
