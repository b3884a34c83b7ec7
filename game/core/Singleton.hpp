// A plain class with one instance: GameData::Instance(). It is created on first use and never released. Its state belongs to
// the current save: when a save is loaded, the instance is constructed anew at the same address, and server answers that it
// still awaits are dropped. A class whose state does not depend on the save declares that:
//     class GameClient : public Singleton<GameClient, Lasts::Always> { ... };
#pragma once
#include <optional>

#include "engine/core/Life.hpp"

enum class Lasts { WithSave, Always };

class SaveCompanions {  // the singletons whose state belongs to the save; BeginAnew is called when a save is loaded
public:
    static void Add(void (*beginAnew)()) { all.push_back(beginAnew); }
    static void BeginAnew() {
        for (size_t i = 0; i < all.size(); i++) all[i]();  // by index, since a constructor may add singletons
    }

private:
    static inline std::vector<void (*)()> all;
};

template <class T, Lasts lasts = Lasts::WithSave> class Singleton : public Living {
public:
    static T& Instance() {
        static T& instance = Make();
        return instance;
    }

private:
    static T& Make() {
        static std::optional<T>& place = *new std::optional<T>;
        if constexpr (lasts == Lasts::WithSave) SaveCompanions::Add([] { place.emplace(); });
        return place.emplace();
    }
};
