#include "game/records/BaseRoamingData.hpp"

#include "engine/core/Log.hpp"
#include "engine/services/PreferenceStore.hpp"
#include "game/records/AutoSaveData.hpp"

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
    // What still waits belongs to the root that goes.
    if (AutoSaveData::IsValidInstance()) AutoSaveData::Instance()->SaveAll();
    Root() = std::move(root);
    if (!Root()) return;
    Root()->RefreshData();
    Root()->isDataLoaded = true;
}

void BaseRoamingData::LoadAndSetData() {
    if (AutoSaveData::IsValidInstance()) AutoSaveData::Instance()->SaveAll();
    auto root = std::make_shared<BaseRoamingData>();
    root->ForEachRecord([](ISaveRoamingData& record) { record.LoadData(); });
    SetInstance(std::move(root));
}

void BaseRoamingData::ClearData() {
    if (AutoSaveData::IsValidInstance()) AutoSaveData::Instance()->ClearStack();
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

void BaseRoamingData::RefreshData() {
    ForEachRecord([](ISaveRoamingData& record) { record.RefreshData(); });
}

void BaseRoamingData::SaveData() {
    ForEachRecord([](ISaveRoamingData& record) { record.SaveData(false, false); });
}

void BaseRoamingData::DisableSaveData() {
    ForEachRecord([](ISaveRoamingData& record) { record.canSaveData = record.canSaveCloud = false; });
}

void BaseRoamingData::StoreData() {
    std::map<std::string, std::string> texts;
    ForEachRecord([&](ISaveRoamingData& record) {
        const std::string key = record.KeySaveData();
        texts[key] = record.ToText();
    });
    PreferenceStore::Set(texts);
}

std::string BaseRoamingData::GetDataJson() const {
    std::string text = "{\"key_save_data\":null";
    for (size_t i = 0; i < records.size(); i++)
        text += fmt::format(",\"{}\":{}", descriptions[i].key, records[i] ? records[i]->ToText() : "null");
    return text + "}";
}

std::shared_ptr<BaseRoamingData> BaseRoamingData::ParseDataJson(const std::string& text) {
    Document document = Document::Json(text, "save");
    if (!document.root || document.root->form != Node::Record) {
        Log::Error("[Data] the text is no save: {}", document.error);
        return nullptr;
    }
    auto root = std::make_shared<BaseRoamingData>();
    for (int place = 0; place < Place::Count; place++) {
        const Node* node = document.root->Find(descriptions[place].key);
        if (!node || node->IsNull() || !Makers().contains(descriptions[place].name)) continue;
        ISaveRoamingData& record = root->GetRecord(place);
        ReadValue(record.Type(), record.Self(), *node, {document, nullptr, descriptions[place].name, -1, false});
    }
    return root;
}

void BaseRoamingData::RefreshNewDayData() {
    if (!isDataLoaded) return;
    for (int place : {Place::CheckInRoamingData, Place::CurrencyRoammingData, Place::AdsRoamingData,
                      Place::DailyDungeonRoamingData, Place::DailyQuestRoamingData, Place::WeeklyQuestRoamingData,
                      Place::ShopRoamingData, Place::EventOnlineRoamingData, Place::TowerRoamingData})
        if (Makers().contains(descriptions[place].name)) GetRecord(place).RefreshNewDayData();
}
