// Opening the screens of the shop and the gacha: made from their templates, filled, and drawn once.
#include "bench/Bench.hpp"
#include "engine/core/Templates.hpp"
#include "engine/core/World.hpp"
#include "game/config/BaseData.hpp"
#include "game/config/shop/ShopTable.hpp"
#include "game/core/EventDispatcher.hpp"
#include "game/items/TicketType.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/records/shop/ShopRoamingData.hpp"
#include "game/shop/gacha/GachaBanner.hpp"
#include "game/ui/MenuManager.hpp"

namespace {
// The outer function runs the preparation, an EventDispatcher in the scene, and returns the inner
// one, which makes a whole opening: a new MenuManager, the panel, one drawn tick, and the removal
// of the manager's object, so that the next call builds its own. Both capture by value, because
// the inner function outlives the call that returns it.
void MeasureOpening(const char* what, PanelType screen, std::any data = {}) {
    Measure(what, 3, [=] {
        SceneObject::Make("Events").Add<EventDispatcher>();
        return [=] {
            Ref<MenuManager> menu = SceneObject::Make("MenuManager").Add<MenuManager>();
            menu->ShowPanel(screen, data, {}, {}, true);
            World::Tick(true);
            menu->Object().Destroy();
        };
    });
}

void BenchShop() {
    // Comes before the first measurement, so that the openings below start with both packs active.
    for (ShopTabType pack : {ShopTabType::Featured_Starter_Pack, ShopTabType::Featured_Expert_Pack})
        PlayerSave().ShopRoamingData().GetFeaturedPack(pack).SetActiveFeatured();
    MeasureOpening("opening the shop: featured packs", PanelType::PanelShop);
    MeasureOpening("opening the shop: gems", PanelType::PanelShop, ShopTabType::Currency_Gem);
    MeasureOpening("opening the shop: daily bundles", PanelType::PanelShop, ShopTabType::DailyBundle);
    MeasureOpening("opening the shop: monthly cards", PanelType::PanelShop, ShopTabType::MonthlyPack);
    MeasureOpening("opening the shop: a pass", PanelType::PanelShop, ShopTabType::AccountBattlePass);
    // The std::any must hold exactly the type that the panel takes out, since any_cast does not
    // convert: here a GachaBanner, but a bare TicketType for the next popup.
    MeasureOpening("opening the drop rates", PanelType::PopupChanceInfo, GachaBanner{TicketType::Premium});
    MeasureOpening("opening the ticket purchase", PanelType::PopupBuyGachaTicket, TicketType::Premium);
    // Needs at least one weekly bundle in the configuration.
    MeasureOpening("opening a bundle's rewards", PanelType::PopupDailyBundle,
                   BaseData::Instance().ShopData().weeklyBundles.back());
    // These open with an empty std::any.
    for (PanelType screen :
         {PanelType::PanelGacha, PanelType::PanelEventRateUp, PanelType::PopupFlashSale, PanelType::PopupFeaturedPack,
          PanelType::PopupLeonardBundle, PanelType::PopupRuneBundle, PanelType::PopupReforgeBundle, PanelType::PopupRewardVideo,
          PanelType::PopupCommunity, PanelType::PopupRating})
        MeasureOpening(("opening " + NameOf(screen)).c_str(), screen);
}
BENCH(Shop, BenchShop);
}  // namespace
