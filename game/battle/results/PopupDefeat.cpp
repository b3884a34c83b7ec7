// The screen after a lost battle: ways to grow stronger, and a retry.
#include "engine/core/Random.hpp"
#include "game/battle/BattleManager.hpp"
#include "game/battle/BattleStartData.hpp"
#include "game/battle/results/ResultPanel.hpp"
#include "game/combat/GamePlayUtility.hpp"
#include "game/config/modes/StageData.hpp"
#include "game/core/analytics/AnalyticsConstants.hpp"
#include "game/core/analytics/GameAnalytics.hpp"
#include "game/core/text/GameLocalize.hpp"
#include "game/items/DataUtility.hpp"
#include "game/items/UnitUserData.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/records/items/UnitRoamingData.hpp"
#include "game/records/modes/CampaignRoamingData.hpp"
#include "game/ui/MenuManager.hpp"
#include "game/ui/PanelLoading.hpp"
#include "game/ui/ScreenEntry.hpp"
#include "game/ui/widgets/UIHero.hpp"
#include "game/ui/widgets/UIQuantityResource.hpp"

// Names the lost stage, shows a hero and one random tip, and turns each button into a way out of
// the battle. Four buttons lead to a menu screen if it can be entered, one to the plain menu, and
// one back into the same battle. The texts, the price and the retry are read from BattleStartData
// and BattleManager, so these must still describe the lost battle. What a retry demands depends on
// the game mode: enough stamina in the campaign, a check for the daily dungeon, and nothing in the
// tower, survival and the trials.
struct COMPONENT(PopupDefeat, ResultPanel) {
    CHILD(UIHero, splashHero);
    CHILD(Label, textStage);
    CHILD(Label, textTip);
    CHILD(Button, buttonHeroes);
    CHILD(Button, buttonGear);
    CHILD(Button, buttonGacha);
    CHILD(Button, buttonShop);
    CHILD(Button, buttonLeave);
    CHILD(Button, buttonRetry);
    CHILD(UIQuantityResource, price);

    void OnCreate(Hook) override {
        // The target screen and its analytics name are bound to the handler, so one method serves
        // all four buttons.
        buttonHeroes->OnClick += {this, &PopupDefeat::GrowStronger, PanelType::PanelHero, AnalyticsConstants::hero};
        buttonGear->OnClick += {this, &PopupDefeat::GrowStronger, PanelType::PanelGear, AnalyticsConstants::inventory};
        buttonGacha->OnClick += {this, &PopupDefeat::GrowStronger, PanelType::PanelGacha, AnalyticsConstants::gacha};
        buttonShop->OnClick += {this, &PopupDefeat::GrowStronger, PanelType::PanelShop, AnalyticsConstants::shop};
        buttonLeave->OnClick += {this, &PopupDefeat::HandleOnLeave};
        buttonRetry->OnClick += {this, &PopupDefeat::HandleOnRetry};
    }

    void OnSetData(Hook) override {
        BattleStartData& start = BattleStartData::Instance();
        bool isCampaign = start.gameMode == GameMode::Campaign;
        // Without a battle manager there is nobody to ask for the hero, and the picture is left as
        // it is.
        if (Ref<BattleManager> battle = BattleManager::Instance()) splashHero->SetData(battle->GetUnitMVP());
        textTip->SetText(GameLocalize::GetTextTab(Tip(), "campaign"));
        std::string stage = isCampaign ? start.GetTitleCampaignStage("F2E579FF") : StageName();
        textStage->SetText(stage);
        textStage->SetActive(!stage.empty());  // a hero's trial has no name
        // Only a campaign retry asks for stamina. In the other modes the price is hidden and the
        // stage data is not read for it.
        price->SetActive(isCampaign);
        if (isCampaign) price->SetData(Stamina());
    }

private:
    static std::string StageName() {
        BattleStartData& start = BattleStartData::Instance();
        // The equipment trial has one fixed title. The other modes derive theirs from mode, map
        // and stage, and an empty result hides the label in OnSetData.
        if (start.gameMode == GameMode::EquipmentTrial) return GameLocalize::GetText("event/equipment_trial");
        return GamePlayUtility::GetStageName(start.gameMode, start.MapID(), start.GetStage(), false, start.campaignType);
    }
    // Leaves out tips that the player cannot follow: about growth if no hero can gain levels, and about a second
    // hero if there is none, and none can still join.
    static std::string Tip() {
        Ref<BattleManager> battle = BattleManager::Instance();
        CampaignRoamingData& campaign = PlayerSave().CampaignRoamingData();
        // Null counts as unable to grow, since there may be no second hero.
        auto canGrow = [](const std::shared_ptr<UnitUserData>& hero) { return hero && !hero->IsMaxLevel(); };
        // These two are in the list after every defeat, so the draw below never faces an empty
        // list. With the growth tip and one of the hero tips added, it draws from four.
        std::vector<std::string> tips = {"defeat_tip_danger", "defeat_tip_dash"};
        if (canGrow(campaign.UnitPrimary()) || canGrow(campaign.UnitSecondary())) tips.push_back("defeat_tip_growth");
        // At most one of these two tips is added. A second hero in the battle gives the first;
        // otherwise, also in a trial or without a battle manager, a hero who is still awaited
        // gives the other.
        if (battle && !BattleStartData::Instance().IsTrial() && battle->subUnitData.unitType != UnitType::None)
            tips.push_back("defeat_tip_pair");
        else if (PlayerSave().UnitRoamingData().GetUnitAwaited() != UnitType::None) tips.push_back("defeat_tip_alone");
        return tips[size_t(CosmeticRandom::Below(int(tips.size())))];
    }
    static int Stamina() { return BattleStartData::Instance().GetCurrentStageData().stamina; }

    // Logs the click even if the screen cannot be entered. In that case the popup stays open, and
    // the player can choose another way.
    void GrowStronger(PanelType panel, const std::string& click) {
        GameAnalytics::ButtonClick(AnalyticsConstants::defeat, click);
        if (ScreenEntry::Of(panel).CanEnter(true)) ToMenu({panel});
    }
    void HandleOnLeave() {
        GameAnalytics::ButtonClick(AnalyticsConstants::defeat, AnalyticsConstants::main_menu);
        ToMenu();
    }
    // Logs the retry under the mode's own category, except for TryHero, which logs nothing, and
    // then applies the mode's condition. A mode without a case only writes an error, and the popup
    // stays open.
    void HandleOnRetry() {
        GameMode mode = BattleStartData::Instance().gameMode;
        auto note = [](const char* category) { GameAnalytics::ButtonClick(category, AnalyticsConstants::retry); };
        switch (mode) {
            case GameMode::Campaign: note(AnalyticsConstants::campaign); return RetryForStamina(Stamina());
            case GameMode::Tower: note(AnalyticsConstants::tower); return Retry();
            case GameMode::Survival: note(AnalyticsConstants::survival); return Retry();
            case GameMode::TryHero: return Retry();
            case GameMode::EquipmentTrial: note(AnalyticsConstants::equipment_trial); return Retry();
            case GameMode::DailyDungeon:
                note(AnalyticsConstants::daily_dungeon);
                // Retry is handed over as a callback, so the check decides whether and when the
                // battle starts again.
                return DataUtility::CanPlayDailyDungeon({this, &PopupDefeat::Retry});
            default: Log::Error("[Defeat] button Retry not found GameMode: {0}", NameOf(mode));
        }
    }
};
