// Checks that every enemy type must pass, in real battles. They are slow, so the types are divided into parts, each with a test
// file (AllEnemies1.cpp and so on) that runs in a process of its own. A new type joins a part by its number.
// To check only the enemies with some text in their name: UNIT=Darirav tests -sf='*AllEnemies*'
#pragma once

class EnemyChecks {
public:
    static constexpr int parts = 4;  // numbered from 1

    static void UseAllSkills(int part);     // left alone with a hero, it uses all its skills and hurts him
    static void DieAtAnyMoment(int part);   // killed during any skill, it leaves the hero free and the battle closed
    static void StayInsideWalls(int part);  // no skill against a cornered hero puts anybody behind the wall
};
