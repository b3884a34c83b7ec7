#pragma once
#include "game/config/shop/BattlePassType.hpp"
#include "game/config/shop/FlashSaleData.hpp"

// A step on the way: so many points lead to it.
class BattlePassItemData {
public:
    FIELD(int, Point);
    FIELD(BaseItems, ItemRewardFrees);
    FIELD(BaseItems, ItemRewardPaids);  // for who has bought the way

    void ParseData(const CSVRow& row);
};

// A way with its steps, sold as one offer.
class BattlePassLevelData : public FlashSaleData {
public:
    FIELD(int, Level);
    FIELD(std::vector<std::shared_ptr<BattlePassItemData>>, items);

    BattlePassItemData& GetOrCreatePoint(int point);
};

class BattlePassData {
public:
    FIELD(BattlePassType, battlePassType);
    FIELD(std::vector<std::shared_ptr<BattlePassLevelData>>, levels);  // ways to go one after the other, or one for each mode

    BattlePassLevelData& GetOrCreateLevel(int level);
};
