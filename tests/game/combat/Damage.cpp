/*
 * Strikes one fighter with another and checks what is left of health, shield and endurance, and
 * which events are told on the way. The table covers the arithmetic of a single blow, with stats
 * set on both sides before it lands. The later tests use components that listen to the events,
 * either to write down their order or to step in before a death. Timed rules, such as passing
 * immortality and late damage, are checked just before and just after their moment.
 */
#include "tests/support/Fight.hpp"

namespace {
constexpr const char* damageFighter = "Dummy + DynamicUnit\n  Model + SkeletonAnimation skeleton=Test/Any";
using Stats = std::vector<std::pair<StatType, float>>;

// Applies the stats in the order of the list, so a type named twice ends with its last value.
void Set(DynamicUnit& unit, const Stats& stats) {
    for (auto [type, value] : stats) unit.SetStat(type, value);
}
}  // namespace

TEST_CASE("defence, penetration, shields and critical hits make of a blow what they should") {
    using enum StatType;
    struct Case {
        const char* what;
        Hit hit;
        Stats attacker, victim;
        // The shield defaults to nothing left, so a row names it when some of it survives, as with
        // 30 - 20 = 10.
        float healthLost, shieldLeft = 0;
    };
    // In the armour row penetration of 0.3 leaves 70 of 100 armour and the reduction takes a
    // fifth: 1000 * 0.8 * 100 / (100 + 70) = 470.588. Resistance works alike for magic: 100 * 100
    // / (100 + 300) = 25. A critical chance of 1.1 lies above certainty, so those rows do not
    // depend on luck.
    const Case cases[] = {
        {"bare", {50}, {}, {}, 50},
        {"armour", {1000}, {{ArmorPenetrationPercent, 0.3f}}, {{Armor, 100}, {PhysicReducePercent, 0.2f}}, 470.588f},
        {"extra penetration makes armour count for more",
         {.damage = 1000, .armorPenetrationPercent = 0.3f},
         {{ArmorPenetrationPercent, 0.3f}},
         {{Armor, 100}, {PhysicReducePercent, 0.2f}},
         400},
        {"magic meets resistance", {100, DamageType::Magic}, {}, {{Armor, 100}, {Resistance, 300}}, 25},
        {"pure damage meets nothing", {100, DamageType::Pure}, {}, {{Armor, 100}, {Resistance, 300}}, 100},
        {"nor does fire", {100, DamageType::Magic, AttackType::Burn}, {}, {{Resistance, 300}}, 100},
        {"at least one", {0.4f, DamageType::Pure}, {}, {}, 1},
        {"part of it stays in the shield", {50}, {}, {{Shield, 30}}, 20},
        {"all of it", {20}, {}, {{Shield, 30}}, 0, 10},
        {"critical", {.damage = 100, .canCrit = true}, {{CritPercent, 1.1f}, {CritDamagePercent, 1.5f}}, {}, 150},
        {"only if it may be", {100}, {{CritPercent, 1.1f}, {CritDamagePercent, 1.5f}}, {}, 100},
        {"never less than plain",
         {.damage = 100, .canCrit = true},
         {{CritPercent, 1.1f}, {CritDamagePercent, 1.5f}},
         {{CritDamageReducePercent, 0.6f}},
         100},
        {"healing stops at the most", {-100}, {}, {}, 0},
    };
    for (const Case& each : cases) {
        INFO(each.what);
        Fight fight(damageFighter);
        Set(fight.Attacker(), each.attacker);
        Set(fight.Victim(), each.victim);
        // The table is constant and the attacker is new in each fight, so the hit is copied before
        // it is given its attacker.
        Hit hit = each.hit;
        hit.attacker = fight.Attacker();
        // Set after the other stats and right before the blow, so that the loss is counted from
        // exactly 10000.
        fight.Victim().SetBaseHealth(10000);
        fight.Victim().TakeDamage(hit);
        CHECK(10000 - fight.Victim().Health() == doctest::Approx(each.healthLost));
        CHECK(fight.Victim().Shield() == each.shieldLeft);
        // The attacker's total counts health, not what a shield took: 50 against a shield of 30
        // adds 20. Healing counts with its full -100 even when the victim was already whole.
        CHECK(fight.Attacker().totalDamageHealth == doctest::Approx(each.hit.damage < 0 ? -100 : each.healthLost));
    }
}

// Writes down the events of a unit in the order they arrive, and changes the damage in the two
// calculating events, so that their effect can be seen in the result.
struct COMPONENT_BASE(Witness, Component) {
    std::string seen;
    void Follow(DynamicUnit& unit, const char* who) {
        // Striking doubles and bracing halves, so both together leave the damage as it was. If one
        // of them were skipped, the final number would be off by a factor of two.
        unit.OnCalculateDealDamage += {this, &Witness::Change, std::string(who) + " strikes", 2.f};
        unit.OnCalculateTakeDamage += {this, &Witness::Change, std::string(who) + " braces", 0.5f};
        unit.OnTakeDamage += {this, &Witness::See, std::string(who) + " is hit"};
        unit.OnDealDamage += {this, &Witness::See, std::string(who) + " has hit"};
        unit.OnBeforeDead += {this, &Witness::See, std::string(who) + " falls"};
        unit.OnDead += {this, &Witness::See, std::string(who) + " is dead"};
        unit.OnKill += {this, &Witness::See, std::string(who) + " has killed"};
    }
    // The running damage is changed through the reference while the hit stays as it is, so the
    // text still shows the 100 of the original blow.
    void Change(const std::string& what, float factor, float& damage, const Hit& hit) {
        damage *= factor;
        See(what, hit);
    }
    void See(const std::string& what, const Hit& hit) { seen += fmt::format("{} {:g}, ", what, hit.damage); }
};

TEST_CASE("a hit tells both sides what it was and what came of it, in one order") {
    Fight fight(damageFighter);
    Witness& witness = SceneObject::Make("Witness").Add<Witness>();
    witness.Follow(fight.Attacker(), "a");
    witness.Follow(fight.Victim(), "v");
    fight.Victim().SetArmor(100);
    Hit hit{.damage = 100, .attacker = fight.Attacker()};
    // 100 * 2 * 0.5 is 100 again, and 100 armour halves it to 50. The victim is told the blow as
    // it was sent, the attacker what came of it.
    fight.Victim().TakeDamage(hit);
    CHECK(std::exchange(witness.seen, {}) == "a strikes 100, v braces 100, v is hit 100, a has hit 50, ");

    // A burn passes by the attacker's own change and the armour, so the 50 now comes from the
    // victim's halving alone.
    hit.attackType = AttackType::Burn;
    fight.Victim().TakeDamage(hit);
    CHECK(std::exchange(witness.seen, {}) == "v braces 100, v is hit 100, a has hit 50, ");

    // The 50 is more than the 10 health left, so the death events follow the two about the hit,
    // and the attacker still hears 50, not 10.
    fight.Victim().SetBaseHealth(10);
    fight.Victim().TakeDamage(hit);
    CHECK(std::exchange(witness.seen, {}) ==
          "v braces 100, v is hit 100, a has hit 50, v falls 100, v is dead 100, a has killed 100, ");
    // A dead unit takes no further blow, and nobody is told of one.
    fight.Victim().TakeDamage(hit);
    CHECK(witness.seen == "");
}

TEST_CASE("what cannot be hit stays whole, and what lands later may come too late") {
    Fight fight(damageFighter);
    DynamicUnit& victim = fight.Victim();
    float health = victim.Health();
    victim.SetIsImmortal(true, 2);
    victim.TakeDamage({50});
    CHECK(victim.Health() == health);
    // The immortality was given for 2 seconds and has run out by now, so the next guard is tested
    // by itself.
    World::Run(2.1);
    victim.SetCanTakeDamage(false);
    victim.TakeDamage({50});
    CHECK(victim.Health() == health);
    victim.SetCanTakeDamage(true);

    // The blow lands between the two checks, at 0.5 seconds: nothing is lost at 0.4, and 50 at
    // 0.6.
    victim.TakeDamage({.damage = 50, .delayTime = 0.5f});
    World::Run(0.4);
    CHECK(victim.Health() == health);
    World::Run(0.2);
    CHECK(victim.Health() == health - 50);
}

TEST_CASE("broken endurance comes back once, after its time, and whole for a new life") {
    Fight fight(damageFighter);
    DynamicUnit& victim = fight.Victim();
    victim.SetBaseStat(StatType::Endurance, 30);
    victim.SetEndurance(30);
    victim.SetEnduranceColdown(10);  // used-up endurance is back after 30 / 10 = 3 seconds
    victim.TakeDamage({20});
    CHECK(victim.Endurance() == 10);
    victim.TakeDamage({50});
    World::Run(2);
    // A blow on endurance already at zero must not start the wait anew. The 3 seconds run from the
    // blow that broke it, so at 2 + 1.1 seconds it is whole again.
    victim.TakeDamage({50});
    CHECK(victim.Endurance() == 0);
    World::Run(1.1);
    CHECK(victim.Endurance() == 30);
}

struct COMPONENT_BASE(Healer, Component) {
    // Relies on the hit carrying its victim when OnBeforeDead is called, though the test does not
    // fill it in. Health above zero after this event calls the death off.
    void Save(const Hit& hit) { hit.victim->SetHealth(5); }
};
TEST_CASE("whoever is healed in time does not die") {
    Fight fight(damageFighter);
    fight.Victim().OnBeforeDead += {SceneObject::Make("Healer").Add<Healer>(), &Healer::Save};
    fight.Victim().TakeDamage({1e9f});
    CHECK(!fight.Victim().isDead);
    CHECK(fight.Victim().Health() == 5);
}
