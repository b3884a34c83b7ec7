// The shops of survival and arena. They differ in their table, their record and their currency only.
#include "engine/core/Templates.hpp"
#include "game/config/BaseData.hpp"
#include "game/config/modes/ArenaTable.hpp"
#include "game/config/modes/SurvivalTable.hpp"
#include "game/core/GameSetup.hpp"
#include "game/core/text/GameLocalize.hpp"
#include "game/items/DataUtility.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/records/liveops/EventOnlineRoamingData.hpp"
#include "game/shop/ads/AdsPlacementType.hpp"
#include "game/shop/pages/UIShopBaseItem.hpp"
#include "game/ui/MenuManager.hpp"
#include "game/ui/UIUtility.hpp"
#include "game/ui/widgets/UIClickCurrency.hpp"

// Everything in which the two shops differ. It holds references into the save and the
// configuration, and Terms() builds a new one at each use, so that rows work on the current
// record.
struct SeasonShopTerms {
    SeasonUserData& record;
    const ShopTowerItems& offers;
    ItemType currency;
    const char* source;
    AdsPlacementType placement;

    static SeasonShopTerms OfArena() {
        return {PlayerSave().EventOnlineRoamingData().arenaUserData, BaseData::Instance().ArenalData().shopItems,
                ItemType::ArenaCoin, "arena_shop", AdsPlacementType::ArenaShop};
    }
    static SeasonShopTerms OfSurvival() {
        return {PlayerSave().EventOnlineRoamingData().survivalUserData, BaseData::Instance().SurvivalData().shopItems,
                ItemType::GloryBadge, "shop_survival", AdsPlacementType::SurvivalShop};
    }
};

// A shop row for either mode. A click leads to a purchase with season currency or to a rewarded
// video; both record the purchase first and meet in Grant, which gives the item and redraws the
// row.
struct COMPONENT_BASE(UISeasonShopItem, UIShopBaseItem) {
    CHILD(Label, textLimit);
    CHILD(SceneObject, badge);
    PART(UIClickCurrency, clickCurrency);

    bool canShowRemainAds() const override { return Terms().record.CanShowAdsShop(); }

    void SetData(const ShopTowerItemData& row, int place) override {
        UIShopBaseItem::SetData(row, place);
        clickCurrency->SetData(row.itemReward);
    }

    void Refresh() override {
        UIShopBaseItem::Refresh();
        SeasonUserData& record = Terms().record;
        // The record holds how many were bought at this position: a limit of 5 with 2 bought
        // leaves 3.
        int left = localData.quantityLimit - record.LimitItemShops().at(size_t(index));
        textLimit->SetText(GameLocalize::GetLimit(localData.limitType, left));
        SetActiveAds(IsSoldOut());
        // The badge belongs to the first row, and shows while the record still allows an advert.
        badge->SetActive(index == 0 && canShowRemainAds());
        bool isDaily = localData.limitType == LimitType::Day;
        // A daily offer returns at the end of the day, any other with the season's reset, so the
        // countdown uses the matching time.
        SetTimeRemain(IsSoldOut(), isDaily ? GameSetup::Time().TimeRemainOfDaySeconds() : record.TimeResetSeason());
    }

    void HandleOnButtonClick() override {
        // The row may have been on screen for a while, so it is brought up to date before its
        // state decides what the click does.
        Refresh();
        if (IsSoldOut()) return;
        // Buy runs as the popup's callback, so nothing is spent on the click itself.
        if (!isAds()) MenuManager::Instance()->ShowPopupBuyItem({this, &UISeasonShopItem::Buy});
        else if (canShowRemainAds()) UIUtility::ShowAdsReward(Terms().placement, {this, &UISeasonShopItem::HandleOnVideo});
    }

protected:
    virtual SeasonShopTerms Terms() const = 0;

private:
    bool IsSoldOut() const { return !Terms().record.CanBuyShopItem(index); }

    void Buy() {
        BaseItem cost(localData.quantitySpent, Terms().currency);
        // Tested again because time has passed since the click. All three tests come before any
        // change, so a sold-out offer, too little currency or a full inventory leaves the record
        // untouched.
        if (IsSoldOut() || !DataUtility::CanSpentDataShowPopup(cost) ||
            !DataUtility::CanGetItemInventory(*localData.itemReward, true))
            return;
        // The purchase is counted before Grant, whose Refresh reads that count to show the new
        // limit.
        Terms().record.BuyShopItem(index);
        DataUtility::AddSpentData(cost, Terms().source, true);
        Grant();
    }
    void HandleOnVideo() {
        // The offer may have sold out while the video ran. This path takes no currency, but counts
        // against the same limit.
        if (IsSoldOut()) return;
        Terms().record.BuyShopItem(index);
        Grant();
    }
    // The last step of both paths; the limit must already have been counted by the caller.
    void Grant() {
        DataUtility::AddData(*localData.itemReward, Terms().source, true, true);
        Refresh();
    }
};

// The row picks its terms by its own class, independently of the shop around it.
struct COMPONENT(UIArenaShopItem, UISeasonShopItem) {
    SeasonShopTerms Terms() const override { return SeasonShopTerms::OfArena(); }
};

struct COMPONENT(UIShopSurvivalItem, UISeasonShopItem) {
    SeasonShopTerms Terms() const override { return SeasonShopTerms::OfSurvival(); }
};

// Fills one row for each offer whenever the page is enabled, and shows the time until the season
// resets.
struct COMPONENT_BASE(UISeasonShop, Component) {
    CHILD(SceneObject, items);
    CHILD(UITimeRemain, timeRemain);
    // The template for new rows. Its class must belong to the same mode as the shop, since the
    // shop supplies the offers but the row decides which record and currency are used.
    FIELD(Ref<const UIShopBaseItem>, item);

    void OnEnable(Hook) override {
        SeasonShopTerms terms = Terms();
        while (items->Children().size() < terms.offers.size()) Templates::Spawn(*item, *items).SetActive(true);
        // Child i shows offer i. Rows from an earlier opening are reused and filled again; the
        // loop above adds just those still lacking, so 6 offers with 4 rows present spawn 2.
        for (size_t i = 0; i < terms.offers.size(); i++)
            items->Child(int(i))->Get<UIShopBaseItem>()->SetData(terms.offers[i], int(i));
        // Without time left there is nothing to count down to, so the timer is hidden.
        timeRemain->SetActive(terms.record.TimeResetSeason() > 0);
        timeRemain->SetTimeRefreshIn(terms.record.TimeResetSeason(), TimeRemainFormatType::DDHHMMSSFull);
    }

protected:
    virtual SeasonShopTerms Terms() const = 0;
};

struct COMPONENT(UIArenaShop, UISeasonShop) {
    SeasonShopTerms Terms() const override { return SeasonShopTerms::OfArena(); }
};

struct COMPONENT(UISurvivalShop, UISeasonShop) {
    SeasonShopTerms Terms() const override { return SeasonShopTerms::OfSurvival(); }
};
