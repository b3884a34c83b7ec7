// Content check: finds rewards that the shop's screens cannot grant as the tables promise.
#include "engine/core/Log.hpp"
#include "game/config/BaseData.hpp"
#include "game/config/shop/AdsTable.hpp"
#include "game/config/shop/GachaTable.hpp"
#include "game/config/shop/ShopTable.hpp"
#include "game/core/ContentCheck.hpp"

// Reports rewards that the player would have to choose, in an offer whose screen cannot ask for it: they would be marked as
// taken and never granted.
static void RefuseChoices(const BaseItems& rewards, std::string_view where) {
    // Goes on after a find, so that one run reports each unsuitable reward in the list. An empty
    // list reports nothing.
    for (const auto& reward : rewards)
        if (IsItemSelect(reward->type)) Log::Error("{}: the player cannot choose a {} there", where, NameOf(reward->type));
}

static void CheckChoicesOfShop() {
    ShopTable& shop = BaseData::Instance().ShopData();
    for (BattlePassType type : ValuesOf<BattlePassType>()) {
        // Rewards of the Hero4 pass are not examined here, so a choice placed in that pass goes
        // unreported by this check.
        if (type == BattlePassType::Hero4) continue;
        for (const auto& level : shop.GetBattlePassData(type).levels) {
            RefuseChoices(level->itemRewards, "Data/ShopData, passes");
            // A pass level has rewards of its own, and its steps carry separate free and paid
            // lists. All three have to be examined.
            for (const auto& step : level->items) {
                RefuseChoices(step->ItemRewardFrees, "Data/ShopData, steps of passes");
                RefuseChoices(step->ItemRewardPaids, "Data/ShopData, steps of passes");
            }
        }
    }
    for (const auto& card : shop.monthlyPacks) RefuseChoices(card->rewardDaily, "Data/ShopData, monthly cards");
    for (const auto& pack : shop.featuredDatas) RefuseChoices(pack->itemRewards, "Data/ShopData, featured packs");
    for (const auto& offer : shop.eventRateUps) RefuseChoices(offer->itemRewards, "Data/ShopData, rate-ups");
    // Each ad place holds several reward lists, not one, hence the second loop.
    for (const auto& place : BaseData::Instance().AdsData().datas)
        for (const BaseItems& rewards : place->itemRewards) RefuseChoices(rewards, "Data/AdsData");
}

static void CheckMilestones() {
    for (const PitySystemTypeData& track : BaseData::Instance().GachaData().pitySystems)
        for (const NewComerGachaData& milestone : track.PitySystems) {
            // Tracks for Skull tickets may offer a choice, the others may not. The braces wrap the
            // single reward into the list that RefuseChoices expects.
            if (track.ticketType != TicketType::Skull) RefuseChoices({milestone.reward}, "Data/GachaData, milestones");
            // This applies to every track, including those for Skull tickets.
            if (milestone.reward->type == ItemType::Ticket)
                Log::Error("Data/GachaData: the tickets of a milestone would be paid as one piece of equipment");
        }
}

// Nothing calls the two static functions directly. These lines register them, so a new check needs
// a line of its own.
CONTENT_CHECK(CheckChoicesOfShop);
CONTENT_CHECK(CheckMilestones);
