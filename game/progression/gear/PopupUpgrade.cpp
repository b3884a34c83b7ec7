// A small menu that opens one of the blacksmith's screens for a piece of equipment.
#include "game/items/BaseItem.hpp"
#include "game/ui/IBasePanel.hpp"
#include "game/ui/MenuManager.hpp"
#include "game/ui/ScreenEntry.hpp"

// Every button is bound to Go with its own screen. Go asks ScreenEntry whether that screen may be
// entered and, if so, closes the popup with Open as the follow-up, which shows the screen for the
// piece kept in item.
struct COMPONENT(PopupUpgrade, PanelWith<std::shared_ptr<BaseItem>>) {
    CHILD(Button, buttonEnhance);
    CHILD(Button, buttonPromote);
    CHILD(Button, buttonRefoge);
    CHILD(Button, buttonRefine);
    CHILD(Button, buttonRune);

    void OnCreate(Hook) override {
        buttonEnhance->OnClick += {this, &PopupUpgrade::Go, PanelType::PanelEnhance};
        buttonPromote->OnClick += {this, &PopupUpgrade::Go, PanelType::PanelPromote};
        buttonRefoge->OnClick += {this, &PopupUpgrade::Go, PanelType::PanelReforge};
        buttonRefine->OnClick += {this, &PopupUpgrade::Go, PanelType::PanelRefining};
        buttonRune->OnClick += {this, &PopupUpgrade::Go, PanelType::PanelRune};
    }
    void OnSetData(Hook) override {
        // A null payload leaves the previous piece in item, so Open still has something to hand to
        // the screen.
        if (data) item = data;
    }

private:
    void Go(PanelType screen) {
        if (ScreenEntry::Of(screen).CanEnter(true)) Close(false, {this, &PopupUpgrade::Open, screen});
    }
    void Open(PanelType screen) { MenuManager::Instance()->ShowPanel(screen, item); }

    std::shared_ptr<BaseItem> item;
};
