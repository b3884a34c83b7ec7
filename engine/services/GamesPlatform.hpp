// Interface of the platform's games service, which signs players in to their account there.
#pragma once
#include <string>

#include "engine/core/Action.hpp"

class GamesPlatform : public Living {
public:
    virtual void Start(Action<> answer) { answer(); }  // call it once, before the other functions; by default, answers at once
    virtual void SignIn(Action<bool> answer) = 0;
    virtual bool IsSignedIn() const = 0;
    virtual std::string UserId() const = 0;
    virtual std::string UserName() const = 0;
};
