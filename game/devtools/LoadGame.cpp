#include "game/devtools/LoadGame.hpp"

#include "engine/core/Content.hpp"
#include "engine/core/Scenes.hpp"
#include "engine/core/World.hpp"
#include "game/battle/BattleStartData.hpp"
#include "game/core/GameSetup.hpp"
#include "game/core/constants/PathConstants.hpp"
#include "game/records/GameData.hpp"

REGISTER(LoadGame);

static bool IsDeveloperScene(const std::string& name) {
    return name == "Map_test" || name == "FloatingTextDemo" || name == "RadarChartTest";
}

static bool StartWithMap(const std::string& name) {
    GameData::Instance().mapTest = name;
    return Scenes::Load("StartScene");
}

void LoadGame::OnStart(Hook) {
    if (GameData::Instance().mapTest.empty() && Scenes::Active() != "BattleScene") StartWithMap(Scenes::Active());
}

bool LoadGame::CanOpen(const std::string& name) {
    auto stage = BattleStartData::ParseStageName(name);
    if (!stage) return IsDeveloperScene(name);
    return !Content::Find(PathConstants::CampaignGD(stage->first, stage->second, ChapterMode::Normal, CampaignType::Normal) +
                          ".txt")
                .empty();
}

bool LoadGame::OpenForTest(const std::string& name) {
    // Only developer scenes can be loaded directly: a campaign stage has no scene file, but is built by the battle.
    if (!(IsDeveloperScene(name) ? Scenes::Load(name) : StartWithMap(name))) return false;
    if (IsDeveloperScene(name)) World::Tick();  // runs the LoadGame component in that scene, which opens the start scene
    if (Ref<GameSetup> setup = GameSetup::Instance()) {
        setup->SetIsTest(true);
        setup->SetShowLog(true);
        setup->buildSetup.skipTutorial |= !name.empty();  // otherwise a new save would play the map by the tutorial's rules
    }
    return true;
}
