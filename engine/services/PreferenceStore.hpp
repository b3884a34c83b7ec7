// Texts by key that survive a restart, a crash at any moment and the loss of power. Get sees at once what was set; a thread
// writes it, in order, so no tick waits for the disk. Every write also goes to a second file, the last good copy.
#pragma once
#include <map>
#include <string>

#include "engine/services/Device.hpp"

class PreferenceStore {
public:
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

    // False when nothing will be kept. A damaged file is set aside and rebuilt.
    static bool Open(const std::string& folder = Device::DataFolder());
    static std::string Get(const std::string& key, const std::string& fallback = {});
    static void Set(const std::string& key, const std::string& text) { Set({{key, text}}); }
    static void Set(const std::map<std::string, std::string>& texts);  // all of them survive, or none
    static void DeleteAll();
    static bool Flush();  // waits for the disk; true when everything set so far is there
    static void Close();

    // The latest problem of opening or writing, once. A failed write is retried until it succeeds.
    static Problem TakeProblem();

private:
    static void Report();
    static const bool isReporting;
};
