// The result screen of a won floor of the tower. A button starts the battle of the next floor, which is shown as well.
#include "game/battle/BattleStartData.hpp"
#include "game/core/analytics/AnalyticsConstants.hpp"
#include "game/items/DataUtility.hpp"
#include "game/modes/ModeVictoryPanel.hpp"
#include "game/modes/tower/TowerRules.hpp"
#include "game/modes/tower/UIFloor.hpp"
#include "game/modes/tower/UIFloorPower.hpp"
#include "game/ui/widgets/UIQuantityResource.hpp"

// Settles the victory while filling the screen, then shows its outcome. Fill calls
// TowerRules::SettleVictory, which changes the save, and keeps the result in victory, from which
// HandleOnNext later derives the next battle. Filling the screen twice for one battle would
// therefore count the win twice.
struct COMPONENT(PanelVictoryTower, ModeVictoryPanel) {
    CHILD(Label, textFloor);
    CHILD(SceneObject, nextFloor);
    CHILD(Label, textNextFloor);
    CHILD(UIFloorPower, power);
    CHILD(Button, buttonNext);
    CHILD(UIQuantityResource, price);

    void OnCreate(Hook) override { buttonNext->OnClick += {this, &PanelVictoryTower::HandleOnNext}; }

protected:
    const char* Category() const override { return AnalyticsConstants::tower; }
    void Fill() override {
        victory = TowerRules::SettleVictory();
        textFloor->SetText(UIFloor::Title(victory.floor));
        nextFloor->SetActive(victory.hasNext);
        buttonNext->SetActive(victory.hasNext);
        // On the last floor, floor + 1 would lie outside the table and UIFloorPower would throw,
        // so the next floor's details are filled in only if there is one.
        if (victory.hasNext) {
            textNextFloor->SetText(UIFloor::Title(victory.floor + 1));
            power->SetData(victory.floor + 1);
            price->SetData(TowerRules::OneKey(), true);
        }
        items->SetData(victory.rewards);
    }

private:
    void HandleOnNext() {
        LogClick(AnalyticsConstants::next);
        // This checks for a key without taking it. The key is charged in SettleVictory, once that
        // floor is won.
        if (!DataUtility::CanSpentDataShowPopup(TowerRules::OneKey())) return;
        BattleStartData::Instance().gameMode = GameMode::Tower;
        BattleStartData::Instance().towerStageID = victory.floor + 1;
        Retry();
    }

    TowerRules::Victory victory;
};
