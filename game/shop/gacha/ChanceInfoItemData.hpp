// A row in the list of drop rates: the header of a grade, or up to three items of it.
#pragma once
#include "game/config/shop/GachaTable.hpp"
#include "game/shop/gacha/GachaBanner.hpp"

struct ChanceInfoItemData {
    GradeType gradeType = GradeType::None;
    float rate = 0;  // chance of the grade, from 0 to 1
    std::vector<GachaItemData> items = {};

    std::string GetTitle(ItemType itemType) const;  // title of a grade; empty for a row of items

    // The whole list, best grade first.
    static std::vector<ChanceInfoItemData> InitData(const GachaBanner& banner);
    static std::vector<ChanceInfoItemData> InitDataEquipment(const GachaBanner& banner);
    static std::vector<ChanceInfoItemData> InitDataRune();

    // The item that the player would get. Null, and logged, if the tables lack it.
    std::shared_ptr<BaseItem> KindOf(const GachaItemData& item, ItemType itemType) const;
};
