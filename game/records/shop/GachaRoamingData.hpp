#pragma once
#include "game/config/shop/EventGachaType.hpp"
#include "game/config/shop/GachaType.hpp"
#include "game/items/BaseItem.hpp"
#include "game/items/TicketType.hpp"
#include "game/records/saving/ISaveRoamingData.hpp"

// Guarantees an item of a high grade after a number of draws from a skull banner that gave none.
class GachaInsuranceUserData {
public:
    KEYED("00", TicketType, ticketType);  // this and eventGachaType are copied from the banner
    KEYED("01", EventGachaType, eventGachaType);
    KEYED("02", int, numberRandomNotUnipue);  // number of draws since the last Unique or better piece
    KEYED("03", int, numberRandomNotLegendary);
    KEYED("04", GachaType, gachaType);  // always All

    GradeType GetGradeTypeItem(GradeType drawn);  // counts a draw, and returns its grade, which may be better than `drawn`
    void Reset() { numberRandomNotUnipue = numberRandomNotLegendary = 0; }
};

// The player's progress with one banner.
class GachaUserData {
public:
    KEYED("00", int, usedTicket);
    KEYED("01", int, usedTicketOld);  // usedTicket at the last claim of milestones
    KEYED("02", EventGachaType, eventGachaType);
    KEYED("03", TicketType, ticketType);
    KEYED("04", GachaInsuranceUserData, gachaInsurances);
    KEYED("05", GachaType, gachaType);

    void AddTicket(int number);       // counts used tickets, and saves
    BaseItems GetItemReward() const;  // rewards of the milestones since the last claim
    void ClaimData();                 // marks the milestones as claimed; does not save
    void ResetProgressionEndEvent();
};

class GachaRoamingData : public RoamingData<GachaRoamingData> {  // the player's progress with all banners
public:
    // Numbers of used tickets, only in older saves. RefreshData moves them to gachaEventUserDatas, with ParseData.
    KEYED("00", int, normalTicket);
    KEYED("01", int, premiumTicket);
    KEYED("02", int, normalTicketOld);
    KEYED("03", int, premiumTicketOld);
    KEYED("04", int, skullTicket);
    KEYED("05", int, skullTicketOld);
    KEYED("07", int, skullTicketVuzozudi);
    KEYED("08", int, skullTicketOldVuzozudi);
    KEYED("09", int, runeTicket);
    KEYED("010", int, runeTicketOld);
    KEYED("011", std::vector<std::shared_ptr<GachaUserData>>, gachaEventUserDatas);
    KEYED("12", bool, isInit);  // whether RefreshData has moved the ten older counts

    GachaUserData& GetGachaUserData(TicketType ticketType, EventGachaType eventGachaType, GachaType gachaType);
    void ParseData(TicketType ticketType, EventGachaType eventGachaType, GachaType gachaType, int ticket, int ticketOld);
    void Repair() override;
    void RefreshData() override;
};
