/*
 * Talks to the game server about the clock, gift codes, the player's profile and backups of the
 * save. A request binds the caller's callback to a handler, which looks at the reply before the
 * callback gets the result. Backups pass through two slots: BackupData fills `pending`, SendBackup
 * moves it to `running` and works on it in one or more ticks, and HandleBackup empties `running`
 * and starts what has gathered in `pending` meanwhile. AutoBackupData feeds the same path, but
 * holds itself back by time.
 */
#include "game/server/services/PlayerService.hpp"

#include "engine/services/Device.hpp"
#include "engine/services/Later.hpp"
#include "engine/services/Sha256.hpp"
#include "game/config/BaseData.hpp"
#include "game/config/ConfigConstants.hpp"
#include "game/config/LanguageTable.hpp"
#include "game/core/GameSetup.hpp"
#include "game/items/DataUtility.hpp"
#include "game/records/AnalyticsRoamingData.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/records/SettingRoammingData.hpp"
#include "game/records/modes/CampaignRoamingData.hpp"
#include "game/server/GameClient.hpp"
#include "game/server/IsoTime.hpp"
#include "game/server/services/ArenaService.hpp"
#include "game/server/services/BackupOrigin.hpp"
#include "game/server/services/BaseItemParse.hpp"
#include "game/server/services/DataParseCheckVersion.hpp"
#include "game/server/services/ParamBackupData.hpp"
#include "game/server/services/ServerClaims.hpp"
#include "game/server/services/SurvivalService.hpp"

static constexpr double secondsBetweenAutoBackups = 60;

static SettingRoammingData& PlayerSettings() { return PlayerSave().SettingRoammingData(); }

// ---- the clock

void PlayerService::SetupTimeAndVerify(Action<bool> callback) {
    // Once the clock is synced, no request is sent and the callback runs before this method
    // returns.
    if (GameSetup::Time().IsSyncedTime()) return callback(true);
    HttpFields query = {{"auth_provider", std::to_string(int(GameSetup::Instance()->buildSetup.gameProviderType))}};
    GameClient::Instance().CreateAndParseGET<std::shared_ptr<DataParseCheckVersion>>(
        "get-time", query, {this, &PlayerService::HandleTime, callback}, false);
}

void PlayerService::HandleTime(const Action<bool>& callback, GameClientCode code,
                               const std::shared_ptr<DataParseCheckVersion>& data) {
    // The clock is set before the callback runs, so the callback can already use the new time.
    if (IsSuccess(code) && data) VerifyTime(*data);
    callback(IsSuccess(code) && data);
}

void PlayerService::VerifyTime(const DataParseCheckVersion& data) {
    // A time of 0 counts as missing. The clock is then set up with the time that it shows now.
    int64_t time = data.timeSeconds != 0 ? data.timeSeconds : GameSetup::Time().NowInSeconds();
    Log::Info("[Time]Time verify success: {}", IsoTime{time}.ToText());
    GameSetup::Time().Setup(time, true, ConfigConstants::TimeOfDaySeconds);

    SettingRoammingData& settings = PlayerSettings();
    // The country is chosen only while none is stored, so a later reply with another language does
    // not change it.
    if (!settings.countryCode.empty()) return;
    std::string language = data.languageCode.empty() ? Device::LanguageCode() : data.languageCode;
    settings.countryCode = BaseData::Instance().LanguageData().GetCountryCode(language);
    settings.SaveData(false, false);
}

// ---- gift codes

void PlayerService::ClaimGiftCode(const std::string& giftCode, const std::string& account, ServerCallback<Items> callback) {
    if (!PlayerSettings().IsAuthenticated()) return callback(GameClientCode::REQUIRE_AUTHENTICATION, {});
    GameClient::Instance().CreateAndParsePOST<std::shared_ptr<OwedItems>>("claim-gift-code",
                                                                          HttpFields{{"code", giftCode}, {"account", account}},
                                                                          {this, &PlayerService::HandleGift, callback}, true);
}

void PlayerService::HandleGift(const ServerCallback<Items>& callback, GameClientCode code,
                               const std::shared_ptr<OwedItems>& items) {
    // A successful reply without a list is turned into an error. After a failed request the
    // missing list becomes an empty one, and Settle still runs with the failure code.
    if (IsSuccess(code) && !items) return callback(GameClientCode::ERROR_PARAM, {});
    // The lambda refers to `callback` without copying it, so it must not be kept after this method
    // returns.
    ServerClaims::Settle(code, items ? *items : OwedItems(), [&](GameClientCode settled, const std::vector<BaseItemParse>& due) {
        callback(settled, BaseItemParse::GetBaseItems(due));
    });
}

// ---- the profile

void PlayerService::UpdateInfo(ServerCallback<bool> callback, bool canShowLoading, const BaseUserServerData* dataFake) {
    BaseRoamingData& save = PlayerSave();
    if (!PlayerSettings().IsAuthenticated()) return callback(GameClientCode::REQUIRE_AUTHENTICATION, false);
    if (save.AnalyticsRoamingData().isAccountTest) return callback(GameClientCode::FORBIDDEN, false);
    // The handler gets the same object that was sent. If the save changes before the reply, the
    // caches still receive the profile that the server accepted.
    auto profile = std::make_shared<BaseUserServerData>(dataFake ? *dataFake : save.GetServerUserData());
    GameClient::Instance().CreateAndParsePOST<bool>("player-update-info-new", WireFormat::Body(*profile),
                                                    {this, &PlayerService::HandleInfo, profile, callback}, canShowLoading);
}

void PlayerService::HandleInfo(const std::shared_ptr<BaseUserServerData>& profile, const ServerCallback<bool>& callback,
                               GameClientCode code, bool data) {
    // After a failure the cached records keep their old profile, as the server does not have the
    // new one for certain.
    if (IsSuccess(code)) {
        SurvivalService::Instance().UpdatePlayerInfo(*profile);
        ArenaService::Instance().UpdatePlayerInfo(*profile);
    }
    callback(code, data);
}

std::string PlayerService::PublicId() {
    return PlayerSettings().IsAuthenticated() ? std::to_string(PublicIdOf(PlayerSettings().authToken)) : "";
}

// Reads the first eight bytes of the hash as one big number and maps it to the range
// 100'000'000'000 to 999'999'999'999. For example, 900'000'000'005 leaves the remainder 5 and
// gives 100'000'000'005. The same token gives the same id each time, so a change to the prefix,
// the hash or the range would give existing players new ids.
int64_t PlayerService::PublicIdOf(const std::string& authToken) {
    constexpr uint64_t least = 100'000'000'000;  // ids have twelve digits
    uint64_t number = 0;
    // The byte must be unsigned: a negative char would be widened with ones and overwrite the
    // bytes already collected.
    for (unsigned char byte : Sha256("player id\n" + authToken).substr(0, 8)) number = number << 8 | byte;
    return int64_t(least + number % (9 * least));
}

// ---- backups

void PlayerService::BackupData(SaveRoot userData, ServerCallback<bool> callback, bool canShowLoading) {
    // Looks at the given save, which need not be the running one. It must not be null.
    if (!userData->SettingRoammingData().IsAuthenticated()) return callback(GameClientCode::FORBIDDEN, false);
    // Refuses the backup now and not when its turn comes: while requests are not allowed, the save may be another player's.
    if (!GameClient::Instance().CanRequest()) return callback(GameClientCode::SERVER_MAINTAIN, false);
    // A waiting save is replaced by the newer one, but its callback stays in the list. If B and C
    // arrive while A is being sent, B is never uploaded, and the callbacks of both get the result
    // of C.
    pending.userData = std::move(userData);
    pending.callbacks.push_back(std::move(callback));
    // One caller that wants the loading indicator is enough to show it for the merged backup.
    pending.canShowLoading |= canShowLoading;
    SendBackup();
}

// The same text as WireFormat::Body(backup), but made without copying the save, which takes a millisecond if it is large.
// Base64 needs no escapes, so the save is encoded straight into the body.
static std::string BackupBody(const ParamBackupData& backup) {
    constexpr size_t bytesOfPart = 3 * 4096;  // a multiple of 3 needs no padding
    std::string_view bytes = backup.Data->bytes;
    // Copies only the pointer to the bytes. The next line gives the copy an empty array of its
    // own, so the caller's backup keeps its data.
    ParamBackupData withoutSave = backup;
    withoutSave.Data = std::make_shared<ByteArray>();
    std::string envelope = WireFormat::Body(withoutSave);
    size_t closingQuote = envelope.rfind('"');  // position of the quote that ends `data`, the last member

    std::string body;
    // Base64 makes four characters of each group of three bytes, and a last incomplete group
    // counts as full: 4 bytes need (4 + 2) / 3 * 4 = 8. With the exact size reserved, the body is
    // not moved while it grows.
    body.reserve(envelope.size() + (bytes.size() + 2) / 3 * 4);
    body.append(envelope, 0, closingQuote);
    // Each full part of 12,288 bytes becomes 16,384 characters. Only the last part may end in
    // padding, so the joined parts equal the encoding of the whole save.
    for (size_t at = 0; at < bytes.size(); at += bytesOfPart) body += Base64(bytes.substr(at, bytesOfPart));
    body.append(envelope, closingQuote);
    return body;
}

// Runs the next step of a backup: at once for a small save, in a later tick for a large one.
static void ContinueBackup(PlayerService& service, size_t saveSize, Action<> step) {
    constexpr size_t mostBytesOfOneTick = 128 << 10;
    if (saveSize <= mostBytesOfOneTick) return step();
    // Deferred twice, since a call deferred early in a tick still runs in the same tick.
    CallLater(0, {service, [](PlayerService&, const Action<>& next) { CallLater(0, next); }, std::move(step)});
}

// Works in three steps: writes the save as JSON, packs it, and posts it. Only the first one reads the save.
void PlayerService::SendBackup() {
    // Both BackupData and HandleBackup call this, so it must do nothing while a backup runs or
    // when none waits.
    if (running.userData || !pending.userData) return;
    // Leaves `pending` empty, so that requests made during the following steps gather there for
    // the next backup.
    running = std::exchange(pending, {});
    // Being static, it can be used inside `pack` without a capture.
    static constexpr auto post = [](PlayerService& self, const ParamBackupData& backup) {
        GameClient::Instance().CreateAndParsePOST<bool>("backup-data", BackupBody(backup), {self, &PlayerService::HandleBackup},
                                                        self.running.canShowLoading);
    };
    // The JSON comes by shared pointer, so that a deferred step does not copy the whole text. The
    // size of the JSON, not of the packed bytes, decides whether posting waits for another tick.
    auto pack = [](PlayerService& self, ParamBackupData& backup, const std::shared_ptr<std::string>& json) {
        backup.Data = std::make_shared<ByteArray>(DataUtility::ObjectToByteArray(*json));
        ContinueBackup(self, json->size(), {self, post, backup});
    };
    // Token, head and JSON are all taken in this call, so they describe the same state of the
    // save, even if the game changes it before the later steps run.
    ParamBackupData backup;
    backup.AuthToken = running.userData->SettingRoammingData().authToken;
    backup.Head = std::make_shared<BackupHead>(BackupHead::Of(*running.userData));
    // Read when the backup starts and not when it was requested, so a backup that had to wait uses
    // the origin as it is after the previous one has finished.
    BackupOrigin origin = BackupOrigin::Get();
    backup.Head->saveId = origin.saveId;
    backup.Head->replaces = origin.replaces;
    auto json = std::make_shared<std::string>(running.userData->GetDataJson());
    ContinueBackup(*this, json->size(), {this, pack, backup, json});
}

void PlayerService::HandleBackup(GameClientCode code, bool data) {
    // `running` is emptied before the callbacks run, so a callback may call BackupData, which then
    // starts at once. The list being looped over is a local one and cannot change meanwhile. A
    // failed backup is not repeated here; its callbacks get the code.
    Backup finished = std::exchange(running, {});
    for (const ServerCallback<bool>& callback : finished.callbacks) callback(code, data);
    SendBackup();
}

// Stages count only in the current chapter and in normal mode. If RequireMapBackup were 3, chapter
// 0 would need stage 3, while any other chapter passes even with no stage won.
bool PlayerService::HasProgressToBackUp() {
    MapUserData& chapter = PlayerSave().CampaignRoamingData().GetChapterCurrent();
    int stage = chapter.GetOrCreateChapterMode(ChapterMode::Normal).GetMaxStageComplete();
    return stage >= ConfigConstants::Instance().RequireMapBackup || chapter.id != 0;
}

void PlayerService::AutoBackupData() {
    auto backUp = [](PlayerService& self) {
        // The conditions are checked in the deferred call, so they apply to the moment when the
        // backup would start.
        if (self.timeCanAutoBackup > Clock::real || !PlayerSettings().IsAuthenticated()) return;
        if (!GameSetup::Time().IsSyncedTime() || !HasProgressToBackUp()) return;
        self.BackupData(BaseRoamingData::Instance(), {self, &PlayerService::HandleAutoBackup}, false);
    };
    // Waits for a later tick: this one has just written the save, and would take twice as long with the backup.
    CallLater(Clock::tickLength / 2, {this, backUp});
}

// The minute runs from the reply: one that arrives at 100 allows the next backup at 160. After
// other failures the time stays as it was, so the next AutoBackupData may try again immediately.
void PlayerService::HandleAutoBackup(GameClientCode code, bool) {
    // Also waits after EXIST: the server refuses backups until the player has decided which save to keep.
    if (IsSuccess(code) || code == GameClientCode::EXIST) timeCanAutoBackup = Clock::real + secondsBetweenAutoBackups;
}

void PlayerService::GetBackups(ServerCallback<BackupHeads> callback, bool canShowLoading) {
    auto handle = [](PlayerService&, const ServerCallback<BackupHeads>& callback, GameClientCode code,
                     const BackupHeads& backups) {
        // Without an answer and without a known route, the caller gets NOT_IMPLEMENT and can tell
        // this case from other failures.
        bool isUnknown = !IsAnswered(code) && !GameClient::Instance().HasRoute("get-backups");
        callback(isUnknown ? GameClientCode::NOT_IMPLEMENT : code, backups);
    };
    GameClient::Instance().CreateAndParsePOST<BackupHeads>("get-backups", {}, {this, handle, callback}, canShowLoading);
}

void PlayerService::RestoreData(ServerCallback<SaveRoot> callback, bool canShowLoading, const std::string& backupId) {
    GameClient::Param param;
    if (!backupId.empty()) param = HttpFields{{"backup_id", backupId}};
    GameClient::Instance().CreateAndParsePOST<std::shared_ptr<ParamBackupData>>(
        "restore-data", param, {this, &PlayerService::HandleRestore, callback}, canShowLoading);
}

void PlayerService::HandleRestore(const ServerCallback<SaveRoot>& callback, GameClientCode code,
                                  const std::shared_ptr<ParamBackupData>& backup) {
    // A successful code can still come with a null save, when the reply has no backup or its data
    // cannot be parsed. Callers must check the pointer, too.
    callback(code, IsSuccess(code) && backup ? backup->ParseSave() : nullptr);
}
