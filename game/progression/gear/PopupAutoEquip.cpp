// After a victory: puts a new piece of equipment on a hero, and shows what that brings.
#include "engine/ui/Button.hpp"
#include "game/battle/BattleManager.hpp"
#include "game/config/BaseData.hpp"
#include "game/core/GameLocalize.hpp"
#include "game/core/GameSound.hpp"
#include "game/items/AccessoryItem.hpp"
#include "game/items/CalculateUnitData.hpp"
#include "game/items/DataUtility.hpp"
#include "game/items/GameData.hpp"
#include "game/progression/gear/UIAutoEquipItem.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/records/items/AccessoryRoamingData.hpp"
#include "game/records/items/UnitRoamingData.hpp"
#include "game/records/modes/CampaignRoamingData.hpp"
#include "game/ui/IBasePanel.hpp"
#include "game/ui/widgets/UIBaseItem.hpp"

COMPONENT(PopupAutoEquip, PanelWith<std::shared_ptr<AccessoryItem>>) {
    CHILD(UIBaseItem, baseItem);
    CHILD(Label, textName);
    CHILD(Image, imageHero);
    CHILD(UIAutoEquipItem, power);
    CHILD(SceneObject, stats);
    CHILD(Button, buttonClick);

    void OnCreate(Hook) override { buttonClick->OnClick += {this, &PopupAutoEquip::HandleOnEquip}; }
    void OnSetData(Hook) override {
        baseItem->SetData(data);
        if (!data || !BattleManager::Instance()) return;
        const BaseEquipmentItemData& kind = data->GetLocalData();
        textName->SetText(DataUtility::ChangeColor(kind.Name(), kind.gradeType));
        BaseRoamingData& save = *BaseRoamingData::Instance();
        hero = save.CampaignRoamingData().WhoGains(*data, BattleManager::Instance()->GetUnitMVP());
        std::shared_ptr<CalculateUnitData> numbers = GameData::Instance().GetCalculateUnit(hero);
        if (!numbers) return;
        imageHero->SetSprite(BaseData::Instance().GetIconHero(hero));

        AccessoryItems worn = save.AccessoryRoamingData().GetEquipmentEquiped(hero);
        std::erase_if(worn, [&](const auto& piece) { return piece->EquipmentType() == data->EquipmentType(); });
        worn.push_back(data);
        CalculateUnitData dressed(numbers->LocalData(), save.UnitRoamingData().GetUnit(hero), worn);
        for (UIAutoEquipItem& row : stats->GetAllInChildren<UIAutoEquipItem>())
            row.SetData(numbers->GetStat(row.stat), dressed.GetStat(row.stat));
        power->SetData(GameLocalize::GetText("gear/total_power"), float(numbers->GetPower()), float(dressed.GetPower()));
    }

private:
    void HandleOnEquip() {
        BaseRoamingData::Instance()->AccessoryRoamingData().Equip(*data, hero);
        GameSound::PlaySound(SoundType::Equipment);
        Close();
    }

    UnitType hero = UnitType::None;
};
