#include "game/ui/menu/MenuSceneManager.hpp"

#include "game/core/GameSetup.hpp"
#include "game/core/sound/GameSound.hpp"
#include "game/items/GameData.hpp"
#include "game/records/AnalyticsRoamingData.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/records/modes/CampaignRoamingData.hpp"
#include "game/records/modes/DailyDungeonRoamingData.hpp"
#include "game/ui/MenuManager.hpp"
#include "game/ui/menu/UIMenuButton.hpp"

REGISTER(MenuSceneManager);

void MenuSceneManager::OnCreate(Hook) {
    instance = *this;
    RefreshOn(EventID::RefreshPanelMenu);
    RefreshOn(EventID::OnRemoteConfigComplete);
    Hear(EventID::ClosePanelLoading, {this, &MenuSceneManager::HandleOnFadeInComplete});
    Hear(EventID::NewDay, {this, &MenuSceneManager::HandleOnNewDay});
}

void MenuSceneManager::OnStart(Hook) {
    UpdateUIHero();
    GameSound::PlayMusic("Menu");
}

void MenuSceneManager::OnEnable(Hook) {
    // A day that begins under a battle or a full screen is not heard here, and its refills would wait for the next one.
    if (Ref<GameSetup> setup = GameSetup::Instance(); setup && setup->TakeNewDay()) {
        PlayerSave().RefreshData();
        setup->ReloadGame(false);
    }
    Delay(1, {this, [](MenuSceneManager&) {
                  if (GameSetup::Instance()) GameSetup::Instance()->CheckCanPlayGame();
              }});
}

void MenuSceneManager::UpdateUIHero() {
    if (hero) hero->SetData(PlayerSave().CampaignRoamingData().primaryHero);
}

bool MenuSceneManager::IsActiveDailyDungeon() {
    return PlayerSave().DailyDungeonRoamingData().GetOrCreateDungeons(DailyDungeonType::Gold).levelComplete[0];
}

void MenuSceneManager::Show() {
    if (UnitType first = PlayerSave().CampaignRoamingData().primaryHero; first != UnitType::None)
        GameData::Instance().gearUnitType = first;
    PlayerSave().AnalyticsRoamingData().AddTimePLaying();
    for (UIMenuButton& button : Object().GetAllInChildren<UIMenuButton>()) button.Refresh();
    PostEvent(this, EventID::RefreshBadge);
}

void MenuSceneManager::HandleOnFadeInComplete() {
    uiEffectPanelSlide->ShowOut({}, true);
    uiEffectPanelSlide->ShowIn({this, &MenuSceneManager::OnShowedPopup});
    Refresh();
}

// With a screen open the menu stays as it is; the records are fresh all the same.
void MenuSceneManager::HandleOnNewDay() {
    GameSetup::Instance()->TakeNewDay();
    PlayerSave().RefreshData();
    GameSetup::Instance()->ReloadGame(MenuManager::Instance()->IsShowingMainMenu());
}
