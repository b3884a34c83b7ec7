/*
 * Draws rewards by weight. AddItem fills the list, and the first draw sorts a cached copy and
 * gives each entry the start of its share. RandomRewardIndex then finds the share that a random
 * number falls into. Later draws reuse the cache.
 */
#include "game/items/ListRandomItem.hpp"

#include <algorithm>

#include "engine/core/Log.hpp"
#include "game/core/MathUtility.hpp"

void ListRandomItem::AddItem(const BaseItem& item, int point) {
    RandomItemRemove& entry = *items.emplace_back(std::make_shared<RandomItemRemove>());
    entry.SetData({item.id, item.quantity, item.type});
    entry.point = point;
}

void ListRandomItem::AddItem(const ListRandomItem& other) { items.insert(items.end(), other.items.begin(), other.items.end()); }

BaseItems ListRandomItem::GetListItem() const {
    BaseItems fresh;
    for (const auto& entry : items) fresh.push_back(std::make_shared<BaseItem>(entry->id, entry->quantity, entry->type));
    return fresh;
}

int ListRandomItem::TotalPoint() const {
    int total = 0;
    for (const auto& entry : items) total += entry->point;
    return total;
}

float ListRandomItem::GetRate(ItemType itemType) const {
    int ofKind = 0;
    for (const auto& entry : items)
        if (entry->type == itemType) ofKind += entry->point;
    // Coin entries of 30 and 20 beside a Gem of 50 give Coin 0.5. Without any weight the rate is
    // 0, which avoids a division by zero.
    return TotalPoint() > 0 ? float(ofKind) / float(TotalPoint()) : 0;
}

void ListRandomItem::ReloadCache() {
    // The cache of an empty list stays empty, so each draw from it gets past this line and logs
    // the error below.
    if (!itemsCache.empty()) return;
    itemsCache = items;
    std::ranges::stable_sort(itemsCache, std::greater(), &RandomItemRemove::point);
    int total = TotalPoint();
    if (total < 1) return Log::Error("sum rate point error");
    float start = 0;
    for (const auto& entry : itemsCache) {
        // Weights 60, 30 and 10 start at 0, 0.6 and 0.9.
        entry->RatePercent = start;
        start += float(entry->point) / float(total);
    }
}

int ListRandomItem::RandomRewardIndex(const Entries& ordered) {
    float drawn = MathUtility::Value();
    // Goes from the highest start down and takes the first one not above the number: with those
    // weights, 0.7 gives index 1. The starts must therefore rise with the index.
    for (int index = int(ordered.size()) - 1; index > 0; index--)
        if (ordered[size_t(index)]->RatePercent <= drawn) return index;
    return 0;
}

std::shared_ptr<RandomItemRemove> ListRandomItem::RandomReward() {
    ReloadCache();
    // This is the list's own entry, not a copy, so changing its quantity changes later draws.
    return itemsCache.empty() ? nullptr : itemsCache[size_t(RandomRewardIndex(itemsCache))];
}

BaseItems ListRandomItem::RandomRewards(int count) {
    BaseItems drawn;
    for (int i = 0; i < std::min(count, int(items.size())); i++) AddItemIgnoreNone(drawn, RandomReward());
    return drawn;
}
