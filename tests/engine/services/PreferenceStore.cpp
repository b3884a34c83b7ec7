#include "engine/services/PreferenceStore.hpp"

#include <signal.h>
#include <sys/resource.h>
#include <sys/wait.h>
#include <unistd.h>

#include <filesystem>

#include "tests/support/Support.hpp"

static int Number(const std::string& key) { return std::atoi(PreferenceStore::Get(key, "0").c_str()); }

TEST_CASE("whatever the store reported as kept survives a kill at any moment") {
    TestFiles files{};
    srand(7);
    int reported = 0;
    for (int round = 0; round < 10; round++) {
        int ends[2];
        REQUIRE(pipe(ends) == 0);
        pid_t child = fork();
        if (child == 0) {  // writes until it is killed
            if (!PreferenceStore::Open(files.Folder())) _exit(1);
            for (int i = Number("count") + 1;; i++) {
                std::string text = std::to_string(i) + std::string(size_t(i * 997 % 20000), 'x');
                PreferenceStore::Set({{"left", text}, {"right", text}});
                PreferenceStore::Set("first", std::to_string(i));
                PreferenceStore::Set("count", std::to_string(i));
                if (i % 3 == 0 && PreferenceStore::Flush() && write(ends[1], &i, sizeof i) < 0) _exit(1);
            }
        }
        close(ends[1]);
        // Some rounds end while it is still opening the file, the others when it is writing.
        if (round % 3 > 0) REQUIRE(read(ends[0], &reported, sizeof reported) > 0);
        usleep(useconds_t(rand() % 20000));
        kill(child, SIGKILL);
        waitpid(child, nullptr, 0);
        for (int kept; read(ends[0], &kept, sizeof kept) > 0;) reported = kept;
        close(ends[0]);

        REQUIRE(PreferenceStore::Open(files.Folder()));
        CHECK(Number("count") >= reported);
        CHECK(Number("first") >= Number("count"));  // in the order in which they were set
        CHECK(PreferenceStore::Get("left") == PreferenceStore::Get("right"));
        PreferenceStore::Close();
    }
}

TEST_CASE("a damaged store without a copy is set aside and what can be read is kept") {
    TestFiles files{};
    std::string file = files.Folder() + "preferences.db", wallet = "{\"gold\":12345}";
    REQUIRE(PreferenceStore::Open(files.Folder()));
    PreferenceStore::Set("wallet", wallet);
    for (int i = 0; i < 50; i++) PreferenceStore::Set("record" + std::to_string(i), std::string(2000, char('a' + i % 26)));
    PreferenceStore::Close();
    std::string bytes = *ReadFile(file);
    CHECK(bytes.find("gold") == std::string::npos);

    int least = 0;
    SUBCASE("one page of it") {
        bytes.replace(bytes.size() / 2, 3000, 3000, '#');
        least = 30;
    }
    SUBCASE("one bit of it") {
        bytes[bytes.size() / 2] ^= 4;
        least = 49;
    }
    SUBCASE("its end") { bytes.resize(bytes.size() / 3); }
    SUBCASE("all of it") { bytes = "no database at all, but quite some text"; }
    WriteFile(file, bytes);
    std::filesystem::remove(files.Folder() + "preferences.copy.db");

    ExpectedLog log;
    REQUIRE(PreferenceStore::Open(files.Folder()));
    CHECK(log.Has("damaged"));
    CHECK(PreferenceStore::TakeProblem() == PreferenceStore::Problem::Lost);
    int kept = 0;
    for (int i = 0; i < 50; i++) {
        std::string text = PreferenceStore::Get("record" + std::to_string(i));
        kept += !text.empty();
        if (!text.empty()) CHECK(text == std::string(2000, char('a' + i % 26)));
    }
    CHECK(kept >= least);
    PreferenceStore::Set("wallet", "new");
    CHECK(PreferenceStore::Flush());
    REQUIRE(PreferenceStore::Open(files.Folder()));
    CHECK(PreferenceStore::Get("wallet") == "new");
    CHECK(log.Errors() == 1);
    PreferenceStore::DeleteAll();
    CHECK(PreferenceStore::Get("wallet", "none") == "none");
    REQUIRE(PreferenceStore::Open(files.Folder()));
    CHECK(PreferenceStore::Get("wallet", "none") == "none");
    PreferenceStore::Close();
}

TEST_CASE("a store with a flipped bit or without its end starts with everything") {
    TestFiles files{};
    std::map<std::string, std::string> texts;
    for (int i = 0; i < 12; i++) texts["record" + std::to_string(i)] = std::string(size_t(i * i * 20), char('a' + i));
    REQUIRE(PreferenceStore::Open(files.Folder()));
    PreferenceStore::Set(texts);
    PreferenceStore::Close();

    for (const char* name : {"preferences.db", "preferences.copy.db"}) {
        const std::string file = files.Folder() + name, sound = *ReadFile(file);
        auto startsWhole = [&](const std::string& bytes) {
            ExpectedLog log;
            WriteFile(file, bytes);
            bool isWhole =
                PreferenceStore::Open(files.Folder()) && PreferenceStore::TakeProblem() != PreferenceStore::Problem::Lost;
            for (const auto& [key, text] : texts) isWhole &= PreferenceStore::Get(key) == text;
            PreferenceStore::Close();
            return isWhole;
        };
        CAPTURE(name);
        // Densely in the header, where one bit can cost the whole file.
        for (size_t at = 0; at < sound.size(); at += at < 64 ? 1 : 499) {
            std::string bytes = sound;
            bytes[at] = char(bytes[at] ^ (1 << at % 8));
            CHECK_MESSAGE(startsWhole(bytes), "a bit of byte ", at);
        }
        for (size_t size : {size_t(0), size_t(100), sound.size() - 4096, sound.size() - 1})
            CHECK_MESSAGE(startsWhole(sound.substr(0, size)), "cut to ", size);
    }
}

TEST_CASE("a folder that may not be written is told apart from another game") {
    if (geteuid() == 0) return;  // permissions do not bind root
    TestFiles files{};
    ExpectedLog log;
    std::filesystem::permissions(files.Folder(), std::filesystem::perms::owner_write, std::filesystem::perm_options::remove);
    CHECK(!PreferenceStore::Open(files.Folder()));
    CHECK(PreferenceStore::TakeProblem() == PreferenceStore::Problem::ReadOnly);
    std::filesystem::permissions(files.Folder(), std::filesystem::perms::owner_all);
}

TEST_CASE("what a full disk refuses is reported, and written when there is room") {
    TestFiles files{};
    ExpectedLog log;
    REQUIRE(PreferenceStore::Open(files.Folder()));
    PreferenceStore::Set("wallet", "old");
    CHECK(PreferenceStore::Flush());
    rlimit before, full;
    getrlimit(RLIMIT_FSIZE, &before);
    full = {30000, before.rlim_max};
    signal(SIGXFSZ, SIG_IGN);
    setrlimit(RLIMIT_FSIZE, &full);
    PreferenceStore::Set("wallet", std::string(50000, 'x'));
    CHECK(!PreferenceStore::Flush());
    World::Tick();
    CHECK(log.Has("could not be written"));
    CHECK(PreferenceStore::TakeProblem() == PreferenceStore::Problem::WriteFailed);
    setrlimit(RLIMIT_FSIZE, &before);
    CHECK(PreferenceStore::Flush());
    REQUIRE(PreferenceStore::Open(files.Folder()));
    CHECK(PreferenceStore::Get("wallet").size() == 50000);
    PreferenceStore::Close();
}

TEST_CASE("a store that another game holds is left alone") {
    TestFiles files{};
    int ends[2];
    REQUIRE(pipe(ends) == 0);
    pid_t child = fork();
    if (child == 0) {
        char isOpen = PreferenceStore::Open(files.Folder());
        PreferenceStore::Set("owner", "first");
        isOpen &= PreferenceStore::Flush() && write(ends[1], &isOpen, 1) == 1;
        pause();
    }
    char isOpen = 0;
    REQUIRE(read(ends[0], &isOpen, 1) == 1);
    CHECK(isOpen);
    {
        ExpectedLog log;
        CHECK(!PreferenceStore::Open(files.Folder()));
        CHECK(log.Has("locked"));
        CHECK(PreferenceStore::TakeProblem() == PreferenceStore::Problem::InUse);
        PreferenceStore::Set("owner", "second");
        CHECK(!PreferenceStore::Flush());
    }
    kill(child, SIGKILL);
    waitpid(child, nullptr, 0);
    close(ends[0]), close(ends[1]);
    CHECK(PreferenceStore::Open(files.Folder()));
    CHECK(PreferenceStore::Get("owner") == "first");
    PreferenceStore::Close();
}
