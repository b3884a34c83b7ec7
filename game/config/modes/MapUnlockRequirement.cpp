/*
 * Reads an unlock condition from a sheet row and words it for the player.
 */
#include "game/config/modes/MapUnlockRequirement.hpp"

#include "game/core/text/GameLocalize.hpp"

std::string MapUnlockRequirement::GetUnlockShort() const {
    return GameLocalize::UnlockShort(unlockMapId, unlockMapType, unlockStage);
}
std::string MapUnlockRequirement::GetUnlockAt() const { return GameLocalize::UnlockAt(unlockMapId, unlockMapType, unlockStage); }

void MapUnlockRequirement::ParseData(const CSVRow& data) {
    unlockMapId = ParseDataToInt(data, "unlock_map_id");
    // The leading :: reaches the free template, which the member of the same name hides here.
    unlockMapType = ::ParseData<ChapterMode>(data, "unlock_campaign_type");
    unlockStage = ParseDataToInt(data, "unlock_stage");
}
