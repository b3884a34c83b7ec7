/*
 * Gives the developer panels direct access to running game state: units, game speed, the day and
 * the log. The functions keep no state of their own, but change that of GameSetup, the player's
 * records or Log.
 */
#include "game/devtools/CheatUtility.hpp"

#include <charconv>

#include "engine/core/Log.hpp"
#include "engine/ui/TextField.hpp"
#include "game/combat/units/UnitManager.hpp"
#include "game/core/GameSetup.hpp"
#include "game/core/time/GameDay.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/records/liveops/CheckInRoamingData.hpp"

std::optional<int> CheatUtility::ReadNumber(const TextField& field) {
    if (field.value.empty()) return 0;
    int number = 0;
    const char* end = field.value.data() + field.value.size();
    auto [stop, error] = std::from_chars(field.value.data(), end, number);
    // Requires the whole text to be used up, so "12a" gives no value, and neither does a number
    // too large for int.
    return error == std::errc() && stop == end ? std::optional(number) : std::nullopt;
}

Refs<DynamicUnit> CheatUtility::Units() { return UnitManager::Instance() ? UnitManager::Instance()->units : Refs<DynamicUnit>(); }

void CheatUtility::StepTimeScale(float step, float most) {
    float scale = GameSetup::TimeScale() + step;
    // With a step of 0.5 and a limit of 2, a speed of 2 would become 2.5 and returns to 1.
    GameSetup::SetTimeScale(scale > most ? 1 : scale);
}

void CheatUtility::NextDay() {
    // Comes before Begin, so that the updates of the new day start from the changed check-in.
    PlayerSave().CheckInRoamingData().CheatNextDay();
    GameDay::Instance()->Begin(false);
    PlayerSave().SaveData();
}

void CheatUtility::LogAlways(const std::string& line) {
    bool wasShown = std::exchange(Log::isShown, true);
    Log::Error("{}", line);
    Log::isShown = wasShown;
}
