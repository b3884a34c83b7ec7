#pragma once
#include "game/records/liveops/BaseEventOnlineUserData.hpp"

class GachaUserData;

// The player's part in an event whose summons are likelier to bring its own equipment.
class EventRateUpUserData : public BaseEventOnlineUserData {
public:
    KEYED("10", int64_t, timeClaimFree);                // after it, the daily offers may be taken again
    KEYED("11", std::vector<int>, numberClaimBundles);  // how often each offer was, see NumberClaimBundles
    KEYED("12", int, indexWeaponSelect, -1);            // the weapon that the player chose; -1: none yet

    std::vector<int>& NumberClaimBundles();
    void ResetClaimBundles();  // to none
    bool CanClaimBundle(int index);
    void ClaimBundle(int index);  // counts it; the caller grants
    void SetIndexWeaponSelect(int index);
    bool CanShowNoti();
    void RefreshData() override;

protected:
    void ResetData(const SurvivalConfigData*) override;
    void PayRewards() override;
    std::string GetProgress() override;
    void SetProgress(const std::string& text) override;

private:
    std::vector<GachaUserData*> Banners();
};
