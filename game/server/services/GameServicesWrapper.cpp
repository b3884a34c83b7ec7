/*
 * Connects the platform's sign-in with the player's save. Login stores the caller's callback and
 * either answers at once, for a save that has a token, or starts the platform's sign-in, whose
 * events come back here. On success the token is stored and passed to GameClient before the caller
 * hears of it.
 */
#include "game/server/services/GameServicesWrapper.hpp"

#include "game/combat/GamePlayUtility.hpp"
#include "game/core/GameSetup.hpp"
#include "game/core/analytics/GameAnalytics.hpp"
#include "game/core/platform/GameLogin.hpp"
#include "game/core/text/GameLocalize.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/records/SettingRoammingData.hpp"
#include "game/server/GameClient.hpp"
#include "game/ui/MenuManager.hpp"
#include "game/ui/PanelLoading.hpp"
#include "game/ui/notifications/NotificationManager.hpp"

REGISTER(GameServicesWrapper);

void GameServicesWrapper::OnCreate(Hook) {
    static Ref<GameServicesWrapper> first;
    if (!first) first = this;
    // A second component points the instance back to the first and then destroys its own object,
    // so that one set of login handlers remains.
    SetInstance(*first);
    if (first.Get() != this) Object().Destroy();
}

void GameServicesWrapper::OnEnable(Hook) {
    GameLogin::UserLoginSucceeded += {this, &GameServicesWrapper::OnUserLoginSucceeded};
    GameLogin::UserLoginFailed += {this, &GameServicesWrapper::OnUserLoginFailed};
}

void GameServicesWrapper::OnDisable(Hook) {
    GameLogin::UserLoginSucceeded.Remove(*this);
    GameLogin::UserLoginFailed.Remove(*this);
}

void GameServicesWrapper::Login(Action<bool> callback) {
    loginCallback = std::move(callback);
    // Being signed in to the platform is not enough: a new or wiped save has no token for the game server.
    if (PlayerSave().SettingRoammingData().IsAuthenticated()) InvokeCallbackLogin(true);
    else GameLogin::Login();
}

void GameServicesWrapper::OnUserLoginSucceeded(const LoginUserInfo& info) {
    // The provider's number becomes part of the token: "abc" with provider 2 gives "abc2".
    // Changing this format would give existing players other tokens.
    SetDataLogin(info.authToken + std::to_string(int(GameSetup::Instance()->buildSetup.gameProviderType)), info.userName);
    InvokeCallbackLogin(true);
}

void GameServicesWrapper::SetDataLogin(const std::string& token, const std::string& userName) {
    SettingRoammingData& settings = PlayerSave().SettingRoammingData();
    // The platform's name fills in a missing name but does not replace one that the player has.
    // This must come before SetAuthToken, after which the tokens would be equal.
    if (token != settings.authToken && !userName.empty() && settings.IsNameEmpty()) settings.SetUserName(userName);
    if (!settings.IsAuthenticated()) {  // a save stays bound to its first account
        settings.SetAuthToken(token);
        settings.SaveData(false, false);
        GameAnalytics::SetUserId(token);
        GameAnalytics::EventLogin();
    }
    Ref<GameSetup> setup = GameSetup::Instance();
    // Sends the token of the save, not the one just received. If the save belongs to account A and
    // the player signs in as B, requests still go out for A.
    GameClient::Instance().SetHeaderSync(settings.authToken, setup->buildSetup.gameProviderType, setup->ClientKey());
}

void GameServicesWrapper::InvokeCallbackLogin(bool isSuccess) {
    // Empties the member before the call, so the callback can start another login without its new
    // callback being wiped afterwards.
    std::exchange(loginCallback, {})(isSuccess);
    if (!isSuccess) return Log::Info("User login fail");
    const SettingRoammingData& settings = PlayerSave().SettingRoammingData();
    Log::Info("User logged in successfully id: *** Name: {} Account: {}", settings.UserName(), settings.account);
}

void GamePlayUtility::Login(Action<bool> complete, bool canShowNotiWhenFail) {
    // Without a connection the function ends here, and complete is not called.
    if (!MenuManager::CheckConnect(true)) return;
    auto finish = [](PanelLoading&, PanelLoading::Wait& wait, Action<bool>& complete, bool canShowNotiWhenFail, bool isSuccess) {
        // Ends the loading indicator first, so that it does not cover the toast or whatever
        // complete opens.
        wait.reset();
        if (!isSuccess && canShowNotiWhenFail)
            NotificationManager::Instance()->SetData(
                GameLocalize::GetText(GameSetup::IsAndroid() ? "common/android_error_login" : "common/error"));
        complete(isSuccess);
    };
    PanelLoading& loading = *PanelLoading::Instance();
    GameServicesWrapper::Instance()->Login({loading, finish, loading.ShowMiniLoading(15), complete, canShowNotiWhenFail});
}
