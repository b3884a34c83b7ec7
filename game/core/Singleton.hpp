// A plain class that exists once: GameData::Instance(). Made on first use, never released. What it remembers belongs to the save
// in use: with another one, after a start or a restore, it begins anew at the same address, and answers that it awaits are
// dropped. Who serves the program, whatever the save, says so:
//     class GameClient : public Singleton<GameClient, Lasts::Always> { ... };
#pragma once
#include <optional>

#include "engine/core/Life.hpp"

enum class Lasts { WithSave, Always };

class SaveCompanions {
public:
    static void Add(void (*beginAnew)()) { all.push_back(beginAnew); }
    static void BeginAnew() {
        for (size_t i = 0; i < all.size(); i++) all[i]();  // making one may make others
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
