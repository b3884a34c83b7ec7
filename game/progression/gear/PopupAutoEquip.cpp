// After a victory: offers to equip a new piece, and shows how it changes the hero's stats.
#include "engine/ui/Button.hpp"
#include "game/combat/units/CalculateUnitData.hpp"
#include "game/config/BaseData.hpp"
#include "game/core/sound/GameSound.hpp"
#include "game/items/AccessoryItem.hpp"
#include "game/items/DataUtility.hpp"
#include "game/progression/gear/GearAdvice.hpp"
#include "game/progression/gear/UIAutoEquipItem.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/records/GameData.hpp"
#include "game/records/items/AccessoryRoamingData.hpp"
#include "game/ui/IBasePanel.hpp"
#include "game/ui/widgets/UIBaseItem.hpp"

// Asks GearAdvice who should get the piece, then gives each stat row his present value and the one
// he would have with it. The hero is kept for the button, so the data must be set before a click.
struct COMPONENT(PopupAutoEquip, PanelWith<std::shared_ptr<AccessoryItem>>) {
    CHILD(UIBaseItem, baseItem);
    CHILD(Label, textName);
    CHILD(Image, imageHero);
    CHILD(SceneObject, stats);
    CHILD(Button, buttonClick);

    void OnCreate(Hook) override { buttonClick->OnClick += {this, &PopupAutoEquip::HandleOnEquip}; }
    void OnSetData(Hook) override {
        baseItem->SetData(data);
        if (!data) return;
        const BaseEquipmentItemData& kind = data->GetLocalData();
        textName->SetText(DataUtility::ChangeColor(kind.Name(), kind.gradeType));
        hero = GearAdvice::Receiver(data);
        std::shared_ptr<CalculateUnitData> numbers = GameData::Instance().GetCalculateUnit(hero);
        // Without stats for the receiver, the item and its name are still shown, but the portrait
        // and the rows keep their previous content.
        if (!numbers) return;
        imageHero->SetSprite(BaseData::Instance().GetIconHero(hero));

        // A separate calculation with the piece in place of the one worn in that slot. Nothing is
        // equipped until the button is pressed.
        CalculateUnitData dressed = GearAdvice::Preview(hero, data);
        // Each row carries its own stat, so their order does not matter.
        for (UIAutoEquipItem& row : stats->GetAllInChildren<UIAutoEquipItem>())
            row.SetData(numbers->GetStat(row.stat), dressed.GetStat(row.stat));
    }

private:
    void HandleOnEquip() {
        PlayerSave().AccessoryRoamingData().Equip(*data, hero);
        GameSound::PlaySound(SoundType::Equipment);
        Close();
    }

    UnitType hero = UnitType::None;
};
