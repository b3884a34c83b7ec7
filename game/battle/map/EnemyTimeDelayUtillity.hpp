// Brings the units of waves into play, each after its delay. It looks once a second, so they come in small groups.
#pragma once
#include "game/core/SceneSingleton.hpp"

struct COMPONENT_BASE(EnemyTimeDelayUtillity, SceneSingleton<EnemyTimeDelayUtillity>) {
    void AddData(float timeDelay, Action<> callback);
    void DecreaseTime();  // nobody is left to fight: draws all forward, so that the next comes in half a second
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
