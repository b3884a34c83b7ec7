// Signs in to the platform and gets the player's token for the game server. Screens call GamePlayUtility::Login, which adds the
// loading indicator and the toasts.
#pragma once
#include "game/core/SceneSingleton.hpp"

struct LoginUserInfo;

struct COMPONENT_BASE(GameServicesWrapper, SceneSingleton<GameServicesWrapper>) {
    void Login(Action<bool> callback);  // only the latest caller is called back

    void OnCreate(Hook) override;
    void OnEnable(Hook) override;
    void OnDisable(Hook) override;

private:
    void OnUserLoginSucceeded(const LoginUserInfo& info);
    void OnUserLoginFailed() { InvokeCallbackLogin(false); }
    static void SetDataLogin(const std::string& token, const std::string& userName);
    void InvokeCallbackLogin(bool isSuccess);

    Action<bool> loginCallback;
};
