/*
 * Gives weekly quests a table type of their own, with everything inherited from the daily one.
 */
#pragma once
#include "game/config/DailyQuestTable.hpp"

class WeeklyQuestTable : public DailyQuestTable {};
