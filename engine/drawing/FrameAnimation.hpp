// Plays an animated sprite at its object's position:
//     Hit + FrameAnimation frames=Effects/HitLight layer=Effect
#pragma once
#include "engine/drawing/SpriteFrames.hpp"
#include "engine/drawing/SpriteRenderer.hpp"

struct COMPONENT_BASE(FrameAnimation, SpriteRenderer) {
    FIELD(SpriteFrames, frames);
    FIELD(float, rate);  // frames per second; 0: the sheet's own rate, or 12 without a sheet
    FIELD(bool, loop);   // loops even if the sheet does not

    Action<> OnComplete;  // raised after the last frame, in every loop; a sheet that does not loop then disappears

    void Play();             // starts at the first frame; also called when the component is switched on
    void Show(float share);  // shows the frame at this fraction of the animation, from 0 to 1, and stops there
    void OnEnable(Hook) override { Play(); }
    void OnUpdate(Hook) override;
    void Draw(const Look& above, const DrawOrder& order) override;

private:
    double time = 0, step = 0;  // position in frames, and its change in the last tick
    Previous<SpriteRef> shown;
    bool isPlaying = false;
};
