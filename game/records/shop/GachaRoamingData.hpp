#pragma once
#include "game/config/shop/EventGachaType.hpp"
#include "game/config/shop/GachaType.hpp"
#include "game/items/BaseItem.hpp"
#include "game/items/TicketType.hpp"
#include "game/records/saving/ISaveRoamingData.hpp"

// Ends long bad luck with skull tickets.
class GachaInsuranceUserData {
public:
    KEYED("00", TicketType, ticketType);  // these two are copied from the banner
    KEYED("01", EventGachaType, eventGachaType);
    KEYED("02", int, numberRandomNotUnipue);  // draws since the last of this grade or a better one
    KEYED("03", int, numberRandomNotLegendary);
    KEYED("04", GachaType, gachaType);  // stays All

    GradeType GetGradeTypeItem(GradeType drawn);  // counts the draw; the grade that the player gets
    void Reset() { numberRandomNotUnipue = numberRandomNotLegendary = 0; }
};

// How far the player has come with one banner.
class GachaUserData {
public:
    KEYED("00", int, usedTicket);
    KEYED("01", int, usedTicketOld);  // when milestones were last paid out
    KEYED("02", EventGachaType, eventGachaType);
    KEYED("03", TicketType, ticketType);
    KEYED("04", GachaInsuranceUserData, gachaInsurances);
    KEYED("05", GachaType, gachaType);

    void AddTicket(int number);
    BaseItems GetItemReward() const;  // the milestones since the last payment
    void ClaimData();                 // they are paid out: to be saved by the caller
    void ResetProgressionEndEvent();
};

class GachaRoamingData : public RoamingData<GachaRoamingData> {
public:
    // Until banners had records of their own, there was one count for each ticket.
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
    KEYED("12", bool, isInit);  // those counts were taken over

    GachaUserData& GetGachaUserData(TicketType ticketType, EventGachaType eventGachaType, GachaType gachaType);
    void ParseData(TicketType ticketType, EventGachaType eventGachaType, GachaType gachaType, int ticket, int ticketOld);
    void CheckAndResetProgressionEndEvent();  // an event that has ended takes its progress along
    void Repair() override;
    void RefreshData() override;
};
