// The blacksmith's hub, which leads to enhancing, promoting, refining and reforging. Those are full screens, so the hub and its
// top bar are switched off while one of them is open.
#include "game/ui/IBasePanel.hpp"
#include "game/ui/MenuManager.hpp"

struct COMPONENT(PanelBlacksmith, IBasePanel) {
    CHILD(Button, buttonEnahance);
    CHILD(Button, buttonPromote);
    CHILD(Button, buttonRefoge);
    CHILD(Button, buttonRefine);

    void OnCreate(Hook) override {
        buttonEnahance->OnClick += {this, &PanelBlacksmith::Open, PanelType::PanelEnhance};
        buttonPromote->OnClick += {this, &PanelBlacksmith::Open, PanelType::PanelPromote};
        buttonRefoge->OnClick += {this, &PanelBlacksmith::Open, PanelType::PanelReforge};
        buttonRefine->OnClick += {this, &PanelBlacksmith::Open, PanelType::PanelRefining};
    }

private:
    void Open(PanelType screen) { MenuManager::Instance()->Enter(screen); }
};
