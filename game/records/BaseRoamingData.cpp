/*
 * Owns the records of the player's save under one replaceable root and moves them between memory,
 * the preference store and JSON text. LoadAndSetData builds a root from storage, and SetInstance
 * makes it current, repairs it and refreshes it; ParseDataJson builds one from text without making
 * it current. Records are made on first access, in slots whose order comes from PLAYER_RECORDS.
 * Queued writes must be finished or dropped before a root is replaced, since the queue holds
 * records of the old one.
 */
#include "game/records/BaseRoamingData.hpp"

#include <stdexcept>

#include "engine/core/Log.hpp"
#include "engine/services/PreferenceStore.hpp"
#include "game/core/Singleton.hpp"
#include "game/items/UnitUserData.hpp"
#include "game/records/AccountRoamingData.hpp"
#include "game/records/AnalyticsRoamingData.hpp"
#include "game/records/GameData.hpp"
#include "game/records/SettingRoammingData.hpp"
#include "game/records/items/AccessoryRoamingData.hpp"
#include "game/records/items/CurrencyRoammingData.hpp"
#include "game/records/items/EquipmentPieceRoamingData.hpp"
#include "game/records/items/EquipmentSelectRoamingData.hpp"
#include "game/records/items/GearRoamingData.hpp"
#include "game/records/items/RuneRoamingData.hpp"
#include "game/records/items/SkinRoammingData.hpp"
#include "game/records/items/UnitRoamingData.hpp"
#include "game/records/liveops/AchivementRoamingData.hpp"
#include "game/records/liveops/CheckInRoamingData.hpp"
#include "game/records/liveops/DailyQuestRoamingData.hpp"
#include "game/records/liveops/EmailRoamingData.hpp"
#include "game/records/liveops/EventEquipmentTrialRoamingData.hpp"
#include "game/records/liveops/EventOnlineRoamingData.hpp"
#include "game/records/liveops/NewComerRoamingData.hpp"
#include "game/records/liveops/QuestBattlePassRoamingData.hpp"
#include "game/records/liveops/WeeklyQuestRoamingData.hpp"
#include "game/records/modes/BossRaidRoamingData.hpp"
#include "game/records/modes/CampaignRoamingData.hpp"
#include "game/records/modes/DailyDungeonRoamingData.hpp"
#include "game/records/modes/TowerRoamingData.hpp"
#include "game/records/saving/AutoSaveData.hpp"
#include "game/records/saving/PrefsRoamingData.hpp"
#include "game/records/shop/AdsRoamingData.hpp"
#include "game/records/shop/GachaRoamingData.hpp"
#include "game/records/shop/IAPRoammingData.hpp"
#include "game/records/shop/ShopRoamingData.hpp"
#include "game/server/BaseUserServerData.hpp"

// Built from the same list as Place, so a place indexes both this table and the array of records,
// and a new entry in the list extends both.
static constexpr struct {
    const char *key, *name;
    std::shared_ptr<ISaveRoamingData> (*make)();
} descriptions[] = {
#define X(key, Name) {key, #Name, []() -> std::shared_ptr<ISaveRoamingData> { return std::make_shared<Name>(); }},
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
    // A null root leaves no current save; the next call of Instance makes one with defaults.
    if (!Root()) return;
    // Repair comes before RefreshData, so that refreshing works on values already brought into
    // range. Both run with the new root in place, so PlayerSave reaches it from within them.
    Root()->Repair();
    Root()->RefreshData();
    Root()->isDataLoaded = true;
}

void BaseRoamingData::LoadAndSetData() {
    // Pending writes must reach the storage before the records are read, or the load would return
    // older values.
    AutoSaveData::Finish();
    auto root = std::make_shared<BaseRoamingData>();
    root->ForEachRecord([](ISaveRoamingData& record) { record.LoadData(); });
    SetInstance(std::move(root));
}

void BaseRoamingData::ClearData() {
    // Dropped rather than written: LoadAndSetData finishes the queue, and what still waited would
    // return to the storage just erased.
    if (AutoSaveData::Instance()) AutoSaveData::Instance()->ClearStack();
    PreferenceStore::DeleteAll();
    LoadAndSetData();
}

ISaveRoamingData& BaseRoamingData::GetRecord(int place) {
    // A reference into the array, so that a new record stays in its slot and later calls return
    // the same object.
    std::shared_ptr<ISaveRoamingData>& record = records[size_t(place)];
    if (!record) record = descriptions[place].make();
    return *record;
}

template <class F> void BaseRoamingData::ForEachRecord(F visit) {
    for (int place = 0; place < Place::Count; place++) visit(GetRecord(place));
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
    // Pending changes are written while saving is still allowed; after that,
    // AutoSaveData::AddStack turns these records away.
    AutoSaveData::Finish();
    ForEachRecord([](ISaveRoamingData& record) { record.canSaveData = false; });
    if (alsoOfDevice) PrefsRoamingData::Instance()->DisableSaveData();
}

void BaseRoamingData::StoreData() {
    // Keyed by class name, unlike the JSON text, which uses the keys of PLAYER_RECORDS.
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
        // A record that was never accessed is written as null rather than created; ParseDataJson
        // skips it, so it has its defaults again after a restore.
        texts.push_back(records[i] ? records[i]->ToText() : "null");
        // The 4 covers a comma, two quotation marks and a colon: key 010 with the text {} takes 3
        // + 2 + 4 = 9 characters.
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
        // Absent and null entries keep their defaults, so a save from before a record was added
        // still loads.
        if (!node || node->IsNull()) continue;
        // One entry of another form rejects the whole text, even after valid ones, since the loop
        // then ends with isSave false.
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

// The leading :: names the class, because inside this class the plain name is the accessor.
// GetPower also stores its result as lastPower in the current save.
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
    // A hero place without a unit is passed as null.
    user.SetUnitData(primary ? &primary->RefreshEquipments() : nullptr, secondary ? &secondary->RefreshEquipments() : nullptr);
    return user;
}
