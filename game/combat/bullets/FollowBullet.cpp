#include "game/battle/BattleManager.hpp"
#include "game/combat/bullets/ArrowBullet.hpp"
#include "game/combat/units/DynamicUnit.hpp"

// Follows the hero whom the player currently controls, until its time runs out.
struct COMPONENT(FollowBullet, ArrowBullet) {
    FIELD(float, ofsetFinish, 6);  // hits at a distance of this many ticks of flight

protected:
    void Fly() override {
        auto battle = BattleManager::Instance();
        DynamicUnit* hero = battle ? battle->player.Get() : nullptr;
        if (!hero) return;
        timeRemain -= Clock::delta;
        if (timeRemain <= 0) {
            HandleOnFinish();  // intended: together with Finish, this makes a double burst
            return Finish();
        }
        float step = speed * Clock::delta;
        MoveBy((hero->MiddlePosition() - Position()).Normalized() * step);
        if ((hero->MiddlePosition() - Position()).Length() > step * ofsetFinish) return;
        bulletData.onEnter(*this, hero);
        Dispose();
    }
};
