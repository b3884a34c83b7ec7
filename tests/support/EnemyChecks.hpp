// Checks that every enemy type must pass in real battles. They are slow, so the types are divided into parts, each with a test
// file (AllEnemies1.cpp and so on) that runs in its own process. A new type is assigned to a part by its number.
// To check only the enemies with a certain text in their name: UNIT=Darirav tests -sf='*AllEnemies*'
#pragma once

class EnemyChecks {
public:
    static constexpr int parts = 4;  // parts are numbered from 1

    static void UseAllSkills(int part);    // in a fight, the enemy uses all its skills and hurts the hero
    static void DieAtAnyMoment(int part);  // when it dies during any skill, the hero is free and no enemy is left
};
