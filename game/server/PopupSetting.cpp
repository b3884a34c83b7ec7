// The player's settings.
#include "engine/ui/Label.hpp"
#include "game/battle/BattleManager.hpp"
#include "game/core/GameAnalytics.hpp"
#include "game/core/GameSetup.hpp"
#include "game/core/Localization.hpp"
#include "game/ui/IBasePanel.hpp"
#include "game/ui/MenuManager.hpp"
#include "game/ui/settings/UIPatchNote.hpp"

// Shows the current language and the game's version, with buttons that open the panels for each. A
// language change refreshes this popup at once, but the other screens keep their old texts until
// it closes, when HandleOnClose reloads the game.
COMPONENT(PopupSetting, IBasePanel) {
    CHILD(Button, buttonLanguage);
    CHILD(Button, buttonVersion);
    CHILD(Label, textVersion);
    bool CanReloadGame = false;  // when it closes: screens have texts of the old language

    void OnCreate(Hook) override {
        buttonLanguage->OnClick += [] {
            GameAnalytics::ButtonClick("language", "language_click");
            MenuManager::Instance()->ShowPanel(PanelType::PopupLanguage);
        };
        buttonVersion->OnClick += [] { MenuManager::Instance()->ShowPanel(PanelType::PopupPatchNote); };
        // The language changes in another panel while this one stays open, so the event is what
        // tells this popup about it.
        Hear(EventID::OnChangeLanguage, {this, [](PopupSetting& self) {
                                             self.CanReloadGame = true;
                                             self.Refresh();
                                         }});
    }
    void OnSetData(Hook) override { Refresh(); }
    void HandleOnClose() override {
        // The exchange clears the flag as it reads it, so one language change leads to one reload.
        // The argument is true only if no battle instance exists.
        if (std::exchange(CanReloadGame, false)) GameSetup::Instance()->ReloadGame(!BattleManager::IsValidInstance());
    }

private:
    void Refresh() {
        buttonLanguage->SetText(Localization::OwnName(Localization::Language()));
        textVersion->SetText(UIPatchNote::Version());
    }
};
