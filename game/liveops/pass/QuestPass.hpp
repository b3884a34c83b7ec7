// The rules of the season's quest pass, which its four screens share. Levels count from 0.
#pragma once
#include "game/config/shop/BattlePassData.hpp"
#include "game/items/BaseItem.hpp"
#include "game/items/ItemType.hpp"
#include "game/records/shop/BattlePassUserData.hpp"

class QuestPass {
public:
    using Rows = std::vector<std::shared_ptr<BattlePassItemData>>;
    static constexpr int gemsPerLevel = 500;

    static const Rows& AllRows();  // the rows of the track, one for each level
    static BattlePassLevelUserData& Progress();
    static int PointsPerLevel();
    static bool CheckOpen();  // false, with a notice, when the season is over
    static bool IsOver();
    static int Level() { return Progress().point / PointsPerLevel(); }  // may be higher than the last row
    static int LevelsLeft() { return std::max(0, int(AllRows().size()) - 1 - Level()); }

    static std::string ChoiceSource(int row, bool isPaid);  // key of the player's picks for this row's "choose one" rewards
    static bool ClaimAll();                                 // false when nothing was granted

    static int InitLevelPlus(int wanted);  // `wanted`, but at least 1 and at most LevelsLeft
    static BaseItem GetItemSpent(int levels) { return {levels * gemsPerLevel, ItemType::Gem}; }
    static bool BuyLevels(int levels);  // false, with a notice, when the player cannot pay
};
