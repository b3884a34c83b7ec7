// After a victory: puts a new piece of equipment on the hero who did most for it, and shows what that brings.
#include "engine/ui/Button.hpp"
#include "game/battle/BattleManager.hpp"
#include "game/combat/GamePlayUtility.hpp"
#include "game/core/GameSound.hpp"
#include "game/items/AccessoryItem.hpp"
#include "game/items/CalculateUnitData.hpp"
#include "game/items/GameData.hpp"
#include "game/progression/UIAutoEquipItem.hpp"
#include "game/records/AccessoryRoamingData.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/ui/IBasePanel.hpp"
#include "game/ui/UIBaseItem.hpp"

// Picks the most valuable unit of the battle, compares its base stats without and with the new
// item, and equips the item when the button is pressed. OnSetData stores the hero that
// HandleOnEquip uses later, so both act on the same unit.
COMPONENT(PopupAutoEquip, PanelWith<std::shared_ptr<AccessoryItem>>) {
    CHILD(UIBaseItem, baseItem);
    CHILD(SceneObject, stats);
    CHILD(Button, buttonClick);

    void OnCreate(Hook) override { buttonClick->OnClick += {this, &PopupAutoEquip::HandleOnEquip}; }
    void OnSetData(Hook) override {
        baseItem->SetData(data);
        if (!data || !BattleManager::Instance()) return;
        // Stored before the stats are looked up, so the button still has its hero when no numbers
        // can be shown.
        hero = BattleManager::Instance()->GetUnitMVP();
        std::shared_ptr<CalculateUnitData> numbers = GameData::Instance().GetCalculateUnit(hero);
        if (!numbers) return;
        auto natural = numbers->InitBaseStats(numbers->Level());
        StatType raised = GamePlayUtility::GetStatType(data->mainStats.Key());
        for (UIAutoEquipItem& row : stats->GetAllInChildren<UIAutoEquipItem>()) {
            float current = natural[size_t(row.stat)];
            // Only the row of the item's main stat rises. If that stat is 100 and the item gives
            // 15, its row shows 100 and 115, while another stat at 80 shows 80 twice.
            row.SetData(current, current + (row.stat == raised ? data->mainStats.ValuePromote() : 0));
        }
    }

private:
    void HandleOnEquip() {
        BaseRoamingData::Instance()->AccessoryRoamingData().Equip(*data, hero);
        GameSound::PlaySound(SoundType::Equipment);
        Close();
    }

    UnitType hero = UnitType::None;
};
