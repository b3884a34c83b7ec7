// What the player has just received.
#include "engine/ui/Stack.hpp"
#include "game/core/GameLocalize.hpp"
#include "game/items/DataUtility.hpp"
#include "game/ui/IBasePanel.hpp"
#include "game/ui/PopupGetRewardData.hpp"
#include "game/ui/UIBaseItems.hpp"

COMPONENT(PopupGetReward, PanelWith<PopupGetRewardData>) {
    CHILD(UIBaseItems, items);
    CHILD(Label, textNoti);
    CHILD(Label, textDecription);
    CHILD(Button, buttonOk);

    void OnCreate(Hook) override {
        buttonOk->OnClick += {this, [](PopupGetReward& self) { self.Close(); }};
    }

    void OnSetData(Hook) override {
        BaseItems got;
        // Empty entries and those with a quantity of zero or less are not shown, so the popup may
        // list fewer items than it was given.
        for (const auto& item : data.items)
            if (item && item->quantity > 0) got.push_back(item);
        // The grid is as wide as the list, within limits: 4 items give 4 columns, 9 give 6 and a
        // second line, and none still gives 1.
        items->Get<Grid>()->columns = std::clamp(int(got.size()), 1, 6);
        items->SetData(got);
        // Without a title the text is derived from the full list, including entries that were left
        // out above. If it is empty too, the label is hidden.
        std::string noti = data.title.empty() ? DataUtility::CalculateNoti(data.items) : data.title;
        textNoti->SetActive(!noti.empty());
        textNoti->SetText(noti);
        textDecription->SetText(data.decription.empty() ? GameLocalize::GetText("common/rewards") : data.decription);
    }
    void HandleOnClose() override { data.OnClosePopup(); }
};
