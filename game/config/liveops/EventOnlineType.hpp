// The timed events. Remote configuration and saves refer to them by number.
#pragma once
#include "engine/core/Enum.hpp"

ENUM(EventOnlineType, None, RateUp, LeonardBundle, GachaVuzozudi, PreorderHero4, QuestBattlePass, GachaDevazave, Survival = 100,
     Arena)
