// The base of the screens that end a battle. Whoever still stands behind them is hidden; their buttons lead away from there.
#pragma once
#include "game/ui/IBasePanel.hpp"

enum class QuestGoToType : int;

struct COMPONENT_BASE(ResultPanel, PanelWith<bool>) {  // whether it was won
    FIELD(float, timeTune, 3.1f);                      // seconds until the menu's music follows the tune of the result

    void OnEnable(Hook) override;

protected:
    void ToMenu(std::vector<PanelType> way = {}, const std::any& data = {});  // and on to these screens, one over the other
    void ToMenu(QuestGoToType feature, const std::any& data = {});            // and on to that feature, with its checks
    void Retry();                                                             // the same battle once more
    void RetryForStamina(int stamina);                                        // if the player has it; a victory pays with it
    // The ways on and the keys wait, so that a press meant for the fight or for the previous screen leads nowhere.
    void Celebrate(SceneObject& ways);

private:
    void EndTune();
    void ShowWays(const Ref<SceneObject>& ways, bool isShown);
    bool isHeard = false;  // it was shown before
};
