#include "game/battle/BattleManager.hpp"

#include "engine/core/Random.hpp"

REGISTER(BattleManager);

static const IEffect* Draw(const std::vector<Ref<const IEffect>>& all) {
    return all.empty() ? nullptr : all[size_t(Random::Below(int(all.size())))].Get();
}
const IEffect* BattleManager::GetBloodEffect() const { return Draw(bloodEffects); }
const IEffect* BattleManager::GetBloodGroundEffect() const { return Draw(bloodGroundEffects); }
