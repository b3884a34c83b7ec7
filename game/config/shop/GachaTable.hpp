// Summons by ticket: the chances of each grade and piece, and the milestone rewards for many draws.
#pragma once
#include "game/config/liveops/NewComerGachaData.hpp"
#include "game/config/shop/EventGachaType.hpp"
#include "game/config/shop/GachaType.hpp"
#include "game/items/BaseEquipmentItemData.hpp"
#include "game/items/TicketType.hpp"

struct GachaItemData {
    FIELD(int, id);
    FIELD(EquipmentType, equipmentType);
    // Chance in percent within its grade. Where weapons are drawn separately, their chances add up to 100, and so do those of
    // the other pieces.
    FIELD(float, point);
    FIELD(bool, isHighlight);
};

class GachaGradeData {
public:
    FIELD(GradeType, gradeType);
    FIELD(std::vector<GachaItemData>, gachaItems);
    FIELD(float, pointGrade);  // weight of this grade in the draw

    std::vector<GachaItemData> GetGachaItem(GachaType pool) const;
    std::vector<GachaItemData> GetItems(int row, GachaType pool) const;  // three items at a time: row 0 has the first three

    void ParseData(const CSVRow& row);
};

// One banner: the summons for one kind of ticket.
class GachaTicketData {
public:
    FIELD(TicketType, ticketType);
    FIELD(EventGachaType, eventGachaType);
    FIELD(std::vector<GachaGradeData>, gachaGrades);  // skull tickets have an entry for every grade, so the index is the grade

    int GetRandom(GachaType pool) const;  // draws a piece, and returns its id
    float TotalPoint() const;

    void ParseData(const CSVRows& rows);
};

// Milestone rewards for numbers of draws. The count starts again after the last one.
class PitySystemTypeData {
public:
    FIELD(TicketType, ticketType);
    FIELD(GachaType, gachaType);
    FIELD(std::vector<NewComerGachaData>, PitySystems);

    std::vector<NewComerGachaData> GetData() const;  // returns copies, which the caller may change
};

class GachaTable {
public:
    FIELD(std::vector<GachaTicketData>, gachaDatas);
    FIELD(std::vector<PitySystemTypeData>, pitySystems);
    FIELD(int, normalPrice);  // price of one ticket in gems
    FIELD(int, premiumPrice);
    FIELD(int, skullPrice);
    FIELD(int, rurePrice);

    GachaTicketData& GetGachaTicket(TicketType ticket, EventGachaType event);
    int GetRandomId(TicketType ticket, EventGachaType event, GachaType pool) {
        return GetGachaTicket(ticket, event).GetRandom(pool);
    }
    std::shared_ptr<BaseEquipmentItemData> GetRandomItem(TicketType ticket, EventGachaType event, GachaType pool);
    int GetPrice(TicketType ticket) const;

    PitySystemTypeData& GetPitySystemDatas(TicketType ticket, GachaType pool);
    // The rewards of all milestones between two numbers of draws. After the last milestone they begin again, so that many draws
    // can earn the same one twice.
    BaseItems GetNormalItemReward(TicketType ticket, GachaType pool, int keyOld, int keyCurrent);

    void ParseGachaNormalData(const CSVRows& rows);
    void ParseGachaPremiumData(const CSVRows& rows);
    void ParseGachaSkullData(const CSVRows& rows);
    void ParseGachaSkullVuzozudiData(const CSVRows& rows);
    void ParseGachaSkullDevazaveData(const CSVRows& rows);
    void ParsePitySystemData(const CSVRows& rows);
};
