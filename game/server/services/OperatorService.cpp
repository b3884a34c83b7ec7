/*
 * Sends the operator's requests and opens other players' saves. The requests go through Post,
 * which lifts the client's block on requests for the length of one call. A loaded save is parsed,
 * kept from being stored, given to the caller and, if wanted, shown through AnotherSave.
 * SaveDataPlayer sends a save back as a backup.
 */
#include "game/server/services/OperatorService.hpp"

#include "game/records/AnalyticsRoamingData.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/records/SettingRoammingData.hpp"
#include "game/records/saving/AnotherSave.hpp"
#include "game/server/services/ParamBackupData.hpp"

static bool IsOperatorRunning() { return PlayerSave().AnalyticsRoamingData().canShowOperator; }

// Allows requests for this call only. Any other call would send the shown player's data with the operator's token.
template <class T>
void OperatorService::Post(const char* route, GameClient::Param param, ServerCallback<T> callback, bool canShowLoading) {
    GameClient& client = GameClient::Instance();
    bool couldRequest = client.CanRequest();
    // Opens the client for an operator and changes nothing for others. While another player's save
    // is shown, the value goes from false to true and back to false.
    client.SetCanRequest(couldRequest || IsOperatorRunning());
    client.CreateAndParsePOST<T>(route, std::move(param), std::move(callback), canShowLoading);
    // Restores the earlier value instead of setting false, since requests may have been allowed
    // before. This happens without waiting for the reply, so other calls stay blocked in the
    // meantime.
    client.SetCanRequest(couldRequest);
}

void OperatorService::CleanCache(Done callback, bool canShowLoading) {
    Post<bool>("op-clean-cache", {}, callback, canShowLoading);
}

void OperatorService::LockPlayer(const std::string& playerId, Done callback, bool canShowLoading) {
    Post<bool>("op-lock-player", HttpFields{{"player_id", playerId}}, callback, canShowLoading);
}

void OperatorService::UnlockPlayer(const std::string& playerId, Done callback, bool canShowLoading) {
    Post<bool>("op-unlock-player", HttpFields{{"player_id", playerId}}, callback, canShowLoading);
}

void OperatorService::UpdateSurvivalScore(const std::string& playerId, int wave, int score, Done callback, bool canShowLoading) {
    HttpFields form = {{"player_id", playerId}, {"wave", std::to_string(wave)}, {"score", std::to_string(score)}};
    Post<bool>("op-update-survival-score-player", form, callback, canShowLoading);
}

void OperatorService::UpdateArenaScore(const std::string& playerId, int score, Done callback, bool canShowLoading) {
    HttpFields form = {{"player_id", playerId}, {"score", std::to_string(score)}};
    Post<bool>("op-update-arena-score-player", form, callback, canShowLoading);
}

void OperatorService::GetPlayerId(const std::string& authToken, ServerCallback<int64_t> callback, bool canShowLoading) {
    Post<int64_t>("op-get-player-id", HttpFields{{"auth_token", authToken}}, callback, canShowLoading);
}

void OperatorService::CreateGiftCode(BaseRoamingData& userData, const GiftCodeCreateItem& data, ServerCallback<GiftCode> callback,
                                     bool canShowLoading) {
    // Refuses a save without a token or a code without items on the device. The callback then runs
    // before this function returns.
    if (!userData.SettingRoammingData().IsAuthenticated() || data.Data.empty())
        return callback(GameClientCode::FORBIDDEN, nullptr);
    Post<GiftCode>("op-create-gift-code", WireFormat::Body(data), callback, canShowLoading);
}

// ---- other players' saves

void OperatorService::LoadDataPlayer(const std::string& playerId, bool canReload, ServerCallback<SaveRoot> callback,
                                     bool canShowLoading) {
    Post<std::shared_ptr<ParamBackupData>>("op-load-data-player", HttpFields{{"player_id", playerId}},
                                           {this, &OperatorService::HandleLoaded, canReload, callback}, canShowLoading);
}

void OperatorService::HandleLoaded(bool canReload, const ServerCallback<SaveRoot>& callback, GameClientCode code,
                                   const std::shared_ptr<ParamBackupData>& backup) {
    // Without a callback the backup is not parsed, and so not shown either. The save can be null
    // even with SUCCESS, if the reply held no backup, so callers must check it as well as the
    // code.
    SaveRoot root = callback && IsSuccess(code) && backup ? backup->ParseSave() : nullptr;
    // Does not call RefreshData on this save, since that would change the running game.
    if (root) root->DisableSaveData(false);
    // The caller gets the save before the view switches to it, so the callback still runs with the
    // previous state of the game.
    callback(code, root);
    if (canReload && root) AnotherSave::View(root);
}

void OperatorService::SaveDataPlayer(BaseRoamingData& userData, Done callback, bool canShowLoading) {
    // A save without a token is refused with FORBIDDEN, and no request is sent.
    if (!userData.SettingRoammingData().IsAuthenticated()) return callback(GameClientCode::FORBIDDEN, false);
    Post<bool>("op-save-data-player", WireFormat::Body(ParamBackupData::Of(userData)), callback, canShowLoading);
}
