// A scripted player wins a chapter. Environment variables: MODES=Hard also plays every stage of that mode, MODES=all those of
// both harder modes; SEED=n plays each stage only once, with these random numbers; REPORT=1 prints a line for each battle;
// HERO=Aasmund chooses the hero. LATE is the player's reaction time in seconds, SKILLS the number of skills that the player uses,
// and BEHIND=n gives the heroes the levels and equipment of n stages earlier. The default is a good player, LATE=0.5 BEHIND=3 an
// average one, and LATE=99 SKILLS=1 BEHIND=8 a poor one.
#pragma once
#include <fmt/format.h>

#include <algorithm>
#include <cstdlib>

#include "game/combat/units/UnitManager.hpp"
#include "game/config/modes/StageData.hpp"
#include "game/records/GameData.hpp"
#include "tests/support/Battle.hpp"

// Returns how the battle ended, or nothing after a victory. `stage` counts from 0; the farm stage comes after the last one.
inline std::string PlayStage(int chapter, ChapterMode mode, int stage, unsigned seed, double strength) {
    bool isFarm = stage == Battle::stagesOfChapter;
    static bool hasFallen;  // whether both heroes have died: a revive follows, but it counts as a loss
    hasFallen = false;
    const char *behind = std::getenv("BEHIND"), *hero = std::getenv("HERO");
    int number = int(mode) * Battle::stagesOfMode + chapter * Battle::stagesOfChapter + stage;
    Battle battle({.chapter = chapter,
                   .mode = mode,
                   .stage = isFarm ? 0 : stage,
                   .won = std::max(0, number - (behind ? std::atoi(behind) : 0)),
                   .type = isFarm ? CampaignType::Farm : CampaignType::Normal,
                   .seed = seed,
                   .hero = hero ? Parse<UnitType>(hero).value() : UnitType::Zedivi,
                   .power = strength});
    int power = GameData::Instance().GetPower(), recommended = BattleStartData::Instance().GetCurrentStageData().recPower;
    if (!isFarm) CHECK(power <= recommended * strength * 1.06);  // equipment differs by luck, and recPower is rounded
    battle->OnRevive += [] { hasFallen = true; };
    double begin = Clock::now;
    std::string result = battle.Play(240);
    if (std::getenv("REPORT"))
        fmt::print("{}-{} {}: {} after {:.0f} s, {} with {:.0f} % health, power {} of {}\n", chapter + 1, stage + 1, NameOf(mode),
                   hasFallen ? "Lose" : result, Clock::now - begin, NameOf(battle->player->unitType),
                   100 * battle->player->Health() / battle->player->MaxHealth(), power, recommended);
    if (result == "Win") {
        CHECK(battle->numberEnemyRemain == 0);
        return {};
    }
    std::string end = fmt::format("\n{} after {:.0f} s, on the field: ", result, Clock::now - begin);
    for (DynamicUnit& unit : UnitManager::Instance()->units)
        if (!unit.isDead)
            end += fmt::format("{} at {:.1f} {:.1f} in {}; ", NameOf(unit.unitType), unit.Position().x, unit.Position().y,
                               NameOf(unit.AnimationTypeCurrent()));
    return end;
}

// About every second first try is lost, against a last boss even more. The player then comes back a little stronger.
inline void CheckStageIsWon(int chapter, ChapterMode mode, int stage) {
    CAPTURE(chapter + 1);
    CAPTURE(NameOf(mode));
    CAPTURE(stage + 1);
    const char* chosen = std::getenv("SEED");
    unsigned first = chosen ? unsigned(std::atoi(chosen)) : 1, tries = chosen ? 1 : 8;
    std::string defeats;
    for (unsigned seed = first; seed < first + tries; seed++) {
        constexpr double growth = 0.05;
        std::string defeat = PlayStage(chapter, mode, stage, seed, 1 + growth * (seed - first));
        if (defeat.empty()) return;
        defeats += defeat;
    }
    FAIL_CHECK("never won: ", defeats);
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
