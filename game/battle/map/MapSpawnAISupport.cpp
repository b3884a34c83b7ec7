#include "game/battle/BattleStartData.hpp"
#include "game/battle/triggers/MapZone.hpp"
#include "game/combat/skills/ISkillActive.hpp"
#include "game/combat/units/UnitManager.hpp"
#include "game/heroes/ai/HeroNormalAI.hpp"

// Where a hero comes to help who has not joined the player yet: nothing can hurt her, and she goes when this is switched off.
// In the harder modes he fights alone.
COMPONENT(MapSpawnAISupport, MapZone) {
    FIELD(UnitType, unitType, UnitType::None);
    FIELD(float, damage);
    FIELD(std::vector<int>, listSkillID);  // all that she casts
    FIELD(ArenaServerRankType, rank);      // how she plays: HeroNormalAI
    FIELD(RankDifficultyData, data);
    FIELD(float, delayTime);
    CHILD(SceneObject, posData);

    void OnStart(Hook) override {
        const BattleStartData& start = BattleStartData::Instance();
        std::vector<UnitType> heroes = start.Heroes();
        bool isHere = std::find(heroes.begin(), heroes.end(), unitType) != heroes.end();
        if (start.ChapterMode() != ChapterMode::Normal || isHere) return SetActive(false);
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
        auto* brain = ally ? ally->Get<HeroNormalAI>() : nullptr;
        if (!brain) return;
        for (ISkillActive& skill : ally->SkillsActive())
            skill.isReady = std::find(listSkillID.begin(), listSkillID.end(), skill.id) != listSkillID.end();
        ally->SetDamage(damage);
        ally->SetImmortal(true);
        ally->UpdateFlip();
        brain->rank = rank;
        brain->SetDifficultyDatas(data);
    }

    bool isAISpawn = false;
    Ref<DynamicUnit> ally;
};
