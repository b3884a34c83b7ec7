// A button for what can be claimed after a time. Until then it counts the time down.
#pragma once
#include "engine/ui/Button.hpp"
#include "game/core/time/UITimeRemain.hpp"

struct COMPONENT_BASE(UIClaimRemain, Component) {
    CHILD(Label, textClaim);
    CHILD(UITimeRemain, remain);

    Action<> OnClaim;

    void SetData(int64_t timeRemain);  // seconds

    void OnCreate(Hook) override;

private:
    Routine Wait(int64_t seconds);
    Routine waiting;
};
