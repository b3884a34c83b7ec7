#include "engine/physics/Collider.hpp"
#include "game/battle/BattleManager.hpp"
#include "game/combat/units/DynamicUnit.hpp"

// Throws the player's hero back when the first thing enters, whatever it is.
struct COMPONENT(ToolMapKnockBackHero, Component) {
    FIELD(Vector2, dir, 1, 0);  // the hero is thrown in the opposite direction
    FIELD(bool, canTriger, true);
    PART(Collider, zone);

    void OnCreate(Hook) override { zone->OnTriggerEnter += {this, &ToolMapKnockBackHero::HandleOnTriggerEnter}; }

private:
    void HandleOnTriggerEnter() {
        Ref<BattleManager> battle = BattleManager::Instance();
        if (!battle || !battle->player || !std::exchange(canTriger, false)) return;
        battle->player->DoKnockBase(*battle->player, dir * -1, KnockoutType::KnockBack_Hard, 1);
    }
};
