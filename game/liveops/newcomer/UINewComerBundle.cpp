// A page of the newcomer hub: two free rewards that depend on the total of the player's purchases.
#include "engine/ui/Button.hpp"
#include "game/core/text/GameLocalize.hpp"
#include "game/core/text/Phrases.hpp"
#include "game/items/DataUtility.hpp"
#include "game/liveops/newcomer/UINewComerPage.hpp"
#include "game/ui/MenuManager.hpp"
#include "game/ui/notifications/NotificationManager.hpp"

struct COMPONENT(UINewComerBundleItem, Component) {
    CHILD(Image, iconReward);
    CHILD(Label, textName);
    CHILD(Label, textQuantity);
    CHILD(Button, buttonIAP);
    CHILD(SceneObject, goLockIAP);

    void SetData(const BaseItem& reward, bool canBuy, bool isClaimed) {
        iconReward->SetSprite(reward.IconDetail());
        textName->SetText(GameLocalize::ToUpper(reward.Name()));
        textQuantity->SetText(GameLocalize::ToUpper(Phrases::Times(std::to_string(reward.quantity))));
        buttonIAP->SetText(GameLocalize::GetText(isClaimed ? "common/claimed" : "common/claim"));
        // Stays tappable while the bundle is locked, so that Claim can answer with the notice
        // about the missing purchases. Only a claimed bundle disables it.
        buttonIAP->SetInteractable(!isClaimed);
        goLockIAP->SetActive(!canBuy);
    }
};

struct COMPONENT(UINewComerBundle, UINewComerPage) {
    CHILD(UINewComerBundleItem, left);
    CHILD(UINewComerBundleItem, right);
    CHILD(Button, buttonShop);

    void OnCreate(Hook) override {
        // The bound index is the position in Table().bundles and must match what Refresh shows on
        // that side: 0 on the left, 1 on the right.
        left->buttonIAP->OnClick += {this, &UINewComerBundle::Claim, 0};
        right->buttonIAP->OnClick += {this, &UINewComerBundle::Claim, 1};
        buttonShop->OnClick += [] { MenuManager::Instance()->ShowPanel(PanelType::PanelShop); };
    }

private:
    void Refresh() override {
        left->SetData(*Table().bundles.at(0), Record().CanClaimBundle(0), Record().IsClaimedBunlde(0));
        right->SetData(*Table().bundles.at(1), Record().CanClaimBundle(1), Record().IsClaimedBunlde(1));
    }
    void Claim(int index) {
        // Tested before CanClaimBundle, so a bundle already taken ends quietly and not with a
        // notice.
        if (Record().IsClaimedBunlde(index)) return;
        if (!Record().CanClaimBundle(index))
            return NotificationManager::Instance()->SetData(GameLocalize::GetText("event/newcomer_top_ups_reaches_noti"));
        DataUtility::AddData(*Table().bundles.at(size_t(index)), "new_commer_bundle", true, true);
        // Records the claim before HandleOnRefresh, which reads the record to redraw both sides
        // and then posts the badge event. In the other order the bundle would still look
        // claimable.
        Record().BuyBundle(index);
        HandleOnRefresh();
    }
};
