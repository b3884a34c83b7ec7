// Two offers, for a limited time, for players who have never bought anything.
#include "game/config/BaseData.hpp"
#include "game/config/shop/FlashSaleData.hpp"
#include "game/config/shop/IShop.hpp"
#include "game/config/shop/ShopTable.hpp"
#include "game/core/time/UITimeRemain.hpp"
#include "game/items/DataUtility.hpp"
#include "game/records/AnalyticsRoamingData.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/records/shop/FlashSaleUserData.hpp"
#include "game/records/shop/ShopRoamingData.hpp"
#include "game/shop/offers/TimesQuantity.hpp"
#include "game/shop/offers/UIFlashSaleItem.hpp"
#include "game/ui/IBasePanel.hpp"
#include "game/ui/widgets/UIBaseItem.hpp"
#include "game/ui/widgets/UIBaseItems.hpp"

// One offer. Shows the equipment among its rewards as framed icons, and the other rewards as one line of text.
struct COMPONENT(UINonpayUserItem, UIFlashSaleItem) {
    CHILD(UITimeRemain, timeRemain);
    CHILD(Label, textOthers);
    CHILD(UIBaseItems, itemRewards);

    void SetData(std::shared_ptr<FlashSaleData> offer, FlashSaleUserData& state, Action<> onBought) override {
        // Must come first: offer is moved away here, and the code below reads the inherited data
        // instead.
        UIFlashSaleItem::SetData(std::move(offer), state, std::move(onBought));
        timeRemain->SetTimeEndIn(state.GetTimeColdown());
        BaseItems equipment;
        std::string others;
        // Equipment goes to the icon list and everything else into the text, each group in the
        // order of the offer's rewards.
        for (const auto& reward : DataUtility::Clone(data->itemRewards)) {
            if (reward->type == ItemType::Equipment) {
                equipment.push_back(reward);
                continue;
            }
            // The separator is added only when there is text already, so one reward stands alone
            // and three become "A + B + C". With no such reward the label gets an empty text.
            others += (others.empty() ? "" : " + ") + TimesQuantity(reward->Name(), reward->quantity);
        }
        itemRewards->SetData(equipment);
        // Runs after itemRewards->SetData, since the flag has to be set on the views that show
        // this equipment.
        for (UIBaseItem& view : itemRewards->items) view.IsLocalData = true;
        textOthers->SetText(others);
    }
};

struct COMPONENT(PopupNonpayUser, IBasePanel) {
    CHILD(UINonpayUserItem, flashSale1);
    CHILD(UINonpayUserItem, flashSale2);

    void OnSetData(Hook) override {
        // Counted here and not in Refresh, which is also the onBought callback and would count the
        // same showing again.
        PlayerSave().AnalyticsRoamingData().AddNumberShowPopupNotSave("first_show_nonpay_user");
        Refresh();
    }

private:
    void Refresh() {
        const Offers<FlashSaleData>& offers = BaseData::Instance().ShopData().nonpayUser;
        ShopRoamingData& shop = PlayerSave().ShopRoamingData();
        // Offer and player record are paired by the same index, so the config must hold at least
        // two offers. Either offer's onBought refreshes both.
        flashSale1->SetData(offers.at(0), shop.GetNonpayUser(0), {this, &PopupNonpayUser::Refresh});
        flashSale2->SetData(offers.at(1), shop.GetNonpayUser(1), {this, &PopupNonpayUser::Refresh});
    }
};
