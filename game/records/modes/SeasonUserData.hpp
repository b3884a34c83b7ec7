#pragma once
#include "game/config/shop/ShopTowerItemData.hpp"
#include "game/records/liveops/BaseEventOnlineUserData.hpp"
#include "game/records/liveops/QuestUserData.hpp"

// What arena and survival seasons have in common: a shop, quests and achievements.
class SeasonUserData : public BaseEventOnlineUserData {
public:
    std::vector<int>& LimitItemShops();  // number of purchases of each shop offer
    bool CanBuyShopItem(int index);
    bool CanShowAdsShop() { return CanBuyShopItem(0); }  // the shop's first offer is paid for by watching a video
    void BuyShopItem(int index);                         // only counts the purchase; the caller pays and grants

    QuestUserData& GetQuest(int id) { return GetOrCreate(GetParts().quests, &QuestUserData::id, id); }
    QuestUserData& GetAchievement(int id) { return GetOrCreate(GetParts().achievements, &QuestUserData::id, id); }

    void SetDataServer(const SurvivalConfigData& config) override;

protected:
    struct Parts {
        std::vector<int>& purchases;
        const ShopTowerItems& shop;
        QuestUserDatas &quests, &achievements;
    };
    virtual Parts GetParts() = 0;
};
