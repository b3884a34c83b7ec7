// Presents one hero at a time, with buttons to try out or buy this hero.
#include "engine/ui/Image.hpp"
#include "engine/ui/Label.hpp"
#include "game/combat/GamePlayUtility.hpp"
#include "game/config/BaseData.hpp"
#include "game/config/ConfigConstants.hpp"
#include "game/config/FeatureTable.hpp"
#include "game/config/shop/IShop.hpp"
#include "game/config/shop/ShopTable.hpp"
#include "game/config/units/UnitData.hpp"
#include "game/config/units/UnitTable.hpp"
#include "game/core/constants/UnitType.hpp"
#include "game/core/events/EventDispatcher.hpp"
#include "game/core/platform/GameRemoteConfig.hpp"
#include "game/core/text/GameLocalize.hpp"
#include "game/core/text/Localization.hpp"
#include "game/core/time/UITimeRemain.hpp"
#include "game/items/DataUtility.hpp"
#include "game/progression/heroes/Stats.hpp"
#include "game/progression/heroes/UIHeros.hpp"
#include "game/progression/heroes/UI_StatsRadarChart.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/records/items/UnitRoamingData.hpp"
#include "game/records/liveops/EventHero4UserData.hpp"
#include "game/records/liveops/EventOnlineRoamingData.hpp"
#include "game/shop/offers/UIButtonFlashSale.hpp"
#include "game/shop/purchases/GameIAP.hpp"
#include "game/ui/IBasePanel.hpp"
#include "game/ui/MenuManager.hpp"
#include "game/ui/notifications/NotificationManager.hpp"
#include "game/ui/widgets/UIHero.hpp"

// The text key is the hero's lower-case name plus a suffix, so each hero needs a matching entry in
// the hero tab.
static std::string InfoOf(UnitType hero) { return GameLocalize::GetTextTab(LowerNameOf(hero) + "_info", "hero"); }
// Asks for the text of each hero in the enum, because these keys are put together at run time.
TEXT_CHECK([] {
    for (UnitType type : ValuesOf<UnitType>())
        if (GamePlayUtility::IsHero(type)) InfoOf(type);
});

// unitSelected decides what the screen shows. Select changes it, and Refresh rewrites the widgets
// from it, the configuration and the save. Refresh also runs when the panel is enabled, on
// RefreshPanelHero and after a purchase. ShowOffers is the part of it that picks the buttons.
struct COMPONENT(PanelHero, IBasePanel) {
    CHILD(UIHeros, heros);
    CHILD(UIHero, hero);
    CHILD(UIHero, bghero);
    CHILD(Label, textName);
    CHILD(Label, textNote);  // the hero's class
    CHILD(Label, textInfo);
    CHILD(Label, textUnlockDavadezu);
    CHILD(UI_StatsRadarChart, radarChart);
    FIELD(std::vector<Ref<Image>>, iconSkills);
    CHILD(Button, buttonTry);
    CHILD(Button, buttonIAP);
    CHILD(Button, buttonSkin);
    CHILD(Button, buttonMoreOffer);
    CHILD(Button, buttonEventHero4);
    CHILD(Button, goLockButton);
    CHILD(UITimeRemain, timeOpenIn);  // shown on the lock: time until the event for this hero starts

    void OnCreate(Hook) override {
        buttonTry->OnClick += {this, [](PanelHero& self) { DataUtility::TryHero(self.unitSelected); }};
        buttonIAP->OnClick += {this, &PanelHero::Buy};
        goLockButton->OnClick += {this, &PanelHero::Buy};  // tells when the hero can be bought
        buttonSkin->OnClick +=
            {this, [](PanelHero& self) { MenuManager::Instance()->ShowPanel(PanelType::PanelSkin, self.unitSelected); }};
        buttonMoreOffer->OnClick += [] { MenuManager::Instance()->ShowPanel(PanelType::PopupLeonardBundle); };
        buttonEventHero4->OnClick += [] { MenuManager::Instance()->ShowPanel(PanelType::PanelEventHero4); };
        Hear(EventID::RefreshPanelHero, {this, &PanelHero::Refresh});
    }
    void OnEnable(Hook) override { Refresh(); }

private:
    void Select(UnitType unitType) {
        unitSelected = unitType;
        Refresh();
    }
    void Refresh() {
        hero->SetData(unitSelected);
        bghero->SetData(unitSelected);
        // Stops the background copy, so that only the hero in front moves.
        bghero->SetTimeScale(0);
        textName->SetText(NameOf(unitSelected));
        textNote->SetText(GameLocalize::ClassHero(unitSelected));
        textInfo->SetText(InfoOf(unitSelected));

        // A hero needs at least six attributes, in the order the chart expects; at() throws if
        // there are fewer.
        const std::vector<int>& amounts = BaseData::Instance().UnitData(unitSelected)->unitData.attributes;
        radarChart->SetStats(
            std::make_shared<Stats>(amounts.at(0), amounts.at(1), amounts.at(2), amounts.at(3), amounts.at(4), amounts.at(5)));
        // Shows the default skill of each slot, not the ones the player has chosen for battle.
        for (size_t slot = 0; slot < iconSkills.size(); slot++) {
            int skill = DataUtility::GetHeroSkillActiveIndexDefault(unitSelected, int(slot));
            iconSkills[slot]->SetSprite(BaseData::Instance().GetIconSkillHero(unitSelected, skill));
        }
        ShowOffers();
        // The list gets Select as its callback, so a click there leads back to Refresh with the
        // new hero.
        heros->SetData(unitSelected, {this, &PanelHero::Select}, false);
    }
    // Sorts the hero into one of these cases: unlocked, owed by the event, unlocked by a stage, or
    // buyable. The skin button needs an unlocked hero, and the try button one that is buyable or
    // owed.
    void ShowOffers() {
        bool isUnlocked = PlayerSave().UnitRoamingData().IsUnlockHero(unitSelected);
        const EventOnlineRoamingData& events = PlayerSave().EventOnlineRoamingData();
        // An owed hero can be tried but is not offered for sale again.
        bool isOwed = events.eventHero4UserData.Owes(BaseItem(int(unitSelected), 1, ItemType::Hero));
        bool joins = BaseData::Instance().FeatureData().GetFeatureOfHero(unitSelected);  // whether a stage unlocks this hero
        // For a locked hero that a stage unlocks, joins is true: both the try and the purchase
        // button are hidden, and the text about unlocking appears instead.
        bool isBuyable = !isUnlocked && !isOwed && !joins;
        // The offer may be null even for a buyable hero; then the purchase button stays hidden.
        std::shared_ptr<IShop> offer = isBuyable ? BaseData::Instance().ShopData().GetHeroData(unitSelected) : nullptr;
        buttonSkin->SetActive(isUnlocked);
        buttonTry->SetActive(isBuyable || isOwed);
        buttonIAP->SetActive(bool(offer));
        if (offer) buttonIAP->SetText(offer->GetTextIAP());
        textUnlockDavadezu->SetActive(!isUnlocked && joins);
        textUnlockDavadezu->SetText(NotificationManager::GetNotiHeroLock(unitSelected));

        bool isOfEvent = unitSelected == ConfigConstants::Instance().EventHero4;
        bool hasEvent = isOfEvent && events.eventHero4UserData.CanShowEvent();
        // The lock needs all three: the event's hero, still locked, during the pre-order phase.
        // The event button below depends on CanShowEvent instead and ignores whether the hero is
        // unlocked.
        goLockButton->SetActive(isOfEvent && !isUnlocked && events.eventHero4UserData.IsPreOrder());
        timeOpenIn->SetTimeRemain(events.eventHero4UserData.TimeRemainEndPreorder(),
                                  GameLocalize::GetTextTab("open_in_format", "common"), TimeRemainFormatType::AutoFull);
        buttonMoreOffer->SetActive(unitSelected == ConfigConstants::Instance().BundleHero &&
                                   events.leonardBundleUserData.IsOpen());
        buttonEventHero4->SetActive(hasEvent);
        // The button gets its profit figure from level 0 of the Hero4 pass and its countdown from
        // the event.
        if (hasEvent)
            buttonEventHero4->Get<UIButtonFlashSale>()->SetData(
                "return_hero_4",
                BaseData::Instance().ShopData().GetBattlePassData(BattlePassType::Hero4).GetOrCreateLevel(0).profit,
                events.eventHero4UserData.TimeRemain());
    }

    // Serves both the purchase button and the lock. For the event's hero, the remote configuration
    // must be synchronised before the pre-order state is consulted; during pre-order, the click
    // ends with a notice of the remaining time. Other heroes go straight to the purchase.
    void Buy() {
        if (unitSelected == ConfigConstants::Instance().EventHero4) {
            const EventHero4UserData& event = PlayerSave().EventOnlineRoamingData().eventHero4UserData;
            if (!GameRemoteConfig::Instance().IsSyncData()) return NotificationManager::Instance()->RequireConnect();
            if (event.IsPreOrder()) return NotificationManager::Instance()->OpenIn(event.TimeRemainEndPreorder());
        }
        // The offer is looked up again at the click. If there is none, nothing happens.
        if (std::shared_ptr<IShop> offer = BaseData::Instance().ShopData().GetHeroData(unitSelected))
            GameIAP::Instance().Purchase(*offer, {this, &PanelHero::HandleOnBought, unitSelected});
    }
    // The hero is bound when the purchase starts, because the player may have selected another one
    // by the time it completes. The event therefore names the bought hero, while Refresh redraws
    // the selected one.
    void HandleOnBought(UnitType bought) {
        PostEvent(this, EventID::ChangeEquipmentHero, bought);
        Refresh();
    }

    UnitType unitSelected = ConfigConstants::FirstHero;
};
