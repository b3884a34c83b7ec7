/*
 * Keeps the purchase state of two event offers, each stored under its shop tab, and decides
 * whether there is still something to show. That needs synced remote config, an open event and at
 * least one offer that can still be bought.
 */
#include "game/records/shop/LeonardBundleUserData.hpp"

#include "game/config/ConfigConstants.hpp"
#include "game/config/shop/ShopTabType.hpp"
#include "game/core/GetOrCreate.hpp"
#include "game/core/platform/GameRemoteConfig.hpp"
#include "game/items/DataUtility.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/records/items/EquipmentSelectRoamingData.hpp"
#include "game/records/items/UnitRoamingData.hpp"

FlashSaleUserData& LeonardBundleUserData::GetLeonardBunles(ShopTabType tab) {
    return GetOrCreate(leonardBunles, &FlashSaleUserData::id, int(tab));
}
void LeonardBundleUserData::BuyLeonardBunles(ShopTabType tab) {
    GetLeonardBunles(tab).isBuy = true;
    SaveData(false);
}

bool LeonardBundleUserData::CanShowLeonardBundle() {
    if (!GameRemoteConfig::Instance().IsSyncData() || !IsOpen()) return false;
    // A player who already has the hero cannot use the first offer, so only the second one counts
    // then.
    bool canBuyHero = !PlayerSave().UnitRoamingData().IsUnlockHero(ConfigConstants::Instance().BundleHero) &&
        !GetLeonardBunles(ShopTabType::Leonard_Bundle_1).isBuy;
    return canBuyHero || !GetLeonardBunles(ShopTabType::Leonard_Bundle_2).isBuy;
}

void LeonardBundleUserData::ResetData(const SurvivalConfigData*) {
    leonardBunles.clear();
    // The chosen weapon is stored in another record, so clearing the offers alone would leave it
    // behind.
    PlayerSave().EquipmentSelectRoamingData().CleanItem(DataUtility::GetKeyItemSelect("Event Leonard Weapon Bundle", 0, 0));
}
