// Signs in to an invented web account, without a browser.
#pragma once
#include "engine/services/WebSignIn.hpp"

class LocalWebSignIn : public WebSignIn {
public:
    std::string error;  // if set, every sign-in fails with this message
    void SignIn(const std::string& clientId, Action<const std::string&, const WebAccount&> answer) override;

private:
    void HandleSignedIn(Action<const std::string&, const WebAccount&> answer);
};
