// Two players live through the same forty days. One never closes the game, the other closes it each night: both own the same, and
// every screen shows both the same.
#include <fmt/format.h>

#include <regex>

#include "engine/ui/Label.hpp"
#include "game/combat/GamePlayUtility.hpp"
#include "game/config/BaseData.hpp"
#include "game/config/shop/ShopTable.hpp"
#include "game/config/shop/TriggerAdsType.hpp"
#include "game/liveops/quests/BaseQuestManager.hpp"
#include "game/liveops/quests/DailyQuestManger.hpp"
#include "game/liveops/quests/QuestTagetType.hpp"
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

// A start takes a few seconds, by which times may differ.
std::string WithoutSeconds(const std::string& line) {
    static const std::regex time("1[0-9]{9}");
    std::smatch found;
    if (!std::regex_search(line, found, time)) return line;
    return found.prefix().str() + std::to_string((std::stoll(found.str()) + 30) / 60) + found.suffix().str();
}

// The first line in which they differ; empty when they are equal.
std::string FindDifference(const Lines& first, const Lines& second) {
    auto [a, b] = std::ranges::mismatch(first, second, {}, WithoutSeconds, WithoutSeconds);
    if (a == first.end() && b == second.end()) return {};
    return fmt::format("\"{}\" and \"{}\"", a == first.end() ? "" : *a, b == second.end() ? "" : *b);
}

class LongPlayer : FixedDevice, public ModePlayer {
public:
    explicit LongPlayer(bool closesGame) : closesGame(closesGame) {
        GamePlayUtility::Login({}, true);
        play.Run(5);  // until remote configuration is there
    }

    void PlayDay(int number) {
        Random::Seed(unsigned(number));
        WaitUntil(9 * hour);
        if (number == 2) Buy("qx.battlepass.season1"), Buy("Monthly Card");
        Spend();
        PassMidnight(number);
        Spend();
        WaitUntil(hour);
        if (closesGame) Reopen();
        WaitUntil(8 * hour);
        Write(number);
    }
    std::vector<Lines> diary;  // for each day: what he owns, and what a few of the screens show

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

    static int64_t Now() { return GameSetup::Time().NowInSeconds(); }
    // Until that second of a day, which may be the next.
    void WaitUntil(int64_t ofDay) {
        int64_t wait = (ofDay - Now() % day + day) % day;
        Clock::real += double(wait);
        GoHome();
    }
    void GoHome() {  // a new day loads the menu anew
        play.Run(0.5);
        REQUIRE(play.RunUntil([] { return Place() != "loading" && MenuManager::Instance(); }, 10));
        play.Run(1);
        for (int pass = 0; pass < 8 && !(*this)->IsShowingMainMenu(); pass++) (*this)->CloseAllMenu();
    }
    void Reopen() {
        Restart();
        play.Run(1);
        PanelLoading::Instance()->LoadScene("MenuScene");  // past the tap that the first one waits for
        GoHome();
        play.Run(5);
    }
    void Buy(const std::string& product) {
        GameIAP::Instance().Purchase(BaseData::Instance().ShopData().productCatalogue.FindByName(product), {});
        play.Run(0.5);
        GoHome();
    }

    // Uses what a day and a week give.
    void Spend() {
        using enum QuestTagetType;
        for (QuestTagetType target : {PlayDailyDungeon, PlayTower, EnhanceEquipment, OpenNormalTicketGacha})
            BaseQuestManager::TriggerQuest(target, 1, true);
        if (Now() % day < hour)
            PlayerSave().DailyDungeonRoamingData().GetOrCreateDungeons(DailyDungeonType::Gold).UseKeyOrKeyPad();
        PlayerSave().TowerRoamingData().Purify(1);
        PlayerSave().AdsRoamingData().GetOrCreateAdsType(TriggerAdsType::MainMenu).ShowAds();
        DailyWeeklyBundleUserData& bundles = PlayerSave().ShopRoamingData().dailyWeeklyBundleUserData;
        bundles.BuyDailyBundle(0);
        bundles.BuyWeeklyBundle(0);
        PlayerSave().EventOnlineRoamingData().GetRateUpOffers().ClaimBundle(0);
        PlayerSave()
            .GachaRoamingData()
            .GetGachaUserData(TicketType::Skull, EventGachaType::Darirav, GachaType::Weapon)
            .AddTicket(1);
        DailyQuestManger::Instance().CollectAll();
        WeeklyQuestManger::Instance().CollectAll();
        Open(PanelType::PanelDailyLogin);
        if (Sees("buttonClaim")) Tap("buttonClaim");
        GoHome();
    }

    void PassMidnight(int number) {
        WaitUntil(day - 30);
        switch (number % 5) {
            case 0: return Fight();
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

    void Fight() {
        Tap("buttonDungeon");
        Tap("Gold/buttonEnter");
        Tap("Easy");
        Tap("buttonBattle");
        AwaitBattle();
        Clock::real += 30;
        Win(PanelType::PanelVictoryDailyDungeon);
        Tap("buttonMode");
        AwaitMenu();
        GoHome();
    }

    // A screen that is open at midnight shows what it shows when it is opened after it.
    void ReadScreen(PanelType type) {
        Open(type);
        Clock::real += 30;
        play.Run(2);
        Lines open = (*this)->IsShowing(type) ? Read(type) : Lines();
        GoHome();
        Open(type);
        play.Run(2);
        std::string difference = FindDifference(open, Read(type));
        CHECK_MESSAGE(difference.empty(), fmt::format("{} shows {}", NameOf(type), difference));
        GoHome();
    }
    // Count-downs only as such, unless they stand at zero.
    Lines Read(PanelType type) {
        static const std::regex time("[0-9]+[dhms:]+[0-9][0-9dhms:]*");
        Lines texts;
        for (Label& label : (*this)->GetPanel(type)->Object().GetAllInChildren<Label>(SceneObject::ActiveOnly)) {
            bool isOver = label.text.find("00:00:00") != std::string::npos;
            texts.push_back(fmt::format("{}/{}: {}", label.Object().Parent()->name, label.Object().name,
                                        isOver ? label.text : std::regex_replace(label.text, time, "time")));
        }
        std::ranges::sort(texts);  // lists use their rows again in any order
        return texts;
    }

    void Write(int number) {
        Lines& page = diary.emplace_back();
        BaseRoamingData& save = PlayerSave();
        for (ISaveRoamingData* record : std::initializer_list<ISaveRoamingData*>{
                 &save.CurrencyRoammingData(), &save.AdsRoamingData(), &save.DailyQuestRoamingData(),
                 &save.WeeklyQuestRoamingData(), &save.CheckInRoamingData(), &save.ShopRoamingData(), &save.TowerRoamingData(),
                 &save.DailyDungeonRoamingData(), &save.EventOnlineRoamingData(), &save.QuestBattlePassRoamingData(),
                 &save.NewComerRoamingData(), &save.GachaRoamingData()}) {
            std::string text = record->ToText();
            for (size_t begin = 0, end; begin < text.size(); begin = end + 1) {
                end = std::min(text.find(',', begin), text.size());
                page.push_back(fmt::format("{} {}", record->ClassName(), text.substr(begin, end - begin)));
            }
        }
        for (int i = 0; i < 3; i++) {
            PanelType type = screens[size_t(number * 3 + i) % std::size(screens)];
            Open(type);
            for (const std::string& text : Read(type)) page.push_back(fmt::format("{} {}", NameOf(type), text));
            GoHome();
        }
    }

    bool closesGame;
};
}  // namespace

TEST_CASE("Who never closes the game misses nothing") {
    constexpr int days = 40;
    std::vector<Lines> diaries[2];
    for (bool closesGame : {false, true}) {
        LongPlayer player(closesGame);
        for (int number = 0; number < days; number++) player.PlayDay(number);
        diaries[closesGame] = player.diary;
    }
    for (size_t number = 0; number < days; number++) {
        std::string difference = FindDifference(diaries[0][number], diaries[1][number]);
        CHECK_MESSAGE(difference.empty(), fmt::format("on day {}: {}", number, difference));
    }
}
