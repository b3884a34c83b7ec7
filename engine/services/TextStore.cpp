#include "engine/services/TextStore.hpp"

#include <arpa/inet.h>
#include <sqlite3.h>
#include <unistd.h>

#include <algorithm>
#include <chrono>
#include <condition_variable>
#include <cstdio>
#include <ctime>
#include <filesystem>
#include <fstream>
#include <mutex>
#include <optional>
#include <thread>

#include "engine/core/AtStart.hpp"
#include "engine/core/Log.hpp"
#include "engine/core/World.hpp"

namespace {
using StoreTexts = TextStore::Texts;
using StoreProblem = TextStore::Problem;

uint64_t Hash(std::string_view text, uint64_t hash = 14695981039346656037u) {
    for (unsigned char c : text) hash = (hash ^ c) * 1099511628211u;
    return hash;
}

// Makes saves unreadable, so that players do not edit them casually. This is no encryption.
std::string Scramble(const std::string& key, std::string text) {
    for (uint64_t i = 0, noise = Hash(key); i < text.size(); i++) {
        noise ^= noise << 13;
        noise ^= noise >> 7;
        noise ^= noise << 17;
        text[i] = char(text[i] ^ char(noise));
    }
    return text;
}
std::string Obscure(const std::string& key, const std::string& text) {
    uint64_t sum = Hash(text, Hash(key));
    return Scramble(key, std::string(reinterpret_cast<char*>(&sum), sizeof sum) + text);
}
bool Reveal(const std::string& key, const std::string& stored, std::string& text) {
    std::string whole = Scramble(key, stored);
    text = whole.substr(std::min(whole.size(), sizeof(uint64_t)));
    return Obscure(key, text) == stored;
}

// The changes of one transaction.
struct StoreChange {
    bool deletesAll = false;
    StoreTexts texts;

    void ApplyTo(StoreTexts& all) const {
        if (deletesAll) all.clear();
        for (const auto& [key, text] : texts) all[key] = text;
    }
    void Append(const StoreChange& later) {
        deletesAll |= later.deletesAll;
        later.ApplyTo(texts);
    }
};

// The contents of one file. The generation counts transactions, to tell which of two files is newer.
struct StoreContents {
    StoreTexts texts;
    int64_t generation = 0;
    bool isSound = false;  // whether everything could be read
    bool isPlain = false;  // written by an early version of the game, which stored no checksums
};

struct StoreFailure {
    StoreProblem problem = StoreProblem::None;
    std::string message;
};

// An SQLite file. After an error it does nothing until the next Commit.
//
// SQLite applies any journal that it finds beside a file, even one that a killed game left there before the player replaced the
// file by an older copy. To detect this, each run writes a new mark into the file and its journal. A journal with another mark
// is set aside.
class StoreDatabase {
public:
    StoreDatabase(std::string path, bool isDurable) : file(std::move(path)) {
        code = sqlite3_open(file.c_str(), &handle) & 0xff;
        std::error_code ignored;
        using std::filesystem::perms;
        std::filesystem::permissions(file, perms::group_all | perms::others_all, std::filesystem::perm_options::remove, ignored);
        SetForeignJournalAside();
        sqlite3_busy_timeout(handle, 500);  // waits up to 500 ms, as the previous run of the game may still be closing the file
        Run(isDurable ? "PRAGMA locking_mode = EXCLUSIVE; PRAGMA journal_mode = WAL; PRAGMA synchronous = FULL"
                      : "PRAGMA locking_mode = EXCLUSIVE; PRAGMA journal_mode = WAL; PRAGMA synchronous = NORMAL");
        Run("CREATE TABLE IF NOT EXISTS texts (key TEXT PRIMARY KEY, value BLOB NOT NULL) WITHOUT ROWID");
        Run("BEGIN IMMEDIATE; COMMIT");
        if (IsGood()) Mark();
    }
    ~StoreDatabase() { sqlite3_close(handle); }
    StoreDatabase(const StoreDatabase&) = delete;

    bool IsGood() const { return code == SQLITE_OK; }
    // Damage causes all kinds of errors, even "read-only". So every error without another known cause counts as damage.
    bool IsDamaged() const { return !IsGood() && Cause() == StoreProblem::Lost; }
    StoreFailure Failure() const { return {Cause(), fmt::format("{}: {}", file, sqlite3_errstr(code))}; }

    StoreContents Read() {
        StoreContents read{.isSound = IsGood()};
        auto check = [](void* isSound, int, char** result, char**) {
            *static_cast<bool*>(isSound) &= result[0] && result[0] == std::string("ok");
            return 0;
        };
        if (sqlite3_exec(handle, "PRAGMA quick_check", check, &read.isSound, nullptr) != SQLITE_OK) read.isSound = false;
        sqlite3_stmt* statement = nullptr;
        if (sqlite3_prepare_v2(handle, "SELECT key, value FROM texts", -1, &statement, nullptr) != SQLITE_OK) return {};
        auto column = [&](int i) {
            auto* bytes = static_cast<const char*>(sqlite3_column_blob(statement, i));
            return bytes ? std::string(bytes, size_t(sqlite3_column_bytes(statement, i))) : std::string();
        };
        StoreTexts plain;
        while (sqlite3_step(statement) == SQLITE_ROW) {
            std::string key = column(0), text;
            if (sqlite3_column_type(statement, 1) == SQLITE_TEXT && key != generationKey) plain[key] = column(1);
            else if (!Reveal(key, column(1), text)) read.isSound = false;
            else if (key == generationKey) read.generation = std::atoll(text.c_str());
            else read.texts[key] = text;
        }
        if (sqlite3_finalize(statement) != SQLITE_OK) read.isSound = false;
        if (plain.empty()) return read;
        read.isPlain = read.generation == 0 && read.texts.empty();
        if (read.isPlain) read.texts = std::move(plain);
        else read.isSound = false;  // only early versions stored plain texts: here damage has changed the value's type
        return read;
    }

    bool Commit(const StoreChange& change, int64_t generation) {
        if (sqlite3_get_autocommit(handle) == 0) sqlite3_exec(handle, "ROLLBACK", nullptr, nullptr, nullptr);
        code = SQLITE_OK;
        Run("BEGIN");
        if (change.deletesAll) Run("DELETE FROM texts");
        for (const auto& [key, text] : change.texts) Write(key, text);
        Write(generationKey, std::to_string(generation));
        Run(fmt::format("PRAGMA user_version = {}", int32_t(ntohl(mark))).c_str());
        Run("COMMIT");
        return IsGood();
    }

private:
    static constexpr const char* generationKey = "#generation";
    static constexpr int markAt = 60;  // position of the "user_version" in the file's first page, which stores the mark

    // Gives direct access to the file, without SQLite's cache and journal.
    sqlite3_file* PlainFile() const {
        sqlite3_file* plain = nullptr;
        sqlite3_file_control(handle, "main", SQLITE_FCNTL_FILE_POINTER, &plain);
        return plain && plain->pMethods ? plain : nullptr;
    }
    void SetForeignJournalAside() {
        sqlite3_file* plain = PlainFile();
        if (!plain) return;
        // The journal is only touched if no other running game uses the file.
        bool isOurs = plain->pMethods->xLock(plain, SQLITE_LOCK_SHARED) == SQLITE_OK &&
            plain->pMethods->xLock(plain, SQLITE_LOCK_EXCLUSIVE) == SQLITE_OK;
        if (isOurs && plain->pMethods->xRead(plain, &mark, sizeof mark, markAt) == SQLITE_OK &&
            JournalMark().value_or(mark) != mark) {
            std::string aside = fmt::format("{}.foreign-{}", file, std::time(nullptr));
            std::error_code error;
            while (std::filesystem::exists(aside + "-wal", error)) aside += "+";
            std::filesystem::rename(file + "-wal", aside + "-wal", error);
            if (error) code = SQLITE_IOERR;
            else Log::Info("{} is another file than the last game had: that game's journal is now {}-wal", file, aside);
        }
        plain->pMethods->xUnlock(plain, SQLITE_LOCK_NONE);
    }
    // Every transaction writes the first page of the file, so the first page in the journal has the mark.
    std::optional<uint32_t> JournalMark() const {
        std::ifstream journal(file + "-wal", std::ios::binary);
        uint32_t header[8], frame[6], found;  // headers of the journal and of each page in it, in SQLite's format
        auto read = [&](auto& part) { return bool(journal.read(reinterpret_cast<char*>(&part), sizeof part)); };
        if (!read(header)) return std::nullopt;
        for (std::streamoff next = sizeof header; read(frame); journal.seekg(next)) {
            if (frame[2] != header[4] || frame[3] != header[5]) return std::nullopt;  // an old page that SQLite no longer uses
            if (ntohl(frame[0]) == 1 && journal.seekg(markAt, std::ios::cur) && read(found)) return found;
            next += std::streamoff(sizeof frame) + ntohl(header[2]);
        }
        return std::nullopt;
    }
    // Writes the mark directly into the file, once the journal is empty. On a full disk the file keeps its old mark.
    void Mark() {
        sqlite3_file* plain = PlainFile();
        plain->pMethods->xRead(plain, &mark, sizeof mark, markAt);
        if (sqlite3_wal_checkpoint_v2(handle, nullptr, SQLITE_CHECKPOINT_TRUNCATE, nullptr, nullptr) != SQLITE_OK) return;
        uint32_t fresh;
        sqlite3_randomness(sizeof fresh, &fresh);
        if (plain->pMethods->xWrite(plain, &fresh, sizeof fresh, markAt) != SQLITE_OK) return;
        mark = fresh;
        code = plain->pMethods->xSync(plain, SQLITE_SYNC_NORMAL) & 0xff;
    }

    StoreProblem Cause() const {
        if (code == SQLITE_BUSY || code == SQLITE_LOCKED) return StoreProblem::InUse;
        if (code == SQLITE_FULL) return StoreProblem::DiskFull;
        std::string folder = std::filesystem::path(file).parent_path();
        bool exists = access(file.c_str(), F_OK) == 0;
        if (access(folder.c_str(), W_OK) != 0 || (exists && access(file.c_str(), R_OK | W_OK) != 0))
            return StoreProblem::ReadOnly;
        if (code == SQLITE_IOERR || code == SQLITE_CANTOPEN || code == SQLITE_NOMEM) return StoreProblem::WriteFailed;
        return StoreProblem::Lost;
    }
    void Run(const char* sql) {
        if (IsGood()) code = sqlite3_exec(handle, sql, nullptr, nullptr, nullptr) & 0xff;
    }
    void Write(const std::string& key, const std::string& text) {
        if (!IsGood()) return;
        std::string value = Obscure(key, text);
        sqlite3_stmt* statement = nullptr;
        code = sqlite3_prepare_v2(handle, "INSERT OR REPLACE INTO texts VALUES (?, ?)", -1, &statement, nullptr) & 0xff;
        if (!IsGood()) return;
        sqlite3_bind_text(statement, 1, key.data(), int(key.size()), SQLITE_STATIC);
        sqlite3_bind_blob(statement, 2, value.data(), int(value.size()), SQLITE_STATIC);
        sqlite3_step(statement);
        code = sqlite3_finalize(statement) & 0xff;
    }

    std::string file;
    sqlite3* handle = nullptr;
    int code;
    uint32_t mark = 0;  // the mark in the file's byte order
};

void MakeStoreFolder(const std::filesystem::path& folder) {
    std::error_code ignored;
    if (std::filesystem::create_directories(folder, ignored))
        std::filesystem::permissions(folder, std::filesystem::perms::owner_all, ignored);  // accessible to this user only
}
void RemoveDatabase(const std::string& file) {
    std::error_code ignored;
    std::filesystem::remove(file + "-wal", ignored);
    std::filesystem::remove(file, ignored);
}

// The store's file, and the copy of its last valid state. The copy is written second, so it is at most one transaction behind.
class StoreFiles {
public:
    explicit StoreFiles(const std::string& path) : file(path + ".db"), copyFile(path + ".copy.db") {}

    bool Open() {
        bool wereEmptied = IsEmptied(file) && IsEmptied(copyFile);
        main.emplace(file, true);
        if (!main->IsGood() && !main->IsDamaged()) return Fail(main->Failure());
        held = main->Read();
        if (held.isPlain && !main->Commit({true, held.texts}, ++held.generation)) return Fail(main->Failure());
        bool hasCopy = access(copyFile.c_str(), F_OK) == 0;
        copy.emplace(copyFile, false);
        // If the copy cannot be opened, nothing may replace it, since it may be needed to restore texts.
        if (hasCopy && !copy->IsGood() && !copy->IsDamaged()) return Fail(copy->Failure());
        StoreContents spare = copy->Read();
        // Some damage leaves a valid database with missing entries: an emptied file, or a lost journal.
        bool lacksSome =
            spare.generation > held.generation || (spare.generation == held.generation && spare.texts.size() > held.texts.size());
        isCopyCurrent = spare.isSound && spare.generation == held.generation && spare.texts == held.texts;
        if (!held.isSound || lacksSome || wereEmptied) {
            // Uses the whole copy if possible, so that all texts are from the same time.
            bool isCopyGood = spare.isSound && spare.generation > 0 && spare.generation + 1 >= held.generation;
            if (isCopyGood || spare.generation > held.generation) std::swap(held, spare);
            if (!isCopyGood) {
                held.texts.merge(spare.texts);
                held.texts[TextStore::lossKey] = std::to_string(std::time(nullptr));
            }
            if (!Rebuild()) return false;
            failure = {
                isCopyGood ? StoreProblem::Restored : StoreProblem::Lost,
                fmt::format("The store was damaged: {} texts were recovered, the damaged file is {}", held.texts.size(), aside)};
        }
        if (!isCopyCurrent) RewriteCopy();
        return true;
    }

    bool Write(const StoreChange& change) {
        change.ApplyTo(held.texts);
        held.generation++;
        // Writing to a deleted file reports success, but saves nothing.
        bool isThere = main && access(file.c_str(), F_OK) == 0;
        if (!isThere || !main->Commit(change, held.generation)) {
            bool isRebuilt = isThere && !main->IsDamaged() ? Fail(main->Failure()) : Rebuild();
            if (!isRebuilt) {
                held.generation--;
                return false;
            }
            failure = {StoreProblem::Restored, "it was damaged, and has been rebuilt; the damaged file is " + aside};
        }
        bool isCopyThere = isCopyCurrent && access(copyFile.c_str(), F_OK) == 0;
        if (!isCopyThere || !copy->Commit(change, held.generation)) RewriteCopy();
        return true;
    }

    StoreContents held;
    StoreFailure failure;

private:
    static bool IsEmptied(const std::string& path) {
        std::error_code error;
        return std::filesystem::file_size(path, error) == 0 && !error;
    }
    bool Fail(StoreFailure why) {
        failure = std::move(why);
        return false;
    }

    // Replaces the damaged file by a new one, after copying the damaged one to another name.
    bool Rebuild() {
        main.reset();
        std::string fresh = file + ".new";
        std::error_code error;
        MakeStoreFolder(std::filesystem::path(file).parent_path());
        RemoveDatabase(fresh);
        if (StoreDatabase next(fresh, true); !next.IsGood() || !next.Commit({true, held.texts}, held.generation))
            return Fail(next.Failure());
        // Closing the file merges its journal into it. If the journal is still there, the disk is full.
        if (std::filesystem::exists(fresh + "-wal", error)) error = std::make_error_code(std::errc::no_space_on_device);
        if (!error) SetAside(error);
        if (!error) std::filesystem::rename(fresh, file, error);
        if (error)
            return Fail({error == std::errc::no_space_on_device ? StoreProblem::DiskFull : StoreProblem::WriteFailed,
                         fmt::format("{} is damaged and cannot be replaced: {}", file, error.message())});
        main.emplace(file, true);
        return main->IsGood() || Fail(main->Failure());
    }

    void SetAside(std::error_code& error) {
        aside = fmt::format("{}.damaged-{}", file, std::time(nullptr));
        while (std::filesystem::exists(aside, error)) aside += "+";
        if (std::filesystem::exists(file, error)) std::filesystem::copy_file(file, aside, error);
        if (error) {  // remove the incomplete copy: there is another attempt every two seconds
            std::error_code ignored;
            std::filesystem::remove(aside, ignored);
            return;
        }
        // The old journal must not be applied to the new file.
        if (std::filesystem::exists(file + "-wal", error)) std::filesystem::rename(file + "-wal", aside + "-wal", error);
    }

    // If the copy cannot be written, saving still succeeds; the next write tries again.
    void RewriteCopy() {
        copy.reset();
        isCopyCurrent = false;
        std::string fresh = copyFile + ".new";
        RemoveDatabase(fresh);
        if (StoreDatabase next(fresh, false); !next.IsGood() || !next.Commit({true, held.texts}, held.generation)) return;
        std::error_code error;
        if (std::filesystem::exists(fresh + "-wal", error)) return;  // closing could not merge the journal: the disk is full
        std::filesystem::remove(copyFile + "-wal", error);
        std::filesystem::rename(fresh, copyFile, error);
        if (error) return;
        copy.emplace(copyFile, false);
        isCopyCurrent = copy->IsGood();
    }

    std::string file, copyFile, aside;
    std::optional<StoreDatabase> main, copy;
    bool isCopyCurrent = false;
};

// Writes changes on a thread of its own. When it is destroyed, it tries once more to write those that are left.
class StoreWriter {
public:
    explicit StoreWriter(std::unique_ptr<StoreFiles> files) : files(std::move(files)), thread(&StoreWriter::Run, this) {}
    ~StoreWriter() {
        Flush();
        {
            std::lock_guard guard(lock);
            isOver = true;
            news.notify_all();
        }
        thread.join();
    }
    uint64_t Add(const StoreChange& change) {
        std::lock_guard guard(lock);
        if (!waiting) waiting.emplace();
        waiting->Append(change);
        isResting = false;
        news.notify_all();
        return ++added;
    }
    std::optional<bool> IsKept(uint64_t number) {
        std::lock_guard guard(lock);
        if (written >= number) return true;
        return tried >= number && !isWriting ? std::optional(false) : std::nullopt;
    }
    bool Flush() {
        std::unique_lock guard(lock);
        news.wait(guard, [&] { return !isWriting; });
        isResting = false;
        news.notify_all();
        news.wait(guard, [&] { return !isWriting && (!waiting || isResting); });
        return !waiting;
    }
    StoreFailure TakeFailure() {
        std::lock_guard guard(lock);
        return std::exchange(failure, {});
    }

private:
    static constexpr std::chrono::seconds retryAfter{2};

    void Run() {
        std::unique_lock guard(lock);
        bool wasWritten = true;
        while (true) {
            if (isResting) news.wait_for(guard, retryAfter, [&] { return isOver || !isResting; });
            news.wait(guard, [&] { return isOver || waiting; });
            if (isOver) return;
            StoreChange change = *std::exchange(waiting, std::nullopt);
            isWriting = true;
            uint64_t last = added;
            guard.unlock();
            bool isWritten = files->Write(change);
            guard.lock();
            isWriting = false;
            isResting = !isWritten;
            tried = last;
            if (isWritten) written = last;
            if (!isWritten) {
                if (waiting) change.Append(*waiting);
                waiting = std::move(change);
            }
            // Reports a failure only once, although writing is tried again and again.
            StoreFailure latest = std::exchange(files->failure, {});
            if (latest.problem != StoreProblem::None && (wasWritten || isWritten)) failure = std::move(latest);
            wasWritten = isWritten;
            news.notify_all();
        }
    }

    std::unique_ptr<StoreFiles> files;
    std::mutex lock;
    std::condition_variable news;
    std::optional<StoreChange> waiting;          // changes that are not on the disk yet
    uint64_t added = 0, tried = 0, written = 0;  // how many changes were added, tried and written so far
    bool isWriting = false, isOver = false;
    bool isResting = false;  // the thread waits after a failed write
    StoreFailure failure;
    std::thread thread;
};

std::vector<TextStore*>& AllStores() {
    static std::vector<TextStore*> all;
    return all;
}
StoreProblem untoldProblem = StoreProblem::None;

// Logged even when logging is switched off, since the player may have lost progress.
void ReportFailure(const StoreFailure& failure, const char* prefix) {
    if (failure.problem == StoreProblem::None) return;
    untoldProblem = failure.problem;
    Log::Error("{}{}", prefix, failure.message);
    if (!Log::isShown) std::fprintf(stderr, "error: %s%s\n", prefix, failure.message.c_str());
}
}  // namespace

class TextStore::Writer : public StoreWriter {
    using StoreWriter::StoreWriter;
};

TextStore::TextStore() { AllStores().push_back(this); }
TextStore::~TextStore() { std::erase(AllStores(), this); }

bool TextStore::Open(const std::string& path) {
    Close();
    MakeStoreFolder(std::filesystem::path(path).parent_path());
    auto files = std::make_unique<StoreFiles>(path);
    bool isOpen = files->Open();
    Problem before = std::exchange(refusal, isOpen ? Problem::None : files->failure.problem);
    if (isOpen || refusal != before) ReportFailure(std::exchange(files->failure, {}), isOpen ? "" : "Nothing will be kept: ");
    if (!isOpen) return false;
    texts = files->held.texts;
    writer = std::make_unique<Writer>(std::move(files));
    return true;
}

const std::string* TextStore::Find(const std::string& key) const {
    auto found = texts.find(key);
    return found != texts.end() ? &found->second : nullptr;
}

uint64_t TextStore::Apply(bool deletesAll, const Texts& changes) {
    StoreChange change{deletesAll, changes};
    change.ApplyTo(texts);
    return writer ? writer->Add(change) : 0;
}

std::optional<bool> TextStore::IsKept(uint64_t change) const { return writer ? writer->IsKept(change) : true; }
bool TextStore::Flush() { return writer && writer->Flush(); }

void TextStore::Close() {
    Flush();
    Report();
    writer = nullptr;
    texts.clear();
}

TextStore::Problem TextStore::TakeProblem() {
    for (TextStore* store : AllStores()) store->Report();
    return std::exchange(untoldProblem, Problem::None);
}

void TextStore::Report() {
    if (writer) ReportFailure(writer->TakeFailure(), "The store could not be written: ");
}
AT_START(World::On(World::Frame, [] {
    for (TextStore* store : AllStores()) store->Report();
}));
