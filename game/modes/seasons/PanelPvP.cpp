// The way to survival and the arena.
#include "game/modes/UIAdventureFeature.hpp"
#include "game/server/services/ArenaService.hpp"
#include "game/server/services/SurvivalService.hpp"
#include "game/ui/IBasePanel.hpp"
#include "game/ui/MenuManager.hpp"
#include "game/ui/ScreenEntry.hpp"

SCREEN_ENTRY(PanelPvP, .feature = UnlockFeatureType::Survival_Mode);

struct COMPONENT(PanelPvP, IBasePanel) {
    CHILD(UIAdventureFeature, uiSurvival);
    CHILD(UIAdventureFeature, pvp);
    CHILD(SceneObject, notiSurvival);
    CHILD(SceneObject, notiArena);

    void OnEnable(Hook) override {
        Show(*uiSurvival, *notiSurvival, SurvivalService::Instance(), PanelType::PanelSurvival);
        Show(*pvp, *notiArena, ArenaService::Instance(), PanelType::PanelArena);
    }

private:
    void Show(UIAdventureFeature& tile, SceneObject& openMark, const auto& service, PanelType hub) {
        bool isOpen = service.IsUnlock();
        tile.SetData({this, &PanelPvP::Go, hub}, isOpen ? "" : service.UnlockAtFormat(), isOpen);
        openMark.SetActive(isOpen);
    }
    void Go(PanelType hub) { MenuManager::Instance()->Enter(hub); }
};
