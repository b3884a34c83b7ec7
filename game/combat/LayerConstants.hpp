// Physics layers; content/Data/Physics.txt says which of them touch.
#pragma once

class LayerConstants {
public:
    static constexpr int Default = 0, OnlyHitGroundAndObstacle = 7, OnlyHitGround = 8, Obstacle = 9, Ground = 10, Invisible = 11;
    static constexpr int Unit = 12;       // units that can be hit
    static constexpr int AttackAny = 13;  // hit boxes, bullets and hit volumes
    static constexpr int TriggerMap = 14;
    static constexpr int Die = 15;  // units that cannot be hit, since they dash, cast, enter or die

    static constexpr int ObstacleMask = 1 << Obstacle, GroundMask = 1 << Ground, SceneryMask = ObstacleMask | GroundMask;
};
