// The main menu, which is below all screens. A full screen switches it off.
#pragma once
#include "game/core/SceneSingleton.hpp"
#include "game/ui/PanelType.hpp"
#include "game/ui/widgets/UIEffectPanelSlide.hpp"
#include "game/ui/widgets/UIHero.hpp"
#include "game/ui/widgets/UIRefreshed.hpp"

struct COMPONENT_BASE(MenuSceneManager, UIRefreshed) {
    FIELD(Ref<UIHero>, hero);
    FIELD(Ref<SceneObject>, buttonGacha);  // MenuCascade.cpp checks the red dots of these two buttons
    FIELD(Ref<SceneObject>, buttonShop);
    PART(UIEffectPanelSlide, uiEffectPanelSlide);

    static inline std::optional<int> HasVictoryBattle;  // the campaign stage that was won since the menu was last seen

    static Ref<MenuSceneManager> Instance() { return instance; }  // also finds a menu that is switched off
    void UpdateUIHero();

    // ---- the popups that open by themselves: MenuCascade.cpp
    void OnShowedPopup();  // opens the next popup that is due
    bool CheckAndShowPopupRuneBundle();
    static bool TimeShowPopupAvaiable();  // false in the first 30 seconds after the game's start, when most popups wait

    void OnCreate(Hook) override;
    void OnStart(Hook) override;
    void OnEnable(Hook) override;

protected:
    void Show() override;

private:
    void HandleOnFadeInComplete();
    void HandleOnEventsKnown();
    bool HandOverOwed();
    Routine HandOverRest();

    enum class Then { End, Again };  // whether closing the popup starts the next pass through the list of popups
    bool Open(PanelType type, Then then, const std::any& data = {});
    bool ShowPremiumReward();
    bool ShowAfterVictory();
    bool ShowEvent();
    bool ShowOffer();
    bool ShowFlashSale();

    static inline Ref<MenuSceneManager> instance;
};
