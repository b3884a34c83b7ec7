/*
 * Decides from the build setup and the player's save whether the tutorial is over.
 */
#include "game/battle/TutorialManager.hpp"

#include "game/core/GameSetup.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/records/SettingRoammingData.hpp"

bool TutorialManager::IsComplete() {
    Ref<GameSetup> setup = GameSetup::Instance();
    // A missing GameSetup counts as complete, too.
    return !setup || setup->buildSetup.skipTutorial || PlayerSave().SettingRoammingData().completeTutorial;
}
