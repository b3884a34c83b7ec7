// A list of items from which rewards are drawn by weight, with replacement.
#pragma once
#include "game/items/BaseItem.hpp"

class RandomItemRemove : public BaseItem {
public:
    int point = 0;          // weight of the item in the draw
    float RatePercent = 0;  // start of the item's share of [0, 1); set by the first draw
};

class ListRandomItem {
public:
    using Entries = std::vector<std::shared_ptr<RandomItemRemove>>;
    Entries items;  // entries added after the first draw are ignored

    void AddItem(const BaseItem& item, int point);  // copies its id, quantity and type
    void AddItem(const ListRandomItem& other);      // shares the entries of the other list

    BaseItems RawRewards() const { return {items.begin(), items.end()}; }
    BaseItems GetListItem() const;           // copies of all items
    float GetRate(ItemType itemType) const;  // the chance of that type, from 0 to 1

    std::shared_ptr<RandomItemRemove> RandomReward();      // null from an empty list
    BaseItems RandomRewards(int count);                    // makes at most as many draws as there are entries
    static int RandomRewardIndex(const Entries& ordered);  // draws an index; each entry needs its RatePercent

private:
    void ReloadCache();
    int TotalPoint() const;

    Entries itemsCache;  // entries sorted by weight, the highest first
};
