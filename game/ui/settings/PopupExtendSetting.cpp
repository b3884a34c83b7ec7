// Three shortcuts: settings, skills and the tower.
#include "game/ui/IBasePanel.hpp"
#include "game/ui/MenuManager.hpp"

// One handler serves the three buttons: each binds its own panel type, which Open receives as its
// argument. A further shortcut needs only a button and a line in OnCreate.
struct COMPONENT(PopupExtendSetting, IBasePanel) {
    CHILD(Button, buttonSetting);
    CHILD(Button, buttonSkill);
    CHILD(Button, buttonTowerMode);

    void OnCreate(Hook) override {
        buttonSetting->OnClick += {this, &PopupExtendSetting::Open, PanelType::PopupSetting};
        buttonSkill->OnClick += {this, &PopupExtendSetting::Open, PanelType::PanelUpgradeSkill};
        buttonTowerMode->OnClick += {this, &PopupExtendSetting::Open, PanelType::PanelTower};
    }

private:
    void Open(PanelType type) { MenuManager::Instance()->Enter(type); }
};
