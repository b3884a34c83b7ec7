/*
 * Puts effects on a dummy unit and checks how long they run, what they change and whether the
 * change is taken back when they end. The effects are small templates, created through the same
 * helper with the victim, a duration and a number. Their names with the remaining seconds form a
 * short text, so a test can see at once which were refused, replaced or shortened. The order of
 * application matters, because a running effect decides what becomes of the next one.
 */
#include "engine/text/TextRenderer.hpp"
#include "game/combat/GamePlayUtility.hpp"
#include "game/combat/animation/IAnimation.hpp"
#include "game/combat/effects/DynamicEffect.hpp"
#include "tests/support/Battlefield.hpp"

namespace {
// Slow and Mire are the same kind of effect under two names, which lets a test tell apart what
// depends on the kind and what on the template.
struct Ward : Battlefield {
    Ward()
        : Battlefield({{"Enemy/0500_Dummy.txt", "0500_Dummy + DynamicUnit\n  Model + SkeletonAnimation skeleton=Test/Any"},
                       {"Test/Stun.txt", "Stun + StunEffect effectType=Stun"},
                       {"Test/Freeze.txt", "Freeze + FreezeEffect effectType=Freeze"},
                       {"Test/Ice.txt", "Ice + FreezeDevazaveEffect effectType=FreezeDevazaveEffect"},
                       {"Test/Guard.txt", "Guard + PhysicalDamageImmortalEffect"},
                       {"Test/Less.txt", "Less + ReduceDamageEffect"},
                       {"Test/Root.txt", "Root + RootedEffect effectType=Rooted"},
                       {"Test/Burn.txt", "Burn + BurnEffect effectType=Burn"},
                       {"Test/Slow.txt", "Slow + StatEffect effectType=MoveSpeedDown statType=MoveSpeed"},
                       {"Test/Mire.txt", "Mire + StatEffect effectType=MoveSpeedDown statType=MoveSpeed"},
                       {"Test/Heal.txt", "Heal + HealingEffect effectType=Healing"},
                       {"Test/Wound.txt", "Wound + GrievousWoundsEffect effectType=GrievousWounds"},
                       {"Test/Blind.txt", "Blind + BlindEffect effectType=Blind"},
                       {"Test/Mana.txt", "Mana + UseManaEffect + TextRenderer"},
                       {"Test/Bomb.txt", "Bomb + DelayExploseEffect effectType=DelayExplose"}}) {}
    DynamicUnit& unit = Spawn(UnitType::Dummy, TeamType::Enemy, {0, 0});
    // The same number goes in as value and as damage, so one helper serves the effects that read
    // either of them.
    void Apply(const std::string& name, float duration, float value = 0, bool isIncrease = false) {
        GamePlayUtility::GetAndInitEffect(
            "Test/" + name, {.victim = unit, .duration = duration, .value = value, .damage = value, .isIncrease = isIncrease});
    }
    // Gives the name and the seconds left, as in "Slow3 Mire2 ". Three digits hide the small error
    // of added ticks, and the health bar is left out because it is an effect of its own on the
    // unit.
    std::string Running() const {
        std::string all;
        for (DynamicEffect& effect : unit.effects)
            if (effect.effectType != EffectType::HealthBar)
                all += effect.Name() + fmt::format("{:.3g} ", effect.DurationRemain());
        return all;
    }
};
}  // namespace

TEST_CASE("of effects of one kind the longer one stays") {
    struct Case {
        const char *first, *second;
        float duration, secondDuration;
        const char* running;
    };
    // The second effect comes a second after the first, so a Slow of 4 has 3 left: a new one of 5
    // replaces it, one of 2 is dropped. A stunned or frozen unit takes no further stun, freeze or
    // root, however long, while a rooted one can still be stunned.
    const Case cases[] = {
        {"Slow", "Slow", 4, 5, "Slow5 "}, {"Slow", "Slow", 4, 2, "Slow3 "},     {"Slow", "Mire", 4, 2, "Slow3 Mire2 "},
        {"Stun", "Stun", 2, 9, "Stun1 "}, {"Stun", "Freeze", 2, 9, "Stun1 "},   {"Root", "Stun", 2, 2, "Root1 Stun2 "},
        {"Stun", "Root", 2, 2, "Stun1 "}, {"Freeze", "Stun", 2, 2, "Freeze1 "},
    };
    for (const Case& each : cases) {
        Ward ward;
        ward.Apply(each.first, each.duration);
        World::Run(1);
        ward.Apply(each.second, each.secondDuration);
        INFO(each.first, " ", each.second);
        CHECK(ward.Running() == each.running);
    }
}

TEST_CASE("an effect does its work and undoes it") {
    Ward ward;
    DynamicUnit& unit = ward.unit;
    unit.SetBaseHealth(1000);

    ward.Apply("Slow", 1, 8);  // slows by more than the unit's speed
    CHECK(unit.MoveSpeed() == 0);
    // The speed is changed while the effect runs, to see what its end gives back. It returns the 5
    // really taken, not the 8 asked for: 3 + 5 = 8.
    unit.SetMoveSpeed(3);
    World::Run(1.1);
    CHECK(unit.MoveSpeed() == 8);
    CHECK(ward.Running() == "");

    ward.Apply("Stun", 1);
    CHECK(!unit.ControlAvailable());
    CHECK(unit.IsAnimation(AnimationType::stun));
    World::Run(1.1);
    CHECK(unit.ControlAvailable());

    ward.Apply("Burn", 3, 1);  // burns three times, each time for at least two points of health
    World::Run(4);
    // Three burns of 2 points make 1000 - 6 = 994. The number is below 1000 on purpose for the
    // healing that follows, which would not show on a full unit.
    CHECK(unit.Health() == 994);

    ward.Apply("Wound", 1, 40);
    ward.Apply("Heal", 1, 10, true);
    // With the wound of 40 running, 4 of the 10 points of healing arrive: 994 + 4 = 998.
    CHECK(unit.Health() == 998);
    World::Run(2);
    CHECK(unit.Health() == 998);

    ward.Apply("Bomb", 5, 100);
    // Removing the bomb early does not defuse it. It goes off at once, so its 100 points are gone
    // without waiting 5 seconds.
    unit.RemoveAllEffectDebuff();
    CHECK(unit.Health() == 898);

    ward.Apply("Blind", 5);
    DynamicUnit& other = ward.Spawn(UnitType::Dummy, TeamType::Ally, {1, 0});
    // The blinded unit is the attacker here. Its plain blow misses, while the skill after it lands
    // with its full 50.
    other.TakeDamage({50, DamageType::Physic, AttackType::ComboNormal, unit});
    CHECK(other.Health() == other.MaxHealth());
    other.TakeDamage({50, DamageType::Physic, AttackType::Skill_0, unit});
    CHECK(other.Health() == other.MaxHealth() - 50);
}

TEST_CASE("effects spare who cannot have them, and end with their victim") {
    Ward ward;
    DynamicUnit& unit = ward.unit;
    unit.SetIsImmune(true, 10);
    ward.Apply("Stun", 2);
    CHECK(ward.Running() == "");
    unit.SetIsImmune(false, 0);
    ward.Apply("Stun", 0);  // a skill whose row has no time gives an effect of 0 seconds
    CHECK(ward.Running() == "");
    // A boss bears the effects for half their time, so the stun of 4 seconds begins with 2.
    unit.classType = UnitClassType::Boss;
    ward.Apply("Stun", 4);
    CHECK(ward.Running() == "Stun2 ");
    // On a boss that is in the air and already stunned, the freeze, the root and the bomb do not
    // begin, but the slow does, halved from 4 to 2.
    unit.isGrounded = false;
    ward.Apply("Freeze", 2);
    ward.Apply("Root", 2);
    ward.Apply("Bomb", 2);
    ward.Apply("Slow", 4);
    CHECK(ward.Running() == "Stun2 Slow2 ");
    // Death ends the running effects at once, and a dead unit takes no new ones.
    unit.TakeDamage({1e9f});
    CHECK(ward.Running() == "");
    ward.Apply("Slow", 4);
    CHECK(ward.Running() == "");
}

TEST_CASE("no effect begins on a unit that was switched off alive") {
    Ward ward;
    // The unit is not dead, so a test for death alone would let the effect begin.
    ward.unit.SetActive(false);
    ward.Apply("Slow", 4);
    CHECK(ward.Running() == "");
}

TEST_CASE("ice holds its victim still, and gives back half of what he suffered in it") {
    struct Case {
        std::vector<float> blows;
        float released;
    };
    // Half of 300 + 500 is 400. Half of 3000 would be 1500, but what is given back stops at 1000.
    // The last case has no blows at all.
    for (const Case& each : {Case{{300, 500}, 400}, {{3000}, 1000}, {{}, 0}}) {
        Ward ward;
        DynamicUnit& unit = ward.unit;
        unit.SetBaseHealth(5000);
        ward.Apply("Ice", 1);
        World::Run(0.1);
        CHECK(unit.unitAnimation->AnimationSpeed() == 0);
        float lost = 0;
        for (float blow : each.blows) {
            unit.TakeDamage({blow, DamageType::Physic, AttackType::Skill_0});
            lost += blow;
        }
        // The burn costs its 100 at once but does not count as suffered in the ice. Otherwise the
        // case without blows would give back 50 instead of 0.
        unit.TakeDamage({100, DamageType::Pure, AttackType::Burn});
        CHECK(unit.Health() == 4900 - lost);
        World::Run(1);
        // What is given back comes as further damage when the ice ends, so it is taken off once
        // more.
        CHECK(unit.Health() == 4900 - lost - each.released);
        CHECK(unit.unitAnimation->AnimationSpeed() == 1);
    }
}

TEST_CASE("protection keeps blows off") {
    Ward ward;
    DynamicUnit& unit = ward.unit;
    unit.SetBaseHealth(1000);
    // This guard stops physical damage and lets magic through, so the second blow brings 1000 down
    // to 900.
    ward.Apply("Guard", 1, 1);
    unit.TakeDamage({100, DamageType::Physic});
    CHECK(unit.Health() == 1000);
    unit.TakeDamage({100, DamageType::Magic});
    CHECK(unit.Health() == 900);
    ward.Apply("Less", 1, 0.75f);
    unit.TakeDamage({100, DamageType::Magic});
    // The share of 0.75 is what is kept off, not what gets through: 100 - 75 leaves 25, and 900 -
    // 25 = 875.
    CHECK(unit.Health() == 875);
}

TEST_CASE("a cost rises a little above who pays it, and fades") {
    Ward ward;
    ward.Apply("Mana", 1, 25);
    TextRenderer& cost = *World::Find<TextRenderer>();
    CHECK(cost.text == "-25");
    float height = cost.Position().y;
    // Stays within the effect's one second, so the text still exists when it is read, though it
    // has already faded completely.
    World::Run(0.85);
    CHECK(cost.Position().y - height == doctest::Approx(0.1).epsilon(0.02));
    CHECK(cost.color.a == 0);
}
