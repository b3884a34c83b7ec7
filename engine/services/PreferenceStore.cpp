/*
 * Passes every call on to a single TextStore, which is created on first use and shared by the
 * whole program.
 */
#include "engine/services/PreferenceStore.hpp"

static TextStore& Preferences() {
    static TextStore store;
    return store;
}

bool PreferenceStore::Open(const std::string& folder) {
    Close();
    return Preferences().Open(folder + "preferences");
}
std::string PreferenceStore::Get(const std::string& key, const std::string& fallback) {
    const std::string* text = Preferences().Find(key);
    return text ? *text : fallback;
}
void PreferenceStore::Set(const TextStore::Texts& texts) { Preferences().Set(texts); }
void PreferenceStore::DeleteAll() { Preferences().DeleteAll(); }
bool PreferenceStore::Flush() { return Preferences().Flush(); }

void PreferenceStore::Close() {
    Preferences().Close();
    // Closing writes one last time, which can raise a problem. Taking it here keeps it from being
    // reported after the next Open.
    TakeProblem();
}
