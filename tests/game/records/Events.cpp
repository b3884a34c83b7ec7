// Timed events and seasons: when they run, and which progress ends with them.
#include "game/config/BaseData.hpp"
#include "game/config/ConfigConstants.hpp"
#include "game/config/modes/ArenaRankType.hpp"
#include "game/config/modes/ArenaTable.hpp"
#include "game/config/shop/ShopTabType.hpp"
#include "game/config/shop/ShopTable.hpp"
#include "game/records/items/CurrencyRoammingData.hpp"
#include "game/records/liveops/EventEquipmentTrialRoamingData.hpp"
#include "game/records/liveops/EventOnlineRoamingData.hpp"
#include "game/server/services/EventService.hpp"
#include "game/server/services/SurvivalConfigData.hpp"
#include "tests/support/Player.hpp"
#include "tests/support/StartedGame.hpp"

// A configuration whose season 0 began at noon.
static SurvivalConfigData Season(int current) {
    // Seasons 0 and 2 take 100 seconds of play and 10 of break, seasons 1 and 3 take 100 and 60,
    // because the holiday time of 50 is added to the usual break of 10. A pair of seasons
    // therefore lasts 270 seconds, and the expected numbers in the tables below follow from that.
    SurvivalConfigData config;
    config.StartTime = Player::noon;
    config.SeasonTime = 100;
    config.MaintenanceTime = 10;
    config.MaintenanaceTimeHoliday = 50;
    config.SeasonCurrent = current;
    return config;
}
// The season number tells one edition of an event from the next, while the start may change within
// an edition. The end lies 30 days ahead, so tests that pass a day are still inside the event.
static BaseEventOnlineUserData Event(int season, int64_t start = Player::noon - 100) {
    BaseEventOnlineUserData event;
    event.startTime = start;
    event.endTime = Player::noon + 30 * day;
    event.isOpenEvent = true;
    event.eventType = EventOnlineType::RateUp;
    event.seasonId = season;
    return event;
}

// Both bounds are exclusive: an event that starts or ends at this very second is closed, as the
// rows {0, 10} and {-10, 0} show. A schedule whose end lies before its start never opens.
TEST_CASE("An event is open between its times, if the clock can be trusted") {
    struct {
        int64_t start, end;  // seconds from now
        bool isOpenEvent, isSynced, isOpen;
    } cases[] = {
        {-10, 10, true, true, true},
        {-10, 10, false, true, false},
        {-10, 10, true, false, false},
        {0, 10, true, true, false},
        {-10, 0, true, true, false},
        {10, 20, true, true, false},
        {-5, -10, true, true, false},
        {-Player::noon - 1, 0, true, false, true},
        {-Player::noon - 1, 0, false, true, false},
    };
    for (const auto& each : cases) {
        CAPTURE(each.start);
        Player player(each.isSynced);
        BaseEventOnlineUserData event;
        // The offset -noon - 1 makes startTime -1. Such an event has no schedule to compare with
        // the clock, so it is open even without a synchronised clock and with its end already
        // reached; only isOpenEvent can close it.
        event.startTime = Player::noon + each.start;
        event.endTime = Player::noon + each.end;
        event.isOpenEvent = each.isOpenEvent;
        CHECK(event.IsOpen() == each.isOpen);
    }
}

TEST_CASE("Seasons follow each other with breaks, every second one longer") {
    struct {
        int64_t now;  // seconds since the first season began
        int survival, arena;
    } clock[] = {{0, 0, 0}, {109, 0, 0}, {110, 0, 1}, {111, 1, 1}, {269, 1, 2}, {270, 2, 2}, {381, 3, 3}, {540, 4, 4}};
    // The two modes do not switch at the same second. At 110 the arena is already in season 1
    // while survival is still in season 0, and at 269 the arena is in season 2 while survival
    // follows at 270. Arithmetic shared between them would have to keep this difference.
    for (const auto& each : clock) {
        CAPTURE(each.now);
        Player player;
        player.Pass(each.now);
        CHECK(Season(0).CalculateSurvivalSeasonCurrent() == each.survival);
        CHECK(Season(0).CalculateArenaSeasonCurrent() == each.arena);
    }
    struct {
        int season;
        int64_t end, next;  // end of play, and start of the next season
    } seasons[] = {{0, 100, 110}, {1, 210, 270}, {2, 370, 380}, {3, 480, 540}};
    for (const auto& each : seasons)
        for (int64_t now : {each.end - 1, each.end, each.next - 1, each.next}) {
            // The four moments are the last second of play, the first and last of the break, and
            // the first of the next season. Each gets a new Player, so that the time passed always
            // counts from noon.
            CAPTURE(now);
            Player player;
            player.Pass(now);
            ArenaUserData& arena = player->EventOnlineRoamingData().arenaUserData;
            arena.SetDataServer(Season(each.season));
            CHECK(arena.endTime == Player::noon + each.end);
            CHECK(arena.timeNextSeason == Player::noon + each.next);
            // The arena opens again at the start of the next season, even though it was told about
            // the season before. For season 0 it is closed from 100 to 109 and open at 110.
            CHECK(arena.isOpenEvent == (now < each.end || now >= each.next));
            // For season 1 at second 209 this is 270 - 209 = 61, and it reaches 0 when the next
            // season starts.
            CHECK(arena.TimeResetSeason() == each.next - now);
        }
}

TEST_CASE("A season of the arena ends its counts, a day only those of the day") {
    Player player;
    ArenaUserData& arena = player->EventOnlineRoamingData().arenaUserData;
    size_t offers = BaseData::Instance().ArenalData().shopItems.size();
    arena.SetDataServer(Season(1));
    CHECK(!arena.CanCheckClaim);  // nothing to claim, since the player had won nothing
    // 43199 seconds after noon is 23:59:59, so the free refresh lasts until the final second of
    // the day and not for 24 hours.
    CHECK(arena.timeRefreshOption == Player::noon + 43199);
    auto play = [&] {
        arena.BuyShopItem(0);
        // A hundred attempts are more than the offer allows. The check of LimitItemShops below
        // shows that the surplus ones are refused without being counted, since the count ends
        // exactly at quantityLimit.
        for (int i = 0; i < 100; i++) arena.BuyShopItem(1);
        while (arena.CanRefreshOptonFree()) arena.UseRefreshOptionFree();
        arena.GetQuest(0).count = arena.GetAchievement(0).count = 3;
        arena.numberShowAdsStamina = 5;
        arena.scoreLast = 1700;
        arena.streakBattle = 4;
    };
    play();
    CHECK(!arena.CanShowAdsShop());
    CHECK(!arena.CanBuyShopItem(1));
    CHECK(arena.LimitItemShops()[1] == BaseData::Instance().ArenalData().shopItems[1].quantityLimit);
    CHECK(arena.GetLastRank() == ArenaRankType::Gold_III);
    player.Restart();

    // Fetched again because a restart loads the records anew; play still refers to the arena from
    // before it and is not called any more.
    ArenaUserData& again = player->EventOnlineRoamingData().arenaUserData;
    CHECK(again.scoreLast == 1700);
    // A refresh on the same day must not clear anything, so the quest keeps its count of 3 until
    // the day has passed.
    again.RefreshData();
    CHECK(again.GetQuest(0).count == 3);
    player.Pass(day);
    player->RefreshNewDayData();
    CHECK(again.CanShowAdsShop());
    CHECK(!again.CanBuyShopItem(1));
    CHECK(again.CanRefreshOptonFree());
    // Advertisements for stamina are counted by season, unlike the one in the shop, so a new day
    // does not give them back.
    CHECK(!again.CanShowAdsStamina());
    CHECK(again.GetQuest(0).count == 0);
    CHECK(again.GetAchievement(0).count == 3);

    // Emptied first, so that the final check can only succeed if the new season refills the
    // stamina.
    player->CurrencyRoammingData().arenaStamina = 0;
    again.SetDataServer(Season(2));
    CHECK(again.CanBuyShopItem(1));
    // The counters start over with one entry for each offer; a list that was merely cleared or
    // extended would have another size.
    CHECK(again.LimitItemShops().size() == offers);
    CHECK(again.CanShowAdsStamina());
    CHECK(again.CanCheckClaim);
    CHECK(again.scoreLast == 0);
    // The streak and the achievements outlive the season, while the score of 1700 is gone and has
    // left something to claim.
    CHECK(again.streakBattle == 4);
    CHECK(again.GetAchievement(0).count == 3);
    CHECK(player->CurrencyRoammingData().arenaStamina > 0);
}

TEST_CASE("A season of survival begins with its entries and the checkpoints of its map") {
    Player player;
    SurvivalUserData& survival = player->EventOnlineRoamingData().survivalUserData;
    survival.SetScore(2, 40, {40, 900, 300, 80});
    survival.SetScore(2, 50, {50, 950, 400, 90});
    survival.SetScore(3, 80, {80, 2000, 700, 200});
    // A checkpoint is found only by its exact wave; 41 does not fall back to the one stored for
    // 40.
    CHECK(survival.GetScore(2, 41) == nullptr);
    SurvivalConfigData config = Season(1);
    config.mapCurrent = 2;
    survival.SetDataServer(config);
    CHECK(survival.stamina == 5);
    CHECK(player->CurrencyRoammingData().GetQuantityCurrency(ItemType::SurvivalStamina) == 5);
    // The season starts from the highest checkpoint of its own map, which is 50 for map 2. The 80
    // belongs to map 3 and must not count.
    CHECK(survival.HighWaves == 50);
    CHECK(survival.SeasonCache == 1);
    CHECK(!survival.CanCheckClaim);

    for (int i = 0; i < 5; i++) survival.ShowAdsStamina({});
    survival.UseStamina();
    survival.HighPoints = 1200;
    survival.BuyShopItem(0);
    // The season gives 5, five advertisements add one each and one entry is used: 5 + 5 - 1 = 9.
    CHECK(survival.stamina == 9);
    CHECK(!survival.CanShowAdsStamina());
    player.Pass(day);
    survival.RefreshData();
    CHECK(survival.CanShowAdsShop());
    CHECK(!survival.CanShowAdsStamina());
    // A day is far longer than these seasons, yet nothing begins anew, because SeasonCurrent
    // decides and not the time that has passed.
    survival.SetDataServer(config);
    CHECK(survival.stamina == 9);  // unchanged, since the season is still the same

    config.SeasonCurrent = 2;
    config.mapCurrent = 4;
    survival.SetDataServer(config);
    CHECK(survival.stamina == 5);
    CHECK(survival.CanCheckClaim);
    // No checkpoint was stored for map 4, so the waves start at 0 along with the points. The
    // checkpoints of the other maps stay, also across the restart below.
    CHECK(survival.HighPoints + survival.HighWaves == 0);
    CHECK(survival.GetScore(3, 80)->Kill == 200);
    player.Restart();
    CHECK(player->EventOnlineRoamingData().survivalUserData.GetScore(3, 80)->Kill == 200);
}

TEST_CASE("The places of ten seasons are remembered") {
    SurvivalUserData survival;
    // Seasons 3 to 13 are eleven, one more than is kept, so the oldest drops out and its place
    // reads as -1.
    for (int season = 3; season < 14; season++) survival.SetIndexFake(season, season * 100);
    CHECK(survival.GetIndexFake(3) == -1);
    CHECK(survival.GetIndexFake(4) == 400);
    CHECK(survival.GetIndexFake(13) == 1300);
}

TEST_CASE("A new edition of an event begins anew, new times for the same do not") {
    Player player;
    EventRateUpUserData& event = player->EventOnlineRoamingData().eventRateUpRoamingData;
    event.SetData(Event(1));
    size_t offers = BaseData::Instance().ShopData().eventRateUps.size();
    auto claim = [&] {
        // Offers without a limit are skipped, because they could be claimed forever and the inner
        // loop would not end.
        for (size_t i = 0; i < offers; i++)
            while (BaseData::Instance().ShopData().eventRateUps[i]->limitType != LimitType::None && event.CanClaimBundle(int(i)))
                event.ClaimBundle(int(i));
        event.SetIndexWeaponSelect(2);
    };
    claim();
    CHECK(!event.CanClaimBundle(0));
    event.SetData(Event(1));
    CHECK(event.indexWeaponSelect == 2);
    event.RefreshData();
    player.Pass(day);
    event.RefreshData();
    CHECK(event.CanClaimBundle(0));
    // Bundle 0 is limited by day and can be claimed again, whereas the count of bundle 3 belongs
    // to the edition and survives the night.
    if (offers > 3) CHECK(event.NumberClaimBundles()[3] > 0);
    // Uses everything up once more, so that the checks after the second edition show a reset by
    // SetData and not one by the new day.
    claim();
    event.SetData(Event(2));
    CHECK(event.CanClaimBundle(0));
    CHECK(event.indexWeaponSelect == -1);
    CHECK(event.seasonId == 2);
}

TEST_CASE("A new hero can be ordered until his event starts") {
    Player player;
    EventHero4UserData& event = player->EventOnlineRoamingData().eventHero4UserData;
    CHECK(!event.CanBuyPreOrder());
    event.SetData(Event(1, Player::noon + 100));
    CHECK(event.CanBuyPreOrder());
    event.BuyPreOrder(1);
    CHECK(!event.CanBuyPreOrder());
    CHECK(!event.CanShowNoti());
    // If a changed start counted as a new event, the order would be lost here and there would be
    // nothing to announce after the start.
    event.SetData(Event(1, Player::noon + 50));  // the same event, with another start
    player.Pass(101);
    CHECK(event.IsPath());
    CHECK(event.CanShowNoti());
    event.ClaimPreOrder();
    CHECK(!event.CanShowNoti());
    // It is now noon + 101, so this start is still 99 seconds away, and the new season number has
    // cleared the earlier order.
    event.SetData(Event(2, Player::noon + 200));
    CHECK(event.CanBuyPreOrder());
}

TEST_CASE("The event that stays longest comes first; trials are rewarded once for each set") {
    Player player;
    EventOnlineRoamingData& events = player->EventOnlineRoamingData();
    CHECK(events.GetEventData(EventOnlineType::None) == nullptr);
    // A type added to the enumeration without a record of its own in GetEventData fails here.
    for (EventOnlineType type : ValuesOf<EventOnlineType>())
        if (type != EventOnlineType::None) CHECK(events.GetEventData(type));
    CHECK(events.GetEventGachaOpenMax() == nullptr);
    player->EventEquipmentTrialRoamingData().GetEquipmentTrial(2).Claim();
    player.Restart();
    CHECK(player->EventEquipmentTrialRoamingData().GetEquipmentTrial(2).isClaimed);
    CHECK(!player->EventEquipmentTrialRoamingData().GetEquipmentTrial(1).isClaimed);
}

TEST_CASE("Remote configuration tells which events are open, the first word counts") {
    TestFiles files({{"Data/RemoteConfiguration.txt", R"({event_data="[
        {\"00\": -1, \"02\": true, \"03\": \"RateUp\", \"04\": 3}, {\"00\": -1, \"03\": \"RateUp\"},
        {\"00\": -1, \"02\": true, \"03\": \"Arena\", \"04\": 1}, {\"00\": -1, \"03\": \"GachaDevazave\"}]"})"}});
    StartedGame game;
    EventService& service = EventService::Instance();
    World::Run(5);
    CHECK(service.IsOpenEventGacha());
    CHECK(service.CheckOpenEvent(EventOnlineType::Arena, false));
    CHECK(!service.CheckOpenEvent(EventOnlineType::GachaDevazave, true));
    // Survival is absent from the configuration, so the second argument is returned as it is.
    // GachaDevazave is listed without "02", which closes it even though the argument says true.
    CHECK(service.CheckOpenEvent(EventOnlineType::Survival, true));
    CHECK(!service.CheckOpenEvent(EventOnlineType::Survival, false));
    EventOnlineRoamingData& events = PlayerSave().EventOnlineRoamingData();
    CHECK(events.GetEventGachaOpenMax() == &events.eventRateUpRoamingData);
    // The second entry for RateUp names no season and does not open the event. Had it replaced the
    // first one, neither this season nor the open event above would be left.
    CHECK(events.eventRateUpRoamingData.seasonId == 3);

    // The arena's season comes from the game server, so the schedule of events must not change it.
    events.arenaUserData.seasonId = 9;
    // Applies the same configuration again, which gives the arena season 1; the 9 must stay.
    service.Init();
    CHECK(events.arenaUserData.seasonId == 9);
}
