/*
 * Tests the stronger regular enemies, mostly one case for each. A table of scripts with their
 * expected outcomes comes first in most cases and covers the moves that need no preparation. Then
 * a HeroFight, often with its own settings, is brought to a certain health, distance or footing to
 * see which skills open and what they do. Behaviour that hangs on time is checked shortly before
 * and after the moment of change. A Duel takes over where a unit has to be killed in a running
 * world.
 */
#include "game/combat/effects/DynamicEffect.hpp"
#include "tests/support/Duel.hpp"
#include "tests/support/HeroFight.hpp"

// Gives 0 when the hero does not have the effect, so a missing effect fails the comparison instead
// of reading through a null pointer.
static float DamagePerTick(HeroFight& fight, EffectType type) {
    DynamicEffect* effect = fight.Victim().FindEffect(type);
    return effect ? effect->effectData.damage : 0;
}

TEST_CASE("the soggoth") {
    HeroFight::Check(
        "Enemy/1024_Soggoth",
        {
            {"attack; touch", "100 Physic ComboNormal may crit"},
            {"skill 0; hit 0", "100 Physic Skill_0, knock KnockBack_Normal 24"},
            {"skill 1; event skill; shot", "shot SoggothGlob 30 0, 100 Magic Skill_1, knock Hit, effect PoisonEffect 4.1"},
        });
}

TEST_CASE("the winged beast") {
    const char* beast = "Enemy/1021_Winged_Beast";
    // The second hit of the charge still hurts but no longer knocks, so one charge throws the hero
    // once.
    HeroFight::Check(beast,
                     {
                         {"skill 1; event move; hit 0; hit 0",
                          "move 7.5 0 at 12, 100 Physic Skill_0, knock Knock_Curve_Normal 26 40, 100 Physic Skill_0"},
                     });
    HeroFight fight(beast);
    SUBCASE("only the explosion of its blast hurts") {
        // The first shot step uses up the blast itself and must do no damage. The explosion it
        // leaves behind is what the second step makes hit.
        CHECK(fight.Take("skill 0; event skill; shot").find("Skill_0") == std::string::npos);
        CHECK(fight.Take("shot") == "100 Magic Skill_0, knock Knock_Curve_Normal 22 36");
    }
    SUBCASE("its sting") {
        CHECK(fight.Take("skill 2; event skill_2").starts_with("shot WingedSting"));
        CHECK(fight.Take("shot").starts_with("100 Physic Skill_0, knock Hit"));
    }
    SUBCASE("it charges only below half health") {
        fight.SetHealthShare(0.5f);
        CHECK(!fight.CanUse(1));
        fight.SetHealthShare(0.49f);
        CHECK(fight.CanUse(1));
    }
    SUBCASE("its bite may cause bleeding") {
        fight.Victim().SetBaseHealth(1e6f);
        // Bleeding comes by chance, so 60 bites make a run without it very unlikely. The hero's
        // health was raised first so that he outlives them.
        for (int bite = 0; bite < 60; bite++) fight.Do("attack; touch");
        CHECK(DamagePerTick(fight, EffectType::Bleed) == doctest::Approx(15));
    }
}

TEST_CASE("the banshee") {
    const char* banshee = "Enemy/1031_Banshee";
    // The second and third rows differ by one event: back_to_idle is ignored after a hit until
    // hitbox 2 has come, so the combo is not broken off early. In the last row the two move events
    // go different distances, 3.5 and then 6.
    HeroFight::Check(banshee,
                     {
                         {"attack; event hitbox 0; event move", ""},
                         {"attack; hit 0; event back_to_idle", "100 Physic ComboNormal may crit"},
                         {"attack; hit 0; event hitbox 2; event back_to_idle", "100 Physic ComboNormal may crit, play idle"},
                         {"skill 1; hit 0", "100 Physic Skill_1"},
                         {"skill 2; event move; event move; hit 0", "move 3.5 0 at 18, move 6 0 at 18, 100 Magic Skill_2"},
                     });
    HeroFight fight(banshee, "time=5; range_min=50");  // range_min keeps the AI from using skills at first
    // The fight is set up by now, so the limit is lifted again. Left at 50, it would keep CanUse
    // closed whatever the subcases do.
    for (ISkillActive& skill : fight.Attacker().SkillsActive()) skill.rangeMin = 0;
    // A Ref becomes empty when its unit is gone, which the ghost subcase checks at its end. A
    // plain reference would be left dangling there.
    Ref<DynamicUnit> unit = fight.Attacker();
    SUBCASE("she lunges from afar") {
        fight.Victim().SetPosition({2.5f, 0});
        // The push needs hitbox 1. With hitbox 0, in the first row of the table, the same move
        // event does nothing.
        CHECK(fight.Take("attack; event hitbox 1; event move") == "push 14 0");
    }
    SUBCASE("haste") {
        float speed = unit->MoveFastSpeed();
        fight.Do("skill 0");
        // Haste adds a fifth: a speed of 10 would become 12.
        CHECK(unit->MoveFastSpeed() == doctest::Approx(1.2f * speed));
    }
    SUBCASE("she appears behind a hero on the ground") {
        fight.Victim().SetFlipCharacter(true);
        fight.Victim().isGrounded = false;
        CHECK(!fight.CanUse(1));
        // CanUse has just refused because the hero is off the ground, but the script starts the
        // skill all the same, so her new place can be checked without landing him.
        fight.Do("skill 1; event detect");
        CHECK(unit->Position().x == doctest::Approx(5).epsilon(0.01));
        CHECK(unit->IsLeft());
    }
    SUBCASE("a lethal hit makes her a ghost for 3.5 seconds") {
        fight.Strike(1e9f);
        fight.Do("wait 3.4");
        // As a ghost she is back at full health, yet a second blow of the same size takes nothing
        // from her.
        CHECK(fight.Strike(1e9f) == 0);
        CHECK(unit->HealthPercent() == 1);
        CHECK(unit->IsLayerDie());
        CHECK(!unit->CanSkill());
        fight.Do("wait 0.05");
        // 3.4, 0.05 and 0.2 s make 3.65 s, past the 3.5 s she has. The last part runs through
        // World and not through the fight, because its attacker disappears during it.
        World::Run(0.2);
        CHECK(!unit);
    }
}

TEST_CASE("the demon havoc") {
    const char* havoc = "Enemy/1032_Demon_Havoc";
    HeroFight::Check(havoc, {{"skill 0; hit 0", "100 Physic Skill_0"}});
    HeroFight fight(havoc);
    fight.Attacker().SetRange(8);
    CHECK(fight.Take("attack; event attack; event foot_step").starts_with("shot HavocBolt 8 0, shot HavocBolt 8 0"));
    // Aimed from the air, the range of 8 gives equal parts across and down, so the bolt falls at
    // 45 degrees.
    CHECK(fight.Take("air; event attack") == "shot HavocBolt 8 -8");
    SUBCASE("its bolt poisons") {
        CHECK(fight.Take("shot").starts_with("100 Magic Range may crit, effect PoisonEffect 5.1"));
        CHECK(DamagePerTick(fight, EffectType::Poison) == doctest::Approx(15));
    }
    SUBCASE("but not while it is blind") {
        // This bolt was launched before the havoc was blinded. It still must not poison, so
        // blindness is looked up when the bolt hits.
        fight.Attacker().DoBlind(&fight.Victim());
        fight.Do("shot");
        CHECK(!fight.Victim().HasEffect(EffectType::Poison));
    }
}

TEST_CASE("the executioner") {
    const char* executioner = "Enemy/1034_Executioner";
    // Skill 0 has two stages: its first hit plays skill_0_2, and the second adds 200 Pure to the
    // usual 100. In skill 1 the step back of 3 has to arrive before the move event carries him
    // forward by the same distance.
    HeroFight::Check(executioner,
                     {
                         {"attack; event back_to_idle", "play idle"},
                         {"skill 0; event move; hit 0; hit 1",
                          "move 1 0 at 10, 100 Physic Skill_0, knock Hit, play skill_0_2, 100 Physic Skill_0, 200 Pure Skill_0"},
                         {"skill 1; event move_back; arrive; event move", "move -3 0 at 8, move 3 0 at 10"},
                     });
    HeroFight fight(executioner);
    fight.Victim().SetBaseHealth(10000);
    // 5000 of 10000 puts the hero at half health, where skill 0 is open while he stands on the
    // ground.
    fight.Victim().SetHealth(5000);
    CHECK(fight.CanUse(0));
    fight.Victim().isGrounded = false;
    CHECK(!fight.CanUse(0));
    CHECK(!fight.CanUse(1));
    CHECK(fight.Take("skill 1; hit 0") == "100 Physic Skill_1, knock Knock_Curve_Normal 20 44");
    // The second hit of the same skill does three times the damage of the first.
    CHECK(fight.Take("hit 0").starts_with("300 Physic Skill_1"));
}

// The retreat and the blow are in separate rows because they do not depend on each other: the
// gremlin steps back 3 at speed 10, returns at 20, and the hit works without either move.
TEST_CASE("the forsaken gremlin") {
    HeroFight::Check(
        "Enemy/1029_Forsaken_Gremlin",
        {
            {"skill 0; event move_back; arrive; event move; event back_to_idle", "move -3 0 at 10, move 3 0 at 20, play idle"},
            {"skill 0; hit 0; event back_to_idle", "100 Physic Skill_0, knock KnockBack_Normal 18"},
        });
}

TEST_CASE("the gargoyle") {
    const char* gargoyle = "Enemy/1033_Gargoyle";
    // The number of the hit picks the blow: hit 1 leaves the hero standing, while hit 2 throws
    // him.
    HeroFight::Check(gargoyle,
                     {
                         {"attack; hit 1; event move", "100 Physic ComboNormal may crit, push 14 0"},
                         {"attack; hit 2", "100 Physic ComboNormal may crit, knock Knock_Curve_Normal 24 38"},
                         {"skill 2; event slide_back", "push -16 0"},
                     });
    HeroFight fight(gargoyle, "time=2.5; health=0.3");
    DynamicUnit& unit = fight.Attacker();
    SUBCASE("it leaps from more than 10 metres away to 5 behind the hero") {
        fight.Victim().SetPosition({9.9f, 0});
        CHECK(!fight.CanUse(0));
        fight.Victim().SetPosition({10.5f, 0});
        CHECK(fight.CanUse(0));
        CHECK(fight.Take("skill 0; event jump; event fall") == "move 0 9 at 20");
        // The hero is at 10.5, and 5 behind him is 15.5. The fall event puts the gargoyle there
        // after the jump has taken it up by 9.
        CHECK(unit.Position().x == doctest::Approx(15.5f));
        CHECK(fight.Take("hit 0") == "100 Physic Skill_0, knock KnockUp_Normal 40");
        fight.Victim().isGrounded = false;
        // A hero who is already in the air gets a plain Hit instead of being knocked up.
        CHECK(fight.Take("hit 0") == "100 Physic Skill_0, knock Hit");
    }
    SUBCASE("its shard") {
        CHECK(fight.Take("skill 2; event skill_2").starts_with("shot GargoyleShard"));
        CHECK(fight.Take("shot").starts_with("100 Physic Skill_2, knock Hit"));
    }
    SUBCASE("the armoured form") {
        fight.SetHealthShare(0.4f);
        CHECK(!fight.CanUse(1));
        fight.SetHealthShare(0.39f);
        CHECK(fight.CanUse(1));
        unit.SetArmor(10);
        unit.SetResistance(10);
        fight.Do("skill 1");
        // Armour goes from 10 to 30 and resistance from 10 to 5, so the form triples one and
        // halves the other.
        CHECK(unit.Armor() == 30);
        CHECK(unit.Resistance() == 5);
        // Without armour, whatever still lowers the blow must come from the skill: 100 becomes 20,
        // a reduction of 80 %.
        unit.SetArmor(0);
        CHECK(fight.Strike(100) == doctest::Approx(20));

        unit.CancelAllSkill();  // ends the skill's damage reduction, but neither its immunity nor its healing
        CHECK(fight.Strike(10) == doctest::Approx(10));
        float hurt = unit.HealthPercent();
        fight.Do("play idle; wait 3.4");
        CHECK(unit.Immune());
        fight.Do("wait 1.5");
        // The immunity lasted through the first 3.4 s and is over after 4.9 s.
        CHECK(!unit.Immune());
        // The healing adds 0.3 of full health, the share given in the settings, on top of what was
        // left after the two strikes.
        CHECK(unit.HealthPercent() == doctest::Approx(hurt + 0.3f));
        fight.SetHealthShare(0.1f);
        // At 0.1 the health is far below the limit of 0.4, so it is the earlier use that keeps the
        // form closed.
        CHECK(!fight.CanUse(1));
    }
}

TEST_CASE("a gargoyle that is killed in its armoured form explodes") {
    Duel duel(UnitType::Gargoyle);
    DynamicUnit& gargoyle = duel.Spawn(2);
    gargoyle.StartSkill(*gargoyle.GetSkillActiveID(1), {});
    duel.Run(0.5);
    // The hero stands 2 units away, near enough for the explosion to reach him.
    duel.hero.SetPosition(gargoyle.Position() + Vector2(2, 0));
    duel.HitTo(gargoyle, 0);
    CHECK(gargoyle.IsAnimation(AnimationType::skill_1_2));
    // The count is cleared after the blow and before the explosion, so the single hit found 1.5 s
    // later is the explosion's.
    duel.hits = 0;
    duel.Run(1.5);
    CHECK(duel.hits == 1);
    CHECK(duel.hero.lastTakeDamageType == DamageType::Magic);
}

TEST_CASE("the masked maiden") {
    // range_min keeps the AI from using skills while the fight is set up.
    HeroFight fight("Enemy/1030_Masked_Maiden", "damage_percent=3; time=2; cooldown=20; range_min=50");
    for (ISkillActive& skill : fight.Attacker().SkillsActive()) skill.rangeMin = 0;
    DynamicUnit &maiden = fight.Attacker(), &hero = fight.Victim();
    hero.SetBaseHealth(10000);
    // Gives the health the hero loses while the script runs, whatever the source.
    auto damageOf = [&](const char* doing) {
        float before = hero.Health();
        fight.Do(doing);
        return before - hero.Health();
    };
    SUBCASE("her one dash unlocks the charged strike") {
        CHECK(!fight.CanUse(1));
        CHECK(fight.Take("skill 2; event move; hit 0") == "push 34 0, 100 Physic Skill_2");
        CHECK(fight.CanUse(1));
        fight.Do("wait 21");
        // 21 s are more than the cooldown of 20, so it is not the cooldown that holds the dash
        // back: it can be used once.
        CHECK(!fight.CanUse(2));
    }
    SUBCASE("a normal hit spends the charge, a skill does not") {
        // The dash hits while the charge is up and does its plain 100. The charge is still there 2
        // s later, when the normal attack does 300, three times as much as damage_percent says,
        // and silences the hero. The next touch is back to 100.
        CHECK(damageOf("skill 1; skill 2; hit 0") == doctest::Approx(100));
        CHECK(damageOf("wait 2; attack; touch") == doctest::Approx(300));
        CHECK(hero.IsStatus(StatusType::Silent));
        CHECK(damageOf("touch") == doctest::Approx(100));
    }
    SUBCASE("the charge runs out") { CHECK(damageOf("skill 1; wait 5.1; attack; touch") == doctest::Approx(100)); }
    SUBCASE("a hit breaks the charge and halves its cooldown") {
        fight.Do("skill 1");
        fight.Strike(1);
        // The cooldown is 20, and the hit that breaks the charge leaves 10 of it.
        CHECK(maiden.GetSkillActiveID(1)->TimeRemain() == doctest::Approx(10));
        CHECK(damageOf("attack; touch") == doctest::Approx(100));
    }
    SUBCASE("her shield") {
        CHECK(!fight.CanUse(0));
        fight.SetHealthShare(0.69f);
        fight.Do("skill 1");
        // Low health is not enough while the charge is up. The strike that breaks the charge opens
        // the shield.
        CHECK(!fight.CanUse(0));
        fight.Strike(1);
        CHECK(fight.CanUse(0));
        fight.Do("skill 0; event skill_0; wait 21");
        CHECK(maiden.Shield() == maiden.MaxHealth());
        // The wait of 21 s outlasts the cooldown of 20. The shield is still whole after it, and
        // the skill remains closed.
        CHECK(!fight.CanUse(0));
    }
}

TEST_CASE("the gargoyle throws at a fixed angle when the hero is dead") {
    HeroFight fight("Enemy/1033_Gargoyle");
    // Setting the flag directly makes the hero count as dead without the consequences of a killing
    // blow, and his body stays where it was.
    fight.Victim().isDead = true;
    // The parts are 20 * sin 70 = 18.79 across and 20 * cos 70 = 6.84 down.
    CHECK(fight.Take("skill 2; event skill_2") == "shot GargoyleShard 18.79 -6.84");  // 20 m, 70 degrees from straight down
}

TEST_CASE("a staggered gargoyle below 40 % health takes its armoured form") {
    for (float health : {0.41f, 0.39f}) {
        HeroFight fight("Enemy/1033_Gargoyle", "time=2.5");
        fight.SetHealthShare(health);
        fight.Do("play get_hurt; event cancel_anim");
        // The gargoyle has to choose the form by itself, so its AI is allowed again once the
        // stagger has been cut short, and 0.2 s are left for the choice.
        fight.Attacker().SetCanAI(true);
        fight.Do("wait 0.2");
        // One comparison covers both runs: at 0.41 the form must not appear, at 0.39 it must.
        CHECK(fight.Attacker().IsAnimation(AnimationType::skill_1) == (health < 0.4f));
    }
}

TEST_CASE("the masked maiden rushes a target within five metres, and her normal attack may cause bleeding") {
    HeroFight fight("Enemy/1030_Masked_Maiden", "range_min=50");
    BaseEnemy& maiden = *fight.Attacker().Get<BaseEnemy>();
    // With a detection range of 10, both places of the hero lie well inside it, so the difference
    // between 5.1 and 4.9 comes from the rush alone.
    maiden.SetStat(StatType::DetectRange, 10);
    fight.Victim().SetPosition({5.1f, 0});
    CHECK(maiden.GetMoveType() != AnimationType::move_very_fast);
    fight.Victim().SetPosition({4.9f, 0});
    CHECK(maiden.GetMoveType() == AnimationType::move_very_fast);
    // As the bleeding comes by chance, 60 attacks make it very unlikely to be missed.
    for (int cut = 0; cut < 60; cut++) fight.Do("attack; touch");
    CHECK(DamagePerTick(fight, EffectType::Bleed) == doctest::Approx(20));
}
