// The local server's routes for profiles, backups and gift codes.
#include "game/core/GameSetup.hpp"
#include "game/server/WireFormat.hpp"
#include "game/server/local/LocalGameServer.hpp"
#include "game/server/local/ServerRules.hpp"
#include "game/server/services/ServerClaims.hpp"

// Takes over the sent player's info and heroes, and nothing else. A body without hero data clears
// the stored heroes, since both fields are assigned as they come.
static RouteReply PlayerUpdateInfo(RouteCall& call) {
    BaseUserServerData sent;
    if (!WireFormat::Read(std::move(call.request.body), sent)) return GameClientCode::DESERIALIZE_DATA_FAIL;
    BaseUserServerData& profile = call.player.profile;
    profile.CopyInfo(sent);
    profile.heroPrimaryData = sent.heroPrimaryData;
    profile.heroSecondaryData = sent.heroSecondaryData;
    return RouteReply::Success(true);
}

static RouteReply PlayerBackup(RouteCall& call) {
    StoredBackup backup;
    if (!WireFormat::Read(std::move(call.request.body), backup)) return GameClientCode::DESERIALIZE_DATA_FAIL;
    if (backup.data.empty()) return GameClientCode::DATA_NULL;
    if (backup.authToken != call.request.headers["auth-token"]) return GameClientCode::FORBIDDEN;  // another player's save
    BackupHead head = backup.head ? *backup.head : BackupHead();
    BackupHead& last = call.player.backup;
    // A backup from another save may replace the stored one only if its head names that backup in
    // replaces, which shows that the player agreed to lose it. The first backup of an account and
    // later ones of the same save pass.
    if (!last.saveId.empty() && last.saveId != head.saveId && last.Id() != head.replaces) return GameClientCode::EXIST;
    // The exchange must stay on the left of the "||": it clears the flag on each backup, while on
    // the right it could be skipped.
    bool isOtherGame = std::exchange(call.player.isOlderLoaded, false) || last.saveId != head.saveId;
    // Compares calendar days, not distances: times 86399 and 86400 lie on days 0 and 1, so the
    // last backup moves to the older slot although one second separates them.
    if (isOtherGame || last.time / 86400 != head.time / 86400) {
        // Must run before the new data is stored below, which overwrites the newest slot.
        call.SetBackup(call.player, call.GetBackup(call.player), true);
        call.player.olderBackup = last;
    }
    last = head;
    call.SetBackup(call.player, std::move(backup.data));
    return RouteReply::Success(true);
}

static RouteReply PlayerGetBackups(RouteCall& call) {
    // The newest comes first: BackupDialogs takes element 0 as the newest and asks about it first.
    BackupHeads heads{call.player.backup, call.player.olderBackup};
    std::erase_if(heads, [](const BackupHead& head) { return head.saveId.empty(); });
    return RouteReply::Success(heads);
}

static RouteReply PlayerRestore(RouteCall& call) {
    ServerAccount& player = call.player;
    const std::string& backupId = call.form["backup_id"];  // empty: the newest backup
    bool isOlder = !backupId.empty() && backupId == player.olderBackup.Id();
    bool isKnown = backupId.empty() || isOlder || backupId == player.backup.Id();
    // Checked before the daily count, so that asking for a backup that is gone does not use up a
    // restore.
    if (!isKnown || call.GetBackup(player, isOlder).empty()) return GameClientCode::NOT_FOUND;
    int64_t today = GameSetup::Time().NowInSeconds() / 86400;
    // Stores today and compares it with the day before the call. On a new day the count starts
    // again; with restoresPerDay 3, the fourth restore of one day is refused.
    if (std::exchange(player.restoreDay, today) != today) player.restores = 0;
    if (player.restores >= ServerRules::Instance().restoresPerDay) return GameClientCode::NOT_ENOUGH_REMAIN;
    player.restores++;
    // PlayerBackup reads this to decide which of the two slots the next backup replaces.
    player.isOlderLoaded = isOlder;
    return RouteReply::Success(StoredBackup{"", nullptr, call.GetBackup(player, isOlder)});
}

static RouteReply PlayerClaimGiftCode(RouteCall& call) {
    if (call.player.profile.isLocked) return GameClientCode::USER_LOCK;
    auto found = call.state.giftCodes.find(LowerCase(call.form["code"]));
    if (found == call.state.giftCodes.end()) return GameClientCode::NOT_EXIST;
    auto& [gift, claimedBy] = found->second;
    const std::string reward = "gift " + found->first;
    // A gift that was sent but not confirmed is sent again without these checks, so a player whose
    // reply was lost still gets it, even after the code has expired or run out.
    if (!call.player.openClaims.contains(reward)) {
        if (GameSetup::Time().NowInSeconds() >= gift.TimeExpired.seconds) return GameClientCode::ERROR_TIME;
        if (std::ranges::count(claimedBy, call.player.profile.playerId)) return GameClientCode::DATA_IS_RECEIVED;
        if (int(claimedBy.size()) >= gift.Number) return GameClientCode::LIMIT_NUMBER;
        claimedBy.push_back(call.player.profile.playerId);
    }
    std::vector<Owed<BaseItemParse>> items;
    // All items of a code carry the same claim id, because OpenClaim returns the existing id for a
    // known reward. Confirming that id closes the whole gift.
    for (const BaseItemParse& item : gift.Data) items.push_back({item, call.player.OpenClaim(reward)});
    return RouteReply::Success(items);
}

// Erasing a claim makes it final: the gift code then answers DATA_IS_RECEIVED, and a season reward
// counts as claimed. Ids without an open claim are ignored, so confirming twice also succeeds.
static RouteReply PlayerConfirmClaims(RouteCall& call) {
    std::vector<std::string> claimIds;
    if (!WireFormat::Read(call.request.body, claimIds)) return GameClientCode::DESERIALIZE_DATA_FAIL;
    std::erase_if(call.player.openClaims, [&](const auto& claim) { return std::ranges::count(claimIds, claim.second) > 0; });
    return RouteReply::Success(true);
}

AT_START(LocalGameServer::Add({
    {"player-update-info-new", PlayerUpdateInfo},
    {"backup-data", PlayerBackup},
    {"get-backups", PlayerGetBackups},
    {"restore-data", PlayerRestore},
    {"claim-gift-code", PlayerClaimGiftCode},
    {"confirm-claims", PlayerConfirmClaims},
}));
