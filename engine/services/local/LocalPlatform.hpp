#pragma once
#include "engine/services/GamesPlatform.hpp"

// The games service on a PC: the device itself is the account.
class LocalPlatform : public GamesPlatform {
public:
    bool isRefused = false;  // if set, every sign-in fails
    void SignIn(Action<bool> answer) override;
    bool IsSignedIn() const override { return isSignedIn; }
    std::string UserId() const override;
    std::string UserName() const override;

private:
    void HandleSignedIn(Action<bool> answer);
    bool isSignedIn = false;
};
