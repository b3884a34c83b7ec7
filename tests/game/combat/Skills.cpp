/*
 * Checks when skills may be used and how their cooldowns run. The small skill classes add little
 * or nothing to their bases, so what is tested is the behaviour of ISkillActive, ISkillBoost and
 * ISkillPassive. A Fight builds its attacker from a template text and runs a script such as
 * "cooldown=10; skill 0; wait 3", in which settings come before the actions they affect; the tests
 * then read the skill or the recorded outcome.
 */
#include "game/battle/BattleManager.hpp"
#include "game/combat/skills/ISkillBoost.hpp"
#include "game/combat/skills/ISkillPassive.hpp"
#include "game/combat/skills/UnitSkill.hpp"
#include "tests/support/Fight.hpp"

struct COMPONENT(PlainSkill, ISkillActive) {};
struct COMPONENT(BoostTrial, ISkillBoost) {};

// Counts the kills on which it was allowed to act. It starts its cooldown itself after acting, so
// a further kill during that time finds CanAct false and changes nothing.
struct COMPONENT(PassiveTrial, ISkillPassive) {
    int kills = 0;
    void OnReady() override { unit->OnKill += {this, &PassiveTrial::HandleOnKill}; }
    void HandleOnKill() {
        if (CanAct()) {
            kills++;
            SetCooldown(cooldown);
        }
    }
};

namespace {
constexpr const char* skillFighter = R"(Dummy + DynamicUnit
  Model + SkeletonAnimation skeleton=Test/Any
  Skill0 + PlainSkill type=skill_1
  Passive0 + PassiveTrial)";
}

TEST_CASE("charges are spent and come back one after the other") {
    struct Case {
        const char* doing;
        int charges;
        float remain;
        bool canSkill;
    };
    // A charge that is used while another is coming back does not restart the timer. With two
    // charges used at 0 and 3 s, the first returns at 10 s, so at 11 s there is one charge and 9 s
    // remain. The timer runs on when the charges are full: at 21 s there are two and again 9 s
    // remain. A maximum of 2.9 counts as 2.
    const Case cases[] = {
        {"cooldown=10; wait 1", 1, 0, true},
        {"cooldown=10; skill 0; wait 3", 0, 7, false},
        {"cooldown=10; skill 0; wait 10.1", 1, 9.9f, true},
        {"cooldown=10; cooldown_max_stack=2.9; skill 0; wait 3", 1, 7, true},
        {"cooldown=10; cooldown_max_stack=2; skill 0; wait 3; skill 0", 0, 7, false},
        {"cooldown=10; cooldown_max_stack=2; skill 0; wait 3; skill 0; wait 8", 1, 9, true},
        {"cooldown=10; cooldown_max_stack=2; skill 0; wait 3; skill 0; wait 18", 2, 9, true},
        {"skill 0", 1, 0, true},
    };
    for (const Case& each : cases) {
        INFO(each.doing);
        Fight fight(skillFighter);
        fight.Do(each.doing);
        ISkillActive& skill = *fight.Attacker().GetSkillActiveID(0);
        CHECK(skill.currentCoolDownStack == each.charges);
        CHECK(skill.TimeRemain() == doctest::Approx(each.remain).epsilon(0.02));
        CHECK(skill.GetCanSkill() == each.canSkill);
    }
}

TEST_CASE("cooldowns can be made shorter, and go on while a hero rests") {
    Fight fight(skillFighter);
    fight.Do("cooldown=10; cooldown_max_stack=3; skill 0; skill 0; skill 0");
    ISkillActive& skill = *fight.Attacker().GetSkillActiveID(0);
    // Three uses have emptied the skill with 10 s to go. Half of that leaves 5 s, and taking off 6
    // s more than covers the rest, so one charge comes back.
    skill.ReduceCooldownPercent(0.5f);
    CHECK(skill.TimeRemain() == 5);
    skill.ReduceCooldown(6);
    CHECK(skill.currentCoolDownStack == 1);

    skill.SetCurrentStack(0);
    // Stops the running recovery, so that 15 s pass without a charge. What CalculateStack adds
    // afterwards then comes from its argument alone.
    skill.CancelIECooldownAvaiable();
    World::Run(15);
    CHECK(skill.currentCoolDownStack == 0);
    skill.CalculateStack(Clock::now - 15);  // a cooldown ended 15 seconds ago, and another one 5 seconds ago
    CHECK(skill.currentCoolDownStack == 2);

    fight.Attacker().SetCooldownReduction(0.7f);  // cooldown reduction is limited to 0.4
    CHECK(skill.cooldown == doctest::Approx(6));
}

TEST_CASE("a boost skill keeps the cooldown of its row") {
    Fight fight("Dummy + DynamicUnit\n  Model + SkeletonAnimation skeleton=Test/Any\n  Skill0 + BoostTrial type=skill_1");
    fight.Do("cooldown=10; wait 0");
    fight.Attacker().SetCooldownReduction(0.4f);
    auto& skill = *fight.Attacker().Object().GetInChildren<BoostTrial>();
    // Reduction shortens the cooldown in use, 10 * (1 - 0.4) = 6, while coolDownTime keeps the 10
    // it was given.
    CHECK(skill.cooldown == doctest::Approx(6));
    CHECK(skill.coolDownTime == 10);
}

TEST_CASE("enemies use a skill only within its range") {
    Fight fight(skillFighter);
    fight.Do("range=5; range_min=2; wait 0");
    ISkillActive& skill = *fight.Attacker().GetSkillActiveID(0);
    // The lower limit belongs to the range and the upper one does not: 2 is allowed and 5 is
    // refused.
    for (auto [distance, isInRange] : {std::pair(1.99f, false), {2.f, true}, {4.99f, true}, {5.f, false}}) {
        INFO(distance);
        fight.Victim().SetPosition({distance, 0});
        CHECK(skill.GetCanSkill() == isInRange);
    }
    // The victim still stands at 5, where the last check refused the skill, so a yes now means
    // that the range does not bind an ally.
    fight.Attacker().teamType = TeamType::Ally;
    CHECK(skill.GetCanSkill());
    fight.Attacker().unitSkill->SetDisableAllSkillActive();
    CHECK(!skill.GetCanSkill());
}

TEST_CASE("a passive rests after it has acted, and while its unit is silenced") {
    Fight fight(skillFighter);
    fight.Do("cooldown=3; wait 0");
    auto& passive = *fight.Attacker().Object().GetInChildren<PassiveTrial>();
    auto kill = [&] { fight.Attacker().OnKill({}); };
    kill();
    kill();
    CHECK(passive.kills == 1);
    // Outlasts the cooldown of 3 s, so that silence is the one thing left to stop the passive. The
    // silenced kill must not start a cooldown either, or the last kill would not count.
    World::Run(3.1);
    fight.Attacker().SetStatus(StatusType::Silent, true);
    kill();
    CHECK(passive.kills == 1);
    fight.Attacker().SetStatus(StatusType::Silent, false);
    kill();
    CHECK(passive.kills == 2);
}

TEST_CASE("a laser hurts the player's hero as long as he stands in it") {
    Fight fight(R"(Dummy + DynamicUnit
  Model + SkeletonAnimation skeleton=Test/Any
  Skill0 + SkillActiveLaser type=skill_1 boxBullet=Bullet/Box BoxBulletSize=[4 1] startPosition=Mouth
  Mouth position=[2 0.5])");
    fight.Do("time=2");
    BattleManager& battle = SceneObject::Make("Battle").Add<BattleManager>();
    battle.SetEnabled(false);
    // Set before the skill begins, because the laser looks for the player's hero and not for the
    // attacker's target.
    battle.player = fight.Victim();
    fight.Do("skill 0; event skill; wait 0.6");
    CHECK(fight.Outcome() == "shot Box, 100 Magic Skill_2, 100 Magic Skill_2");
    // Outside the box the victim must take nothing for 0.3 s, and once back inside it is hurt
    // again. Outcome keeps the earlier entries, so one new hit makes three.
    fight.Victim().SetPosition({9, 0});
    World::Run(0.3);
    fight.Victim().SetPosition({1, 0});
    World::Run(0.3);
    CHECK(fight.Outcome() == "shot Box, 100 Magic Skill_2, 100 Magic Skill_2, 100 Magic Skill_2");
    // At 1.2 s the laser still has time left of its 2 s, so the silence afterwards is due to the
    // cancelling.
    fight.Attacker().CancelAllSkill();
    std::string before = fight.Outcome();
    World::Run(2);
    CHECK(fight.Outcome() == before);
}

TEST_CASE("a laser of any length hits eight times in two seconds") {
    Fight fight(R"(Dummy + DynamicUnit
  Model + SkeletonAnimation skeleton=Test/Any
  Skill0 + SkillActiveLaser type=skill_1 boxBullet=Bullet/Laser effect=Effect/Laser BoxBulletSize=[20 1] startPosition=Mouth
  Mouth position=[0 0.5])");
    fight.Do("time=2");
    BattleManager& battle = SceneObject::Make("Battle").Add<BattleManager>();
    battle.SetEnabled(false);
    battle.player = fight.Victim();
    fight.Victim().SetPosition({19, 0});
    // After 1 s the laser is still on, so its End can be found at the mouth's x of 0 plus the
    // length of 20.
    fight.Do("skill 0; event skill; wait 1");
    CHECK(SceneObject::Root().Find("End")->Position().x == doctest::Approx(20));
    World::Run(2);
    // 3 s have passed, more than the laser's 2 s, so a ninth hit would show. Eight hits of 100
    // make 800.
    CHECK(fight.Attacker().totalDamageHealth == 800);
}
