// Plays the frames of a picture in the sprite renderer beside or below it.
#pragma once
#include "engine/drawing/SpriteFrames.hpp"
#include "engine/drawing/SpriteRenderer.hpp"

COMPONENT_BASE(FrameAnimation, Component) {
    FIELD(SpriteFrames, frames);
    FIELD(float, rate, 12);  // frames a second
    FIELD(bool, loop, true);
    PART(SpriteRenderer, picture);

    Action<> OnComplete;  // after the last frame, in every loop

    void Play() { time = 0, isPlaying = true; }
    void OnEnable(Hook) override { Play(), Show(); }
    void OnUpdate(Hook) override;

private:
    void Show();
    double time = 0;
    bool isPlaying = false;
};
