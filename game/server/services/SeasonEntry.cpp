/*
 * Decides whether the player may open a season mode and words the unlock condition. The feature's
 * row in the unlock table names the required chapter, mode and stage, and the check, the toast and
 * the text all use that row, so they agree.
 */
#include "game/server/services/SeasonEntry.hpp"

#include "game/config/BaseData.hpp"
#include "game/config/FeatureTable.hpp"
#include "game/core/text/GameLocalize.hpp"
#include "game/items/DataUtility.hpp"
#include "game/server/services/EventService.hpp"
#include "game/ui/MenuManager.hpp"
#include "game/ui/notifications/NotificationManager.hpp"

static const UnlockFeatureData& UnlockRowOf(UnlockFeatureType feature) {
    return BaseData::Instance().FeatureData().GetOrCreateUnlockFeatureData(feature);
}

// Stops at the first obstacle, so at most one is reported: the unlock, then the connection, then
// the event.
bool SeasonEntry::CheckPlay(bool showNoti) const {
    if (!IsUnlock()) {
        if (showNoti) ShowNotiUnlockAt();
        return false;
    }
    // No toast is raised here, since CheckConnect receives showNoti itself.
    if (!MenuManager::CheckConnect(showNoti)) return false;
    if (EventService::Instance().CheckOpenEvent(event, false)) return true;
    if (showNoti) NotificationManager::Instance()->SetData(GameLocalize::GetText("survival/server_maintain"));
    return false;
}

bool SeasonEntry::IsUnlock() const {
    const UnlockFeatureData& row = UnlockRowOf(feature);
    return DataUtility::IsUnlock(row.ChapterId, row.chapterMode, row.StageId);
}

void SeasonEntry::ShowNotiUnlockAt() const {
    const UnlockFeatureData& row = UnlockRowOf(feature);
    NotificationManager::Instance()->UnlockAt(row.ChapterId, row.chapterMode, row.StageId);
}

std::string SeasonEntry::UnlockAtFormat() const {
    const UnlockFeatureData& row = UnlockRowOf(feature);
    return GameLocalize::UnlockAtFormat(row.ChapterId, row.chapterMode, row.StageId);
}
