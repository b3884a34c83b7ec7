// A main menu button that is shown while its offer or event runs. panelType tells which one; for featured packs, featuredPack
// does.
#include "game/config/BaseData.hpp"
#include "game/config/shop/ShopTable.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/records/liveops/EventOnlineRoamingData.hpp"
#include "game/records/shop/ShopRoamingData.hpp"
#include "game/server/services/EventService.hpp"
#include "game/shop/offers/UIButtonFlashSale.hpp"
#include "game/ui/menu/UIMenuButton.hpp"

// Shows a menu button while its offer runs, with a label for title, profit and remaining time.
// Current looks up the offer that belongs to panelType and returns it as one Offer. The base
// class's Refresh asks IsShown, which reads isRunning from it, and the Refresh here then fills the
// label and plans its own next call for the moment the offer ends. A click passes through
// IsOffered, which refreshes once more, and then takes from Data what the screen needs.
struct COMPONENT(UIButtonOffer, UIMenuButton) {
    PART(UIButtonFlashSale, label);
    FIELD(ShopTabType, featuredPack, ShopTabType::None);

    void Refresh() override {
        // Drops the call planned by an earlier Refresh. Refresh also runs from the menu, on resume
        // and on a click, so without this the planned calls would pile up.
        CancelInvoke();
        UIMenuButton::Refresh();
        // A hidden button needs neither a label nor a timer.
        if (!Object().IsActiveSelf()) return;
        Offer offer = Current();
        if (featuredPack != ShopTabType::None) label->SetData(featuredPack);
        else label->SetData(offer.titleKey, offer.profit, offer.seconds);
        // The extra second makes sure that the time is really over: with 90 seconds left, Refresh
        // runs again after 91. A negative time plans no call.
        if (offer.seconds >= 0) Invoke(&UIButtonOffer::Refresh, double(offer.seconds) + 1);  // updates it when the offer ends
    }
    void OnResume(Hook) override {
        // A button that is off stays off here, even if its offer has begun in the meantime; it
        // waits for the next refresh from outside.
        if (IsActive()) Refresh();
    }

protected:
    bool IsShown() override { return Current().isRunning; }
    std::any Data() override {
        if (featuredPack != ShopTabType::None) return featuredPack;
        // Only the flash sale hands over an id. Other offers, or a sale that is no longer there,
        // open their screen with empty data.
        auto sale = panelType == PanelType::PopupFlashSale ? Shop().GetFlashSaleCanShow() : nullptr;
        return sale ? std::any(sale->id) : std::any();
    }
    bool IsOffered() override {
        // Checks again at the click, since the offer may have ended after the last refresh. The
        // button then hides itself and the click opens nothing.
        Refresh();
        return IsActive();
    }

private:
    struct Offer {
        bool isRunning = false;
        const char* titleKey = "";
        int profit = 0;
        int64_t seconds = 0;
    };
    static ShopRoamingData& Shop() { return PlayerSave().ShopRoamingData(); }
    static EventOnlineRoamingData& Events() { return PlayerSave().EventOnlineRoamingData(); }

    static Offer OfEvent(EventOnlineType type, const char* titleKey, BattlePassType pass) {
        // The profit shown is that of the pass's level 0, whatever the player has bought.
        return {EventService::Instance().CheckOpenEvent(type, false), titleKey,
                BaseData::Instance().ShopData().GetBattlePassData(pass).GetOrCreateLevel(0).profit,
                Events().GetEventData(type)->TimeRemain()};
    }
    Offer Current() const {
        ShopRoamingData& shop = Shop();
        const ShopTable& table = BaseData::Instance().ShopData();
        switch (panelType) {
            case PanelType::PopupFeaturedPack:  // no title and profit: `label` finds them itself
                return {shop.CanShowFeaturedPack(featuredPack), "", 0, shop.GetFeaturedPack(featuredPack).GetTimeColdown()};
            case PanelType::PanelEventHero4: {
                const EventHero4UserData& record = Events().eventHero4UserData;
                Offer event = OfEvent(EventOnlineType::PreorderHero4, "return_hero_4", BattlePassType::Hero4);
                // Either source is enough: the button stays while the service reports the event as
                // open or the player's own record still allows it.
                event.isRunning |= record.CanShowEvent();
                return event;
            }
            case PanelType::PanelQuestBattlePass:
                return OfEvent(EventOnlineType::QuestBattlePass, "battle_pass_season", BattlePassType::Quests);
            case PanelType::PopupLeonardBundle:
                return {Events().leonardBundleUserData.CanShowLeonardBundle(), "leonard_menu_title",
                        table.GetMaxProfitLeonardBundle(), Events().leonardBundleUserData.TimeRemain()};
            case PanelType::PopupRuneBundle:
                return {shop.runeBundle.CanShowBundles(), "popup_rune_bunlde_title", table.GetMaxProfitRuneBundle(),
                        shop.runeBundle.GetBunles(0).GetTimeColdown()};
            case PanelType::PopupNonpayUser:
                return {shop.CanShowNonpayUser(), "nonpay_user", table.GetMaxProfitNonpayUser(),
                        shop.GetNonpayUser(0).GetTimeColdown()};
            case PanelType::PopupReforgeBundle:
                return {shop.CanShowReforgeBundle(), "reforge_bundle", table.GetMaxProfitReforgeBundle(),
                        shop.GetReforgeBundle(0).GetTimeColdown()};
            case PanelType::PopupFlashSale: {
                auto sale = shop.GetFlashSaleCanShow();
                // Needs both a sale and its row in the tables. If either is missing, the default
                // Offer is not running and the button is hidden.
                auto row = sale ? sale->GetLocalData() : nullptr;
                return row ? Offer{true, "flash_sale", row->profit, sale->GetTimeColdown()} : Offer();
            }
            default: return {};
        }
    }
};
