/*
 * Checks a hero's strokes, skills, passives and finisher, along with switching heroes, the number
 * of hit sounds and the breaking of barricades. The strokes and skills are tables of text steps
 * and outcomes. Passives run on a Battlefield whose values are set before the hero is spawned, and
 * are measured through cooldown, resistance and health. The switch needs a full battle with key
 * input, and the sounds are judged from rendered samples. Content folders are shared by the whole
 * program, so the sound case puts them back at its end.
 */
#include <regex>

#include "engine/core/Content.hpp"
#include "engine/core/Random.hpp"
#include "engine/sound/Mixer.hpp"
#include "engine/sound/Sound.hpp"
#include "game/combat/GamePlayUtility.hpp"
#include "game/combat/skills/ISkillActive.hpp"
#include "game/heroes/base/HeroSkillSpecial.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/records/items/UnitRoamingData.hpp"
#include "game/ui/PanelLoading.hpp"
#include "tests/support/Battle.hpp"
#include "tests/support/Fight.hpp"

TEST_CASE("Davadezu's strokes") {
    // Most strokes hurt through what an event shoots, not through the body: "play attack; hit 0"
    // gives nothing. In the dash it is the other way round, as the attack event shoots nothing and
    // hit 0 deals the damage. The five blows of 32 after attack_3 add up to 160.
    Fight::Check(
        "Hero/0001_Davadezu",
        {
            {"event attack; shot", "shot DavadezuShot 5 0, 100 Magic ComboNormal may crit, knock Hit, effect DavadezuHit 2"},
            {"event attack_1; shot", "shot DavadezuShot 5 0, 100 Magic ComboNormal may crit, knock Hit, effect DavadezuHit 2"},
            {"event attack_2; shot", "shot DavadezuShot 5 0, 100 Magic ComboNormal may crit, knock Hit, effect DavadezuHit 2"},
            {"air; event air_attack_1; shot",
             "shot DavadezuShot 5 0, 100 Magic ComboAir may crit, knock KnockUp_Normal 46, effect DavadezuHit 2"},
            {"air; play dash_air_attack; hit 0", "120 Magic ComboNormal may crit, knock KnockBack_Normal 30"},
            {"play attack; hit 0", ""},
            {"play dash_attack; event attack; hit 0", "120 Magic ComboNormal may crit, knock KnockBack_Normal 30"},
            {"event attack_3; wait 1",  // each hit has a fifth of the damage; only the first knocks back
             "move -1 0 at 2, shot Box, 32 Magic ComboNormal may crit, knock Knock_Curve_Normal 30 46, 32 Magic "
             "ComboNormal may crit, 32 Magic ComboNormal may crit, 32 Magic ComboNormal may crit, 32 Magic ComboNormal "
             "may crit"},
            {"air; event air_attack; shot",
             "shot DavadezuShot 5 0, 100 Magic ComboAir may crit, knock KnockUp_Normal 46, effect DavadezuHit 2"},
            {"air; event air_attack_2; shot", "shot Box, 32 Magic ComboAir may crit, knock KnockDown 10"},
            {"play attack_charge; hit 0", "240 Magic ComboNormal may crit, knock Knock_Curve_Normal 32 46"},
            {"air; play air_attack_charge; hit 0", "200 Magic ComboNormal may crit, knock KnockUp_Normal 45"},
        });
}

TEST_CASE("Davadezu's skills") {
    // State carried from one event to the next matters here. The first skill_0 event sends its
    // arrow to 30, later ones to -30. The waves of skill 4 differ in direction but not in speed,
    // about 21.2 each; the fourth is the last wave, and a fifth event begins again with the first
    // direction. In skill 7 the phase decides the throw: hit 0 lifts by 45 at first but by 25
    // after phase2, even with skill 7 played again in between.
    Fight::Check("Hero/0001_Davadezu",
                 {
                     {"skill 0; event skill_0; shot; wait 0.1; event skill_0; event skill_0",
                      "shot DavadezuArrow 30 0, shot Sphere, 100 Magic Skill_0, knock "
                      "Knock_Curve_Normal 18 44, effect DavadezuBurst 2, "
                      "shot DavadezuArrow -30 0, shot DavadezuArrow -30 0"},
                     {"air; skill 0; event skill_0; event skill_0; wait 1.7",
                      "shot DavadezuArrow 30 0, shot DavadezuArrow -30 0, effect DavadezuBurst 2, effect DavadezuBurst 2"},
                     {"skill 1; event slide_back; event skill_1; wait 0.3",
                      "move -1.4 0 at 4, shot DavadezuBlast 15 0, 100 Magic Skill_1, knock KnockBack_Normal 40, effect "
                      "DavadezuBlastHit 2"},
                     {"skill 2; event skill_2; shot",
                      "effect DavadezuMuzzle 2, shot DavadezuPage 100 0, 100 Magic Skill_2, knock KnockBack_Normal 16, effect "
                      "DavadezuHit 2"},
                     {"air; skill 0; event bounce", "move 0 1 at 1.43"},
                     {"skill 2; event slide_back", "move -1 0 at 1.2"},
                     {"skill 4; event move_back", "move -1 0 at 5"},
                     {"skill 7; event skill_7_phase2; skill 7; hit 0", "100 Magic Skill_7, knock KnockUp_Normal 25"},
                     {"skill 3; hit 0", "100 Magic Skill_2, knock KnockUp_Normal 42"},
                     {"skill 4; event skill_4; event skill_4; event skill_4; event skill_4; event skill_4",
                      "shot DavadezuWave 12.17 -17.38, shot DavadezuWave 16.94 -12.77, shot DavadezuWave 19.23 -8.97, shot "
                      "DavadezuLastWave 16.49 -13.35, shot DavadezuWave 12.17 -17.38"},
                     {"skill 5; hit 0", "100 Magic Skill_4, knock Hit"},
                     {"skill 6; event skill_6; shot; wait 0.05",
                      "effect DavadezuMuzzle 2, shot DavadezuRain -0.7 -19.99, effect DavadezuRainHit 2, shot Sphere"},
                     {"skill 7; hit 0; event skill_7_phase1; hit 0; event skill_7_phase3; hit 0",
                      "100 Magic Skill_7, knock KnockUp_Normal 45, 100 Magic Skill_7, knock Knock_Curve_Normal 30 40"},
                 });
}

TEST_CASE("Davadezu's words break what bars her way") {
    Battlefield field;
    DynamicUnit& hero = field.Spawn(UnitType::Davadezu, TeamType::Ally, {0, 0.1f});
    SceneObject& crates = Templates::Copy(*Templates::Load("MapGD/Barricade"));
    crates.SetPosition({4, 0});
    // A second without any stroke, to show that the barricade does not fall by itself.
    World::Run(1);
    CHECK(crates.Find("boxCollission")->IsActive());
    // The animation alone is enough: its events shoot, and the shot has to reach the crates four
    // units away.
    hero.SetAnimation({AnimationType::attack});
    World::Run(1);
    CHECK_FALSE(crates.Find("boxCollission")->IsActive());
}

TEST_CASE("who has found her changes between two heroes in battle") {
    Battle battle({.stage = 4});
    // Has to come before the scene is loaded, so that the battle has a second hero to change to.
    PlayerSave().UnitRoamingData().UnlockUnit(UnitType::Davadezu);
    PanelLoading::Instance()->LoadScene("BattleScene");
    World::Run(5);
    // Keeps the enemies from interfering while the heroes change.
    battle->SetCanPlayEnemy(false);
    World::Run(6);
    // Presses and releases the key with a dispatch after each, so that every call counts as a new
    // press, and returns who is in play a second later. The player is read through the battle each
    // time because a change puts another unit there.
    auto change = [&] {
        battle.Hold(Key::Switch, true);
        Input::Dispatch();
        battle.Hold(Key::Switch, false);
        Input::Dispatch();
        World::Run(1);
        return battle->player->unitType;
    };
    CHECK(battle->player->unitType == UnitType::Zedivi);
    battle->player->SetFlipCharacter(true);
    CHECK(change() == UnitType::Davadezu);
    CHECK(battle->player->IsLeft());        // the new hero faces the same way as the old one
    CHECK(change() == UnitType::Davadezu);  // the player cannot switch again so soon
    // By now the wait between two changes is over.
    World::Run(10);
    CHECK(change() == UnitType::Zedivi);
    World::Run(0.1);
    for (ISkill& skill : battle->player->Skills()) CHECK(!(skill.IsPassive() && skill.isReady));  // Zedivi's level is too low
}

TEST_CASE("Davadezu's passives") {
    Battlefield field;
    // A rate of 2 is above certainty, so the passives that depend on chance fire every time and
    // the numbers below are exact. The values are set before the spawn so that the hero starts
    // with them.
    for (auto [key, value] : std::initializer_list<std::pair<const char*, float>>{
             {"rate", 2}, {"resistance_percent", 0.3f}, {"cooldown", 5}, {"cooldown_reduction", 0.2f}, {"damage_percent", 0.5f}})
        field.SetValue(UnitType::Davadezu, key, value);
    BaseHero& hero = *field.Spawn(UnitType::Davadezu, TeamType::Ally, {0, 0.1f}).Get<BaseHero>();
    DynamicUnit& foe = field.Spawn(UnitType::Goblin, TeamType::Enemy, {3, 0.1f});
    foe.SetCanAI(false);
    World::Run(2);
    // The second pass reads the reduction after the stats were rebuilt: it must still be 0.2, not
    // 0.4.
    for (int build = 0; build < 2; build++) {
        CHECK(hero.CooldownReduction() == doctest::Approx(0.2f));
        hero.RefreshStat();
        hero.OnResetUnitData();
    }

    ISkillActive& skill = *hero.GetSkillActiveID(0);
    skill.SetCooldown(10);
    hero.OnBeginSingleAttack(hero, &foe);
    CHECK(skill.TimeRemain() == doctest::Approx(6));  // 10 - 4: the passive takes off 5 seconds, less 20 % (cooldown reduction)

    // A skill must not strip resistance; the normal strokes further down do.
    foe.TakeDamage({100, DamageType::Magic, AttackType::Skill_0, hero});
    CHECK(foe.ResistanceLosePercent() == 0);
    // The mark of Zizovu's passive must not be taken for that of Davadezu's.
    GamePlayUtility::GetAndInitEffect("Effect/Zizovu/ZizovuMark", {.victim = foe, .duration = 3});
    // Two strokes strip 0.3 and not 0.6, so the loss does not add up.
    for (int hit = 0; hit < 2; hit++) foe.TakeDamage({100, DamageType::Magic, AttackType::ComboNormal, hero});
    CHECK(foe.ResistanceLosePercent() == doctest::Approx(0.3f));

    // Measures what really arrives as the difference in health, so the foe's resistance is part of
    // both sides of the comparison.
    auto damageOf = [&](AttackType type) {
        float before = foe.Health();
        foe.TakeDamage({1000, DamageType::Magic, type, hero});
        return before - foe.Health();
    };
    // The damage_percent of 0.5 makes skills half as strong again. The ratio may be off by one
    // percent.
    CHECK(damageOf(AttackType::Skill_0) == doctest::Approx(1.5f * damageOf(AttackType::ComboNormal)).epsilon(0.01));
}

TEST_CASE("chances of one percent in Davadezu's passives fire one time in a hundred") {
    Battlefield field;
    for (auto [key, value] : {std::pair("rate", 0.01f), {"resistance_percent", 0.3f}, {"cooldown", 1.f}})
        field.SetValue(UnitType::Davadezu, key, value);
    DynamicUnit& hero = field.Spawn(UnitType::Davadezu, TeamType::Ally, {0, 0.1f});
    DynamicUnit& foe = field.Spawn(UnitType::Goblin, TeamType::Enemy, {3, 0.1f});
    foe.SetCanAI(false);
    World::Run(2);  // until the goblin's entrance is over
    ISkillActive& skill = *hero.GetSkillActiveID(0);
    // A fixed seed gives the same draws in each run, so the counts below do not vary.
    Random::Seed(1);
    int stripped = 0, hastened = 0;
    for (int attack = 0; attack < 5000; attack++) {
        // Set back to 10 before every attack. A firing takes about a second off, so a value under
        // 9.5 tells it from an attack that did nothing.
        skill.SetCooldown(10);
        hero.OnBeginSingleAttack(hero, &foe);
        hastened += skill.TimeRemain() < 9.5f;
        foe.TakeDamage({1, DamageType::Magic, AttackType::ComboNormal, hero});
        stripped += foe.ResistanceLosePercent() > 0;
        // Undoes the loss and removes the mark; otherwise one firing would be counted again on the
        // attacks after it.
        foe.SetResistanceLosePercent(0);
        foe.RemoveAllEffect();
    }
    // One percent of 5000 attacks is 50. Counts from 26 to 79 pass, which rules out a chance that
    // is twice as high or is rounded down to nothing.
    for (int fired : {stripped, hastened}) {
        CHECK(fired > 25);
        CHECK(fired < 80);
    }
}

TEST_CASE("each event of Davadezu's ink allows one hit sound more than its limit") {
    // Lets the test beep be found; the folder is taken off again at the end.
    Content::folders.push_back("tests/content/");
    Mixer::isOn = true;
    // Every clip in the hero's text becomes a short beep with a limit of 1, so the limit is known
    // and the sound can be heard in the samples.
    auto text = std::regex_replace(Content::Read("Hero/0001_Davadezu.txt").value(), std::regex("clip=\\S+ MaxSound=\\d+"),
                                   "clip=Audio/Beep MaxSound=1");
    // Hands over the changed text itself, starting at the hero's name, instead of a path.
    Fight fight(text.substr(text.find("0001_")));
    // Makes skill 5 hit once, renders 44,100 frames of two samples each, and tells whether one of
    // them is louder than 0.01.
    auto isHeard = [&] {
        fight.Attacker().GetSkillActiveID(5)->OnHitBox(fight.Victim());
        std::vector<float> sound(2 * 44100);
        Mixer::Render(sound.data(), 44100);
        return std::any_of(sound.begin(), sound.end(), [](float value) { return std::abs(value) > 0.01f; });
    };
    fight.Do("skill 5; event skill_5");
    // With a limit of 1, two hits are heard and the third is silent.
    for (bool expected : {true, true, false}) CHECK(isHeard() == expected);
    // A new event starts the count again, so the next hit is heard.
    fight.Do("event skill_5");
    CHECK(isHeard());
    Sound::Close();
    Content::folders.pop_back();
}

TEST_CASE("Davadezu ends a boss from where she stands") {
    Battlefield field;
    BaseHero& hero = *field.Spawn(UnitType::Davadezu, TeamType::Ally, {0, 0.1f}).Get<BaseHero>();
    // The boss stands to the left, so she has to turn round to end him.
    DynamicUnit& boss = field.Spawn(UnitType::GoblinKing, TeamType::Enemy, {-6, 0.1f});
    boss.SetCanAI(false);
    World::Run(2);
    float before = boss.Health();
    // The finisher takes its target from this field, which must be filled before the skill is
    // played.
    hero.GetSkillActiveID(HeroSkillSpecial::skillId)->Get<HeroSkillSpecial>()->victim = boss;
    hero.PlaySkillSpecial(HeroSkillSpecial::skillId, {});
    World::Run(3);
    // The finisher has dealt its 100 in full, while her x is still 0: she turned but did not walk
    // to him.
    CHECK(before - boss.Health() == doctest::Approx(100));
    CHECK(hero.Position().x == doctest::Approx(0));
    CHECK(hero.IsLeft());
    CHECK(hero.IsAnimation(AnimationType::idle));
}

TEST_CASE("neither a throw nor a stun that goes on cuts the finisher short") {
    for (bool isStunned : {false, true}) {
        // Names the failing variant in doctest's output.
        CAPTURE(isStunned);
        Battlefield field;
        BaseHero& hero = *field.Spawn(UnitType::Davadezu, TeamType::Ally, {0, 0.1f}).Get<BaseHero>();
        DynamicUnit& boss = field.Spawn(UnitType::GoblinKing, TeamType::Enemy, {6, 0.1f});
        boss.SetCanAI(false);
        World::Run(2);
        if (isStunned) hero.DoStun(1, &boss);
        else hero.DoKnockByType(boss, KnockoutType::KnockUp_Normal);
        // Short enough for the throw or the one-second stun to be still going on when the finisher
        // starts; the stun has 0.8 seconds left.
        World::Run(0.2);
        float before = boss.Health();
        hero.GetSkillActiveID(HeroSkillSpecial::skillId)->Get<HeroSkillSpecial>()->victim = boss;
        hero.PlaySkillSpecial(HeroSkillSpecial::skillId, {});
        World::Run(3);
        CHECK(before - boss.Health() == doctest::Approx(100));
        // Neither the disturbance nor the finisher may leave her unable to move.
        CHECK(hero.CanMove());
    }
}
