// Plays the frames of a picture at its object's place:
//     Hit + FrameAnimation frames=Effects/HitLight layer=Effect
#pragma once
#include "engine/drawing/SpriteFrames.hpp"
#include "engine/drawing/SpriteRenderer.hpp"

struct COMPONENT_BASE(FrameAnimation, SpriteRenderer) {
    FIELD(SpriteFrames, frames);
    FIELD(float, rate);  // frames a second; 0: as their sheet says
    FIELD(bool, loop);   // also where their sheet does not say so

    Action<> OnComplete;  // after the last frame, in every loop. What a sheet shows once is then gone

    void Play();             // from the first frame, as when it is switched on
    void Show(float share);  // of its time, from 0 to 1, and stands still there
    void OnEnable(Hook) override { Play(); }
    void OnUpdate(Hook) override;

private:
    double time = 0;
    bool isPlaying = false;
};
