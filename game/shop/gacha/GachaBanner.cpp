/*
 * Takes a banner from payment to milestone rewards. Open checks and charges the tickets and has
 * OpenEnd record the progress; Draw then rolls and grants the items, and PayMilestones pays what
 * the progress has reached. The banner holds only the keys that select it, while progress lives in
 * the player's save, so const methods still change the save. Draw neither checks nor charges, so
 * it relies on a successful Open with the same number.
 */
#include "game/shop/gacha/GachaBanner.hpp"

#include "game/config/BaseData.hpp"
#include "game/config/equipment/AccessoryTable.hpp"
#include "game/config/liveops/QuestTagetType.hpp"
#include "game/config/shop/GachaTable.hpp"
#include "game/core/analytics/AnalyticsConstants.hpp"
#include "game/items/DataUtility.hpp"
#include "game/liveops/pass/RewardChoice.hpp"
#include "game/liveops/quests/AchievementManager.hpp"
#include "game/liveops/quests/BaseQuestManager.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/records/items/CurrencyRoammingData.hpp"
#include "game/records/liveops/NewComerRoamingData.hpp"
#include "game/records/shop/GachaRoamingData.hpp"
#include "game/records/shop/ShopRoamingData.hpp"
#include "game/server/services/PlayerService.hpp"
#include "game/ui/MenuManager.hpp"

// 11 draws cost 10 tickets; any other number costs itself, so 1 costs 1.
static int CostOfDraws(int number) { return number == GachaBanner::multiDraw ? GachaBanner::multiCost : number; }

// Other tickets have no quest, and callers skip the trigger on an empty result.
static std::optional<QuestTagetType> QuestTargetOf(TicketType ticket) {
    if (ticket == TicketType::Normal) return QuestTagetType::OpenNormalTicketGacha;
    if (ticket == TicketType::Premium) return QuestTagetType::OpenPremiumTicketGacha;
    return std::nullopt;
}

GachaUserData& GachaBanner::UserData() const {
    return PlayerSave().GachaRoamingData().GetGachaUserData(ticketType, eventGachaType, gachaType);
}

const std::vector<NewComerGachaData>& GachaBanner::Milestones() const {
    return BaseData::Instance().GachaData().GetPitySystemDatas(ticketType, gachaType).PitySystems;
}

std::string GachaBanner::ChoiceSource() const { return DataUtility::GetSourceGacha(ticketType, eventGachaType, gachaType, 0, 0); }

bool GachaBanner::HasChoice() const {
    return ticketType != TicketType::Skull || DataUtility::CanClaimItemSelect(ChoiceSource(), false);
}

// Both checks come before the charge, so a refused draw costs nothing. Slots are checked for the
// number of draws, 11 and not the 10 tickets paid, as each draw yields an item. Runes skip that
// check.
bool GachaBanner::Open(int number) const {
    BaseItem cost(int(ticketType), CostOfDraws(number), ItemType::Ticket);
    if (!DataUtility::CanSpentData(cost)) {
        OfferTickets(ticketType);
        return false;
    }
    if (ticketType != TicketType::Rune && !DataUtility::CanGetItemInventory(number, true)) return false;
    DataUtility::AddSpentData(cost, AnalyticsConstants::GetAnalyticsConstants(ticketType), true);
    // Progress counts tickets, not draws: eleven draws add 10.
    OpenEnd(cost.quantity);
    return true;
}

// Tests the gem price of a single ticket, so the purchase popup opens only for a player who can
// afford at least one.
void GachaBanner::OfferTickets(TicketType type) {
    BaseItem priceOfOne(BaseData::Instance().GachaData().GetPrice(type), ItemType::Gem);
    if (MenuManager::Instance() && DataUtility::CanSpentDataShowPopup(priceOfOne, true))
        MenuManager::Instance()->ShowPanel(PanelType::PopupBuyGachaTicket, type);
}

// Triggers the achievement side of the ticket's quest; Draw triggers BaseQuestManager with the
// same target and ticket count.
void GachaBanner::OpenEnd(int numberSpent) const {
    UserData().AddTicket(numberSpent);
    if (auto target = QuestTargetOf(ticketType)) AchievementManager::Instance().TriggerQuest(*target, numberSpent, true);
    if (ticketType == TicketType::Premium || ticketType == TicketType::Skull)
        PlayerSave().NewComerRoamingData().AddPointGacha(numberSpent);
}

// For runes this also updates the shop's rune bundle offer before each roll, so it is not a pure
// lookup.
std::shared_ptr<BaseItem> GachaBanner::GetRandomItem() const {
    if (ticketType != TicketType::Rune)
        return BaseData::Instance().GachaData().GetRandomItem(ticketType, eventGachaType, gachaType);
    RuneBundleUserData& offer = PlayerSave().ShopRoamingData().runeBundle;
    offer.SetActiveFeatured();
    offer.CheckAndSetActive();
    return BaseData::Instance().AccessoryData().GetRandomRune();
}

BaseItems GachaBanner::Draw(int number) const {
    BaseItems drawn;
    for (int i = 0; i < number; i++) drawn.push_back(GetRandomItem());
    // Grants the whole draw in one call and returns what that call reports, not the rolled list.
    BaseItems granted = DataUtility::AddData(drawn, AnalyticsConstants::GetAnalyticsConstants(ticketType), true);
    if (auto target = QuestTargetOf(ticketType)) BaseQuestManager::TriggerQuest(*target, CostOfDraws(number), true);
    return granted;
}

// Settling one milestone can yield a list of items, hence the inner copy. With no rewards it
// returns before anything is marked or saved.
BaseItems GachaBanner::TakeMilestones() const {
    BaseItems rewards;
    for (const auto& passed : UserData().GetItemReward())
        if (std::shared_ptr<BaseItem> reward = DataUtility::ConvertBaseItem(*passed))  // a copy, since tables must not change
            std::ranges::copy(RewardChoice::Settle({reward}, ChoiceSource()), std::back_inserter(rewards));
    if (rewards.empty()) return {};
    // Must follow the loop, which reads the unclaimed milestones that this call marks as claimed.
    UserData().ClaimData();
    PlayerSave().GachaRoamingData().SaveData(false, false);
    return rewards;
}

// A shorter list after RemoveItemSelect means that a reward still needs a choice. If 3 are passed
// and 1 is selectable, 2 < 3 holds back all three, unclaimed, until a later call.
bool GachaBanner::PayMilestones() const {
    BaseItems passed = UserData().GetItemReward();
    // Pays nothing while the player has yet to choose the last milestone's reward. If the event ends before that,
    // TakeMilestones chooses.
    if (!HasChoice() && DataUtility::RemoveItemSelect(passed).size() < passed.size()) return false;
    BaseItems rewards = TakeMilestones();
    if (rewards.empty()) return false;
    DataUtility::AddData(rewards, AnalyticsConstants::gacha_reward, true, true);
    PlayerService::Instance().AutoBackupData();
    return true;
}
