/*
 * Switches a button between ready and counting down: SetData starts a wait that ends by calling
 * SetData(0), and zero or negative time counts as ready.
 */
#include "game/ui/widgets/UIClaimRemain.hpp"

REGISTER(UIClaimRemain);

void UIClaimRemain::OnCreate(Hook) {
    // Reads OnClaim only at the click, so the owner may set or replace it after this has run.
    Get<Button>()->OnClick += {this, [](UIClaimRemain& self) { self.OnClaim(); }};
}

void UIClaimRemain::SetData(int64_t timeRemain) {
    bool isReady = timeRemain <= 0;
    Get<Button>()->SetInteractable(isReady);
    textClaim->SetActive(isReady);
    remain->SetActive(!isReady);
    waiting = {};
    if (isReady) return;
    remain->SetTimeClaimIn(timeRemain);
    waiting = Wait(timeRemain);
}

Routine UIClaimRemain::Wait(int64_t seconds) {
    co_await RealSeconds(double(seconds));  // continues while the device sleeps, like the countdown
    SetData(0);
}
