#include "engine/drawing/FrameAnimation.hpp"

REGISTER(FrameAnimation);

void FrameAnimation::Show() {
    if (!frames || !picture) return;
    int frame = std::min(int(time * rate + 1e-4), frames.Count() - 1);  // sums of ticks miss round times by a hair
    picture->sprite = frames[frame];
}

void FrameAnimation::OnUpdate(Hook) {
    if (!isPlaying || !frames || rate <= 0) return;
    time += Clock::delta;
    double length = frames.Count() / double(rate);
    bool isOver = time + 1e-4 >= length;
    if (isOver && loop) time = std::max(0., std::fmod(time, length));
    isPlaying = loop || !isOver;
    Show();
    if (isOver) OnComplete();
}
