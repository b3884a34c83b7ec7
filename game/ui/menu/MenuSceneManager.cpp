/*
 * Runs the main menu: it sets up the hero figure and the music, and refreshes the buttons and red
 * dots. Events drive it after that. When the loading screen closes, the menu slides in, and the
 * end of that slide starts the pass through the popups.
 */
#include "game/ui/menu/MenuSceneManager.hpp"

#include "game/core/GameSetup.hpp"
#include "game/core/platform/GameRemoteConfig.hpp"
#include "game/core/sound/GameSound.hpp"
#include "game/records/AnalyticsRoamingData.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/records/GameData.hpp"
#include "game/records/modes/CampaignRoamingData.hpp"
#include "game/server/services/ArenaService.hpp"
#include "game/server/services/EventService.hpp"
#include "game/server/services/SurvivalService.hpp"
#include "game/ui/MenuManager.hpp"
#include "game/ui/menu/UIMenuButton.hpp"

REGISTER(MenuSceneManager);

void MenuSceneManager::OnCreate(Hook) {
    instance = *this;
    RefreshOn(EventID::RefreshPanelMenu);
    RefreshOn(EventID::OnRemoteConfigComplete);
    RefreshOn(EventID::NewDay);
    Hear(EventID::ClosePanelLoading, {this, &MenuSceneManager::HandleOnFadeInComplete});
    // This event also refreshes the menu, as registered above. Here it hands over owed rewards.
    Hear(EventID::OnRemoteConfigComplete, {this, &MenuSceneManager::HandleOnEventsKnown});
    // The first answer of a new season tells the red dots that the last one may have left a reward.
    for (SeasonEnd* end : {&ArenaService::Instance().end, &SurvivalService::Instance().end})
        end->OnEnd += {this, [](MenuSceneManager&) { EventService::FetchSeasons(); }};
}

void MenuSceneManager::OnStart(Hook) {
    UpdateUIHero();
    GameSound::PlayMusic("Menu");
    if (HasVictoryBattle) GameRemoteConfig::Instance().FetchDataAsync();  // its list of timed events depends on the stages won
}

void MenuSceneManager::OnEnable(Hook) {
    // The event may have come before this menu was listening, so the same check also runs shortly
    // after the menu is enabled.
    Delay(0.5, {this, &MenuSceneManager::HandleOnEventsKnown});
    Delay(1, {this, [](MenuSceneManager&) {
                  // Looked up when the delay ends, not when it starts, because the object may be
                  // missing by then.
                  if (GameSetup::Instance()) GameSetup::Instance()->CheckCanPlayGame();
              }});
}

void MenuSceneManager::UpdateUIHero() {
    if (hero) hero->SetData(PlayerSave().CampaignRoamingData().primaryHero);
}

void MenuSceneManager::Show() {
    // Without a primary hero, the hero selected for gear stays as it was.
    if (UnitType first = PlayerSave().CampaignRoamingData().primaryHero; first != UnitType::None)
        GameData::Instance().gearUnitType = first;
    PlayerSave().AnalyticsRoamingData().AddTimePLaying();
    for (UIMenuButton& button : Object().GetAllInChildren<UIMenuButton>()) button.Refresh();
    PostEvent(this, EventID::RefreshBadge);
}

void MenuSceneManager::HandleOnFadeInComplete() {
    uiEffectPanelSlide->ShowOut({}, true);
    // The popups wait for the callback, so none opens before the slide has finished.
    uiEffectPanelSlide->ShowIn({this, &MenuSceneManager::OnShowedPopup});
    Refresh();
}
