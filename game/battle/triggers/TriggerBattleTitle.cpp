#include "game/battle/hud/BattleSceneManager.hpp"
#include "game/battle/triggers/MapZone.hpp"
#include "game/core/text/GameLocalize.hpp"

// Shows the name of a boss when the hero first enters.
struct COMPONENT(TriggerBattleTitle, MapZone) {
    FIELD(std::string, nameBoss, "name_enemy_2001");  // key of the name in content/Texts/*/campaign.txt

protected:
    void Enter(DynamicUnit&) override {
        if (Ref<BattleSceneManager> hud = BattleSceneManager::Instance())
            hud->battleTitle->SetData(GameLocalize::GetTextTab(nameBoss, "campaign"));
        SetActive(false);
    }
};
