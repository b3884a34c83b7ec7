// A button that opens the help pages of a screen:
//     Guide use=UI/Common/ButtonGuide + UIButtonGuide key=campaign quantity=3
#include "engine/ui/Button.hpp"
#include "game/ui/MenuManager.hpp"
#include "game/ui/popups/PopupGuideData.hpp"

struct COMPONENT(UIButtonGuide, Component) {
    FIELD(std::string, key);  // key of the pages' texts
    FIELD(int, quantity, 1);  // number of pages

    void OnCreate(Hook) override { Get<Button>()->OnClick += {this, &UIButtonGuide::Open}; }
    void Open() { MenuManager::Instance()->ShowPanel(PanelType::PopupGuide, PopupGuideData{key, quantity}); }
};
