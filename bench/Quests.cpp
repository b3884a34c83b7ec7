// Measures how long the quests take to count a killed enemy, with all ten quest lists loaded.
#include "bench/Bench.hpp"
#include "game/config/liveops/QuestTagetType.hpp"
#include "game/liveops/quests/AchievementManager.hpp"
#include "game/liveops/quests/ArenaQuestManager.hpp"
#include "game/liveops/quests/BaseQuestManager.hpp"
#include "game/liveops/quests/SurvivalQuestManager.hpp"

namespace {
// The set-up loads the lists and cleans the quest data once, and all runs then use the same lists:
// one to warm up and 15 times 1,000 measured.
void BenchQuests() {
    Measure("quests of a kill, with all lists built", 1000, [] {
        BaseQuestManager::ReloadAll();
        BaseQuestManager::CleanData();
        ArenaQuestManager::Instance().Reload();
        return [] {
            // A killed boss counts as a boss and as a monster, so a single kill triggers four
            // quest updates across three managers.
            AchievementManager::Instance().TriggerQuest(QuestTagetType::DefeatBossMonster, 1, false);
            AchievementManager::Instance().TriggerQuest(QuestTagetType::DefeatMonster, 1, false);
            BaseQuestManager::QuestBattlePassDaily().TriggerQuest(QuestTagetType::DefeatMonster, 1, false);
            SurvivalQuestManager::Instance().TriggerQuest(QuestTagetType::SurvivalDefeatMonster, 1, false);
        };
    });
}
}  // namespace

BENCH(Quests, BenchQuests);
