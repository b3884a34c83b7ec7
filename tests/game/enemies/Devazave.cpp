/*
 * Checks a boss's blows, shots and longer skills. The first two cases feed scripts to a HeroFight
 * and compare the text it returns, or count the shots in it when they are launched over time. The
 * last case needs a running world instead: it starts skills in a Duel and polls her animation
 * until each phase comes, then checks layer, immunity and AI for that phase. Each subcase gets a
 * fight or duel of its own, so none depends on what another did.
 */
#include <set>

#include "game/battle/hud/BattleSceneManager.hpp"
#include "game/combat/effects/DynamicEffect.hpp"
#include "game/combat/units/IUnitAI.hpp"
#include "tests/support/Duel.hpp"
#include "tests/support/HeroFight.hpp"

static const char* const devazavePath = "Enemy/2007_Devazave";

// Waits in short steps, so that short-lived bullets are counted too.
static int CountDevazaveShots(HeroFight& fight, const std::string& doing, float seconds) {
    std::string news = fight.Take(doing);
    // Each pass takes the news of 0.05 s, so one second is covered in about 20 pieces. With a
    // duration of zero the news of the script alone is counted.
    for (float waited = 0; waited < seconds; waited += 0.05f) news += fight.Take("wait 0.05");
    int count = 0;
    // Going on one character past the last match keeps the same shot from being found again. A
    // text without shots gives 0.
    for (size_t at = 0; (at = news.find("shot ", at)) != news.npos; at++) count++;
    return count;
}

// In the rows for skill 5 the damage depends on the number of the hit: hits 0, 1, 2 and 5 do 50,
// 100, 200 and 50.
TEST_CASE("Devazave's blows") {
    HeroFight::Check(devazavePath,
                     {
                         {"attack; event hold_on; event hold_off", ""},
                         {"skill 1; hit 0", "push -36 0, knock KnockBack_Normal 36"},
                         {"skill 3", "push -48 0"},
                         {"skill 4; hit 0", "100 Physic Skill_2, knock Hit"},
                         {"skill 5; hit 0; hit 1", "50 Magic Skill_2, knock Hit, 100 Magic Skill_2, knock Hit"},
                         {"skill 5; hit 2; hit 5", "200 Magic Skill_2, knock Hit, 50 Magic Skill_2, knock Hit"},
                     });
    // The time of 3 comes back as 3.1 in the bleed below, and the rate of 1 lets an exact
    // comparison expect that effect.
    HeroFight fight(devazavePath, "rate=1; time=3");
    CHECK(fight.Take("attack; event attack").starts_with("shot DevazaveLance"));
    CHECK(fight.Take("shot").starts_with("70 Magic Range may crit"));
    CHECK(fight.Take("skill 0; hit 0") == "100 Physic Skill_2, knock KnockBack_Normal 24, effect BleedEffect 3.1");
    // The outcome text names the effect and its time but not its damage, so that is read from the
    // effect itself.
    CHECK(fight.Victim().FindEffect(EffectType::Bleed)->effectData.damage == doctest::Approx(20));
}

TEST_CASE("Devazave's shots") {
    HeroFight fight(devazavePath);
    DynamicUnit &queen = fight.Attacker(), &hero = fight.Victim();
    hero.SetPosition({22.5f, 0});
    const std::string volley = "skill 1; event skill_1; event skill_2; event skill_3";
    SUBCASE("the twin shots hurt more from afar") {
        CHECK(CountDevazaveShots(fight, volley, 1) == 2);
        CHECK(fight.Take("shot").starts_with("200 Magic Skill_0, knock Hit"));
        hero.SetPosition({60, 0});
        // Nothing new is launched between the two checks. The hero has merely been moved from 22.5
        // to 60, so the distance is judged when a shot hits, not when it leaves her.
        CHECK(fight.Take("shot").starts_with("300 Magic Skill_0"));
    }
    SUBCASE("and come twice below 60 % health") {
        fight.SetHealthShare(0.59f);
        CHECK(CountDevazaveShots(fight, volley, 1) == 4);
    }
    SUBCASE("four arrows share the damage and heal her") {
        hero.SetPosition({80, 0});
        // At full health a gain could not show, so she starts the volley at half.
        fight.SetHealthShare(0.5f);
        float before = queen.Health();
        CHECK(CountDevazaveShots(fight, "skill 2; event skill_2", 3.2f) == 4);
        // Four arrows share 100, which makes 25 for each. The one that hits here gives her 5
        // health, a fifth of its damage.
        CHECK(fight.Take("shot; wait 0.2").starts_with("25 Physic Skill_0, knock Hit"));
        CHECK(queen.Health() == doctest::Approx(before + 5));
    }
    SUBCASE("four homing shots") {
        // The same skill pushes her by -48 in the table of blows. Here the hero stands at 22.5, so
        // the push depends on where he is.
        CHECK(fight.Take("skill 3") == "push -20 0");
        CHECK(CountDevazaveShots(fight, "event skill_3", 2.2f) == 4);
        CHECK(fight.Take("shot").starts_with("100 Magic Skill_0, knock Hit"));
    }
    SUBCASE("a cancel stops only the last shot") {
        fight.Take("skill 3; event skill_3");
        queen.CancelAllSkill();
        // The news up to the cancel has been taken and dropped, so this counts what is reported
        // after it. The empty script adds no step of its own.
        CHECK(CountDevazaveShots(fight, "", 2.2f) == 3);
    }
}

TEST_CASE("Devazave's blood chase and blind combo") {
    Duel duel(UnitType::Devazave);
    DynamicUnit& queen = duel.Spawn(12);
    // Clears whatever she began on being spawned. Her target is then set by hand, because the
    // skills below are started by the test and not by her AI.
    queen.CancelAllSkill();
    queen.target = duel.hero;
    SUBCASE("she cannot be hurt until she has reached the hero") {
        queen.StartSkill(*queen.GetSkillActiveID(0), {});
        // RunUntil tells whether the condition came true in time. REQUIRE ends the case if it did
        // not, since the checks that follow describe this phase and no other.
        REQUIRE(duel.RunUntil([&] { return queen.IsAnimation(AnimationType::skill_0_2); }, 1.5));
        // The second pair of parentheses is needed: doctest cannot take apart an expression with
        // && and must get it as one value.
        CHECK((queen.IsImmortal() && queen.IsLayerDie() && !queen.unitAI->canAI));
        REQUIRE(duel.RunUntil([&] { return queen.IsAnimation(AnimationType::skill_0_1); }, 2));
        CHECK((!queen.IsImmortal() && queen.IsLayerUnit() && queen.unitAI->canAI));
        CHECK(queen.DistanceTarget() <= 3.5f);
        CHECK(duel.RunUntil([&] { return duel.hero.lastAttackType == AttackType::Skill_2; }, 1));
    }
    SUBCASE("a chase that is cut short gives her AI back") {
        queen.StartSkill(*queen.GetSkillActiveID(0), {});
        queen.CancelAllSkill();
        CHECK(queen.unitAI->canAI);
        CHECK(!queen.Object().Find("DevazaveMist"));
    }
    SUBCASE("the combo plays four different moves from her spawn point, behind the overlay") {
        ISkillActive& combo = *queen.GetSkillActiveID(4);
        queen.SetPosition({15, 0});
        queen.SetHealth(queen.MaxHealth() / 2);
        // Exactly half health is still too much. The combo opens below it, here at 0.49.
        CHECK(!combo.GetCanSkill());
        queen.SetHealth(queen.MaxHealth() * 0.49f);
        CHECK(combo.GetCanSkill());
        queen.StartSkill(combo, {});
        std::set<AnimationType> played;
        // The comma records the current animation first and then answers whether skill_4_2 has
        // been seen, so that last one is in the set as well.
        REQUIRE(duel.RunUntil(
            [&] { return played.insert(queen.AnimationTypeCurrent()), played.contains(AnimationType::skill_4_2); }, 5));
        // Four moves and two other animations, one of them skill_4_2, make six. A move played
        // twice would leave the set smaller.
        CHECK(played.size() == 6);
        CHECK(queen.Position().x == doctest::Approx(23).epsilon(0.01));
        CHECK(queen.IsLayerDie());
        Widget& overlay = *BattleSceneManager::Instance()->UIBlind;
        // With the clock stopped the world still runs for 5 s, longer than the 1.6 s that clear
        // the overlay below. It must stay opaque, so its time has to follow the scaled clock.
        Clock::scale = 0;  // a long pause
        World::Run(5);
        Clock::scale = 1;
        CHECK(overlay.opacity == 1);
        // Without her AI she starts nothing new in the next 1.6 s that could change her layer
        // again.
        queen.SetCanAI(false);
        duel.Run(1.6);
        CHECK(overlay.opacity == 0);
        CHECK(queen.IsLayerUnit());
    }
}
