/*
 * Counts the tickets used on each banner, which earn milestone rewards, and raises the grade of a
 * draw after too many poor ones. Banners are created on first request, and ticket type, event and
 * pool together identify one. To pay milestones, read GetItemReward first and call ClaimData
 * afterwards, because ClaimData makes the two ticket counts equal. The first RefreshData turns the
 * older counts of the record into banners.
 */
#include "game/records/shop/GachaRoamingData.hpp"

#include "engine/core/Log.hpp"
#include "game/config/BaseData.hpp"
#include "game/config/ConfigConstants.hpp"
#include "game/config/shop/GachaTable.hpp"
#include "game/core/events/EventDispatcher.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/records/saving/StoredRange.hpp"

static void Save(bool canSaveCloud, bool forceSave) { PlayerSave().GachaRoamingData().SaveData(canSaveCloud, forceSave); }

// ---- a banner

GradeType GachaInsuranceUserData::GetGradeTypeItem(GradeType drawn) {
    // Both counters rise before the check, so the present draw counts too: with a limit of 10,
    // nine misses in a row make the tenth draw a guaranteed one.
    numberRandomNotUnipue++;
    numberRandomNotLegendary++;
    if (drawn >= GradeType::Unique) {
        numberRandomNotUnipue = 0;
        if (drawn >= GradeType::Legendary) numberRandomNotLegendary = 0;
        return drawn;
    }
    const ConfigConstants& limits = ConfigConstants::Instance();
    // Legendary is tested first, so the better grade wins when both limits are reached on the same
    // draw.
    if (numberRandomNotLegendary >= limits.LimitGachaInsuranceLegendary) {
        numberRandomNotLegendary = 0;
        drawn = GradeType::Legendary;
    } else if (numberRandomNotUnipue >= limits.LimitGachaInsuranceUnique) {
        numberRandomNotUnipue = 0;
        drawn = GradeType::Unique;
    } else return drawn;
    Log::Info("GachaInsurance {}", NameOf(drawn));
    return drawn;
}

void GachaUserData::AddTicket(int number) {
    usedTicket += number;
    Save(true, true);
    PostEvent(nullptr, EventID::ChangeCurrency);
}

BaseItems GachaUserData::GetItemReward() const {
    return BaseData::Instance().GachaData().GetNormalItemReward(ticketType, gachaType, usedTicketOld, usedTicket);
}
// The remainder carries over into the next round: after 230 used tickets both counts become 30.
void GachaUserData::ClaimData() { usedTicketOld = usedTicket %= 100; }  // milestones repeat every 100 tickets

void GachaUserData::ResetProgressionEndEvent() {
    if (usedTicket == 0 && usedTicketOld == 0) return;
    usedTicket = usedTicketOld = 0;
    gachaInsurances.Reset();
    Save(false, false);
}

// ---- the record

GachaUserData& GachaRoamingData::GetGachaUserData(TicketType ticketType, EventGachaType eventGachaType, GachaType gachaType) {
    for (const auto& banner : gachaEventUserDatas)
        if (banner->ticketType == ticketType && banner->eventGachaType == eventGachaType && banner->gachaType == gachaType)
            return *banner;
    // The list holds shared pointers, so the returned reference stays valid when later banners
    // make the list grow.
    GachaUserData& made = *gachaEventUserDatas.emplace_back(std::make_shared<GachaUserData>());
    made.ticketType = ticketType;
    made.gachaInsurances.ticketType = ticketType;
    made.gachaInsurances.eventGachaType = eventGachaType;
    made.eventGachaType = eventGachaType;
    made.gachaType = gachaType;
    return made;
}

void GachaRoamingData::ParseData(TicketType ticketType, EventGachaType eventGachaType, GachaType gachaType, int ticket,
                                 int ticketOld) {
    GachaUserData& banner = GetGachaUserData(ticketType, eventGachaType, gachaType);
    banner.usedTicket = ticket;
    banner.usedTicketOld = ticketOld;
}

void GachaRoamingData::Repair() {
    // More tickets than anybody uses between two claims, but few enough that all their milestones can be granted at once.
    static constexpr int mostTickets = 100'000;
    // Takes pointers so that the fields themselves are changed: a count of -5 becomes 0, and
    // 250000 becomes 100000.
    auto repair = [](std::initializer_list<int*> counts) {
        for (int* count : counts) *count = std::clamp(*count, 0, mostTickets);
    };
    repair({&normalTicket, &normalTicketOld, &premiumTicket, &premiumTicketOld, &skullTicket, &skullTicketOld,
            &skullTicketVuzozudi, &skullTicketOldVuzozudi, &runeTicket, &runeTicketOld});
    for (const auto& banner : gachaEventUserDatas) {
        repair({&banner->usedTicket, &banner->usedTicketOld});
        ClampCount(banner->gachaInsurances.numberRandomNotUnipue);
        ClampCount(banner->gachaInsurances.numberRandomNotLegendary);
    }
}

void GachaRoamingData::RefreshData() {
    // ParseData overwrites the counts of a banner, so a second run would replace newer progress
    // with the old numbers.
    if (isInit) return;
    isInit = true;
    using enum EventGachaType;
    ParseData(TicketType::Normal, Darirav, GachaType::All, normalTicket, normalTicketOld);
    ParseData(TicketType::Premium, Darirav, GachaType::All, premiumTicket, premiumTicketOld);
    ParseData(TicketType::Rune, Darirav, GachaType::All, runeTicket, runeTicketOld);
    // The older counts did not separate the two skull pools, so both pools start from the same
    // numbers.
    for (GachaType pool : {GachaType::Weapon, GachaType::NotWeapon}) {
        ParseData(TicketType::Skull, Darirav, pool, skullTicket, skullTicketOld);
        ParseData(TicketType::Skull, Vuzozudi, pool, skullTicketVuzozudi, skullTicketOldVuzozudi);
    }
    SaveData(false, false);
}
