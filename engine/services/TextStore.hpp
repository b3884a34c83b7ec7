// Texts by key that survive a restart, a crash at any moment and the loss of power. What was set is there at once; a thread
// writes it, in order, so no tick waits for the disk. Every write also goes to a second file, the last good copy.
#pragma once
#include <cstdint>
#include <map>
#include <memory>
#include <optional>
#include <string>

class TextStore {
public:
    using Texts = std::map<std::string, std::string>;

    // What the player should be told.
    enum class Problem {
        None,
        InUse,     // another running game holds the store
        ReadOnly,  // no permission to write the folder or the file
        DiskFull,
        WriteFailed,  // for any other reason
        Restored,     // the file was damaged, and the last good copy took its place
        Lost          // it was damaged and had no sound copy: only what was readable is left
    };
    static constexpr const char* lossKey = "#loss";  // its text changes whenever something has been lost

    TextStore();  // keeps its texts in memory only, until it is opened
    ~TextStore();

    // In PATH.db and PATH.copy.db. False when nothing will be kept. A damaged file is set aside and rebuilt.
    bool Open(const std::string& path);
    bool IsOpen() const { return bool(writer); }
    const std::string* Find(const std::string& key) const;                // null when there is none
    uint64_t Set(const Texts& changes) { return Apply(false, changes); }  // all of them survive, or none; a number for IsKept
    void DeleteAll() { Apply(true, {}); }
    // Whether that change has reached the disk; none as long as it is not known. A failed write is retried until it succeeds.
    std::optional<bool> IsKept(uint64_t change) const;
    bool Flush();  // waits for the disk; true when everything set so far is there
    void Close();

    static Problem TakeProblem();  // the latest one of any store, once
    void Report();                 // logs what its thread has met

private:
    class Writer;
    uint64_t Apply(bool deletesAll, const Texts& changes);

    Texts texts;
    std::unique_ptr<Writer> writer;
    Problem refusal = Problem::None;  // why it could not be opened, which is reported once
};
