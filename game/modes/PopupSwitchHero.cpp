// Who goes into battle in one of the two places.
#include "engine/core/Templates.hpp"
#include "game/core/EventDispatcher.hpp"
#include "game/core/GameSetup.hpp"
#include "game/modes/UISwitchHeroItem.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/records/items/UnitRoamingData.hpp"
#include "game/records/modes/CampaignRoamingData.hpp"
#include "game/ui/IBasePanel.hpp"
#include "game/ui/menu/MenuSceneManager.hpp"
#include "game/ui/notifications/NotificationManager.hpp"

static CampaignRoamingData& Campaign() { return BaseRoamingData::Instance()->CampaignRoamingData(); }
static bool IsUnlocked(UnitType hero) { return BaseRoamingData::Instance()->UnitRoamingData().GetUnit(hero)->isUnlocked; }

COMPONENT(PopupSwitchHero, PanelWith<bool>) {  // whether it is the first place
    CHILD(SceneObject, heroes);
    CHILD(Button, buttonConfirm);
    FIELD(Ref<const UISwitchHeroItem>, itemTemplate);

    void OnCreate(Hook) override {
        for (UnitType hero : GameSetup::Instance()->unlockHeroes) {
            if (!UIHero::HasFigure(hero)) continue;
            UISwitchHeroItem& item = Templates::Spawn(*itemTemplate, *heroes);
            item.hero = hero;
            item.Get<Button>()->OnClick += {this, &PopupSwitchHero::HandleOnClickSelectHero, hero};
            item.SetActive(true);
            items.Add(item);
        }
        buttonConfirm->OnClick += {this, &PopupSwitchHero::HandleOnConfirm};
    }

    // Begins with who stands there, or else with somebody who is free.
    void OnSetData(Hook) override {
        chosen = data ? Campaign().primaryHero : Campaign().secondaryHero;
        for (UISwitchHeroItem& item : items)
            if (chosen == UnitType::None && IsUnlocked(item.hero) && item.hero != Campaign().primaryHero) chosen = item.hero;
        Refresh();
    }
    void HandleOnClose() override {
        Campaign().SaveData(false, false);
        PostEvent(this, EventID::RefreshPopupStage);
    }

private:
    void Refresh() {
        for (UISwitchHeroItem& item : items) item.Refresh(item.hero == chosen);
        buttonConfirm->SetInteractable(chosen != UnitType::None);
    }
    void HandleOnClickSelectHero(UnitType hero) {
        if (!IsUnlocked(hero)) return NotificationManager::Instance()->UnlockAtHero(hero);
        chosen = hero;
        Refresh();
    }

    // Two who are both chosen change places. The first place is never empty.
    void HandleOnConfirm() {
        UnitType& place = data ? Campaign().primaryHero : Campaign().secondaryHero;
        UnitType& other = data ? Campaign().secondaryHero : Campaign().primaryHero;
        if (other == chosen) other = place;
        place = chosen;
        if (Campaign().primaryHero == UnitType::None) std::swap(Campaign().primaryHero, Campaign().secondaryHero);
        if (Ref<MenuSceneManager> menu = MenuSceneManager::Instance()) menu->UpdateUIHero();
        PostEvent(this, EventID::RefreshSurvival);
        Close();
    }

    Refs<UISwitchHeroItem> items;
    UnitType chosen = UnitType::None;
};
