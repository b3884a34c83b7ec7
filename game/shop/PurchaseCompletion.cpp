// What a purchase for real money grants.
#include "engine/services/Store.hpp"
#include "game/core/GameAnalytics.hpp"
#include "game/core/GameSetup.hpp"
#include "game/ui/PanelLoading.hpp"

void GameSetup::HandlePurchaseCompleted(const StoreProduct& product) {
    if (PanelLoading::Instance()) PanelLoading::Instance()->HideLoading();
    Log::Error("Not implement: {}", product.id);
}

void GameSetup::PurchaseFailedHandler(const StoreProduct&, const std::string& message) {
    // The panel may not exist at this moment, hence the check. It is hidden before the failure
    // goes to analytics, so the player is not left behind a loading screen.
    if (PanelLoading::Instance()) PanelLoading::Instance()->HideLoading();
    GameAnalytics::EventPurchaseFail(message);
}
