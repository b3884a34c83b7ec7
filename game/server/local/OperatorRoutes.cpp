// The local server's routes for operators. They do not work on the made-up players of the rankings, who have no accounts.
#include <fmt/format.h>

#include <random>

#include "game/server/WireFormat.hpp"
#include "game/server/local/LocalGameServer.hpp"
#include "game/server/local/ServerSeasons.hpp"

// Most handlers find an account by player id or sign-in token and read or change it in the
// server's state, which LocalGameServer stores after the call. They do not check who is calling:
// LocalGameServer refuses paths that start with "op-" unless the operator sent them, so a new
// route here needs that prefix.
static ServerAccount* NamedAccount(RouteCall& call) { return call.state.FindAccount(call.PlayerId().value_or(0)); }

static RouteReply OperatorCleanCache(RouteCall&) { return RouteReply::Success(true); }  // this server has no cache

template <bool isLocked> static RouteReply OperatorSetLock(RouteCall& call) {
    ServerAccount* account = NamedAccount(call);
    if (!account) return GameClientCode::NOT_FOUND;
    account->profile.isLocked = isLocked;
    return RouteReply::Success(true);
}

static RouteReply OperatorGetPlayerId(RouteCall& call) {
    ServerAccount* account = call.state.FindAccount(call.form["auth_token"]);
    return account ? RouteReply::Success(account->profile.playerId) : GameClientCode::NOT_FOUND;
}

static RouteReply OperatorLoadData(RouteCall& call) {
    ServerAccount* account = NamedAccount(call);
    if (!account || call.GetBackup(*account).empty()) return GameClientCode::NOT_FOUND;
    return RouteReply::Success(StoredBackup{"", nullptr, call.GetBackup(*account)});
}

static RouteReply OperatorSaveData(RouteCall& call) {
    StoredBackup backup;
    if (!WireFormat::Read(std::move(call.request.body), backup)) return GameClientCode::DESERIALIZE_DATA_FAIL;
    // An empty text would later read as "no backup", so it is refused.
    if (backup.data.empty()) return GameClientCode::DATA_NULL;
    ServerAccount* account = call.state.FindAccount(backup.authToken);
    if (!account) return GameClientCode::NOT_FOUND;
    // Replaces only the newest backup and leaves the older one as it is. The text is written with
    // the call's other changes.
    call.SetBackup(*account, std::move(backup.data));
    return RouteReply::Success(true);
}

template <EventOnlineType mode> static RouteReply OperatorSetScore(RouteCall& call) {
    ServerAccount* account = NamedAccount(call);
    if (!account) return GameClientCode::NOT_FOUND;
    // Only survival has waves. For the arena, wave is 0, so the check below depends on the score
    // alone.
    std::optional<int> score = call.Count("score"), wave = mode == EventOnlineType::Survival ? call.Count("wave") : 0;
    if (!score || !wave) return GameClientCode::ERROR_PARAM;
    SeasonResult& result = ServerSeasons(call.state, mode).TakePart(*account);
    result.score = *score;
    result.wave = *wave;
    return RouteReply::Success(true);
}

static RouteReply OperatorCreateGiftCode(RouteCall& call) {
    GiftCodeCreateItem gift;
    if (!WireFormat::Read(call.request.body, gift)) return GameClientCode::DESERIALIZE_DATA_FAIL;
    if (gift.Number < 1 || gift.Data.empty() || !gift.CheckReply()) return GameClientCode::ERROR_PARAM;
    // Makes eight hexadecimal digits, padded with zeros: 255 would give 000000FF.
    if (gift.Code.empty()) gift.Code = fmt::format("{:08X}", std::random_device()());
    // Cleared before storing and replying, so the token appears in neither.
    gift.TokenCreate.clear();
    // The key is in lower case, so "Gift1" and "GIFT1" are the same code. The second one gets
    // EXIST, and try_emplace leaves the first unchanged.
    bool isNew = call.state.giftCodes.try_emplace(LowerCase(gift.Code), ServerGiftCode{gift}).second;
    return isNew ? RouteReply::Success(gift) : GameClientCode::EXIST;
}

AT_START(LocalGameServer::Add({
    {"op-clean-cache", OperatorCleanCache},
    {"op-lock-player", OperatorSetLock<true>},
    {"op-unlock-player", OperatorSetLock<false>},
    {"op-get-player-id", OperatorGetPlayerId},
    {"op-load-data-player", OperatorLoadData},
    {"op-save-data-player", OperatorSaveData},
    {"op-update-survival-score-player", OperatorSetScore<EventOnlineType::Survival>},
    {"op-update-arena-score-player", OperatorSetScore<EventOnlineType::Arena>},
    {"op-create-gift-code", OperatorCreateGiftCode},
}));
