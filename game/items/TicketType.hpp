// Tickets that pay for summons.
#pragma once
#include "engine/core/Enum.hpp"

ENUM(TicketType, None = -1, Normal, Premium, Skull, Rune)
