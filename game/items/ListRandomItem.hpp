// A list of items from which rewards are drawn by weight, with replacement.
#pragma once
#include "game/items/BaseItem.hpp"

class RandomItemRemove : public BaseItem {
public:
    int point = 0;          // its weight
    float RatePercent = 0;  // where its share of [0, 1) starts; set by the first draw
};

class ListRandomItem {
public:
    using Entries = std::vector<std::shared_ptr<RandomItemRemove>>;
    Entries items;  // entries added after the first draw are never drawn

    void AddItem(const BaseItem& item, int point);  // takes its id, quantity and kind
    void AddItem(const ListRandomItem& other);      // shares its entries

    BaseItems RawRewards() const { return {items.begin(), items.end()}; }
    BaseItems GetListItem() const;           // fresh items
    float GetRate(ItemType itemType) const;  // the share of that kind, from 0 to 1

    std::shared_ptr<RandomItemRemove> RandomReward();  // none from an empty list
    BaseItems RandomRewards(int count);                // at most as many draws as there are entries
    static int RandomRewardIndex(const Entries& ordered);

private:
    void ReloadCache();
    int TotalPoint() const;

    Entries itemsCache;  // the heaviest first
};
