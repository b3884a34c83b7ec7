// Two bundles of runes, on sale for a while after the first rune is drawn.
#include "game/records/shop/ShopRoamingData.hpp"
#include "game/shop/offers/BundlePopup.hpp"
#include "game/ui/ScreenEntry.hpp"

static FlashSaleUserData& RuneBundle(int id) { return PlayerSave().ShopRoamingData().runeBundle.GetBunles(id); }
SCREEN_ENTRY(PopupRuneBundle, .isOver = [] { return RuneBundle(0).IsOver(); });

struct COMPONENT(PopupRuneBundle, BundlePopup) {
    PopupRuneBundle() : BundlePopup("first_show_rune_flash_sale", RuneBundle) {}
};
