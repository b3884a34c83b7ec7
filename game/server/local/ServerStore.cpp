/*
 * Holds all texts in a map and copies each change to SQLite in the background. Load fills the map
 * once, Get reads nothing but the map, and Set updates the map before it starts a write. Each
 * write first waits for the one before it, which keeps them in order and off the connection at the
 * same time.
 */
#include "game/server/local/ServerStore.hpp"

#include <sqlite3.h>

#include <ctime>
#include <filesystem>

#include "engine/core/Log.hpp"

ServerStore::ServerStore(const std::string& file) {
    int code = Load(file);
    // Only these codes mean that the content is damaged. After other errors, such as a locked
    // file, the file stays where it is.
    if (code == SQLITE_CORRUPT || code == SQLITE_NOTADB) {
        // Closes the connection before the renaming, since some systems refuse to rename an open
        // file.
        database = nullptr;
        texts.clear();
        std::error_code error;
        std::filesystem::rename(file, fmt::format("{}.damaged-{}", file, std::time(nullptr)), error);
        Log::Error("The local server's store was damaged: {}", file);
        code = Load(file);
    }
    if (code == SQLITE_OK) return;
    Log::Error("The local server cannot use {}: {}", file, sqlite3_errstr(code));
    sqlite3_exec(database.get(), "PRAGMA query_only = ON", nullptr, nullptr, nullptr);  // what was not read must not be replaced
}

ServerStore::~ServerStore() {
    // The running task uses this object's database, so it must end before the members are
    // destroyed.
    if (lastWrite.valid()) lastWrite.wait();
}

int ServerStore::Load(const std::string& file) {
    sqlite3* handle = nullptr;
    // The result can be ignored: SQLite usually gives a handle even on failure, which must be
    // closed, and the statement below then reports the error. Damage often shows only there, as
    // the file is read late.
    sqlite3_open(file.c_str(), &handle);
    database.reset(handle, sqlite3_close);
    auto keepRow = [](void* texts, int, char** row, char**) {
        if (row[0] && row[1]) (*static_cast<Texts*>(texts))[row[0]] = row[1];
        return 0;
    };
    const char* sql =
        "CREATE TABLE IF NOT EXISTS texts (key TEXT PRIMARY KEY, value TEXT NOT NULL); SELECT key, value FROM texts";
    return sqlite3_exec(handle, sql, keepRow, &texts, nullptr);
}

const std::string& ServerStore::Get(const std::string& key) const {
    static const std::string none;
    auto found = texts.find(key);
    return found == texts.end() ? none : found->second;
}

std::shared_future<bool> ServerStore::Set(Texts changes) {
    for (const auto& [key, text] : changes) texts[key] = text;
    auto write = [this](std::shared_future<bool> before, Texts changes) {  // by value, so that both are freed when it ends
        if (before.valid()) before.wait();
        // Without a database there is nothing to write, and the change counts as done.
        return !database || Write(changes);
    };
    // Sharing the future lets callers drop theirs without waiting: the last owner of a std::async
    // result blocks until the task ends, and lastWrite or the next task still holds it.
    return lastWrite = std::async(std::launch::async, write, std::move(lastWrite), std::move(changes)).share();
}

bool ServerStore::Write(const Texts& changes) {
    auto run = [&](const char* sql) { return sqlite3_exec(database.get(), sql, nullptr, nullptr, nullptr) == SQLITE_OK; };
    bool isWritten = run("BEGIN");
    for (const auto& [key, text] : changes) {
        sqlite3_stmt* statement = nullptr;
        sqlite3_prepare_v2(database.get(), "INSERT OR REPLACE INTO texts VALUES (?, ?)", -1, &statement, nullptr);
        // After the first failure the other texts are no longer written, and the rollback below
        // undoes the earlier ones. SQLITE_STATIC makes no copies, which works because the texts
        // outlive the statement.
        isWritten = isWritten && statement &&
            sqlite3_bind_text(statement, 1, key.data(), int(key.size()), SQLITE_STATIC) == SQLITE_OK &&
            sqlite3_bind_text(statement, 2, text.data(), int(text.size()), SQLITE_STATIC) == SQLITE_OK &&
            sqlite3_step(statement) == SQLITE_DONE;
        sqlite3_finalize(statement);
    }
    if (isWritten && run("COMMIT")) return true;
    // Also reached when COMMIT fails, so that no open transaction makes the next BEGIN fail.
    run("ROLLBACK");
    return false;
}
