/*
 * Builds content paths from ids; nothing here checks that the file exists.
 */
#include "game/core/constants/PathConstants.hpp"

#include <fmt/format.h>

#include "game/config/modes/CampaignType.hpp"
#include "game/core/constants/UnitType.hpp"

std::string PathConstants::CampaignGD(int mapId, int stage, ChapterMode, CampaignType campaignType) {
    // Ids start at 0 but file names at 1: map 0, stage 4 gives "Map_1/GD_Map_1_Stage_5". Other
    // campaign types put their name there instead.
    std::string name = campaignType == CampaignType::Normal ? std::to_string(stage + 1) : NameOf(campaignType);
    return fmt::format("MapGD/CampaignGD/Map_{0}/GD_Map_{0}_Stage_{1}", mapId + 1, name);
}

std::string PathConstants::UnitData(UnitType unitType) {
    // Dummy, 500, already counts as an enemy.
    return fmt::format("UnitData/{}/{:04}_{}", int(unitType) > 499 ? "Enemy" : "Hero", int(unitType), NameOf(unitType));
}

std::string PathConstants::GetSkenetonHero(UnitType hero, bool isSplash) {
    return fmt::format("UI/Hero/{}{}", NameOf(hero), isSplash ? "Splash" : "");
}
