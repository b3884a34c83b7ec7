#pragma once

// Detects that a unit no longer comes nearer to its goal, because a gate, a crate or the ground is in the way.
class MoveProgress {
public:
    void Restart() { timeStuck = 0; }
    bool ComesNearer(float left);  // called in each tick, with the distance that is left

private:
    float nearest = 0;  // the shortest distance so far
    float timeStuck = 0;
};
