// Tags that templates give to scene objects.
#pragma once

struct TagConstants {
    static constexpr const char* Player = "Player";
    static constexpr const char* Enemy = "Enemy";
    static constexpr const char* Grass = "Grass";
    static constexpr const char* Ground = "Ground";
    static constexpr const char* Obstacle = "Obstacle";
};
