#include "engine/services/PreferenceStore.hpp"

#include <sqlite3.h>

#include <condition_variable>
#include <ctime>
#include <filesystem>
#include <mutex>
#include <thread>

#include "engine/core/Log.hpp"
#include "engine/core/World.hpp"

namespace {
using Texts = std::map<std::string, std::string>;

uint64_t Hash(std::string_view text, uint64_t hash = 14695981039346656037u) {
    for (unsigned char c : text) hash = (hash ^ c) * 1099511628211u;
    return hash;
}

// Keeps a curious player from the temptation of an editor; it is no protection. The sum in front finds what the disk spoilt.
std::string Scramble(const std::string& key, std::string text) {
    for (uint64_t i = 0, noise = Hash(key); i < text.size(); i++) {
        noise ^= noise << 13, noise ^= noise >> 7, noise ^= noise << 17;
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

class Database {
public:
    explicit Database(const std::string& file) {
        code = sqlite3_open(file.c_str(), &handle);
        sqlite3_busy_timeout(handle, 500);  // the game before this one may still be ending
        // One game alone has the store. Each commit is on the disk before it returns.
        Run("PRAGMA locking_mode = EXCLUSIVE; PRAGMA journal_mode = WAL; PRAGMA synchronous = FULL;"
            "CREATE TABLE IF NOT EXISTS texts (key TEXT PRIMARY KEY, value BLOB NOT NULL) WITHOUT ROWID; BEGIN IMMEDIATE; "
            "COMMIT");
    }
    ~Database() { sqlite3_close(handle); }
    Database(const Database&) = delete;

    bool IsGood() const { return code == SQLITE_OK; }
    bool IsDamaged() const { return code == SQLITE_CORRUPT || code == SQLITE_NOTADB; }
    std::string Error() const { return sqlite3_errmsg(handle); }

    bool Run(const char* sql) {
        if (IsGood()) code = sqlite3_exec(handle, sql, nullptr, nullptr, nullptr) & 0xff;
        return IsGood();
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
    // Everything that can be read; false when some of it cannot.
    bool Read(Texts& texts) {
        bool isSound = IsGood();
        auto check = [](void* isSound, int, char** result, char**) {
            *static_cast<bool*>(isSound) &= result[0] == std::string("ok");
            return 0;
        };
        sqlite3_exec(handle, "PRAGMA quick_check", check, &isSound, nullptr);
        sqlite3_stmt* statement = nullptr;
        sqlite3_prepare_v2(handle, "SELECT key, value FROM texts", -1, &statement, nullptr);
        while (sqlite3_step(statement) == SQLITE_ROW) {
            auto column = [&](int i) {
                auto* bytes = static_cast<const char*>(sqlite3_column_blob(statement, i));
                return std::string(bytes, size_t(sqlite3_column_bytes(statement, i)));
            };
            std::string key = column(0), text;
            if (Reveal(key, column(1), text)) texts[key] = text;
            else isSound = false;
        }
        return sqlite3_finalize(statement) == SQLITE_OK && isSound;
    }
    void Retry() {
        if (sqlite3_get_autocommit(handle) == 0) sqlite3_exec(handle, "ROLLBACK", nullptr, nullptr, nullptr);
        code = SQLITE_OK;
    }

private:
    sqlite3* handle = nullptr;
    int code;
};

// Writes what is left and ends with the program.
class Writer {
public:
    struct Change {
        bool deletesAll;
        Texts texts;
    };
    explicit Writer(std::unique_ptr<Database> database) : database(std::move(database)), thread(&Writer::Run, this) {}
    ~Writer() {
        {
            std::lock_guard guard(lock);
            isOver = true;
            isFailing = false;
            news.notify_all();
        }
        thread.join();
    }
    void Add(Change change) {
        std::lock_guard guard(lock);
        changes.push_back(std::move(change));
        isFailing = false;  // worth another try
        news.notify_all();
    }
    bool Flush() {
        std::unique_lock guard(lock);
        isFailing = false;
        news.notify_all();
        news.wait(guard, [&] { return changes.empty() || isFailing; });
        return changes.empty();
    }
    std::string TakeError() {
        std::lock_guard guard(lock);
        return std::exchange(error, {});
    }

private:
    void Run() {
        std::unique_lock guard(lock);
        while (true) {
            news.wait(guard, [&] { return isOver || (!changes.empty() && !isFailing); });
            if (changes.empty() || isFailing) return;
            std::vector<Change> now = changes;  // whatever came together is written together
            guard.unlock();
            bool isWritten = Write(now);
            guard.lock();
            if (isWritten) changes.erase(changes.begin(), changes.begin() + long(now.size()));
            else {
                isFailing = true;
                error = database->Error();
                database->Retry();
            }
            news.notify_all();
        }
    }
    bool Write(const std::vector<Change>& now) {
        database->Run("BEGIN");
        for (const Change& change : now) {
            if (change.deletesAll) database->Run("DELETE FROM texts");
            for (const auto& [key, text] : change.texts) database->Write(key, text);
        }
        return database->Run("COMMIT");
    }

    std::unique_ptr<Database> database;
    std::mutex lock;
    std::condition_variable news;
    std::vector<Change> changes;  // not yet on the disk
    bool isFailing = false, isOver = false;
    std::string error;
    std::thread thread;
};

Texts& All() {
    static Texts texts;
    return texts;
}
std::unique_ptr<Writer>& TheWriter() {
    static std::unique_ptr<Writer> writer;
    return writer;
}

// Puts a new file with these texts in place of a damaged one, which is kept beside it.
bool Replace(const std::string& file, const Texts& texts) {
    std::string fresh = file + ".new", aside = fmt::format("{}.damaged-{}", file, std::time(nullptr));
    std::error_code error;
    std::filesystem::remove(fresh, error);
    {
        Database next(fresh);
        next.Run("BEGIN");
        for (const auto& [key, text] : texts) next.Write(key, text);
        if (!next.Run("COMMIT")) return false;
    }
    std::filesystem::copy_file(file, aside, error);
    std::filesystem::rename(file + "-wal", aside + "-wal", error);  // it must not be read into the new file
    std::filesystem::rename(fresh, file, error);
    if (!error) Log::Error("The store was damaged: {} texts could be read, the damaged file is {}", texts.size(), aside);
    return !error;
}
}  // namespace

bool PreferenceStore::Open(const std::string& folder) {
    Close();
    std::string file = folder + "preferences.db";
    std::error_code ignored;
    if (std::filesystem::create_directories(folder, ignored))
        std::filesystem::permissions(folder, std::filesystem::perms::owner_all, ignored);  // no other user reads along
    auto database = std::make_unique<Database>(file);
    if ((database->IsGood() || database->IsDamaged()) && !database->Read(All())) {
        database = nullptr;
        if (Replace(file, All())) database = std::make_unique<Database>(file);
    }
    if (!database || !database->IsGood()) {
        Log::Error("Nothing will be kept: {}: {}", file, database ? database->Error() : "cannot be replaced");
        return false;
    }
    TheWriter() = std::make_unique<Writer>(std::move(database));
    return true;
}

std::string PreferenceStore::Get(const std::string& key, const std::string& fallback) {
    auto found = All().find(key);
    return found != All().end() ? found->second : fallback;
}

void PreferenceStore::Set(const Texts& texts) {
    for (const auto& [key, text] : texts) All()[key] = text;
    if (TheWriter()) TheWriter()->Add({false, texts});
}

void PreferenceStore::DeleteAll() {
    All().clear();
    if (TheWriter()) TheWriter()->Add({true, {}});
}

bool PreferenceStore::Flush() { return TheWriter() && TheWriter()->Flush(); }

void PreferenceStore::Close() {
    TheWriter() = nullptr;
    All().clear();
}

void PreferenceStore::Report() {
    if (!TheWriter()) return;
    if (std::string error = TheWriter()->TakeError(); !error.empty()) Log::Error("The store could not be written: {}", error);
}
const bool PreferenceStore::isReporting = World::On(World::Frame, Report);
