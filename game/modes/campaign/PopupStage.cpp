// The screen before a campaign battle: goals, rewards and the two heroes.
#include "game/battle/BattleStartData.hpp"
#include "game/config/modes/StageData.hpp"
#include "game/core/text/GameLocalize.hpp"
#include "game/items/DataUtility.hpp"
#include "game/liveops/quests/BaseQuestManager.hpp"
#include "game/modes/ModeUtility.hpp"
#include "game/modes/campaign/UICampaignMode.hpp"
#include "game/modes/campaign/UIStageScenery.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/records/GameData.hpp"
#include "game/records/modes/CampaignPrefsData.hpp"
#include "game/records/modes/CampaignRoamingData.hpp"
#include "game/records/modes/MapUserData.hpp"
#include "game/records/saving/PrefsRoamingData.hpp"
#include "game/ui/IBasePanel.hpp"
#include "game/ui/linking/UILinking.hpp"
#include "game/ui/notifications/NotificationManager.hpp"
#include "game/ui/widgets/UIBaseItems.hpp"

// Takes no payload of its own: chapter, mode, campaign type and stage are read from
// BattleStartData, which must hold the selection before this screen opens. Refresh may run several
// times for one visit, so each step sets both states of what it shows, and nothing is left over
// from an earlier stage.
struct COMPONENT(PopupStage, IBasePanel) {
    CHILD(UIStageScenery, scenery);
    CHILD(Label, title);
    CHILD(Label, textTeam);   // power of the two heroes
    CHILD(Label, textPower);  // recommended power
    CHILD(SceneObject, goChallenges);
    CHILD(Label, textFarm);
    CHILD(Label, textFirst);
    CHILD(UIBaseItems, itemFirstReward);
    CHILD(Label, textRepeat);
    CHILD(UIBaseItems, itemRepeat);
    CHILD(Button, buttonBattleStamina);
    CHILD(Button, buttonBattleAds);
    CHILD(UILinking, linking);

    void OnCreate(Hook) override {
        Hear(EventID::RefreshPopupStage, {this, &PopupStage::Refresh});
        buttonBattleStamina->OnClick += {this, &PopupStage::HandleOnBattle};
        buttonBattleAds->OnClick += [] { NotificationManager::Instance()->CommingSoon(); };
    }
    void OnSetData(Hook) override { Refresh(); }
    void ShowComplete() override { Refresh(); }

private:
    static BattleStartData& Start() { return BattleStartData::Instance(); }
    // The occasional rewards of a farm stage.
    static BaseItems Lucky(const StageData& farm) {
        BaseItems items;
        if (farm.gemDrop.quantity > 0) items.push_back(std::make_shared<BaseItem>(farm.gemDrop.quantity, ItemType::Gem));
        // Adds one entry for each grade that can drop, with the grade in place of an item id and a
        // quantity of 1. A farm stage that drops gems and two grades of equipment thus shows three
        // entries.
        for (GradeType grade : ValuesOf<GradeType>())
            if (farm.equipmentDrop.HasGradeType(grade))
                items.push_back(std::make_shared<BaseItem>(int(grade), 1, ItemType::RandomEquipment));
        return items;
    }

    void Refresh() {
        const StageData& local = Start().GetCurrentStageData();
        scenery->SetData(Start().MapID(), Start().StageID(), Start().campaignType, Start().ChapterMode());
        title->SetText(Start().GetTitleCampaignStage());
        ShowTeam(local.recPower);
        ShowRewards(local);
        buttonBattleStamina->SetText(fmt::format("{}   -{}", GameLocalize::GetText("campaign/battle"), local.stamina));
        // The first stage not yet beaten, which is the furthest one that may be played. If stage 4
        // is the highest one complete, reached is 5: stages up to 5 can be started, and stage 6
        // cannot.
        int reached = Start().GetCurrentCampaignModeUserData().GetMaxStageComplete() + 1;
        buttonBattleStamina->SetInteractable(reached >= Start().StageID());
        // Copies the state set just above, so the two lines must stay in this order.
        buttonBattleAds->SetInteractable(buttonBattleStamina->interactable);
    }
    void ShowTeam(int recPower) {
        linking->SetData(PlayerSave().CampaignRoamingData().primaryHero, PlayerSave().CampaignRoamingData().secondaryHero);
        int power = GameData::Instance().GetPower();
        textTeam->SetText(GameLocalize::GetTextFormat("campaign/team_power", {power}));
        // Equal power counts as good: 1200 against a recommended 1200 is not lower. A
        // recommendation of 0 means that there is none, and its label is hidden below.
        textTeam->color = *Tint::FromText(power < recPower ? "bad" : "good");
        textPower->SetActive(recPower > 0);
        textPower->SetText(GameLocalize::GetTextFormat("campaign/rec_power", {recPower}));
    }
    // Two rows serve both kinds of stage. A normal stage shows the first clear reward above the
    // repeat reward; a farm stage has no first clear, so its repeat reward moves to the upper row
    // and the lucky drops take the lower one.
    void ShowRewards(const StageData& local) {
        bool isNormal = Start().campaignType == CampaignType::Normal;
        goChallenges->SetActive(isNormal);
        textFarm->SetActive(!isNormal);
        textFarm->SetText(GameLocalize::GetCampaignTypeDecription(Start().campaignType));
        textFirst->SetText(GameLocalize::GetText(isNormal ? "campaign/first_clear" : "campaign/repeat_reward"));
        // One star is enough to show that the first clear reward has been earned. A farm stage
        // never shows its rewards as claimed, because they can be won again.
        bool isClaimed = isNormal && Start().GetCurrentStageUserData().star > 0;
        const BaseItems& first = isNormal ? local.itemFirstReward : local.itemRewards;
        itemFirstReward->SetData(first);
        // Comes after SetData, which fills the items. The mark is also set when it is false, so
        // that an item shown as claimed before is cleared again.
        for (UIBaseItem& each : itemFirstReward->items) each.SetActiveClaimAndBlack(isClaimed);
        textRepeat->SetText(GameLocalize::GetText(isNormal ? "campaign/repeat_reward" : "campaign/lucky_reward"));
        itemRepeat->SetData(isNormal ? local.itemRewards : Lucky(local));
    }

    // The stamina is only charged for a victory.
    void HandleOnBattle() {
        // Both checks come before StartBattle, so a refusal leaves the selection as it was and the
        // player on this screen. The mode is tested here as well, since the button only reflects
        // the progress within the current mode.
        if (!UICampaignMode::IsOpen(Start().ChapterMode(), true)) return;
        if (!DataUtility::CanSpentDataShowPopup({Start().GetCurrentStageData().stamina, ItemType::Stamina})) return;
        // The battle is set up before the save and before EnterBattle, so that both find it ready.
        Start().StartBattle();
        PrefsRoamingData::Instance()->CampaignPrefsData().SaveData(false,
                                                                   true);  // true: written even if the battle has begun by then
        ModeUtility::EnterBattle(GameMode::Campaign);
        BaseQuestManager::SaveData();
    }
};
