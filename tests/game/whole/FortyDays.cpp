// Two players play the same forty days. One never closes the game, the other closes it each night. In the end, both must own
// the same and see the same on every screen.
// Two others play for three months, in which every event, season, pass and calendar comes round at least three times. One pays
// nothing, the other buys every offer. Nothing that they have earned may get lost, and each red dot must lead to something.
#include <fmt/format.h>

#include <regex>

#include "engine/core/Document.hpp"
#include "engine/ui/Label.hpp"
#include "game/combat/GamePlayUtility.hpp"
#include "game/config/BaseData.hpp"
#include "game/config/liveops/CheckInTable.hpp"
#include "game/config/liveops/QuestTagetType.hpp"
#include "game/config/shop/ShopTable.hpp"
#include "game/config/shop/TriggerAdsType.hpp"
#include "game/items/UnitUserData.hpp"
#include "game/liveops/pass/QuestPass.hpp"
#include "game/liveops/pass/RewardChoice.hpp"
#include "game/liveops/quests/BaseQuestManager.hpp"
#include "game/liveops/quests/DailyQuestManger.hpp"
#include "game/liveops/quests/WeeklyQuestManger.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/records/items/AccessoryRoamingData.hpp"
#include "game/records/items/CurrencyRoammingData.hpp"
#include "game/records/items/RuneRoamingData.hpp"
#include "game/records/items/UnitRoamingData.hpp"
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
#include "game/ui/ScreenEntry.hpp"
#include "game/ui/menu/MenuSceneManager.hpp"
#include "game/ui/menu/UIBaseBadge.hpp"
#include "game/ui/menu/UIMenuButton.hpp"
#include "tests/support/Finger.hpp"
#include "tests/support/FixedDevice.hpp"
#include "tests/support/ModePlayer.hpp"
#include "tests/support/Quests.hpp"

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

// Returns the lines that only one of the two lists has; empty if the lists are equal.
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
        Reopen();  // MakeVeteran has marked stages as won; the next start grants what they unlock
        GamePlayUtility::Login({}, true);
        play.Run(5);  // until the remote configuration has arrived
        for (EventGachaType event : ValuesOf<EventGachaType>())
            for (GachaType pool : {GachaType::Weapon, GachaType::NotWeapon}) Banner(event, pool);
    }

    // Plays day `number` until after midnight, and then skips to the morning of day `number + days`.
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
    std::vector<Lines> diary;  // for each day, the player's records and the texts on the screens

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
    // Waits until it is `ofDay` seconds after midnight: today or, if that time has passed, tomorrow.
    void WaitUntil(int64_t ofDay) {
        int64_t wait = (ofDay - Now() % day + day) % day;
        Clock::real += double(wait);
        GoHome();
    }
    void GoHome() {  // waits for the menu, which is loaded again on each new day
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

    // Uses up daily and weekly limits, and claims the rewards of the day and the week.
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
        Open(PanelType::PanelEventHero4);  // the screen grants the day's points when it opens
        GoHome();
    }

    void PassMidnight(int number) {
        WaitUntil(day - 30);
        switch (number % 5) {
            case 0: return Fight(number % 20 == 0);
            case 1: return ReadScreen(screens[size_t(number / 5) % std::size(screens)]);
            case 2: {  // minimises the window for a minute
                World::Pause(true);
                Clock::real += 60;
                World::Pause(false);
                break;
            }
            case 3: {  // pauses the game for ten minutes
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
        BaseQuestManager::TriggerQuestBattlePass(QuestTagetType::DefeatMonster, 100, true);  // the number of real kills varies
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
    // Returns the texts of a screen, with a placeholder for each running countdown.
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
        Open(PanelType::PanelQuestBattlePass);  // the list of events arrives while this screen is open
        play.Run(2);
        GoHome();
        Lines& page = diary.emplace_back();
        for (PanelType type : screens) {  // screens come before records, since opening one may grant rewards
            if (const ScreenEntry& entry = ScreenEntry::Of(type); entry.isOver && entry.isOver()) continue;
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
        // Leaves out the stored progress of ended seasons, which nobody sees: it may include rewards from the last night.
        std::erase_if(page, [](const std::string& line) { return line.starts_with("EventOnlineRoamingData/06/05/"); });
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

namespace {
class Regular : FixedDevice, public ModePlayer {
public:
    explicit Regular(bool buys) : buys(buys) {
        GrowHeroes();
        if (buys)  // such a player owns the event's hero, and heroes who have reached the highest level
            for (UnitType hero : {UnitType::Zedivi, UnitType::Davadezu, UnitType::Zizovu}) {
                PlayerSave().UnitRoamingData().UnlockUnit(hero);
                PlayerSave().UnitRoamingData().GetUnit(hero)->SetLevel(1000);
            }
        PlayerSave().CampaignRoamingData().secondaryHero = UnitType::Davadezu;
        PlayerSave().SaveData();
        Restart();
        PanelLoading::Instance()->LoadScene("MenuScene");  // skips "tap to play"
        GoHome();
        GamePlayUtility::Login({}, true);
        play.Run(5);
    }

    // Completes all quests and achievements, claims nothing, and comes back some days later.
    void PlayDay(int number, int days) {
        CAPTURE(number);
        for (int round = 0; round < 3; round++)
            for (const auto& [name, list] : AllQuestLists()) list->CompleteAllAchievement();
        QuestPass::Progress().AddPoint(2500, true);
        std::map<ItemType, int64_t> before = Wealth();
        Clock::real += double(days * day);
        GoHome();
        for (auto [type, amount] : Wealth()) CHECK_MESSAGE(amount >= before[type], NameOf(type));
        FollowDots();
        CheckHeroEvent();
        if (buys) BuyOffers();
        if (int today = number + days; today == 21 || today == 60 || today == 120)
            TakePictures(fmt::format("day-{}-{}", today, buys ? "buyer" : "free"));
    }

private:
    static constexpr BattlePassType passes[] = {BattlePassType::Quests, BattlePassType::Hero4, BattlePassType::Account};

    void GoHome() {
        play.Run(0.5);
        REQUIRE(play.RunUntil([] { return Place() != "loading" && MenuManager::Instance(); }, 10));
        play.Run(3);  // until the list of events has arrived, and the unclaimed rewards are shown
        for (int pass = 0; pass < 12 && !(*this)->IsShowingMainMenu(); pass++) {
            (*this)->CloseAllMenu();
            play.Run(0.5);
        }
    }

    void TakePictures(const std::string& name) {  // only with PICTURES=1
        play.SavePictures(name + "-menu");
        if (!std::getenv("PICTURES")) return;
        for (PanelType type :
             {PanelType::PanelQuest, PanelType::PanelDailyLogin, PanelType::PanelEventHero4, PanelType::PanelQuestBattlePass,
              PanelType::PanelEventRateUp, PanelType::PopupLeonardBundle, PanelType::PanelShop, PanelType::PanelGacha,
              PanelType::PanelTower, PanelType::PanelDailyDungeon, PanelType::PanelGear, PanelType::PanelPvP}) {
            if (const ScreenEntry& entry = ScreenEntry::Of(type); entry.isOver && entry.isOver()) continue;
            Open(type);
            play.SavePictures(fmt::format("{}-{}", name, NameOf(type)));
            GoHome();
        }
        for (const char* season : {"pvp", "uiSurvival"}) {
            Open(PanelType::PanelPvP);
            Tap(season);
            play.Run(2);
            play.SavePictures(fmt::format("{}-{}", name, season));
            GoHome();
        }
    }

    // The coins and gems that the player owns, can claim, or will get from unclaimed rewards.
    static std::map<ItemType, int64_t> Wealth() {
        std::map<ItemType, int64_t> sum;
        auto add = [&](const BaseItem& item) {
            if (item.type == ItemType::Coin || item.type == ItemType::Gem) sum[item.type] += item.quantity;
        };
        auto addAll = [&](const BaseItems& items) {
            for (const auto& item : items) add(*item);
        };
        for (ItemType type : {ItemType::Coin, ItemType::Gem}) add({AmountOwned(type), type});
        for (const BaseItem& item : PlayerSave().EventOnlineRoamingData().unclaimedRewards.items) add(item);
        for (const auto& [name, list] : AllQuestLists())
            for (const auto& quest : list->Quests())
                if (quest->CanReceive() && !BeginsAnew(name)) addAll(quest->ItemRewards());
        for (BattlePassType type : passes) {
            BattlePassLevelUserData& pass = PlayerSave().ShopRoamingData().GetBattlePass(type).GetCurrentLevel();
            for (int step = 0; const auto& row : pass.GetLocalData()->items) {
                if (pass.CanClaimFree(step)) addAll(row->ItemRewardFrees);
                if (pass.CanClaimPaid(step++)) addAll(row->ItemRewardPaids);
            }
        }
        const CheckInRoamingData& calendar = PlayerSave().CheckInRoamingData();
        for (int gift = 0; const auto& reward : BaseData::Instance().CheckInData().days)
            if (calendar.CanShowNoti(gift++)) add(*reward);
        return sum;
    }

    // Goes where each red dot of the menu leads. There, the player must get something, or be able to fight.
    void FollowDots() {
        std::vector<std::string> dotted;
        for (UIBaseBadge& badge : MenuSceneManager::Instance()->Object().GetAllInChildren<UIBaseBadge>(SceneObject::ActiveOnly))
            if (badge.IsShown())
                if (Ref<UIMenuButton> button = badge.Object().GetInParents<UIMenuButton>())
                    dotted.push_back(button->Object().name);
        for (const std::string& name : dotted) {
            if (!HasDot(*MenuSceneManager::Instance()->Object().Find(name))) continue;  // another dot's screen removed this dot
            std::string before = Belongings();
            Tap(name);
            CHECK_MESSAGE(FindsSomething(before), fmt::format("{} leads to {}, where nothing can be done", name, Place()));
            GoHome();
        }
    }
    static bool HasDot(SceneObject& object) {
        for (UIBaseBadge& badge : object.GetAllInChildren<UIBaseBadge>(SceneObject::ActiveOnly))
            if (badge.IsShown()) return true;
        return false;
    }
    bool FindsSomething(const std::string& before) {
        std::set<std::string> pressed;
        while (Belongings() == before && !(*this)->IsShowing(PanelType::PopupGetReward)) {
            Button* next = ChooseButton(pressed);
            if (!next) return false;
            if (next->Object().name == "buttonBattle") return true;
            for (PointerEvent::Kind kind : {PointerEvent::Press, PointerEvent::Release}) {
                Input::Push({kind, 1, Finger::PlaceOf(*next)});
                play.Tick();
            }
            play.Run(1);
            play.RunUntil([] { return Place() != "loading"; }, 30);  // waits for the end of a video
        }
        return true;
    }
    // Prefers what claims something, then what has a dot, then the ways into battle.
    static Button* ChooseButton(std::set<std::string>& pressed) {
        static const std::regex claims("button(Claim|AutoEquip|Purify|Free|Ads|WatchAds).*"),
            fights("button(Enter|Battle|SelectTeam|GoToAvailable)|Easy");
        Button* best = nullptr;
        int bestRank = 0;
        std::string bestPlace;
        for (Button& button : SceneObject::Root().GetAllInChildren<Button>(SceneObject::ActiveOnly)) {
            const std::string& name = button.Object().name;
            int rank = std::regex_match(name, claims) ? 3 : HasDot(button.Object()) ? 2 : std::regex_match(name, fights) ? 1 : 0;
            std::string place = fmt::format("{} {}/{}", Place(), button.Object().Parent()->name, name);
            if (rank <= bestRank || !button.interactable || pressed.contains(place) || !Finger::Reaches(button)) continue;
            best = &button;
            bestRank = rank;
            bestPlace = place;
        }
        pressed.insert(bestPlace);
        return best;
    }
    // All that the player owns, and the points on the passes. Leaves out stamina, which returns by itself.
    static std::string Belongings() {
        std::string all = PlayerSave().AccessoryRoamingData().ToText() + PlayerSave().RuneRoamingData().ToText() +
            PlayerSave().UnitRoamingData().ToText();
        for (ItemType type : ValuesOf<ItemType>())
            for (int id = 0; id < 6; id++)
                if (auto* amount = PlayerSave().CurrencyRoammingData().GetAmount(type, id); amount && type != ItemType::Stamina)
                    all += fmt::format(" {}", int(*amount));
        for (BattlePassType type : passes)
            all += fmt::format(" {}", PlayerSave().ShopRoamingData().GetBattlePass(type).GetCurrentLevel().point);
        return all;
    }

    void CheckHeroEvent() { editions.insert(PlayerSave().EventOnlineRoamingData().eventHero4UserData.seasonId); }

    // Buys every offer, and checks that everything in it changes something for the player.
    void BuyOffers() {
        ShopRoamingData& shop = PlayerSave().ShopRoamingData();
        int count = int(BaseData::Instance().ShopData().flashSales.size());
        if (nextSale < count) shop.GetFlashSale(nextSale++).SetActiveFeatured();
        std::vector<std::shared_ptr<FlashSaleUserData>> offers(shop.flashSales.begin(), shop.flashSales.end());
        offers.insert(offers.end(), shop.featuredPacks.begin(), shop.featuredPacks.end());
        for (const auto& offer : offers) {
            if (!offer->CanShow()) continue;
            auto row = offer->GetLocalData();
            CAPTURE(row->Title());
            while (RewardChoice::AskForMissing(row->itemRewards, row->productNameId)) {
                play.Run(1);
                Tap("buttonOk");
            }
            std::vector<int64_t> before;
            for (const auto& reward : row->itemRewards) before.push_back(Amount(*reward));
            GameIAP::Instance().Purchase(*row, {});
            play.Run(0.5);
            for (size_t i = 0; i < before.size(); i++) CHECK_MESSAGE(Amount(*row->itemRewards[i]) > before[i], i);
            GoHome();
        }
    }
    static int64_t Amount(const BaseItem& item) {
        switch (item.type) {
            case ItemType::Exp: {
                int64_t sum = 0;
                for (const auto& hero :
                     {PlayerSave().CampaignRoamingData().UnitPrimary(), PlayerSave().CampaignRoamingData().UnitSecondary()})
                    sum += hero->level * int64_t(1e9) + int64_t(hero->exp);
                return sum;
            }
            case ItemType::Equipment:
            case ItemType::RandomEquipment:
            case ItemType::RandomEquipmentType:
            case ItemType::WeaponSelection: return int64_t(PlayerSave().AccessoryRoamingData().GetEquipments().size());
            case ItemType::RandomRune: return int64_t(PlayerSave().RuneRoamingData().runes.size());
            default: return PlayerSave().CurrencyRoammingData().GetQuantityCurrency(item);
        }
    }

    static constexpr int64_t day = 86400;
    const bool buys;
    int nextSale = 0;

public:
    std::set<int> editions;  // editions of the hero event that the player has met; no event returns less often
};
}  // namespace

TEST_CASE("Seasons and events pay what was earned in them, and invite only to what is worth it") {
    for (bool buys : {false, true}) {
        CAPTURE(buys);
        Regular player(buys);
        const int days = std::getenv("PICTURES") ? 120 : 90, step = 3;
        for (int number = 0; number < days; number += step) player.PlayDay(number, step);
        CHECK(player.editions.size() >= 3);
    }
}
