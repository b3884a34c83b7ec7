#include "game/battle/BattleManager.hpp"
#include "game/combat/bullets/ArrowBullet.hpp"
#include "game/combat/units/DynamicUnit.hpp"

// Homes on the hero that the player controls at the moment, until its time runs out.
struct COMPONENT(FollowBullet, ArrowBullet) {
    FIELD(float, ofsetFinish, 6);  // it hits within this many ticks of flight

protected:
    void Fly() override {
        auto battle = BattleManager::Instance();
        DynamicUnit* hero = battle ? battle->player.Get() : nullptr;
        if (!hero) return;
        timeRemain -= Clock::delta;
        if (timeRemain <= 0) {
            HandleOnFinish();  // a double burst, together with that of Finish
            return Finish();
        }
        float step = speed * Clock::delta;
        MoveBy((hero->MiddlePosition() - Position()).Normalized() * step);
        if ((hero->MiddlePosition() - Position()).Length() > step * ofsetFinish) return;
        bulletData.onEnter(*this, hero);
        Dispose();
    }
};
