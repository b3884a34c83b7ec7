#include "game/battle/BattleManager.hpp"
#include "game/combat/ArrowBullet.hpp"
#include "game/combat/DynamicUnit.hpp"

// Seeks the player's hero, whoever that is at the moment, until its time is over.
COMPONENT(FollowBullet, ArrowBullet){Vector2 End() const override{DynamicUnit* hero = Hero();
return hero ? hero->MiddlePosition() : bulletData.endPosition;
}
void Arrive() override {
    if (DynamicUnit* hero = Hero(); hero && timeRemain > 0) bulletData.onEnter(*this, hero);
    Dispose();
}

private:
static DynamicUnit* Hero() {
    auto battle = BattleManager::Instance();
    return battle ? battle->player.Get() : nullptr;
}
}
;
