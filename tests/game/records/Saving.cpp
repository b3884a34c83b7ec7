// Saving and loading the player's records.
#include <signal.h>
#include <sys/wait.h>
#include <unistd.h>

#include "game/battle/BattleManager.hpp"
#include "game/records/AccountRoamingData.hpp"
#include "game/records/AnalyticsRoamingData.hpp"
#include "game/records/EditControllerPrefsData.hpp"
#include "game/records/SettingRoammingData.hpp"
#include "game/records/items/AccessoryRoamingData.hpp"
#include "game/records/items/CurrencyRoammingData.hpp"
#include "game/records/modes/CampaignPrefsData.hpp"
#include "game/records/modes/CampaignRoamingData.hpp"
#include "game/records/modes/DailyDungeonRoamingData.hpp"
#include "game/records/shop/GachaRoamingData.hpp"
#include "game/records/shop/ShopRoamingData.hpp"
#include "tests/support/Player.hpp"

static bool IsStored(std::string_view record, std::string_view part) {
    // Searches the stored text without parsing it, so a part has to match the order of the members
    // and the lack of spaces exactly. Searching for "{" asks whether a document is stored at all.
    return PreferenceStore::Get(std::string(record)).find(part) != std::string::npos;
}

TEST_CASE("All records that wait are written together, once, as they are by then") {
    Player player;
    // Lets the writes caused by the start finish before the store is emptied; otherwise they could
    // pass for those of the test.
    World::Run(1);
    PreferenceStore::DeleteAll();
    CurrencyRoammingData& wallet = player->CurrencyRoammingData();
    for (int gold : {1, 2, 3}) {
        wallet.gold = gold;
        wallet.SaveData(false, false);
    }
    // Changed without another call of SaveData. The check for 4 shows that a record is turned into
    // text when it is written and not when it is queued.
    wallet.gold = 4;
    player->AccountRoamingData().SaveData(false, false);
    World::Run(0.025);
    CHECK(IsStored("AccountRoamingData", "{\"key_save_data\":\"AccountRoamingData\",\"00\":0,"));
    CHECK(IsStored("CurrencyRoammingData", "\"01\":4"));
    PreferenceStore::DeleteAll();
    // Nothing may be left waiting after the common write, or the records would reappear in the
    // emptied store.
    World::Run(1);
    CHECK(!IsStored("CurrencyRoammingData", "{"));
}

TEST_CASE("A battle holds back what can wait") {
    Player player;
    World::Run(1);
    // The body runs once for each SUBCASE, so every one of them starts with a new player and a
    // battle in progress.
    BattleManager& battle = SceneObject::Make("Battle").Add<BattleManager>();
    battle.SetEnabled(false);  // the test only needs its member `isEnded`
    battle.isEnded = false;
    CurrencyRoammingData& wallet = player->CurrencyRoammingData();
    wallet.gold = 7;
    auto isStored = [] { return IsStored("CurrencyRoammingData", "\"01\":7"); };
    SUBCASE("but not what is forced") {
        wallet.SaveData(false, true);
        World::Run(1);
        CHECK(isStored());
        // The mark is cleared by the write; if it stayed, later unforced saves would no longer
        // wait for the end of a battle.
        CHECK(!wallet.forceSaveData);
    }
    SUBCASE("until it has ended") {
        wallet.SaveData(false, false);
        World::Run(1);
        CHECK(!isStored());
        battle.isEnded = true;
        World::Run(1);
        CHECK(isStored());
    }
    SUBCASE("unless a forced record takes it along") {
        wallet.SaveData(false, false);
        // Records are written together to keep them of one age, so a forced one cannot leave the
        // wallet behind.
        player->AccountRoamingData().SaveData(false, true);
        World::Run(0.1);
        CHECK(isStored());
    }
    SUBCASE("unless the player quits") {
        wallet.SaveData(false, false);
        World::Pause(true);
        CHECK(isStored());
        World::Pause(false);
    }
    SUBCASE("unless the records are replaced") {
        wallet.SaveData(false, false);
        // Loading has to write what waits first, or the gold of 7 would be replaced by the older
        // stored amount.
        BaseRoamingData::LoadAndSetData();
        CHECK(player->CurrencyRoammingData().gold == 7);
    }
}

TEST_CASE("What waits is written when the player leaves") {
    Player player;
    player->CurrencyRoammingData().gold = 7;
    player->CurrencyRoammingData().SaveData(false, false);
    // With the scale at 0 the game's time stands still and the wait never runs out, so only
    // leaving can cause the write.
    Clock::scale = 0;
    World::Run(1);
    CHECK(!IsStored("CurrencyRoammingData", "\"01\":7"));
    SUBCASE("for a while") { World::Pause(true); }
    SUBCASE("for good") { World::Clear(); }
    CHECK(IsStored("CurrencyRoammingData", "\"01\":7"));
    // The scale is shared by all tests and has to be put back for those that follow.
    Clock::scale = 1;
}

TEST_CASE("A restart finds everything as it was") {
    Player player;
    player->CampaignRoamingData().GetOrCreateMap(1).GetOrCreateChapterMode(ChapterMode::Hard).GetStage(0).isComplete = true;
    player->CampaignRoamingData().SaveData(false, false);
    CampaignPrefsData& chosen = PrefsRoamingData::Instance()->CampaignPrefsData();
    chosen.stageId = 5;
    chosen.SaveData(false, false);
    EditControllerPrefsData& controls = PrefsRoamingData::Instance()->EditControllerPrefsData();
    controls.editButtons[7].x = 0.25f;
    controls.SaveData(false, false);
    // The second restart reads what the first one has written again, which reveals lists that grow
    // with each round of loading and saving.
    for (int i = 0; i < 2; i++) player.Restart();
    MapUserData& chapter = player->CampaignRoamingData().GetChapterCurrent();
    CHECK(chapter.id == 1);
    CHECK(chapter.GetOrCreateChapterMode(ChapterMode::Hard).GetMaxStageComplete() == 0);
    CHECK(PrefsRoamingData::Instance()->CampaignPrefsData().stageId == 5);
    const auto& buttons = PrefsRoamingData::Instance()->EditControllerPrefsData().editButtons;
    CHECK(buttons.size() == 8);  // stored entries replace the default ones instead of extending them
    CHECK(buttons[7].x == 0.25f);
}

TEST_CASE("A damaged document costs no more than itself") {
    Player player;
    player->AccountRoamingData().exp = 9;
    player->AccountRoamingData().SaveData(false, false);
    // Stores the account before the damage is done, so that the last check can tell whether its
    // neighbour survived.
    World::Run(1);
    std::string text;
    SUBCASE("cut off") { text = R"({"00":5,"020":"secret)"; }
    SUBCASE("of another kind") { text = R"(["secret"])"; }
    PreferenceStore::Set("SettingRoammingData", text);
    ExpectedLog log;
    player.Restart();
    CHECK(log.Has("SettingRoammingData cannot be read"));
    // The log names the record but must not quote its text, which can hold private data.
    CHECK(!log.Has("secret"));
    // The unreadable text is kept under a second key, so the defaults that take its place do not
    // destroy it.
    CHECK(PreferenceStore::Get("SettingRoammingData.damaged") == text);
    CHECK(player->SettingRoammingData().maxFPS == 60);
    CHECK(player->AccountRoamingData().exp == 9);
}

TEST_CASE("Members of a wrong kind, unknown ones and gaps do no harm") {
    Player player;
    PreferenceStore::Set("CampaignRoamingData",
                         R"({"key_save_data":"Other","77":[1],"01":null,"02":"x","00":[null,{"00":3,"01":[null]}]})");
    PreferenceStore::Set("CampaignPrefsData", R"({"01":7,"02":4})");
    ExpectedLog log;
    player.Restart();
    CHECK(player->CampaignRoamingData().GetChapterCurrent().id == 0);
    // A gap in the list becomes a default entry rather than being dropped, so the entries after it
    // keep their index.
    CHECK(player->CampaignRoamingData().maps.size() == 2);
    CHECK(player->CampaignRoamingData().secondaryHero == UnitType::None);
    CHECK(PrefsRoamingData::Instance()->CampaignPrefsData().chapterMode == ChapterMode::Normal);
    // Such members are replaced by their defaults quietly; an error is meant for documents that
    // cannot be read as a whole.
    CHECK(log.Errors() == 0);
    player->CampaignRoamingData().SaveData(false, false);
    World::Run(1);
    // The stored name "Other" is not taken over: a record writes its own.
    CHECK(IsStored("CampaignRoamingData", "\"key_save_data\":\"CampaignRoamingData\""));
}

TEST_CASE("Values out of range are repaired at load") {
    struct {
        const char *record, *stored, *repaired;
    } cases[] = {
        {"CampaignRoamingData", R"({"01":77,"02":1000})", R"("01":0,"02":-1)"},
        {"CampaignRoamingData", R"({"00":[{"01":[{"01":[{"00":0,"01":true,"02":2147483647}]}]}]})", R"("01":true,"02":3)"},
        {"AccountRoamingData", R"({"00":101})", R"("00":99,)"},
        {"AccountRoamingData", R"({"00":-1})", R"("00":0,)"},
        {"DailyDungeonRoamingData", R"({"00":[{"00":9}]})", R"("00":[])"},
        {"CampaignPrefsData", R"({"00":-1,"02":2147483647})", R"("00":0,"01":0,"02":0)"},
        {"CurrencyRoammingData", R"({"00":-5,"02":-2147483648,"014":true})", R"("00":0,"01":0,"02":0)"},
        {"CurrencyRoammingData", R"({"014":true,"015":-9223372036854775808})", R"("015":0,)"},
        {"AnalyticsRoamingData", R"({"03":9223372036854775807})", R"("03":100000000000,)"},
        {"AccessoryRoamingData", R"({"00":{"70000":{"01":9223372036854775807}}})", R"("01":1000000000})"},
        {"ShopRoamingData", R"({"09":[{"01":-9223372036854775808}]})", R"("09":[{"00":0,"01":0,"02":0}])"},
        {"ShopRoamingData", R"({"08":[{"00":0,"01":[{"02":2147483647}],"02":-5}]})", R"("02":1000000000,)"},
        {"ShopRoamingData", R"({"08":[{"00":0,"01":[],"02":-5}]})", R"("02":0})"},
        {"TowerRoamingData", R"({"00":-20})", R"("00":0,)"},
        {"TowerRoamingData", R"({"00":2147483647})", R"("00":1000000000,)"},
        {"RuneRoamingData", R"({"01":[{"02":5,"03":7,"12":3}]})", R"("12":-1})"},  // piece 3, which has the rune, is missing
        {"NewComerRoamingData", R"({"01":-1000,"012":2147483647,"013":1,"014":true})", R"("01":7,"02":[])"},
        {"GachaRoamingData", R"({"12":true,"011":[{"00":2147483647,"01":-1}]})", R"("011":[{"00":100000,"01":0,)"},
    };
    // The parts in the last column end with a comma or bracket where a longer number could match
    // as well: "00":99, is not found in "00":990.
    for (const auto& [record, stored, repaired] : cases) {
        Player player;
        player.Restart();
        // Writes everything that still waits before the document is planted; a late write would
        // overwrite it.
        AutoSaveData::Finish();
        PreferenceStore::Set(record, stored);
        player.Restart();
        // The repair happens in memory at load, so both groups of records are saved and finished
        // to make it visible in the store.
        player->SaveData();
        PrefsRoamingData::Instance()->SaveData();
        AutoSaveData::Finish();
        CHECK_MESSAGE(IsStored(record, repaired), PreferenceStore::Get(record));
    }
}

TEST_CASE("One start with the clock a year ahead blocks no refill beyond today") {
    Player player;
    auto startAfter = [&](int days) {
        player.Pass(days * 86400);
        player.Restart();
    };
    startAfter(365);
    // Used up while the clock is ahead, so the refill is dated a year in the future. If that date
    // were kept, the keys would not return until then.
    player->CurrencyRoammingData().towerKey = 0;
    player->SaveData();
    startAfter(-365);
    CHECK(player->CurrencyRoammingData().towerKey == 0);
    startAfter(1);
    // The day after the return brings the full 3 keys, so the wrong date costs no more than the
    // rest of one day.
    CHECK(player->CurrencyRoammingData().towerKey == 3);
}

TEST_CASE("One start with a wrong clock takes nothing that was paid for") {
    for (int days : {400, -400}) {
        CAPTURE(days);
        Player player;
        player->ShopRoamingData().BuyMonthlyPack(MonthlyPackType::Supper);
        player->ShopRoamingData().SaveData(false, false);
        // The two shifts cancel out, so the purchase is still on its first day afterwards. Each
        // wrong date is loaded and saved on the way, which gives it the chance to do lasting harm.
        for (int shift : {days, -days}) {
            player.Restart();
            player.Pass(shift * day);
            player.Restart();
            player->SaveData();
        }
        auto card = player->ShopRoamingData().GetMonthlyPackActives(MonthlyPackType::Supper);
        // The test cannot go on without the card, since the next line reads from it.
        REQUIRE(card);
        CHECK(card->GetDay() == 0);
        player.Pass(day);
        CHECK(player->ShopRoamingData().CanClaimMonthlyPack());
    }
}

TEST_CASE("A banner's guarantee record stores its keys, also after a reset") {
    Player player;
    GachaUserData& banner =
        player->GachaRoamingData().GetGachaUserData(TicketType::Skull, EventGachaType::Vuzozudi, GachaType::NotWeapon);
    banner.AddTicket(1);
    banner.ResetProgressionEndEvent();
    // Compares the whole text: the counts are 0, but "00" and "01" still hold what identifies the
    // banner, so a reset must not replace the record with an empty one.
    CHECK(ToJson(banner.gachaInsurances) == R"({"00":2,"01":1,"02":0,"03":0,"04":0})");
}

// ---- the whole save

TEST_CASE("A backup brings everything back, except what belongs to the device") {
    Player player;
    player->CurrencyRoammingData().gem = 50;
    player->AccountRoamingData().level = 3;
    std::string backup = player->GetDataJson();
    CHECK(backup.find(R"("010":{"key_save_data":"AccountRoamingData","00":3,)") != std::string::npos);
    BaseRoamingData::ClearData();
    CHECK(player->CurrencyRoammingData().gem == 0);
    // Set after the backup was made. It belongs to the device, so restoring must leave it at 5.
    PrefsRoamingData::Instance()->CampaignPrefsData().stageId = 5;

    std::shared_ptr<BaseRoamingData> restored = BaseRoamingData::ParseDataJson(backup);
    REQUIRE(restored);
    // Parsing alone changes nothing for the running game. The records take effect with SetInstance
    // and reach the store with StoreData.
    BaseRoamingData::SetInstance(restored);
    restored->StoreData();
    CHECK(player->isDataLoaded);
    CHECK(IsStored("CurrencyRoammingData", "\"00\":50"));
    CHECK(IsStored("AccountRoamingData", "\"00\":3"));
    CHECK(PrefsRoamingData::Instance()->CampaignPrefsData().stageId == 5);

    // Besides broken text, these are readable documents without the records of a save or with one
    // of the wrong kind. They are refused as a whole, so a restore cannot be left half done.
    for (const char* other : {"", "{", "[]", "{}", "{\"code\":1}", "{\"03\":null}", R"({"01":5})", R"({"01":{},"03":"x"})"}) {
        ExpectedLog log;
        CAPTURE(other);
        CHECK(!BaseRoamingData::ParseDataJson(other));
        CHECK(log.Has("no save"));
    }
}

TEST_CASE("Another player's save can be looked at, and touches nothing") {
    Player player;
    player->CurrencyRoammingData().gem = 70;
    std::shared_ptr<BaseRoamingData> other = BaseRoamingData::ParseDataJson(player->GetDataJson());
    // The copy holds 70 and the player's own save 5, which tells the two apart in the checks
    // below.
    player->CurrencyRoammingData().gem = 5;
    player->CurrencyRoammingData().SaveData(false, false);
    PrefsRoamingData::Instance()->SaveData();
    other->DisableSaveData();
    CHECK(IsStored("CampaignPrefsData", "{"));  // DisableSaveData first stores what has changed in the player's own save
    other->CurrencyRoammingData().SaveData(true, true);
    // From here on player-> leads to the copy, so the SaveData below is asked of it too. No save
    // may reach the store, whether forced or not, and this includes the records of the device.
    BaseRoamingData::SetInstance(other);
    PrefsRoamingData::Instance()->CampaignPrefsData().stageId = 8;
    PrefsRoamingData::Instance()->CampaignPrefsData().SaveData(false, true);
    player->SaveData();
    World::Run(2);
    CHECK(player->CurrencyRoammingData().gem == 70);
    CHECK(IsStored("CurrencyRoammingData", "\"00\":5,"));
    CHECK(!IsStored("CampaignPrefsData", "\"02\":8"));
    // A restart leaves the copy behind and loads the player's own records, which were stored
    // before saving was switched off.
    player.Restart();
    CHECK(player->CurrencyRoammingData().gem == 5);
}

// ---- the end of the process

// Starts with the stored records and reports the number that all of them contain; -1 if one cannot be read, or if the numbers
// differ. Then counts this number up until the process is killed, and reports every third one once it is safely stored.
[[noreturn]] static void Play(const std::string& folder, int answers) {
    // So few bytes go into a pipe in one piece, so the reader never sees half a number, even if
    // the kill comes at this moment. _exit avoids the clean-up that the child has inherited from
    // the test program.
    auto answer = [&](int number) {
        if (write(answers, &number, sizeof number) != sizeof number) _exit(1);
    };
    Log::printed = Log::Level::Nothing;
    // The count is inherited from the parent, so only a rise during loading means that a record
    // could not be read.
    int errors = Log::errors;
    PreferenceStore::Open(folder);
    BaseRoamingData::LoadAndSetData();
    BaseRoamingData& save = *BaseRoamingData::Instance();
    // References into three separate records. They are always set to the same number, so any
    // difference after a start means that records of different age were loaded.
    int& battles = save.AnalyticsRoamingData().numberPlay[0];
    int& exp = save.AccountRoamingData().exp;
    Amount& gold = save.CurrencyRoammingData().gold;
    answer(Log::errors == errors && battles == exp && exp == gold ? exp : -1);
    for (int i = exp + 1;; i++) {
        battles = exp = i;
        gold = i;
        // Touches another chapter and stage each time, so the campaign grows and the size of what
        // is written changes.
        save.CampaignRoamingData().GetOrCreateMap(i % 50).GetOrCreateChapterMode(ChapterMode::Normal).GetStage(i % 15);
        save.SaveData();
        World::Run(1);
        // The order matters: a number may be reported only after Flush has succeeded, because the
        // parent treats it as a promise that the next start must keep.
        if (i % 3 == 0 && PreferenceStore::Flush()) answer(i);
    }
}

TEST_CASE("Killed at any moment, the game finds all records of one age, and whatever it had reported as stored") {
    Player player;
    // One folder serves all rounds, so each child continues with what the killed one before it has
    // left.
    TestFiles files{};
    int reported = 0, starts = 0;
    for (int round = 0; round < 200; round++) {
        int ends[2];
        REQUIRE(pipe(ends) == 0);
        pid_t child = fork();
        if (child == 0) Play(files.Folder(), ends[1]);
        // The parent must give up its own writing end. Otherwise read would never meet the end of
        // the pipe, and hear would block after the child's death.
        close(ends[1]);
        bool hasStarted = false;
        auto hear = [&] {
            int number = 0;
            if (read(ends[0], &number, sizeof number) <= 0) return false;
            // The first number of a round is what the child has loaded. It must not be below the
            // last one reported, and the -1 of a failed load is below every possible value.
            CHECK(number >= reported);
            // Only the numbers after the first are promises of safe storage, so the first one does
            // not raise the bar.
            if (std::exchange(hasStarted, true)) reported = number;
            return true;
        };
        // Kills the game during start-up in some rounds, and after it has stored something in others, whatever the
        // machine's speed.
        for (int awaited = std::min(round % 4, 2); awaited > 0; awaited--) REQUIRE(hear());
        // Up to 10 milliseconds of random delay spread the kill over loading, writing and
        // flushing.
        usleep(useconds_t(Random::Below(10000)));
        kill(child, SIGKILL);
        waitpid(child, nullptr, 0);
        // Reports sent just before the kill are still in the pipe and count as well, so they are
        // read after the child is gone.
        while (hear()) {}
        close(ends[0]);
        starts += hasStarted;
    }
    // In three of every four rounds at least one number is awaited, which makes 150 certain starts
    // out of 200; the other rounds may kill the child before it answers.
    CHECK(starts >= 150);
    CHECK(reported > 0);
}
