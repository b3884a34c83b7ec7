/*
 * Fires shots into small staged scenes and checks whom they touch, where they end and how long
 * they last. ShootingRange registers units and shots as text templates, and its Fire ties a shot's
 * callbacks to one ShotListener, whose string grows into a trace that can be compared with an
 * expected text. A test spawns units, fires, lets World::Run or World::Tick advance the clock, and
 * then reads the trace, the shot's position, the damage done or the number of effects in the
 * scene.
 */
#include <fmt/ranges.h>

#include <iterator>
#include <set>
#include <sstream>

#include "engine/physics/BoxCollider.hpp"
#include "game/battle/BattleManager.hpp"
#include "game/combat/GamePlayUtility.hpp"
#include "game/combat/bullets/TrapBullet.hpp"
#include "game/combat/effects/BaseEffect.hpp"
#include "tests/support/Battlefield.hpp"

// Records the units that a shot enters and leaves, and its end.
struct COMPONENT_BASE(ShotListener, Component) {
    std::string heard;
    // Drops a five-character prefix, so "0500_Dummy" is heard as "Dummy". A shot may report a null
    // unit, which is written as "nobody". Each word ends with a space, so an unsorted trace ends
    // with one too.
    void Enter(IBullet&, DynamicUnit* unit) { heard += unit ? unit->Name().substr(5) + " " : "nobody "; }
    // The minus tells leaving from entering: a shot that passes through an NPC leaves "NPC -NPC ".
    void Exit(IBullet&, DynamicUnit* unit) { heard += "-" + unit->Name().substr(5) + " "; }
    void Finish() { heard += "finish "; }
};

namespace {
// Follows the unit's name in both unit templates, so Dummy and NPC have the same collider and
// differ for the tests in name and type.
constexpr const char* body = " + DynamicUnit + CapsuleCollider size=[0.6 1.2]\n  Model + SkeletonAnimation skeleton=Test/Any";

struct ShootingRange : Battlefield {
    ShootingRange()
        : Battlefield({{"Enemy/0500_Dummy.txt", std::string("0500_Dummy") + body},
                       {"Enemy/0501_NPC.txt", std::string("0501_NPC") + body},
                       {"Test/Arrow.txt", "Arrow + ArrowBullet"},
                       {"Test/Blast.txt", "Blast + BlastBullet"},
                       {"Test/Drop.txt", "Drop + HitGroundBullet"},
                       {"Test/Thorn.txt", "Thorn + HitGroundBullet2"},
                       {"Test/Sword.txt", "Sword + SwordBullet"},
                       {"Test/Arc.txt", "Arc + CurverArrowBullet"},
                       {"Test/Lob.txt", "Lob + CurverArrowBullet height=1 + CircleCollider radius=0.1"},
                       {"Test/Trap.txt", "Trap + TrapBullet"},
                       {"Test/Spark.txt", "Spark + BaseEffect effectDuration=9"},
                       {"Test/Orb.txt", "Orb + FollowBullet"}}) {}
    // Member initialisers run after the base class is constructed, so the Battlefield exists
    // before this object is made in it.
    ShotListener& listener = SceneObject::Make("Listener").Add<ShotListener>();

    // Takes the data by value because it overwrites the three callbacks; the caller's copy stays
    // as it was. A test that needs a callback of its own has to call GetAndInitBullet directly.
    IBullet& Fire(const std::string& name, BulletData data) {
        data.onEnter = {listener, &ShotListener::Enter};
        data.onExit = {listener, &ShotListener::Exit};
        data.onFinish = {listener, &ShotListener::Finish};
        return GamePlayUtility::GetAndInitBullet(*Templates::Load<IBullet>(name), data);
    }
};
// Sorts the words of a text, since units that are hit in the same tick may be reported in any order.
std::string Sorted(const std::string& text) {
    std::istringstream words(text);
    // A multiset keeps duplicates, so two hits on units of the same name still count as two: "NPC
    // Dummy NPC " becomes "Dummy NPC NPC". Capitals sort before small letters, which puts "NPC"
    // before "finish".
    std::multiset<std::string> sorted{std::istream_iterator<std::string>(words), {}};
    return fmt::format("{}", fmt::join(sorted, " "));
}
}  // namespace

// The attacker is a Dummy of the enemy team, with a comrade at x = 1 and two NPC of the other team
// at 0.5 and -1. The NPC at x = 6 lies outside the volume and must not be heard in any case. The
// attacker itself is heard only with canTriggerOwner, hence one Dummy with TeamType::All and two
// when the owner counts as well.
TEST_CASE("a hit volume reports those whom it is meant for") {
    struct Case {
        const char* what;
        BulletData data;
        const char* heard;
    };
    const Case cases[] = {
        {"its attacker's enemies", {}, "NPC NPC"},
        {"the first only", {.canTriggerFinish = true}, "NPC finish"},
        {"all others", {.teamType = TeamType::All}, "Dummy NPC NPC"},
        {"all", {.teamType = TeamType::All, .canTriggerOwner = true}, "Dummy Dummy NPC NPC"},
        {"friends", {.teamType = TeamType::Enemy}, "Dummy"},
    };
    for (const Case& each : cases) {
        INFO(each.what);
        ShootingRange range;
        DynamicUnit& attacker = range.Spawn(UnitType::Dummy, TeamType::Enemy, {0, 0});
        range.Spawn(UnitType::Dummy, TeamType::Enemy, {1, 0});
        range.Spawn(UnitType::NPC, TeamType::Ally, {0.5f, 0});
        range.Spawn(UnitType::NPC, TeamType::Ally, {-1, 0});
        range.Spawn(UnitType::NPC, TeamType::Ally, {6, 0});
        BulletData data = each.data;
        data.attacker = attacker;
        // Start and end are the same point, so the volume has no way to travel and is tested where
        // it stands.
        data.startPosition = data.endPosition = Vector2(0, 0.6f);
        data.size = {2, 2};
        data.timeTrigger = 0.1f;
        Ref<IBullet> volume = range.Fire("Bullet/Sphere", data);
        World::Run(0.05);
        // The trace is taken after 0.05 s, within the trigger time of 0.1 s, and compared again
        // after 0.15 s. Units that stay inside must be reported at once and not a second time, and
        // by then the volume has to be gone.
        std::string heard = range.listener.heard;
        World::Run(0.1);
        CHECK(Sorted(heard) == each.heard);
        CHECK(range.listener.heard == heard);
        CHECK(!volume);
    }
}

// The shots are told apart by their traces on similar paths. An arrow passes the unit and finishes
// at the wall, a blast disappears without a finish, and of the two that fall from y = 5 at x = 3
// Thorn reports the unit while Drop reports nobody. The last arrow starts at its own end and must
// finish at once.
TEST_CASE("each shot flies its way and stops where it should") {
    struct Case {
        const char* shot;
        Vector2 start, end;
        const char* heard;
        float seconds;  // seconds until the shot has disappeared
    };
    // A unit stands at x = 3, and a wall at x = 6.
    const Case cases[] = {
        {"Arrow", {0, 0.6f}, {10, 0.6f}, "NPC -NPC finish ", 1},
        {"Blast", {0, 0.6f}, {10, 0.6f}, "NPC -NPC ", 0.6f},
        {"Thorn", {3, 5}, {3, -5}, "NPC ", 0.5f},
        {"Drop", {3, 5}, {3, -5}, "nobody ", 0.5f},
        {"Drop", {3, 5}, {3, 0}, "nobody ", 0.45f},
        {"Lob", {0, 0.6f}, {1.9f, 0.6f}, "finish ", 0.2f},
        {"Lob", {0, 0.6f}, {2.05f, 0.6f}, "finish ", 0.2f},
        {"Sword", {0, 0.6f}, {10, 0.6f}, "-NPC nobody finish ", 1.2f},
        {"Arc", {0, 0.6f}, {5, 0.6f}, "finish ", 0.5f},
        {"Arrow", {0, 0.6f}, {0, 0.6f}, "finish ", 0},
    };
    for (const Case& each : cases) {
        INFO(each.shot);
        ShootingRange range;
        range.Spawn(UnitType::NPC, TeamType::Ally, {3, 0});
        SceneObject& wall = SceneObject::Make("Wall");
        wall.layer = LayerConstants::Obstacle;
        // The box is 1 wide and centred at 6.5, which puts its near face at x = 6.
        wall.SetPosition({6.5f, 0});
        wall.Add<BoxCollider>().size = {1, 10};
        World::Tick();
        // The Ref turns false once the shot is gone, which ends the loop below. The limit of 3
        // seconds ends the case even if a shot never disappears.
        Ref<IBullet> shot = range.Fire(std::string("Test/") + each.shot, {.startPosition = each.start, .endPosition = each.end});
        double begin = Clock::now;
        while (shot && Clock::now < begin + 3) World::Tick();
        CHECK(range.listener.heard == each.heard);
        // The tolerance of Approx is the epsilon times one plus the larger value, so it does not
        // shrink to nothing at zero: an expected 0 admits about 0.11 s, and an expected 1 about
        // 0.2 s.
        CHECK(Clock::now - begin == doctest::Approx(each.seconds).epsilon(0.1));
    }
}

// Counts the effects that a shot leaves behind. The arrow to x = 2 stops short of the unit and
// bursts once, at its finish; the one to x = 6 bursts on the unit and again at its finish, and
// with isShowImpactOnFinsh=false the second burst is missing.
TEST_CASE("a shot bursts on whom it reports, and where it finishes") {
    struct Case {
        std::string shot;
        Vector2 end;
        int bursts;
    };
    // A unit stands at x = 3. A SwordBullet bursts once more after it has finished.
    const Case cases[] = {
        {"ArrowBullet", {2, 0.6f}, 1},  {"ArrowBullet", {6, 0.6f}, 2},   {"ArrowBullet isShowImpactOnFinsh=false", {6, 0.6f}, 1},
        {"BlastBullet", {1, -1}, 1},    {"HitGroundBullet", {1, -1}, 2}, {"SwordBullet", {1, -1}, 3},
        {"FollowBullet", {2, 0.6f}, 1},
    };
    for (const Case& each : cases) {
        INFO(each.shot, " ", each.end.x);
        ShootingRange range;
        // Must stay in scope while the shot is loaded by Fire. Each case puts its own shot under
        // the same name.
        TestFiles file({{"Test/Shot.txt", "Shot + " + each.shot + " impactEffectPrefab=Test/Spark"}});
        range.Spawn(UnitType::NPC, TeamType::Ally, {3, 0});
        BattleManager& battle = SceneObject::Make("Battle").Add<BattleManager>();
        // The manager is needed for its player field, which the orb reads; it is disabled so that
        // it does not run a battle of its own.
        battle.SetEnabled(false);
        battle.player = range.Spawn(UnitType::Dummy, TeamType::Ally, {-20, 0});  // too far away for an orb to reach him
        range.Fire("Test/Shot", {.startPosition = Vector2(0, 0.6f), .endPosition = each.end, .canTriggerFinish = true});
        World::Run(1);
        // A Spark lasts 9 seconds and the test runs for one, so no burst has vanished before it is
        // counted.
        CHECK(SceneObject::Root().GetAllInChildren<BaseEffect>().Count() == each.bursts);
    }
}

TEST_CASE("an orb follows whoever is the player's hero") {
    ShootingRange range;
    BattleManager& battle = SceneObject::Make("Battle").Add<BattleManager>();
    battle.SetEnabled(false);
    battle.player = range.Spawn(UnitType::Dummy, TeamType::Ally, {8, 0});
    // The orb is aimed at x = 20, far beyond the hero at x = 8, so its end point cannot explain a
    // hit on either hero.
    IBullet& orb = range.Fire("Test/Orb", {.startPosition = Vector2(0, 5), .endPosition = {20, 5}, .layerDetect = 0});
    World::Run(0.3);
    CHECK(orb.Position().x > 1);
    // The new hero stands behind the orb, which is already past x = 1. It has to turn back, and
    // the trace must name the NPC without the Dummy it followed first.
    battle.player = range.Spawn(UnitType::NPC, TeamType::Ally, {-3, 0});
    World::Run(1);
    CHECK(range.listener.heard == "NPC ");
}

TEST_CASE("a bullet keeps its owner and its team after the owner has left the field") {
    ShootingRange range;
    Ref<DynamicUnit> owner = range.Spawn(UnitType::Dummy, TeamType::Enemy, {0, 0});
    DynamicUnit& comrade = range.Spawn(UnitType::Dummy, TeamType::Enemy, {2, 0});
    DynamicUnit& victim = range.Spawn(UnitType::NPC, TeamType::Ally, {4, 0});
    // The callback gets the unit it was bound to before the bullet and the unit hit, so the damage
    // is read from the owner at the moment of the hit.
    auto hurt = [](DynamicUnit& self, IBullet&, DynamicUnit* unit) { unit->TakeDamage({self.Damage()}); };
    GamePlayUtility::GetAndInitBullet(*Templates::Load<IBullet>("Test/Arrow"),
                                      {.attacker = owner, .endPosition = {6, 1}, .onEnter = {*owner, hurt}});
    // The owner is switched off before any time passes, so the hit comes later. The comrade at x =
    // 2 lies on the way to the victim at x = 4 and must stay unhurt, which shows that the bullet
    // still knows its team. At the end the Ref is empty: the owner is really gone.
    owner->SetActive(false);
    World::Run(1);
    CHECK(victim.MaxHealth() - victim.Health() == 100);
    CHECK(comrade.Health() == comrade.MaxHealth());
    CHECK(!owner);
}

TEST_CASE("only the riding sphere follows its attacker's anchor") {
    // The first pair fixes the element type, so the others can be plain braces. The attacker
    // stands at 0 and each volume starts at 8: two must stay there, and SphereDynamic must end up
    // at 0.
    for (auto [name, x] : {std::pair("Bullet/Box", 8.f), {"Bullet/Sphere", 8.f}, {"Bullet/SphereDynamic", 0.f}}) {
        ShootingRange range;
        IBullet& volume = range.Fire(name,
                                     {.attacker = range.Spawn(UnitType::Dummy, TeamType::Enemy, {0, 0}),
                                      .startPosition = Vector2(8, 0),
                                      .size = {1, 1},
                                      .effectPositionType = EffectPositionType::Bot});
        World::Run(0.1);
        CHECK(volume.Position().x == x);
    }
}

TEST_CASE("a trap reports nobody until it is armed") {
    ShootingRange range;
    range.Spawn(UnitType::NPC, TeamType::Ally, {0, 0});
    Ref<IBullet> trap = range.Fire("Test/Trap", {.startPosition = Vector2(0, 0.6f)});
    trap.As<TrapBullet>()->SetTrapTime(0.5f, 1);
    // The unit stands in the trap from the beginning. At 0.4 s the arming time of 0.5 s has not
    // passed, so nothing may be heard; at 1.1 s the trap must have reported the unit once and be
    // gone.
    World::Run(0.4);
    CHECK(range.listener.heard == "");
    World::Run(0.7);
    CHECK(range.listener.heard == "NPC ");
    CHECK(!trap);
}
