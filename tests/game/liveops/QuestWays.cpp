// "Go" in every quest and achievement leads to the place where it can be done.
#include "game/battle/BattleStartData.hpp"
#include "game/config/liveops/QuestGoToType.hpp"
#include "game/config/liveops/QuestTagetType.hpp"
#include "game/liveops/rows/UIBaseQuestItem.hpp"
#include "game/modes/campaign/UICampaignMode.hpp"
#include "game/records/modes/CampaignRoamingData.hpp"
#include "game/ui/notifications/NotificationManager.hpp"
#include "game/ui/widgets/UICurrencyItem.hpp"
#include "tests/support/Quests.hpp"

using enum QuestTagetType;
// Serves as the expected answer for PlaceOf. A target belongs under one panel: the search stops at
// the first match in the map's key order, so a second entry for the same target would have no
// effect.
static const std::map<PanelType, std::vector<QuestTagetType>> places = {
    {PanelType::PanelCampaign,
     {DefeatMonster, DefeatMonsterSkill, DefeatBossMonster, AchieveCombo, ClearCampaignStage, ClearCampaignChapterNormal,
      ClearCampaignChapterHard, ClearCampaignChapterNightmare, ClearCampaign, PlayCampaign, ObtainGold, SpentStamina}},
    {PanelType::PanelDailyLogin, {CheckInClaimReward}},
    {PanelType::PanelNewComer, {CheckInNewComer}},
    {PanelType::PanelHero,
     {Has1CharacterLevel, Has2CharacterLevel, Has3CharacterLevel, AchievePower1Character, AchievePower2Character}},
    {PanelType::PanelUpgradeSkill, {Reach1NormalSkill, Reach2NormalSkill, Reach3NormalSkill}},
    {PanelType::PanelGacha,
     {ObtainRankGear, ObtainRankRareGear, ObtainRankEpicGear, ObtainRankUniqueGear, ObtainRankLegendaryGear,
      ObtainRankUltimateGear, OpenNormalTicketGacha, OpenPremiumTicketGacha}},
    {PanelType::PanelTower, {PlayTower, TowerClearWave}},
    {PanelType::PanelDailyDungeon, {PlayDailyDungeon, WinDailyDungeon, ObtainEnhanceStone}},
    {PanelType::PanelEnhance, {EnhanceEquipment, EnhanceEquipmentToLevel}},
    {PanelType::PanelRefining, {Refine}},
    {PanelType::PanelPromote, {Promote}},
    {PanelType::PanelArena, {PlayArena}},
    {PanelType::PopupArenaOptionSelect,
     {ArenaWin, ArenaFirstRankOther, ArenaFirstRankMaster, ArenaFirstRankGrandMaster, ArenaFirstRankChampion}},
};
// Targets missing from the table are judged by their name: one containing "Survival" belongs to
// the survival panel, the rest yield none. A new kind of target without a place therefore shows up
// as a failure with the late save, where no toast can excuse it.
static PanelType PlaceOf(QuestTagetType target) {
    for (const auto& [place, targets] : places)
        if (std::ranges::count(targets, target)) return place;
    return NameOf(target).find("Survival") != std::string_view::npos ? PanelType::PanelSurvival : PanelType::none;
}

// Says that some toast is visible, not which one. A toast left from the previous quest would count
// too, hence the long wait at the end of each round.
static bool IsToastShown() {
    return std::ranges::any_of(NotificationManager::Instance()->texts->Children(), &SceneObject::IsActive);
}

TEST_CASE("Every quest's Go leads to where it can be done, or tells what is missing") {
    enum Save { Fresh, Early, Late };
    for (Save save : {Fresh, Early, Late}) {
        Menu menu;
        // Completes stages 0 to 6 of the first map in Normal, so that part of the game is open and
        // the rest still locked.
        if (save == Early)
            for (int stage = 0; stage < 7; stage++)
                PlayerSave()
                    .CampaignRoamingData()
                    .GetOrCreateMap(0)
                    .GetOrCreateChapterMode(ChapterMode::Normal)
                    .GetStage(stage)
                    .isComplete = true;
        // With this save a toast is no longer accepted below, so the player must have whatever the
        // destinations ask for.
        if (save == Late) {
            menu.MakeVeteran();
            menu.GrowHeroes();
        }
        // Many quests differ just in their amounts, so one quest per pair of target and
        // destination is enough. The set is made anew for each save, which repeats the whole
        // round.
        std::set<std::pair<QuestTagetType, QuestGoToType>> seen;
        int arrived = 0;
        for (auto& [name, list] : AllQuestLists()) {
            for (const std::shared_ptr<IQuest>& quest : list->Quests()) {
                if (quest->localData->goToType == QuestGoToType::None) continue;
                if (!seen.insert({quest->Taget(), quest->localData->goToType}).second) continue;
                std::string where = fmt::format("save {}, list {}, {}", int(save), name, NameOf(quest->Taget()));
                CAPTURE(where);
                Ref<IBasePanel> from = menu.Open(PanelType::PanelQuest);
                UIBaseQuestItem& row = Templates::Spawn(*Templates::Load<UIBaseQuestItem>("UI/Liveops/QuestRow"), from->Object());
                row.SetActive(true);
                row.SetData(quest);
                row.buttonGoNow->Click();
                // Gives the destination time to open, or the toast time to appear, before the top
                // panel is read.
                menu.play.Run(1.5);

                PanelType place = menu->GetPanelTop()->panelType;
                bool isThere = place == PlaceOf(quest->Taget());
                // The late save has to arrive. The other two may stay where they are if a toast
                // tells the player why.
                CHECK_MESSAGE((isThere || (save != Late && IsToastShown())), NameOf(place));
                arrived += isThere;
                // A Go button may also choose a chapter mode for the campaign. Whatever is chosen
                // has to be open to this save, even if the player did not arrive.
                CHECK(UICampaignMode::IsOpen(BattleStartData::Instance().ChapterMode()));
                // Both kinds of ticket lead to the same panel, so the panel's type alone cannot
                // show whether the right banner was opened. The ticket displayed there decides.
                if (isThere && place == PanelType::PanelGacha && quest->Taget() != ObtainRankGear) {
                    int ticket = menu->GetPanelTop()->Object().Find("tickets")->Get<UICurrencyItem>()->id;
                    if (quest->Taget() == OpenNormalTicketGacha) CHECK(ticket == int(TicketType::Normal));
                    if (quest->Taget() == OpenPremiumTicketGacha) CHECK(ticket == int(TicketType::Premium));
                }
                row.Object().Destroy();
                menu->CloseAllMenu();
                menu.play.Run(2.5);  // until the toast has disappeared
            }
        }
        // Without this, a save in which nearly every button just raised a toast would still pass.
        CHECK(arrived > 10);
    }
}
