#include "engine/drawing/FrameAnimation.hpp"

REGISTER(FrameAnimation);

void FrameAnimation::Play() {
    time = 0;
    isPlaying = bool(frames);
    if (!frames) return;
    sprite = frames[0];
    if (frames.Sheet() && frames.Sheet()->light) blend = Blend::Add;
}

void FrameAnimation::Show(float share) {
    isPlaying = false;
    if (frames) sprite = frames[Clamp(int(share * float(frames.Count())), 0, frames.Count() - 1)];
}

void FrameAnimation::OnUpdate(Hook) {
    if (!isPlaying) return;
    const SheetData* sheet = frames.Sheet();
    bool isEndless = loop || (sheet && sheet->loop);
    time += Clock::delta * (rate > 0 ? rate : sheet ? sheet->rate : 12);  // counted in frames
    constexpr double early = 1e-3;                                        // tolerance for rounding errors in sums of ticks
    bool isOver = time + early >= frames.Count();
    if (isOver && isEndless) time = std::max(0., std::fmod(time, frames.Count()));
    isPlaying = !isOver || isEndless;
    if (isPlaying) sprite = frames[std::min(int(time + early), frames.Count() - 1)];
    else if (sheet) sprite = {};
    if (isOver) OnComplete();
}
