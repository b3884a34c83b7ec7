#pragma once
#include "engine/core/Type.hpp"

class FlashSaleData;
enum class ShopTabType : int;

// The state of a timed offer for the player. It can be active only once, until it is bought or its time is over.
class FlashSaleUserData : public std::enable_shared_from_this<FlashSaleUserData> {
public:
    KEYED("00", int, id);             // index of the offer in its list in the shop table
    KEYED("01", int64_t, timeStart);  // 0: not activated yet
    KEYED("02", bool, isBuy);
    KEYED("03", bool, isActive);

    virtual ~FlashSaleUserData() = default;
    virtual std::shared_ptr<FlashSaleData> GetLocalData() const;       // null if the shop no longer has it
    int64_t GetTimeColdown() const;                                    // seconds left; 0 or less when it has ended
    bool IsOver() const { return isActive && GetTimeColdown() <= 0; }  // false if it was never activated
    bool CanShow() const;      // whether the offer is running, and the player has use for its items
    void SetActiveFeatured();  // starts the offer, unless it was started before
    void Buy(bool canSave);
    void CheatNextDay();  // takes a day off the remaining time, for tests
};

// States of the offers in other lists of the shop table.
struct FlashSaleRuneUserData : FlashSaleUserData {
    std::shared_ptr<FlashSaleData> GetLocalData() const override;
};
struct NonpayBundleUserData : FlashSaleUserData {
    std::shared_ptr<FlashSaleData> GetLocalData() const override;
};
struct ReforgeBundleUserData : FlashSaleUserData {
    std::shared_ptr<FlashSaleData> GetLocalData() const override;
};
struct Hero4BundleUserData : FlashSaleUserData {
    std::shared_ptr<FlashSaleData> GetLocalData() const override;
};
struct PreOrderHero4UserData : FlashSaleUserData {
    std::shared_ptr<FlashSaleData> GetLocalData() const override;
};
struct FeaturedPackUserData : FlashSaleUserData {  // id is a ShopTabType
    std::shared_ptr<FlashSaleData> GetLocalData() const override;
    ShopTabType GroupType() const { return ShopTabType(id); }
    bool CanShow() const { return isActive && GetTimeColdown() > 0; }  // also true after the purchase
};
