#pragma once
#include "engine/core/Enum.hpp"

ENUM(UIBattlePassItemType, none = -1, account, campaign_normal, campaign_hard, campaign_nightmare)
