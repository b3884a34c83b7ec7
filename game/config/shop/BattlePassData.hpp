#pragma once
#include "game/config/shop/BattlePassType.hpp"
#include "game/config/shop/FlashSaleData.hpp"

// A milestone of a pass level: the rewards for reaching a number of points.
class BattlePassItemData {
public:
    FIELD(int, Point);
    FIELD(BaseItems, ItemRewardFrees);
    FIELD(BaseItems, ItemRewardPaids);  // rewards for players who have bought the level

    void ParseData(const CSVRow& row);
};

// A level of a pass with its milestones, sold as one offer.
class BattlePassLevelData : public FlashSaleData {
public:
    FIELD(int, Level);
    FIELD(std::vector<std::shared_ptr<BattlePassItemData>>, items);

    BattlePassItemData& GetOrCreatePoint(int point);
};

class BattlePassData {
public:
    FIELD(BattlePassType, battlePassType);
    // Players complete the levels in order; campaign passes have one level for each difficulty instead.
    FIELD(std::vector<std::shared_ptr<BattlePassLevelData>>, levels);

    BattlePassLevelData& GetOrCreateLevel(int level);
};
