/*
 * Plays the game day after day through its menus, as a person would, and keeps count of what that
 * brings. PlayDay runs one evening: it spends and grows, fights in the campaign and the other
 * modes, and lastly moves the clock to the next morning. Menu steps look up buttons by name and
 * press them with a simulated finger, and most of them finish by going home, where the next step
 * begins. Battles go through Play and Fight, which leave their length and totals in members that
 * callers read right afterwards, before another battle replaces them.
 */
#include "tests/support/CareerPlayer.hpp"

#include <fmt/format.h>

#include <cstdio>
#include <cstdlib>
#include <ranges>
#include <set>

#include "game/battle/BattleManager.hpp"
#include "game/battle/BattleStartData.hpp"
#include "game/battle/results/CampaignVictory.hpp"
#include "game/battle/survival/SurvivalManager.hpp"
#include "game/combat/units/CalculateUnitData.hpp"
#include "game/config/BaseData.hpp"
#include "game/config/modes/CampaignTable.hpp"
#include "game/config/modes/DailyDungeonTable.hpp"
#include "game/config/modes/StageData.hpp"
#include "game/items/AccessoryItem.hpp"
#include "game/items/DataUtility.hpp"
#include "game/items/TicketType.hpp"
#include "game/items/UnitUserData.hpp"
#include "game/records/AccountRoamingData.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/records/GameData.hpp"
#include "game/records/items/AccessoryRoamingData.hpp"
#include "game/records/items/CurrencyRoammingData.hpp"
#include "game/records/items/GearRoamingData.hpp"
#include "game/records/items/UnitRoamingData.hpp"
#include "game/records/modes/CampaignRoamingData.hpp"
#include "game/records/modes/TowerRoamingData.hpp"
#include "game/ui/menu/UIBaseBadge.hpp"
#include "game/ui/widgets/UIBaseItem.hpp"
#include "tests/support/Battle.hpp"
#include "tests/support/Finger.hpp"

// Prints only if the environment variable REPORT is set.
template <class... T> static void Report(fmt::format_string<T...> text, T&&... values) {
    if (std::getenv("REPORT")) fmt::print("{}\n", fmt::format(text, std::forward<T>(values)...));
}
static int Owned(ItemType type, int id = 0) { return PlayerSave().CurrencyRoammingData().GetQuantityCurrency(type, id); }

// Adds up increases only, so spending does not lower what was earned: going from 100 to 40 and
// then to 70 adds 30. Income and spending between two looks are seen as one net change, hence the
// look after each press.
void CareerPlayer::Purse::Look() {
    int now = Owned(type);
    earned += std::max(0, now - owned);
    owned = now;
}

// ---- taps

static bool IsCalled(const SceneObject& object, std::string_view path) {
    // Only the last slash divides the path. The part before it may name any ancestor, not just the
    // parent: "inventory/Cell0" also fits a Cell0 several levels below inventory.
    size_t slash = path.rfind('/');
    if (object.name != path.substr(slash + 1)) return false;
    const SceneObject* above = object.Parent();
    while (slash != path.npos && above && above->name != path.substr(0, slash)) above = above->Parent();
    // Null if the search went past the root without finding the ancestor. An object without a
    // parent does not match either.
    return above;
}
static bool IsReached(Button& button) { return button.interactable && Finger::Reaches(button); }

// Searches the whole scene anew in each call, since a press can change which buttons are there and
// within reach.
Refs<Button> CareerPlayer::SeeAll(std::string_view name) const {
    Refs<Button> seen;
    for (Button& button : SceneObject::Root().GetAllInChildren<Button>(SceneObject::ActiveOnly))
        if (IsCalled(button.Object(), name) && IsReached(button)) seen.Add(button);
    return seen;
}
// Takes the first match. An empty result tells callers that the button is missing, disabled or out
// of reach, without saying which.
Ref<Button> CareerPlayer::See(std::string_view name) const {
    for (Button& button : SeeAll(name)) return button;
    return {};
}

void CareerPlayer::Press(Button& button, double seconds) {
    if (std::getenv("TRACE")) fmt::print(stderr, "{:8} {}: {}\n", Clock::tick / 60, menu.Place(), button.Object().name);
    // Determined before the press, so that the release comes at the same point even if the button
    // moves or disappears meanwhile.
    Vector2 place = Finger::PlaceOf(button);
    Input::Push({PointerEvent::Press, 1, place});
    // Lasts at least one tick, even for a duration of 0, so that press and release do not fall
    // together.
    menu.play.Run(std::max(seconds, Clock::tickLength));
    Input::Push({PointerEvent::Release, 1, place});
    menu.play.Run(0.6);
    // Waits up to 10 seconds for a loading screen to go, so that callers can look for buttons of
    // the new place at once.
    menu.play.RunUntil([&] { return menu.Place() != "loading"; }, 10);
    coins.Look();
    gems.Look();
}

// Presses the named buttons one after the other, looking for each only when the one before has
// taken effect. It stops at the first that cannot be pressed, and what was pressed until then
// stays done: false does not mean that nothing happened.
bool CareerPlayer::Tap(std::string_view names) {
    for (auto name : std::views::split(names, ' ')) {
        Ref<Button> button = See(std::string_view(name.begin(), name.end()));
        if (!button) return false;
        Press(*button);
    }
    return true;
}

void CareerPlayer::GoBack() {
    if (menu.Place() == "PopupForceUpdateGame" && Tap("buttonYes")) return;  // confirms that a season has ended
    menu.play.Press(Key::Back);
    menu.play.Run(0.6);
}
void CareerPlayer::GoBackTo(std::string_view place) {
    // Ends at the main menu or after 30 steps, even if the place was not found. The check below
    // then fails the test.
    for (int i = 0; i < 30 && menu.Place() != place && !menu->IsShowingMainMenu(); i++) GoBack();
    REQUIRE(menu.Place() == place);
}

// ---- between battles

void CareerPlayer::Grow() {
    // The order matters: Equip can choose from what Draw has brought, Smelt comes when the best
    // pieces are already worn, and RaiseSkills spends the coins that the others have left.
    FollowDots();
    OpenStarChests();
    Draw();
    Equip();
    Smelt();
    SetRunes();
    RaiseSkills();
}

// Follows each red dot once, and claims there until nothing more can be claimed.
void CareerPlayer::FollowDots() {
    constexpr std::string_view gifts[] = {"buttonClaimAll", "buttonClaim", "buttonFree", "buttonClaimAllFree",
                                          "LevelPage/buttonClick"};
    std::set<std::string> followed;
    // Includes the place and the parent, since buttons in different places can have the same name.
    // Followed names are not tried again, so a dot that stays lit cannot keep the loop going.
    auto nameOf = [&](Button& button) {
        return fmt::format("{}/{}/{}", menu.Place(), button.Object().Parent()->name, button.Object().name);
    };
    // Returns true only if a press led to another place, as the list of buttons is then out of
    // date. A button that stays after its press therefore does not count as progress, and cannot
    // be claimed forever.
    auto claim = [&](std::string_view gift) {
        std::string before = menu.Place();
        for (Button& button : SeeAll(gift)) {
            Press(button);
            if (menu.Place() != before) return true;
        }
        return false;
    };
    auto findDot = [&] {
        Ref<Button> last;  // the dots of a page come after those of the tabs that lead away from it
        for (Button& button : SceneObject::Root().GetAllInChildren<Button>(SceneObject::ActiveOnly)) {
            bool hasDot = false;
            for (UIBaseBadge& dot : button.Object().GetAllInChildren<UIBaseBadge>(SceneObject::ActiveOnly))
                hasDot |= dot.IsShown();
            if (hasDot && !followed.contains(nameOf(button)) && IsReached(button)) last = button;
        }
        return last;
    };
    for (int step = 0; step < 1000; step++) {
        // Starts over after each gift that opened something, so dots are followed only once no
        // gift does so any more.
        if (std::ranges::any_of(gifts, claim)) continue;
        if (Ref<Button> dot = findDot()) {
            // Noted before the press, because the name contains the current place, which the press
            // may change.
            followed.insert(nameOf(*dot));
            Press(*dot);
        } else if (menu->IsShowingMainMenu()) return;
        else GoBack();
    }
    // Reached only after 1000 steps. The normal end is the main menu with no gift and no new dot
    // left.
    FAIL("there is no end of red dots");
}

void CareerPlayer::OpenStarChests() {
    if (Tap("buttonCampaign")) Tap("Chest0");  // one tap opens all chests that are ready
    GoHome();
}

void CareerPlayer::Draw() {
    constexpr std::pair<TicketType, const char*> banners[] = {{TicketType::Skull, "Weapons"},
                                                              {TicketType::Normal, "tabNormal"},
                                                              {TicketType::Premium, "tabPremium"},
                                                              {TicketType::Rune, "tabRune"}};
    constexpr int gemsForTickets = 2500;
    if (!Tap("buttonGacha")) return;
    // Tops up premium tickets with gems if there are too few for a draw of ten. Asking for ten
    // without having them leads to the offer, which the taps below buy.
    bool lacksTickets = Owned(ItemType::Ticket, int(TicketType::Premium)) < 10;
    if (lacksTickets && Owned(ItemType::Gem) >= gemsForTickets && Tap("tabPremium buttonX10")) {
        Tap("buttonMax buttonBuy buttonOk");
        GoBackTo("PanelGacha");
    }
    for (auto [ticket, tab] : banners) {
        if (Owned(ItemType::Ticket, int(ticket)) == 0 || !Tap(tab)) continue;
        // Counts the tickets again in each round. With 23 tickets, this makes two draws of ten and
        // then three single ones.
        while (int tickets = Owned(ItemType::Ticket, int(ticket))) {
            bool isOne = tickets < 10;
            if (!Tap(isOne ? "buttonX1" : "buttonX10") || menu.Place() != "PanelGacha") break;  // no draw: inventory is full
            GoBack();  // the first press of the back key only turns the cards over
            menu.play.Run(3);
            Tap("buttonOK");
            Tap("buttonOk");  // closes the reward of a milestone, if there is one
        }
        // Also needed after a break, which can leave another screen open over the tabs.
        GoBackTo("PanelGacha");
    }
    GoHome();
}

// The cell's piece, if nobody wears it and a fighting hero could wear it in place of one of a lower grade; otherwise null.
static std::shared_ptr<AccessoryItem> FindPromising(Button& cell) {
    const UIBaseItem* shown = cell.Object().Get<UIBaseItem>();
    // Null for an empty cell and for items of other kinds, such as runes or materials, which are
    // not accessories.
    auto piece = shown ? std::dynamic_pointer_cast<AccessoryItem>(shown->data) : nullptr;
    if (!piece || piece->HasEquiped()) return nullptr;
    const CampaignRoamingData& campaign = PlayerSave().CampaignRoamingData();
    for (UnitType hero : {campaign.primaryHero, campaign.secondaryHero}) {
        // A hero who wears nothing of this kind does not make the piece promising, and neither
        // does one who wears the same grade: the comparison needs a worn piece of a strictly lower
        // grade.
        auto worn = PlayerSave().AccessoryRoamingData().GetEquipmentEquiped(piece->EquipmentType(), hero);
        bool canWear = hero != UnitType::None && DataUtility::CanEquip(piece->GetLocalData().weaponType, hero);
        if (canWear && worn && worn->GradeType() < piece->GradeType()) return piece;
    }
    return nullptr;
}

// Enhances promising pieces first, and puts the best equipment on both heroes who fight. Then enhances, promotes, refines and
// reforges each of their pieces once, if materials allow.
void CareerPlayer::Equip() {
    constexpr const char* slots[] = {"Weapon", "Amulet", "Helm", "Armor", "Boots", "Rings", "Capes"};  // the most useful first
    // Each row has the button that opens a tool, and then the presses within it. Steps that lack
    // materials end early, as Tap stops at the first button that it cannot press.
    constexpr const char* tools[][2] = {{"buttonEnhance", "buttonAutoEnhance buttonEnhance buttonYes"},
                                        {"buttonPromote", "inventory/Cell0 buttonPromote buttonYes"},
                                        {"buttonRefining", "buttonOptionMax buttonRefine"},
                                        {"buttonReforge", "buttonChange"}};
    Tap("buttonGear");
    // Looks at the first cell of each of five columns. Enhancing comes before the automatic choice
    // below, so that a better grade is not passed over just because its level is still low.
    for (int column = 0; column < 5; column++) {
        Ref<Button> cell = See(fmt::format("inventory/Cell{}", column));
        if (!cell || !FindPromising(*cell)) continue;
        Press(*cell);
        if (Tap(tools[0][0])) Tap(tools[0][1]);
        GoBackTo("PopupItemDetailsRight");
        GoBack();
    }
    for (int hero = 0; hero < 2; hero++) {
        // With a single hero there is no next one, and the loop ends.
        if (hero > 0 && !Tap("character/buttonNext")) break;
        // Read after the change of hero and just before equipping. The automatic choice may leave
        // the power as it is, but a drop fails the test.
        int power = GameData::Instance().GetPower();
        Tap("buttonAutoEquip");
        REQUIRE(GameData::Instance().GetPower() >= power);
    }
    for (const char* slot : slots)
        for (int hero = 0; hero < 2; hero++) {
            // Switches between the two heroes: back if possible, otherwise forward. Each slot is
            // thus handled for both before the next, less useful one uses up materials.
            if (!Tap("character/buttonPrev")) Tap("character/buttonNext");
            Tap(fmt::format("character/{}", slot));
            // Nothing opens for a slot without a piece, so there is nothing to improve.
            if (menu.Place() != "PopupItemDetailsLeft") continue;
            for (const auto& [tool, steps] : tools) {
                if (Tap(tool)) Tap(steps);
                // The steps can end on different screens. The next tool's button is found only in
                // the details of the piece.
                GoBackTo("PopupItemDetailsLeft");
            }
            GoBack();
        }
    GoHome();
}

// Smelts unused equipment to make room.
void CareerPlayer::Smelt() {
    constexpr int rounds = 4, room = 40;
    Tap("buttonGear");
    // Stops as soon as 40 more items fit, which may be before the first round. The limit of four
    // rounds ends it if smelting does not make enough room.
    for (int round = 0; round < rounds && !PlayerSave().GearRoamingData().CanGetItem(room); round++) {
        Tap("buttonSmeltAll");
        Tap("buttonAutoSmelt");
        // Adds pieces by hand to the automatic selection. Cells in different rows can share the
        // name of their column, hence SeeAll.
        for (int column = 0; column < 5; column++)
            for (Button& piece : SeeAll(fmt::format("inventory/Cell{}", column))) {
                // Keeps pieces that are better than worn ones, so that Equip can still enhance
                // them and put them on.
                if (FindPromising(piece)) continue;
                Press(piece);
                Tap("buttonYes");  // confirms each valuable piece
            }
        Tap("buttonSmelt");
        Tap("buttonYes");
        // The next round needs the gear panel again, whichever popup the last press has left open.
        GoBackTo("PanelGear");
    }
    GoHome();
}

// Sets runes into the first five pieces, which are the best ones. Free runes are listed before those in use.
void CareerPlayer::SetRunes() {
    if (!Tap("buttonRune")) return;
    for (int piece = 0; piece < 5; piece++) {
        Tap(fmt::format("inventory/Cell{}", piece));
        // The same cells show pieces first, and runes once a piece is chosen. Cell0 is the next
        // free rune each time, because those in use are listed last. A failed tap ends the loop
        // early.
        for (int socket = 0; socket < 3 && Tap("inventory/Cell0 buttonYes"); socket++) {}
        Tap("itemTarget");
    }
    GoHome();
}

// Raises one skill after the other, in turn for each hero and kind, until the coins have run out. The next time it goes on.
void CareerPlayer::RaiseSkills() {
    constexpr int skills = 8, all = 2 * 2 * skills;
    Tap("buttonSkill");
    // Ends when the panel has been left for lack of coins, or after one full turn of 32. The
    // member nextSkill advances before the place is checked, so a skill that was too expensive is
    // passed over until its turn comes again.
    for (int tried = 0; tried < all && menu.Place() == "PanelUpgradeSkill"; tried++, nextSkill = (nextSkill + 1) % all) {
        // The number holds three choices: the lowest bit is the hero, the next one the kind, and
        // the rest the skill. For example, 13 is Hero1, active, Skill3.
        Tap(nextSkill % 2 == 0 ? "Hero0" : "Hero1");
        Tap(nextSkill / 2 % 2 == 0 ? "buttonSkillActive" : "buttonSkillPassive");
        Tap(fmt::format("Skill{}", nextSkill / 4));
        if (Ref<Button> upgrade = See("buttonUpgrade")) Press(*upgrade, 1);  // another screen opens if coins are missing
    }
    GoHome();
}

// Spends the currencies of survival and arena in their shops, on the most expensive offers first.
void CareerPlayer::SpendBadges() {
    for (const char* mode : {"uiSurvival", "pvp"}) {
        if (Tap("buttonArena") && Tap(mode) && Tap("TabShop")) {
            std::string shop = menu.Place();
            // Goes from the last offer to the first. The buttons are looked up again for each, as
            // a purchase may have changed the shop.
            for (int offer = SeeAll("ShopItem/buttonClick").Count(); offer-- > 0;) {
                Press(SeeAll("ShopItem/buttonClick")[offer]);
                // Still in the shop means that no purchase was opened, so there is nothing to
                // confirm.
                if (menu.Place() == shop) continue;
                Tap("buttonYes");
                GoBackTo(shop);
            }
        }
        GoHome();
    }
}

void CareerPlayer::ReportWallet() const {
    std::string owned;
    for (ItemType type : ValuesOf<ItemType>())
        for (int id = 0; id < (type == ItemType::EnhancementStones ? 6 : type == ItemType::Ticket ? 4 : 1); id++)
            if (Amount* amount = PlayerSave().CurrencyRoammingData().GetAmount(type, id); amount && *amount > 0)
                owned += fmt::format(", {} {}{}", int(*amount), NameOf(type), id > 0 ? fmt::format(" {}", id) : "");
    Report("  owns{}", owned);
    const CampaignRoamingData& campaign = PlayerSave().CampaignRoamingData();
    for (UnitType hero : {campaign.primaryHero, campaign.secondaryHero}) {
        if (hero == UnitType::None) continue;
        UnitUserData& unit = *PlayerSave().UnitRoamingData().GetUnit(hero);
        std::string worn, skills;
        for (const auto& piece : PlayerSave().AccessoryRoamingData().GetEquipmentEquiped(hero))
            worn += fmt::format(" {} {}+{}", NameOf(piece->GradeType()), piece->level + 1, int(piece->mainStats.promote));
        for (int skill = 0; skill < 8; skill++)
            skills += fmt::format(" {}/{}", unit.GetActiveSkill(skill).level, unit.GetPassiveSkill(skill).level);
        // The hero's level is stored from 0 and shown from 1, as are the levels of the pieces
        // above. Skill levels are printed as stored.
        Report("  {}: level {}, wears{}; skills{}; power {}", NameOf(hero), unit.level + 1, worn, skills,
               GameData::Instance().GetCalculateUnit(hero)->GetPower());
    }
}

void CareerPlayer::Sleep() {
    constexpr int64_t morning = 8 * 3600;
    World::Pause(true);
    // Jumps over the rest of the day and eight hours more: at 22:00 that is ten hours, which leads
    // to 08:00. Only the real time moves, not the game's own clock.
    Clock::real += double(GameSetup::Time().TimeRemainOfDaySeconds() + morning);
    World::Pause(false);
    menu.play.Run(5);
    GoHome();
    // TryNew measures in these days how long the player has been held up.
    day++;
}

// ---- battles

void CareerPlayer::CountFights(int count, double seconds) {
    constexpr double wayBetween = 20;  // seconds for result, choice and loading
    // Also counts fights that were not played but would go like a known one. Three fights of 100
    // seconds make 360 seconds with the way between them.
    evening.fights += count;
    evening.seconds += count * (seconds + wayBetween);
}
// Whoever has been held up by the same enemies for two evenings pays for a revive.
bool CareerPlayer::TryNew(Tries& tries, int number, const std::string& way) {
    constexpr int daysOfHope = 2;
    // The address of the counter tells the campaign from the tower, so that stage 5 and floor 5
    // are separate entries. It stays the same from day to day, because evening is reset in place.
    auto first = tried.find({&tries, number});
    // Counts from the first try: someone who first failed on day 3 pays from day 5 on.
    paysForRevive = first != tried.end() && day - first->second >= daysOfHope;
    bool hasWon = Play(way);
    // Cleared even if no revive was needed, so that the permission does not pass to a later
    // battle.
    paysForRevive = false;
    // Counts only the first real fight for each number. Later tries change neither the day nor the
    // statistics, and a battle that did not start is not a try.
    if (lastFight > 0 && first == tried.end()) {
        tried[{&tries, number}] = day;
        tries.count++;
        tries.lost += !hasWon;
    }
    return hasWon;
}

bool CareerPlayer::Play(const std::string& way) {
    // Set to zero first, so that zero afterwards means that no fight took place, for instance
    // because a ticket or stamina was missing. Callers rely on that, while killed and the damage
    // totals keep their values from the fight before.
    lastFight = 0;
    bool hasWon = Tap(way) && Fight();
    GoHome();
    if (lastFight == 0) return false;
    CountFights(1, lastFight);
    Report("  {}: {} after {:.0f} s, {} killed, {:.0f} damage dealt, {:.0f} taken", way, hasWon ? "won" : "lost", lastFight,
           killed, dealt, taken);
    return hasWon;
}

static bool IsShown(std::string_view name) {
    SceneObject* object = SceneObject::Root().Find(name);
    return object && object->IsActive();
}

// Whether the player still has to change heroes for a star.
static bool IsChangeAsked() {
    const BattleStartData& chosen = BattleStartData::Instance();
    return chosen.gameMode == GameMode::Campaign && std::ranges::any_of(chosen.stageRequipments, [](const StageRequiment& star) {
               return star.type == StageRequimentType::ChangeHero && !star.IsComplete();
           });
}

// Plays until the menu is back, and accepts or closes all popups after the battle.
bool CareerPlayer::Fight() {
    // In order of preference. Only the first button that can be pressed is used in each pass, then
    // the place is checked again.
    constexpr const char* waysOn[] = {"Stone0/buttonClick", "buttonClick", "buttonMainMenu", "buttonLeave"};
    constexpr double longest = 3600;
    const BattleStartData& chosen = BattleStartData::Instance();
    bool hasWon = false;
    for (double begin = Clock::real; Scenes::Active() != "MenuScene";) {
        if (Clock::real > begin + longest) FAIL("a battle without end");
        std::string place = menu.Place();
        if (place.starts_with("PanelVictory")) hasWon = !IsShown("ribbonDefeat");  // the arena shows it for a defeat, too
        if (place == "BattleScene" && BattleManager::Instance()) {
            constexpr int ticksBetween = 300;
            // Holds the key for 6 ticks out of every 300 while the star for changing heroes is
            // open. Letting go in between makes each hold a new press.
            Battle::Hold(Key::Switch, Clock::tick % ticksBetween < 6 && IsChangeAsked());
            Battle::Step();
            // Counts only ticks in the battle itself, without popups and loading.
            lastFight += Clock::tickLength;
            // Looked up again, as the step may have ended the battle. The totals are copied in
            // every tick, since the manager may be gone by the time the result is shown.
            if (Ref<BattleManager> battle = BattleManager::Instance()) {
                killed = battle->numberEnemyKilled;
                dealt = battle->totalDamageMain + battle->totalDamageSub;
                taken = battle->totalTakeDamageMain + battle->totalTakeDamageSub;
                if (chosen.gameMode == GameMode::Survival) wave = SurvivalManager::Instance()->Wave();
            }
            continue;
        }
        // Lets go of the keys held in the battle, which would otherwise stay down in the popup.
        Input::Release();
        // Taking the permission clears it, so there is one paid revive per battle at most. The
        // next such popup is handled like the others.
        if (place == "PopupRevive" && std::exchange(paysForRevive, false)) {
            menu.play.Run(1);  // the popup has opened by itself, and takes no press at first
            Tap("buttonRevive");
            continue;
        }
        // Nothing can be pressed while loading, or in the battle scene as long as there is no
        // manager, so time just goes on. Elsewhere, the back key is the last resort.
        if (place == "loading" || place == "BattleScene") menu.play.Tick();
        else if (std::ranges::none_of(waysOn, [&](const char* way) { return Tap(way); })) GoBack();
    }
    Input::Release();
    menu.play.RunUntil([&] { return menu.Place() != "loading"; }, 10);
    menu.play.Run(1);
    return hasWon;
}

// Climbs until the keys are used up, or a floor is lost, which costs no key.
void CareerPlayer::ClimbTower() {
    auto floor = [] { return int(PlayerSave().TowerRoamingData().floorAvailable); };
    // Reads the floor again after each victory. Without a key the battle does not start, which
    // counts as not won and ends the loop as well.
    for (int next = floor(); next < floorsWanted && TryFloor(next); next = floor()) {}
}
bool CareerPlayer::TryFloor(int number) { return TryNew(evening.tower, number, "buttonTower buttonSelectTeam buttonBattle"); }

void CareerPlayer::PlayModes() {
    ClimbTower();
    for (size_t dungeon = 0; dungeon < dungeons.size(); dungeon++)
        for (const char* level : {"Hard", "Normal", "Easy"}) {
            std::string way = fmt::format("buttonDungeon {}/buttonEnter {} buttonBattle", dungeons[dungeon], level);
            // Repeats the same level as long as it is won. A defeat or a missing entry leads on to
            // the easier level.
            while (Play(way)) {
                // Each entry is a number of kills that earns a reward. With 10, 20 and 30 in the
                // list, 25 kills are worth two rewards. The list belongs to the dungeon just
                // played, so it has to be read before another one starts.
                auto isPaid = [&](int kills) { return kills <= killed; };
                int rewards =
                    int(std::ranges::count_if(BaseData::Instance().DailyDungeonData().GetCurrentDungeonData().enemys, isPaid));
                dungeonRewards[way] = std::max(dungeonRewards[way], rewards);
                if (level == std::string_view("Hard")) evening.rewards[dungeon] = std::max(evening.rewards[dungeon], rewards);
                if (rewards < worthwhileRewards) break;  // the enemies are too strong: goes on with the easier level
            }
        }
    // Fight has left the wave reached. It counts for this evening, and for the record if it is
    // higher.
    if (Play("buttonArena uiSurvival buttonStart")) bestWave = std::max(bestWave, evening.wave = wave);
    for (int fight = 0; fight < 3; fight++) Play("buttonArena pvp buttonStart buttonFight");
    CountFights(Owned(ItemType::ArenaStamina), lastFight);  // further fights would end like these three
}

// ---- the campaign

static CampaignModeUserData& Progress(int chapter, ChapterMode mode) {
    // Creates missing entries, so chapters that were never entered can be asked for, too.
    return PlayerSave().CampaignRoamingData().GetOrCreateMap(chapter).GetOrCreateChapterMode(mode);
}

// Turns the index of the last stage won in each chapter into a count, 14 into 15 for example. As
// stages are won in order, the sum is also the number of the next stage, and is used as such by
// PlayCampaign.
int CareerPlayer::StagesWon() const {
    int won = 0;
    for (ChapterMode mode : ValuesOf<ChapterMode>())
        for (int chapter = 0; chapter < chapters; chapter++) won += Progress(chapter, mode).GetMaxStageComplete() + 1;
    return won;
}

CareerPlayer::Standing CareerPlayer::Stand() const {
    Standing now{.stages = StagesWon(),
                 .floors = PlayerSave().TowerRoamingData().floorAvailable,
                 .wave = bestWave,
                 .heroes = int(PlayerSave().UnitRoamingData().GetUnitUnlock().size()),
                 .account = PlayerSave().AccountRoamingData().level + 1,
                 .power = GameData::Instance().GetPower()};
    for (ChapterMode mode : ValuesOf<ChapterMode>())
        for (int chapter = 0; chapter < chapters; chapter++) now.stars += Progress(chapter, mode).GetAllStar();
    // Adds the best result for each dungeon and level, so repeating a weaker run changes nothing.
    for (const auto& [way, most] : dungeonRewards) now.dungeonRewards += most;
    return now;
}
// A rise in one of these values is enough. Power and account level are not compared: stronger
// heroes alone are no progress.
bool CareerPlayer::Standing::IsBeyond(const Standing& before) const {
    return stages > before.stages || stars > before.stars || floors > before.floors || wave > before.wave ||
        dungeonRewards > before.dungeonRewards || heroes > before.heroes;
}

StageData& CareerPlayer::StageOf(int number) {
    // Stages are numbered through all chapters and then all modes. With 15 stages in a chapter and
    // 4 chapters in a mode, 77 is stage 2 of chapter 1 in mode 1, all counted from 0.
    ChapterData& chapter = BaseData::Instance().CampaignData().GetOrCreateChapter(number / stagesOfChapter % chapters);
    return chapter.GetOrCreateMode(ChapterMode(number / stagesOfMode))
        .GetStageOrCreate(number % stagesOfChapter, CampaignType::Normal);
}

// Goes on until the stamina is used up, or a stage is lost.
void CareerPlayer::PlayCampaign() {
    while (!IsDone()) {
        // Evaluated anew in each call, since both the stamina and the next stage change along the
        // way.
        auto canPay = [&] { return Owned(ItemType::Stamina) >= StageOf(StagesWon()).stamina; };
        if (!canPay()) Grow();  // claims rewards, which may include stamina
        if (!canPay()) return;
        // A lost stage ends the campaign for now, as the next try would be the same stage. Growing
        // first prepares the heroes for it.
        if (!TryStage(StagesWon())) return Grow();
    }
}

bool CareerPlayer::PlayStage(int number) {
    int chapter = number / stagesOfChapter % chapters, stage = number % stagesOfChapter;
    ChapterMode mode = ChapterMode(number / stagesOfMode);
    BattleStartData& chosen = BattleStartData::Instance();
    Tap("buttonCampaign");
    if (chosen.ChapterMode() != mode) Tap(fmt::format("buttonMode {}", NameOf(mode)));
    // Moves one chapter at a time. The limit keeps a missing button from holding the loop forever.
    for (int i = 0; i < chapters && chosen.MapID() != chapter; i++) Tap(chosen.MapID() < chapter ? "buttonNext" : "buttonPre");

    // Noted before the fight, whose rewards could change it, so that the report shows the power
    // that was fought with.
    int power = GameData::Instance().GetPower();
    bool hasWon = TryNew(evening.campaign, number, fmt::format("Stage{} buttonBattleStamina", stage));
    StageUserData& record = Progress(chapter, mode).GetStage(stage);
    Report("{}-{} {}: {} after {:.0f} s, stars {}{}{}, power {} of {}, level {}, account {}, stamina {}, coins {}, gems {}",
           chapter + 1, stage + 1, NameOf(mode), hasWon ? "won" : "lost", lastFight, int(record.isComplete),
           int(bool(record.IsCompleteQuests()[0])), int(bool(record.IsCompleteQuests()[1])), power,
           chosen.GetCurrentStageData().recPower, PlayerSave().UnitRoamingData().GetUnit(UnitType::Zedivi)->level + 1,
           PlayerSave().AccountRoamingData().level + 1, Owned(ItemType::Stamina), Owned(ItemType::Coin), Owned(ItemType::Gem));
    return hasWon;
}

// Tries some stages that can still earn a star, each once in a round. Then repeats the last victory until the stamina is used.
void CareerPlayer::Replay() {
    constexpr int starsTried = 8;
    constexpr double quick = 90;  // seconds; nobody repeats a longer fight all evening
    auto lacksStar = [](int number) {
        return Progress(number / stagesOfChapter % chapters, ChapterMode(number / stagesOfMode))
                   .GetStage(number % stagesOfChapter)
                   .star < 3;
    };
    int last = StagesWon() - 1;
    for (int i = 0; i < starsTried; i++, evening.replays++) {
        // Goes on from where the last evening stopped, to the next stage that lacks a star. If
        // there is none, it stops at the last stage won, which is then played regardless of its
        // stars.
        while (lastTried < last && !lacksStar(++lastTried)) {}
        if (Owned(ItemType::Stamina) < StageOf(lastTried).stamina) break;
        PlayStage(lastTried);
        // The round is complete, so the next one begins at stage 0.
        if (lastTried == last) lastTried = -1;
    }
    // Plays the stage as a trial. After a defeat or a fight of 90 seconds or more, the search goes
    // back four stages and tries again. The battle it ends with is the one that RepeatVictory
    // settles, with its length.
    auto isQuicklyWon = [&] { return PlayStage(last) && lastFight < quick; };
    while (last > 0 && Owned(ItemType::Stamina) >= StageOf(last).stamina && !isQuicklyWon()) last -= 4;
    while (Owned(ItemType::Stamina) >= StageOf(last).stamina) RepeatVictory();
}

// Settles another victory without the fight, which would end like the last one.
void CareerPlayer::RepeatVictory() {
    // Makes room for at least one item before the rewards arrive.
    if (!PlayerSave().GearRoamingData().CanGetItem(1)) Smelt();
    BattleStartData::Instance().stageRequipments.clear();  // earns no further star
    // Relies on BattleStartData still describing the battle fought last, so no other may be chosen
    // between the trial and the repeats.
    CampaignVictory::Settle();
    CountFights(1, lastFight);
    evening.replays++;
    // Lets the time pass that the fight would have taken, so that whatever depends on the real
    // time goes on as usual.
    Clock::real += lastFight;
    menu.play.Run(0.1);
    // No button was pressed here, so the purses have to be updated explicitly.
    coins.Look();
    gems.Look();
}

void CareerPlayer::PlayDay() {
    // Has to come first, as everything below adds to these counts. What lasts longer, such as the
    // best wave and the first tries, is kept outside.
    evening = {};
    SpendBadges();
    Grow();
    PlayCampaign();
    PlayModes();
    // Turns the rewards of the modes into strength before the campaign and the tower are tried
    // again.
    Grow();
    PlayCampaign();  // uses the stamina earned meanwhile
    ClimbTower();    // tries a lost floor once more, as stronger heroes
    Replay();
    ReportWallet();
    Sleep();
}
