#include "game/battle/BattleManager.hpp"
#include "game/battle/triggers/MapZone.hpp"

// Throws the player's hero back when the first unit enters.
COMPONENT(ToolMapKnockBackHero, MapZone) {
    FIELD(Vector2, dir, 1, 0);  // he flies the other way
    FIELD(bool, canTriger, true);

protected:
    Visitor ReactsTo() const override { return Visitor::AnyUnit; }
    void Enter(DynamicUnit&) override {
        Ref<BattleManager> battle = BattleManager::Instance();
        if (!battle || !battle->player || !std::exchange(canTriger, false)) return;
        battle->player->DoKnockBase(*battle->player, dir * -1, KnockoutType::KnockBack_Hard, 1);
    }
};
