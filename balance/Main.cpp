// Sets how strong the enemies in campaign, tower and dungeons are, by eight players who pay nothing:
//     build/balance          each stage, floor and dungeon reward is won on the day that its sheet names
//     build/balance check    plays with the numbers in the sheets, and says what is out of bounds
#define DOCTEST_CONFIG_IMPLEMENT  // needed by the helpers in tests/support, which use doctest's assertions
#include <doctest/doctest.h>

#include <string_view>

#include "balance/Careers.hpp"
#include "engine/core/Log.hpp"
#include "engine/services/WallClock.hpp"
#include "game/config/BaseData.hpp"
#include "game/config/import/Sheets.hpp"

int main(int count, char** words) {
    doctest::Context checks;
    checks.setAsDefaultForAssertsOutOfTestCases();
    Log::printed = Log::Level::Error;
    WallClock::fixedStart = 1'800'000'000;
    BaseData::readTable = Sheets::ReadTable;  // the packaged tables may be older
    constexpr int players = 8;
    bool isCheck = count > 1 && words[1] == std::string_view("check");
    std::vector<Career> careers = PlayCareers(players, isCheck ? PlayFreely : PlayBySchedule);
    PrintWeeks(careers);
    if (isCheck) return Judge(careers) ? 0 : 1;
    SetStrength(careers);
    return 0;
}
