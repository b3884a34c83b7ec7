#include "game/battle/BattleManager.hpp"
#include "game/combat/bullets/ArrowBullet.hpp"
#include "game/combat/units/DynamicUnit.hpp"

// A bullet that follows the hero whom the player currently controls, until its time runs out.
struct COMPONENT(FollowBullet, ArrowBullet) {
    FIELD(float, ofsetFinish, 6);  // the bullet hits when it is this many ticks of flight away from the hero

protected:
    void Fly() override {
        auto battle = BattleManager::Instance();
        DynamicUnit* hero = battle ? battle->player.Get() : nullptr;
        if (!hero) return;
        timeRemain -= Clock::delta;
        if (timeRemain <= 0) return Finish();
        float step = speed * Clock::delta;
        MoveBy((hero->MiddlePosition() - Position()).Normalized() * step);
        if ((hero->MiddlePosition() - Position()).Length() > step * ofsetFinish) return;
        bulletData.onEnter(*this, hero);
        Dispose();
    }
};
