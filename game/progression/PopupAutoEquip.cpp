// After a victory: puts a new piece of equipment on the hero who did most for it, and shows what that brings.
#include "engine/ui/Button.hpp"
#include "game/battle/BattleManager.hpp"
#include "game/combat/GamePlayUtility.hpp"
#include "game/core/EventDispatcher.hpp"
#include "game/core/GameLocalize.hpp"
#include "game/items/AccessoryItem.hpp"
#include "game/items/CalculateUnitData.hpp"
#include "game/items/GameData.hpp"
#include "game/records/AccessoryRoamingData.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/ui/IBasePanel.hpp"
#include "game/ui/UIBaseItem.hpp"

COMPONENT(UIAutoEquipItem, Component) {
    CHILD(Label, textKey);
    CHILD(Label, textValueCurrent);
    CHILD(Label, textValueNext);
    FIELD(StatType, stat, StatType::Damage);
    FIELD(bool, isPercent);

    void SetData(float current, const MainStatUserData& added) {
        CustomStatKeyType key = GamePlayUtility::GetCustomStatKeyType(stat);
        float next = current + (GamePlayUtility::GetStatType(added.Key()) == stat ? added.ValuePromote() : 0);
        textKey->SetText(GameLocalize::GetTextTab(NameOf(key), "stat"));
        textValueCurrent->SetText(Text(current));
        textValueNext->SetText(next == current ? Text(next) : fmt::format("<color=#FFAE21>{}</color>", Text(next)));
    }

private:
    std::string Text(float value) const { return fmt::format("{}{}", int(isPercent ? value * 100 : value), isPercent ? "%" : ""); }
};

COMPONENT(PopupAutoEquip, PanelWith<std::shared_ptr<AccessoryItem>>) {
    CHILD(UIBaseItem, baseItem);
    CHILD(SceneObject, stats);
    CHILD(Button, buttonClick);

    void OnCreate(Hook) override { buttonClick->OnClick += {this, &PopupAutoEquip::HandleOnEquip}; }
    void OnSetData(Hook) override {
        baseItem->SetData(data);
        if (!data || !BattleManager::Instance()) return;
        hero = BattleManager::Instance()->GetUnitMVP();
        std::shared_ptr<CalculateUnitData> numbers = GameData::Instance().GetCalculateUnit(hero);
        if (!numbers) return;
        auto natural = numbers->InitBaseStats(numbers->Level());
        for (UIAutoEquipItem& row : stats->GetAllInChildren<UIAutoEquipItem>())
            row.SetData(natural[size_t(row.stat)], data->mainStats);
    }

private:
    void HandleOnEquip() {
        AccessoryRoamingData& gear = BaseRoamingData::Instance()->AccessoryRoamingData();
        if (auto worn = gear.GetEquipmentEquiped(data->EquipmentType(), hero)) worn->SetHeroEquipment(UnitType::None);
        data->SetHeroEquipment(hero);
        gear.SaveData(false, false);
        PostEvent(this, EventID::ChangeEquipmentHero, hero);
        Close();
    }

    UnitType hero = UnitType::None;
};
