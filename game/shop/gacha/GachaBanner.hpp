// One banner of the gacha: charges draws, grants their items and counts progress. Screens only show the results.
#pragma once
#include "game/config/shop/EventGachaType.hpp"
#include "game/config/shop/GachaType.hpp"
#include "game/items/BaseItem.hpp"
#include "game/items/TicketType.hpp"

class GachaUserData;
struct NewComerGachaData;

struct GachaBanner {
    static constexpr int multiDraw = 11, multiCost = 10;  // eleven draws at once cost ten tickets

    TicketType ticketType = TicketType::None;
    GachaType gachaType = GachaType::All;
    EventGachaType eventGachaType = EventGachaType::Darirav;

    GachaUserData& UserData() const;
    const std::vector<NewComerGachaData>& Milestones() const;
    std::string ChoiceSource() const;  // key under which the player's choice for a skull banner's last milestone is stored
    bool HasChoice() const;            // false if the player must still choose the last milestone's reward

    // Charges for 1 or 11 draws. Returns false when tickets or inventory slots are missing, and offers them to the player.
    bool Open(int number) const;
    static void OfferTickets(TicketType type);        // sells tickets for gems
    BaseItems Draw(int number) const;                 // call it after Open. Grants random items and returns them
    std::shared_ptr<BaseItem> GetRandomItem() const;  // draws an item without granting it

    // Grants the milestones reached since the last payout, and shows the reward popup. False when nothing was paid.
    bool PayMilestones() const;
    // Marks all reached milestones as claimed, and returns their rewards for the caller to grant. Where the player has not
    // chosen a reward, chooses one.
    BaseItems TakeMilestones() const;

private:
    void OpenEnd(int numberSpent) const;
};
