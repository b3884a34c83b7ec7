// The back key closes this part of a screen before it closes the screen:
//     selectSlotSkill + UISelectSlotSkill + ClosesOnBack
#include "engine/ui/Image.hpp"
#include "game/ui/IBasePanel.hpp"
#include "game/ui/MenuManager.hpp"

struct COMPONENT(ClosesOnBack, Component) {
    void OnEnable(Hook) override {
        if (Ref<MenuManager> screens = MenuManager::Instance()) screens->OnEscapeKey += {this, &ClosesOnBack::HandleOnEscape};
    }
    void OnDisable(Hook) override {
        if (Ref<MenuManager> screens = MenuManager::Instance()) screens->OnEscapeKey.Remove(*this);
    }

private:
    void HandleOnEscape() {
        Ref<IBasePanel> top = MenuManager::Instance()->GetPanelTop();
        if (!top || top.Get() != Object().GetInParents<IBasePanel>())
            return MenuManager::Instance()->CloseTopPanel(false, {}, true);
        if (Backdrop* beside = Get<Backdrop>()) beside->OnTouch({});  // runs the same actions as a touch beside this part
        SetActive(false);
    }
};
