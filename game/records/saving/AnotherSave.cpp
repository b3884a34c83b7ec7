/*
 * Swaps the root record under the running game, then has Begin apply the settings, reload the
 * timed events and reopen the game on the new progress.
 */
#include "game/records/saving/AnotherSave.hpp"

#include "game/core/GameSetup.hpp"
#include "game/core/platform/DeviceUtility.hpp"
#include "game/core/platform/GameRemoteConfig.hpp"
#include "game/records/AnalyticsRoamingData.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/records/SettingRoammingData.hpp"
#include "game/records/saving/PrefsRoamingData.hpp"
#include "game/server/GameClient.hpp"

static void Begin() {
    DeviceUtility::ApplySettings();
    GameRemoteConfig::Instance().ReloadDataAsync();  // the list of timed events was made for the progress in the other save
    GameSetup::Instance()->ReloadGame(true);
}

void AnotherSave::Adopt(std::shared_ptr<BaseRoamingData> root) {
    BaseRoamingData::SetInstance(root);
    root->StoreData();
    Begin();
}

void AnotherSave::View(std::shared_ptr<BaseRoamingData> root) {
    // Must come before Adopt, whose StoreData would otherwise put the other player's records in
    // the save queue.
    root->DisableSaveData();
    root->AnalyticsRoamingData().canShowOperator = true;  // enables the operators' screen, which leads back to their own save
    GameClient::Instance().SetCanRequest(false);
    Adopt(root);
}

void AnotherSave::AdoptStored() {
    // Undoes the block on requests that View has set.
    GameClient::Instance().SetCanRequest(true);
    PrefsRoamingData::LoadAndSetData();
    BaseRoamingData::LoadAndSetData();
    Begin();
}

void AnotherSave::Wipe(bool completeTutorial) {
    BaseRoamingData::ClearData();
    // Set on the cleared save and stored before AdoptStored, which loads everything again and
    // would lose a value held only in memory.
    PlayerSave().SettingRoammingData().completeTutorial = completeTutorial;
    PlayerSave().StoreData();
    AdoptStored();
}
