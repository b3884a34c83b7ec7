#include "game/records/BaseRoamingData.hpp"

#include <stdexcept>

#include "engine/core/Log.hpp"
#include "engine/services/PreferenceStore.hpp"
#include "game/core/Singleton.hpp"
#include "game/items/UnitUserData.hpp"
#include "game/records/AccountRoamingData.hpp"
#include "game/records/GameData.hpp"
#include "game/records/SettingRoammingData.hpp"
#include "game/records/modes/CampaignRoamingData.hpp"
#include "game/records/saving/AutoSaveData.hpp"
#include "game/records/saving/PrefsRoamingData.hpp"
#include "game/server/BaseUserServerData.hpp"

using RecordMaker = std::shared_ptr<ISaveRoamingData> (*)();
static std::map<std::string_view, RecordMaker>& Makers() {
    static std::map<std::string_view, RecordMaker> makers;
    return makers;
}
bool RegisterRecord(const char* name, RecordMaker make) { return Makers().emplace(name, make).second; }

static constexpr struct {
    const char *key, *name;
} descriptions[] = {
#define X(key, Name) {key, #Name},
    PLAYER_RECORDS(X)
#undef X
};

static std::shared_ptr<BaseRoamingData>& Root() {
    static std::shared_ptr<BaseRoamingData> root;
    return root;
}

const std::shared_ptr<BaseRoamingData>& BaseRoamingData::Instance() {
    if (!Root()) Root() = std::make_shared<BaseRoamingData>();
    return Root();
}
bool BaseRoamingData::IsValidInstance() { return bool(Root()); }

void BaseRoamingData::SetInstance(std::shared_ptr<BaseRoamingData> root) {
    AutoSaveData::Finish();  // writes the queued records, which still belong to the old root
    Root() = std::move(root);
    SaveCompanions::BeginAnew();
    if (!Root()) return;
    Root()->Repair();
    Root()->RefreshData();
    Root()->isDataLoaded = true;
}

void BaseRoamingData::LoadAndSetData() {
    AutoSaveData::Finish();
    auto root = std::make_shared<BaseRoamingData>();
    root->ForEachRecord([](ISaveRoamingData& record) { record.LoadData(); });
    SetInstance(std::move(root));
}

void BaseRoamingData::ClearData() {
    if (AutoSaveData::Instance()) AutoSaveData::Instance()->ClearStack();
    PreferenceStore::DeleteAll();
    LoadAndSetData();
}

ISaveRoamingData& BaseRoamingData::GetRecord(int place) {
    std::shared_ptr<ISaveRoamingData>& record = records[size_t(place)];
    if (record) return *record;
    auto maker = Makers().find(descriptions[place].name);
    if (maker == Makers().end()) throw std::logic_error(std::string("there is no record ") + descriptions[place].name);
    record = maker->second();
    return *record;
}

template <class F> void BaseRoamingData::ForEachRecord(F visit) {
    for (int place = 0; place < Place::Count; place++)
        if (Makers().contains(descriptions[place].name)) visit(GetRecord(place));
}

// A fault in one record must not stop the others from loading, nor the game from starting.
static void Refresh(ISaveRoamingData& record, void (ISaveRoamingData::*refresh)()) {
    try {
        (record.*refresh)();
    } catch (const std::exception& exception) {
        Log::Error("[Data] {} cannot be refreshed: {}", record.ClassName(), exception.what());
    }
}

void BaseRoamingData::Repair() {
    ForEachRecord([](ISaveRoamingData& record) { Refresh(record, &ISaveRoamingData::Repair); });
}

void BaseRoamingData::RefreshData() {
    ForEachRecord([](ISaveRoamingData& record) { Refresh(record, &ISaveRoamingData::RefreshData); });
}

void BaseRoamingData::SaveData() {
    ForEachRecord([](ISaveRoamingData& record) { record.SaveData(false, false); });
}

void BaseRoamingData::DisableSaveData(bool alsoOfDevice) {
    AutoSaveData::Finish();
    ForEachRecord([](ISaveRoamingData& record) { record.canSaveData = false; });
    if (alsoOfDevice) PrefsRoamingData::Instance()->DisableSaveData();
}

void BaseRoamingData::StoreData() {
    std::map<std::string, std::string> texts;
    ForEachRecord([&](ISaveRoamingData& record) {
        if (record.canSaveData) texts.emplace(record.ClassName(), record.ToText());
    });
    PreferenceStore::Set(texts);
}

std::string BaseRoamingData::GetDataJson() const {
    std::vector<std::string> texts;
    size_t size = 64;
    for (size_t i = 0; i < records.size(); i++) {
        texts.push_back(records[i] ? records[i]->ToText() : "null");
        size += texts[i].size() + std::string_view(descriptions[i].key).size() + 4;
    }
    std::string text;
    text.reserve(size);  // a save can be large: without this, the text would be copied several times while it grows
    text += "{\"key_save_data\":null";
    for (size_t i = 0; i < records.size(); i++) text.append(",\"").append(descriptions[i].key).append("\":").append(texts[i]);
    text += '}';
    return text;
}

std::shared_ptr<BaseRoamingData> BaseRoamingData::ParseDataJson(const std::string& text) {
    Document document = Document::Json(text, "save");
    auto root = std::make_shared<BaseRoamingData>();
    bool isSave = false;  // stays false if the text contains no record: loading it as a save would erase the player's progress
    for (int place = 0; place < Place::Count; place++) {
        const Node* node = document.root ? document.root->Find(descriptions[place].key) : nullptr;
        if (!node || node->IsNull() || !Makers().contains(descriptions[place].name)) continue;
        isSave = node->form == Node::Record;
        if (!isSave) break;
        ISaveRoamingData& record = root->GetRecord(place);
        ReadValue(record.Type(), record.Self(), *node, {document, nullptr, descriptions[place].name, -1, false});
    }
    if (isSave) {
        root->Repair();  // needed by the operators' account screen, which reads a save without SetInstance
        return root;
    }
    Log::Error("[Data] This text is no save. {}", document.error);
    return nullptr;
}

void BaseRoamingData::RefreshNewDayData() {
    if (!isDataLoaded) return;
    RefreshData();
    PrefsRoamingData::Instance()->RefreshNewDayData();
}

BaseUserServerData BaseRoamingData::GetServerUserData() {
    ::SettingRoammingData& settings = SettingRoammingData();
    BaseUserServerData user;
    user.authToken = settings.authToken;
    user.account = settings.account;
    user.name = settings.UserName();
    user.countryCode = settings.countryCode;
    user.iconIndex = settings.avatarIndex;
    user.level = AccountRoamingData().level;
    user.power = GameData::Instance().GetPower();
    auto primary = CampaignRoamingData().UnitPrimary(), secondary = CampaignRoamingData().UnitSecondary();
    user.SetUnitData(primary ? &primary->RefreshEquipments() : nullptr, secondary ? &secondary->RefreshEquipments() : nullptr);
    return user;
}
