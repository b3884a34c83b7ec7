// Sells the starter pack or the expert pack. The payload says which.
#include "engine/ui/Button.hpp"
#include "game/config/BaseData.hpp"
#include "game/config/shop/ShopTable.hpp"
#include "game/core/text/Phrases.hpp"
#include "game/core/time/UITimeRemain.hpp"
#include "game/items/TicketType.hpp"
#include "game/records/AnalyticsRoamingData.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/records/shop/ShopRoamingData.hpp"
#include "game/shop/purchases/GameIAP.hpp"
#include "game/ui/IBasePanel.hpp"
#include "game/ui/ScreenEntry.hpp"

// The offer is over only if both parts hold: at least one of the two packs has run out, and the
// shop has no featured pack left to show. One pack running out is not enough while CanShowFeatured
// is true.
SCREEN_ENTRY(
    PopupFeaturedPack, .isOver = [] {
        ShopRoamingData& shop = PlayerSave().ShopRoamingData();
        return (shop.IsEndTimeFeatured(0) || shop.IsEndTimeFeatured(1)) && !shop.CanShowFeatured();
    });

struct COMPONENT(PopupFeaturedPack, PanelWith<ShopTabType>) {
    CHILD(SceneObject, goStartPack);
    CHILD(SceneObject, goExpertPack);
    CHILD(UITimeRemain, timeRemain);
    CHILD(Button, buttonIAP);
    CHILD(Label, textTickets);
    CHILD(Label, textGems);
    CHILD(Label, textCoins);

    void OnCreate(Hook) override { buttonIAP->OnClick += {this, &PopupFeaturedPack::Buy}; }

    void OnSetData(Hook) override {
        BaseRoamingData& save = PlayerSave();
        const ShopFeaturedData& offer = Offer();
        timeRemain->SetTimeRemain(save.ShopRoamingData().GetFeaturedPack(data).GetTimeColdown(), "{0}",
                                  TimeRemainFormatType::HHMMSS);
        // The payload turns on one picture and hides the other; any other tab type would hide
        // both.
        goExpertPack->SetActive(data == ShopTabType::Featured_Expert_Pack);
        goStartPack->SetActive(data == ShopTabType::Featured_Starter_Pack);
        buttonIAP->SetText(offer.GetTextIAP());
        // Looks up how many of one item type and id the offer grants. The number is written in
        // full, not shortened as in TimesQuantity.
        auto quantity = [&](ItemType type, int id) { return Phrases::Times(std::to_string(offer.GetQuantityReward(type, id))); };
        textTickets->SetText(quantity(ItemType::Ticket, int(TicketType::Skull)));
        textGems->SetText(quantity(ItemType::Gem, 0));
        textCoins->SetText(quantity(ItemType::Coin, 0));
        // The counter is named after the payload, so the two packs are counted apart.
        save.AnalyticsRoamingData().AddNumberShowPopupNotSave(LowerNameOf(data));
    }

private:
    // Needs a payload for which the shop table has a row, as the result is dereferenced at once.
    const ShopFeaturedData& Offer() const { return *BaseData::Instance().ShopData().GetFeaturedData(data); }
    void Buy() {
        // The popup stays open until the purchase runs this callback; the tap itself does not
        // close it.
        GameIAP::Instance().Purchase(Offer(), {this, [](PopupFeaturedPack& self) { self.Close(); }});
    }
};
