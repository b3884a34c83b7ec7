#pragma once
#include "game/records/liveops/BaseEventOnlineUserData.hpp"

class GachaUserData;

// The player's part in an event that raises the chances of its own equipment in summons.
class EventRateUpUserData : public BaseEventOnlineUserData {
public:
    KEYED("10", int64_t, timeClaimFree);                // time when the daily offers become available again
    KEYED("11", std::vector<int>, numberClaimBundles);  // purchases of each offer; may be shorter than the offers
    KEYED("12", int, indexWeaponSelect, -1);            // the weapon that the player has chosen; -1: none

    std::vector<int>& NumberClaimBundles();  // purchases, with an entry for each offer
    void ResetClaimBundles();                // sets all counts to 0
    bool CanClaimBundle(int index);
    void ClaimBundle(int index);  // counts the purchase; the caller grants
    void SetIndexWeaponSelect(int index);
    bool CanShowNoti();
    void RefreshData() override;
    void PayRewards() override;

protected:
    void ResetData(const SurvivalConfigData*) override;
    std::string GetProgress() override;
    void SetProgress(const std::string& text) override;

private:
    std::vector<GachaUserData*> Banners();
};
