/*
 * Shows the normal and the super monthly card with the same widget, told apart by packType. Each
 * card combines the offer from the shop table with the player's active card from the save, where
 * null means that none is active. This gives three states: buy, claim, and claimed with a
 * countdown. The state is read again when the page is enabled and after a purchase or claim, so
 * the widget keeps no copy that could become stale.
 */
#include "game/shop/pages/UIMonthlyPack.hpp"

#include "engine/ui/Button.hpp"
#include "engine/ui/Image.hpp"
#include "game/config/BaseData.hpp"
#include "game/config/ConfigConstants.hpp"
#include "game/config/shop/ShopTable.hpp"
#include "game/core/text/GameLocalize.hpp"
#include "game/core/text/Phrases.hpp"
#include "game/core/time/UITimeRemain.hpp"
#include "game/items/DataUtility.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/records/shop/ShopRoamingData.hpp"
#include "game/shop/purchases/GameIAP.hpp"
#include "game/ui/widgets/FillCells.hpp"

REGISTER(UIMonthlyPack);

struct COMPONENT(UIMonthlyPackDailyRewardItem, Component) {
    CHILD(Image, icon);
    CHILD(Label, textName);
    CHILD(Label, textQuantity);

    void SetData(const BaseItem& reward) {
        icon->SetSprite(reward.Icon());
        textName->SetText(reward.Name());
        textQuantity->SetText(Phrases::Times(std::to_string(reward.quantity)));
    }
};

struct COMPONENT(UIMonthlyPackItem, Component) {
    CHILD(Label, textRefresh);
    CHILD(Label, textPurchaseRewardGem);
    CHILD(Label, textPurchaseRewardCoin);
    CHILD(SceneObject, dailyRewards);
    CHILD(Button, buttonIAP);
    CHILD(Button, buttonClaim);
    CHILD(UITimeRemain, textClaimed);  // its parent covers the claim button once today's reward is claimed

    void OnCreate(Hook) override {
        buttonIAP->OnClick += {this, &UIMonthlyPackItem::Buy};
        buttonClaim->OnClick += {this, &UIMonthlyPackItem::Claim};
    }

    void SetData(MonthlyPackType type) {
        packType = type;
        Refresh();
    }

    std::string GetAnalytic() const { return packType == MonthlyPackType::Supper ? "super_monthly_card" : "monthly_card"; }

private:
    MonthlyPackData& Offer() const { return BaseData::Instance().ShopData().GetMonthlyPackData(packType); }
    // Looked up on every call, so Refresh finds the new card right after a purchase.
    std::shared_ptr<MonthlyPackUserData> Card() const { return PlayerSave().ShopRoamingData().GetMonthlyPackActives(packType); }

    void Refresh() {
        const MonthlyPackData& offer = Offer();
        auto atOnce = [&](size_t index, ItemType type) {
            // The position is fixed: gems must be the first reward and coins the second. The label
            // takes its currency name from the type argument, not from the reward, so another
            // order would show wrong names. With fewer than two rewards, at() throws.
            std::string quantity = DataUtility::GetFormatCurrencyVeryShort(offer.itemRewards.at(index)->quantity);
            return Phrases::NameTimes(GameLocalize::GetCurrency(type), Phrases::Times(quantity));
        };
        textPurchaseRewardGem->SetText(atOnce(0, ItemType::Gem));
        textPurchaseRewardCoin->SetText(atOnce(1, ItemType::Coin));
        FillCells<UIMonthlyPackDailyRewardItem>(*dailyRewards, offer.rewardDaily.size(),
                                                [&](auto& cell, size_t i) { cell.SetData(*offer.rewardDaily[i]); });
        buttonIAP->SetText(offer.GetTextIAP());

        std::shared_ptr<MonthlyPackUserData> card = Card();
        // Without a card this is false, so the cover stays hidden and the buy button shows. With a
        // card the claim button is active, and the cover lies over it until CanClaim is true
        // again.
        bool isClaimed = card && !card->CanClaim();
        buttonIAP->SetActive(!card);
        buttonClaim->SetActive(bool(card));
        textClaimed->Object().Parent()->SetActive(isClaimed);
        if (isClaimed) textClaimed->SetTimeRefreshIn();
        if (!card) return textRefresh->SetText(DataUtility::ChangeColorRed(GameLocalize::GetText("shop/inactive")));
        // With a limit of 30, for example, day 12 leaves 18 days, and day 31 gives 0 instead of
        // -1.
        int daysLeft = std::max(0, ConfigConstants::Instance().LimitDayMonthlyPack - card->GetDay());
        textRefresh->SetText(DataUtility::ChangeColorGreen(GameLocalize::GetTextFormat("shop/day_left_format", {daysLeft})));
    }

    void Buy() { GameIAP::Instance().Purchase(Offer(), {this, &UIMonthlyPackItem::Refresh}); }

    void Claim() {
        std::shared_ptr<MonthlyPackUserData> card = Card();
        // The claim button stays active beneath its cover, so a click is checked against the card
        // again before rewards are given.
        if (!card || !card->CanClaim()) return;
        DataUtility::AddData(Offer().rewardDaily, GetAnalytic(), true, true);
        // Comes before Refresh, which asks CanClaim to decide whether to show the cover.
        card->Claim();
        Refresh();
    }

    MonthlyPackType packType = MonthlyPackType::Normal;
};

void UIMonthlyPack::Refresh() {
    normal->Get<UIMonthlyPackItem>()->SetData(MonthlyPackType::Normal);
    super->Get<UIMonthlyPackItem>()->SetData(MonthlyPackType::Supper);
}
