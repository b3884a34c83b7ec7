#pragma once
#include "engine/services/WebSignIn.hpp"

class LocalWebSignIn : public WebSignIn {
public:
    std::string error;  // when there is one, every sign-in fails with it
    void SignIn(const std::string& clientId, Action<const std::string&, const WebAccount&> answer) override;

private:
    void HandleSignedIn(Action<const std::string&, const WebAccount&> answer);
};
