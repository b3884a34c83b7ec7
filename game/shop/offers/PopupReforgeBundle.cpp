// Two bundles of reforging stones, on sale for a while after reforging unlocks.
#include "game/records/shop/ShopRoamingData.hpp"
#include "game/shop/offers/BundlePopup.hpp"
#include "game/ui/ScreenEntry.hpp"

static FlashSaleUserData& ReforgeBundle(int id) { return PlayerSave().ShopRoamingData().GetReforgeBundle(id); }
SCREEN_ENTRY(PopupReforgeBundle, .isOver = [] { return ReforgeBundle(0).IsOver(); });

struct COMPONENT(PopupReforgeBundle, BundlePopup) {
    PopupReforgeBundle() : BundlePopup("first_show_reforge_bundle", ReforgeBundle) {}
};
