/*
 * Registers the badge component; its one method is inline in the header.
 */
#include "game/core/UIBadge.hpp"

REGISTER(UIBadge);
