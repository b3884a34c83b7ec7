/*
 * Checks what units may do, how they suffer hits, holds and death, and how they are found. Most
 * behaviour is exercised on the attacker of a Fight, which is driven by script or by direct calls,
 * with World::Run or World::Tick letting routines and animations proceed in between. TrialSkill0
 * turns touches and animation events into damage, knocks and moves, which the Fight records as
 * text. The last tests use a bare Battlefield, where the number and place of the units matter.
 */
#include "game/battle/map/EnemyTimeDelayUtillity.hpp"
#include "game/combat/GamePlayUtility.hpp"
#include "game/combat/animation/IAnimation.hpp"
#include "game/combat/skills/ISkillActive.hpp"
#include "game/combat/units/UnitManager.hpp"
#include "game/heroes/base/BaseHero.hpp"
#include "tests/support/Fight.hpp"

// Passes the script's indices on to the skill's own data: a hit deals damage and then knocks with
// the entry at indexHitBox, and a move event uses the entry at indexMove.
struct COMPONENT(TrialSkill0, ISkillActive) {
    void OnHitBox(DynamicUnit& victim) override {
        victim.TakeDamage({totalDamage(), DamageType::Physic, AttackType::Skill_0, unit});
        DoKnock(victim, indexHitBox);
    }
    void OnTriggerEvent(AnimationEventType event) override {
        if (event == AnimationEventType::move) DoMove(indexMove);
    }
};

namespace {
// The first knock entry is empty and gives the plain "knock Hit"; the second is the curved knock
// with forces 4 and 12. Index 0 is the one valid move.
constexpr const char* unitFighter = R"(Dummy + DynamicUnit
  Model + SkeletonAnimation skeleton=Test/Any
  Skill0 + TrialSkill0 type=skill_1 knockData=[{} {knockoutType=Knock_Curve_Normal knockForce=4 knockForceY=12}] moveDatas=[{move=[3 1]}]
)";

// Lists the permitted actions in a fixed order, so the expected texts must name them in that
// order. A unit that may do nothing gives an empty text.
std::string Allowed(const DynamicUnit& unit) {
    std::string all;
    auto add = [&](const char* name, bool isAllowed) { all += isAllowed ? std::string(all.empty() ? "" : " ") + name : ""; };
    add("attack", unit.CanAttack());
    add("skill", unit.CanSkill());
    add("move", unit.CanMove());
    add("jump", unit.CanJump());
    add("dash", unit.CanDash());
    add("turn", unit.CanRotate());
    add("idle", unit.CanIdle());
    add("switch", unit.CanChangeHero());
    return all;
}
}  // namespace

// The skill is over by 1.1 s, after which a touch does nothing. A second use at the very start
// does not prolong it, but one at 0.5 s does, so a touch at 1.2 s still hurts. A damage_percent of
// 1.5 turns 100 into 150.
TEST_CASE("a skill hears of touches and events from its beginning to its end") {
    Fight::Check(unitFighter,
                 {
                     {"touch", ""},
                     {"skill 0; hit 0", "100 Physic Skill_0, knock Hit"},
                     {"damage_percent=1.5; skill 0; hit 1", "150 Physic Skill_0, knock Knock_Curve_Normal 4 12"},
                     {"skill 0; event move 0", "push 3 1"},
                     {"skill 0; wait 1.1; touch", ""},
                     {"skill 0; skill 0; wait 1.1; touch", ""},
                     {"skill 0; wait 0.5; skill 0; wait 0.7; touch", "100 Physic Skill_0, knock Hit"},
                 });
}

TEST_CASE("what a unit does and suffers decides what it may begin") {
    struct Case {
        const char* doing;
        // A plain function pointer, so the lambdas in the table cannot capture anything and get
        // the unit as their argument.
        void (*change)(DynamicUnit&);
        const char* allowed;
    };
    auto nothing = [](DynamicUnit&) {};
    // "play attack" merely shows the animation, so cancelling it frees everything again. "attack"
    // really strikes, and after cancelling the wait until the next attack still stands, so
    // "attack" is missing from the list.
    const Case cases[] = {
        {"play idle", nothing, "attack skill move jump dash turn idle switch"},
        {"play attack", nothing, "skill dash idle switch"},
        {"play attack; event cancel_anim", nothing, "attack skill move jump dash turn idle switch"},
        {"attack; event cancel_anim", nothing, "skill move jump dash turn idle switch"},
        {"play skill_1", nothing, "idle"},
        {"play dash", nothing, "skill jump idle switch"},
        {"play stand_up", nothing, "idle"},
        {"play sleep", nothing, "idle"},
        {"play get_hurt", nothing, "idle"},
        {"play get_hurt; event cancel_anim", nothing, "attack skill move jump dash turn idle switch"},
        {"play move_fast_back", nothing, "attack skill move jump dash idle switch"},
        {"play idle", [](DynamicUnit& unit) { unit.SetStatus(StatusType::Stun, true); }, "idle"},
        {"play idle", [](DynamicUnit& unit) { unit.SetStatus(StatusType::Silent, true); }, "attack move jump dash turn idle"},
        {"play idle", [](DynamicUnit& unit) { unit.SetStatus(StatusType::Rooted, true); }, "attack skill jump turn idle switch"},
        {"play idle", [](DynamicUnit& unit) { unit.isHolding = true; }, "attack skill move turn idle"},
        {"play idle", [](DynamicUnit& unit) { unit.isKnocking = true; }, ""},
        {"play idle", [](DynamicUnit& unit) { unit.isDead = true; }, "switch"},
        {"play idle", [](DynamicUnit& unit) { unit.target = nullptr; }, "skill move jump dash turn idle switch"},
    };
    for (const Case& each : cases) {
        Fight fight(unitFighter);
        fight.Do(each.doing);
        // Applied after the script, so the state is added to a pose that is already playing.
        each.change(fight.Attacker());
        INFO(each.doing);
        CHECK(Allowed(fight.Attacker()) == each.allowed);
    }
}

TEST_CASE("an attack every so often, whatever its animation does") {
    Fight fight(unitFighter);
    DynamicUnit& unit = fight.Attacker();
    // Half an attack per second means one in two seconds: refused after 1.8 s, allowed after 2.1
    // s.
    unit.SetAttackSpeed(0.5f);
    CHECK(unit.DoAttack());
    World::Run(1.8);
    CHECK(!unit.DoAttack());
    World::Run(0.3);
    CHECK(unit.DoAttack());
}

TEST_CASE("who is held hangs on the holder until the time is over; who is immune is not held") {
    Fight fight(unitFighter);
    DynamicUnit& unit = fight.Attacker();
    SceneObject& hand = SceneObject::Make("Hand");
    hand.SetPosition({5, 2});
    // While the unit is immune for 1 s the first hold must be ignored. The wait of 1.1 s outlasts
    // this, so the second hold takes effect.
    unit.SetIsImmune(true, 1);
    unit.SetIsHolding(true, {.transformHolding = hand});
    CHECK(!unit.isHolding);
    World::Run(1.1);
    // With isHoldingY the unit also takes the height of the hand, so it is at exactly (5, 2) after
    // 0.3 s. After 0.6 s the 0.5 s of timeAuto are over and the hold has ended by itself.
    unit.SetIsHolding(true, {.transformHolding = hand, .timeAuto = 0.5f, .isHoldingY = true});
    CHECK(unit.IsAnimation(AnimationType::knock_flying));
    World::Run(0.3);
    CHECK(unit.Position() == Vector2(5, 2));
    // A push has no effect on a held unit, which would otherwise be torn from the hand.
    unit.AddForceUnit({1, 0}, 10);
    CHECK(unit.GetVelocity().x == 0);
    World::Run(0.3);
    CHECK(!unit.isHolding);
}

TEST_CASE("death ends whatever a unit does") {
    Fight fight(unitFighter);
    DynamicUnit& unit = fight.Attacker();
    // Skill, silence and hold are all put on the unit first, so that death has something of each
    // kind to clear away.
    fight.Do("skill 0");
    unit.SetStatus(StatusType::Silent, true);
    unit.SetIsHolding(true);
    unit.SetLayerDie(2);
    unit.TakeDamage({1e9f});
    CHECK(unit.isDead);
    // Dying works once: DoDead refuses a unit that is already dead.
    CHECK(!unit.DoDead({}));
    CHECK(!unit.isHolding);
    CHECK(!unit.IsStatus(StatusType::Silent));
    CHECK(unit.IsAnimation(AnimationType::die));
    CHECK(unit.GetLayer() == LayerConstants::Die);
    // The skill that was running at death no longer listens, so a touch of its hit box deals
    // nothing.
    fight.Do("hit 0");
    CHECK(fight.Outcome() == "");
    World::Run(3);
    CHECK(unit.IsAnimation(AnimationType::die));
    CHECK(unit.GetLayer() == LayerConstants::Die);
}

TEST_CASE("an ally killed in a grab plays its death") {
    Fight fight(unitFighter);
    DynamicUnit& unit = fight.Attacker();
    unit.SetTeamType(TeamType::Ally);
    unit.SetIsHolding(true);
    // Makes sure that the grab's pose is showing before the blow; otherwise the later check would
    // not prove that death replaces it.
    REQUIRE(unit.IsAnimation(AnimationType::knock_flying));
    unit.TakeDamage({1e9f});
    World::Run(0.1);
    CHECK(unit.IsAnimation(AnimationType::die));
}

TEST_CASE("a heal lands while the effect of an earlier one still plays") {
    Fight fight(unitFighter);
    DynamicUnit& unit = fight.Attacker();
    unit.SetHealth(10);
    // Negative damage of type Healing adds health: 10 + 5 + 20 = 35, with both heals arriving at
    // the same moment.
    unit.TakeDamage({-5, DamageType::Physic, AttackType::Healing});
    unit.DoHeal(20);
    CHECK(unit.Health() == 35);
}

TEST_CASE("numbers stay within their bounds") {
    Fight fight(unitFighter);
    DynamicUnit& unit = fight.Attacker();
    unit.SetBaseHealth(1000);
    unit.SetHealth(5000);
    CHECK(unit.Health() == 1000);
    unit.SetArmor(200);
    // A loss of 1.5, more than the whole, leaves the armour at 200, while a loss of 0.25 takes it
    // to 150.
    unit.SetArmorLosePercent(1.5f);
    CHECK(unit.Armor() == 200);
    unit.SetArmorLosePercent(0.25f);
    CHECK(unit.Armor() == 150);
    unit.SetPhysicReducePercent(-0.3f);
    CHECK(unit.PhysicReducePercent() == 0);
    unit.SetPhysicReducePercent(7);
    CHECK(unit.PhysicReducePercent() == 1);
    unit.SetCooldownReduction(0.7f);
    CHECK(unit.CooldownReduction() == 0.4f);
    // A maximum of zero must give a share of 0 and not the result of a division by zero.
    unit.SetMaxHealth(0);
    CHECK(unit.HealthPercent() == 0);
}

TEST_CASE("chained animations keep type, callbacks and the return to idle in step") {
    using enum AnimationType;
    // Static, because the lambdas in the table become plain function pointers and so cannot
    // capture a local counter. It is set to 0 again before each case.
    static int calls;
    static const auto count = [](AnimationType) { calls++; };
    struct Case {
        std::string what;
        void (*play)(DynamicUnit&);
        std::string poses;
        int calls;
    };
    // Each case gives the poses in order, without repeats, and how often the counter ran. Playing
    // the same type again keeps the callback, so it runs once, while changing to another type
    // drops it. In the first case the callback starts the next animation and does not touch the
    // counter, hence 0.
    const Case cases[] = {
        {"a completion plays the next",
         [](DynamicUnit& unit) {
             unit.SetAnimation({skill_1, false, true, 1, {unit, [](DynamicUnit& self) { self.SetAnimation(skill_1_1); }}});
         },
         "skill_1 skill_1_1 idle", 0},
        {"queued",
         [](DynamicUnit& unit) {
             unit.SetAnimation({skill_4, false, false});
             unit.AddAnimation({skill_4_2, false, true, 1, count});
         },
         "skill_4 skill_4_2 idle", 1},
        {"a replay keeps the callback",
         [](DynamicUnit& unit) {
             unit.SetAnimation({skill_1, false, true, 1, count});
             unit.SetAnimation(skill_1);
         },
         "skill_1 idle", 1},
        {"another type does not run it",
         [](DynamicUnit& unit) {
             unit.SetAnimation({skill_1, false, true, 1, count});
             unit.SetAnimation(skill_2);
         },
         "skill_2 idle", 0},
    };
    for (const Case& each : cases) {
        INFO(each.what);
        Fight fight(unitFighter);
        DynamicUnit& unit = fight.Attacker();
        calls = 0;
        each.play(unit);
        std::string poses, last;
        for (int tick = 0; tick < 200; tick++, World::Tick()) {
            std::string now = NameOf(unit.AnimationTypeCurrent());
            // Compares the unit's idea of its animation with what the animator really plays, on
            // each of the 200 ticks, so that a mismatch of a single tick is caught.
            REQUIRE(now == unit.unitAnimation->animator->Current().Name());
            // Adds a pose when it differs from the one before, so an animation that lasts many
            // ticks gives one word. The assignment inside the expression remembers it for the next
            // tick.
            if (now != last) poses += (poses.empty() ? "" : " ") + (last = now);
        }
        CHECK(poses == each.poses);
        CHECK(calls == each.calls);
    }
}

TEST_CASE("a landed hit pauses neither side") {
    Fight fight(unitFighter);
    // If the hit or the hitstop event paused the attacker, its skill would still be playing after
    // 1.05 s.
    fight.Do("skill 0; event hitstop 2; hit 0; wait 1.05");
    CHECK(fight.Attacker().IsAnimation(AnimationType::idle));
}

TEST_CASE("a stun during the automatic stand-up does not take the control for good") {
    Fight fight(unitFighter);
    DynamicUnit& unit = fight.Attacker();
    // Without knock data there is no time to lie down; the entry set next gives KnockDown 3 s.
    CHECK(unit.GetTimeSleep(KnockoutType::KnockDown) == 0);
    unit.knockData = {{.knockoutType = KnockoutType::KnockDown, .timeSleep = 3}};
    static int hardControls;
    hardControls = 0;
    unit.OnHardControlEffect += [](DynamicUnit&) { hardControls++; };
    unit.DoKnock(fight.Victim(), KnockoutType::KnockDown, 0, 0);
    // Waits for the unit to begin standing up by itself, for at most 300 ticks. The check after it
    // makes sure that the knock is not over yet, since a stun after its end would not test the
    // overlap.
    for (int tick = 0; tick < 300 && !unit.IsAnimation(AnimationType::stand_up); tick++) World::Tick();
    REQUIRE(unit.isKnocking);
    unit.DoStun(0.5f, nullptr);
    World::Run(4);
    CHECK(unit.ControlAvailable());
    // The knock and the stun inside it together report the loss of control once.
    CHECK(hardControls == 1);
}

TEST_CASE("a unit held above its holder falls freely") {
    Fight fight(unitFighter);
    DynamicUnit& unit = fight.Attacker();
    unit.SetPosition({0, 3});
    // The hold names a hand but leaves isHoldingY at its default, so the height is not tied to the
    // hand and the unit drops from 3 to the ground.
    unit.SetIsHolding(true, {.transformHolding = SceneObject::Make("Hand")});
    World::Run(0.5);
    CHECK(unit.Position().y < 0.1f);
}

TEST_CASE("immortality is tested when a delayed hit is dealt, too") {
    Fight fight(unitFighter);
    DynamicUnit& unit = fight.Attacker();
    unit.SetIsImmortal(true, 0.2f);
    // The hit is due at 0.5 s, later than the 0.2 s given for the immortality, and after 1 s the
    // unit must still have full health.
    unit.TakeDamage({.damage = 100, .delayTime = 0.5f});
    World::Run(1);
    CHECK(unit.Health() == unit.MaxHealth());
}

TEST_CASE("an immunity window restarts only for a caller that holds its timer") {
    // The first window runs from 0 to 2 s, and a restart at 1 s would end at 3 s. The check at 2.5
    // s lies between the two, so it tells whether the second call counted.
    for (bool isHeld : {false, true}) {
        Fight fight(unitFighter);
        DynamicUnit& unit = fight.Attacker();
        Routine timer = unit.SetImmune(true, 2);
        World::Run(1);
        Routine second = unit.SetImmune(true, 2);
        if (isHeld) timer = second;
        World::Run(1.5);
        CHECK(unit.Immune() == isHeld);
    }
}

TEST_CASE("a unit finds its reach, its allies and its side") {
    Fight fight(unitFighter);
    DynamicUnit& unit = fight.Attacker();
    fight.Victim().SetPosition({10, 0});
    unit.attackType = AttackType::Range;
    CHECK(unit.AttackPosition().x == doctest::Approx(5.1).epsilon(0.01));
    CHECK(unit.GetFeaturePositionAttack().x == 0.5f);
    unit.attackType = AttackType::Skill_0;
    CHECK(unit.AttackPosition().x > 9);
    CHECK(unit.GetFeaturePositionAttack().x == 5);
    // The victim at a distance of 10 is still on the other side, so no ally is found. After the
    // change of team it is found within 20, but not within 9.
    CHECK(!unit.FindNearestAlly(20));
    fight.Victim().SetTeamType(unit.teamType);
    CHECK(unit.FindNearestAlly(20) == &fight.Victim());
    CHECK(!unit.FindNearestAlly(9));

    unit.isReverseFlip = true;
    unit.SetLookDirection({1, 0});
    // With isReverseFlip a look to the right counts as facing left.
    CHECK(unit.IsLeft());
}

TEST_CASE("stopping all enemies also drops those that wait to spawn") {
    Battlefield field;
    // The spawn is due after 0.5 s and its callback fails the test. Running for 2.5 s gives it
    // ample time to happen if the queue was not emptied.
    SceneObject::Make("Queue").Add<EnemyTimeDelayUtillity>().AddData(0.5f, [] { FAIL_CHECK("spawned"); });
    GamePlayUtility::StopAndDesiableAllEnemy();
    World::Run(2.5);
}

TEST_CASE("a unit that nobody has given data takes that of its type") {
    Battlefield field;
    DynamicUnit& unit = *Templates::Copy(*Templates::Load("Enemy/1000_Goblin")).Get<DynamicUnit>();
    // Called without any data having been set, so type and health must come from what belongs to
    // the template itself.
    unit.Init();
    CHECK(unit.unitType == UnitType::Goblin);
    CHECK(unit.Health() > 0);
}

TEST_CASE("units are found by side, class and horizontal distance") {
    Battlefield field;
    const UnitManager& manager = *UnitManager::Instance();
    for (float x : {10.f, 13.f, 13.5f, 40.f}) field.Spawn(UnitType::Goblin, TeamType::Enemy, {x, 0.1f});
    field.Spawn(UnitType::Zedivi, TeamType::Ally, {10, 5});
    // Height is ignored and the limit counts as inside: the hero at y = 5 and the goblins at 10
    // and 13 make three, while the one at 13.5 is out. With height counted, even the goblin at 13
    // would be too far, as it stands at y = 0.1.
    CHECK(manager.FindUnits({10, 0}, 3).Count() == 3);
    CHECK(manager.FindUnits({10, 0}, 3, TeamType::Enemy).Count() == 2);
    CHECK(manager.FindUnits(TeamType::Enemy).Count() == 4);
    // Without arguments the search returns the four enemies and leaves out the hero, although five
    // units are on the field.
    CHECK(manager.FindUnits().Count() == 4);
    CHECK(manager.FindUnits<BaseHero>().Count() == 1);
}
