/*
 * Keeps the player's state in a rate-up event: the purchases of each offer, the chosen weapon and
 * the progress on two skull banners. The banners live in GachaRoamingData; Banners finds them by
 * event type, and reset, payout and progress transfer all reach them that way. GetProgress packs
 * the whole state into JSON text, and SetProgress writes such text back. RefreshData renews a few
 * offers each day, while ResetData clears everything.
 */
#include "game/records/shop/EventRateUpUserData.hpp"

#include "game/config/BaseData.hpp"
#include "game/config/shop/GachaType.hpp"
#include "game/config/shop/ShopTable.hpp"
#include "game/config/shop/TriggerAdsType.hpp"
#include "game/core/GameSetup.hpp"
#include "game/items/DataUtility.hpp"
#include "game/items/TicketType.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/records/liveops/EventOnlineRoamingData.hpp"
#include "game/records/saving/ResetTime.hpp"
#include "game/records/shop/AdsRoamingData.hpp"
#include "game/records/shop/GachaRoamingData.hpp"
#include "game/shop/gacha/GachaBanner.hpp"

static const Offers<EventRateUpData>& LocalData() { return BaseData::Instance().ShopData().eventRateUps; }

std::vector<int>& EventRateUpUserData::NumberClaimBundles() {
    // resize keeps the old counts and adds zeros: with 3 saved counts and 5 offers, the last two
    // start at 0.
    if (numberClaimBundles.size() < LocalData().size()) numberClaimBundles.resize(LocalData().size());
    return numberClaimBundles;
}
void EventRateUpUserData::ResetClaimBundles() { numberClaimBundles.assign(LocalData().size(), 0); }

bool EventRateUpUserData::CanClaimBundle(int index) {
    const EventRateUpData& offer = *LocalData().at(size_t(index));
    // With a limit of 2, the counts 0 and 1 allow a claim and 2 refuses it. Without a limit the
    // count is not looked at.
    return offer.limitType == LimitType::None || NumberClaimBundles()[size_t(index)] < offer.limit;
}
void EventRateUpUserData::ClaimBundle(int index) {
    if (!CanClaimBundle(index)) return;
    NumberClaimBundles()[size_t(index)]++;
    SaveData(false);
}

void EventRateUpUserData::SetIndexWeaponSelect(int index) {
    indexWeaponSelect = index;
    SaveData(false);
}

bool EventRateUpUserData::CanShowNoti() {
    if (!IsOpen()) return false;
    if (CanClaimBundle(0)) return true;
    return PlayerSave().AdsRoamingData().GetOrCreateAdsType(TriggerAdsType::GachaSkullBundle).CanShowAds();
}

void EventRateUpUserData::RefreshData() {
    if (!ResetTime::BeginDay(timeClaimFree)) return;
    std::vector<int>& claimed = NumberClaimBundles();
    // min keeps fill_n inside the vector when the shop has fewer than three offers. Later offers
    // keep their counts until ResetData.
    std::fill_n(claimed.begin(), std::min<size_t>(3, claimed.size()), 0);  // the first three offers are available daily
    SaveData(false);
}

void EventRateUpUserData::ResetData(const SurvivalConfigData*) {
    timeClaimFree = 0;
    ResetClaimBundles();
    indexWeaponSelect = -1;
    for (GachaUserData* banner : Banners()) banner->ResetProgressionEndEvent();
    SaveData(false);
}

// ---- editions

std::vector<GachaUserData*> EventRateUpUserData::Banners() {
    // Without an event type there are no banners, and the loops over them do nothing.
    if (eventType == EventOnlineType::None) return {};
    EventGachaType event = DataUtility::GetEventGachaType(eventType);
    GachaRoamingData& gacha = PlayerSave().GachaRoamingData();
    // Keep this order: SetProgress matches saved banners to these by position.
    return {&gacha.GetGachaUserData(TicketType::Skull, event, GachaType::Weapon),
            &gacha.GetGachaUserData(TicketType::Skull, event, GachaType::NotWeapon)};
}

struct RateUpProgress {
    KEYED("00", std::vector<int>, numberClaimBundles);
    KEYED("01", int64_t, timeClaimFree);
    KEYED("02", int, indexWeaponSelect, -1);
    KEYED("03", std::vector<GachaUserData>, banners);
};

void EventRateUpUserData::PayRewards() {
    for (const GachaUserData* banner : Banners())
        PlayerSave().EventOnlineRoamingData().unclaimedRewards.Add(
            GachaBanner{banner->ticketType, banner->gachaType, banner->eventGachaType}.TakeMilestones());
}

std::string EventRateUpUserData::GetProgress() {
    auto isUnused = [](const GachaUserData* banner) { return banner->usedTicket == 0 && banner->usedTicketOld == 0; };
    bool hasClaimed = std::ranges::any_of(numberClaimBundles, [](int number) { return number > 0; });
    // Empty text means that there is nothing to carry over: no purchase, no chosen weapon and no
    // used ticket.
    if (!hasClaimed && indexWeaponSelect < 0 && std::ranges::all_of(Banners(), isUnused)) return {};
    RateUpProgress progress;
    progress.numberClaimBundles = numberClaimBundles;
    progress.timeClaimFree = timeClaimFree;
    progress.indexWeaponSelect = indexWeaponSelect;
    for (const GachaUserData* banner : Banners()) progress.banners.push_back(*banner);
    return ToJson(progress);
}
void EventRateUpUserData::SetProgress(const std::string& text) {
    RateUpProgress progress;
    // Text that cannot be parsed leaves the present state as it is.
    if (!FromJson(text, progress)) return;
    numberClaimBundles = progress.numberClaimBundles;
    timeClaimFree = progress.timeClaimFree;
    indexWeaponSelect = progress.indexWeaponSelect;
    std::vector<GachaUserData*> banners = Banners();
    // Overwrites the banner objects inside GachaRoamingData, including their insurance counters.
    // The shorter list sets the end, so text with one banner changes only the first.
    for (size_t i = 0; i < std::min(banners.size(), progress.banners.size()); i++) *banners[i] = progress.banners[i];
}
