/*
 * Checks single traits of regular enemies: which blow the distance picks, how they die, where a
 * spell lands and what a plain blow does. All cases but the last set one attacker against one hero
 * in a HeroFight, drive it by script and read the outcome text or the state it leaves. The last
 * spawns a unit on a bare Battlefield, calls its explosion directly and measures the skeleton.
 */
#include <set>

#include "game/combat/animation/IAnimation.hpp"
#include "game/combat/bullets/BulletPool.hpp"
#include "game/combat/effects/DynamicEffect.hpp"
#include "game/enemies/regular/Demo2.hpp"
#include "tests/support/HeroFight.hpp"

TEST_CASE("The rider bites within melee reach, thrusts beyond it, and jumps as its skill starts") {
    HeroFight fight("Enemy/1004_Rider");
    for (auto [x, animation] : {std::pair(1.f, AnimationType::attack_2), std::pair(4.f, AnimationType::attack_1)}) {
        fight.Victim().SetPosition({x, 0});
        fight.Take("attack");
        CHECK(fight.Attacker().IsAnimation(animation));
    }
    CHECK(fight.Take("skill 0").ends_with(" at 10"));
}

TEST_CASE("The spider hangs where it is, and falls and is silent once dead") {
    HeroFight fight("Enemy/1003_Spider");
    // A push goes through each of the two overloads, and a second is left for either to act. The
    // position is then compared exactly, because even a small drift would be wrong.
    fight.Attacker().AddForceOtherUnit({1, 0}, 300);
    fight.Attacker().AddForceOtherUnit(5, {300, 0}, 1);
    fight.Do("wait 1");
    CHECK(fight.Attacker().Position() == Vector2());
    CHECK(fight.Take("attack; event attack_range").starts_with("shot SpiderShot"));
    // The damage is set far above any health the spider could have, so one strike kills.
    fight.Strike(1e7f);
    CHECK(fight.Attacker().IsAnimation(AnimationType::die));
    CHECK(fight.Take("event attack_range").find("shot") == std::string::npos);
}

TEST_CASE("The second demon dies in two halves") {
    HeroFight fight("Enemy/1007_Demo2");
    fight.Strike(1e7f);
    CHECK(fight.Attacker().IsAnimation(AnimationType::die_idle_bottom));
    // The unit itself plays the bottom half's animation, while the upper half is a separate effect
    // that comes with the touch.
    CHECK(fight.Take("touch").find("effect Demo2Upper") != std::string::npos);
}

TEST_CASE("The witch doctor's fire is lit on the ground under its target when the spell begins") {
    HeroFight fight("Enemy/1008_Witchdoctor", "ignite_percent=0.02; ignite_time=4");
    fight.Attacker().SetRange(8);
    fight.Victim().SetPosition({5, 2});
    CHECK(fight.Take("attack").starts_with("effect WitchMark"));
    // The hero leaves after the mark has been set at x 5. The fire must still appear there, and at
    // ground height although he stood 2 above it, so the place is fixed as the spell begins.
    fight.Victim().SetPosition({7, 0});
    fight.Do("event spawn_skill; shot");
    Vector2 fire = BulletPool::Instance()->Object().Children().back()->Position();
    CHECK(fire.x == doctest::Approx(5));
    CHECK(std::abs(fire.y) < 0.05f);
    DynamicEffect* burn = fight.Victim().FindEffect(EffectType::Burn);
    REQUIRE(burn);
    // The burn takes a share of the victim's full health: with ignite_percent at 0.02, a hero of
    // 1000 would lose 20 each time.
    CHECK(burn->effectData.damage == doctest::Approx(0.02f * fight.Victim().MaxHealth()));
}

TEST_CASE("The plain blows of the early enemies") {
    for (const char* unit :
         {"Enemy/1000_Goblin", "Enemy/1001_Hoblin", "Enemy/1005_Lizzard", "Enemy/1006_Demo1", "Enemy/1007_Demo2"})
        HeroFight::Check(unit, {{"attack; touch", "100 Physic ComboNormal may crit"}});
    HeroFight::Check("Enemy/1002_Shaman", {{"attack; touch", "100 Magic ComboNormal may crit"}});
}

TEST_CASE("The second demon's explosion puts every bone up to one unit above and left of its parent") {
    Battlefield field;
    Demo2& demon = *field.Spawn(UnitType::Demo2, TeamType::Enemy, {0, 0}).Get<Demo2>();
    SkeletonAnimation& figure = *demon.unitAnimation->animator;
    const auto& bones = figure.Data()->bones;
    REQUIRE(bones.size() > 2);
    demon.Explode();
    std::set<float> offsets;
    for (size_t bone = 0; bone < bones.size(); bone++) {
        // Undoing the parent's placement turns the bone's place into an offset from its parent, so
        // bones further down the chain do not add up the offsets above them.
        Vector2 local = (figure.PlaceOf(bones[bone].parent).Inverse() * figure.PlaceOf(int(bone))).origin;
        // Allows x from -1.001 to 0.001, and the next check y from -0.001 to 1.001. The extra
        // thousandth absorbs rounding.
        CHECK(std::abs(local.x + 0.5f) <= 0.501f);
        CHECK(std::abs(local.y - 0.5f) <= 0.501f);
        // Rounded to hundredths, so that -0.374 and -0.371 count as one offset and float noise
        // alone cannot make two. More than one must remain, or the bones were not scattered.
        offsets.insert(std::round(local.x * 100));
    }
    CHECK(offsets.size() > 1);
}
