/*
 * Keeps a state for each rune offer and a flag for the first rune; setting the flag does not start
 * the offers, which SetActiveFeatured does.
 */
#include "game/records/shop/RuneBundleUserData.hpp"

#include "game/config/BaseData.hpp"
#include "game/config/shop/ShopTable.hpp"
#include "game/core/GetOrCreate.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/records/shop/ShopRoamingData.hpp"

FlashSaleRuneUserData& RuneBundleUserData::GetBunles(int id) { return GetOrCreate(bunles, &FlashSaleUserData::id, id); }

void RuneBundleUserData::CheckAndSetActive() {
    if (canActive) return;
    canActive = true;
    PlayerSave().ShopRoamingData().SaveData(false, false);
}
void RuneBundleUserData::SetActiveFeatured() {
    // GetBunles creates missing states, so offers added to the shop later are started too.
    for (int id = 0; id < int(BaseData::Instance().ShopData().flashSaleRunes.size()); id++) GetBunles(id).SetActiveFeatured();
}
