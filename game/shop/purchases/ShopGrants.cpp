// Grants products that are always on sale: gems, monthly cards, daily and weekly bundles, the removal of ads.
#include "game/config/shop/IShop.hpp"
#include "game/config/shop/MonthlyPackType.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/records/shop/ShopRoamingData.hpp"
#include "game/shop/purchases/ProductFamily.hpp"

// Gem packs add extra items to grant.rewards, while monthly cards and bundles are recorded in the
// save's shop data instead. The lines at the end tie product names to these functions.
static void GrantGems(PurchaseGrant& grant) {
    // This looks at the whole list of purchases, not at this pack: once any id is in it, each gem
    // pack gives itemRewardAfterExtras.
    bool isFirst = grant.save.ShopRoamingData().productIdsPurchase.empty();
    const BaseItems& extras = isFirst ? grant.offer.itemRewardFirstExtras : grant.offer.itemRewardAfterExtras;
    grant.rewards.insert(grant.rewards.end(), extras.begin(), extras.end());
}

template <MonthlyPackType type> static void GrantMonthlyCard(PurchaseGrant& grant) {
    grant.save.ShopRoamingData().BuyMonthlyPack(type);
}

// The flag is a template parameter, so daily and weekly bundles get separate functions that still
// take only the grant, as Add is given.
template <bool isDaily> static void GrantBundle(PurchaseGrant& grant) {
    grant.save.ShopRoamingData().dailyWeeklyBundleUserData.BuyBundle(grant.offer.id, isDaily);
}

AT_START(ProductFamily::Add("shop_gem_pack_{}", 6, GrantGems));
AT_START(ProductFamily::Add("Monthly Card", GrantMonthlyCard<MonthlyPackType::Normal>));
AT_START(ProductFamily::Add("Super Monthly Card", GrantMonthlyCard<MonthlyPackType::Supper>));
AT_START(ProductFamily::Add("Daily Bundle {}", 5, GrantBundle<true>));
AT_START(ProductFamily::Add("Weekly Bundle {}", 5, GrantBundle<false>));
AT_START(ProductFamily::Add("qx.removeads.1"));
