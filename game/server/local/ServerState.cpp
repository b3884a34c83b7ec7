/*
 * Finds and creates accounts, and hands out claim ids. A request's token leads to its account
 * through the token's hash, and GetOrCreateAccount appends an account only when no hash matches.
 * The pointers and references returned lead into the accounts vector, so creating an account can
 * invalidate earlier ones.
 */
#include "game/server/local/ServerState.hpp"

#include "engine/services/RandomId.hpp"
#include "engine/services/Sha256.hpp"
#include "game/server/services/PlayerService.hpp"

static std::string HashOfToken(const std::string& authToken) { return Base64(Sha256(authToken)); }

const std::string& ServerAccount::OpenClaim(const std::string& reward) {
    // Adds an empty id if the reward has no open claim, which marks it as new. Later calls find
    // the id filled and return it unchanged.
    std::string& id = openClaims[reward];
    if (id.empty()) id = RandomId();
    return id;
}

ServerAccount* ServerState::FindAccount(int64_t playerId) {
    auto found = std::ranges::find(accounts, playerId, [](const ServerAccount& account) { return account.profile.playerId; });
    return found == accounts.end() ? nullptr : &*found;
}

ServerAccount* ServerState::FindAccount(const std::string& authToken) {
    auto found = std::ranges::find(accounts, HashOfToken(authToken), &ServerAccount::tokenHash);
    return found == accounts.end() ? nullptr : &*found;
}

ServerAccount& ServerState::GetOrCreateAccount(const std::string& authToken) {
    if (ServerAccount* known = FindAccount(authToken)) return *known;
    ServerAccount& account = accounts.emplace_back();
    account.tokenHash = HashOfToken(authToken);
    account.profile.playerId = PlayerService::PublicIdOf(authToken);
    account.profile.name = "Player";  // used until the game uploads the player's profile, which it never does for test accounts
    return account;
}
