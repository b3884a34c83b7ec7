// A scripted player wins a chapter. Environment variables: MODES=Hard also plays every stage of that mode, MODES=all those of
// both harder modes; SEED=n changes the random numbers; REPORT=1 prints a line for each stage; HERO=Aasmund chooses the hero.
// LATE is the player's reaction time in seconds, SKILLS the number of skills that the player uses, and BEHIND=n gives the
// heroes the levels and equipment of n stages earlier. The default is a good player, LATE=0.5 BEHIND=3 an average one, and
// LATE=99 SKILLS=1 BEHIND=8 a poor one.
#pragma once
#include <fmt/format.h>

#include <algorithm>
#include <cstdlib>

#include "game/combat/units/UnitManager.hpp"
#include "game/config/modes/StageData.hpp"
#include "game/records/GameData.hpp"
#include "tests/support/Battle.hpp"

// `stage` counts from 0; the farm stage comes after the last one.
inline void CheckStageIsWon(int chapter, ChapterMode mode, int stage) {
    std::string name = fmt::format("{}-{} {}", chapter + 1, stage + 1, NameOf(mode));
    INFO(name);
    bool isFarm = stage == Battle::stagesOfChapter;
    static bool hasFallen;  // whether both heroes have died: a revive follows, but it counts as a loss
    hasFallen = false;
    const char *seed = std::getenv("SEED"), *behind = std::getenv("BEHIND"), *hero = std::getenv("HERO");
    int number = int(mode) * Battle::stagesOfMode + chapter * Battle::stagesOfChapter + stage;
    Battle battle({.chapter = chapter,
                   .mode = mode,
                   .stage = isFarm ? 0 : stage,
                   .won = std::max(0, number - (behind ? std::atoi(behind) : 0)),
                   .type = isFarm ? CampaignType::Farm : CampaignType::Normal,
                   .seed = seed ? unsigned(std::atoi(seed)) : 1,
                   .hero = hero ? Parse<UnitType>(hero).value() : UnitType::Zedivi});
    int power = GameData::Instance().GetPower(), recommended = BattleStartData::Instance().GetCurrentStageData().recPower;
    if (!isFarm) CHECK(power <= recommended * 1.05);  // recPower is rounded, so a bit more is allowed
    battle->OnRevive += [] { hasFallen = true; };
    double begin = Clock::now;
    std::string result = battle.Play(240);
    std::string left;
    for (DynamicUnit& unit : UnitManager::Instance()->units)
        if (!unit.isDead)
            left += fmt::format("{} at {:.1f} {:.1f} in {}; ", NameOf(unit.unitType), unit.Position().x, unit.Position().y,
                                NameOf(unit.AnimationTypeCurrent()));
    CHECK_MESSAGE(result == "Win", "on the field: ", left);
    CHECK(battle->numberEnemyRemain == 0);
    if (std::getenv("REPORT"))
        fmt::print("{}: {} after {:.0f} s, {} with {:.0f} % health, power {} of {}\n", name, hasFallen ? "Lose" : result,
                   Clock::now - begin, NameOf(battle->player->unitType),
                   100 * battle->player->Health() / battle->player->MaxHealth(), power, recommended);
}

inline void CheckChapterIsWon(int chapter) {
    for (int stage = 0; stage <= Battle::stagesOfChapter; stage++) CheckStageIsWon(chapter, ChapterMode::Normal, stage);
}

// The harder modes use the same maps at higher levels, so only the last boss of the chapter is played.
inline void CheckHarderModesAreWon(int chapter) {
    const char* modes = std::getenv("MODES");
    for (ChapterMode mode : {ChapterMode::Hard, ChapterMode::Nightmare}) {
        bool isWhole = modes && (NameOf(mode) == modes || std::string_view(modes) == "all");
        for (int stage = 0; stage <= Battle::stagesOfChapter; stage++)
            if (isWhole || stage == Battle::stagesOfChapter - 1) CheckStageIsWon(chapter, mode, stage);
    }
}
