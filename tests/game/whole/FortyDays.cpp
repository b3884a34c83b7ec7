// Two players play the same forty days. One never closes the game, the other closes it each night. In the end, both must own the
// same and see the same on every screen.
#include <fmt/format.h>

#include <regex>

#include "engine/core/Document.hpp"
#include "engine/ui/Label.hpp"
#include "game/combat/GamePlayUtility.hpp"
#include "game/config/BaseData.hpp"
#include "game/config/liveops/QuestTagetType.hpp"
#include "game/config/shop/ShopTable.hpp"
#include "game/config/shop/TriggerAdsType.hpp"
#include "game/liveops/quests/BaseQuestManager.hpp"
#include "game/liveops/quests/DailyQuestManger.hpp"
#include "game/liveops/quests/WeeklyQuestManger.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/records/items/CurrencyRoammingData.hpp"
#include "game/records/liveops/CheckInRoamingData.hpp"
#include "game/records/liveops/DailyQuestRoamingData.hpp"
#include "game/records/liveops/EventOnlineRoamingData.hpp"
#include "game/records/liveops/NewComerRoamingData.hpp"
#include "game/records/liveops/QuestBattlePassRoamingData.hpp"
#include "game/records/liveops/WeeklyQuestRoamingData.hpp"
#include "game/records/modes/DailyDungeonRoamingData.hpp"
#include "game/records/modes/TowerRoamingData.hpp"
#include "game/records/shop/AdsRoamingData.hpp"
#include "game/records/shop/GachaRoamingData.hpp"
#include "game/records/shop/ShopRoamingData.hpp"
#include "game/shop/purchases/GameIAP.hpp"
#include "tests/support/FixedDevice.hpp"
#include "tests/support/ModePlayer.hpp"

namespace {
using Lines = std::vector<std::string>;

// Removes the seconds from times, since starting the game takes some.
std::string WithoutSeconds(const std::string& text) {
    static const std::regex time("1[0-9]{9}");
    std::smatch found;
    if (!std::regex_search(text, found, time)) return text;
    return found.prefix().str() + "minute " + std::to_string((std::stoll(found.str()) + 30) / 60) + found.suffix().str();
}

// Lists all values of a document that are not 0. Records create some entries only when they are first read, so an entry that
// contains nothing but its id and its next reset time counts as missing.
void List(const Node& node, const std::string& path, Lines& lines) {
    if (!node.text.empty() && node.text.front() == '{') {  // JSON inside the document
        Document inner = Document::Json(std::string(node.text), path);
        if (inner.root) List(*inner.root, path, lines);
        return;
    }
    if (node.form == Node::Word || node.form == Node::Quoted) {
        if (!node.text.empty() && node.text != "0" && node.text != "false" && node.text != "null")
            lines.push_back(fmt::format("{}: {}", path, WithoutSeconds(std::string(node.text))));
        return;
    }
    int index = 0;
    for (const Node* each = node.first; each; each = each->next, index++) {
        size_t before = lines.size();
        if (node.form != Node::List) {
            List(*each, fmt::format("{}/{}", path, each->key), lines);
        } else if (each->form != Node::Record || !each->first) {
            List(*each, fmt::format("{}/{}", path, index), lines);
        } else {
            std::string entry = fmt::format("{}/[{}]", path, each->first->text);
            for (const Node* value = each->first->next; value; value = value->next)
                List(*value, fmt::format("{}/{}", entry, value->key), lines);
            auto isTime = [](const std::string& line) { return line.find(": minute ") != std::string::npos; };
            if (std::all_of(lines.begin() + long(before), lines.end(), isTime)) lines.resize(before);
        }
    }
}

// The lines that only one of them has; empty when they are equal.
std::string FindDifferences(Lines first, Lines second) {
    std::ranges::sort(first);
    std::ranges::sort(second);
    Lines onlyFirst, onlySecond;
    std::ranges::set_difference(first, second, std::back_inserter(onlyFirst));
    std::ranges::set_difference(second, first, std::back_inserter(onlySecond));
    std::string text;
    for (const std::string& line : onlyFirst) text += "\n  first:  " + line;
    for (const std::string& line : onlySecond) text += "\n  second: " + line;
    return text;
}

class LongPlayer : FixedDevice, public ModePlayer {
public:
    explicit LongPlayer(bool closesGame) : closesGame(closesGame) {
        PlayerSave().SaveData();
        Reopen();  // a start grants what belongs to the stages set above
        GamePlayUtility::Login({}, true);
        play.Run(5);  // until the remote configuration has arrived
        for (EventGachaType event : ValuesOf<EventGachaType>())
            for (GachaType pool : {GachaType::Weapon, GachaType::NotWeapon}) Banner(event, pool);
    }

    // Sleeps until the day with this number, and plays it.
    void PlayDay(int number, int days) {
        Random::Seed(unsigned(number));
        WaitUntil(9 * hour);
        if (number == 8) Buy("qx.battlepass.season1"), Buy("Monthly Card");
        Spend();
        PassMidnight(number);
        Spend();
        Clock::real += double((days - 1) * day + hour);
        if (closesGame) Reopen();
        WaitUntil(8 * hour);
        Write();
    }
    std::vector<Lines> diary;  // for each day: the player's records, and the texts on the screens

private:
    static constexpr int64_t hour = 3600, day = 86400;
    static constexpr PanelType screens[] = {PanelType::PanelQuest,
                                            PanelType::PanelDailyLogin,
                                            PanelType::PanelDailyDungeon,
                                            PanelType::PanelTower,
                                            PanelType::PanelShop,
                                            PanelType::PopupRewardVideo,
                                            PanelType::PanelGacha,
                                            PanelType::PanelQuestBattlePass,
                                            PanelType::PanelQuestBattlePassQuest,
                                            PanelType::PanelEventRateUp,
                                            PanelType::PanelNewComer};

    static GachaUserData& Banner(EventGachaType event, GachaType pool) {
        return PlayerSave().GachaRoamingData().GetGachaUserData(TicketType::Skull, event, pool);
    }
    static int64_t Now() { return GameSetup::Time().NowInSeconds(); }
    // Waits until this second of the day, or of the next day if it has passed.
    void WaitUntil(int64_t ofDay) {
        int64_t wait = (ofDay - Now() % day + day) % day;
        Clock::real += double(wait);
        GoHome();
    }
    void GoHome() {  // a new day reloads the menu
        play.Run(0.5);
        REQUIRE(play.RunUntil([] { return Place() != "loading" && MenuManager::Instance(); }, 10));
        play.Run(1);
        for (int pass = 0; pass < 8 && !(*this)->IsShowingMainMenu(); pass++) (*this)->CloseAllMenu();
    }
    void Reopen() {
        Restart();
        play.Run(1);
        PanelLoading::Instance()->LoadScene("MenuScene");  // skips "tap to play"
        GoHome();
        play.Run(5);
    }
    void Buy(const std::string& product) {
        GameIAP::Instance().Purchase(BaseData::Instance().ShopData().productCatalogue.FindByName(product), {});
        play.Run(0.5);
        GoHome();
    }

    // Spends the daily and weekly rewards.
    void Spend() {
        using enum QuestTagetType;
        for (QuestTagetType target : {PlayDailyDungeon, PlayTower, EnhanceEquipment, OpenNormalTicketGacha})
            BaseQuestManager::TriggerQuest(target, 1, true);
        if (Now() % day < hour)
            PlayerSave().DailyDungeonRoamingData().GetOrCreateDungeons(DailyDungeonType::Gold).UseKeyOrKeyPad();
        PlayerSave().TowerRoamingData().Purify(1);
        PlayerSave().TowerRoamingData().SaveData(false, false);
        PlayerSave().AdsRoamingData().GetOrCreateAdsType(TriggerAdsType::MainMenu).ShowAds();
        DailyWeeklyBundleUserData& bundles = PlayerSave().ShopRoamingData().dailyWeeklyBundleUserData;
        bundles.BuyDailyBundle(0);
        bundles.BuyWeeklyBundle(0);
        PlayerSave().EventOnlineRoamingData().GetRateUpOffers().ClaimBundle(0);
        Banner(EventGachaType::Darirav, GachaType::Weapon).AddTicket(1);
        DailyQuestManger::Instance().CollectAll();
        WeeklyQuestManger::Instance().CollectAll();
        Open(PanelType::PanelDailyLogin);
        if (Sees("buttonClaim")) Tap("buttonClaim");
        GoHome();
        Open(PanelType::PanelEventHero4);  // opening it grants the day's points
        GoHome();
    }

    void PassMidnight(int number) {
        WaitUntil(day - 30);
        switch (number % 5) {
            case 0: return Fight(number % 20 == 0);
            case 1: return ReadScreen(screens[size_t(number / 5) % std::size(screens)]);
            case 2: {  // the window is minimised
                World::Pause(true);
                Clock::real += 60;
                World::Pause(false);
                break;
            }
            case 3: {  // the game is paused
                GameSetup::Instance()->SetIsPause(true, *MenuManager::Instance());
                Clock::real += 600;
                play.Run(0.1);
                GameSetup::Instance()->SetIsPause(false, *MenuManager::Instance());
                break;
            }
            default: return ReadScreen(screens[size_t(number / 5 + 8) % std::size(screens)]);
        }
        GoHome();
    }

    void Fight(bool minimises) {
        Tap("buttonDungeon");
        Tap("Gold/buttonEnter");
        Tap("Easy");
        Tap("buttonBattle");
        AwaitBattle();
        if (minimises) World::Pause(true);
        Clock::real += 30;
        if (minimises) {
            World::Pause(false);
            play.Run(1);
            Tap("buttonResume");
        }
        BaseQuestManager::TriggerQuestBattlePass(QuestTagetType::DefeatMonster, 100, true);  // fixed, since real kills vary
        Win(PanelType::PanelVictoryDailyDungeon);
        Tap("buttonMode");
        AwaitMenu();
        GoHome();
    }

    // Checks that a screen open at midnight shows the same as when it is opened afterwards.
    void ReadScreen(PanelType type) {
        Open(type);
        Clock::real += 30;
        play.Run(2);
        Lines open = (*this)->IsShowing(type) ? Read(type) : Lines();
        GoHome();
        Open(type);
        play.Run(2);
        std::string differences = FindDifferences(open, Read(type));
        CHECK_MESSAGE(differences.empty(),
                      fmt::format("{} was open at midnight, then opened anew:{}", NameOf(type), differences));
        GoHome();
    }
    // Replaces running countdowns with a placeholder, except those at zero.
    Lines Read(PanelType type) {
        static const std::regex time("[0-9]+[dhms:]+[0-9][0-9dhms:]*");
        Lines texts;
        for (Label& label : (*this)->GetPanel(type)->Object().GetAllInChildren<Label>(SceneObject::ActiveOnly)) {
            bool isOver = label.text.find("00:00:00") != std::string::npos;
            texts.push_back(fmt::format("{}/{}: {}", label.Object().Parent()->name, label.Object().name,
                                        isOver ? label.text : std::regex_replace(label.text, time, "time")));
        }
        return texts;
    }

    void Write() {
        Open(PanelType::PanelQuestBattlePass);  // meanwhile the list of events arrives
        play.Run(2);
        GoHome();
        Lines& page = diary.emplace_back();
        for (PanelType type : screens) {  // before anything else, since opening them grants reached milestones
            Open(type);
            for (const std::string& text : Read(type)) page.push_back(fmt::format("{} {}", NameOf(type), text));
            GoHome();
        }
        BaseRoamingData& save = PlayerSave();
        for (ISaveRoamingData* record : std::initializer_list<ISaveRoamingData*>{
                 &save.CurrencyRoammingData(), &save.AdsRoamingData(), &save.DailyQuestRoamingData(),
                 &save.WeeklyQuestRoamingData(), &save.CheckInRoamingData(), &save.ShopRoamingData(), &save.TowerRoamingData(),
                 &save.DailyDungeonRoamingData(), &save.EventOnlineRoamingData(), &save.QuestBattlePassRoamingData(),
                 &save.NewComerRoamingData(), &save.GachaRoamingData()}) {
            Document document = Document::Json(record->ToText(), std::string(record->ClassName()));
            List(*document.root, document.file, page);
        }
    }

    bool closesGame;
};
}  // namespace

TEST_CASE("Who never closes the game misses nothing") {
    // Every fourth day covers all cases of passing midnight, on every weekday. EVERY_DAY=1 plays all days.
    const int days = 40, step = std::getenv("EVERY_DAY") ? 1 : 4;
    std::vector<Lines> diaries[2];
    for (bool closesGame : {false, true}) {
        LongPlayer player(closesGame);
        for (int number = 0; number < days; number += step) player.PlayDay(number, step);
        diaries[closesGame] = player.diary;
    }
    for (size_t i = 0; i < diaries[0].size(); i++) {
        std::string differences = FindDifferences(diaries[0][i], diaries[1][i]);
        CHECK_MESSAGE(differences.empty(), fmt::format("on day {}:{}", i * size_t(step), differences));
    }
}
