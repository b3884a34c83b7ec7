/*
 * Owns the three device records and loads them as a group. Loading writes pending changes, builds
 * a new root, then reads, repairs and refreshes its records in that order.
 */
#include "game/records/saving/PrefsRoamingData.hpp"

#include "game/records/EditControllerPrefsData.hpp"
#include "game/records/modes/ArenaPrefsData.hpp"
#include "game/records/modes/CampaignPrefsData.hpp"
#include "game/records/saving/AutoSaveData.hpp"

static std::shared_ptr<PrefsRoamingData>& Root() {
    static std::shared_ptr<PrefsRoamingData> root;
    return root;
}

PrefsRoamingData::PrefsRoamingData()
    : campaignPrefsData(std::make_shared<::CampaignPrefsData>()),
      editControllerPrefsData(std::make_shared<::EditControllerPrefsData>()),
      arenaPrefsData(std::make_shared<::ArenaPrefsData>()) {}

const std::shared_ptr<PrefsRoamingData>& PrefsRoamingData::Instance() {
    // Before LoadAndSetData has run, callers get records with default values. The private
    // constructor rules out make_shared here.
    if (!Root()) Root().reset(new PrefsRoamingData);
    return Root();
}

void PrefsRoamingData::LoadAndSetData() {
    // Pending changes must reach the store first, or the new records would be read from outdated
    // documents.
    AutoSaveData::Finish();
    // New objects also have canSaveData set again, which ends the effect of DisableSaveData.
    Root().reset(new PrefsRoamingData);
    for (ISaveRoamingData* record : Root()->Records()) {
        record->LoadData();
        record->Repair();
    }
    Root()->RefreshNewDayData();
}

void PrefsRoamingData::RefreshNewDayData() { arenaPrefsData->RefreshData(); }

std::array<ISaveRoamingData*, 3> PrefsRoamingData::Records() {
    return {campaignPrefsData.get(), editControllerPrefsData.get(), arenaPrefsData.get()};
}
void PrefsRoamingData::SaveData() {
    for (ISaveRoamingData* record : Records()) record->SaveData(false, false);
}
void PrefsRoamingData::DisableSaveData() {
    // This also holds back records that are already queued, since SaveAll tests the flag again.
    for (ISaveRoamingData* record : Records()) record->canSaveData = false;
}
