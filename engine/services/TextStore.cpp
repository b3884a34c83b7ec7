// A store has two files with the same contents: its own, and a copy in case that one is damaged. Each write puts new files in
// their place, so both are whole at any moment, whether the game is killed then or somebody copies them.
//
// If the player puts another file there while the game runs, the game's progress wins, since memory holds all of it. The store
// never deletes that file, nor a damaged one: it keeps them as NAME.kept-TIME.
#include "engine/services/TextStore.hpp"

#include <fcntl.h>
#include <sqlite3.h>
#include <sys/file.h>
#include <sys/stat.h>
#include <unistd.h>

#include <chrono>
#include <condition_variable>
#include <cstdio>
#include <cstring>
#include <ctime>
#include <filesystem>
#include <mutex>
#include <optional>
#include <thread>
#include <utility>

#include "engine/core/AtStart.hpp"
#include "engine/core/Content.hpp"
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

struct StoreContents {
    StoreTexts texts;
    bool isSound = false;  // whether everything could be read
};

// ---- the format of a file: a list of entries. Each begins with a mark, by which those behind a damaged one are found.

constexpr std::string_view entryMark = "\nentry\n";
constexpr const char* countKey = "#count";  // key of the entry that tells how many others there are
struct EntrySizes {
    uint32_t key, text;
};

std::string Pack(const StoreTexts& texts) {
    std::string bytes;
    auto add = [&](const std::string& key, const std::string& text) {
        std::string stored = Obscure(key, text);
        EntrySizes sizes{uint32_t(key.size()), uint32_t(stored.size())};
        bytes.append(entryMark).append(reinterpret_cast<char*>(&sizes), sizeof sizes).append(key).append(stored);
    };
    add(countKey, std::to_string(texts.size()));
    for (const auto& [key, text] : texts) add(key, text);
    return bytes;
}

StoreContents Unpack(std::string_view bytes) {
    StoreContents read;
    std::string count;
    for (size_t next; (next = bytes.find(entryMark)) != bytes.npos;) {
        bytes.remove_prefix(next + entryMark.size());
        EntrySizes sizes;
        if (bytes.size() < sizeof sizes) break;
        std::memcpy(&sizes, bytes.data(), sizeof sizes);
        const size_t textAt = sizeof sizes + sizes.key, end = textAt + sizes.text;
        if (end > bytes.size()) continue;
        std::string key(bytes.substr(sizeof sizes, sizes.key)), text;
        if (!Reveal(key, std::string(bytes.substr(textAt, sizes.text)), text)) continue;
        (key == countKey ? count : read.texts[key]) = text;
        bytes.remove_prefix(end);
    }
    read.isSound = count == std::to_string(read.texts.size());
    return read;
}

// Earlier versions of the game kept an SQLite database, the first ones with plain texts.
constexpr const char* databaseMark = "SQLite format 3";
int ReadDatabase(const std::string& file, StoreContents& read) {
    sqlite3* database = nullptr;
    sqlite3_stmt* statement = nullptr;
    sqlite3_open(file.c_str(), &database);
    sqlite3_busy_timeout(database, 500);
    // Otherwise reading the journal of a game that was killed would need free space on the disk.
    sqlite3_exec(database, "PRAGMA locking_mode = EXCLUSIVE", nullptr, nullptr, nullptr);
    const char* sql = "SELECT key, value FROM texts WHERE key != '#generation'";
    int code = sqlite3_prepare_v2(database, sql, -1, &statement, nullptr);
    auto column = [&](int i) {
        auto* bytes = static_cast<const char*>(sqlite3_column_blob(statement, i));
        return bytes ? std::string(bytes, size_t(sqlite3_column_bytes(statement, i))) : std::string();
    };
    read.isSound = true;
    while (statement && (code = sqlite3_step(statement)) == SQLITE_ROW) {
        std::string key = column(0), text = column(1);
        if (sqlite3_column_type(statement, 1) == SQLITE_TEXT || Reveal(key, column(1), text)) read.texts[key] = text;
        else read.isSound = false;
    }
    sqlite3_finalize(statement);
    sqlite3_close(database);  // merges the journal of a game that was killed
    read.isSound &= code == SQLITE_DONE;
    return code & 0xff;
}

// ---- the files

struct StoreFailure {
    StoreProblem problem = StoreProblem::None;
    std::string message;
    explicit operator bool() const { return problem != StoreProblem::None; }

    static StoreFailure Of(const std::string& file, int error) {
        StoreProblem problem = StoreProblem::WriteFailed;
        if (error == EWOULDBLOCK) problem = StoreProblem::InUse;
        if (error == ENOSPC || error == EDQUOT) problem = StoreProblem::DiskFull;
        if (error == EACCES || error == EPERM || error == EROFS || error == ENOENT) problem = StoreProblem::ReadOnly;
        return {problem, fmt::format("{}: {}", file, error == EWOULDBLOCK ? "locked by another game" : std::strerror(error))};
    }
};

class StoreFile {
public:
    const std::string file;

    explicit StoreFile(const std::string& path) : file(TargetOf(path)) {}

    bool Exists() const { return access(file.c_str(), F_OK) == 0; }
    bool IsReplaced() const { return ReadFile(file) != known; }

    // Fails if the file cannot be read for the moment, also when it is a link to a disk that is not there. Then nothing may
    // replace it, since its texts may be needed.
    StoreFailure Read(StoreContents& contents) {
        if (access(Folder().c_str(), W_OK) != 0) return StoreFailure::Of(Folder(), errno);
        std::optional<std::string> bytes = ReadFile(file);
        if (!bytes && errno != ENOENT && errno != ENOTDIR && errno != EIO) return StoreFailure::Of(file, errno);
        if (!bytes || !bytes->starts_with(databaseMark)) contents = Unpack(bytes.value_or(""));
        else if (ReadDatabase(file, contents) == SQLITE_BUSY) return StoreFailure::Of(file, EWOULDBLOCK);
        if (contents.isSound) known = ReadFile(file);  // again, since reading a database may change it
        return {};
    }

    StoreFailure Write(const std::string& bytes) {
        if (IsReplaced()) Keep();
        if (!WriteFile(file, bytes)) return StoreFailure::Of(file + " could not be written", errno);
        chmod(file.c_str(), 0600);
        int folder = open(Folder().c_str(), O_RDONLY | O_CLOEXEC);
        fsync(folder);  // otherwise the old file could be back after a power failure
        close(folder);
        known = bytes;
        return {};
    }

private:
    static std::string TargetOf(std::filesystem::path path) {  // since writing to a link would replace it by a file
        std::error_code error;
        for (int links = 0; links < 40 && std::filesystem::is_symlink(path, error); links++)
            path = path.parent_path() / std::filesystem::read_symlink(path, error);
        return path;
    }
    std::string Folder() const { return std::filesystem::path(file).parent_path(); }
    // Gives the file a second name, under which it stays when it is replaced. Disks without such names move it.
    void Keep() const {
        std::error_code error;
        auto time = std::chrono::file_clock::to_sys(std::filesystem::last_write_time(file, error));
        std::string kept = fmt::format("{}.kept-{}", file, time.time_since_epoch().count());
        std::filesystem::create_hard_link(file, kept, error);
        if (error) std::filesystem::rename(file, kept, error);
    }

    std::optional<std::string> known;  // what was read or written last; none if the file was missing or damaged
};

// Keeps a second running game from using the same store.
class StoreLock {
public:
    explicit StoreLock(const std::string& file) : handle(open(file.c_str(), O_RDWR | O_CREAT | O_CLOEXEC, 0600)) {}
    ~StoreLock() {
        flock(handle, LOCK_UN);  // even if a child process has inherited the handle
        close(handle);
    }
    StoreLock(const StoreLock&) = delete;

    // Waits up to 500 ms, as the previous run of the game may still be closing. Disks without locks are used without.
    bool Take() {
        for (int tries = 0; tries < 50; tries++) {
            if (flock(handle, LOCK_EX | LOCK_NB) == 0 || errno != EWOULDBLOCK) return true;
            std::this_thread::sleep_for(std::chrono::milliseconds(10));
        }
        return false;
    }

private:
    int handle;
};

class StoreFiles {
public:
    explicit StoreFiles(const std::string& path)
        : lock(MakeFolder(path) + ".lock"), main(path + ".db"), copy(path + ".copy.db") {}

    bool Open() {
        StoreContents own, spare;
        if (!lock.Take()) failure = StoreFailure::Of(main.file, EWOULDBLOCK);
        if (failure || (failure = main.Read(own)) || (failure = copy.Read(spare))) return false;
        texts = own.texts;
        StoreProblem damage = StoreProblem::None;
        if (!own.isSound && spare.isSound) {
            texts = spare.texts;  // the whole copy, so that all texts are from the same time
            damage = StoreProblem::Restored;
        } else if (!own.isSound && (main.Exists() || copy.Exists())) {
            texts.merge(spare.texts);
            texts[TextStore::lossKey] = std::to_string(std::time(nullptr));
            damage = StoreProblem::Lost;
        }
        bool isWritten = (own.isSound && spare.isSound && own.texts == spare.texts) || Write(texts);
        if (isWritten && damage != StoreProblem::None)
            failure = {damage, fmt::format("{} was damaged: {} texts are left, and it was kept", main.file, texts.size())};
        return isWritten || own.isSound;
    }

    bool Write(const StoreTexts& all) {
        const std::string bytes = Pack(all);
        const bool isReplaced = main.IsReplaced();
        if ((failure = main.Write(bytes)) || (failure = copy.Write(bytes))) return false;
        if (isReplaced)
            failure = {StoreProblem::Restored, main.file + " was replaced. It has been written anew, and the other one was kept"};
        return true;
    }

    StoreTexts texts;  // what Open has found
    StoreFailure failure;

private:
    static const std::string& MakeFolder(const std::string& path) {
        std::error_code ignored;
        const std::filesystem::path folder = std::filesystem::path(path).parent_path();
        if (std::filesystem::create_directories(folder, ignored))
            std::filesystem::permissions(folder, std::filesystem::perms::owner_all, ignored);  // accessible to this user only
        return path;
    }

    StoreLock lock;
    StoreFile main, copy;
};

// Writes on a thread of its own, always the latest texts.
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
    uint64_t Add(const StoreTexts& texts) {
        std::lock_guard guard(lock);
        waiting = texts;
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
            StoreTexts texts = *std::exchange(waiting, std::nullopt);
            isWriting = true;
            uint64_t last = added;
            guard.unlock();
            bool isWritten = files->Write(texts);
            guard.lock();
            isWriting = false;
            isResting = !isWritten;
            tried = last;
            if (isWritten) written = last;
            if (!isWritten && !waiting) waiting = std::move(texts);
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
    std::optional<StoreTexts> waiting;           // texts that are not on the disk yet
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
void ReportFailure(const StoreFailure& failure, const char* prefix = "") {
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
    texts = std::move(files->texts);
    writer = std::make_unique<Writer>(std::move(files));
    return true;
}

const std::string* TextStore::Find(const std::string& key) const {
    auto found = texts.find(key);
    return found != texts.end() ? &found->second : nullptr;
}

uint64_t TextStore::Apply(bool deletesAll, const Texts& changes) {
    if (deletesAll) texts.clear();
    for (const auto& [key, text] : changes) texts[key] = text;
    return writer ? writer->Add(texts) : 0;
}

std::optional<bool> TextStore::IsKept(uint64_t change) const { return writer ? writer->IsKept(change) : true; }
bool TextStore::Flush() { return writer && writer->Flush(); }

void TextStore::Close() {
    Set({});  // the last write notices that the files were replaced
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
    if (writer) ReportFailure(writer->TakeFailure());
}
AT_START(World::On(World::Frame, [] {
    for (TextStore* store : AllStores()) store->Report();
}));
