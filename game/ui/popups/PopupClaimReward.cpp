// Rewards with a claim button. The caller grants them.
#include "game/core/text/GameLocalize.hpp"
#include "game/items/DataUtility.hpp"
#include "game/ui/IBasePanel.hpp"
#include "game/ui/UIUtility.hpp"
#include "game/ui/notifications/NotificationManager.hpp"
#include "game/ui/popups/PopupClaimRewardData.hpp"
#include "game/ui/widgets/UIBaseItems.hpp"

struct COMPONENT(PopupClaimReward, PanelWith<PopupClaimRewardData>) {
    CHILD(Label, textTitle);
    CHILD(Label, textDecription);
    CHILD(Label, textNoti);
    CHILD(UIBaseItems, items);
    CHILD(Button, buttonClaim);

    void OnCreate(Hook) override { buttonClaim->OnClick += {this, &PopupClaimReward::HandleOnClaim}; }
    // Every text is set or hidden anew for each payload, so nothing remains from an earlier
    // reward.
    void OnSetData(Hook) override {
        items->SetData(data.items);
        // Only whether the title is empty matters here; its own words are not shown.
        textTitle->SetText(GameLocalize::GetText(data.title.empty() ? "common/rewards" : "common/confirm_purchase", true));
        UIUtility::SetTextOrHide(*textDecription, data.decription);
        // A note from the caller takes precedence; without one it is worked out from the items.
        UIUtility::SetTextOrHide(*textNoti, data.noti.empty() ? DataUtility::CalculateNoti(data.items) : data.noti);
    }
    void HandleOnClose() override { data.OnClosePopup(); }

private:
    void HandleOnClaim() {
        PopupClaimRewardData claimed = data;  // a copy, since the claim may open this popup again
        Close();
        // From here on only the copy is read. The items go to the notification manager before
        // OnClaim runs, so it already has them if the callback opens something else.
        NotificationManager::Instance()->SetDataReward(claimed.items);
        claimed.OnClaim();
    }
};
