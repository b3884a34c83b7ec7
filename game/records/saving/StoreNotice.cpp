/*
 * Takes problems from the store and holds the latest one in `untold` until the player can be told.
 * The menu shows it as a popup and clears it; a battle shows it as a toast and keeps it for the
 * popup.
 */
#include "game/records/saving/StoreNotice.hpp"

#include "game/battle/BattleManager.hpp"
#include "game/core/text/GameLocalize.hpp"
#include "game/ui/MenuManager.hpp"
#include "game/ui/PanelLoading.hpp"

REGISTER(StoreNotice);

std::string StoreNotice::TextOf(PreferenceStore::Problem problem) {
    switch (problem) {
        case PreferenceStore::Problem::InUse: return GameLocalize::GetText("common/cannot_keep");
        case PreferenceStore::Problem::ReadOnly: return GameLocalize::GetText("common/save_read_only");
        case PreferenceStore::Problem::DiskFull: return GameLocalize::GetText("common/save_disk_full");
        case PreferenceStore::Problem::Restored: return GameLocalize::GetText("common/save_restored");
        case PreferenceStore::Problem::Lost: return GameLocalize::GetText("common/save_lost");
        default: return GameLocalize::GetText("common/save_failed");
    }
}

// During a battle a toast appears at once, and the popup waits for the menu.
void StoreNotice::OnUpdate(Hook) {
    if (PreferenceStore::Problem problem = PreferenceStore::TakeProblem(); problem != PreferenceStore::Problem::None) {
        // A newer problem replaces one not yet told, and may show a toast of its own in the same
        // battle.
        untold = problem;
        isToastShown = false;
    }
    if (untold == PreferenceStore::Problem::None) return;
    Ref<MenuManager> menu = MenuManager::Instance();
    // Nothing is cleared here, so the message waits until the menu exists and the loading screen
    // is gone.
    if (!menu || (PanelLoading::Instance() && PanelLoading::Instance()->IsLoadingShowing())) return;
    // The exchange clears `untold` as it is read, so the popup opens once per problem.
    if (!BattleManager::IsValidInstance()) menu->ShowPopupInfo(TextOf(std::exchange(untold, PreferenceStore::Problem::None)));
    else if (!std::exchange(isToastShown, true)) menu->ShowNotification(TextOf(untold));
}
