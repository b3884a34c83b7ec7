/*
 * Takes the started game to its main menu, operates the screens there, and prepares the player's
 * records for tests that need progress. Actions that change the screen then run the game for a
 * short time, so that the next step meets a settled state. The two searches return an empty string
 * when they find nothing wrong, or else a text for the failure message. MakeVeteran and GrowHeroes
 * write to the records directly instead of playing, and therefore have to refresh what depends on
 * them.
 */
#include "tests/support/Menu.hpp"

#include <fmt/format.h>

#include "engine/app/TickMeter.hpp"
#include "engine/ui/Aim.hpp"
#include "game/config/BaseData.hpp"
#include "game/config/equipment/AccessoryTable.hpp"
#include "game/items/DataUtility.hpp"
#include "game/liveops/banners/UIAchivementNoti.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/records/GameData.hpp"
#include "game/records/items/AccessoryRoamingData.hpp"
#include "game/records/items/CurrencyRoammingData.hpp"
#include "game/records/items/UnitRoamingData.hpp"
#include "game/records/modes/CampaignRoamingData.hpp"
#include "game/ui/menu/BadgeType.hpp"
#include "game/ui/menu/UIBaseBadge.hpp"

// The loop ends as soon as the main menu shows. After eight passes it gives up without a failure,
// so a popup that stays open is noticed only by later steps.
Menu::Menu() {
    play.Run(2);
    PanelLoading::Instance()->LoadScene("MenuScene");
    play.Run(2);
    for (int pass = 0; pass < 8 && !(*this)->IsShowingMainMenu(); pass++) (*this)->CloseAllMenu();  // closes the first popups
}

// A screen that does not open ends the test case here, so callers may use the result without a
// check.
Ref<IBasePanel> Menu::Open(PanelType type, const std::any& data) {
    Ref<IBasePanel> panel;
    TickMeter::Do([&] { panel = (*this)->ShowPanel(type, data); });
    REQUIRE(bool(panel));
    play.Run(0.6);
    return panel;
}

// A missing button is recorded as a failure, but the test case goes on.
void Menu::Tap(std::string_view name) {
    Aim::Forget();  // makes the press count at once, as if the player had seen the screen for a while
    CHECK_MESSAGE(play.Press(name), std::string(name));
    play.Run(0.6);
}

// Loading is tested first, so it wins over a panel that is open at the same time. Without a menu
// manager or an open panel, the scene's name is the answer.
std::string Menu::Place() {
    Ref<MenuManager> screens = MenuManager::Instance();
    if (PanelLoading::Instance() && PanelLoading::Instance()->IsLoadingShowing()) return "loading";
    return screens && screens->GetPanelTop() ? std::string(NameOf(screens->GetPanelTop()->panelType)) : Scenes::Active();
}

// Tries ids 0 to 5 for enhancement stones, 0 to 3 for tickets and only 0 for other types. A type
// without an amount yields null and is skipped.
std::string Menu::FindNegativeAmount() {
    constexpr int mostIds = 6;  // number of grades of enhancement stones
    for (ItemType type : ValuesOf<ItemType>())
        for (int id = 0; id < (type == ItemType::EnhancementStones ? mostIds : type == ItemType::Ticket ? 4 : 1); id++)
            if (Amount* amount = PlayerSave().CurrencyRoammingData().GetAmount(type, id); amount && *amount < 0)
                return fmt::format("{} {} of {}", NameOf(type), id, int(*amount));
    return {};
}

std::string Menu::FindFalseDot() {
    for (UIBaseBadge& badge : SceneObject::Root().GetAllInChildren<UIBaseBadge>(SceneObject::ActiveOnly)) {
        if (std::ranges::count(badge.badgeTypes, BadgeType::SurvivalRankingReward) ||
            std::ranges::count(badge.badgeTypes, BadgeType::ArenaRankingReward))
            continue;  // skipped, since only the server knows whether ranking rewards are due
        // Starts as false, so a badge whose check has not answered by the comparison below counts
        // as not due. The callback shares ownership, which keeps the flag alive even if the answer
        // comes later.
        auto isDue = std::make_shared<bool>();
        UIBaseBadge::CanShowBadge(badge.badgeTypes,
                                  {badge, [](UIBaseBadge&, std::shared_ptr<bool>& due, bool passes) { *due = passes; }, isDue});
        if (badge.IsShown() != *isDue)
            return fmt::format("{} at {}", *isDue ? "missing" : "without a reason",
                               badge.Object().Parent()->Parent()->name + "/" + badge.Object().Parent()->name);
    }
    return {};
}

// Only the store and the server keep their data. Everything else that a new process would not have in memory is cleared here.
void Menu::Restart() {
    // Pausing comes before clearing, while the objects that may react to it still exist.
    World::Pause(true);
    World::Clear();
    Clock::scale = 1;
    StartedGame::ForgetServices();
    CHECK(Scenes::Load("StartScene"));
    Log::isShown = true;
    play.Run(1);
}

// Wins stages 0 to 14 of chapters 0 to 2 with three stars each, 45 stages in all.
void Menu::MakeVeteran() {
    BaseRoamingData& save = PlayerSave();
    for (int chapter = 0; chapter < 3; chapter++)
        for (int stage = 0; stage < 15; stage++) {
            StageUserData& won =
                save.CampaignRoamingData().GetOrCreateMap(chapter).GetOrCreateChapterMode(ChapterMode::Normal).GetStage(stage);
            won.isComplete = true;
            won.AddStar(3);
        }
    // Has to follow the loop, so that it sees all the won stages.
    GameData::Instance().UpdateCampaignMax();
    auto give = [](const BaseItem& item) { DataUtility::AddData(item, "test", false); };
    give({186300, ItemType::Coin});
    give({2480, ItemType::Gem});
    const BaseEquipments& kinds = BaseData::Instance().AccessoryData().equipments;
    for (size_t i = 0; i < 30; i++) {
        // The stride of 37 spreads the picks over the table: with 100 rows they are 0, 37, 74, 11
        // and so on. No row repeats if the table has at least 30 rows and their number is not a
        // multiple of 37.
        const BaseItem& kind = *kinds[i * 37 % kinds.size()];
        give({kind.id, 1, ItemType::Equipment, 0, kind.branchType});
    }
    for (int grade = 0; grade < 6; grade++) {
        give({grade, 12, ItemType::EnhancementStones});
        // Grades 0 to 5 get the rune types 0, 1, 2, 0, 1, 2.
        give({grade, 1, ItemType::Rune, 0, grade % 3});
    }
    SceneObject::Root().GetInChildren<UIAchivementNoti>()->SetActive(false);  // hides the banners of achievements earned above
    PostEvent(nullptr, EventID::RefreshPanelMenu);
    play.Run(0.1);
}

void Menu::GrowHeroes() {
    UnitRoamingData& heroes = PlayerSave().UnitRoamingData();
    for (UnitType type : GameSetup::Instance()->unlockHeroes) {
        // The unlock comes first, since the next line uses the unit's record without a check.
        heroes.UnlockUnit(type);
        heroes.GetUnit(type)->level = 36;
    }
    PlayerSave().CampaignRoamingData().secondaryHero = UnitType::Davadezu;
    // With two values, BaseItem takes the amount first. With three, the id comes before the
    // amount, as for the tickets below.
    for (ItemType type : {ItemType::ReforgingStone, ItemType::MagicDust, ItemType::EnhancementCrystal, ItemType::DemonSeed,
                          ItemType::GloryBadge, ItemType::ArenaCoin, ItemType::Stamina})
        DataUtility::AddData(BaseItem(500, type), "test", false);
    for (int ticket = 0; ticket < 4; ticket++) DataUtility::AddData(BaseItem(ticket, 25, ItemType::Ticket), "test", false);
    heroes.SaveData(false, false);
    PlayerSave().CampaignRoamingData().SaveData(false, false);
    PlayerSave().AccessoryRoamingData().SaveData(false, false);
    PlayerSave().CurrencyRoammingData().SaveData(false, true);
    // Cleared after the last change, so that nothing computed from the earlier levels remains in
    // use.
    GameData::Instance().ClearCache();
}
