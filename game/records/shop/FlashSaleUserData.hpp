#pragma once
#include "engine/core/Type.hpp"

class FlashSaleData;
enum class ShopTabType : int;

// An offer that something in the game switched on: it runs for its time, once, until it is bought.
class FlashSaleUserData : public std::enable_shared_from_this<FlashSaleUserData> {
public:
    KEYED("00", int, id);             // its place in its list of the shop table
    KEYED("01", int64_t, timeStart);  // 0: it never ran
    KEYED("02", bool, isBuy);
    KEYED("03", bool, isActive);

    virtual ~FlashSaleUserData() = default;
    virtual std::shared_ptr<FlashSaleData> GetLocalData() const;  // none when the shop no longer has it
    int64_t GetTimeColdown() const;                               // seconds left; 0 or less when it has run out
    bool CanShow() const { return isActive && !isBuy && GetTimeColdown() > 0; }
    void SetActiveFeatured();  // does not begin it anew
    void Buy(bool canSave);
    void CheatNextDay();  // for tests
};

// The same for the offers of other lists.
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
struct FeaturedPackUserData : FlashSaleUserData {  // its id is a ShopTabType
    std::shared_ptr<FlashSaleData> GetLocalData() const override;
    ShopTabType GroupType() const { return ShopTabType(id); }
    bool CanShow() const { return isActive && GetTimeColdown() > 0; }  // bought or not
};
