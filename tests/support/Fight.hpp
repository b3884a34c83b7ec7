// A fight between two units on a bare stage, without a display. Each case has two texts: what the unit does, and the expected
// outcome:
//
//     TEST_CASE("the hoblin") {
//         Fight::Check("Enemy/1001_Hoblin", {
//             {"attack; touch", "100 Physic ComboNormal may crit"},
//             {"skill 0; hit 1", "100 Physic Skill_0, knock Hit"},
//             {"stun_time=2; skill 1; event skill; shot", "shot Stone 6 1, 200 Magic Skill_1, effect StunEffect 2"},
//         });
//     }
//
// Actions:     attack | skill 0 | play dash     start an attack, a skill, an animation
//              event move 2                     send an event of the animation
//              touch | hit 1                    its hit box touches the victim; "hit 1" first sends the event "hitbox 1"
//              shot | arrive                    its last shot hits the victim; its last move ends
//              air | wait 0.5                   hang above the ground; let time pass
//              stun_time=2                      set a value in the rows of its skills; must come first
// Outcomes:    100 Physic Skill_0 | knock KnockBack_Normal 4 | pushed 3 0 | held | freed     done to the victim
//              move 6 0 at 20 | push 3 2        its own move (way and speed), or its speed after a push
//              effect StunEffect 2              an effect with its seconds
//              shot Stone 6 1                   a shot, and where it ends relative to its start
//              play skill_1_1                   an animation that it starts by itself
//
// The unit's skeleton has every animation, each a second long. Damage is 100. For all skills "damage_percent" is 1 and
// "damage_percent2" is 2. The victim stands a metre to the right.
#pragma once
#include "tests/support/Battlefield.hpp"

class Fight {
public:
    struct Case {
        std::string doing, outcome;
    };
    static void Check(const std::string& unit, const std::vector<Case>& cases);

    // `unit` is the path of a template or, for a class that only the test has, the template itself: "Dummy + MyFighter ..."
    explicit Fight(const std::string& unit);
    void Do(const std::string& doing);
    std::string Outcome() const;
    DynamicUnit& Attacker() { return Begin(), *attacker; }
    DynamicUnit& Victim() { return Begin(), *victim; }
    static void Tell(const std::string& what);  // adds to the outcome
    Battlefield field;

private:
    void Begin();
    void Listen();  // records each new effect, shot and push
    void DoOne(const std::string& verb, const std::string& first, const std::string& second);
    DynamicUnit& Place(UnitType type, TeamType team, Vector2 position);

    UnitType type;
    Ref<DynamicUnit> attacker, victim;
    Refs<Component> known;
    Vector2 speed, otherSpeed;
};
