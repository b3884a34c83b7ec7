/*
 * Grants matching campaign rewards in a larger quantity, growing with the number of heroes who
 * wear the set.
 */
#include "game/heroes/sets/BaseSetEquipment.hpp"
#include "game/items/BaseItem.hpp"

// Sets that raise one kind of campaign reward.
struct COMPONENT_BASE(RewardSet, BaseSetEquipment) {
    FIELD(float, rewardPercent, 0.05f);  // bonus for each hero who wears the set
    FIELD(ItemType, rewardType, ItemType::Coin);
    FIELD(int, rewardId);

    bool Raises(const BaseItem& reward) const override { return reward.type == rewardType && reward.id == rewardId; }
    std::shared_ptr<BaseItem> GetItemReward(const std::shared_ptr<BaseItem>& item, int xQuantity) const override {
        // Works on a copy, so the caller's item keeps its quantity.
        auto raised = std::make_shared<BaseItem>(*item);
        float factor = 1 + rewardPercent * float(xQuantity);
        // Fractions are dropped: with 0.05 and two heroes, 105 becomes 115.5 and is granted as
        // 115.
        raised->quantity = int(factor * float(item->quantity));
        return raised;
    }
};

struct COMPONENT(SetViscount13300, RewardSet) {};
struct COMPONENT(SetApocalypse13400, RewardSet) {};
struct COMPONENT(SetRoyalKnight15200, RewardSet) {};
