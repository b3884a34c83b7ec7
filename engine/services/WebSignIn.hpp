// An account on the web that the player signs in to.
#pragma once
#include <string>

#include "engine/core/Action.hpp"
#include "engine/core/Type.hpp"

struct WebAccount {
    KEYED("sub", std::string, subject);  // the same for ever, while name and address may change
    FIELD(std::string, name);
    FIELD(std::string, email);
};

class WebSignIn : public Living {
public:
    // Answered once, with an error or the account.
    virtual void SignIn(const std::string& clientId, Action<const std::string&, const WebAccount&> answer) = 0;
};
