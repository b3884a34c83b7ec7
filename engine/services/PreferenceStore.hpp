// The game's TextStore for everything that stays on this device: the player's records, settings and open purchases.
#pragma once
#include "engine/services/Device.hpp"
#include "engine/services/TextStore.hpp"

class PreferenceStore {
public:
    using Problem = TextStore::Problem;

    static bool Open(const std::string& folder = Device::DataFolder());  // false if nothing can be saved
    static std::string Get(const std::string& key, const std::string& fallback = {});
    static void Set(const std::string& key, const std::string& text) { Set({{key, text}}); }
    static void Set(const TextStore::Texts& texts);  // saves all of these texts, or none
    static void DeleteAll();
    static bool Flush();  // waits for the disk; true if everything set so far is saved
    static void Close();
    static Problem TakeProblem() { return TextStore::TakeProblem(); }
};
