// Links to the game's community. The Discord link pays a reward once, when the player comes back to the game.
#include "engine/ui/Button.hpp"
#include "engine/ui/Label.hpp"
#include "game/config/BaseData.hpp"
#include "game/config/RewardsTable.hpp"
#include "game/core/GameSetup.hpp"
#include "game/core/analytics/GameAnalytics.hpp"
#include "game/core/text/GameLocalize.hpp"
#include "game/items/DataUtility.hpp"
#include "game/records/AnalyticsRoamingData.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/records/SettingRoammingData.hpp"
#include "game/ui/IBasePanel.hpp"
#include "game/ui/ScreenEntry.hpp"

// The joined ids are empty only if all four are, so a single configured link is enough to offer
// the popup.
static bool HasLink(bool) {
    const GameSetup& setup = *GameSetup::Instance();
    return !(setup.discordId + setup.fanpageId + setup.groupId + setup.twitterId).empty();
}
SCREEN_ENTRY(PopupCommunity, .isOpen = HasLink);

struct COMPONENT(PopupCommunity, IBasePanel) {
    CHILD(Button, buttonDiscrod);
    CHILD(Button, buttonFanpage);
    CHILD(Button, buttonGroup);
    CHILD(Button, buttonTwitter);
    CHILD(Label, textReward);

    void OnCreate(Hook) override {
        // Registered ahead of the handler that opens the link. Each press sets the flag again,
        // even after the reward was paid; isClaimedRewardDiscord is what prevents a second
        // payment.
        buttonDiscrod->OnClick += [] {
            Settings().canClaimRewardDiscord = true;
            Settings().SaveData(false, false);  // saves now, since the game may be closed before the player comes back
        };
        buttonDiscrod->OnClick += {this, &PopupCommunity::Follow, "discord_group", &GameSetup::OpenDiscord};
        buttonFanpage->OnClick += {this, &PopupCommunity::Follow, "facebook_fanpage", &GameSetup::OpenFacebookFanpage};
        buttonGroup->OnClick += {this, &PopupCommunity::Follow, "facebook_group", &GameSetup::OpenFacebookGroup};
        buttonTwitter->OnClick += {this, &PopupCommunity::Follow, "twitter", &GameSetup::OpenTwitter};
    }

    // Counts the showing only while CanShowPopup allows it, and hides the button of each link
    // whose id is empty.
    void OnSetData(Hook) override {
        AnalyticsRoamingData& statistics = PlayerSave().AnalyticsRoamingData();
        if (statistics.CanShowPopup("popupcommunity")) statistics.AddNumberShowPopup("popupcommunity", true);
        ShowReward();
        const GameSetup& setup = *GameSetup::Instance();
        buttonDiscrod->SetActive(!setup.discordId.empty());
        buttonFanpage->SetActive(!setup.fanpageId.empty());
        buttonGroup->SetActive(!setup.groupId.empty());
        buttonTwitter->SetActive(!setup.twitterId.empty());
    }

    // Covers a player who pressed the link, closed the game and opens this popup in a later
    // session; OnResume covers the return to a game that kept running.
    void ShowComplete() override { CheckAndClaimRewardDiscord(); }
    void OnResume(Hook) override { CheckAndClaimRewardDiscord(); }

private:
    static SettingRoammingData& Settings() { return PlayerSave().SettingRoammingData(); }
    static const BaseItem& Reward() { return *BaseData::Instance().RewardsData().discordReward; }

    // The name goes to analytics as the button's label, and the member pointer selects which link
    // GameSetup opens, so one method serves all four buttons.
    void Follow(const std::string& name, void (GameSetup::*open)()) {
        GameAnalytics::ButtonClick("community", name);
        (*GameSetup::Instance().*open)();
    }

    void CheckAndClaimRewardDiscord() {
        if (Settings().canClaimRewardDiscord && !Settings().isClaimedRewardDiscord) {
            // Marked and saved before the grant, so that a further call, for example from OnResume
            // after ShowComplete, finds the reward claimed and pays nothing.
            Settings().isClaimedRewardDiscord = true;
            Settings().SaveData(false, false);
            DataUtility::AddData(Reward(), "community_discord", true, true);
        }
        // Also runs when nothing was paid; after a payment it hides the reward text.
        ShowReward();
    }

    void ShowReward() {
        // Without a Discord id the button is hidden, so the text must not promise a reward for it.
        textReward->SetActive(!Settings().isClaimedRewardDiscord && !GameSetup::Instance()->discordId.empty());
        std::string quantity = DataUtility::ChangeColorGreen(std::to_string(Reward().quantity));
        textReward->SetText(GameLocalize::GetTextFormat("common/community_discord_reward", {quantity}));
    }
};
