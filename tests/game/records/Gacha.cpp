/*
 * Tests the two sides of drawing from a banner: the guarantee that raises a poor draw after a run
 * of bad luck, and the milestones reached with used tickets. The guarantee is tried on a record of
 * its own, the milestones on a player's saved banners, which go through a restart, a claim and the
 * end of their events.
 */
#include "game/records/shop/GachaRoamingData.hpp"

#include "game/items/DataUtility.hpp"
#include "game/records/liveops/EventOnlineRoamingData.hpp"
#include "tests/support/Player.hpp"

TEST_CASE("Long bad luck with skull tickets ends") {
    using enum GradeType;
    struct {
        int commons;
        GradeType drawn, received;
        int sinceUnique, sinceLegendary;
    } cases[] = {
        {8, Epic, Epic, 9, 9},         {9, Epic, Unique, 0, 10},       {4, Unique, Unique, 0, 5}, {4, Legendary, Legendary, 0, 0},
        {9, Ultimate, Ultimate, 0, 0}, {99, Common, Legendary, 10, 0},  // 10: a Unique piece is still due
    };
    for (const auto& each : cases) {
        CAPTURE(each.commons);
        GachaInsuranceUserData insurance;
        // A tenth draw in a row below Unique is raised to Unique, and a hundredth below Legendary
        // to Legendary. With 99 commons, draws 10, 20 and so on up to 90 become Unique, and draw
        // 100 becomes Legendary.
        for (int i = 0; i < each.commons; i++) insurance.GetGradeTypeItem(Common);
        CHECK(insurance.GetGradeTypeItem(each.drawn) == each.received);
        CHECK(insurance.numberRandomNotUnipue == each.sinceUnique);
        CHECK(insurance.numberRandomNotLegendary == each.sinceLegendary);
    }
}

TEST_CASE("Progress with a banner is kept, paid out once, and ends with its event") {
    Player player;
    auto banner = [&](EventGachaType event) -> GachaUserData& {
        return player->GachaRoamingData().GetGachaUserData(TicketType::Skull, event, GachaType::Weapon);
    };
    for (EventGachaType event : {EventGachaType::Darirav, EventGachaType::Vuzozudi, EventGachaType::Devazave})
        banner(event).AddTicket(130);
    player.Restart();
    GachaUserData& darirav = banner(EventGachaType::Darirav);
    CHECK(darirav.usedTicket == 130);
    CHECK(darirav.GetItemReward().size() == 5);  // all four milestones, and the first one again
    darirav.ClaimData();
    // Claiming takes off the full round of 100 tickets. The first milestone lies within the
    // remaining 30 but has been paid already, so nothing is due.
    CHECK(darirav.usedTicket == 30);
    CHECK(darirav.GetItemReward().empty());

    EventOnlineRoamingData& events = player->EventOnlineRoamingData();
    auto tell = [&](EventGachaType type, int64_t end) {
        BaseEventOnlineUserData& event = *events.GetEventData(type);
        event.eventType = DataUtility::GetEventOnlineType(type);
        event.startTime = Player::noon - 100;
        event.endTime = end;
        event.isOpenEvent = event.isSyncData = true;
    };
    tell(EventGachaType::Darirav, Player::noon + 100);
    tell(EventGachaType::Vuzozudi, Player::noon - 50);
    // Ten tickets reach just the first milestone, so each of the two banners has one reward
    // waiting when the ended events are handed over.
    for (EventGachaType event : {EventGachaType::Vuzozudi, EventGachaType::Devazave}) banner(event).usedTicket = 10;
    events.HandOverUnclaimed();
    CHECK(banner(EventGachaType::Darirav).usedTicket == 30);
    CHECK(banner(EventGachaType::Vuzozudi).GetItemReward().empty());
    CHECK(banner(EventGachaType::Devazave).GetItemReward().size() == 1);  // kept, since the game knows no end of this event
}
