// The player's progress in timed events when their edition changes.
#include "game/config/liveops/NewComerGachaData.hpp"
#include "game/config/shop/BattlePassType.hpp"
#include "game/items/DataUtility.hpp"
#include "game/liveops/pass/QuestPass.hpp"
#include "game/records/items/CurrencyRoammingData.hpp"
#include "game/records/items/EquipmentSelectRoamingData.hpp"
#include "game/records/liveops/EventOnlineRoamingData.hpp"
#include "game/records/shop/GachaRoamingData.hpp"
#include "game/shop/gacha/GachaBanner.hpp"
#include "tests/support/FixedDevice.hpp"
#include "tests/support/Menu.hpp"
#include "tests/support/Player.hpp"

namespace {
BaseEventOnlineUserData Edition(EventOnlineType type, int season) {
    BaseEventOnlineUserData event;
    event.eventType = type;
    event.seasonId = season;
    event.isOpenEvent = true;
    event.startTime = Player::noon + (season - 5) * 7 * day - 100;
    event.endTime = event.startTime + 7 * day;
    return event;
}
}  // namespace

TEST_CASE("A start at a wrong date costs neither the season pass nor the progress with a banner") {
    Player player;
    auto begin = [&](int season) {
        for (EventOnlineType type : {EventOnlineType::QuestBattlePass, EventOnlineType::RateUp})
            player->EventOnlineRoamingData().GetEventData(type)->SetData(Edition(type, season));
    };
    auto banner = [&]() -> GachaUserData& {
        return player->GachaRoamingData().GetGachaUserData(TicketType::Skull, EventGachaType::Darirav, GachaType::Weapon);
    };
    begin(5);
    QuestPass::Progress().Buy();
    QuestPass::Progress().AddPoint(3000, true);
    banner().AddTicket(7);
    banner().gachaInsurances.numberRandomNotLegendary = 7;

    begin(9);
    CHECK(!QuestPass::Progress().isBuy);
    CHECK(banner().usedTicket == 0);
    player.Restart();
    begin(5);
    CHECK(QuestPass::Progress().isBuy);
    CHECK(QuestPass::Progress().point == 3000);
    CHECK(banner().usedTicket == 7);
    CHECK(banner().gachaInsurances.numberRandomNotLegendary == 7);

    begin(6);  // the next one begins anew all the same
    CHECK(!QuestPass::Progress().isBuy);
    CHECK(banner().usedTicket == 0);
}

TEST_CASE("A milestone that was reached is paid, though the event has ended before the player saw it") {
    Player player;
    BaseEventOnlineUserData& event = *player->EventOnlineRoamingData().GetEventData(EventOnlineType::RateUp);
    event.SetData(Edition(EventOnlineType::RateUp, 5));
    GachaBanner banner{TicketType::Skull, GachaType::Weapon, EventGachaType::Darirav};
    int first = banner.Milestones().front().point;
    ItemType reward = banner.Milestones().front().reward->type;
    int id = banner.Milestones().front().reward->id;
    int before = player->CurrencyRoammingData().GetQuantityCurrency(reward, id);
    banner.UserData().AddTicket(first);
    SUBCASE("the screen is opened after its end") {
        player.Pass(8 * day);
        player->GachaRoamingData().PayEndedEvents();
        player->GachaRoamingData().PayEndedEvents();
    }
    SUBCASE("the next edition has begun") { event.SetData(Edition(EventOnlineType::RateUp, 6)); }
    CHECK(player->CurrencyRoammingData().GetQuantityCurrency(reward, id) ==
          before + banner.Milestones().front().reward->quantity);
}

TEST_CASE("What is sold out in one gacha event is on sale in the next") {
    struct : FixedDevice, Menu {
    } game;
    constexpr int offer = 3;  // the first that is limited for the whole event
    for (int week = 0; week < 3; week++) {
        CAPTURE(week);
        game.play.Run(5);  // until the list of events has come
        EventRateUpUserData& offers = PlayerSave().EventOnlineRoamingData().GetRateUpOffers();
        CHECK(offers.CanClaimBundle(offer));
        for (int i = 0; i < 50; i++) offers.ClaimBundle(offer);
        CHECK(!offers.CanClaimBundle(offer));
        Clock::real += 7 * 86400;
    }
}
