// The camera. CameraShots move it in each tick, after physics, Update and animations.
#pragma once
#include "engine/drawing/Screen.hpp"

struct CameraView {
    Vector2 center;
    float size = 5;  // half of the visible height, in metres
    float roll = 0;  // rotation in degrees
};

class Camera {
public:
    static inline CameraView view;
    static inline Color background{0, 0, 0, 1};
    static inline bool hasJumped = false;  // set it when the view jumps: frames between ticks then do not glide to the new view

    static Vector2 ToScreen(Vector2 world);  // position in points
    static Vector2 ToWorld(Vector2 screen);
    static Vector2 ToViewport(Vector2 world);  // (0, 0) is the lower left corner, (1, 1) the upper right one
    static Vector2 FromViewport(Vector2 share);
    static Rect Area();  // the visible part of the world
    static bool Sees(Rect area);
    static Transform ToClip();  // transform to the graphics card's coordinates, from -1 to 1 on the screen
};
