// Texts by key that survive a restart, a crash at any moment and the loss of power. Reading sees at once what was set;
// a thread writes it, in the order in which it was set, so no tick waits for the disk.
#pragma once
#include <map>
#include <string>

#include "engine/services/Device.hpp"

class PreferenceStore {
public:
    // False when nothing will be kept: the log tells why, such as another running game that holds the store. A damaged file
    // is set aside, and what is sound in it is kept.
    static bool Open(const std::string& folder = Device::DataFolder());
    static std::string Get(const std::string& key, const std::string& fallback = {});
    static void Set(const std::string& key, const std::string& text) { Set({{key, text}}); }
    static void Set(const std::map<std::string, std::string>& texts);  // all of them survive, or none
    static void DeleteAll();
    static bool Flush();  // waits for the disk; true when everything set so far is there
    static void Close();

private:
    static void Report();
    static const bool isReporting;
};
