// Spawns the units of waves, each after its delay. It checks the delays once a second, so units often come in small groups.
#pragma once
#include "game/core/SceneSingleton.hpp"

struct COMPONENT_BASE(EnemyTimeDelayUtillity, SceneSingleton<EnemyTimeDelayUtillity>) {
    void AddData(float timeDelay, Action<> callback);
    void DecreaseTime();  // shortens all delays so that the next unit is due in half a second
    void CleanData() { datas.clear(); }
    void OnUpdate(Hook) override;

private:
    struct TimeDelayData {
        double time;
        Action<> callback;
    };
    std::vector<TimeDelayData> datas;
    float scanTimer = 0;
    double timeCanDecreaseTime = 0;
};
