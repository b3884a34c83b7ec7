/*
 * Reads the .timing files under Units into one table by UnitType, once, and looks units up in it.
 * A file whose name is no UnitType is logged and left out.
 */
#include "game/combat/CombatTiming.hpp"

#include "engine/core/Content.hpp"
#include "engine/core/Data.hpp"
#include "engine/core/Log.hpp"

const CombatTiming& CombatTiming::Instance() {
    static const CombatTiming timing = [] {
        CombatTiming read;
        for (const std::string& path : Content::List("Units", ".timing")) {
            std::optional<UnitType> type = Parse<UnitType>(path.substr(path.rfind('/') + 1));
            if (type) FromContent(path + ".timing", read.units[*type]);
            else Log::Error("{}.timing: no UnitType has this name", path);
        }
        return read;
    }();
    return timing;
}

const UnitTiming* CombatTiming::Find(UnitType unitType) const {
    auto found = units.find(unitType);
    return found == units.end() ? nullptr : &found->second;
}

const UnitTiming* CombatTiming::Of(const std::string& unit) {
    // "0000_Zedivi" gives "Zedivi". Without an underscore, npos + 1 wraps to 0 and the whole name
    // is parsed.
    std::optional<UnitType> type = Parse<UnitType>(unit.substr(unit.find('_') + 1));
    return type ? Instance().Find(*type) : nullptr;
}
