// The account that the player has with the system's own games service.
#pragma once
#include <string>

#include "engine/core/Action.hpp"

class GamesPlatform : public Living {
public:
    virtual void Start(Action<> answer) { answer(); }  // once, before anything else; what needs no start is ready at once
    virtual void SignIn(Action<bool> answer) = 0;
    virtual bool IsSignedIn() const = 0;
    virtual std::string UserId() const = 0;
    virtual std::string UserName() const = 0;
};
