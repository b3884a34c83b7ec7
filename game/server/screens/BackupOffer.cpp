// Offers the account's backup in the main menu when it is of another save: in a new game, on another machine, after a loss.
#include "engine/services/PreferenceStore.hpp"
#include "game/combat/GamePlayUtility.hpp"
#include "game/core/GameSetup.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/records/SettingRoammingData.hpp"
#include "game/server/screens/BackupDialogs.hpp"
#include "game/ui/MenuManager.hpp"
#include "game/ui/PanelLoading.hpp"
#include "game/ui/menu/MenuSceneManager.hpp"

struct COMPONENT(BackupOffer, Component) {
    void OnUpdate(Hook) override {
        if (!IsMenuFree() || !GameSetup::Time().IsSyncedTime()) return;
        const std::string& account = PlayerSave().SettingRoammingData().authToken;
        if (!account.empty() && std::exchange(askedFor, account) != account) BackupDialogs::Instance().OfferBackup();
        // The save that was lost knew the account.
        if (account.empty() && !PreferenceStore::Get(TextStore::lossKey).empty() && !std::exchange(hasSignedIn, true))
            GamePlayUtility::Login({}, false);
    }

private:
    static bool IsMenuFree() {
        return MenuSceneManager::Instance() && MenuManager::Instance() && MenuManager::Instance()->IsShowingMainMenu() &&
            !PanelLoading::Instance()->IsLoadingShowing();
    }

    std::string askedFor;
    bool hasSignedIn = false;
};
