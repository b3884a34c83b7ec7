// Values that operators change for games already installed: GetValue("rating_require_map", 7). The caller's own value holds
// until a fetch has succeeded in this run, and again while a new one is under way. content/Data/RemoteConfiguration.txt has what
// the local server answers.
#pragma once
#include "engine/core/Data.hpp"
#include "game/core/Singleton.hpp"

enum class RemoteFetch : int;

class GameRemoteConfig : public Singleton<GameRemoteConfig, Lasts::Always> {
public:
    void Init(bool available);
    void ReloadDataAsync();
    void ClearDataCache() { canRemote = false; }
    bool IsSyncData() const { return canRemote; }

    // The remote text is read into a fresh T. Any fault in it (which is logged) gives the default, and so does null, unless T is
    // a pointer.
    template <class T> T GetValue(const std::string& key, T defaultValue) const {
        std::string text = GetText(key);
        if constexpr (requires { typename T::element_type; })
            if (text == "null") return nullptr;
        T value{};
        return !text.empty() && ReadJsonStrictly(TypeOf<T>(), &value, std::move(text), key) ? value : defaultValue;
    }

private:
    void HandleFetched(RemoteFetch result);
    void LoadDataComplete();
    std::string GetText(const std::string& key) const;

    bool canRemote = false, remoteAvailable = false;
    // In a test build a file may answer for the service.
    bool isEditor = false;
    std::map<std::string, std::string> mapEditor;
};
