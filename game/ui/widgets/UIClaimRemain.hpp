// A claim button that counts down until the reward is ready.
#pragma once
#include "engine/ui/Button.hpp"
#include "game/core/time/UITimeRemain.hpp"

struct COMPONENT_BASE(UIClaimRemain, Component) {
    CHILD(Label, textClaim);
    CHILD(UITimeRemain, remain);

    Action<> OnClaim;

    void SetData(int64_t timeRemain);  // timeRemain: seconds until the reward is ready

    void OnCreate(Hook) override;

private:
    Routine Wait(int64_t seconds);
    Routine waiting;
};
