/*
 * Files each screen's opening conditions under its panel type and answers whether that screen may
 * be opened. CanEnter builds on IsUnlocked and asks for the clock last.
 */
#include "game/ui/ScreenEntry.hpp"

#include <map>

#include "game/core/text/GameLocalize.hpp"
#include "game/items/DataUtility.hpp"
#include "game/ui/MenuManager.hpp"
#include "game/ui/notifications/NotificationManager.hpp"

// The map is built at the first call, so Add can run from another source file's start-up code,
// whatever the order.
static std::map<PanelType, ScreenEntry>& Entries() {
    static std::map<PanelType, ScreenEntry> entries;
    return entries;
}
void ScreenEntry::Add(PanelType type, const ScreenEntry& entry) { Entries()[type] = entry; }

const ScreenEntry& ScreenEntry::Of(PanelType type) {
    static const ScreenEntry openToAll;
    auto found = Entries().find(type);
    return found == Entries().end() ? openToAll : found->second;
}

// Stops at the first condition that fails, so the later ones give no message.
bool ScreenEntry::IsUnlocked(bool showNoti) const {
    if (isOver && isOver()) {
        if (showNoti) NotificationManager::Instance()->SetData(GameLocalize::EventEnded());
        return false;
    }
    return (!isOpen || isOpen(showNoti)) &&
        (feature == UnlockFeatureType::None || DataUtility::IsUnlockFeature(feature, showNoti));
}
bool ScreenEntry::CanEnter(bool showNoti) const {
    return IsUnlocked(showNoti) && (!needsClock || MenuManager::CheckConnect(showNoti));
}
