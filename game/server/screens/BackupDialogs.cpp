#include "game/server/screens/BackupDialogs.hpp"

#include "engine/services/local/LocalServer.hpp"
#include "game/combat/GamePlayUtility.hpp"
#include "game/core/GameSetup.hpp"
#include "game/core/text/GameLocalize.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/records/saving/AnotherSave.hpp"
#include "game/server/services/BackupOrigin.hpp"
#include "game/ui/MenuManager.hpp"
#include "game/ui/PanelLoading.hpp"

static void ShowToast(const std::string& term) { MenuManager::Instance()->ShowNotification(GameLocalize::GetText(term)); }

// Whether the built-in server is used. It keeps backups on this machine, and the dialogs tell the player so.
static bool IsServerHere() { return GameSetup::Instance()->ServerUrl() == LocalServer::Start(); }

// Describes both saves above the question. The running save's date is left out: it is always today, and would mislead.
static std::string CompareWith(const BackupHead& backup, const char* question) {
    std::string running = BackupHead::Of(PlayerSave()).DescribeProgress();
    return GameLocalize::GetTextFormat("setting/backup_compare", {backup.Describe(), running}) + "\n\n" +
        GameLocalize::GetText(question);
}

// Shows the loading indicator until the answer arrives. If the player has left the screen by then, the answer is dropped.
template <class T> static ServerCallback<T> FromHere(Action<GameClientCode, const T&> handle) {
    auto answer = [](Component&, PanelLoading::Wait& wait, const Action<GameClientCode, const T&>& handle, GameClientCode code,
                     const T& value) {
        wait.reset();
        handle(code, value);
    };
    return {MenuManager::Instance()->Here(), answer, PanelLoading::Instance()->ShowMiniLoading(15), std::move(handle)};
}

static void FindBackups(Action<GameClientCode, const BackupHeads&> handle) {
    PlayerService::Instance().GetBackups(FromHere<BackupHeads>(std::move(handle)), true);
}

// Runs the next step once the player has agreed and is signed in.
static void AskAndSignIn(const char* title, const char* question, Action<> next) {
    if (!MenuManager::CheckConnect(true)) return;
    auto signIn = [](BackupDialogs&, const Action<>& next) {
        auto handle = [](Component&, const Action<>& next, bool isSignedIn) {
            if (isSignedIn) next();
        };
        GamePlayUtility::Login(Answer<bool>(MenuManager::Instance()->Here(), handle, next), true);
    };
    MenuManager::Instance()->ShowPopupYesNo(GameLocalize::GetText(title), GameLocalize::GetText(question),
                                            {BackupDialogs::Instance(), signIn, std::move(next)});
}

// ---- backup

void BackupDialogs::AskToBackUp() {
    AskAndSignIn("setting/backup", IsServerHere() ? "setting/require_backup_here" : "setting/require_backup",
                 {this, &BackupDialogs::BackUp});
}

void BackupDialogs::BackUp() {
    PlayerService::Instance().BackupData(BaseRoamingData::Instance(), FromHere<bool>({this, &BackupDialogs::HandleBackup}), true);
}

void BackupDialogs::HandleBackup(GameClientCode code, bool) {
    if (code == GameClientCode::EXIST) return FindBackups({this, &BackupDialogs::HandleRefusal});
    if (!IsSuccess(code)) return ShowToast("common/error");
    ShowToast(IsServerHere() ? "setting/backup_finish_here" : "setting/backup_finish");
}

void BackupDialogs::HandleRefusal(GameClientCode code, const BackupHeads& backups) {
    if (!IsSuccess(code) || backups.empty()) return ShowToast("common/error");
    MenuManager::Instance()->ShowPopupYesNoTitle(CompareWith(backups[0], "setting/replace_backup"),
                                                 {this, &BackupDialogs::Replace, backups[0]}, {},
                                                 GameLocalize::GetText("setting/backup"));
}

void BackupDialogs::Replace(const BackupHead& backup) {
    BackupOrigin::AllowToReplace(backup);
    BackUp();
}

// ---- restore

void BackupDialogs::AskToRestore() {
    auto findAll = [](BackupDialogs& self) { FindBackups({self, &BackupDialogs::ChooseBackup}); };
    AskAndSignIn("setting/restore", IsServerHere() ? "setting/require_restore_here" : "setting/require_restore", {this, findAll});
}

void BackupDialogs::ChooseBackup(GameClientCode code, const BackupHeads& backups) {
    if (code == GameClientCode::SERVER_MAINTAIN) return ShowToast("common/error");
    if (backups.empty()) return Restore({}, 0);  // an older server sends no list, but may keep a single backup
    AskForEach(backups, 0);                      // asks even if there is only one, since it may be days old
}

void BackupDialogs::AskForEach(const BackupHeads& backups, int index) {
    if (index >= int(backups.size())) return;
    // The second question has other words: after a "No", the same words would look as if the game had ignored the answer.
    const char* question = index == 0 ? "setting/choose_backup" : "setting/choose_older_backup";
    MenuManager::Instance()->ShowPopupYesNoTitle(GameLocalize::GetTextFormat(question, {backups[size_t(index)].Describe()}),
                                                 {this, &BackupDialogs::Restore, backups, index},
                                                 {this, &BackupDialogs::AskForEach, backups, index + 1},
                                                 GameLocalize::GetText("setting/restore"));
}

void BackupDialogs::Restore(const BackupHeads& backups, int index) {
    std::string id = backups.empty() ? "" : backups[size_t(index)].Id();
    PlayerService::Instance().RestoreData(FromHere<PlayerService::SaveRoot>({this, &BackupDialogs::HandleRestore, backups}), true,
                                          id);
}

void BackupDialogs::HandleRestore(const BackupHeads& backups, GameClientCode code, const PlayerService::SaveRoot& root) {
    if (code == GameClientCode::NOT_FOUND && !backups.empty()) return FindBackups({this, &BackupDialogs::AskAgain, backups});
    if (code == GameClientCode::NOT_ENOUGH_REMAIN) return ShowToast("setting/reached_number_today");
    if (!root) return ShowToast(IsSuccess(code) || code == GameClientCode::NOT_FOUND ? "setting/data_empty" : "common/error");
    AnotherSave::Adopt(root);
    // Only now: Adopt has stored the restored save. If the game crashed before that, the player's old save must not replace this
    // backup.
    if (!backups.empty()) BackupOrigin::AllowToReplace(backups[0]);
    isNewestUnknown = backups.empty();
    isRestored = true;
}

// Called when the chosen backup no longer exists, because a newer one has replaced it meanwhile.
void BackupDialogs::AskAgain(const BackupHeads& before, GameClientCode code, const BackupHeads& backups) {
    if (!IsSuccess(code)) return ShowToast("common/error");
    if (backups == before || backups.empty()) return ShowToast("setting/data_empty");
    ShowToast("setting/backup_replaced");
    AskForEach(backups, 0);
}

// ---- the offer

void BackupDialogs::OfferBackup(const BackupHeads& backups) {
    const BackupHead& newest = backups[0];
    if (std::exchange(isNewestUnknown, false)) return BackupOrigin::AllowToReplace(newest);
    BackupOrigin origin = BackupOrigin::Get();
    if (origin.IsOwn(newest) || origin.declined == newest.saveId) return;
    auto decline = [](BackupDialogs&, const BackupHead& backup) {
        BackupOrigin::Decline(backup);
        MenuManager::Instance()->ShowPopupInfo(GameLocalize::GetText("setting/backup_declined"));
    };
    MenuManager::Instance()->ShowPopupYesNoTitle(CompareWith(newest, "setting/use_backup"),
                                                 {this, &BackupDialogs::Restore, backups, 0}, {this, decline, newest},
                                                 GameLocalize::GetText("setting/restore"));
}
