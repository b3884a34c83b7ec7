#pragma once
#include "game/battle/map/BaseListSpawn.hpp"

// A wave. The battle is won when all waves and boss fights of its map are over.
struct COMPONENT_BASE(ListSpawnEnemy, BaseListSpawn) {
    void OnInit(Hook) override;

protected:
    void Begin() override;

private:
    void IUpdateDecreaseTime();
};
