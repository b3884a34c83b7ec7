// State of the local server, apart from backups.
#pragma once
#include "game/server/services/ArenaBattleHistory.hpp"
#include "game/server/services/BackupHead.hpp"
#include "game/server/services/GiftCodeCreateItem.hpp"

// What a player did in one season of one mode.
struct SeasonResult {
    FIELD(int, score);
    FIELD(int, wave);
    FIELD(int, battles);
    FIELD(int, wins);
    FIELD(int, streak);
    FIELD(bool, isClaimed);
};

struct ServerAccount {
    using Results = std::map<int, SeasonResult>;  // by season; only those in which he took part
    using ClaimIds = std::map<std::string, std::string>;
    FIELD(std::string, tokenHash);  // the token itself is not kept
    FIELD(BaseUserServerData, profile);
    FIELD(Results, arena);
    FIELD(Results, survival);
    FIELD(std::vector<ArenaBattleHistory>, history);  // the newest first
    FIELD(BackupHead, backup);
    FIELD(BackupHead, olderBackup);  // the last of another day, or of another save
    FIELD(bool, isOlderLoaded);      // the game goes on from that one, so its next backup keeps the newer one
    FIELD(int64_t, restoreDay);
    FIELD(int, restores);  // on that day
    // What has been handed out and the game has not confirmed, "arena 3" or "gift dusk": asked again, it is handed out again.
    FIELD(ClaimIds, openClaims);

    const std::string& OpenClaim(const std::string& reward);  // answers its id
};

struct ServerGiftCode {
    FIELD(GiftCodeCreateItem, gift);
    FIELD(std::vector<int64_t>, claimedBy);
};

struct ServerState {
    using GiftCodes = std::map<std::string, ServerGiftCode>;  // by code, in lower case
    FIELD(int64_t, firstDay);                                 // when season 1 began
    FIELD(std::vector<ServerAccount>, accounts);
    FIELD(GiftCodes, giftCodes);

    ServerAccount* FindAccount(int64_t playerId);
    ServerAccount* FindAccount(const std::string& authToken);
    ServerAccount& GetOrCreateAccount(const std::string& authToken);
};
