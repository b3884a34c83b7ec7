// Signs the player in: with the platform's games service, or on the web where remote configuration allows it. Each sign-in ends
// with one of the two events below.
#pragma once
#include "engine/core/Action.hpp"
#include "game/core/platform/LoginUserInfo.hpp"

class GamesPlatform;

class GameLogin {
public:
    static inline Action<const LoginUserInfo&> UserLoginSucceeded;
    static inline Action<> UserLoginFailed;

    static void Login();
    static void LoginGoogleWeb();
    static bool IsInitialized();              // whether the player is signed in to the games service
    static const GamesPlatform* LocalUser();  // gives UserId and UserName; null when nobody is signed in
    static LoginUserInfo GetUserEditor();     // a developer's account, derived from the device
};
