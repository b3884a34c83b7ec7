// Grants offers that run for a limited time and can be bought once.
#include "game/config/shop/IAPSettings.hpp"
#include "game/config/shop/IShop.hpp"
#include "game/config/shop/ShopTabType.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/records/shop/ShopRoamingData.hpp"
#include "game/shop/purchases/ProductFamily.hpp"

// Each function passes the purchase on to the shop data in the save and adds nothing to
// grant.rewards itself. What identifies the purchase differs: featured packs use their shop tab,
// rune bundles the id of the offer, and the others the id of the product.
template <ShopTabType pack> static void GrantFeaturedPack(PurchaseGrant& grant) {
    grant.save.ShopRoamingData().BuyFeaturedPack(pack);
}
static void GrantFlashSale(PurchaseGrant& grant) { grant.save.ShopRoamingData().BuyFlashSale(grant.product.id); }
// Takes offer.id, unlike its neighbours, so the two ids must not be swapped when a function is
// copied for a new offer.
static void GrantRuneBundle(PurchaseGrant& grant) { grant.save.ShopRoamingData().runeBundle.Buy(grant.offer.id); }
static void GrantReforgeBundle(PurchaseGrant& grant) { grant.save.ShopRoamingData().BuyReforgeBundle(grant.product.id); }
static void GrantFirstOffer(PurchaseGrant& grant) { grant.save.ShopRoamingData().BuyNonpayUser(grant.product.id); }

AT_START(ProductFamily::Add("starter_pack", GrantFeaturedPack<ShopTabType::Featured_Starter_Pack>));
AT_START(ProductFamily::Add("expert_pack", GrantFeaturedPack<ShopTabType::Featured_Expert_Pack>));
AT_START(ProductFamily::Add("flash_sale_{}", 11, GrantFlashSale));
// A family separate from flash_sale_{} above: its purchases go to runeBundle, not to BuyFlashSale.
AT_START(ProductFamily::Add("Flash Sale Rune {}", 6, GrantRuneBundle));
AT_START(ProductFamily::Add("qx.flashsale.reforge{}", 2, GrantReforgeBundle));
AT_START(ProductFamily::Add("ultra.bundle.{}", 2, GrantFirstOffer));
