#include "game/battle/BattleManager.hpp"
#include "game/combat/bullets/ArrowBullet.hpp"
#include "game/combat/units/DynamicUnit.hpp"

// Seeks the player's hero, whoever that is at the moment, until its time is over.
COMPONENT(FollowBullet, ArrowBullet) {
    FIELD(float, ofsetFinish, 6);  // hits from so many of its steps away

protected:
    Vector2 End() const override {
        const DynamicUnit* hero = Hero();
        return hero ? hero->MiddlePosition() : bulletData.endPosition;
    }
    float Reach(float step) const override { return step * ofsetFinish; }
    void Arrive() override {
        DynamicUnit* hero = Hero();
        if (!hero || timeRemain <= 0) return ArrowBullet::Arrive();
        bulletData.onEnter(*this, hero);
        Dispose();
    }

private:
    static DynamicUnit* Hero() {
        auto battle = BattleManager::Instance();
        return battle ? battle->player.Get() : nullptr;
    }
};
