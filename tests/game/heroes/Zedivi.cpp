/*
 * Plays Zedivi, and some behaviour that heroes share, in simulated time, and then reads health,
 * position, animation and collision layer. The first two cases give Fight::Check scripts together
 * with the effects expected of them. Most of the others spawn units on a Battlefield, directly or
 * through two helpers: Duel adds an idle enemy within reach, and Stage presses the attack button
 * and records which animations follow. The case about keys needs a whole Battle, since it goes
 * through Input. The seconds passed to World::Run are part of what is checked, so a change in an
 * animation's length can break a case whose logic still holds.
 */
#include "engine/core/Templates.hpp"
#include "game/combat/units/CalculateUnitData.hpp"
#include "game/combat/units/UnitManager.hpp"
#include "game/heroes/base/HeroSkillSpecial.hpp"
#include "tests/support/Battle.hpp"
#include "tests/support/Fight.hpp"

TEST_CASE("Zedivi's strokes") {
    // In each row the left text is a script, with steps parted by semicolons, and the right text
    // lists the effects expected from it, in order. The push of 141.4 -141.4 in the last air
    // stroke is a speed of 200 aimed 45 degrees downwards, as 200 / 1.414 = 141.4.
    Fight::Check(
        "Hero/0000_Zedivi",
        {
            {"play attack; hit 0", "knock KnockBack_Normal 1, 100 Physic ComboNormal may crit, knock Hit"},
            {"play attack_3; hit 0", "knock KnockBack_Normal 1, 160 Physic ComboNormal may crit, knock Knock_Curve_Normal 24 52"},
            {"play attack_1; hit 0", "knock KnockBack_Normal 1, 100 Physic ComboNormal may crit, knock Hit"},
            {"play attack_2; hit 0", "knock KnockBack_Normal 1, 100 Physic ComboNormal may crit, knock Hit"},
            {"play attack_2; event move_combo", "push 3.2 0"},
            {"play attack_2; event move_combo_back", "push -3.2 0"},
            {"air; play attack; hit 0", "knock KnockBack_Normal 1, 100 Physic ComboAir may crit, knock KnockUp_Normal 30"},
            {"air; play air_attack_1; event bounce; hit 0",
             "move 0 0.4 at 0.9, 100 Physic ComboAir may crit, knock KnockUp_Normal 30"},
            {"air; play air_attack_2; hit 0", "100 Physic ComboAir may crit, knock KnockUp_Normal 30"},
            {"event air_attack_3", "move 0 0.4 at 0.9"},
            {"air; play dash_air_attack; event bounce; hit 0", "120 Physic ComboNormal may crit, knock KnockBack_Normal 30"},
            {"play attack_charge; event move_charge_back", "push -4 0"},
            {"air; play air_attack; hit 0", "100 Physic ComboAir may crit, knock KnockUp_Normal 30"},
            {"air; play air_attack_3; hit 0", "knock KnockUp_Normal 30"},
            {"air; play air_attack_3; hit 1", "160 Physic ComboAir may crit, knock KnockDown 10, pushed 141.4 -141.4"},
            {"play dash_attack; hit 0", "120 Physic ComboNormal may crit, knock KnockBack_Normal 30"},
            {"play attack_charge; event move_charge; hit 0",
             "push 38 0, 240 Physic ComboNormal may crit, knock Knock_Curve_Normal 32 46"},
            {"air; play air_attack_charge; hit 0", "200 Physic ComboNormal may crit, knock KnockUp_Normal 45"},
        });
}

TEST_CASE("Zedivi's skills") {
    // Some numbers are shares or components. 11.11 is a ninth of 100 and 66.67 a third of 200, the
    // two totals that the case about the chained skill measures. The sword's 10.61 -10.61 is a
    // speed of 15 at 45 degrees downwards, and the star's 5.66 -5.66 is a speed of 8 in the same
    // direction.
    Fight::Check(
        "Hero/0000_Zedivi",
        {
            {"skill 0; hit 0; event skill_0_jump; hit 1",
             "move 3 0 at 11, knock KnockBack_Normal 50, move 0 2 at 11, 100 Physic Skill_0, knock KnockUp_Normal 62"},
            {"skill 1; hit 0; hit 1; hit 2", "50 Physic Skill_1, knock Hit, 50 Physic Skill_1, knock KnockDown 10"},
            {"skill 2; hit 0; wait 1.1; hit 0; wait 1; hit 0",
             "move 4.2 0 at 14, 100 Physic Skill_2, knock Hit, move -4.2 0 at 14, 100 Physic Skill_2, knock Hit, move 3.1 0 at "
             "14, 100 Physic Skill_2, knock KnockUp_Normal 50"},
            {"air; skill 1; event bounce; hit 0", "50 Physic Skill_1, knock Hit"},
            {"air; skill 3; event bounce", "move 0 1 at 1.43"},
            {"air; skill 4; event bounce", "move 0 1 at 1.43"},
            {"air; skill 0", "move 0 -20 at 50"},
            {"range=4; skill 3; hit 0; event skill_3; hit 1",
             "11.11 Physic Skill_3, knock Hit, shot ZediviWave 4 0, 66.67 Physic Skill_3, knock KnockUp_Normal 48"},
            {"skill 4; wait 0.4; event skill_4_throwsword; wait 0.9; hit 0; hit 2",
             "move 0 2.5 at 13, shot ZediviSword 10.61 -10.61, 200 Physic Skill_2, knock KnockUp_Normal 40, effect "
             "ZediviSwordBlast 2, 100 Physic Skill_4, knock Hit, 100 Physic Skill_4, pushed 12 50"},
            {"skill 5; hit 0; hit 1; hit 2", "100 Physic Skill_2, knock Hit, 200 Physic Skill_2, knock Knock_Curve_Normal 25 50"},
            {"skill 6; event skill_6_jump; hit 0; hit 3; event skill_6_final; wait 0.2",
             "move 0 2.4 at 13, 100 Physic Skill_2, knock KnockUp_Normal 72, 100 Physic Skill_2, knock KnockUp_Normal 44, shot "
             "ZediviStar 5.66 -5.66, 200 Physic Skill_2, knock Knock_Curve_Normal 25 30, effect ZediviStarFall 2"},
            {"skill 7; hit 0", "9.09 Physic Skill_2, knock Hit"},
        });
}

namespace {
// Zedivi, and an enemy in his reach that does nothing.
struct Duel : Battlefield {
    // The Battlefield base is built before these members, so their initialisers can already call
    // Spawn. They run in order of declaration: first the hero, then the foe.
    DynamicUnit& hero = Spawn(UnitType::Zedivi, TeamType::Ally, {0, 0.1f});
    DynamicUnit& foe = Spawn(UnitType::Goblin, TeamType::Enemy, {1.2f, 0.1f});

    // The two seconds let both units finish appearing, so that a test can act at once.
    Duel() {
        foe.SetCanAI(false);
        World::Run(2);
    }
};
}  // namespace

// The first half measures a skill that goes on into a second part: if the wave did not follow the
// wheel, the loss would be 100 instead of 300. The second half checks that a landing in the middle
// of a skill does not leave the hero stuck in its animation.
TEST_CASE("a chained skill lands all its strokes") {
    Duel duel;
    DynamicUnit &hero = duel.hero, &foe = duel.foe;
    float before = foe.Health();
    hero.PlaySkill(*hero.GetSkillActiveID(3), {});
    World::Run(3);
    // Epsilon is relative, so about 3 points either way pass. That is less than one hit of the
    // wheel, so a lost or doubled hit shows.
    CHECK(before - foe.Health() == doctest::Approx(100 + 200).epsilon(0.01));  // 100 by the wheel, 200 by the wave after it

    hero.DoJump();
    World::Run(0.05);
    hero.PlaySkill(*hero.GetSkillActiveID(1), {});  // Zedivi lands before the skill ends
    World::Run(1.2);
    CHECK(NameOf(hero.AnimationTypeCurrent()) == "idle");
}

TEST_CASE("Zedivi's rush ends at an enemy whom it cannot push away") {
    for (bool isRooted : {false, true}) {
        CAPTURE(isRooted);
        Duel duel;
        // Each pass leaves one reason why the foe stays put. In the first he cannot be knocked at
        // all; in the second he could be, but is rooted.
        duel.foe.canKnockout = isRooted;
        duel.foe.SetStatus(StatusType::Rooted, isRooted);
        duel.hero.PlaySkill(*duel.hero.GetSkillActiveID(0), {});
        World::Run(2);
        // The rush is a move of 3, and the foe stands at about 1.2. A hero who did not stop at him
        // would end on his far side.
        CHECK(duel.hero.Position().x < duel.foe.Position().x);
    }
}

TEST_CASE("where Zedivi's thrown sword has struck he lands three strokes") {
    for (float height : {0.1f, 5.f}) {  // 5: the height of a double jump
        CAPTURE(height);
        Duel duel;
        // The sword flies down at 45 degrees, so it goes as far forwards as it falls, and a higher
        // throw needs a foe further away. Height 0.1 gives max(3, 0.6) = 3, and height 5 gives
        // 5.5.
        duel.foe.SetPosition({std::max(3.f, height + 0.5f), 0.1f});
        duel.hero.SetPosition({0, height});
        duel.hero.SetBaseStat(StatType::AttackSpeed, 6);  // with slow attacks, the skill's hit box would stay open
        duel.hero.SetAttackSpeed(6);
        World::Tick();
        float before = duel.foe.Health();
        duel.hero.PlaySkill(*duel.hero.GetSkillActiveID(4), {});
        World::Run(2);
        // The total is 500 and the tolerance about 5, so one stroke of 100 too few or too many
        // fails the check.
        CHECK(before - duel.foe.Health() == doctest::Approx(200 + 3 * 100).epsilon(0.01));  // 200 by the explosion of the sword
    }
}

TEST_CASE("Zedivi's leaping skills keep him in the air until their last stroke") {
    // Each pair is a skill and a moment shortly before its last stroke. The skills lift him by 2.5
    // and 2.4, so a height above 2 means that he has hardly sunk. The later checks make sure that
    // he does come down and can be steered again.
    for (auto [id, time] : {std::pair(4, 0.85), {6, 1.15}}) {
        CAPTURE(id);
        Duel duel;
        duel.hero.PlaySkill(*duel.hero.GetSkillActiveID(id), {});
        World::Run(time);
        CHECK(duel.hero.Position().y > 2);
        World::Run(2.5);
        CHECK(duel.hero.isGrounded);
        CHECK(duel.hero.CanMove());
    }
}

TEST_CASE("whom his heavy stroke throws flies first, and lies then") {
    Duel duel;
    // Sets the last stroke of the combo directly, without the three before it, so the foe has not
    // been moved by earlier hits. The poses are read 0.55 and 1.25 seconds after its start.
    duel.hero.SetAnimation(AnimationType::attack_3);
    World::Run(0.55);
    CHECK(NameOf(duel.foe.AnimationTypeCurrent()) == "knock_flying");
    World::Run(0.7);
    CHECK(NameOf(duel.foe.AnimationTypeCurrent()) == "knock_landing");
}

namespace {
// Presses Zedivi's buttons, and records his animations.
struct Stage : Battlefield {
    BaseHero& hero = *Spawn(UnitType::Zedivi, TeamType::Ally, {0, 0.1f}).Get<BaseHero>();
    // Names of animations in the order in which they began, parted by spaces. Note adds to it, and
    // After hands it out and empties it.
    std::string played;

    // After is called here for its side effect too: it drops what was recorded while the hero
    // appeared, so a test begins with an empty record.
    explicit Stage(float attackSpeed = 6) {
        SetAttackSpeed(attackSpeed);
        After(2);
    }
    // Sets the base stat and the value in use together, so that the two agree.
    void SetAttackSpeed(float value) {
        hero.SetBaseStat(StatType::AttackSpeed, value);
        hero.SetAttackSpeed(value);
    }
    // Compares the animation before and after each tick. Time that passes through World::Run
    // instead leaves no trace in the record, and of two changes within one tick only the later is
    // seen.
    void Run(double seconds) {
        for (double end = Clock::now + seconds; Clock::now < end;) {
            AnimationType before = hero.AnimationTypeCurrent();
            World::Tick();
            Note(before);
        }
    }
    // Notes a change of type only, so an animation that starts over from itself adds nothing.
    void Note(AnimationType before) {
        if (hero.AnimationTypeCurrent() != before) played += (played.empty() ? "" : " ") + NameOf(hero.AnimationTypeCurrent());
    }
    // DoHoldAttack can change the animation at once, before any tick. Without the Note here, Run
    // would take the new animation for the old one and miss the stroke. The button then counts as
    // held until OnControlAttackUp.
    void Press() {
        AnimationType before = hero.AnimationTypeCurrent();
        hero.DoHoldAttack();
        Note(before);
        hero.OnControlAttackDown();
    }
    // A tap takes 0.1 seconds, half of it with the button down, which is too short to charge. Four
    // taps thus take 0.4 seconds.
    void Tap(int times) {
        for (int tap = 0; tap < times; tap++) {
            Press();
            Run(0.05);
            hero.OnControlAttackUp();
            Run(0.05);
        }
    }
    // Returns what has been recorded since the last call, including what came before these
    // seconds, and starts a new record.
    std::string After(double seconds) {
        Run(seconds);
        return std::exchange(played, "");
    }
};
}  // namespace

TEST_CASE("the attack button: taps make a combo, a long press charges, and all of it goes on from dashes and jumps") {
    Stage stage;
    stage.Tap(1);
    CHECK(stage.After(1) == "attack idle");
    stage.Tap(4);
    CHECK(stage.After(2) == "attack attack_1 attack_2 attack_3 idle");
    // A beat lasts 0.1 + 0.45 = 0.55 seconds. Four of them go through the whole combo at a slow
    // pace, and After throws their record away, so that the check below sees the fifth tap alone.
    for (int beat = 0; beat < 4; beat++) {
        stage.Tap(1);
        stage.After(0.45);
    }
    stage.Tap(1);  // the new combo starts from the first stroke
    CHECK(stage.After(1) == "attack idle");
    // The button stays down during the two seconds, which is what makes the charge. It has to be
    // released after the check, or the next tap would begin with a button already held.
    stage.Press();
    CHECK(stage.After(2) == "attack attack_charge idle");
    stage.hero.OnControlAttackUp();

    stage.Tap(1);
    CHECK(!stage.hero.DoJump());  // not yet: Zedivi will jump as soon as the stroke can be interrupted
    CHECK(stage.After(2) == "attack jump_start jump_middle jump_end idle");
    // DoDash is called outside Note, so the dash itself is missing from the expected text. The
    // same holds for jump_start after the direct calls of DoJump below.
    stage.hero.DoDash();
    stage.Tap(1);
    CHECK(stage.After(2) == "dash_attack dash_end idle");  // the stroke ends with the dash

    stage.hero.DoJump();
    stage.Run(0.2);
    stage.Tap(5);  // Zedivi can make only one combo in each jump
    CHECK(stage.After(2) == "air_attack air_attack_1 air_attack_2 air_attack_3 jump_end idle");
    stage.hero.DoJump();
    stage.Run(0.2);
    stage.Press();
    CHECK(stage.After(2) == "air_attack air_attack_charge idle");
    stage.hero.OnControlAttackUp();
    // Here jump_start does appear in the record: the jump has to wait for the stroke on the
    // ground, and so begins inside Run.
    stage.Tap(1);
    stage.hero.DoJump();
    stage.Run(0.2);
    stage.Tap(5);  // the combo in the air is complete, though a stroke on the ground came before it
    CHECK(stage.After(2) == "attack jump_start air_attack air_attack_1 air_attack_2 air_attack_3 jump_end idle");
}

TEST_CASE("a combo neither chains nor charges before the attack speed allows it") {
    Stage stage(2);  // strokes last half a second, and can be interrupted after a fifth of a second
    // The second tap comes 0.1 seconds after the first, before the 0.2 seconds from which the
    // stroke can be interrupted, so it must not chain.
    stage.Tap(2);
    CHECK(stage.After(2) == "attack idle");
    stage.Press();
    CHECK(stage.After(2) == "attack idle");
}

TEST_CASE("buttons pressed a moment too early are obeyed") {
    Battle battle({.stage = 1});
    battle->SetCanPlayEnemy(false);
    DynamicUnit& hero = *battle->player;
    // Dispatch follows each change of the key, so that the game hears both the press and the
    // release. The key is down for 0.02 seconds, and the given time runs after that.
    auto press = [](Key key, double seconds) {
        Battle::Hold(key, true);
        Input::Dispatch();
        World::Run(0.02);
        Battle::Hold(key, false);
        Input::Dispatch();
        World::Run(seconds);
    };
    for (auto [key, deed] : {std::pair(Key::Attack, AnimationType::attack),
                             {Key::Jump, AnimationType::jump_start},
                             {Key::Dash, AnimationType::dash}}) {
        // The key comes 0.08 seconds into the hurt animation, and the hero must be doing the deed
        // 0.12 seconds later. So the press has to be remembered until he is free again.
        hero.SetAnimation(AnimationType::get_hurt);
        World::Run(0.08);
        press(key, 0.1);
        CHECK(NameOf(hero.AnimationTypeCurrent()) == NameOf(deed));
        World::Run(2);
    }
    // The opposite case: 0.62 seconds after the press the stroke still runs, and the press must
    // not have cut it short.
    hero.SetAnimation(AnimationType::attack_3);
    press(Key::Attack, 0.6);  // far too early for the next stroke of the combo
    CHECK(hero.IsAnimation(AnimationType::attack_3));
    World::Run(3);
    for (auto [key, charges] : {std::pair(Key::SingleAttack, false), {Key::Attack, true}}) {
        hero.SetAnimation(AnimationType::attack_3);
        Battle::Hold(key, true);
        Input::Dispatch();
        World::Run(0.9);
        CHECK(hero.IsAnimation(AnimationType::attack_charge) == charges);  // of the two keys, only Attack charges when held
        Battle::Hold(key, false);
        World::Run(3);
    }
}

TEST_CASE("Zedivi's passives") {
    Battlefield field;
    // The values are set before the hero is spawned, so that he starts with them. A rate of 0
    // keeps the passive that pierces armour out of this case.
    for (auto [key, value] : std::initializer_list<std::pair<const char*, float>>{{"stack", 2},
                                                                                  {"damage", 10},
                                                                                  {"max_damage", 15},
                                                                                  {"health", 50},
                                                                                  {"cooldown", 60},
                                                                                  {"health_percent", 0.3f},
                                                                                  {"time", 2},
                                                                                  {"rate", 0}})
        field.SetValue(UnitType::Zedivi, key, value);
    BaseHero& hero = *field.Spawn(UnitType::Zedivi, TeamType::Ally, {0, 0.1f}).Get<BaseHero>();
    DynamicUnit& foe = field.Spawn(UnitType::Goblin, TeamType::Enemy, {3, 0.1f});
    foe.SetCanAI(false);
    World::Run(2);

    float damage = hero.Damage();
    std::string damages;
    // Two hits make one step of 10. The second hit gives 10, and the fourth would give 20 but is
    // held at the maximum of 15, hence 0 10 10 15 15.
    for (int hit = 0; hit < 5; hit++) {
        foe.TakeDamage({1, DamageType::Pure, AttackType::ComboNormal, hero});
        damages += fmt::format("{} ", hero.Damage() - damage);
    }
    CHECK(damages == "0 10 10 15 15 ");
    // The silent pass has to come first, while the bonus of 15 is still there to be kept. In the
    // second pass the same 3.1 seconds end it.
    for (bool isSilent : {true, false}) {  // during a silence, the bonus neither grows nor ends
        hero.SetStatus(StatusType::Silent, isSilent);
        foe.TakeDamage({1, DamageType::Pure, AttackType::ComboNormal, hero});
        World::Run(3.1);
        CHECK(hero.Damage() == damage + (isSilent ? 15 : 0));
    }

    hero.SetHealth(100);
    // One point more than the foe's health kills him, and the kill heals the hero by 50.
    foe.TakeDamage({foe.Health() + 1, DamageType::Pure, AttackType::Burn, hero});
    CHECK(hero.Health() == 150);

    float crit = hero.CritDamagePercent();
    hero.TakeDamage({1e9f, DamageType::Pure, AttackType::Melee, nullptr});  // a deadly hit does not trigger his last stand
    hero.DoRevive();
    World::Run(2);
    hero.SetHealth(100);
    // A hit of 1 that leaves him at low health starts the last stand. That it still works shows
    // that the deadly hit above has not used it up. It lasts 2 seconds, so after 2.1 his damage,
    // critical damage and knockouts must be as before.
    hero.TakeDamage({1, DamageType::Pure, AttackType::Melee, nullptr});
    CHECK(hero.Damage() > damage);
    CHECK(!hero.CanKnockout());
    World::Run(2.1);
    CHECK(hero.Damage() == damage);
    CHECK(hero.CritDamagePercent() == doctest::Approx(crit));
    CHECK(hero.CanKnockout());
}

TEST_CASE("some of Zedivi's strokes go through armour, up to the first that is critical") {
    Battlefield field;
    field.SetValue(UnitType::Zedivi, "rate", 1);
    field.SetValue(UnitType::Zedivi, "armor_penetration_percent", 0.4f);
    DynamicUnit& hero = field.Spawn(UnitType::Zedivi, TeamType::Ally, {0, 0.1f});
    DynamicUnit& foe = field.Spawn(UnitType::Goblin, TeamType::Enemy, {1.2f, 0.1f});
    foe.SetCanAI(false);
    foe.SetArmor(100);
    World::Run(2);
    // Sets the chance of a critical hit, lets the hero make one stroke, and returns the health
    // that it cost the foe.
    auto strike = [&](float critRate) {
        hero.SetCritRate(critRate);
        float before = foe.Health();
        hero.DoHoldAttack();
        World::Run(1);
        return before - foe.Health();
    };
    // Armour of 100 divides damage by 1 + 100 / 100 = 2. With 40 percent of it pierced, 60 remain
    // and the divisor is 1.6: 62.5 instead of 50. The critical stroke is expected to meet the full
    // armour.
    CHECK(strike(0) == doctest::Approx(100 / 1.6f).epsilon(0.01));
    CHECK(strike(0) == doctest::Approx(100 / 1.6f).epsilon(0.01));
    CHECK(strike(1) == doctest::Approx(100 / 2.f).epsilon(0.01));
    CHECK(hero.ArmorPenetrationPercent() == 0);

    // The end of a stroke must take back no more than its start gave. Here the stats are rebuilt
    // in between, which drops the bonus, so OnEndAttack has to leave the new 0.1 alone.
    hero.OnBeginSingleAttack(hero, &foe);
    hero.SetData(hero.unitData);  // calculates the stats anew during a stroke, as a soul stone can do in survival
    hero.RefreshStat();
    hero.SetArmorPenetrationPercent(0.1f);
    hero.OnEndAttack(hero, &foe);
    CHECK(hero.ArmorPenetrationPercent() == 0.1f);
}

TEST_CASE("a passive's chance of one percent fires one time in a hundred") {
    Battlefield field;
    field.SetValue(UnitType::Zedivi, "rate", 0.01f);
    field.SetValue(UnitType::Zedivi, "armor_penetration_percent", 0.4f);
    DynamicUnit& hero = field.Spawn(UnitType::Zedivi, TeamType::Ally, {0, 0.1f});
    Random::Seed(1);
    int fired = 0;
    // Begin and end are called in pairs, so that the bonus of one swing is gone before the next is
    // counted. Of 10000 swings about 100 should fire, with a standard deviation near 10, so the
    // bounds of 70 and 130 lie three deviations away. The seed makes the outcome repeatable.
    for (int swing = 0; swing < 10000; swing++) {
        hero.OnBeginSingleAttack(hero, nullptr);
        fired += hero.ArmorPenetrationPercent() > 0;
        hero.OnEndAttack(hero, nullptr);
    }
    CHECK(fired > 70);
    CHECK(fired < 130);
}

TEST_CASE("the finisher goes to the boss and strikes him") {
    Battlefield field;
    BaseHero& hero = *field.Spawn(UnitType::Zedivi, TeamType::Ally, {0, 0.1f}).Get<BaseHero>();
    DynamicUnit& boss = field.Spawn(UnitType::GoblinKing, TeamType::Enemy, {-8, 0.1f});
    boss.SetCanAI(false);
    World::Run(2);
    // The finisher is started during a stroke, so it also has to break off an attack already under
    // way.
    hero.DoHoldAttack();
    float before = boss.Health();
    hero.GetSkillActiveID(HeroSkillSpecial::skillId)->Get<HeroSkillSpecial>()->victim = boss;
    hero.PlaySkillSpecial(HeroSkillSpecial::skillId, {});
    World::Run(3.5);
    // He comes from the right and ends 2 to the right of the boss's head. With the head at -8 that
    // would be -6, where the relative tolerance allows about 0.7.
    CHECK(hero.Position().x == doctest::Approx(boss.HeadPosition().x + 2).epsilon(0.1));
    CHECK(boss.Health() < before - 100);
    CHECK(hero.IsAnimation(AnimationType::idle));
}

TEST_CASE("the finisher strikes the first boss of the list, and the next one when he has fallen") {
    Battlefield field;
    BaseHero& hero = *field.Spawn(UnitType::Davadezu, TeamType::Ally, {0, 0.1f}).Get<BaseHero>();
    // The boss expected second is both nearer and spawned earlier, so neither distance nor order
    // of spawning can explain the expected choice.
    DynamicUnit& second = field.Spawn(UnitType::Devazave, TeamType::Enemy, {2, 0.1f});
    DynamicUnit& first = field.Spawn(UnitType::Darirav_The_Vicious_Imperator, TeamType::Enemy, {8, 0.1f});
    first.SetCanAI(false);
    second.SetCanAI(false);
    World::Run(2);
    // Uses the finisher without naming a victim, and tells which of the two bosses has lost
    // health.
    auto struck = [&] {
        float before = first.Health(), other = second.Health();
        hero.PlaySkillSpecial(HeroSkillSpecial::skillId, {});
        World::Run(3);
        return std::pair(first.Health() < before, second.Health() < other);
    };
    CHECK(struck() == std::pair(true, false));
    first.TakeDamage({1e9f, DamageType::Pure, AttackType::Melee, hero});
    CHECK(struck() == std::pair(false, true));
}

TEST_CASE("a hero outside a battle initialises himself") {
    Battlefield field;
    // Copies the hero's template and gives him his data by hand, without Spawn. He must then start
    // his entrance and get his health by himself.
    BaseHero& hero = *Templates::Copy(*Templates::Load(UnitManager::GetPath(UnitType::Zedivi))).Get<BaseHero>();
    hero.SetData(std::make_shared<CalculateUnitData>(field.NumbersOf(UnitType::Zedivi), 0));
    World::Run(0.1);
    CHECK(hero.IsAnimation(AnimationType::appear));
    CHECK(hero.Health() > 0);
}

TEST_CASE("nothing hits a hero who dashes out of the end of a skill") {
    Stage stage;
    BaseHero& hero = stage.hero;
    hero.StartSkill(*hero.GetSkillActiveID(1), {});
    while (!hero.cancelAnim) World::Tick();
    hero.DoDash();
    // Without a dash the loop below would check nothing, so the case stops here if none has begun.
    // During the dash the end of the skill must not put the hero back on the Unit layer.
    REQUIRE(hero.isDashing);
    for (; hero.isDashing; World::Tick()) CHECK(hero.GetLayer() == LayerConstants::Die);
    CHECK(hero.GetLayer() == LayerConstants::Unit);
}

TEST_CASE("a hero who has just come in gets no control back from whoever has caught him") {
    Stage stage;
    BaseHero& hero = stage.hero;
    DynamicUnit& foe = stage.Spawn(UnitType::Goblin, TeamType::Enemy, {1, 0.1f});
    // Three ways of being caught: held, knocked up and stunned. The pose is read after the grip,
    // and SupportRevive must change neither it nor the loss of control. The five seconds at the
    // end let a grip wear off before the next.
    for (int grip = 0; grip < 3; grip++) {
        CAPTURE(grip);
        if (grip == 0) hero.SetIsHolding(true);
        if (grip == 1) hero.DoKnockByType(foe, KnockoutType::KnockUp_Normal);
        if (grip == 2) hero.DoStun(1, &foe);
        AnimationType pose = hero.AnimationTypeCurrent();
        hero.SupportRevive();
        CHECK(NameOf(hero.AnimationTypeCurrent()) == NameOf(pose));
        CHECK(!hero.CanMove());
        hero.SetIsHolding(false);
        stage.After(5);
    }
}

TEST_CASE("a dash that cuts off a jump, and a grab that cuts off a dash, leave nothing behind") {
    Stage stage;
    BaseHero& hero = stage.hero;
    hero.DoJump();
    World::Run(0.03);
    hero.DoDash();
    stage.After(2);
    // If the dash had left the first jump counted, this one would be taken for the second and
    // would not begin with jump_start.
    hero.DoJump();
    CHECK(hero.IsAnimation(AnimationType::jump_start));  // the first jump, not the double jump
    stage.After(6);

    for (AnimationType pose : {AnimationType::knock_flying, AnimationType::stun}) {
        hero.DoDash();
        REQUIRE(hero.isDashing);
        // The hold ends by itself after 1 second, so he is tested at 0.9 and 1.1. The dash had
        // moved him to another layer, and the grab that cuts it off must still bring him back to
        // Unit.
        hero.SetIsHolding(true, {.timeAuto = 1, .animationType = pose});
        World::Run(0.9);
        CHECK(!hero.CanMove());
        World::Run(0.2);
        CHECK(hero.CanMove());
        CHECK(hero.GetLayer() == LayerConstants::Unit);
        stage.After(4);
    }
}

TEST_CASE("what blows do to a hero") {
    Stage stage;
    BaseHero& hero = stage.hero;
    DynamicUnit& foe = stage.Spawn(UnitType::Goblin, TeamType::Enemy, {1, 0.1f});
    foe.SetCanAI(false);
    stage.After(1);

    hero.DoJump();
    stage.After(0.2);
    hero.DoKnockByType(foe, KnockoutType::Hit);  // a plain hit does not stagger Zedivi in the air
    CHECK(!hero.isKnocking);
    // The knock takes effect outside Note, so the record begins with the landing.
    hero.DoKnockByType(foe, KnockoutType::Knock_Curve_Normal);
    CHECK(stage.After(3) == "knock_landing sleep stand_up idle");
    CHECK(hero.CanMove());

    hero.DoDash();
    stage.Run(0.1);
    hero.DoKnockByType(foe, KnockoutType::KnockUp_Normal);
    stage.After(3);
    CHECK(hero.GetLayer() == LayerConstants::Unit);
    CHECK(hero.CanMove());

    hero.jumpCount = 2;  // as after a skill that counts as a jump, but was ended by a hit before he left the ground
    CHECK(hero.DoJump());
    CHECK(stage.After(2) == "jump_middle jump_end idle");

    hero.DoDead({});
    stage.After(2);
    // Init brings the dead hero back for another life. The attack speed is set again after it, and
    // two taps must chain as they did before his death.
    hero.Init();
    stage.SetAttackSpeed(6);
    stage.After(2);
    stage.Tap(2);
    CHECK(stage.After(1) == "attack attack_1 idle");
}
