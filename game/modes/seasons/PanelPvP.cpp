// A hub with survival and the arena.
#include "game/modes/UIAdventureFeature.hpp"
#include "game/server/services/ArenaService.hpp"
#include "game/server/services/SurvivalService.hpp"
#include "game/ui/IBasePanel.hpp"
#include "game/ui/MenuManager.hpp"
#include "game/ui/ScreenEntry.hpp"

// The screen as a whole is tied to the survival feature, while the arena inside it has its own
// unlock test in OnEnable.
SCREEN_ENTRY(PanelPvP, .feature = UnlockFeatureType::Survival_Mode);

struct COMPONENT(PanelPvP, IBasePanel) {
    CHILD(UIAdventureFeature, uiSurvival);
    CHILD(UIAdventureFeature, pvp);
    CHILD(SceneObject, notiSurvival);
    CHILD(SceneObject, notiArena);

    // Both modes are read again each time the panel is enabled, so a mode unlocked in the meantime
    // appears open on return.
    void OnEnable(Hook) override {
        const SurvivalService& survival = SurvivalService::Instance();
        uiSurvival->SetData({this, &PanelPvP::Go, PanelType::PanelSurvival}, survival.UnlockAtFormat(), survival.IsUnlock());
        // The marker follows the unlock state and nothing else.
        notiSurvival->SetActive(survival.IsUnlock());
        const ArenaService& arena = ArenaService::Instance();
        pvp->SetData({this, &PanelPvP::Go, PanelType::PanelArena}, arena.UnlockAtFormat(), arena.IsUnlock());
        notiArena->SetActive(arena.IsUnlock());
    }

private:
    void Go(PanelType hub) { MenuManager::Instance()->Enter(hub); }
};
