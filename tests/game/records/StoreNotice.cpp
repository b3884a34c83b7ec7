/*
 * Deletes the database under an open PreferenceStore and expects the notice first as a passing
 * toast while a battle exists, then, once the battle is destroyed, as a popup in the menu.
 */
#include <filesystem>

#include "game/battle/BattleManager.hpp"
#include "game/ui/notifications/NotificationManager.hpp"
#include "tests/support/Menu.hpp"

TEST_CASE("Trouble with the save is told by a toast in battle, and by a popup in the menu") {
    TestFiles files{};
    Menu menu;
    ExpectedLog log;
    Log::isShown = true;
    REQUIRE(PreferenceStore::Open(files.Folder()));
    BattleManager& battle = SceneObject::Make("Battle").Add<BattleManager>();
    battle.SetEnabled(false);  // the battle must exist, but not run
    auto toasts = [] {
        return std::ranges::count_if(NotificationManager::Instance()->texts->Children(), &SceneObject::IsActive);
    };
    // Flush must still return true after this, so the trouble shows in the notices and not in a
    // failed call.
    std::filesystem::remove(files.Folder() + "preferences.db");
    PreferenceStore::Set("wallet", "new");
    REQUIRE(PreferenceStore::Flush());
    menu.play.Run(0.5);
    CHECK(toasts() == 1);
    CHECK(!menu->IsShowing(PanelType::PopupMessage));
    menu.play.Run(10);
    CHECK(toasts() == 0);
    battle.Object().Destroy();
    menu.play.Run(0.5);
    CHECK(menu->IsShowing(PanelType::PopupMessage));
    PreferenceStore::Close();
}
