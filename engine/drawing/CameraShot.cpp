#include "engine/drawing/CameraShot.hpp"

#include <algorithm>

REGISTER(CameraShot);

static Refs<CameraShot> shots;  // active camera shots; the last one controls the camera
static Ref<CameraShot> seen;
static CameraView viewBefore;  // the view at the start of the glide to the current shot
static double glideStart;

static float ScreenRatio() { return Screen::pixels.x / Screen::pixels.y; }
// On narrow screens, more height is visible.
static float ForScreen(float size) { return size * std::max(1.f, 16 / 9.f / ScreenRatio()); }

// Limits the size, so that the view fits into the bounds and does not show the end of the scenery.
static float Limit(const CameraShot& shot, float size) {
    const Rect& bounds = shot.bounds;
    if (shot.widest > 0) size = std::min(size, shot.widest / ScreenRatio());
    if (bounds.width <= 0 || bounds.height <= 0) return size;
    return std::min({size, bounds.height / 2, bounds.width / 2 / ScreenRatio()});
}

CameraTarget& CameraShot::Target(int slot) {
    if (size_t(slot) >= targets.size()) targets.resize(size_t(slot) + 1);
    return targets[size_t(slot)];
}

void CameraShot::OnEnable(Hook) {
    shots.Add(*this);
    isAtHome = false;
}
void CameraShot::OnDisable(Hook) { shots.Remove(*this); }

void CameraShot::OnFollow(Hook) {
    FollowTargets();
    KeepInBounds();
    isAtHome = true;
    if (&shots[shots.Count() - 1] != this) return;
    if (seen != this) {  // the view glides here from the last shot, or jumps if there was none, as after a change of scene
        viewBefore = Camera::view;
        glideStart = seen ? Clock::now - Clock::delta : -1e9;
        Camera::hasJumped = !seen || blendTime <= 0;
        seen = this;
    }
    CameraView goal = Shaken();
    float share = blendTime > 0 ? Clamp(float((Clock::now - glideStart) / blendTime), 0, 1) : 1;
    share *= share * (3 - 2 * share);
    Camera::view = {Lerp(viewBefore.center, goal.center, share), Lerp(viewBefore.size, goal.size, share),
                    Lerp(viewBefore.roll, goal.roll, share)};
}

void CameraShot::FollowTargets() {
    float allWeights = 0, greatest = 0;
    Vector2 sum;
    for (const CameraTarget& each : targets) {
        if (!each.object || each.weight <= 0) continue;
        sum += each.object->Position() * each.weight;
        allWeights += each.weight;
        greatest = std::max(greatest, each.weight);
    }
    if (allWeights == 0) {  // nothing to follow: the view stays, or is at the shot's object if the shot has no targets at all
        if (targets.empty()) view = {Position(), ForScreen(size), Object().Rotation()};
        return;
    }
    Vector2 middle = sum * (1 / allWeights), reach;  // the lower a target's weight, the less the view widens for it
    for (const CameraTarget& each : targets) {
        if (!each.object || each.weight <= 0) continue;
        float share = each.weight / greatest;
        Vector2 away = (each.object->Position() - middle) * share;
        reach = {std::max(reach.x, std::abs(away.x) + each.radius * share),
                 std::max(reach.y, std::abs(away.y) + each.radius * share)};
    }
    auto approach = [&](float lag) { return isAtHome && lag > 0 ? 1 - std::exp(-Clock::delta / lag) : 1; };
    float wanted = Limit(*this, std::max({ForScreen(size), reach.y, reach.x / ScreenRatio()}));
    view.size = Lerp(view.size, wanted, approach(lag.y));

    Vector2 half{view.size * ScreenRatio(), view.size};
    // The world position that is now at the place on the screen where the targets should be.
    Vector2 place = view.center + Vector2((framing.x * 2 - 1) * half.x, (1 - framing.y * 2) * half.y);
    Vector2 off = middle - place, free = isAtHome ? deadZone * half : Vector2();
    float down = std::min(free.y, (1 - framing.y) * half.y);  // targets never leave the screen at its lower edge
    off -= {Clamp(off.x, -free.x, free.x), Clamp(off.y, -down, free.y)};
    if (const CameraTarget& first = targets.front(); first.object && first.weight > 0) {
        // The first target always stays in view, however far away the others are.
        float ahead = first.object->Position().x - view.center.x, reachable = std::max(half.x - 1.5f, 0.f);
        off.x = Clamp(off.x, ahead - reachable, ahead + reachable);
    }
    view.center += {off.x * approach(lag.x), off.y * approach(lag.y)};
}

void CameraShot::KeepInBounds() {
    view.size = Limit(*this, view.size);
    if (bounds.width <= 0 || bounds.height <= 0) return;
    Vector2 half{view.size * ScreenRatio(), view.size};
    view.center = {Clamp(view.center.x, bounds.x + half.x, bounds.x + bounds.width - half.x),
                   Clamp(view.center.y, bounds.y + half.y, bounds.y + bounds.height - half.y)};
}

// Smooth noise from -1 to 1. The same time gives the same value.
static float Noise(double time, uint32_t channel) {
    auto chance = [channel](int64_t step) {
        uint32_t mixed = (uint32_t(step) * 0x9E3779B1u) ^ (channel * 0x85EBCA77u);
        mixed = (mixed ^ mixed >> 15) * 0x2C1B3C6Du;
        mixed = (mixed ^ mixed >> 12) * 0x297A2D39u;
        return float(mixed >> 8) / float(1 << 23) - 1;
    };
    double step = std::floor(time);
    auto share = float(time - step);
    return Lerp(chance(int64_t(step)), chance(int64_t(step) + 1), share * share * (3 - 2 * share));
}

CameraView CameraShot::Shaken() const {
    if (shake == 0) return view;
    CameraView shaken = view;
    double time = Clock::now * shakeSpeed * 2;
    shaken.roll += shake * Noise(time, 3);
    shaken.center += Vector2(Noise(time, 1), Noise(time, 2)) * shake;
    shaken.center += shakePivot - Transform::Of({}, shaken.roll - view.roll, {1, 1}) * shakePivot;
    return shaken;
}
