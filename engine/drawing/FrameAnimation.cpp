#include "engine/drawing/FrameAnimation.hpp"

#include "engine/drawing/AnimationTime.hpp"

REGISTER(FrameAnimation);

static constexpr double early = 1e-3;  // tolerance for rounding errors in sums of ticks

void FrameAnimation::Play() {
    time = 0;
    isPlaying = bool(frames);
    if (!frames) return;
    sprite = frames[0];
    if (frames.Sheet() && frames.Sheet()->light) blend = Blend::Add;
}

void FrameAnimation::Show(float share) {
    isPlaying = false;
    if (!frames) return;
    double next = share * float(frames.Count());
    step = next - std::exchange(time, next);
    sprite = frames[std::clamp(int(next), 0, frames.Count() - 1)];
}

void FrameAnimation::OnUpdate(Hook) {
    if (!isPlaying) return;
    const SheetData* sheet = frames.Sheet();
    bool isEndless = loop || (sheet && sheet->loop);
    step = AnimationTime(*this) * (rate > 0 ? rate : sheet ? sheet->rate : 12);
    time += step;
    bool isOver = time + early >= frames.Count();
    if (isOver && isEndless) time = std::max(0., std::fmod(time, frames.Count()));
    isPlaying = !isOver || isEndless;
    if (isPlaying) sprite = frames[std::min(int(time + early), frames.Count() - 1)];
    else if (sheet) sprite = {};
    if (isOver) OnComplete();
}

// If the sprite has changed since the last tick, the earlier one stays visible until the moment of the change.
void FrameAnimation::Draw(const Look& above, const DrawOrder& order) {
    SpriteRef now = sprite, before = shown.Before(now);
    double passed = std::max(0., time - std::floor(time + early));  // frames since the sprite last changed
    Look look = above;
    if (before != now && passed < step) {
        Look earlier = above;
        earlier.until = look.since = float(1 - passed / step);
        sprite = before;
        SpriteRenderer::Draw(earlier, order);
        sprite = now;
    }
    SpriteRenderer::Draw(look, order);
}
