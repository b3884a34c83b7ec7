#pragma once
#include "game/core/platform/GraphicsLevel.hpp"
#include "game/records/saving/ISaveRoamingData.hpp"

// The player's settings and profile.
class SettingRoammingData : public RoamingData<SettingRoammingData> {
public:
    KEYED("00", float, musicValue, 1);
    KEYED("01", float, soundValue, 1);
    KEYED("02", GraphicsLevel, graphicQuantity);
    KEYED("03", int, avatarIndex);
    KEYED("05", std::string, userName);  // read it with UserName
    KEYED("08", bool, isEditedName);     // whether the player has changed the name; further changes cost gems
    KEYED("09", int, maxFPS, 60);
    KEYED("012", bool, completeTutorial);
    KEYED("015", bool, isFirstSetup);      // whether RefreshData has chosen a graphics level for the device
    KEYED("016", int, gameVersionUpdate);  // the lowest version that may still play
    KEYED("017", bool, premiumClaimed);    // whether the gift of the premium version was granted
    KEYED("018", std::string, account);    // nothing sets it at present; sent with the profile and gift codes
    KEYED("020", std::string, authToken);  // gives access to the player's account on the server: never show or log it
    KEYED("021", std::string, countryCode);
    KEYED("022", int, featureVersionUpdate);    // the lowest version that may open the arena and survival
    KEYED("023", bool, canClaimRewardDiscord);  // whether the player has opened the Discord link, which pays a reward
    KEYED("024", bool, isClaimedRewardDiscord);
    KEYED("026", std::string, versionPatchNote);  // the version whose patch notes the player has seen

    std::string UserName() const;  // the device's name if the player has chosen none
    void SetUserName(std::string name);
    bool IsNameEmpty() const { return userName.empty(); }
    bool IsAuthenticated() const { return !authToken.empty(); }
    void SetAuthToken(const std::string& token);  // does nothing if there is a token already
    void RefreshData() override;
};
