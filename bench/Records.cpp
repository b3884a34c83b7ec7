// Measures a late-game save with 1,000 pieces of equipment and all progress. Loading it, and refreshing it when a new day
// begins, may each take a whole tick; saving it must not be noticeable.
#include <unistd.h>

#include "bench/Bench.hpp"
#include "engine/app/TickMeter.hpp"
#include "game/config/BaseData.hpp"
#include "game/config/import/Sheets.hpp"
#include "game/core/GameSetup.hpp"
#include "game/records/AnalyticsRoamingData.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/records/items/AccessoryRoamingData.hpp"
#include "game/records/items/EquipmentPieceRoamingData.hpp"
#include "game/records/items/EquipmentSelectRoamingData.hpp"
#include "game/records/modes/CampaignRoamingData.hpp"
#include "game/records/modes/DailyDungeonRoamingData.hpp"
#include "game/records/saving/AutoSaveData.hpp"
#include "game/server/services/ArenaService.hpp"
#include "game/server/services/PlayerService.hpp"
#include "tests/support/OnlineGame.hpp"

namespace {
// Fills the save with progress in all modes of 10 chapters with 15 stages each, plus the smaller
// records and the 1,000 pieces.
void Fill(BaseRoamingData& save) {
    for (int chapter = 0; chapter < 10; chapter++)
        for (ChapterMode mode : ValuesOf<ChapterMode>())
            for (int stage = 0; stage < 15; stage++) {
                save.CampaignRoamingData().GetOrCreateMap(chapter).GetOrCreateChapterMode(mode).GetStage(stage).isComplete = true;
                // Packs mode, chapter and stage into one number, so mode 2, chapter 3, stage 7
                // gives 23007. Numbers stay distinct as long as there are at most 10 chapters and
                // 1,000 stages.
                save.AnalyticsRoamingData().AddNumberPlay(int(mode) * 10000 + chapter * 1000 + stage);
            }
    for (DailyDungeonType type : ValuesOf<DailyDungeonType>()) save.DailyDungeonRoamingData().GetOrCreateDungeons(type);
    // Spreads 42 entries over 6 groups of 7; i = 15 goes to group 2, place 1, with quantity 15.
    for (int i = 0; i < 42; i++) save.EquipmentPieceRoamingData().GetItem(i / 7, i % 7).quantity = i;
    for (int i = 0; i < 300; i++) save.EquipmentSelectRoamingData().mapItems[fmt::format("battle_pass_{}", i)] = BaseItem();
    OwnThousandPieces();
}

void BenchRecords() {
    BaseData::readTable = Sheets::ReadTable;
    GameSetup::Time().Setup(GameSetup::Time().NowInSeconds(), true, 86400);
    // Shared by the three measurements below, each of which starts with a cleared world. The final
    // StoreData gives LoadAndSetData something to load.
    auto setUp = [] {
        SceneObject::Make("Application").Add<AutoSaveData>();
        BaseRoamingData::ClearData();
        Fill(PlayerSave());
        BaseRoamingData::Instance()->StoreData();
    };
    Measure("load of a late-game save", 5, [&] {
        setUp();
        return BaseRoamingData::LoadAndSetData;
    });
    Measure("refresh of all records", 20, [&] {
        setUp();
        return [] { BaseRoamingData::Instance()->RefreshData(); };
    });
    Measure("save of 1,000 pieces of equipment: one tick", 5, [&] {
        setUp();
        return [] {
            BaseRoamingData::Instance()->AccessoryRoamingData().SaveData(false, false);
            // These ticks are timed together with the call, so work that SaveData leaves to them
            // is counted.
            Tick();
            Tick();
        };
    });
}

// Global because LongestTickOfCall takes plain function pointers, whose lambdas cannot capture
// anything. Only successful replies raise it.
int serverReplies = 0;

// Calls the local server, and returns the main thread's longest tick until the reply, in milliseconds.
double LongestTickOfCall(void (*call)()) {
    double longest = 0;
    for (int tick = 0, before = serverReplies; serverReplies == before; tick++) {
        // Gives up after 2,000 ticks, at least 4 s with the pauses below. A failed reply ends here
        // too, as it does not raise the counter.
        if (tick == 2000) return INFINITY;
        double begin = TickMeter::WorkTime();
        // The call itself belongs to the first measured tick, so work it does on the main thread
        // counts.
        if (tick == 0) call();
        Tick();
        longest = std::max(longest, (TickMeter::WorkTime() - begin) * 1000);
        // Gives the server time to answer, outside the measured part.
        usleep(2000);
    }
    return longest;
}

void BenchServer() {
    OnlineGame game;
    Fill(PlayerSave());
    // Lets work that filling the save has caused pass before the calls are timed.
    World::Run(1);
    HttpClient::isAwaited = false;
    double backup = LongestTickOfCall([] {
        auto count = [](GameClientCode code, const bool&) { serverReplies += IsSuccess(code); };
        PlayerService::Instance().BackupData(BaseRoamingData::Instance(), count, false);
    });
    double ranking = LongestTickOfCall([] {
        ArenaService::Instance().GetSeason([](GameClientCode code, const RankedPlayers&) { serverReplies += IsSuccess(code); },
                                           false);
    });
    Print("the longest tick of a backup of a late-game save", backup, "ms");
    Print("the longest tick of a run's first ranking", ranking, "ms");
}
}  // namespace

BENCH(Records, BenchRecords);
BENCH(Server, BenchServer);
