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
        const std::shared_ptr<BaseRoamingData>& save = BaseRoamingData::Instance();
        const std::string& account = save->SettingRoammingData().authToken;
        if (checked.lock() == save && checkedFor == account) return;
        checked = save;
        checkedFor = account;
        if (!account.empty()) BackupDialogs::Instance().OfferBackup();
        // The save that was lost knew the account.
        else if (!PreferenceStore::Get(TextStore::lossKey).empty()) GamePlayUtility::Login({}, false);
    }

private:
    static bool IsMenuFree() {
        return MenuSceneManager::Instance() && MenuManager::Instance() && MenuManager::Instance()->IsShowingMainMenu() &&
            !PanelLoading::Instance()->IsLoadingShowing();
    }

    std::weak_ptr<BaseRoamingData> checked;
    std::string checkedFor;  // the account
};
