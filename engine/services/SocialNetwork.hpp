// Interface of a social network's SDK. The game only reports to it that it was started.
#pragma once
#include "engine/core/Action.hpp"

class SocialNetwork : public Living {
public:
    virtual bool IsInitialized() const = 0;
    virtual void Start(Action<> complete) = 0;
    virtual void ActivateApp() = 0;
};
