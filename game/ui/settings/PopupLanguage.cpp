/*
 * Shows the language list in a popup, which closes when the list raises OnClose.
 */
#include "game/ui/IBasePanel.hpp"
#include "game/ui/settings/UILanguage.hpp"

struct COMPONENT(PopupLanguage, IBasePanel) {
    PART(UILanguage, list);

    void OnCreate(Hook) override {
        list->OnClose += {this, [](PopupLanguage& self) { self.Close(); }};
    }
};
