/*
 * Turns one battle into an arena for a single enemy type. The constructor clears the map and
 * disarms the hero, Spawn brings in an enemy, and all waiting goes through Tick, which advances
 * the world by one step.
 */
#include "tests/support/Duel.hpp"

#include "engine/core/Templates.hpp"
#include "game/battle/map/MapController.hpp"
#include "game/combat/units/UnitManager.hpp"

Duel::Duel(UnitType type, unsigned seed) : battle({.stage = 1, .seed = seed}), hero(*battle->player), type(type) {
    SceneObject& map = MapController::Instance()->Object();
    for (const char* unwanted : {"Wave1", "Wave2", "Wave3", "Hay"})
        if (SceneObject* found = map.Find(unwanted)) found->SetActive(false);
    map.Find("WallRight")->SetLocalPosition({26.5f, 0});
    std::string needs = "MapGD/Bosses/" + NameOf(type);
    if (Content::Read(needs + ".txt")) Templates::Copy(*Templates::Load(needs), map);
    // The counter is static, so a new duel must clear what the previous one left.
    hits = 0;
    hero.SetDamage(0);
    hero.SetBaseHealth(1e6f);
    hero.OnTakeDamage += [](const Hit&) { hits++; };
}

DynamicUnit& Duel::Spawn(float distance) {
    REQUIRE(!battle->isComplete);  // the battle goes on, since other waves are left
    hero.SetPosition({11, 0});
    DynamicUnit* enemy = UnitManager::Instance()->SpawnUnit(TeamType::Enemy, type, {11 + distance, 0});
    REQUIRE(enemy);
    REQUIRE(
        RunUntil([&] { return enemy->canTakeDamage && enemy->canShowUnit && !enemy->IsAnimTag(AnimationTagType::appear); }, 15));
    return *enemy;
}

// Refilling before each step keeps damage from adding up over several ticks.
void Duel::Tick() {
    hero.SetHealth(hero.MaxHealth());
    World::Run(Clock::tickLength);
}
void Duel::Run(double seconds) {
    RunUntil([] { return false; }, seconds);
}

// At 1000 of 1000 points, a share of 0.3 sends 700 damage; an enemy already at or below the share
// is not hit. A share of 0 sends 1e9 instead.
void Duel::HitTo(DynamicUnit& enemy, float share) {
    float damage = share > 0 ? enemy.Health() - share * enemy.MaxHealth() : 1e9f;
    if (damage > 0) enemy.TakeDamage({damage, DamageType::Pure, AttackType::Skill_0, hero});
}
