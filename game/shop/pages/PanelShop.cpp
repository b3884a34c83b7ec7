// The shop: groups of tabs on the left, the page of the selected tab on the right.
#include "engine/core/Log.hpp"
#include "engine/core/Templates.hpp"
#include "game/config/ConfigConstants.hpp"
#include "game/config/shop/ShopTable.hpp"
#include "game/records/AnalyticsRoamingData.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/records/shop/AdsRoamingData.hpp"
#include "game/records/shop/ShopRoamingData.hpp"
#include "game/shop/pages/UIDailyBundles.hpp"
#include "game/shop/pages/UIMonthlyPack.hpp"
#include "game/shop/pages/UIShopCurrency.hpp"
#include "game/shop/pages/UIShopFeatured.hpp"
#include "game/shop/pages/UIShopGroup.hpp"
#include "game/shop/passes/UIBattlePass.hpp"
#include "game/ui/IBasePanel.hpp"
#include "game/ui/MenuManager.hpp"

// Shows the shop page that groupType selects. A selection arrives as the ShopSelectGroup event,
// whose handler stores the tab and calls Refresh; Refresh passes the tab to the groups on the left
// and switches the pages on the right. When the panel opens, the tab comes from the save unless
// TakeData brings another, and isFirstFill marks that the page still has to be filled. A featured
// tab that can no longer be shown gives way to the monthly pack.
struct COMPONENT(PanelShop, IBasePanel) {
    CHILD(SceneObject, lefts);  // the first group holds the featured tabs
    CHILD(SceneObject, goLeftFXMonthlyPack);
    CHILD(SceneObject, goLeftIconMonthlyPack);
    CHILD(SceneObject, contentRight);
    CHILD(UIShopFeatured, featureds);
    ShopTabType groupType = ShopTabType::None;

    void OnCreate(Hook) override {
        // The bound false is init: a refresh after a purchase keeps the current tab and does not
        // count as a first fill.
        Hear(EventID::RefreshPanelShop, {this, &PanelShop::Refresh, false});
        Hear(EventID::ShopSelectGroup, {this, &PanelShop::HandleOnSelectGroup});
    }

    void OnEnable(Hook) override {
        BaseRoamingData& save = PlayerSave();
        save.AnalyticsRoamingData().AddNumberShowPopupNotSave("shop");
        groupType = save.ShopRoamingData().GetShopGroupType();
        isFirstFill = true;
    }

    // Opens the first page here and not in OnEnable, since the tab to open is usually set later in the same tick.
    void OnLateUpdate(Hook) override {
        // Refresh clears the flag, so nothing is posted here if TakeData has already filled the
        // panel since it was enabled.
        if (isFirstFill) PostEvent(this, EventID::ShopSelectGroup, groupType);
    }

protected:
    void TakeData(const std::any& payload) override {
        if (auto card = Shop().GetMonthlyPackActives(MonthlyPackType::Supper))
            Log::Info("MonthlyPack Supper {} day", ConfigConstants::Instance().LimitDayMonthlyPack - card->GetDay());
        // The pointer form of any_cast gives null for an empty payload or another type, and the
        // tab from OnEnable then stays.
        if (const ShopTabType* tab = std::any_cast<ShopTabType>(&payload)) groupType = *tab;
        if (IsFeaturedGone()) groupType = ShopTabType::MonthlyPack;
        // This pass has init true and creates the featured packs if they are needed. The event
        // below leads back to Refresh with init false, which can then turn the carousel to the
        // requested pack.
        Refresh(true);
        PostEvent(this, EventID::ShopSelectGroup, groupType);
    }

private:
    static ShopRoamingData& Shop() { return PlayerSave().ShopRoamingData(); }
    // Compares enum values, so it depends on the order of ShopTabType: a tab inserted between
    // first and last joins the range.
    bool IsTab(ShopTabType first, ShopTabType last) const { return groupType >= first && groupType <= last; }
    bool IsFeaturedGone() const {
        return IsTab(ShopTabType::Featured_Starter_Pack, ShopTabType::Featured_Expert_Pack) && !Shop().CanShowFeatured();
    }

    void HandleOnSelectGroup(Component*, const std::any& tab) {
        // Throws std::bad_any_cast for another payload type, so senders must post a ShopTabType.
        groupType = std::any_cast<ShopTabType>(tab);
        MenuManager::Instance()->SetData(*this, groupType);
        Refresh(isFirstFill);
    }

    // Pages are made on first use and kept. Returns null for a hidden page.
    template <class Page> Page* ShowPage(Ref<Page>& page, const char* path, bool isShown) {
        if (isShown && !page) page = Templates::Spawn(*Templates::Load<Page>(path), *contentRight);
        if (page) page->SetActive(isShown);
        return isShown ? page.Get() : nullptr;
    }

    void Refresh(bool init) {
        using enum ShopTabType;
        // Cleared before the early return below, so that OnLateUpdate does not ask for the first
        // fill again.
        isFirstFill = false;
        // Selects another tab by this event, since the tab buttons follow it, too.
        if (IsFeaturedGone()) return PostEvent(this, EventID::ShopSelectGroup, MonthlyPack);

        bool hasFeatured = Shop().CanShowFeatured();
        for (UIShopGroup& group : lefts->GetAllInChildren<UIShopGroup>()) group.SetData(groupType);
        lefts->Child(0)->SetActive(hasFeatured);
        goLeftIconMonthlyPack->SetActive(hasFeatured);
        goLeftFXMonthlyPack->SetActive(!hasFeatured);

        bool isPass = IsTab(AccountBattlePass, Campaign3NightmareBattlePass) ||
            IsTab(Campaign4NormalBattlePass, Campaign4NightmareBattlePass);
        if (auto* page = ShowPage(currency, "UI/Shop/UIShopCurrency", IsTab(Currency_Gem, Currency_Stamina)))
            page->SetAndRefreshGroupType(groupType);
        featureds->SetActive(IsTab(Featured_Starter_Pack, Featured_Expert_Pack));
        if (featureds->IsActive()) featureds->Refresh(groupType, init);
        if (auto* page = ShowPage(battlePass, "UI/Shop/UIBattlePass", isPass)) page->SetData(groupType);
        // Gets no data: the page fills itself in OnEnable, and its cards refresh themselves after
        // a purchase or claim.
        ShowPage(monthlyPack, "UI/Shop/UIMonthlyPack", groupType == MonthlyPack);
        if (auto* page = ShowPage(dailyBundles, "UI/Shop/UIDailyBundles", IsTab(DailyBundle, WeeklyBundle)))
            page->SetData(groupType);
    }

    Ref<UIShopCurrency> currency;
    Ref<UIBattlePass> battlePass;
    Ref<UIMonthlyPack> monthlyPack;
    Ref<UIDailyBundles> dailyBundles;
    bool isFirstFill = false;
};
