// Values that operators can change in installed games: GetValue("rating_require_map", 7). The default passed by the caller is
// used until a fetch has succeeded in this run, and again while a new fetch is running. content/Data/RemoteConfiguration.txt
// holds the local server's values.
#pragma once
#include "engine/core/Data.hpp"
#include "game/core/Singleton.hpp"

enum class RemoteFetch : int;

class GameRemoteConfig : public Singleton<GameRemoteConfig, Lasts::Always> {
public:
    void Init(bool available);  // false: GetValue always returns the default
    void ReloadDataAsync();
    void FetchDataAsync();  // unlike ReloadDataAsync, keeps the values of the last fetch until this one has succeeded
    void ClearDataCache() { canRemote = false; }
    bool IsSyncData() const { return canRemote; }  // whether GetValue returns fetched values now

    // The remote text is parsed into a new T. The default is returned for invalid text (which is logged), and for null, unless T
    // is a pointer.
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
    // isEditor: this test build reads the values from a file instead of the service; mapEditor holds them.
    bool isEditor = false;
    std::map<std::string, std::string> mapEditor;
};
