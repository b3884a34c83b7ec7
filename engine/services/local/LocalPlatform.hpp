#pragma once
#include "engine/services/GamesPlatform.hpp"

// On a PC the device itself has an account.
class LocalPlatform : public GamesPlatform {
public:
    bool isRefused = false;
    void SignIn(Action<bool> answer) override;
    bool IsSignedIn() const override { return isSignedIn; }
    std::string UserId() const override;
    std::string UserName() const override;

private:
    void HandleSignedIn(Action<bool> answer);
    bool isSignedIn = false;
};
