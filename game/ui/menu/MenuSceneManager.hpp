// The main menu: the hub that lies beneath all screens. A full screen switches it off.
#pragma once
#include "game/core/SceneSingleton.hpp"
#include "game/progression/heroes/UIHero.hpp"
#include "game/ui/widgets/UIEffectPanelSlide.hpp"
#include "game/ui/widgets/UIRefreshed.hpp"

COMPONENT_BASE(MenuSceneManager, UIRefreshed) {
    FIELD(Ref<UIHero>, hero);
    FIELD(Ref<UIHero>, partner);
    PART(UIEffectPanelSlide, uiEffectPanelSlide);

    static inline bool HasVictoryBattle = false;  // a campaign battle was won since the menu was last seen

    static Ref<MenuSceneManager> Instance() { return instance; }  // also while it is switched off
    void UpdateUIHero();

    void OnCreate(Hook) override;
    void OnStart(Hook) override;
    void OnEnable(Hook) override;

protected:
    void Show() override;

private:
    void HandleOnFadeInComplete();
    void HandleOnNewDay();
    static inline Ref<MenuSceneManager> instance;
};
