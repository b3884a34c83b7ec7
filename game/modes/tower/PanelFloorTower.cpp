// The screen before a battle in the tower: the team, the enemies and the rewards.
#include "engine/ui/Image.hpp"
#include "game/battle/BattleStartData.hpp"
#include "game/config/BaseData.hpp"
#include "game/config/modes/TowerTable.hpp"
#include "game/core/text/GameLocalize.hpp"
#include "game/items/DataUtility.hpp"
#include "game/modes/ModeUtility.hpp"
#include "game/modes/tower/TowerRules.hpp"
#include "game/modes/tower/UIFloor.hpp"
#include "game/ui/IBasePanel.hpp"
#include "game/ui/MenuManager.hpp"
#include "game/ui/notifications/NotificationManager.hpp"
#include "game/ui/widgets/FillCells.hpp"
#include "game/ui/widgets/UIBaseItems.hpp"

struct COMPONENT(UIEnemy, Component) {
    CHILD(Image, icon);
    CHILD(Label, textQuantity);

    void SetData(const EnemyFloorData& enemy) {
        icon->SetSprite(BaseData::Instance().GetIconEnemy(enemy.unitType));
        textQuantity->SetText(std::to_string(enemy.quantity));
    }
};

// The floor number runs through the whole screen: TakeData stores it, OnSetData draws that floor,
// and HandleOnBattle passes it to the battle.
struct COMPONENT(PanelFloorTower, IBasePanel) {
    CHILD(Label, title);
    CHILD(SceneObject, enemies);
    CHILD(UIBaseItems, itemRewards);
    CHILD(Button, buttonBattle);
    CHILD(Button, buttonBattleAds);

    void OnCreate(Hook) override {
        buttonBattle->OnClick += {this, &PanelFloorTower::HandleOnBattle};
        buttonBattleAds->OnClick += [] { NotificationManager::Instance()->CommingSoon(); };
    }

    void OnSetData(Hook) override {
        // Floors count from 0. A number beyond the table throws here instead of reading past its
        // end.
        const FloorTowerData& floor = BaseData::Instance().TowerData().floors.at(size_t(indexFloor));
        title->SetText(UIFloor::Title(indexFloor));
        FillCells<UIEnemy>(*enemies, floor.enemys.size(), [&](UIEnemy& view, size_t i) { view.SetData(floor.enemys[i]); });
        itemRewards->SetData(floor.itemRewards);
        // The amount comes from OneKey, as does the check in HandleOnBattle, so the button and the
        // check agree. A quantity of 1 shows as -1.
        buttonBattle->SetText(fmt::format("{}   -{}", GameLocalize::GetText("campaign/battle"), TowerRules::OneKey().quantity));
    }

protected:
    // Without a payload, the floor stays the same.
    void TakeData(const std::any& given) override {
        // The payload must hold exactly an int, because any other type, even another integer type,
        // makes the cast throw.
        if (given.has_value()) indexFloor = std::any_cast<int>(given);
        IBasePanel::TakeData(given);
    }

private:
    // The key is only charged for a victory.
    void HandleOnBattle() {
        // Without enough keys the player gets a message and stays here, and the stage of the next
        // battle is not touched.
        if (!DataUtility::CanSpentData(TowerRules::OneKey())) return MenuManager::Instance()->ShowNotEnough(ItemType::TowerKey);
        // Has to be set before EnterBattle, which is told only the mode and not the floor.
        BattleStartData::Instance().towerStageID = indexFloor;
        ModeUtility::EnterBattle(GameMode::Tower);
    }

    int indexFloor = 0;
};
