// One banner of the gacha, and what drawing from it pays, grants and counts. Screens only show the results.
#pragma once
#include "game/config/shop/EventGachaType.hpp"
#include "game/config/shop/GachaType.hpp"
#include "game/items/BaseItem.hpp"
#include "game/items/TicketType.hpp"

class GachaUserData;
struct NewComerGachaData;

struct GachaBanner {
    static constexpr int multiDraw = 11, multiCost = 10;

    TicketType ticketType = TicketType::None;
    GachaType gachaType = GachaType::All;
    EventGachaType eventGachaType = EventGachaType::Darirav;

    GachaUserData& UserData() const;
    const std::vector<NewComerGachaData>& Milestones() const;
    std::string ChoiceSource() const;  // of the item that the last milestone of a skull banner pays
    bool HasChoice() const;            // true where there is nothing to choose

    // Pays for 1 or 11 draws. False when tickets or room are missing; the player is offered them.
    bool Open(int number) const;
    BaseItems Draw(int number) const;  // after Open: grants the items and returns the player's new pieces
    std::shared_ptr<BaseItem> GetRandomItem() const;

    // Grants the milestones passed since the last payout, with the reward popup. False when nothing was paid.
    bool PayMilestones() const;

private:
    void OpenEnd(int numberSpent) const;
};
