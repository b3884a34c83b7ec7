// Maps events to their equipment sets and their summons.
#include <fmt/format.h>

#include "engine/core/Log.hpp"
#include "game/config/ConfigConstants.hpp"
#include "game/config/shop/GachaType.hpp"
#include "game/items/DataUtility.hpp"
#include "game/items/TicketType.hpp"

// Events, summons and sets correspond by position in their lists; sets count from 1.
template <class T> static int PlaceOf(T value, const std::vector<T>& all) {
    // Gives the position from 0, or -1 if the value is absent. Adding 1 therefore gives the set,
    // with 0 for none.
    auto found = std::ranges::find(all, value);
    return found == all.end() ? -1 : int(found - all.begin());
}
static const std::vector<EventOnlineType>& Events() { return ConfigConstants::Instance().EventOnlineTypes; }
static const std::vector<EventGachaType>& Summons() { return ConfigConstants::Instance().EventGachaTypes; }

EventOnlineType DataUtility::GetEventOnlineTypeFromSet(int setId) {
    // Set 1 is the first event. Numbers outside the list, 0 included, give None.
    return setId >= 1 && setId <= int(Events().size()) ? Events()[size_t(setId - 1)] : EventOnlineType::None;
}
EventOnlineType DataUtility::GetEventOnlineType(EventGachaType eventGachaType) {
    int place = PlaceOf(eventGachaType, Summons());
    if (place < 0) Log::Error("[GetEventOnlineType] not found eventGachaType:{}", NameOf(eventGachaType));
    // An unknown summon has place -1, so it asks for set 0 and gets None after the log entry.
    return GetEventOnlineTypeFromSet(place + 1);
}
EventGachaType DataUtility::GetEventGachaType(EventOnlineType eventOnlineType) {
    int place = PlaceOf(eventOnlineType, Events());
    if (place < 0) Log::Error("[GetEventGachaType] not found eventOnlineType:{}", NameOf(eventOnlineType));
    // An unknown event falls back to Darirav, which callers cannot tell from a real match. The
    // list of summons must be as long as that of events, or at() throws.
    return place < 0 ? EventGachaType::Darirav : Summons().at(size_t(place));
}
// The reverse of GetEventOnlineTypeFromSet: an event that is not listed gives 0.
int DataUtility::GetSetId(EventOnlineType eventOnlineType) { return PlaceOf(eventOnlineType, Events()) + 1; }

std::string DataUtility::GetSourceGacha(TicketType ticketType, EventGachaType event, GachaType gachaType, int row, int column) {
    // The key holds the names of the enum values, so renaming one changes the key under which a
    // choice is found.
    return GetKeyItemSelect(fmt::format("gacha_pity_systems_{}_{}_{}", NameOf(ticketType), NameOf(event), NameOf(gachaType)), row,
                            column);
}
