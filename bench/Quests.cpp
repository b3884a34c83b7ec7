// What quests cost: a kill with all ten lists built, and the longest tick while each of their screens opens for the first time.
#include <cstdio>
#include <ctime>

#include "bench/Bench.hpp"
#include "engine/core/Clock.hpp"
#include "engine/core/Log.hpp"
#include "engine/core/Scenes.hpp"
#include "engine/core/World.hpp"
#include "engine/services/HttpClient.hpp"
#include "engine/services/PreferenceStore.hpp"
#include "engine/services/Services.hpp"
#include "game/liveops/quests/AchievementManager.hpp"
#include "game/liveops/quests/ArenaQuestManager.hpp"
#include "game/liveops/quests/BaseQuestManager.hpp"
#include "game/liveops/quests/QuestTagetType.hpp"
#include "game/liveops/quests/SurvivalQuestManager.hpp"
#include "game/ui/MenuManager.hpp"
#include "game/ui/PanelLoading.hpp"

namespace {
void RunQuestTicks(int count) {
    for (int tick = 0; tick < count; tick++) {
        Clock::real += Clock::tickLength;
        World::Tick();
    }
}

template <class F> double MillisecondsOf(F run) {
    std::clock_t begin = std::clock();
    run();
    return double(std::clock() - begin) * 1000 / CLOCKS_PER_SEC;
}

void BenchQuestScreens() {
    HttpClient::isAwaited = true;
    Services::UseLocal();
    PreferenceStore::Set("SettingRoammingData", R"({"012": true})");  // the tutorial is over
    if (!Scenes::Load("StartScene")) return;
    RunQuestTicks(120);
    PanelLoading::Instance()->LoadScene("MenuScene");
    RunQuestTicks(120);
    using enum PanelType;
    for (PanelType type : {PanelQuest, PanelAccountInfo, PopupChangeName, PopupChangeAvatar, PanelQuestBattlePass,
                           PanelQuestBattlePassQuest, PopupQuestBattlePassLevel, PopupQuestBattlePassBundle, PanelDailyLogin,
                           PopupEquipmentTrial, PanelNewComer, PanelEventHero4, PopupNonpayUser, PanelEmail}) {
        MenuManager::Instance()->CloseAllMenu();
        RunQuestTicks(10);
        double longest = MillisecondsOf([&] {
            MenuManager::Instance()->ShowPanel(type);
            RunQuestTicks(1);
        });
        for (int tick = 0; tick < 30; tick++) longest = std::max(longest, MillisecondsOf([] { RunQuestTicks(1); }));
        std::printf("%-52s %10.2f ms\n", fmt::format("opening {}", NameOf(type)).c_str(), longest);
    }
    World::Clear();
    PreferenceStore::Close();
}

void BenchQuests() {
    Log::isShown = false;
    Measure("quests of a kill, with all lists built", 1000, [] {
        BaseQuestManager::ReloadAll();
        BaseQuestManager::CleanData();
        ArenaQuestManager::Instance().Reload();
        return [] {
            AchievementManager::Instance().TriggerQuest(QuestTagetType::DefeatBossMonster, 1, false);
            AchievementManager::Instance().TriggerQuest(QuestTagetType::DefeatMonster, 1, false);
            BaseQuestManager::QuestBattlePassDaily().TriggerQuest(QuestTagetType::DefeatMonster, 1, false);
            SurvivalQuestManager::Instance().TriggerQuest(QuestTagetType::SurvivalDefeatMonster, 1, false);
        };
    });
    BenchQuestScreens();
    Log::isShown = true;
}
}  // namespace

BENCH(Quests, BenchQuests);
