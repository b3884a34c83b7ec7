// The local server's texts by key, in an SQLite file. Reading sees at once what was set; threads write it, in order.
#pragma once
#include <future>
#include <map>
#include <memory>
#include <string>

struct sqlite3;

class ServerStore {
public:
    using Texts = std::map<std::string, std::string>;

    ServerStore() = default;                        // keeps its texts in memory only
    explicit ServerStore(const std::string& file);  // a damaged file is set aside, and a new one begun
    ~ServerStore();                                 // waits for the disk

    const std::string& Get(const std::string& key) const;  // empty when there is none
    std::shared_future<bool> Set(Texts changes);           // all or none; tells whether they have reached the disk

private:
    int Load(const std::string& file);
    bool Write(const Texts& changes);

    Texts texts;
    std::shared_ptr<sqlite3> database;
    std::shared_future<bool> lastWrite;
};
