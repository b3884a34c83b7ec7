// A player's profile, as the game server and other players know it.
#pragma once
#include "engine/core/Type.hpp"
#include "game/server/ByteArray.hpp"

class UnitUserData;

struct BaseUserServerData {
    KEYED("auth_token", std::string, authToken);  // opens the account: kept for the player only, and shown nowhere
    KEYED("player_id", int64_t, playerId);        // given by the server
    KEYED("account", std::string, account);
    KEYED("name", std::string, name);
    KEYED("country_code", std::string, countryCode);
    KEYED("icon_index", int, iconIndex);
    KEYED("level", int, level);
    KEYED("power", int, power);
    KEYED("is_locked", bool, isLocked);
    KEYED("hero_primary", std::shared_ptr<ByteArray>, heroPrimaryData);
    KEYED("hero_secondary", std::shared_ptr<ByteArray>, heroSecondaryData);

    using Hero = std::shared_ptr<UnitUserData>;
    void SetUnitData(const UnitUserData* unitPrimary, const UnitUserData* unitSecondary);  // null leaves that payload as it is
    // Null without a payload, and for one that is damaged or holds a hero that cannot exist. Gear is in its equipments.
    const Hero& HeroPrimary() const;
    const Hero& HeroSecondary() const;
    // The heroes to show or fight with; the player's own fill empty places. One only, if the player has no second either.
    std::vector<Hero> GetUnits() const;

    // What lists show of a player: name, country, avatar, level and power.
    bool HasSameInfo(const BaseUserServerData& other) const;
    void CopyInfo(const BaseUserServerData& from);

    bool CheckReply();

private:
    mutable Hero heroPrimary, heroSecondary;
};

// Whether a count or score from the server leaves room to add to it and subtract from it.
inline bool IsPlausibleNumber(int64_t number) { return number >= -1'000'000'000 && number <= 1'000'000'000; }
inline bool IsPlausibleTime(int64_t seconds) { return seconds >= 0 && seconds < 100'000'000'000; }
