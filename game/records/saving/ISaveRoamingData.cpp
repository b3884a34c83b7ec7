/*
 * Turns a record into a JSON document and back, with the class name as its key in the store.
 * SaveData only queues the record; ToText runs later, when the queue is written.
 */
#include "game/records/saving/ISaveRoamingData.hpp"

#include "engine/core/Log.hpp"
#include "engine/services/PreferenceStore.hpp"
#include "game/core/GameSetup.hpp"
#include "game/core/events/EventDispatcher.hpp"
#include "game/records/saving/AutoSaveData.hpp"
#include "game/records/saving/DocumentLog.hpp"

void ISaveRoamingData::SaveData(bool canSaveCloud, bool forceSave) {
    Log::Warning("[Data] Add save data: {}", ClassName());
    if (AutoSaveData::Instance()) AutoSaveData::Instance()->AddStack(*this, canSaveCloud, forceSave);
    PostEvent(nullptr, EventID::RefreshBadge);  // badges show the state of records
}

std::string ISaveRoamingData::ToText() {
    keySaveData = ClassName();
    return WriteJson(Type(), Self());
}

void ISaveRoamingData::LoadData() {
    const std::string key(ClassName()), text = PreferenceStore::Get(key);
    if (GameSetup::IsTest()) Log::Info("[SaveData] Load data key: {} Data: {}", key, DocumentForLog(key, text));
    // An empty text means that nothing is stored yet, so the defaults stay. Any other text must
    // start as a JSON object and be readable.
    if (text.empty() || (text[0] == '{' && ReadJson(Type(), Self(), text, key))) return;
    // Keeps a copy that can be repaired by hand, since the next save overwrites the document.
    Log::Error("[SaveData] {} cannot be read; it is kept as {}.damaged", key, key);
    // Both entries go in one call; the second notes the key and the document's size, such as
    // "TowerRoamingData 512".
    PreferenceStore::Set({{key + ".damaged", text}, {TextStore::lossKey, fmt::format("{} {}", key, text.size())}});
}
