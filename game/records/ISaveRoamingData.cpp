/*
 * Moves a record between memory and PreferenceStore as text under one key. SaveData only queues
 * the record with AutoSaveData, SaveDataToText writes it, and LoadData reads the text back into
 * the same object.
 */
#include "game/records/ISaveRoamingData.hpp"

#include "engine/core/Log.hpp"
#include "engine/services/PreferenceStore.hpp"
#include "game/records/AutoSaveData.hpp"
#include "game/server/PlayerService.hpp"

const std::string& ISaveRoamingData::KeySaveData() {
    if (keySaveData.empty()) keySaveData = ClassName();
    return keySaveData;
}

void ISaveRoamingData::SaveData(bool canSaveCloud, bool forceSave) {
    Log::Info("[Data] Add save data: {}", KeySaveData());
    if (AutoSaveData::Instance()) AutoSaveData::Instance()->AddStack(*this, canSaveCloud, forceSave);
}

void ISaveRoamingData::SaveDataToText() {
    if (!canSaveData) return;
    const std::string& key = KeySaveData();
    PreferenceStore::Set(key, ToText());
    if (canSaveCloud) PlayerService::Instance().AutoBackupData();
    // The requests end with this write; a later save has to make its own.
    canSaveCloud = forceSaveData = false;
}

void ISaveRoamingData::LoadData() {
    const std::string key = KeySaveData(), text = PreferenceStore::Get(key);
    // Empty text, as on a first start, counts as success and leaves the fields at their defaults.
    if (text.empty() || ReadJson(Type(), Self(), text, key)) {
        keySaveData = key;
        return;
    }
    // Beginning anew must not destroy what somebody could still repair.
    Log::Error("[SaveData] {} cannot be read; it is kept as {}.damaged", key, key);
    PreferenceStore::Set(key + ".damaged", text);
}
