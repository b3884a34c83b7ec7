#pragma once
#include "game/config/liveops/DailyQuestTable.hpp"

class WeeklyQuestTable : public DailyQuestTable {};
