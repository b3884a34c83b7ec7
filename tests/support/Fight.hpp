// Two fighters, a table of cases and no display. The first text of a case tells what the one does, the second what must come
// of it:
//
//     TEST_CASE("the hoblin") {
//         Fight::Check("Enemy/1001_Hoblin", {
//             {"attack; touch", "100 Physic ComboNormal may crit"},
//             {"skill 0; hit 1", "100 Physic Skill_0, knock Hit"},
//             {"stun_time=2; skill 1; event skill; shot", "shot Stone 6 1, 200 Magic Skill_1, effect StunEffect 2"},
//         });
//     }
//
// It can be told to       attack | skill 0 | play dash | event move 2   begin an attack, a skill, an animation; send its event
//                         touch | hit 1 | shot | arrive                 a hit box touches the other; that after the event
//                         "hitbox"
//                                                                       1; its last shot does; its last move ends
//                         air | wait 0.5 | stun_time=2                  hang above the ground; let time pass; a value of its
//                                                                       skills' rows, which must come first
// What comes of it is     100 Physic Skill_0 | knock KnockBack_Normal 4 | pushed 3 0 | held | freed    for the other
//                         move 6 0 at 20 | push 3 2                     for itself: a way, or a speed all at once
//                         effect StunEffect 2 | shot Stone 6 1          with its seconds; with its way
//                         play skill_1_1                                an animation that it begins without being told to
//
// Its skeleton has every animation there is, each a second long. Damage is 100, the "damage_percent" of all skills 1 and their
// "damage_percent2" 2. The other stands a metre to the right.
#pragma once
#include "tests/support/Battlefield.hpp"

class Fight {
public:
    struct Case {
        std::string doing, outcome;
    };
    static void Check(const std::string& unit, const std::vector<Case>& cases);

    // The path of a template, or the text of one for classes that only a test has: "Dummy + MyFighter ..."
    explicit Fight(const std::string& unit);
    void Do(const std::string& doing);
    std::string Outcome() const;
    DynamicUnit& Attacker() { return Begin(), *attacker; }
    DynamicUnit& Victim() { return Begin(), *victim; }
    static void Tell(const std::string& what);  // adds to the outcome
    Battlefield field;

private:
    void Begin();
    void Listen();  // to what has come into play, and to speeds
    void DoOne(const std::string& verb, const std::string& first, const std::string& second);
    DynamicUnit& Place(UnitType type, TeamType team, Vector2 position);

    UnitType type;
    Ref<DynamicUnit> attacker, victim;
    Refs<Component> known;
    Vector2 speed, otherSpeed;
};
