#include "engine/app/Harness.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/records/CampaignRoamingData.hpp"
#include "game/records/UnitRoamingData.hpp"
#include "game/ui/IBasePanel.hpp"
#include "game/ui/MenuManager.hpp"
#include "game/ui/PanelLoading.hpp"
#include "tests/game/StartedGame.hpp"

TEST_CASE("Two who are chosen change places, and the first place is never empty") {
    using enum UnitType;
    struct {
        UnitType first, second;  // before
        bool isPrimary;          // the place that is given
        int card;                // to Zedivi, Davadezu or Leonard
        UnitType thenFirst, thenSecond;
    } cases[] = {
        {Zedivi, Davadezu, true, 1, Davadezu, Zedivi}, {Zedivi, Davadezu, false, 0, Davadezu, Zedivi},
        {Zedivi, None, false, 0, Zedivi, None},        {Zedivi, None, false, 1, Zedivi, Davadezu},
        {Zedivi, Davadezu, true, 2, Zedivi, Davadezu},  // he has not come yet
    };
    Harness play;
    StartedGame game;
    play.Run(2);
    PanelLoading::Instance()->LoadScene("MenuScene");
    play.Run(2);
    BaseRoamingData::Instance()->UnitRoamingData().UnlockUnit(Davadezu);
    CampaignRoamingData& campaign = BaseRoamingData::Instance()->CampaignRoamingData();
    for (const auto& each : cases) {
        CAPTURE(&each - cases);
        campaign.primaryHero = each.first, campaign.secondaryHero = each.second;
        MenuManager::Instance()->ShowPanel(PanelType::PopupSwitchHero, each.isPrimary);
        play.Run(0.3);
        MenuManager::Instance()->GetPanelTop()->Object().Find("heroes")->Child(each.card)->Get<Button>()->Click();
        CHECK(play.Press("buttonConfirm"));
        play.Run(0.3);
        CHECK(campaign.primaryHero == each.thenFirst);
        CHECK(campaign.secondaryHero == each.thenSecond);
    }
}
