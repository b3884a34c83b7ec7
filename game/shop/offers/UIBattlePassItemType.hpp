#pragma once
#include "engine/core/Enum.hpp"

// The looks of a row in a battle pass.
ENUM(UIBattlePassItemType, none = -1, account, campaign_normal, campaign_hard, campaign_nightmare)
