// State of the local server, apart from backups.
#pragma once
#include "game/server/services/ArenaBattleHistory.hpp"
#include "game/server/services/BackupHead.hpp"
#include "game/server/services/GiftCodeCreateItem.hpp"

// A player's result in one season of one mode.
struct SeasonResult {
    FIELD(int, score);
    FIELD(int, wave);
    FIELD(int, battles);
    FIELD(int, wins);
    FIELD(int, streak);
    FIELD(bool, isClaimed);
    FIELD(int, place);  // in the final ranking, from 1; 0 if it is not known yet
};

struct ServerAccount {
    using Results = std::map<int, SeasonResult>;  // results by season; only seasons in which the player took part
    using ClaimIds = std::map<std::string, std::string>;
    FIELD(std::string, tokenHash);  // hash of the token, which itself is not stored
    FIELD(BaseUserServerData, profile);
    FIELD(Results, arena);
    FIELD(Results, survival);
    FIELD(std::vector<ArenaBattleHistory>, history);  // the player's battles, newest first
    FIELD(BackupHead, backup);
    FIELD(BackupHead, olderBackup);  // the latest backup from an earlier day or from another save
    // Whether the last restore used olderBackup. If so, the next backup replaces the older one, and the newer one is kept.
    FIELD(bool, isOlderLoaded);
    FIELD(int64_t, restoreDay);
    FIELD(int, restores);  // number of restores on restoreDay, the day of the last restore
    // Claim ids of the rewards that were sent, but not yet confirmed by the game. The keys are names such as "arena 3" or
    // "gift dusk". These rewards are sent again on request.
    FIELD(ClaimIds, openClaims);

    const std::string& OpenClaim(const std::string& reward);  // returns the id of the reward's open claim, or of a new one
};

struct ServerGiftCode {
    FIELD(GiftCodeCreateItem, gift);
    FIELD(std::vector<int64_t>, claimedBy);
};

struct ServerState {
    using GiftCodes = std::map<std::string, ServerGiftCode>;  // gift codes by their text in lower case
    FIELD(int64_t, firstDay);                                 // start of season 1, in seconds
    FIELD(std::vector<ServerAccount>, accounts);
    FIELD(GiftCodes, giftCodes);

    ServerAccount* FindAccount(int64_t playerId);
    ServerAccount* FindAccount(const std::string& authToken);
    ServerAccount& GetOrCreateAccount(const std::string& authToken);
};
