// A hero's costume and weapon skins: preview, buy and wear. Its payload is the hero whose skins it shows.
#include "engine/ui/Label.hpp"
#include "engine/ui/Tabs.hpp"
#include "game/config/BaseData.hpp"
#include "game/config/ConfigConstants.hpp"
#include "game/config/shop/IShop.hpp"
#include "game/config/shop/ShopTable.hpp"
#include "game/config/units/SkinTable.hpp"
#include "game/core/constants/UnitType.hpp"
#include "game/core/events/EventDispatcher.hpp"
#include "game/core/text/GameLocalize.hpp"
#include "game/items/CustomStatItemData.hpp"
#include "game/items/UnitUserData.hpp"
#include "game/progression/heroes/UIHeros.hpp"
#include "game/progression/heroes/UISkins.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/records/items/SkinRoammingData.hpp"
#include "game/records/items/UnitRoamingData.hpp"
#include "game/shop/purchases/GameIAP.hpp"
#include "game/ui/IBasePanel.hpp"
#include "game/ui/widgets/FillCells.hpp"
#include "game/ui/widgets/UIHero.hpp"

// One row of a skin's stat list. The plus sign is added here, not by the stat.
struct COMPONENT(UIStatItem, Component) {
    CHILD(Label, textKey);
    CHILD(Label, textStat);

    void SetData(const CustomStatItemData& stat) {
        textKey->SetText(stat.GetKey());
        textStat->SetText("+" + stat.GetValue());
    }
};

// The hero, the open tab and skinId together decide what is shown. A change of hero or tab goes
// through SelectWorn, which sets skinId to the skin worn there, so that skinId fits the open type.
// A click on a skin changes just the preview; Wear writes it to the hero's record.
struct COMPONENT(PanelSkin, PanelWith<UnitType>) {
    CHILD(UIHeros, heros);
    CHILD(UISkins, skins);
    CHILD(UIHero, hero);
    CHILD(UIHero, bghero);
    CHILD(Label, textName);
    CHILD(Tabs, tabs);  // one tab for each SkinType
    FIELD(std::vector<Ref<UIStatItem>>, statItems);
    CHILD(Button, buttonEquiped);
    CHILD(Button, buttonIAP);
    CHILD(Label, textShow);
    CHILD(SceneObject, goEquip);

    void OnCreate(Hook) override {
        tabs->OnTap += {this, &PanelSkin::SelectWorn};
        buttonEquiped->OnClick += {this, &PanelSkin::Wear};
        buttonIAP->OnClick += {this, &PanelSkin::Buy};
    }
    void OnSetData(Hook) override {
        // The tab comes first, because SetUnitType looks up the worn skin of the open tab.
        tabs->Choose(int(SkinType::Costume));
        SetUnitType(data);
    }
    // Saves on closing, since merely looking at a hero can change the record: Refresh clears the
    // mark for new skins.
    void HandleOnClose() override { PlayerSave().UnitRoamingData().SaveData(false, false); }
    void NewDay() override {}  // does not reopen like other screens, since that would reset the chosen hero and skin

private:
    UnitUserData& Unit() const { return *PlayerSave().UnitRoamingData().GetUnit(unitSelected); }
    SkinType OpenType() const { return SkinType(tabs->chosen); }

    void SetUnitType(UnitType unitType) {
        unitSelected = unitType;
        SelectWorn();
        // Clicking another hero in the list comes back here, and so starts from that hero's worn
        // skin.
        heros->SetData(unitSelected, {this, &PanelSkin::SetUnitType}, true);
    }
    void SelectWorn() { HandleOnClickSkin(Unit().GetOrCreateSkin(OpenType()).idEquiped); }
    void HandleOnClickSkin(int id) {
        skinId = id;
        Refresh();
    }

    void Refresh() {
        UnitUserData& unit = Unit();
        // Showing the hero once is enough to clear the mark, which is also what the hero's red dot
        // reads.
        if (unit.showNotiSkin) unit.SetShowNotiSkin(false);
        ShowButtons(unit.GetOrCreateSkin(OpenType()));

        // The open type previews the selected skin, the other type keeps the one on show. With
        // costume 5 selected and weapon 12 on show, the model appears with 5 and 12.
        auto shown = [&](SkinType type) { return type == OpenType() ? skinId : unit.GetOrCreateSkin(type).idShowed; };
        hero->SetData(unitSelected, shown(SkinType::Costume), shown(SkinType::Weapon), true);
        bghero->SetData(unitSelected);
        bghero->SetTimeScale(0);
        skins->SetData(unitSelected, OpenType(), skinId, {this, &PanelSkin::HandleOnClickSkin});

        // There is no entry for a hero's own look; then the hero's name serves as the title and
        // the stat list is empty.
        const SkinData* skin = BaseData::Instance().SkinData().GetSkin(skinId);
        textName->SetText(skin ? skin->GetTitle() : NameOf(unitSelected));
        // The lambda runs just for existing stats, so it does not touch skin when that is null.
        FillCells(statItems, skin ? skin->stat.size() : 0, [&](UIStatItem& row, size_t i) { row.SetData(skin->stat[i]); });
    }
    void ShowButtons(const UnitSkinUserData& worn) {
        // Ids below 1 stand for the hero's own look, which needs no purchase.
        bool isOwned = skinId < 1 || PlayerSave().SkinRoammingData().IsUnlockSkin(skinId);
        // A skin is on sale only once its hero is unlocked.
        bool isSold = !isOwned && PlayerSave().UnitRoamingData().IsUnlockHero(unitSelected);
        std::shared_ptr<IShop> offer = isSold ? BaseData::Instance().ShopData().GetSkinData(skinId) : nullptr;
        buttonEquiped->SetActive(isOwned);
        buttonEquiped->SetText(worn.idEquiped == skinId ? GameLocalize::Equiped() : GameLocalize::Equip());
        buttonEquiped->SetInteractable(worn.idEquiped != skinId);
        goEquip->SetActive(worn.idEquiped == skinId);
        textShow->SetText(worn.idShowed == skinId ? GameLocalize::HideSkin() : GameLocalize::ShowSkin());
        buttonIAP->SetActive(bool(offer));
        if (offer) buttonIAP->SetText(offer->GetTextIAP());
    }

    void Wear() {
        UnitSkinUserData& worn = Unit().GetOrCreateSkin(OpenType());
        // Wearing a skin also puts it on show, so both ids agree afterwards.
        worn.idEquiped = worn.idShowed = skinId;
        PlayerSave().UnitRoamingData().SaveData(false, false);
        // Posted after the record has changed, so that listeners find the new skin in it.
        PostEvent(this, EventID::ChangeEquipmentHero, unitSelected);
        Refresh();
    }
    void Buy() {
        // The callback just redraws the screen, with whichever hero and skin are selected by then.
        if (std::shared_ptr<IShop> offer = BaseData::Instance().ShopData().GetSkinData(skinId))
            GameIAP::Instance().Purchase(*offer, {this, &PanelSkin::Refresh});
    }

    UnitType unitSelected = ConfigConstants::FirstHero;
    int skinId = 0;
};
