// Tells the player that a piece has nothing left to refine.
#include "game/items/AccessoryItem.hpp"
#include "game/ui/IBasePanel.hpp"
#include "game/ui/widgets/UIBaseItem.hpp"

struct COMPONENT(PopupRefiningCompelteMax, PanelWith<std::shared_ptr<AccessoryItem>>) {
    CHILD(UIBaseItem, itemTargetComplete);

    void OnSetData(Hook) override { itemTargetComplete->SetData(data); }
};
