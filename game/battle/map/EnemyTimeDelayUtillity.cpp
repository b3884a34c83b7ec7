/*
 * Keeps callbacks with their due times in one list, which OnUpdate empties and DecreaseTime moves
 * forward.
 */
#include "game/battle/map/EnemyTimeDelayUtillity.hpp"

#include <algorithm>

REGISTER(EnemyTimeDelayUtillity);

void EnemyTimeDelayUtillity::AddData(float timeDelay, Action<> callback) {
    datas.push_back({Clock::now + timeDelay, std::move(callback)});
}

void EnemyTimeDelayUtillity::OnUpdate(Hook) {
    scanTimer -= Clock::delta;
    if (scanTimer >= 0) return;
    scanTimer = 1;
    // Due entries leave the list before any callback runs, since a callback may add new ones.
    std::vector<TimeDelayData> due;
    for (size_t i = datas.size(); i-- > 0;)
        if (datas[i].time < Clock::now) {
            due.push_back(std::move(datas[i]));
            datas.erase(datas.begin() + long(i));
        }
    for (const TimeDelayData& each : due) each.callback();
}

void EnemyTimeDelayUtillity::DecreaseTime() {
    if (Clock::now < timeCanDecreaseTime) return;
    timeCanDecreaseTime = Clock::now + 1;
    double first = 1e9;
    for (const TimeDelayData& each : datas) first = std::min(first, each.time);
    // If the first entry is due in 4 seconds, all move 3.5 seconds forward and keep their gaps.
    double shift = first - Clock::now - 0.5;
    if (datas.empty() || shift < 0) return;
    for (TimeDelayData& each : datas) each.time -= shift;
}
