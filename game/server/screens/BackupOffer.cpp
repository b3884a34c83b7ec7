// Offers to restore the account's backup if it belongs to another save: in a new game, on another machine, or after the save
// was lost. The offer appears in the main menu.
#include <limits>

#include "game/combat/GamePlayUtility.hpp"
#include "game/core/GameSetup.hpp"
#include "game/core/text/GameLocalize.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/records/SettingRoammingData.hpp"
#include "game/server/screens/BackupDialogs.hpp"
#include "game/server/services/BackupOrigin.hpp"
#include "game/ui/MenuManager.hpp"
#include "game/ui/PanelLoading.hpp"
#include "game/ui/menu/MenuSceneManager.hpp"

struct COMPONENT(BackupOffer, Component) {
    void OnUpdate(Hook) override {
        if (!IsMenuFree()) return;
        if (std::exchange(BackupDialogs::Instance().isRestored, false))
            MenuManager::Instance()->ShowNotification(GameLocalize::GetText("setting/restore_finish"));
        if (!GameSetup::Time().IsSyncedTime()) return;
        const std::shared_ptr<BaseRoamingData>& save = BaseRoamingData::Instance();
        const std::string& account = save->SettingRoammingData().authToken;
        bool isChecked = checked.lock() == save && checkedFor == account;
        if (isChecked && !found.empty()) return BackupDialogs::Instance().OfferBackup(std::exchange(found, {}));
        if (isChecked && Clock::real < checkAgainAt) return;
        checked = save;
        checkedFor = account;
        checkAgainAt = std::numeric_limits<double>::infinity();
        found.clear();
        if (!account.empty()) PlayerService::Instance().GetBackups({this, &BackupOffer::HandleBackups, account}, false);
        // The lost save contained the token, so the player must sign in again.
        else if (BackupOrigin::IsAfterLoss()) GamePlayUtility::Login({}, false);
    }

private:
    static bool IsMenuFree() {
        return MenuSceneManager::Instance() && MenuManager::Instance() && MenuManager::Instance()->IsShowingMainMenu() &&
            !PanelLoading::Instance()->IsLoadingShowing();
    }

    // The player may have left the menu meanwhile, so the backups are kept until the menu is free again.
    void HandleBackups(const std::string& account, GameClientCode code, const BackupHeads& backups) {
        if (account != checkedFor) return;
        if (IsSuccess(code)) found = backups;
        if (!IsAnswered(code)) checkAgainAt = Clock::real + 60;
    }

    std::weak_ptr<BaseRoamingData> checked;
    std::string checkedFor;  // the account whose backups were checked
    double checkAgainAt = 0;
    BackupHeads found;  // backups still to be offered
};
