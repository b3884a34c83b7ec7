// Shows a lock on a button until the screen that the button opens is unlocked.
//     buttonRune + Button + UIScreenLock panelType=PanelRune
//       goLock use=UI/Common/Locked
#pragma once
#include "engine/core/Component.hpp"
#include "game/ui/PanelType.hpp"

struct COMPONENT_BASE(UIScreenLock, Component) {
    FIELD(PanelType, panelType, PanelType::none);

    void OnEnable(Hook) override { RefreshLock(); }

protected:
    bool IsUnlocked() const;
    void RefreshLock();
};
