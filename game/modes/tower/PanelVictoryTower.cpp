// The result screen of a won floor of the tower.
#include "game/battle/BattleStartData.hpp"
#include "game/core/analytics/AnalyticsConstants.hpp"
#include "game/items/DataUtility.hpp"
#include "game/modes/ModeVictoryPanel.hpp"
#include "game/modes/tower/TowerRules.hpp"
#include "game/modes/tower/UIFloor.hpp"

struct COMPONENT(PanelVictoryTower, ModeVictoryPanel) {
    CHILD(Label, textFloor);
    CHILD(Button, buttonNext);

    void OnCreate(Hook) override { buttonNext->OnClick += {this, &PanelVictoryTower::HandleOnNext}; }

protected:
    const char* Category() const override { return AnalyticsConstants::tower; }
    void Fill() override {
        victory = TowerRules::SettleVictory();
        textFloor->SetText(UIFloor::Title(victory.floor));
        buttonNext->SetActive(victory.hasNext);
        items->SetData(victory.rewards);
    }

private:
    void HandleOnNext() {
        LogClick(AnalyticsConstants::next);
        if (!DataUtility::CanSpentDataShowPopup(TowerRules::OneKey())) return;
        BattleStartData::Instance().gameMode = GameMode::Tower;
        BattleStartData::Instance().towerStageID = victory.floor + 1;
        Retry();
    }

    TowerRules::Victory victory;
};
