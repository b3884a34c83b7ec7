/*
 * Tries the platform's games service first, then the web sign-in if remote configuration permits
 * it, and reports the outcome through UserLoginSucceeded or UserLoginFailed. The result may arrive
 * in a callback, so callers should subscribe before they call Login.
 */
#include "game/core/platform/GameLogin.hpp"

#include "engine/core/Log.hpp"
#include "engine/services/Device.hpp"
#include "engine/services/Services.hpp"
#include "game/core/GameSetup.hpp"
#include "game/core/platform/GameRemoteConfig.hpp"

bool GameLogin::IsInitialized() { return Services::platform && Services::platform->IsSignedIn(); }

const GamesPlatform* GameLogin::LocalUser() { return IsInitialized() ? &*Services::platform : nullptr; }

LoginUserInfo GameLogin::GetUserEditor() {
    return {Device::Secret() + GameSetup::Instance()->extensionEditorAuthToken, Device::Name(), Device::Name()};
}

void GameLogin::Login() {
    auto process = [](bool isSuccess) {
        // Reads the platform without a null check: true can come only from the platform's own
        // SignIn. The games service supplies no account, hence the empty last field.
        if (isSuccess) UserLoginSucceeded({Services::platform->UserId(), Services::platform->UserName(), ""});
        else if (GameRemoteConfig::Instance().GetValue("can_login_google", false)) LoginGoogleWeb();
        else UserLoginFailed();
    };
    if (Services::platform) Services::platform->SignIn(process);
    else process(false);
}

void GameLogin::LoginGoogleWeb() {
    Log::Warning("Login Google Web");
    if (!Services::webSignIn) return UserLoginFailed();
    Services::webSignIn->SignIn(GameSetup::Instance()->WebClientId(), [](const std::string& error, const WebAccount& account) {
        if (!error.empty()) return UserLoginFailed();
        Log::Warning("Login web id: ***");  // hidden, since the id is the player's auth token
        UserLoginSucceeded({account.subject, account.name, account.email});
    });
}
