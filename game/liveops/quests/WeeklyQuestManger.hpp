/*
 * Assembles the weekly quests from a shared template, which is given the table and the record as
 * pointers to their accessors.
 */
#pragma once
#include "game/config/liveops/WeeklyQuestTable.hpp"
#include "game/liveops/quests/BaseChestQuest.hpp"
#include "game/records/liveops/WeeklyQuestRoamingData.hpp"

// The quests of the week.
class WeeklyQuestManger
    : public ChestQuestsOf<WeeklyQuestManger, &BaseData::WeeklyQuestData, &BaseRoamingData::WeeklyQuestRoamingData> {
public:
    WeeklyQuestManger() : ChestQuestsOf("weeky_quest", QuestTagetType::CompleteAllWeeklyQuests) {}
};
