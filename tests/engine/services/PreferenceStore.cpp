/*
 * Checks that saved texts survive kills, damaged or replaced files, full disks and a second
 * process. The tests go through the static PreferenceStore or a TextStore of their own: they open
 * a folder, set and flush texts, harm the files or the process, then open again and compare the
 * texts and the problem reported. Child processes stand in for games that are killed or hold the
 * store, and they report through pipes, exit codes or copied files. A test with subcases runs from
 * its start for each of them, so the harm is done to fresh files.
 */
#include "engine/services/PreferenceStore.hpp"

#include <sched.h>
#include <signal.h>
#include <sqlite3.h>
#include <sys/mount.h>
#include <sys/resource.h>
#include <sys/wait.h>
#include <unistd.h>

#include <cstdlib>
#include <filesystem>
#include <fstream>

#include "tests/support/Support.hpp"

// Keeps test files in memory, since hundreds of starts would keep a busy disk occupied for a minute.
class MemoryFiles {
public:
    // The tests declare this ahead of their TestFiles, so the variable is set before those are
    // made and put back after they are gone.
    MemoryFiles() { setenv("TMPDIR", "/dev/shm", 1); }
    ~MemoryFiles() { before.empty() ? unsetenv("TMPDIR") : setenv("TMPDIR", before.c_str(), 1); }

private:
    // Initialized before the constructor's body runs, so it holds the value from before the
    // change. An unset variable is remembered as empty, which the destructor turns into unset
    // again.
    std::string before = std::getenv("TMPDIR") ? std::getenv("TMPDIR") : "";
};

// Copies the files as a game that is killed now would leave them.
static void CopyFiles(const std::string& from, const std::string& to) {
    // Files of the same name are overwritten, while others in the target folder stay. Tests that
    // need such a file gone must remove it themselves.
    for (const auto& file : std::filesystem::directory_iterator(from))
        std::filesystem::copy(file, to, std::filesystem::copy_options::overwrite_existing);
}
// Overwrites a file in place, while the store has it open.
static void Overwrite(const std::string& file, const std::string& bytes) { std::ofstream(file) << bytes; }

// Lets no file of this process grow beyond a size, as on a full disk.
class FullDisk {
public:
    explicit FullDisk(rlim_t size) {
        // Writing beyond the limit raises SIGXFSZ, which would end the process. With the signal
        // ignored the write fails with an error instead, which the store has to handle.
        signal(SIGXFSZ, SIG_IGN);
        getrlimit(RLIMIT_FSIZE, &before);
        // Lowers only the soft limit. A process without privileges could not raise the hard limit
        // again, and the destructor would fail to restore it.
        rlimit full{size, before.rlim_max};
        setrlimit(RLIMIT_FSIZE, &full);
    }
    ~FullDisk() { setrlimit(RLIMIT_FSIZE, &before); }

private:
    rlimit before;
};

// Whether the store has kept what was in the place of a file.
static bool HasKept(const std::string& file) {
    auto isKept = [&](const auto& found) { return found.path().string().starts_with(file + ".kept-"); };
    return std::ranges::any_of(std::filesystem::directory_iterator(std::filesystem::path(file).parent_path()), isKept);
}

// A key that is absent counts as 0, so the first round of a counting test starts at 1.
static int Number(const std::string& key) { return std::atoi(PreferenceStore::Get(key, "0").c_str()); }

TEST_CASE("whatever the store reported as kept survives a kill at any moment") {
    TestFiles files{};
    srand(7);
    // Lives across the rounds, so a later start must not fall behind what an earlier child
    // reported either.
    int reported = 0;
    for (int round = 0; round < 10; round++) {
        int ends[2];
        REQUIRE(pipe(ends) == 0);
        pid_t child = fork();
        // The child leaves through _exit or a kill, so it does not run the destructors of objects
        // it shares with the test, such as `files`.
        if (child == 0) {  // the child process writes until it is killed
            if (!PreferenceStore::Open(files.Folder())) _exit(1);
            for (int i = Number("count") + 1;; i++) {
                // The length varies from write to write: 997 at i = 1, 19940 at i = 20 and 937 at
                // i = 21. This lets kills meet small and large records.
                std::string text = std::to_string(i) + std::string(size_t(i * 997 % 20000), 'x');
                // Both keys go into one Set, so a kill must leave either both old or both new
                // texts.
                PreferenceStore::Set({{"left", text}, {"right", text}});
                PreferenceStore::Set("first", std::to_string(i));
                PreferenceStore::Set("count", std::to_string(i));
                // The number is sent after Flush has returned true, so what the parent reads is a
                // promise of the store. Other rounds of the loop skip the flush, which leaves
                // unflushed changes for the kill to hit.
                if (i % 3 == 0 && PreferenceStore::Flush() && write(ends[1], &i, sizeof i) < 0) _exit(1);
            }
        }
        // Without this the parent would hold a writing end itself, and the loop below that reads
        // until the pipe ends would block forever.
        close(ends[1]);
        // Kills the process while it is opening the file in some rounds, and while it is writing in the others.
        if (round % 3 > 0) REQUIRE(read(ends[0], &reported, sizeof reported) > 0);
        usleep(useconds_t(rand() % 20000));
        kill(child, SIGKILL);
        // Waits until the child is really gone, as its hold on the files lasts as long as the
        // process.
        waitpid(child, nullptr, 0);
        for (int kept; read(ends[0], &kept, sizeof kept) > 0;) reported = kept;
        close(ends[0]);

        REQUIRE(PreferenceStore::Open(files.Folder()));
        // More than the reported number may have been stored. If 6 was reported and the kill came
        // during 8, a count of 6, 7 or 8 is fine, but 5 is a loss.
        CHECK(Number("count") >= reported);
        CHECK(Number("first") >= Number("count"));  // `first` is always changed before `count`, and stored before it
        CHECK(PreferenceStore::Get("left") == PreferenceStore::Get("right"));
        PreferenceStore::Close();
    }
}

TEST_CASE("a damaged store without a copy is set aside and what can be read is kept") {
    TestFiles files{};
    std::string file = files.Folder() + "preferences.db", other = files.Folder() + "preferences.copy.db";
    const std::string wallet = "{\"gold\":12345}";
    REQUIRE(PreferenceStore::Open(files.Folder()));
    PreferenceStore::Set("wallet", wallet);
    for (int i = 0; i < 50; i++) PreferenceStore::Set("record" + std::to_string(i), std::string(2000, char('a' + i % 26)));
    PreferenceStore::Close();
    std::string bytes = *ReadFile(file);
    // The text must not be readable in the raw file.
    CHECK(bytes.find("gold") == std::string::npos);

    // The number of the 50 records that must survive. It stays 0 where the damage is too large to
    // promise anything.
    int least = 0;
    SUBCASE("one page of it") {
        bytes.replace(bytes.size() / 2, 3000, 3000, '#');
        least = 30;
    }
    SUBCASE("one bit of it") {
        bytes[bytes.size() / 2] ^= 4;
        least = 49;
    }
    SUBCASE("one bit of the copy, and only the copy is left") {
        bytes[bytes.size() / 2] ^= 4;
        least = 49;
        // From here on `file` names the copy and `other` the first file, so the damaged bytes are
        // written to the place of the copy and the first file is removed.
        std::swap(file, other);
    }
    SUBCASE("its end") { bytes.resize(bytes.size() / 3); }
    SUBCASE("all of it") { bytes = "no database at all, but quite some text"; }
    WriteFile(file, bytes);
    std::filesystem::remove(other);

    ExpectedLog log;
    REQUIRE(PreferenceStore::Open(files.Folder()));
    CHECK(log.Has("damaged"));
    CHECK(PreferenceStore::TakeProblem() == PreferenceStore::Problem::Lost);
    CHECK(HasKept(file));
    int kept = 0;
    for (int i = 0; i < 50; i++) {
        std::string text = PreferenceStore::Get("record" + std::to_string(i));
        kept += !text.empty();
        // A record may be lost but not altered: it comes back whole or empty.
        if (!text.empty()) CHECK(text == std::string(2000, char('a' + i % 26)));
    }
    CHECK(kept >= least);
    PreferenceStore::Set("wallet", "new");
    CHECK(PreferenceStore::Flush());
    REQUIRE(PreferenceStore::Open(files.Folder()));
    CHECK(PreferenceStore::Get("wallet") == "new");
    // Counts over the whole test so far: the first opening logs the damage, and opening the
    // rebuilt store again must log nothing more.
    CHECK(log.Errors() == 1);
    PreferenceStore::DeleteAll();
    CHECK(PreferenceStore::Get("wallet", "none") == "none");
    REQUIRE(PreferenceStore::Open(files.Folder()));
    CHECK(PreferenceStore::Get("wallet", "none") == "none");
    PreferenceStore::Close();
}

TEST_CASE("the database of an earlier version is taken over once its game has ended") {
    TestFiles files{}, killed{};
    sqlite3* old = nullptr;
    sqlite3_open((files.Folder() + "server.db").c_str(), &old);
    // The exclusive lock lasts until `old` is closed, and with the WAL journal the rows may still
    // be outside the main file. That is the state in which a running game leaves its files.
    const char* sql =
        "PRAGMA locking_mode = EXCLUSIVE; PRAGMA journal_mode = WAL; CREATE TABLE texts (key TEXT PRIMARY KEY, value BLOB);"
        "INSERT INTO texts VALUES ('plain', 'kept'), ('wallet', x'7a11ecc77fb46bd6448ce0a9')";
    REQUIRE(sqlite3_exec(old, sql, nullptr, nullptr, nullptr) == SQLITE_OK);
    TextStore store;
    {
        ExpectedLog log;
        CHECK(!store.Open(files.Folder() + "server"));
        CHECK(TextStore::TakeProblem() == TextStore::Problem::InUse);
    }
    // The copy takes the journal along but not the lock, which belongs to the process that has the
    // original open.
    CopyFiles(files.Folder(), killed.Folder());
    {
        ExpectedLog log;
        FullDisk disk(0);  // reading the journal of a game that was killed must need no space
        REQUIRE(store.Open(killed.Folder() + "server"));
        CHECK(store.Find("wallet"));
        store.Close();
        CHECK(TextStore::TakeProblem() == TextStore::Problem::WriteFailed);
        // Being unable to write is no damage, so the old file must stay in its place.
        CHECK(!HasKept(killed.Folder() + "server.db"));
    }
    sqlite3_close(old);
    // The first pass takes the old database over, and the second opens what the first has written.
    // Both rows must read as "kept" each time, the one stored as text and the one stored as a
    // blob.
    for (const char* added : {"first", "second"}) {
        REQUIRE(store.Open(files.Folder() + "server"));
        for (const char* key : {"plain", "wallet"}) {
            REQUIRE(store.Find(key));
            CHECK(*store.Find(key) == "kept");
        }
        store.Set({{added, "new"}});
        CHECK(store.Flush());
    }
    CHECK(TextStore::TakeProblem() == TextStore::Problem::None);
}

TEST_CASE("a store with a flipped bit or without its end starts with everything") {
    MemoryFiles inMemory;
    TestFiles files{};
    std::map<std::string, std::string> texts;
    // Lengths grow from 0 to 2420 characters (11 * 11 * 20), so an empty text is among them.
    for (int i = 0; i < 12; i++) texts["record" + std::to_string(i)] = std::string(size_t(i * i * 20), char('a' + i));
    REQUIRE(PreferenceStore::Open(files.Folder()));
    PreferenceStore::Set(texts);
    REQUIRE(PreferenceStore::Flush());
    // Read while the store is still open, so these are the files that a kill would leave, not
    // those of an orderly end.
    std::map<std::string, std::string> sound;
    for (const auto& file : std::filesystem::directory_iterator(files.Folder()))
        sound[file.path().filename()] = *ReadFile(file.path());
    PreferenceStore::Close();

    for (const auto& [name, whole] : sound) {
        // Lays out all files in a new folder, with `bytes` in place of the file `name`, and tells
        // whether the store opens with all texts. Problems other than Lost are allowed, since a
        // repair may be reported.
        auto startsWhole = [&](const std::string& bytes) {
            ExpectedLog log;
            TestFiles damaged{};
            for (const auto& [other, text] : sound) Overwrite(damaged.Folder() + other, other == name ? bytes : text);
            bool isWhole =
                PreferenceStore::Open(damaged.Folder()) && PreferenceStore::TakeProblem() != PreferenceStore::Problem::Lost;
            for (const auto& [key, text] : texts) isWhole &= PreferenceStore::Get(key) == text;
            PreferenceStore::Close();
            return isWhole;
        };
        CAPTURE(name);
        // Flips one bit in each byte of the header, where damage can cost the whole file, and in every 499th byte after it.
        for (size_t at = 0; at < whole.size(); at += at < 64 ? 1 : 499) {
            std::string bytes = whole;
            // The bit moves along with the position: byte 64 loses bit 0, byte 563 bit 3 and byte
            // 1062 bit 6, so the samples do not all hit the same bit.
            bytes[at] = char(bytes[at] ^ (1 << at % 8));
            CHECK_MESSAGE(startsWhole(bytes), "a bit of byte ", at);
        }
        for (size_t size : {size_t(0), size_t(100), whole.size() / 2, whole.size() - 1})
            CHECK_MESSAGE(startsWhole(whole.substr(0, size)), "cut to ", size);
    }
}

TEST_CASE("whatever happens to the files of a running game, it goes on saving") {
    MemoryFiles inMemory;
    TestFiles files{}, killed{}, older{};
    const std::string file = files.Folder() + "preferences.db", copy = files.Folder() + "preferences.copy.db";
    ExpectedLog log;
    REQUIRE(PreferenceStore::Open(files.Folder()));
    PreferenceStore::Set("count", "-1");
    PreferenceStore::Close();
    // This older state holds a count of -1 and no "early", so reading it at the end would show
    // that the wrong files had won.
    CopyFiles(files.Folder(), older.Folder());
    REQUIRE(PreferenceStore::Open(files.Folder()));
    PreferenceStore::Set("early", std::string(30000, 'e'));
    REQUIRE(PreferenceStore::Flush());
    SUBCASE("one is overwritten") { Overwrite(file, std::string(40000, '#')); }
    SUBCASE("one is emptied") { Overwrite(file, ""); }
    // The store still has the deleted file open, so its writes could succeed without anything
    // being left in the folder.
    SUBCASE("one is deleted") { std::filesystem::remove(file); }
    SUBCASE("the copy is overwritten") { Overwrite(copy, std::string(40000, '#')); }
    SUBCASE("the copy is deleted") { std::filesystem::remove(copy); }
    SUBCASE("all are deleted") { std::filesystem::remove_all(files.Folder()); }
    SUBCASE("an older copy is put over them") { CopyFiles(older.Folder(), files.Folder()); }
    SUBCASE("an older copy replaces them") {
        // Unlike the subcase above, which writes into the files the store has open, this puts new
        // files under the same names.
        std::filesystem::remove_all(files.Folder());
        std::filesystem::copy(older.Folder(), files.Folder());
    }
    for (int i = 0; i < 3; i++) {
        PreferenceStore::Set({{"left", std::string(60000, char('a' + i))}, {"count", std::to_string(i)}});
        REQUIRE(PreferenceStore::Flush());
    }
    CopyFiles(files.Folder(), killed.Folder());
    CopyFiles(older.Folder(), files.Folder());  // once more, just before the game ends
    PreferenceStore::Close();
    CHECK(HasKept(file));
    // Both the files of a kill and those after Close must hold everything, including "early",
    // which was set before the harm and not since.
    for (const std::string& folder : {killed.Folder(), files.Folder()}) {
        REQUIRE(PreferenceStore::Open(folder));
        CHECK(PreferenceStore::TakeProblem() != PreferenceStore::Problem::Lost);
        CHECK(PreferenceStore::Get("early").size() == 30000);
        CHECK(PreferenceStore::Get("left").size() == 60000);
        CHECK(Number("count") == 2);
    }
    PreferenceStore::Close();
}

TEST_CASE("a game that is killed while it repairs its store finds everything at the next start") {
    MemoryFiles inMemory;
    TestFiles files{};
    const std::string file = files.Folder() + "preferences.db";
    REQUIRE(PreferenceStore::Open(files.Folder()));
    PreferenceStore::Set({{"count", "7"}, {"wallet", std::string(200000, 'w')}});
    PreferenceStore::Close();
    srand(3);
    for (int round = 0; round < 60; round++) {
        // Damages the first file anew in each round and leaves the copy, from which the store can
        // be repaired.
        Overwrite(file, std::string(50000, '#'));
        pid_t child = fork();
        if (child == 0) {
            Log::printed = Log::Level::Nothing;
            PreferenceStore::Open(files.Folder());
            // Keeps the child alive with its store open until the kill, so that it does not go on
            // with the parent's part of the test.
            pause();
        }
        // A wait of up to 8 ms lets the kill fall at different moments of the start and the
        // repair.
        usleep(useconds_t(rand() % 8000));
        kill(child, SIGKILL);
        waitpid(child, nullptr, 0);
        ExpectedLog log;
        REQUIRE(PreferenceStore::Open(files.Folder()));
        CHECK(Number("count") == 7);
        CHECK(PreferenceStore::Get("wallet").size() == 200000);
        PreferenceStore::Close();
    }
}

TEST_CASE("files that are copied while the game runs open as they were") {
    TestFiles files{}, kept{};
    REQUIRE(PreferenceStore::Open(files.Folder()));
    PreferenceStore::Set("wallet", "old");
    REQUIRE(PreferenceStore::Flush());
    CopyFiles(files.Folder(), kept.Folder());
    PreferenceStore::Set("wallet", "new");
    PreferenceStore::Close();
    SUBCASE("both") {}
    // The folder still has the copy written at Close, which holds "new". The first file that was
    // put back must win over it.
    SUBCASE("only the first") { std::filesystem::remove(kept.Folder() + "preferences.copy.db"); }
    CopyFiles(kept.Folder(), files.Folder());
    REQUIRE(PreferenceStore::Open(files.Folder()));
    CHECK(PreferenceStore::TakeProblem() == PreferenceStore::Problem::None);
    CHECK(PreferenceStore::Get("wallet") == "old");
    PreferenceStore::Close();
}

TEST_CASE("files that are links stay links, also while the disk that they lead to is away") {
    TestFiles files{}, others{};
    const std::string file = files.Folder() + "preferences.db", disk = others.Folder() + "disk", target = disk + "/save";
    std::filesystem::create_directory(disk);
    REQUIRE(PreferenceStore::Open(files.Folder()));
    PreferenceStore::Set("wallet", "old");
    PreferenceStore::Close();
    std::filesystem::rename(file, target);
    // The file now lies behind a link, so saving must write through it. Putting a new file under
    // the name would replace the link.
    std::filesystem::create_symlink(target, file);
    REQUIRE(PreferenceStore::Open(files.Folder()));
    PreferenceStore::Set("wallet", "new");
    PreferenceStore::Close();
    CHECK(std::filesystem::is_symlink(file));
    std::filesystem::remove(files.Folder() + "preferences.copy.db");
    std::filesystem::rename(disk, disk + "-away");
    {
        ExpectedLog log;
        // The link leads nowhere and the copy is gone. Opening must fail here, as starting empty
        // would hide the save that is only out of reach.
        CHECK(!PreferenceStore::Open(files.Folder()));
        CHECK(PreferenceStore::TakeProblem() == PreferenceStore::Problem::ReadOnly);
    }
    std::filesystem::rename(disk + "-away", disk);
    REQUIRE(PreferenceStore::Open(files.Folder()));
    CHECK(PreferenceStore::Get("wallet") == "new");
    PreferenceStore::Close();
}

TEST_CASE("a folder that may not be written is told apart from another game") {
    if (geteuid() == 0) return;  // root ignores permissions
    TestFiles files{};
    ExpectedLog log;
    // Without the right to write, no file can be created in the folder. This must be reported as
    // ReadOnly, not as InUse.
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
    {
        FullDisk disk(30000);
        PreferenceStore::Set("wallet", std::string(50000, 'x'));
        CHECK(!PreferenceStore::Flush());
        World::Tick();
        CHECK(log.Has("could not be written"));
        CHECK(PreferenceStore::TakeProblem() == PreferenceStore::Problem::WriteFailed);
    }
    // The limit is gone, and the refused text must be written without being set again.
    CHECK(PreferenceStore::Flush());
    REQUIRE(PreferenceStore::Open(files.Folder()));
    CHECK(PreferenceStore::Get("wallet").size() == 50000);
    PreferenceStore::Close();
}

// Mounts a small disk for this process only. False if the system does not allow it.
static bool MountDisk(const std::string& folder, const char* size) {
    // Maps user 0 inside to the present user outside, for a single id, such as "0 1000 1". The ids
    // must be read before unshare, since they read differently afterwards until the maps are
    // written.
    const std::string user = fmt::format("0 {} 1", geteuid()), group = fmt::format("0 {} 1", getegid());
    // The new user namespace gives the right to mount without being root, and the mount namespace
    // hides the disk from other processes. The call needs a process with a single thread, as a
    // forked child is.
    if (unshare(CLONE_NEWUSER | CLONE_NEWNS) != 0) return false;
    // The kernel lets a process without privileges write gid_map only after setgroups is denied.
    Overwrite("/proc/self/setgroups", "deny");
    Overwrite("/proc/self/uid_map", user);
    Overwrite("/proc/self/gid_map", group);
    return mount("tmpfs", folder.c_str(), "tmpfs", 0, size) == 0;
}

TEST_CASE("a full disk is told, and the store writes by itself once there is room") {
    TestFiles disk{}, killed{};
    pid_t child = fork();
    if (child == 0) {
        Log::printed = Log::Level::Nothing;
        // Exit code 77 means that the system allows no such mount, and the parent then ends the
        // test without checks. The other codes tell which step failed.
        if (!MountDisk(disk.Folder(), "size=600k")) _exit(77);
        if (!PreferenceStore::Open(disk.Folder())) _exit(1);
        PreferenceStore::Set("wallet", "old");
        if (!PreferenceStore::Flush()) _exit(2);
        // Takes 600000 of the 614400 bytes, so the 50000 characters set below cannot fit.
        std::ofstream(disk.Folder() + "others") << std::string(600000, 'x') << std::flush;
        // The game must start even if the disk is full.
        if (!PreferenceStore::Open(disk.Folder()) || PreferenceStore::Get("wallet") != "old") _exit(5);
        PreferenceStore::Set("wallet", std::string(50000, 'x'));
        if (PreferenceStore::Flush()) _exit(3);
        if (PreferenceStore::TakeProblem() != PreferenceStore::Problem::DiskFull) _exit(4);
        std::filesystem::remove(disk.Folder() + "others");
        usleep(3'000'000);  // the store must write by itself, without another call
        // The small disk vanishes with this process, so its files are copied to a folder that the
        // parent can see. There is no Flush or Close before it, which would write the text after
        // all.
        CopyFiles(disk.Folder(), killed.Folder());
        _exit(0);
    }
    int status = 0;
    waitpid(child, &status, 0);
    REQUIRE(WIFEXITED(status));
    if (WEXITSTATUS(status) == 77) return;
    REQUIRE(WEXITSTATUS(status) == 0);
    REQUIRE(PreferenceStore::Open(killed.Folder()));
    CHECK(PreferenceStore::TakeProblem() == PreferenceStore::Problem::None);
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
        // The byte tells whether Open succeeded and is sent after the flush, so the parent does
        // not try the folder before the child holds it.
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
        // Set is accepted without an open store, but the text must reach neither the files nor the
        // store that is opened later, which still has to say "first".
        PreferenceStore::Set("owner", "second");
        CHECK(!PreferenceStore::Flush());
    }
    kill(child, SIGKILL);
    waitpid(child, nullptr, 0);
    close(ends[0]);
    close(ends[1]);
    CHECK(PreferenceStore::Open(files.Folder()));
    CHECK(PreferenceStore::Get("owner") == "first");
    PreferenceStore::Close();
}
