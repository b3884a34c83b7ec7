// A battle at its worst: 30 fighters at each other's throats, with effects on all of them and numbers in the air.
#include "bench/Bench.hpp"
#include "engine/core/Random.hpp"
#include "engine/physics/ChainCollider.hpp"
#include "engine/skeleton/Skeleton.hpp"
#include "game/combat/GamePlayUtility.hpp"
#include "game/combat/animation/HUDTextManager.hpp"
#include "game/combat/bullets/BulletPool.hpp"
#include "game/combat/effects/EffectPool.hpp"
#include "game/combat/units/UnitManager.hpp"
#include "game/combat/units/UnitPool.hpp"
#include "game/items/CalculateUnitData.hpp"

namespace {
// The lambda runs only at the first call. All fighters then share this one object, which is never
// deleted. Its health is ten million times its damage, so that the number of fighters holds while
// ticks are measured.
UnitData& Numbers() {
    static UnitData& numbers = *[] {
        auto* made = new UnitData;
        made->unitType = UnitType::Goblin;
        std::vector<float>& stats = made->levelStats.emplace_back().stats;
        // Gives the vector its full size first, since the lines below write by index and would
        // otherwise write outside it.
        stats.assign(size_t(StatType::Last), 0);
        stats[size_t(StatType::Health)] = 1e9f, stats[size_t(StatType::Damage)] = 100;
        stats[size_t(StatType::AttackSpeed)] = 2, stats[size_t(StatType::MoveSpeed)] = 5;
        return made;
    }();
    return numbers;
}

// Stands in for a brain, and for strokes that hurt.
COMPONENT_BASE(Brawler, Component) {
    Ref<DynamicUnit> unit;
    void OnStart(Hook) override {
        unit = Get<DynamicUnit>();
        // From here on, each hit that the unit's hit box reports goes through Strike.
        unit->OnHitBoxTrigger += {this, &Brawler::Strike};
    }
    void OnUpdate(Hook) override {
        unit->UpdateGroundHero();
        // Searches for a target only in every fifth tick, shifted by the unit's place so that not
        // all fighters search at once. At x = 3.5, tick 100 gives 103 % 5 = 3 and is skipped,
        // while tick 102 gives 105 % 5 = 0 and searches.
        if ((Clock::tick + long(unit->Position().x)) % 5 != 0) return;
        unit->target = unit->FindNearestEnemy(20);
        if (!unit->target) return;
        // Walks closer while the target is out of reach. Within reach it attacks, and stands idle
        // if DoAttack returns false.
        if (!unit->IsValidDistanceAttack()) unit->DoMoveToTarget();
        else if (!unit->DoAttack()) unit->DoIdle(false);
    }
    void Strike(DynamicUnit & attacker, DynamicUnit & victim, Collider&) {
        victim.TakeDamage({attacker.Damage(), DamageType::Physic, AttackType::ComboNormal, attacker, true});
        victim.DoKnockByType(attacker, KnockoutType::KnockBack_Normal);
    }
};

// Serves as a set-up for Measure: it builds the scene and returns the step to be timed.
std::function<void()> MakeBattle() {
    for (const char* name : {"Units", "Effects", "Shots", "Manager"}) SceneObject::Make(name);
    SceneObject& world = SceneObject::Root();
    world.Find("Units")->Add<UnitPool>();
    world.Find("Effects")->Add<EffectPool>();
    world.Find("Shots")->Add<BulletPool>();
    world.Find("Manager")->Add<UnitManager>();
    SceneObject& ground = SceneObject::Make("Ground");
    ground.tag = "Ground", ground.layer = LayerConstants::Ground;
    ground.Add<ChainCollider>().points = {{-100, 0}, {100, 0}};
    SceneObject& texts = SceneObject::Make("Texts");
    texts.Add<FloatingTexts>().styles = {{"Physic", {}}, {"PhysicCrit", {}}};
    texts.Add<HUDTextManager>();
    // Even numbers are allies and odd ones enemies, 0.7 apart from x = 0 to 20.3, so each fighter
    // starts next to an opponent.
    for (int i = 0; i < 30; i++) {
        auto data = std::make_shared<CalculateUnitData>(Numbers(), 0);
        DynamicUnit& unit =
            *UnitManager::Instance()->SpawnUnit(i % 2 ? TeamType::Enemy : TeamType::Ally, data, {float(i) * 0.7f, 0});
        unit.Object().Add<Brawler>();
        for (const char* effect : {"Effect/SlowEffect", "Effect/DamageEffect"})
            GamePlayUtility::GetAndInitEffect(effect, {.victim = unit, .duration = 1000, .value = 1});
    }
    // Lets the fight get going before the first measured tick.
    for (int i = 0; i < 120; i++) World::Tick();
    return [] {
        for (int i = 0; i < 2; i++) HUDTextManager::ShowText("1284", {Random::Between(0, 20), 2}, "Physic");
        World::Tick();
    };
}

void BenchCombat() {
    if (!Skeleton::Load("Units/Goblin")) return void(std::puts("a battle: bake the content first"));
    Measure("a tick of a battle of 30, with 60 effects and 100 texts", 300, MakeBattle);
}
}  // namespace

BENCH(Combat, BenchCombat);
