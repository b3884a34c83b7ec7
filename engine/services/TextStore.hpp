// Saves texts by key. They survive restarts, crashes at any moment and power failures. New texts can be read at once, while a
// thread writes them in order, so that no tick waits for the disk. Each write also updates a second file, which contains the last
// valid copy.
#pragma once
#include <cstdint>
#include <map>
#include <memory>
#include <optional>
#include <string>

class TextStore {
public:
    using Texts = std::map<std::string, std::string>;

    // Problems that the player should know about.
    enum class Problem {
        None,
        InUse,     // another running game holds the store
        ReadOnly,  // the folder or the file may not be written, or the folder is missing
        DiskFull,
        WriteFailed,  // writing failed for any other reason
        Restored,     // the file was damaged or replaced, and has been written anew with all texts
        Lost          // the file was damaged, and there was no valid copy: only readable texts are left
    };
    // Key of a text that changes whenever saved data was lost. There is no such text if no data was ever lost.
    static constexpr const char* lossKey = "#loss";

    TextStore();  // keeps texts only in memory until Open
    ~TextStore();

    // Uses PATH.db and PATH.copy.db. Returns false if nothing can be saved.
    bool Open(const std::string& path);
    bool IsOpen() const { return bool(writer); }
    const std::string* Find(const std::string& key) const;  // null when there is none
    // Saves all changes, or none; returns a number for IsKept.
    uint64_t Set(const Texts& changes) { return Apply(false, changes); }
    void DeleteAll() { Apply(true, {}); }
    // No value: the change with this number waits to be written. False: writing it has failed, and will be tried again. True: it
    // is on the disk.
    std::optional<bool> IsKept(uint64_t change) const;
    bool Flush();  // waits for the disk; true if everything set so far is saved
    void Close();

    static Problem TakeProblem();  // returns the latest problem of any store, once
    void Report();                 // logs a failure that occurred in the writing thread

private:
    class Writer;
    uint64_t Apply(bool deletesAll, const Texts& changes);

    Texts texts;
    std::unique_ptr<Writer> writer;
    Problem refusal = Problem::None;  // why the store could not be opened; reported once
};
