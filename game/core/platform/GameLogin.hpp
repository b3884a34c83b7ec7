// Signs the player in: with the system's games service, or on the web where remote configuration allows it. Each sign-in
// ends in one of the two events.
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
    static bool IsInitialized();              // somebody is signed in to the games service
    static const GamesPlatform* LocalUser();  // for UserId and UserName; null when nobody is signed in
    static LoginUserInfo GetUserEditor();     // a developer's account, made from the device
};
