#include "game/battle/BattleStartData.hpp"
#include "game/battle/triggers/MapZone.hpp"
#include "game/combat/skills/ISkillActive.hpp"
#include "game/combat/units/UnitManager.hpp"
#include "game/heroes/ai/HeroNormalAI.hpp"

// When the player's hero enters the zone, spawns an immortal ally that the AI plays: only in Normal mode, and only if the
// player does not use the same hero. Disabling the zone removes the ally.
struct COMPONENT(MapSpawnAISupport, MapZone) {
    FIELD(UnitType, unitType, UnitType::None);
    FIELD(float, damage);                  // the ally's damage, instead of the hero's usual one
    FIELD(std::vector<int>, listSkillID);  // skills that the ally can use, even locked ones
    FIELD(ArenaServerRankType, rank);      // how well the ally plays; see HeroNormalAI
    FIELD(RankDifficultyData, data);
    FIELD(float, delayTime);
    CHILD(SceneObject, posData);

    void OnStart(Hook) override {
        const BattleStartData& start = BattleStartData::Instance();
        bool isPresent = std::ranges::count(start.Heroes(), unitType) > 0;
        if (start.ChapterMode() != ChapterMode::Normal || isPresent) return SetActive(false);
        UnitManager::Instance()->PreloadUnit(unitType);
    }
    void OnDisable(Hook) override {
        if (ally) ally->SetActive(false);
    }

protected:
    void Enter(DynamicUnit&) override {
        if (!std::exchange(isAISpawn, true)) Delay(delayTime, {this, &MapSpawnAISupport::SpawnAI});
    }

private:
    void SpawnAI() {
        ally = UnitManager::Instance()->SpawnHeroAI(unitType, posData->Position(), nullptr, TeamType::Ally);
        auto* ai = ally ? ally->Get<HeroNormalAI>() : nullptr;
        if (!ai) return;
        for (ISkillActive& skill : ally->SkillsActive())
            if (std::ranges::count(listSkillID, skill.id)) skill.isReady = skill.currentCanSkill = true;
        ally->SetDamage(damage);
        ally->SetImmortal(true);
        ally->UpdateFlip();
        ai->rank = rank;
        ai->SetDifficultyDatas(data);
    }

    bool isAISpawn = false;
    Ref<DynamicUnit> ally;
};
