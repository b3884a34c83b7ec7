#include "game/records/saving/AnotherSave.hpp"

#include <tuple>

#include "game/battle/BattleStartData.hpp"
#include "game/core/GameSetup.hpp"
#include "game/core/platform/DeviceUtility.hpp"
#include "game/core/platform/GameRemoteConfig.hpp"
#include "game/records/AnalyticsRoamingData.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/records/SettingRoammingData.hpp"
#include "game/records/modes/CampaignRoamingData.hpp"
#include "game/records/saving/PrefsRoamingData.hpp"
#include "game/server/GameClient.hpp"

static void Begin() {
    DeviceUtility::ApplySettings();
    GameRemoteConfig::Instance().ReloadDataAsync();  // the list of timed events was made for the progress in the other save
    GameSetup::Instance()->ReloadGame(true);
}

// The stage chosen last belongs to the device and stays, unless this save has not come so far.
static void LeaveClosedStage() {
    BattleStartData& chosen = BattleStartData::Instance();
    auto [chapter, mode, stage] = PlayerSave().CampaignRoamingData().GetStageNext();
    if (std::tuple(chosen.ChapterMode(), chosen.MapID(), chosen.StageID()) > std::tuple(mode, chapter, stage))
        chosen.SetStageNext();
}

void AnotherSave::Adopt(std::shared_ptr<BaseRoamingData> root) {
    BaseRoamingData::SetInstance(root);
    LeaveClosedStage();
    root->StoreData();
    Begin();
}

void AnotherSave::View(std::shared_ptr<BaseRoamingData> root) {
    root->DisableSaveData();
    root->AnalyticsRoamingData().canShowOperator = true;  // enables the operators' screen, which leads back to their own save
    GameClient::Instance().SetCanRequest(false);
    Adopt(root);
}

void AnotherSave::AdoptStored() {
    GameClient::Instance().SetCanRequest(true);
    PrefsRoamingData::LoadAndSetData();
    BaseRoamingData::LoadAndSetData();
    Begin();
}

void AnotherSave::Wipe(bool completeTutorial) {
    BaseRoamingData::ClearData();
    PlayerSave().SettingRoammingData().completeTutorial = completeTutorial;
    PlayerSave().StoreData();
    AdoptStored();
}
