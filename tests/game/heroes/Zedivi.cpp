#include "game/heroes/BaseHero.hpp"
#include "tests/game/combat/Fight.hpp"

TEST_CASE("Zedivi's strokes") {
    Fight::Check(
        "Hero/0000_Zedivi",
        {
            {"play attack; hit 0", "knock KnockBack_Normal 1, 100 Physic ComboNormal may crit, knock Hit"},
            {"play attack_3; hit 0", "knock KnockBack_Normal 1, 160 Physic ComboNormal may crit, knock Knock_Curve_Normal 24 52"},
            {"air; play air_attack; hit 0", "100 Physic ComboAir may crit, knock KnockUp_Normal 30"},
            {"air; play air_attack_3; hit 0", "knock KnockUp_Normal 30"},
            {"air; play air_attack_3; hit 1", "160 Physic ComboAir may crit, knock KnockDown 10"},
            {"play dash_attack; hit 0", "120 Physic ComboNormal may crit, knock KnockBack_Normal 30"},
            {"play attack_charge; event move_charge; hit 0",
             "move 1.9 0 at 15, 240 Physic ComboNormal may crit, knock Knock_Curve_Normal 32 46"},
            {"air; play air_attack_charge; hit 0", "200 Physic ComboNormal may crit, knock KnockUp_Normal 45"},
        });
}

namespace {
// Thumbs on his buttons, and what he does.
struct Stage : Battlefield {
    BaseHero& hero = *Spawn(UnitType::Zedivi, TeamType::Ally, {0, 0.1f}).Get<BaseHero>();
    std::string played;

    Stage() { After(2); }
    void Run(double seconds) {
        for (double end = Clock::now + seconds; Clock::now < end;) {
            AnimationType before = hero.AnimationTypeCurrent();
            World::Tick();
            Note(before);
        }
    }
    void Note(AnimationType before) {
        if (hero.AnimationTypeCurrent() != before) played += (played.empty() ? "" : " ") + NameOf(hero.AnimationTypeCurrent());
    }
    void Press() {
        AnimationType before = hero.AnimationTypeCurrent();
        hero.DoHoldAttack();
        Note(before);
        hero.OnControlAttackDown();
    }
    void Tap(int times) {
        for (int tap = 0; tap < times; tap++) {
            Press();
            Run(0.05);
            hero.OnControlAttackUp();
            Run(0.05);
        }
    }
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
    stage.Press();
    CHECK(stage.After(2) == "attack attack_charge idle");
    stage.hero.OnControlAttackUp();

    stage.Tap(1);
    CHECK(!stage.hero.DoJump());  // it comes when the stroke lets go
    CHECK(stage.After(2) == "attack jump_start jump_middle jump_end idle");
    stage.hero.DoDash();
    stage.Tap(1);
    CHECK(stage.After(2) == "dash_attack idle");

    stage.hero.DoJump();
    stage.Run(0.2);
    stage.Tap(5);  // one combo for each time in the air
    CHECK(stage.After(2) == "air_attack air_attack_1 air_attack_2 air_attack_3 jump_middle jump_end idle");
    stage.hero.DoJump();
    stage.Run(0.2);
    stage.Press();
    CHECK(stage.After(2) == "air_attack air_attack_charge idle");
}
