// Turns a sign-in with the platform into the token by which the game server knows the player. Screens use
// GamePlayUtility::Login, which adds the loading indicator and the toasts.
#pragma once
#include "game/core/SceneSingleton.hpp"

struct LoginUserInfo;

struct COMPONENT_BASE(GameServicesWrapper, SceneSingleton<GameServicesWrapper>) {
    void Login(Action<bool> callback);  // one caller waits at a time: a later one takes its place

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
