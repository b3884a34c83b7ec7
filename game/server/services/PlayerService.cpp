#include "game/server/services/PlayerService.hpp"

#include "game/core/GameSetup.hpp"
#include "game/server/GameClient.hpp"

struct PlayerService::TimeReply {
    KEYED("time_seconds", int64_t, timeSeconds);
};

void PlayerService::SetupTimeAndVerify(Action<bool> callback) {
    if (GameSetup::Time().IsSyncedTime()) return callback(true);
    Ref<GameSetup> setup = GameSetup::Instance();
    GameClient::Instance().CreateAndParseGET<TimeReply>(
        setup->ServerUrl() + "get-time", {{"auth_provider", std::to_string(int(setup->buildSetup.gameProviderType))}},
        {this, &PlayerService::HandleTime, std::move(callback)});
}

void PlayerService::HandleTime(Action<bool> callback, GameClientCode code, const TimeReply& reply) {
    if (code != GameClientCode::SUCCESS) return callback(false);
    int64_t time = reply.timeSeconds > 0 ? reply.timeSeconds : GameSetup::Time().NowInSeconds();
    Log::Info("[Time]Time verify success: {}", time);
    GameSetup::Time().Setup(time, true, 86400);
    if (GameSetup::Instance()) GameSetup::Instance()->InvokeTimeNewDay();
    callback(true);
}
