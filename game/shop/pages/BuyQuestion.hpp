// Asks before something is bought with what the player has earned. It names goods and price, since it covers both.
#pragma once
#include "engine/core/Action.hpp"

class BaseItem;

void AskToBuy(const BaseItem& goods, const BaseItem& price, Action<> onYes);
