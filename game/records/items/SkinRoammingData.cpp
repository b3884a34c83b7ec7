/*
 * Records the owned skins, grouped by skin type, and registers how skins are counted and granted
 * as items. A granted skin goes through BuySkin, which takes its type and hero from the
 * configuration.
 */
#include "game/records/items/SkinRoammingData.hpp"

#include "engine/core/Log.hpp"
#include "game/config/BaseData.hpp"
#include "game/config/units/SkinTable.hpp"
#include "game/core/GetOrCreate.hpp"
#include "game/core/analytics/GameAnalytics.hpp"
#include "game/items/DataUtility.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/records/items/CurrencyRoammingData.hpp"
#include "game/records/items/UnitRoamingData.hpp"

COUNTS_ITEMS(Skin, [](int id, int) { return int(PlayerSave().SkinRoammingData().IsUnlockSkin(id)); });
GRANTS_ITEMS(Skin, [](const BaseItem& reward, const std::string& source) {
    SkinRoammingData& skins = PlayerSave().SkinRoammingData();
    skins.BuySkin(reward.id);
    GameAnalytics::LogCurrencyChange(fmt::format("skin_{}", reward.id), source, 0, 1);
    // Hands back the changed record, because BuySkin has not saved it.
    return DataUtility::Granted{&skins};
});

bool SkinRoammingData::IsUnlockSkin(int id) const {
    // The id alone does not tell the skin's type, so all groups are searched.
    for (const auto& type : skins)
        for (const auto& skin : type->skins)
            if (skin->id == id) return skin->owned;
    return false;
}

void SkinRoammingData::BuySkin(int id) {
    const SkinData* skin = BaseData::Instance().SkinData().GetSkin(id);
    if (!skin) return Log::Error("[Data] There is no skin {}", id);
    SkinTypeUserData& type = GetOrCreate(skins, &SkinTypeUserData::skinType, skin->skinType);
    GetOrCreate(type.skins, &SkinUserData::id, id).owned = true;
    // This changes the hero's record, which is created if missing, so a skin can come before its
    // hero.
    PlayerSave().UnitRoamingData().ShowNotiSkin(skin->unitType);
}
