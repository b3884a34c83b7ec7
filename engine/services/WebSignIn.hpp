// Interface for signing in to an account on the web.
#pragma once
#include <string>

#include "engine/core/Action.hpp"
#include "engine/core/Type.hpp"

struct WebAccount {
    KEYED("sub", std::string, subject);  // identifies the account for ever; name and address can change
    FIELD(std::string, name);
    FIELD(std::string, email);
};

class WebSignIn : public Living {
public:
    // Answers once, with an error or the account.
    virtual void SignIn(const std::string& clientId, Action<const std::string&, const WebAccount&> answer) = 0;
};
