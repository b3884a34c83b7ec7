/*
 * Reads the settings once, on the first call of Instance, and keeps them for the whole run; a
 * failed read is logged, and the rules are returned all the same.
 */
#include "game/server/local/ServerRules.hpp"

#include "engine/core/Data.hpp"
#include "engine/core/Log.hpp"
#include "game/core/ContentCheck.hpp"

const ServerRules& ServerRules::Instance() {
    static const ServerRules rules = [] {
        ServerRules read;
        if (!FromContent("Data/LocalServer.txt", read)) Log::Error("Data/LocalServer.txt cannot be read");
        return read;
    }();
    return rules;
}

// Reports values that break calculations elsewhere: survivalMaps is a divisor in
// SurvivalGetConfig, and rivals - 1 is one in MakeRival.
CONTENT_CHECK([] {
    const ServerRules& rules = ServerRules::Instance();
    if (rules.arena.SeasonTime <= 0 || rules.survival.SeasonTime <= 0 || rules.survivalMaps < 1 || rules.rivals < 2)
        Log::Error("Data/LocalServer.txt: seasons need a length, survival a map, and rankings players");
});
