/*
 * Outcome tables pin down what one scripted blow does, and longer scenarios follow a fire enemy
 * through burning, rebirth, shielding or death. HeroFight cases drive the attacker by hand through
 * steps separated by semicolons and compare the resulting text or damage. Duel cases let simulated
 * time pass until a condition holds or a limit in seconds runs out. Steps within a case build on
 * each other, since health, position and used-up skills carry over from one check to the next.
 */
#include "game/combat/GamePlayUtility.hpp"
#include "game/combat/units/UnitManager.hpp"
#include "game/enemies/fire/FireCaster.hpp"
#include "tests/support/Duel.hpp"
#include "tests/support/HeroFight.hpp"

TEST_CASE("the fire enemies' blows") {
    HeroFight::Check("Enemy/1037_Firehawk", {{"attack; hit 0", "100 Magic Melee"}, {"skill 0; hit 0", "100 Physic Skill_0"}});
    HeroFight::Check("Enemy/1043_Hellfire_Titanus",
                     {
                         {"attack; hit 1", "100 Physic ComboNormal may crit, knock KnockBack_Normal 30"},
                         {"skill 0; hit 0", "100 Physic Skill_0, knock KnockUp_Normal 70"},
                         {"skill 1; hit 0", ""},
                         {"play skill_1_1; hit 0", "100 Magic Skill_1, knock Knock_Curve_Normal 30 52"},
                         {"skill 2; event move; hit 0",
                          "push 40 0, 100 Physic Skill_0, knock Knock_Curve_Normal 30 52, effect FireBurst 0.6, play skill_2_1"},
                     });
    HeroFight::Check("Enemy/1042_Magmaw",
                     {{"skill 0; hit 0", "100 Physic Skill_0, knock KnockUp_Normal 70"},
                      {"skill 2; hit 0", "100 Physic Skill_2, knock KnockBack_Normal 30"}});
}

TEST_CASE("the casters' bolts may ignite, and fire hurts a burning hero more") {
    for (const char* caster : {"Enemy/1040_Fire_Monk", "Enemy/1041_Thorn_Soccerer"}) {
        HeroFight fight(caster);
        // The rate has to be raised before the attack, because the burn is asserted after a single
        // shot and a lower chance would make that check random.
        fight.Attacker().Get<FireCaster>()->rateBurn = 100;
        fight.Attacker().SetRange(9);
        CHECK(fight.Take("attack; event attack; shot").starts_with("shot FireBolt 9 0, 100 Magic Range may crit"));
        CHECK(fight.Victim().HasEffect(EffectType::Burn));
    }
    // The hero already burns when these blows land, so they do half as much again: the same
    // firehawk attack that gives 100 Magic Melee on an unburnt hero gives 150 here.
    for (auto [unit, doing, outcome] : {std::tuple("Enemy/1037_Firehawk", "attack; hit 0", "150 Magic Melee"),
                                        {"Enemy/1040_Fire_Monk", "skill 0; event skill_0; wait 1.1", "150 Magic Skill_0"}}) {
        HeroFight fight(unit, "time=1");
        fight.Victim().DoBurning(nullptr);
        // Searching the whole outcome lets other entries come before the blow, which can happen
        // during the scripted wait of 1.1 seconds.
        CHECK(fight.Take(doing).find(outcome) != std::string::npos);
    }
}

TEST_CASE("no burn starts on the titanus or the magmaw") {
    for (const char* unit : {"Enemy/1043_Hellfire_Titanus", "Enemy/1042_Magmaw"}) {
        HeroFight fight(unit);
        // Both ways to ignite a unit are tried, the direct call and the burn effect itself,
        // because blocking just one of them would still let the enemy burn.
        fight.Attacker().DoBurning(nullptr);
        GamePlayUtility::GetAndInitEffect("Effect/BurnEffect", {.victim = fight.Attacker(), .duration = 3, .damage = 1});
        CHECK(!fight.Attacker().HasEffect(EffectType::Burn));
    }
}

TEST_CASE("the firehawk dives through the hero, and survives its first death only") {
    Duel duel(UnitType::Firehawk);
    DynamicUnit& hawk = duel.Spawn(6);
    REQUIRE(duel.RunUntil([&] { return hawk.IsAnimation(AnimationType::skill_0); }, 10));
    // Both conditions must hold in the same tick: a hit has been counted, and the hawk is more
    // than 3 units to the left of the hero, so it has passed through him rather than stopped at
    // him.
    CHECK(duel.RunUntil([&] { return duel.hits > 0 && hawk.Position().x < duel.hero.Position().x - 3; }, 3));
    CHECK(duel.RunUntil([&] { return hawk.Position().y > 1; }, 2));
    duel.HitTo(hawk, 0);
    duel.Run(1);
    // This second deadly hit falls into the rebirth and must change nothing: the health stays at 1
    // and the hawk lies near the ground.
    duel.HitTo(hawk, 0);
    CHECK(hawk.Health() == 1);
    CHECK(hawk.Position().y < 0.2f);
    duel.Run(3.5);
    // The rebirth adds 40% of the maximum to the 1 health kept while lying down, so a maximum of
    // 1000 would give 401.
    CHECK(hawk.Health() == doctest::Approx(1 + 0.4f * hawk.MaxHealth()));
    CHECK(hawk.IsLayerUnit());
    duel.HitTo(hawk, 0);
    CHECK(hawk.isDead);
}

TEST_CASE("a firehawk whose AI starts the rebirth falls down first, and is reborn once") {
    Duel duel(UnitType::Firehawk);
    DynamicUnit& hawk = duel.Spawn(6);
    ISkillActive& rebirth = *hawk.GetSkillActiveID(1);
    hawk.SetCanAI(false);
    // Lifting the hawk first makes the fall observable, since the check below waits for a height
    // under 0.2.
    hawk.SetPosition(hawk.Position() + Vector2(0, 1.1f));
    hawk.SetHealth(2);
    CHECK(rebirth.IsUsable());
    hawk.StartSkill(rebirth, {});
    CHECK(duel.RunUntil([&] { return hawk.Position().y < 0.2f; }, 1));
    CHECK(duel.RunUntil([&] { return hawk.Position().y > 1; }, 6));
    // The health is the same 2 at which the skill was usable before, so a refusal now can only
    // come from the rebirth having been used.
    hawk.SetHealth(2);
    CHECK(!rebirth.IsUsable());
}

TEST_CASE("no entrance sends a firehawk upwards") {
    Duel duel(UnitType::Firehawk);
    // One spawn shows just one entrance, so twelve are made, and the velocity is read before any
    // tick can change it.
    for (int i = 0; i < 12; i++) {
        DynamicUnit* hawk = UnitManager::Instance()->SpawnUnit(TeamType::Enemy, UnitType::Firehawk, {20, 1.2f});
        CHECK(hawk->GetVelocity().y == 0);
    }
}

TEST_CASE("the titanus's shield absorbs for two seconds, and explodes once when it is full") {
    HeroFight fight("Enemy/1043_Hellfire_Titanus");
    fight.Do("skill 1");
    CHECK(fight.Strike(99) == 0);
    fight.Do("wait 2.1");
    CHECK(fight.Strike(99) == 99);
    fight.Do("skill 1");
    // The shield holds 100: this 99 is absorbed without setting it off, and the 1 that follows
    // fills it and starts the explosion animation.
    CHECK(fight.Strike(99) == 0);
    CHECK(fight.Attacker().IsAnimation(AnimationType::skill_1));
    CHECK(fight.Strike(1) == 0);
    CHECK(fight.Attacker().IsAnimation(AnimationType::skill_1_1));
    // The immunity after the explosion is bracketed: it still holds after 2.9 seconds and is gone
    // after 3.1.
    fight.Do("wait 2.9");
    CHECK(fight.Strike(50) == 0);
    CHECK(fight.Attacker().Immune());
    fight.Do("wait 0.2");
    CHECK(!fight.Attacker().Immune());
    CHECK(fight.Strike(50) == 50);
    CHECK(!fight.CanUse(1));
}

TEST_CASE("the magmaw spits forwards only, surfaces under the hero, and weakens him once in its poison") {
    HeroFight fight("Enemy/1042_Magmaw", "time=4");
    DynamicUnit& hero = fight.Victim();
    // The hero stands far to the left, yet the shot below keeps its positive 30, so the spit does
    // not turn towards him.
    hero.SetPosition({-40, 0});
    CHECK(fight.Take("play attack; event attack").starts_with("shot LavaBall 30 "));
    CHECK(fight.Take("shot").starts_with("100 Magic ComboNormal may crit"));
    fight.Do("skill 0; event hold_on; event skill");
    CHECK(fight.Attacker().Position().x == doctest::Approx(-40));
    CHECK(fight.Attacker().IsLayerDie());
    hero.SetPosition({-37, 0});
    hero.SetResistance(100);
    fight.Take("skill 1; event skill");
    CHECK(fight.Take("wait 0.6").starts_with("100 Magic Skill_2, 100 Magic Skill_2"));
    // Two poison blows have landed by now but the resistance fell only from 100 to 85; a loss with
    // each blow would leave less.
    CHECK(hero.Resistance() == doctest::Approx(85));
    fight.Attacker().CancelAllSkill();
    CHECK(fight.Take("wait 1").find("Skill_2") == std::string::npos);
}

TEST_CASE("an ally in the magmaw's poison does not hurt the hero outside it") {
    HeroFight fight("Enemy/1042_Magmaw", "time=4");
    fight.Victim().SetPosition({-10, 0});
    fight.field.Spawn(UnitType::Zedivi, TeamType::Ally, {3, 0});
    fight.Take("skill 1; event skill");
    CHECK(fight.Take("wait 1").find("Skill_2") == std::string::npos);
}

TEST_CASE("the dying magmaw explodes") {
    Duel duel(UnitType::Magmaw);
    DynamicUnit& magmaw = duel.Spawn(1.5f);
    // The handler captures nothing, so it can only reach a static. That outlives the test case and
    // is therefore set to zero before use.
    static float blast;
    blast = 0;
    // Only Skill_1 damage is summed, which keeps damage of other types out of the comparison with
    // 2.5 times the magmaw's damage.
    duel.hero.OnTakeDamage += [](const Hit& hit) { blast += hit.attackType == AttackType::Skill_1 ? hit.damage : 0; };
    float damage = magmaw.Damage();
    duel.HitTo(magmaw, 0);
    duel.Run(1.5);
    CHECK(blast == doctest::Approx(2.5f * damage));
    CHECK(duel.hero.HasEffect(EffectType::Burn));
}
