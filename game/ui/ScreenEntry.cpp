#include "game/ui/ScreenEntry.hpp"

#include <map>

#include "game/items/DataUtility.hpp"
#include "game/ui/MenuManager.hpp"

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

bool ScreenEntry::IsUnlocked(bool showNoti) const {
    return (!isOpen || isOpen(showNoti)) &&
        (feature == UnlockFeatureType::None || DataUtility::IsUnlockFeature(feature, showNoti));
}
bool ScreenEntry::CanEnter(bool showNoti) const {
    return IsUnlocked(showNoti) && (!needsClock || MenuManager::CheckConnect(showNoti));
}
