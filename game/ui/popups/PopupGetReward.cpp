// Shows the rewards that the player has just received.
#include "game/items/DataUtility.hpp"
#include "game/ui/IBasePanel.hpp"
#include "game/ui/UIUtility.hpp"
#include "game/ui/popups/PopupGetRewardData.hpp"
#include "game/ui/widgets/UIBaseItems.hpp"

struct COMPONENT(PopupGetReward, PanelWith<PopupGetRewardData>) {
    CHILD(UIBaseItems, items);
    CHILD(Label, textNoti);
    CHILD(Label, textDecription);
    CHILD(Button, buttonOk);

    void OnCreate(Hook) override {
        buttonOk->OnClick += {this, [](PopupGetReward& self) { self.Close(); }};
    }
    void OnSetData(Hook) override {
        // Null entries and those with a quantity of 0 or less are left out of the display. The
        // payload itself is not changed.
        BaseItems got;
        for (const auto& item : data.items)
            if (item && item->quantity > 0) got.push_back(item);
        items->SetData(got);
        UIUtility::SetTextOrHide(*textDecription, data.decription);
        // The note is worked out from the complete payload, not from the filtered list, and only
        // if the caller gave no title.
        UIUtility::SetTextOrHide(*textNoti, data.title.empty() ? DataUtility::CalculateNoti(data.items) : data.title);
    }
    void HandleOnClose() override { data.OnClosePopup(); }
    // The empty override keeps the base class's own handling from running for this popup.
    void NewDay() override {}
};
