#include "game/records/saving/AnotherSave.hpp"

#include "game/core/GameSetup.hpp"
#include "game/core/platform/DeviceUtility.hpp"
#include "game/core/platform/GameRemoteConfig.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/records/SettingRoammingData.hpp"
#include "game/records/saving/PrefsRoamingData.hpp"

static void Begin() {
    DeviceUtility::ApplySettings();
    GameSetup::Instance()->ReloadGame(true);
    GameRemoteConfig::Instance().ReloadDataAsync();  // the list of timed events in it depends on the save's progress
}

void AnotherSave::Adopt(std::shared_ptr<BaseRoamingData> root) {
    BaseRoamingData::SetInstance(root);
    root->StoreData();
    Begin();
}

void AnotherSave::AdoptStored() {
    PrefsRoamingData::LoadAndSetData();
    BaseRoamingData::LoadAndSetData();
    Begin();
}

void AnotherSave::Wipe(bool completeTutorial) {
    BaseRoamingData::ClearData();
    PrefsRoamingData::LoadAndSetData();
    PlayerSave().SettingRoammingData().completeTutorial = completeTutorial;
    PlayerSave().StoreData();
    Begin();
}
