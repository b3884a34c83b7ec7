// Every target of the game's quests, with the player's action that counts for it.
#include "game/battle/BattleEventManager.hpp"
#include "game/battle/results/CampaignVictory.hpp"
#include "game/battle/survival/SurvivalManager.hpp"
#include "game/combat/units/DynamicUnit.hpp"
#include "game/config/liveops/QuestTagetType.hpp"
#include "game/core/GameSetup.hpp"
#include "game/core/constants/UnitType.hpp"
#include "game/items/DataUtility.hpp"
#include "game/items/GradeType.hpp"
#include "game/items/TicketType.hpp"
#include "game/progression/blacksmith/Blacksmith.hpp"
#include "game/progression/heroes/OwnedSkill.hpp"
#include "game/records/modes/CampaignRoamingData.hpp"
#include "game/server/local/LocalGameServer.hpp"
#include "game/server/local/ServerSeasons.hpp"
#include "game/server/services/ArenaService.hpp"
#include "game/ui/PanelType.hpp"
#include "tests/support/Battle.hpp"
#include "tests/support/ModePlayer.hpp"
#include "tests/support/OnlineGame.hpp"
#include "tests/support/Outfitter.hpp"
#include "tests/support/Quests.hpp"
#include "tests/support/SeasonGame.hpp"

namespace {
// One row of the table below: a description for failure messages, the targets that the action
// promises to raise, and the function that performs it. The function must call `check` before it
// returns, while its own Menu or battle still exists.
struct QuestAction {
    std::string what;
    std::vector<QuestTagetType> targets;
    void (*play)(void (*check)());  // performs the action, and calls `check` to test the targets
};

// Includes both ends and relies on the enumerators between them having consecutive values; if
// `first` lies after `last`, the result is empty.
std::vector<QuestTagetType> TargetRange(QuestTagetType first, QuestTagetType last) {
    std::vector<QuestTagetType> range;
    for (int target = int(first); target <= int(last); target++) range.push_back(QuestTagetType(target));
    return range;
}

std::vector<QuestTagetType> SurvivalTargets() {
    std::vector<QuestTagetType> targets =
        TargetRange(QuestTagetType::SurvivalClearWave, QuestTagetType::SurvivalFirstClearWave150);
    targets.push_back(QuestTagetType::PlaySurvival);
    return targets;
}

void WinLastStageOfChapter(void (*check)()) {
    Battle battle({.stage = 14, .won = 14});
    auto& chapter = PlayerSave().CampaignRoamingData().GetOrCreateMap(0).GetOrCreateChapterMode(ChapterMode::Normal);
    // Completes stages 0 to 13, so that winning stage 14 also completes the chapter and raises the
    // chapter's targets.
    for (int stage = 0; stage < 14; stage++) chapter.GetStage(stage).isComplete = true;
    DynamicUnit& hero = *battle->player;
    // The hero has to survive the wait for a skill, however long it takes to come.
    hero.SetIsImmortal(true, 1000);
    while (!hero.IsAnimTag(AnimationTagType::skill)) battle.Tick();
    DynamicUnit& enemy = UnitManager::Instance()->GetEnemies()[0];
    enemy.DoDead({.attacker = hero, .victim = enemy});  // by a skill, which would otherwise be left to chance
    REQUIRE(battle.Play(240) == "Win");
    // Lets the game settle the victory before the quests are read.
    World::Run(8);
    check();
}

void FightInSurvival(void (*check)()) {
    SeasonGame game;
    game.BeginSurvival();
    BattleEventManager::OnPlayerSkill(*BattleManager::Instance()->player, 0);
    game.SurviveUntil([] { return SurvivalManager::Instance()->Wave() == 6; }, 120);
    // The run has to end before the menu returns, where the survival quests are claimed.
    game.FallInSurvival();
    game.Tap("buttonSurvival");
    game.AwaitMenu();
    game.Tap("TabQuests");
    // Part of the action and not only tidying up: one survival quest counts the claims of the
    // others.
    game.Tap("buttonClaim");
    check();
}

void WinInArena(void (*check)()) {
    SeasonGame game;
    game.BeginArena();
    // The argument is the side that loses, so the player wins and ArenaWin rises.
    game.EndArena(TeamType::Enemy);
    check();
}

// Gives the player one point more than whoever holds the wanted place, so that the test need not play a whole season.
RouteReply TakeArenaPlace(RouteCall& call) {
    ServerSeasons seasons(call.state, EventOnlineType::Arena);
    // Reads the score before the player's own result is changed. Places count from 0, so "0" is
    // the top; if its holder has 4000 points, the player gets 4001. The request must carry a place
    // that exists in the ranking.
    int score = seasons.Ranking(seasons.Current()).at(size_t(*call.Count("place")))->Score + 1;
    SeasonResult& result = seasons.TakePart(call.player);
    result.score = score;
    result.battles++;
    return RouteReply::Success(score);
}
// Registers the route at program start, so that ClimbArenaRanking can call it like any other
// request to the local server.
AT_START(LocalGameServer::Add({{"test-take-arena-place", TakeArenaPlace}}));

void ClimbArenaRanking(void (*check)()) {
    SeasonGame game;
    game.OpenHub(PanelType::PanelArena);
    // The player climbs in steps and wins a battle after each one, because the route changes only
    // the server's record and the quests are raised by the game.
    for (const char* place : {"12", "5", "0"}) {
        ServerResult<int> score;
        GameClient::Instance().CreateAndParsePOST<int>("test-take-arena-place", HttpFields{{"place", place}}, score, false);
        REQUIRE(score.Succeeded() >= 3600);
        // The score was changed behind the game's back, so cached arena data would still show the
        // old place.
        ArenaService::Instance().CleanCache();
        game.BeginArena();
        game.EndArena(TeamType::Enemy);
        game.Tap("buttonMainMenu");
        game.AwaitMenu();
    }
    check();
}

void OpenGameAndCheckIn(void (*check)()) {
    Menu menu;
    GameSetup::Time().AddTimeServer(5 * 86400);  // five days pass: their gifts, claimed together, complete the weekly quest
    // Moving the clock is not enough: the save has to be refreshed before the panel shows the new
    // days.
    PlayerSave().RefreshData();
    menu.Open(PanelType::PanelDailyLogin);
    menu.Tap("buttonClaim");
    check();
}

void ClaimNewComerGift(void (*check)()) {
    Menu menu;
    menu.Open(PanelType::PanelNewComer);
    menu.Tap("buttonClaim");
    // Clears the reward from the screen, so that the tap on the tab below reaches it.
    CloseRewardPopup(menu);
    menu.Tap("tabs/Quests");
    check();
}

void ReceiveAndSpend(void (*check)()) {
    Menu menu;
    auto receive = [](const BaseItem& item) { DataUtility::AddData(item, "test", true); };
    // One piece of every grade from 0 up to Ultimate, since each grade of gear has a target of its
    // own.
    for (int grade = 0; grade <= int(GradeType::Ultimate); grade++) receive({grade, 1, ItemType::RandomEquipment});
    receive({0, 5, ItemType::EnhancementStones});
    receive({500, ItemType::Coin});
    // Receiving and paying are separate targets, so the coins come first and a part of them is
    // spent.
    DataUtility::AddSpentData({100, ItemType::Coin}, "test", true);
    // Three heroes, each with enough experience, because the level targets ask for one, two and
    // three of them.
    for (UnitType hero : {UnitType::Zedivi, UnitType::Davadezu, UnitType::Leonard}) {
        receive({int(hero), 1, ItemType::Hero});
        receive({int(hero), 5000, ItemType::ExpHero});
    }
    check();
}

void SettleHarderChapters(void (*check)()) {
    Menu menu;
    BattleStartData& start = BattleStartData::Instance();
    start.gameMode = GameMode::Campaign;
    start.campaignType = CampaignType::Normal;
    start.SetMapID(0);
    // No battle is fought: the start data are filled in as for stage 14, the last of the chapter,
    // and the victory is settled directly. Mode and stage must be set before StartBattle.
    for (ChapterMode mode : {ChapterMode::Hard, ChapterMode::Nightmare}) {
        start.SetChapterMode(mode);
        start.SetStageID(14);
        start.StartBattle();
        CampaignVictory::Settle();
    }
    check();
}

void WinGoldDungeon(void (*check)()) {
    ModePlayer menu;
    for (const char* button : {"buttonDungeon", "Gold/buttonEnter", "Easy", "buttonBattle"}) menu.Tap(button);
    menu.AwaitBattle();
    menu.Win(PanelType::PanelVictoryDailyDungeon);
    check();
}

void WinTowerFloor(void (*check)()) {
    ModePlayer menu;
    // The buttons are tapped in the order in which a player meets them, from the menu to the start
    // of the battle.
    for (const char* button : {"buttonTower", "buttonSelectTeam", "buttonBattle"}) menu.Tap(button);
    menu.AwaitBattle();
    menu.Win(PanelType::PanelVictoryTower);
    check();
}

void SummonWithTickets(void (*check)()) {
    Menu menu;
    menu.MakeVeteran();
    for (TicketType ticket : {TicketType::Normal, TicketType::Premium}) {
        // The ticket is added before the panel opens, and the tab's name is built from the
        // ticket's type, so each round pays with its own kind.
        DataUtility::AddData({int(ticket), 1, ItemType::Ticket}, "test", true);
        menu.Open(PanelType::PanelGacha);
        menu.Tap("tab" + NameOf(ticket));
        menu.Tap("buttonX1");
        menu->CloseAllMenu();
    }
    check();
}

void UpgradeSkills(void (*check)()) {
    Outfitter player;
    OwnedSkill().Hero().SetLevel(30);
    // REQUIRE stops at an upgrade that is refused, which is easier to understand than a quest
    // count that stays at zero later.
    for (int id : {0, 1, 2}) REQUIRE(OwnedSkill{UnitType::Zedivi, id}.Upgrade());
    check();
}

void VisitBlacksmith(void (*check)()) {
    Outfitter player;
    auto piece = player.GivePiece(GradeType::Legendary);
    piece->SetLevel(10);
    piece->subStats[0].value = piece->subStats[0].LocalValue();
    player.SetAmount(ItemType::MagicDust, 10000);
    // All four operations work on the same piece; the other pieces are given just in time as
    // material for Enhance and Promote.
    Blacksmith::Enhance(*piece, {player.GivePiece(GradeType::Rare)});
    Blacksmith::Refine(*piece, 1);
    Blacksmith::Promote(*piece, *player.GivePiece(GradeType::Legendary));
    Blacksmith::Reforge(*piece, {}, {std::make_shared<BaseItem>(1, ItemType::Coin)});
    check();
}

// Both tests below read this table. A shipped quest with a new target needs an entry here, and
// every target listed must really be raised by its action.
const std::vector<QuestAction>& QuestActions() {
    using enum QuestTagetType;
    static const std::vector<QuestAction> actions = {
        {"win the last stage of a chapter",
         {PlayCampaign, DefeatMonster, DefeatMonsterSkill, DefeatBossMonster, AchieveCombo, ClearCampaignStage,
          ClearCampaignChapterNormal, ClearCampaign, SpentStamina},
         WinLastStageOfChapter},
        {"open the game and check in",
         {CheckIn, CheckInClaimReward, CompleteDailyQuest, CompleteAllDailyQuests, CompleteAllWeeklyQuests},
         OpenGameAndCheckIn},
        {"claim a newcomer's gift", {CheckInNewComer}, ClaimNewComerGift},
        {"receive items, heroes and experience; pay gold",
         {ObtainRankGear, ObtainRankRareGear, ObtainRankEpicGear, ObtainRankUniqueGear, ObtainRankLegendaryGear,
          ObtainRankUltimateGear, ObtainEnhanceStone, ObtainGold, SpentGold, Has1CharacterLevel, Has2CharacterLevel,
          Has3CharacterLevel, AchievePower1Character, AchievePower2Character},
         ReceiveAndSpend},
        {"win the last stage of a chapter in a harder mode",
         {ClearCampaignChapterHard, ClearCampaignChapterNightmare},
         SettleHarderChapters},
        {"upgrade skills", TargetRange(Reach1NormalSkill, Reach3NormalSkill), UpgradeSkills},
        {"summon with tickets", {OpenNormalTicketGacha, OpenPremiumTicketGacha}, SummonWithTickets},
        {"win a daily dungeon", {PlayDailyDungeon, WinDailyDungeon}, WinGoldDungeon},
        {"win a floor of the tower", {PlayTower, TowerClearWave}, WinTowerFloor},
        {"enhance, refine, promote and reforge at the blacksmith",
         {EnhanceEquipment, EnhanceEquipmentToLevel, Refine, Promote, Reforge},
         VisitBlacksmith},
        {"fight in survival, and claim its quests", SurvivalTargets(), FightInSurvival},
        {"win in the arena", {PlayArena, ArenaWin, ArenaFirstRankOther}, WinInArena},
        {"climb to the top of the arena's ranking", TargetRange(ArenaFirstRankMaster, ArenaFirstRankChampion), ClimbArenaRanking},
    };
    return actions;
}
}  // namespace

TEST_CASE("Every shipped quest has an action that raises its target") {
    Menu menu;
    for (auto& [name, list] : AllQuestLists())
        for (const auto& quest : list->Quests()) {
            // Plays nothing: it only looks for the quest's target in the table, so a missing entry
            // is reported by list and target name.
            auto raises = [&](const QuestAction& action) { return std::ranges::count(action.targets, quest->Taget()) > 0; };
            CHECK_MESSAGE(std::ranges::any_of(QuestActions(), raises), name, " ", NameOf(quest->Taget()));
        }
}

TEST_CASE("An action raises its targets in every list that has a quest on them") {
    // `play` takes a plain function pointer, so the lambda passed to it cannot capture the action.
    // It reads this static variable instead, which must be set before `play` is called.
    static const QuestAction* played;
    for (const QuestAction& action : QuestActions()) {
        CAPTURE(action.what);
        played = &action;
        // Runs inside the action, so the lists belong to the game it has just played. Quests on
        // other targets are passed over, and any count above 0 is enough, because the test asks
        // for progress and not for completion.
        action.play([] {
            for (auto& [name, list] : AllQuestLists())
                for (const auto& quest : list->Quests())
                    if (std::ranges::count(played->targets, quest->Taget()))
                        CHECK_MESSAGE(quest->Count() > 0, name, " ", NameOf(quest->Taget()));
        });
    }
}
