// A store has two SQLite files, its own and a copy that is written second. Each has a journal.
//
// Other files may take their place: the player puts back an older copy after a crash, or even while the game runs. SQLite would
// apply the journal to that file, or go on writing in it. So each file has a mark, which its journal repeats, and which changes
// whenever the journal is merged into the file. A journal with another mark is not applied, and each write first checks the mark.
//
// The store does not change or delete a damaged or foreign file: it keeps the file as NAME.kept-TIME, and writes a new one.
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
};

struct StoreFailure {
    StoreProblem problem = StoreProblem::None;
    std::string message;
    explicit operator bool() const { return problem != StoreProblem::None; }
};

std::string NameToKeep(const std::string& file) {
    return fmt::format("{}.kept-{}", file, std::chrono::system_clock::now().time_since_epoch().count());
}

// An SQLite file and its journal. After an error it does nothing until the next Commit.
class StoreDatabase {
public:
    StoreDatabase(std::string path, bool isDurable) : file(std::move(path)) {
        std::error_code ignored;
        using std::filesystem::perms;
        const std::filesystem::path folder = std::filesystem::path(file).parent_path();
        if (std::filesystem::create_directories(folder, ignored)) std::filesystem::permissions(folder, perms::owner_all, ignored);
        code = sqlite3_open(file.c_str(), &handle) & 0xff;
        if (const char* target = sqlite3_db_filename(handle, "main")) file = target;  // the journal is beside a link's target
        std::filesystem::permissions(file, perms::group_all | perms::others_all, std::filesystem::perm_options::remove, ignored);
        SetForeignJournalAside();
        sqlite3_busy_timeout(handle, 500);  // waits up to 500 ms, as the previous run of the game may still be closing the file
        Run("PRAGMA locking_mode = EXCLUSIVE; PRAGMA journal_mode = WAL; PRAGMA wal_autocheckpoint = 0");
        Run(isDurable ? "PRAGMA synchronous = FULL" : "PRAGMA synchronous = NORMAL");
        Run("CREATE TABLE IF NOT EXISTS texts (key TEXT PRIMARY KEY, value BLOB NOT NULL) WITHOUT ROWID");
        Run("BEGIN IMMEDIATE; COMMIT");
        if (IsGood()) MergeJournal();
        journalSize = JournalSize();
    }
    ~StoreDatabase() {
        // Closing would merge the journal into another file.
        if (!IsOurs()) sqlite3_db_config(handle, SQLITE_DBCONFIG_NO_CKPT_ON_CLOSE, 1, nullptr);
        sqlite3_close(handle);
    }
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
        // An early version of the game stored plain texts and no generation. Otherwise damage has changed the value's type.
        if (read.generation == 0 && read.texts.empty()) read.texts = std::move(plain);
        else read.isSound &= plain.empty();
        return read;
    }

    bool Commit(const StoreChange& change, int64_t generation) {
        if (sqlite3_get_autocommit(handle) == 0) sqlite3_exec(handle, "ROLLBACK", nullptr, nullptr, nullptr);
        code = IsOurs() ? SQLITE_OK : notOurs;
        Run("BEGIN");
        if (change.deletesAll) Run("DELETE FROM texts");
        for (const auto& [key, text] : change.texts) Write(key, text);
        Write(generationKey, std::to_string(generation));
        Run(fmt::format("PRAGMA user_version = {}", int32_t(ntohl(mark))).c_str());
        Run("COMMIT");
        if (IsGood() && JournalSize() > 4'000'000) MergeJournal();
        journalSize = JournalSize();
        return IsGood();
    }

private:
    static constexpr const char* generationKey = "#generation";
    static constexpr int markAt = 60;  // position of the "user_version" in the file's first page, which stores the mark
    static constexpr int notOurs = SQLITE_NOTFOUND;  // an error code that no statement returns

    // Gives direct access to the file, or to its journal, without SQLite's cache.
    sqlite3_file* PlainFile(int which = SQLITE_FCNTL_FILE_POINTER) const {
        sqlite3_file* plain = nullptr;
        sqlite3_file_control(handle, "main", which, &plain);
        return plain && plain->pMethods ? plain : nullptr;
    }
    uint32_t FileMark() const {
        uint32_t found = 0;
        if (sqlite3_file* plain = PlainFile()) plain->pMethods->xRead(plain, &found, sizeof found, markAt);
        return found;
    }
    sqlite3_int64 JournalSize() const {
        sqlite3_int64 size = 0;
        if (sqlite3_file* journal = PlainFile(SQLITE_FCNTL_JOURNAL_POINTER)) journal->pMethods->xFileSize(journal, &size);
        return size;
    }
    // Whether the file and the journal at their paths are still those that were written last.
    bool IsOurs() const {
        int hasMoved = 0;
        std::error_code error;
        sqlite3_file_control(handle, "main", SQLITE_FCNTL_HAS_MOVED, &hasMoved);
        return !mark ||
            (!hasMoved && FileMark() == mark && std::filesystem::file_size(file + "-wal", error) == uintmax_t(journalSize));
    }

    void SetForeignJournalAside() {
        sqlite3_file* plain = PlainFile();
        if (!plain) return;
        // The journal is only touched if no other running game uses the file.
        bool isFree = plain->pMethods->xLock(plain, SQLITE_LOCK_SHARED) == SQLITE_OK &&
            plain->pMethods->xLock(plain, SQLITE_LOCK_EXCLUSIVE) == SQLITE_OK;
        if (isFree && JournalMark().value_or(FileMark()) != FileMark()) {
            std::string kept = NameToKeep(file) + "-wal";
            std::error_code error;
            std::filesystem::rename(file + "-wal", kept, error);
            if (error) code = SQLITE_IOERR;
            else Log::Info("{} is another file than the last game had: that game's journal is now {}", file, kept);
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
            if (ntohl(frame[0]) == 1 && journal.seekg(markAt, std::ios::cur) && read(found)) return found;
            next += std::streamoff(sizeof frame) + ntohl(header[2]);
        }
        return std::nullopt;
    }
    // The new mark is written directly into the file, once the journal is empty. On a full disk the file keeps its old mark.
    void MergeJournal() {
        mark = FileMark();
        if (sqlite3_wal_checkpoint_v2(handle, nullptr, SQLITE_CHECKPOINT_TRUNCATE, nullptr, nullptr) != SQLITE_OK) return;
        uint32_t fresh;
        sqlite3_randomness(sizeof fresh, &fresh);
        sqlite3_file* plain = PlainFile();
        if (plain->pMethods->xWrite(plain, &fresh, sizeof fresh, markAt) != SQLITE_OK) return;
        mark = fresh;
        code = plain->pMethods->xSync(plain, SQLITE_SYNC_NORMAL) & 0xff;
    }

    StoreProblem Cause() const {
        if (code == SQLITE_BUSY || code == SQLITE_LOCKED) return StoreProblem::InUse;
        if (code == SQLITE_FULL) return StoreProblem::DiskFull;
        if (code == notOurs) return StoreProblem::Lost;
        std::string folder = std::filesystem::path(file).parent_path();
        if (access(folder.c_str(), W_OK) != 0 || (access(file.c_str(), R_OK | W_OK) != 0 && errno != ENOENT))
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
    uint32_t mark = 0;  // in the file's byte order; 0 until the file is open
    sqlite3_int64 journalSize = 0;
};

// The store's file, and the copy of its last valid state, which is at most one transaction behind.
class StoreFiles {
public:
    explicit StoreFiles(const std::string& path) : file(path + ".db"), copyFile(path + ".copy.db") {}

    bool Open() {
        std::error_code hasNoCopy;
        const uintmax_t copySize = std::filesystem::file_size(copyFile, hasNoCopy);
        StoreContents spare{.isSound = true};
        if ((failure = Load(main, file, held)) || (!hasNoCopy && (failure = Load(copy, copyFile, spare)))) return false;
        if (copySize == 0) spare.isSound = false;  // SQLite accepts an emptied file
        // A new store, or one of an early version, has no generation yet.
        bool isNew = held.isSound && spare.isSound && held.generation == 0 && spare.generation == 0;
        if (isNew && !main->Commit({true, held.texts}, ++held.generation)) failure = main->Failure();
        if (failure) return false;
        bool isCopySound = spare.isSound;
        isCopyCurrent = isCopySound && spare.generation == held.generation && spare.texts == held.texts;
        // Some damage leaves a valid database with missing entries: an emptied file, or a lost journal.
        bool lacksSome = std::pair(spare.generation, spare.texts.size()) > std::pair(held.generation, held.texts.size());
        if (!held.isSound || held.generation == 0 || lacksSome) {
            // Uses the whole copy if possible, so that all texts are from the same time.
            bool isCopyGood = spare.isSound && spare.generation > 0 && spare.generation + 1 >= held.generation;
            if (isCopyGood || spare.generation > held.generation) std::swap(held, spare);
            if (!isCopyGood) {
                held.texts.merge(spare.texts);
                held.texts[TextStore::lossKey] = std::to_string(std::time(nullptr));
            }
            held.generation++;
            if ((failure = Replace(main, file))) return false;
            failure = {isCopyGood ? StoreProblem::Restored : StoreProblem::Lost,
                       fmt::format("The store was damaged: {} texts are left, and the old file is {}", held.texts.size(), kept)};
        }
        if (!isCopySound) copy.reset();
        if (!isCopyCurrent) WriteCopy({});
        return true;
    }

    bool Write(const StoreChange& change) {
        change.ApplyTo(held.texts);
        held.generation++;
        if (!main || !main->Commit(change, held.generation)) {
            if ((failure = main && !main->IsDamaged() ? main->Failure() : Replace(main, file))) {
                held.generation--;
                return false;
            }
            failure = {StoreProblem::Restored, "it was damaged or replaced, and has been written anew; the old file is " + kept};
        }
        WriteCopy(change);
        return true;
    }

    StoreContents held;
    StoreFailure failure;

private:
    // Fails if the file cannot be opened for the moment. Then nothing may replace it, since its texts may be needed.
    StoreFailure Load(std::optional<StoreDatabase>& database, const std::string& path, StoreContents& contents) {
        database.emplace(path, path == file);
        if (!database->IsGood() && !database->IsDamaged()) return database->Failure();
        contents = database->Read();
        return {};
    }

    // If the copy cannot be written, saving still succeeds; the next write tries again.
    void WriteCopy(const StoreChange& change) {
        isCopyCurrent = copy && copy->Commit(isCopyCurrent ? change : StoreChange{true, held.texts}, held.generation);
        if (!copy || copy->IsDamaged()) isCopyCurrent = !Replace(copy, copyFile);
    }

    // Writes all texts to a new file, and then puts it in the place of the old one.
    StoreFailure Replace(std::optional<StoreDatabase>& database, const std::string& path) {
        database.reset();
        const std::string fresh = path + ".new";
        std::error_code error, ignored;
        for (const char* end : {"", "-wal"}) std::filesystem::remove(fresh + end, ignored);
        if (StoreDatabase next(fresh, true); !next.IsGood() || !next.Commit({true, held.texts}, held.generation))
            return next.Failure();
        // Closing the file merges its journal into it. If the journal is still there, the disk is full.
        if (std::filesystem::exists(fresh + "-wal", error)) error = std::make_error_code(std::errc::no_space_on_device);
        kept = NameToKeep(path);
        if (!error && std::filesystem::exists(path, error)) std::filesystem::copy_file(path, kept, error);
        if (!error) std::filesystem::rename(fresh, path, error);
        if (error) {
            std::filesystem::remove(kept, ignored);  // there is another attempt every two seconds
            return {error == std::errc::no_space_on_device ? StoreProblem::DiskFull : StoreProblem::WriteFailed,
                    fmt::format("{} cannot be replaced: {}", path, error.message())};
        }
        std::filesystem::rename(path + "-wal", kept + "-wal", ignored);
        database.emplace(path, path == file);
        return database->IsGood() ? StoreFailure() : database->Failure();
    }

    std::string file, copyFile, kept;
    std::optional<StoreDatabase> main, copy;
    bool isCopyCurrent = false;
};

// Writes changes on a thread of its own.
class StoreWriter {
public:
    explicit StoreWriter(std::unique_ptr<StoreFiles> files) : files(std::move(files)), thread(&StoreWriter::Run, this) {}
    ~StoreWriter() {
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
            if (latest && (wasWritten || isWritten)) failure = std::move(latest);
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
    if (!failure) return;
    untoldProblem = failure.problem;
    Log::Error("{}{}", prefix, failure.message);
    if (!Log::isShown) std::fprintf(stderr, "error: %s%s\n", prefix, failure.message.c_str());
}
}  // namespace

class TextStore::Writer : public StoreWriter {
    using StoreWriter::StoreWriter;
};

TextStore::TextStore() { AllStores().push_back(this); }
TextStore::~TextStore() {
    Close();
    std::erase(AllStores(), this);
}

bool TextStore::Open(const std::string& path) {
    Close();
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
    Set({});  // the last write notices files that have taken the place of the store's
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
