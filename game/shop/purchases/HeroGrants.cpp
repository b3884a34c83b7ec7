// Grants heroes, their skins, and the bundles of their events.
#include "game/config/shop/IShop.hpp"
#include "game/config/shop/ShopTabType.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/records/items/SkinRoammingData.hpp"
#include "game/records/liveops/EventOnlineRoamingData.hpp"
#include "game/shop/purchases/ProductFamily.hpp"

// The bundle is a template argument because Settle is a plain function pointer, which cannot carry
// a captured value.
template <ShopTabType bundle> static void GrantLeonardBundle(PurchaseGrant& grant) {
    grant.save.EventOnlineRoamingData().leonardBundleUserData.BuyLeonardBunles(bundle);
}

// The first reward names the skin, so the offer must have one. The rewards stay in the grant and
// are still added afterwards.
static void GrantSkin(PurchaseGrant& grant) { grant.save.SkinRoammingData().BuySkin(grant.rewards.at(0)->id); }

// The rewards are claimed later, on the event's screen, once the event has started.
static void GrantPreOrder(PurchaseGrant& grant) {
    grant.save.EventOnlineRoamingData().eventHero4UserData.BuyPreOrder(grant.offer.id);
    // Without this, the rewards would be added now and could be claimed again on the event's
    // screen.
    grant.rewards.clear();
    grant.showPopup = false;
}

static void GrantHero4Bundle(PurchaseGrant& grant) {
    // Identified by the offer's id, not by the number in the product's name.
    grant.save.EventOnlineRoamingData().eventHero4UserData.BuyBundle(grant.offer.id);
}

// Without a function, only the offer's own rewards are granted.
AT_START(ProductFamily::Add("Hero Leonard Bundle"));
AT_START(ProductFamily::Add("Hero Zizovu"));
AT_START(ProductFamily::Add("Event Leonard Exp Bundle", GrantLeonardBundle<ShopTabType::Leonard_Bundle_1>));
AT_START(ProductFamily::Add("Event Leonard Weapon Bundle", GrantLeonardBundle<ShopTabType::Leonard_Bundle_2>));
AT_START(ProductFamily::Add("Skin Zizovu Armor", GrantSkin));
AT_START(ProductFamily::Add("Skin Zizovu Weapon", GrantSkin));
// Registers "Pre Order 1 Hero 4" and "Pre Order 2 Hero 4"; the 4 is a fixed part of the name.
AT_START(ProductFamily::Add("Pre Order {} Hero 4", 2, GrantPreOrder));
AT_START(ProductFamily::Add("Hero 4 Bundle {}", 3, GrantHero4Bundle));
