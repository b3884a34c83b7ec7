// The way to survival and the arena.
#include "game/combat/GamePlayUtility.hpp"
#include "game/core/GameSetup.hpp"
#include "game/modes/UIAdventureFeature.hpp"
#include "game/server/services/ArenaService.hpp"
#include "game/server/services/SurvivalService.hpp"
#include "game/ui/IBasePanel.hpp"
#include "game/ui/MenuManager.hpp"

struct COMPONENT(PanelPvP, IBasePanel) {
    CHILD(UIAdventureFeature, uiSurvival);
    CHILD(UIAdventureFeature, pvp);
    CHILD(SceneObject, notiSurvival);
    CHILD(SceneObject, notiArena);

    void OnEnable(Hook) override {
        const SurvivalService& survival = SurvivalService::Instance();
        uiSurvival->SetData({this, &PanelPvP::HandleOnSurvival}, survival.UnlockAtFormat(), survival.IsUnlock());
        notiSurvival->SetActive(survival.IsUnlock());
        const ArenaService& arena = ArenaService::Instance();
        pvp->SetData({this, &PanelPvP::HandleOnArena}, arena.UnlockAtFormat(), arena.IsUnlock());
        notiArena->SetActive(arena.IsUnlock());
    }

private:
    void HandleOnSurvival() {
        if (SurvivalService::Instance().CheckPlaySurvival()) SignIn(PanelType::PanelSurvival);
    }
    void HandleOnArena() {
        if (ArenaService::Instance().CheckPlayArena()) SignIn(PanelType::PanelArena);
    }
    void SignIn(PanelType hub) {
        if (GameSetup::Instance()->CheckCanPlayFeature()) GamePlayUtility::Login({this, &PanelPvP::HandleOnLogin, hub}, true);
    }
    void HandleOnLogin(PanelType hub, bool isSignedIn) {
        if (isSignedIn) MenuManager::Instance()->ShowPanel(hub);
    }
};
