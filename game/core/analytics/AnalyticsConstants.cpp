/*
 * Turns a ticket type into its analytics word. A type without a case of its own logs an error and
 * gives an empty string, so the caller still gets a valid pointer.
 */
#include "game/core/analytics/AnalyticsConstants.hpp"

#include "engine/core/Log.hpp"
#include "game/items/TicketType.hpp"

const char* AnalyticsConstants::GetAnalyticsConstants(TicketType ticketType) {
    switch (ticketType) {
        case TicketType::Normal: return normal_ticket;
        case TicketType::Premium: return premium_ticket;
        case TicketType::Skull: return skull_ticket;
        case TicketType::Rune: return rune_ticket;
        default: Log::Error("[AnalyticsConstants] GetAnalyticsConstants not found {}", NameOf(ticketType)); return "";
    }
}
