/*
 * Keeps the running tweens in one vector that Step advances on World::Frame, while a Tween handle
 * holds only an id. Begin appends an entry, and the chained calls look it up with Find to adjust
 * it; once it has ended they do nothing. Ended entries are only marked with isOver and erased
 * after the loop in Step, so callbacks can start or kill tweens meanwhile.
 */
#include "engine/tween/Tween.hpp"

#include <algorithm>

#include "engine/core/World.hpp"

struct Tween::Running {
    uint64_t id = 0;
    Value value;
    Values from = {}, to = {};
    double start = 0;
    float duration = 0;
    EaseType ease = EaseType::OutQuad;
    bool isReal = false, isBegun = false, isOver = false;
    Action<> then;

    double Now() const { return isReal ? Clock::real : Clock::now; }
    void Show(float share) const {
        Values values;
        // The end values are copied, not interpolated, so the result is exact whatever the curve
        // or rounding.
        for (int i = 0; i < value.count; i++) values[i] = share == 1 ? to[i] : Lerp(from[i], to[i], ::Ease(share, ease));
        value.Write(values);
    }
};
std::vector<Tween::Running> Tween::all;
bool Tween::isListed = World::On(World::Frame, &Tween::Step);

void Tween::Value::Read(Values& values) const {
    if (kind == Member) {
        std::copy_n(find(*target, *this), count, values);
        return;
    }
    const SceneObject& object = static_cast<SceneObject&>(*target);
    Vector2 place = kind == Position ? object.LocalPosition() : object.LocalScale();
    values[0] = kind == Rotation ? object.LocalRotation() : place.x;
    values[1] = place.y;
}

void Tween::Value::Write(const Values& values) const {
    if (kind == Member) {
        std::copy_n(values, count, find(*target, *this));
        return;
    }
    SceneObject& object = static_cast<SceneObject&>(*target);
    if (kind == Position) object.SetLocalPosition({values[0], values[1]});
    else if (kind == Size) object.SetLocalScale({values[0], values[1]});
    else object.SetLocalRotation(values[0]);
}

Tween Tween::Begin(const Value& value, const float* end, float duration) {
    static uint64_t last = 0;
    // Two tweens on one value would overwrite each other, so the older one ends here, without its
    // callback.
    for (Running& each : all)
        if (each.value == value) each.isOver = true;
    Running& made = all.emplace_back();
    made.id = ++last;
    made.value = value;
    std::copy_n(end, value.count, made.to);
    made.start = Clock::now;
    made.duration = duration;
    Tween tween;
    tween.id = made.id;
    return tween;
}

static const float* Floats(const Vector2& value) { return &value.x; }
Tween Tween::Move(SceneObject& object, Vector2 end, float duration) {
    return Begin({.target = object, .count = 2, .kind = Position}, Floats(end), duration);
}
Tween Tween::Scale(SceneObject& object, Vector2 end, float duration) {
    return Begin({.target = object, .count = 2, .kind = Size}, Floats(end), duration);
}
Tween Tween::Turn(SceneObject& object, float degrees, float duration) {
    return Begin({.target = object, .kind = Rotation}, &degrees, duration);
}

// Reads the start value when the tween begins to move, so that the value can still be set after creating the tween.
void Tween::Step() {
    // The count is taken before the loop, so tweens started by callbacks first move in the next
    // step.
    for (size_t i = 0, count = all.size(); i < count; i++) {
        Running& tween = all[i];
        if (!tween.value.target) tween.isOver = true;
        double elapsed = tween.Now() - tween.start;
        if (tween.isOver || elapsed < 0) continue;
        if (!std::exchange(tween.isBegun, true)) tween.value.Read(tween.from);
        // The tolerance absorbs rounding; a duration of 0 also ends here, before the division by
        // it.
        tween.isOver = elapsed >= tween.duration - 1e-6;
        tween.Show(tween.isOver ? 1 : float(elapsed) / tween.duration);
        // Calls a copy, because starting a tween may reallocate `all` and destroy the original
        // while it runs.
        if (tween.isOver) Action<>(tween.then)();  // the callback may start other tweens
    }
    std::erase_if(all, [](const Running& each) { return each.isOver; });
}

Tween::Running* Tween::Find() const {
    // Binary search works because ids rise, Begin appends and erase_if keeps the order.
    auto at = std::lower_bound(all.begin(), all.end(), id, [](const Running& each, uint64_t id) { return each.id < id; });
    return at != all.end() && at->id == id && !at->isOver ? &*at : nullptr;
}
Tween& Tween::Ease(EaseType type) {
    if (Running* tween = Find()) tween->ease = type;
    return *this;
}
Tween& Tween::RealTime() {
    if (Running* tween = Find()) {
        // Moves the start to the other clock and keeps the delay: with game time 10, real time 50
        // and start 12, it becomes 52. A second call adds 0.
        tween->start += Clock::real - tween->Now();
        tween->isReal = true;
    }
    return *this;
}
Tween& Tween::After(float seconds) {
    if (Running* tween = Find()) tween->start += seconds;
    return *this;
}
Tween& Tween::Then(Action<> call) {
    if (Running* tween = Find()) tween->then = std::move(call);
    return *this;
}
bool Tween::IsRunning() const { return Find() && Find()->value.target; }

void Tween::Kill(bool atEnd) {
    Running* tween = Find();
    if (!tween) return;
    // Marked first, so a callback that kills this tween again finds nothing and does not run
    // twice.
    tween->isOver = true;
    if (!atEnd || !tween->value.target) return;
    tween->Show(1);
    Action<>(tween->then)();
}
