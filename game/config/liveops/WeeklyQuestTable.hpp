// Quests that restart each week; otherwise like the daily ones.
#pragma once
#include "game/config/liveops/DailyQuestTable.hpp"

class WeeklyQuestTable : public DailyQuestTable {};
