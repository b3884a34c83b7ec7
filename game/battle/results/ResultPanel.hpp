// Base of the screens that show a battle's result. They hide the enemies, and lead to the menu or back into the battle.
#pragma once
#include "game/ui/IBasePanel.hpp"

enum class QuestGoToType : int;

struct COMPONENT_BASE(ResultPanel, PanelWith<bool>) {  // data: whether the battle was won
    FIELD(float, timeTune, 3.1f);                      // seconds until the menu's music follows the result's jingle

    void OnEnable(Hook) override;

protected:
    void ToMenu(std::vector<PanelType> way = {});                   // opens the menu with these screens in it
    void ToMenu(QuestGoToType feature, const std::any& data = {});  // to the menu, and then to the feature if it is unlocked
    void Retry();
    void RetryForStamina(int stamina);  // retries if the player has that much stamina; only a victory charges it
    // Shows `ways`, which holds the screen's buttons, and accepts keys, after a delay, so that the rewards are seen first.
    void Celebrate(SceneObject& ways);

private:
    void EndTune();
    void ShowWays(const Ref<SceneObject>& ways, bool isShown);
    bool isHeard = false;  // whether the jingle has been played
};
