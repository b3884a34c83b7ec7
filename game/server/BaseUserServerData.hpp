// A player's profile, as the game server and other players know it.
#pragma once
#include "engine/core/Type.hpp"
#include "game/server/ByteArray.hpp"

class UnitUserData;

struct BaseUserServerData {
    KEYED("auth_token", std::string, authToken);  // gives access to the account; empty for other players, and never shown
    KEYED("player_id", int64_t, playerId);        // assigned by the server
    KEYED("account", std::string, account);
    KEYED("name", std::string, name);
    KEYED("country_code", std::string, countryCode);
    KEYED("icon_index", int, iconIndex);
    KEYED("level", int, level);
    KEYED("power", int, power);
    KEYED("is_locked", bool, isLocked);  // an operator has locked the account
    KEYED("hero_primary", std::shared_ptr<ByteArray>, heroPrimaryData);
    KEYED("hero_secondary", std::shared_ptr<ByteArray>, heroSecondaryData);

    using Hero = std::shared_ptr<UnitUserData>;
    void SetUnitData(const UnitUserData* unitPrimary, const UnitUserData* unitSecondary);  // null: that hero stays unchanged
    // Null if the server has sent no hero, or a damaged or impossible one. The hero's gear is in `equipments`.
    const Hero& HeroPrimary() const;
    const Hero& HeroSecondary() const;
    // The player's one or two heroes, to show or to fight. If one is missing, a hero from this device's save takes its place.
    std::vector<Hero> GetUnits() const;

    // Whether both players look the same in lists: same name, country, avatar, level and power.
    bool HasSameInfo(const BaseUserServerData& other) const;
    void CopyInfo(const BaseUserServerData& from);

    bool CheckReply();  // corrects impossible values; GameClient calls it for each reply

private:
    mutable Hero heroPrimary, heroSecondary;
};

// Whether a number from the server is in a range in which calculations cannot overflow.
inline bool IsPlausibleNumber(int64_t number) { return number >= -1'000'000'000 && number <= 1'000'000'000; }
inline bool IsPlausibleTime(int64_t seconds) { return seconds >= 0 && seconds < 100'000'000'000; }
