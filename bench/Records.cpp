// A late-game save: 1,000 pieces of equipment and all progress. Loading it, and the day change that refreshes it, have a tick
// of their own; saving must not be noticed at all.
#include "bench/Bench.hpp"
#include "engine/core/World.hpp"
#include "engine/services/PreferenceStore.hpp"
#include "game/config/BaseData.hpp"
#include "game/config/Sheets.hpp"
#include "game/core/GameSetup.hpp"
#include "game/records/AnalyticsRoamingData.hpp"
#include "game/records/AutoSaveData.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/records/CampaignRoamingData.hpp"
#include "game/records/DailyDungeonRoamingData.hpp"
#include "game/records/EquipmentPieceRoamingData.hpp"
#include "game/records/EquipmentSelectRoamingData.hpp"

namespace {
// As much text as a piece of equipment with its stats and runes needs.
struct BenchStat {
    KEYED("00", int, id, 111002);
    KEYED("01", float, value, 12.5f);
    KEYED("02", int, level, 4);
    KEYED("03", float, upgrade, 0.25f);
};
struct BenchPiece {
    KEYED("00", BaseItem, item);
    KEYED("01", int, hero, -1);
    KEYED("02", int, level, 19);
    KEYED("03", int, exp, 12345);
    KEYED("04", BenchStat, mainStat);
    KEYED("05", std::vector<BenchStat>, subStats);
    KEYED("06", std::vector<BaseItem>, runes);
};
class BenchInventory : public RoamingData<BenchInventory> {
public:
    KEYED("00", std::vector<std::shared_ptr<BenchPiece>>, pieces);
};
std::shared_ptr<BenchInventory> inventory;

void Fill(BaseRoamingData& save) {
    for (int chapter = 0; chapter < 10; chapter++)
        for (ChapterMode mode : ValuesOf<ChapterMode>())
            for (int stage = 0; stage < 15; stage++) {
                save.CampaignRoamingData().GetOrCreateMap(chapter).GetOrCreateChapterMode(mode).GetStage(stage).isComplete = true;
                save.AnalyticsRoamingData().AddNumberPlay(int(mode) * 10000 + chapter * 1000 + stage);
            }
    for (DailyDungeonType type : ValuesOf<DailyDungeonType>()) save.DailyDungeonRoamingData().GetOrCreateDungeons(type);
    for (int i = 0; i < 42; i++) save.EquipmentPieceRoamingData().GetItem(i / 7, i % 7).quantity = i;
    for (int i = 0; i < 300; i++) save.EquipmentSelectRoamingData().mapItems[fmt::format("battle_pass_{}", i)] = BaseItem();
    inventory = std::make_shared<BenchInventory>();
    for (int i = 0; i < 1000; i++) {
        BenchPiece& piece = *inventory->pieces.emplace_back(std::make_shared<BenchPiece>());
        piece.item.itemId = i;
        piece.subStats.resize(4);
        piece.runes.resize(3);
    }
}

void BenchRecords() {
    BaseData::readTable = Sheets::ReadTable;
    Log::isShown = false;
    GameSetup::Time().Setup(GameSetup::Time().NowInSeconds(), true, 86400);
    auto setUp = [] {
        SceneObject::Make("Application").Add<AutoSaveData>();
        BaseRoamingData::ClearData();
        Fill(*BaseRoamingData::Instance());
        BaseRoamingData::Instance()->StoreData();
        inventory->SaveDataToText();
    };
    Measure("load of a late-game save", 5, [&] {
        setUp();
        return [] {
            inventory = std::make_shared<BenchInventory>();
            inventory->LoadData();
            BaseRoamingData::LoadAndSetData();
        };
    });
    Measure("refresh of all records", 20, [&] {
        setUp();
        return [] { BaseRoamingData::Instance()->RefreshData(); };
    });
    Measure("save of 1,000 pieces of equipment: one tick", 5, [&] {
        setUp();
        return [] {
            inventory->SaveData(false, false);
            World::Tick();
            World::Tick();
        };
    });
    Log::isShown = true;
    inventory = nullptr;
}
}  // namespace

BENCH(Records, BenchRecords);
