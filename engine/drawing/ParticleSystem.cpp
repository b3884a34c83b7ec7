/*
 * Simulates particles and draws them as sprites. Step ages and moves the existing ones, removes
 * those at the end of their life and lets Emit add new ones; Emit works out how many are due, Add
 * collects fractions and spreads whole particles along the object's way, and AddOne picks the
 * start values. Places are in the world, or relative to the object with `staysWithObject`. Draw
 * derives size, colour and frame from the age, and the state one tick ago from velocity and spin.
 */
#include "engine/drawing/ParticleSystem.hpp"

#include <charconv>

#include "engine/core/Random.hpp"
#include "engine/drawing/AnimationTime.hpp"

REGISTER(ParticleSystem);

std::optional<Range> Range::FromText(std::string_view text) {
    Range range;
    const char* end = text.data() + text.size();
    size_t dots = text.find("..");
    // Parsing must stop at the dots: from "8..12" it would otherwise take "8." as the number and
    // leave ".12".
    auto [at, error] = std::from_chars(text.data(), dots == text.npos ? end : text.data() + dots, range.least);
    if (error != std::errc()) return std::nullopt;
    range.most = range.least;
    if (dots != text.npos && at == text.data() + dots) {
        auto last = std::from_chars(at + 2, end, range.most);
        at = last.ptr;
        error = last.ec;
    }
    // Leftover characters and a range that runs backwards, such as "3..1", give nothing.
    return at == end && error == std::errc() && range.least <= range.most ? std::optional(range) : std::nullopt;
}
std::string Range::ToText() const { return least == most ? fmt::format("{}", least) : fmt::format("{}..{}", least, most); }

// A xorshift generator: a state of 0 would stay 0 for good. The upper 24 bits fit exactly into a
// float, so the result is below 1.
float ParticleSystem::Chance() {
    chance ^= chance << 13;
    chance ^= chance >> 17;
    chance ^= chance << 5;
    return float(chance >> 8) / float(1 << 24);
}
float ParticleSystem::Pick(Range range) { return Lerp(range.least, range.most, Chance()); }

// The value for this share of a particle's life, from a list of values that are evenly spaced over the life.
template <class T> static T Over(const std::vector<T>& all, float share, T none) {
    if (all.empty()) return none;
    // With three values, a share of 0.75 gives 1.5: halfway between the second and the third.
    float at = share * float(all.size() - 1);
    auto before = std::min(size_t(at), all.size() - 1), after = std::min(before + 1, all.size() - 1);
    return Lerp(all[before], all[after], at - float(before));
}

// ---- simulation

void ParticleSystem::OnEnable(Hook) {
    Clear();
    isEmitting = false;
    if (playsAtOnce) Play();
}

void ParticleSystem::Play() {
    // A state of 1 means that no seed has been drawn yet. `| 2` makes sure that the seed is
    // neither 0 nor 1.
    if (chance == 1) chance = CosmeticRandom::Next() | 2;
    isEmitting = true;
    // The delay is the negative part of the time; Emit adds nothing before 0.
    time = -delay;
    owed = 0;
    // Otherwise the way since the last emission would count for `rateByDistance`.
    lastPlace = Position();
    constexpr float step = 0.05f;
    for (float passed = 0; passed < warmUp; passed += step) Step(step);
}
void ParticleSystem::Stop() { isEmitting = false; }
void ParticleSystem::Clear() { particles.clear(); }

void ParticleSystem::OnLateUpdate(Hook) {
    // After Stop, this goes on until the last particle is gone.
    if (IsPlaying()) Step(AnimationTime(*this));
}

void ParticleSystem::Step(float passed) {
    // A division, unlike a factor of 1 - drag * passed, cannot reverse the velocity when drag or
    // step is large.
    float slower = 1 / (1 + drag * passed);
    for (Particle& each : particles) {
        each.age += passed;
        each.velocity = (each.velocity - Vector2(0, gravity * passed)) * slower;
        each.place += each.velocity * passed;
        each.angle += each.spin * passed;
    }
    std::erase_if(particles, [](const Particle& each) { return each.age >= each.life; });
    // New particles come after the movement, so they start the step with age 0.
    if (isEmitting) Emit(passed);
}

void ParticleSystem::Emit(float passed) {
    float before = time;
    time += passed;
    // The place is also updated during the delay, so that movement in that time is not counted
    // afterwards.
    Vector2 from = std::exchange(lastPlace, Position());
    if (time < 0) return;
    // Counts just the part of the step after the delay: if a step of 0.05 ends at time 0.02, the
    // rate applies to 0.02 seconds.
    float share = rate * std::min(passed, time) + rateByDistance * (lastPlace - from).Length();
    Add(share, from, lastPlace);
    // The range includes its start but not its end, so a burst on the border of two steps goes off
    // once.
    auto burst = [&](float since, float until) {
        for (const ParticleBurst& each : bursts)
            if (each.time >= since && each.time < until) Add(std::round(Pick(each.count)), lastPlace, lastPlace);
    };
    burst(before, time);
    if (time < duration) return;
    // The next round starts with the remainder: at 1.02 with duration 1, time becomes 0.02, and
    // bursts before 0.02 go off at once. Without a duration, `loop` has no effect.
    if (loop && duration > 0) burst(0, time -= duration);
    else isEmitting = false;
}

// Distributes the particles along the way that the object has moved in this step.
void ParticleSystem::Add(float count, Vector2 from, Vector2 to) {
    // With 0.6 particles per step, the first step adds none, the second reaches 1.2, adds one and
    // still owes 0.2.
    owed += count;
    auto whole = int(owed);
    owed -= float(whole);
    Transform place = staysWithObject ? Transform() : Object().World();
    // Particles beyond the maximum are dropped, not owed, since `owed` is already reduced.
    for (int i = 0; i < whole && Count() < most; i++) {
        if (!staysWithObject) place.origin = Lerp(from, to, float(i + 1) / float(whole));
        AddOne(place);
    }
}

void ParticleSystem::AddOne(const Transform& place) {
    Vector2 spot;
    // The square root spreads the particles evenly over the disc; without it they would crowd in
    // the middle.
    float turn = Chance() * 6.2831853f, reach = shape == ParticleShape::Disc ? std::sqrt(Chance()) : 1;
    if (shape == ParticleShape::Disc || shape == ParticleShape::Ring)
        spot = Vector2(std::cos(turn), std::sin(turn)) * area * (reach / 2);
    if (shape == ParticleShape::Box) spot = Vector2(Chance() - 0.5f, Chance() - 0.5f) * area;
    // Direction 90 with spread 120 gives 30 to 150 degrees, converted to radians here.
    float way = (direction + (Chance() - 0.5f) * spread) / 57.29577951f;
    // In the exact middle there is no outward direction, so `direction` applies, as it does for
    // the Point shape.
    Vector2 velocity = flyOutwards && spot != Vector2() ? spot.Normalized() : Vector2(std::cos(way), std::sin(way));

    Particle made{};
    made.place = place * spot;
    made.velocity = place.Turn(velocity * Pick(speed));
    made.life = Pick(life);
    made.isMirrored = place.IsMirrored();
    // The root of the determinant is the mean scale: an object scaled by 2 and 8 gives 4.
    made.size = Pick(size) * std::sqrt(std::abs(place.xx * place.yy - place.xy * place.yx));
    made.angle = Pick(angle) * (made.isMirrored ? -1.f : 1.f);
    made.spin = Pick(spin) * (made.isMirrored ? -1.f : 1.f);
    if (!tints.empty()) made.tint = uint16_t(Chance() * float(tints.size()));
    if (picksFrame) made.frame = uint16_t(Chance() * float(sprite.Count()));
    particles.push_back(made);
}

// ---- drawing

void ParticleSystem::Draw(const Look& above, const DrawOrder& drawOrder) {
    if (!sprite) return;
    Look whole = above * GetLook();
    if (sprite.Sheet() && sprite.Sheet()->light) whole.blend = Blend::Add;
    DrawOrder order = drawOrder;
    Transform toWorld = staysWithObject ? Object().World() : Transform(), fromWorld = toWorld.Inverse();
    for (const Particle& each : particles) {
        // A particle younger than a tick is traced back to its birth, not beyond it.
        float passed = std::min(each.age, AnimationTime(*this));  // seconds since the last tick, or since the particle's birth
        float share = each.age / each.life, shareBefore = (each.age - passed) / each.life;
        float growth = Over(sizes, share, 1.f), scale = each.size * growth;
        SpriteRef picture = sprite[picksFrame ? each.frame : std::min(int(share * float(sprite.Count())), sprite.Count() - 1)];
        if (!picture) continue;
        Look look = whole;
        if (!colors.empty()) {
            Color color = Over(colors, share, Color());
            look.color = whole.color * color;
            look.back = whole.back * Fade::Back(Over(colors, shareBefore, Color()), color);
        }
        if (!tints.empty()) look.color = look.color * tints[each.tint];
        Vector2 grown{scale, scale};
        float angle = each.angle;
        // Stretching also turns the particle, because the sprite grows along its own x axis, which
        // has to point along the flight.
        if (facesWay || stretch > 0) {
            angle += std::atan2(each.velocity.y, each.velocity.x) * 57.29577951f;
            grown.x += each.velocity.Length() * stretch / picture->size.x;
        } else if (each.isMirrored) grown.x = -grown.x;
        // The size a tick ago relative to the present one; the check avoids a division by zero.
        float shrink = growth > 0 ? Over(sizes, shareBefore, 1.f) / growth : 1;
        // Moves the particle's place to the origin, turns and scales it back there, and puts it
        // where it was before.
        Transform back = Transform::Of(each.place - each.velocity * passed, each.spin * -passed, {shrink, shrink}) *
            Transform{1, 0, 0, 1, -each.place};
        order.back = toWorld * back * fromWorld;
        // Particles that stay with the object also take over its movement; the others have just
        // their own.
        if (staysWithObject) order.back = drawOrder.back * order.back;
        Renderer::Draw(*picture, toWorld * Transform::Of(each.place, angle, grown), look, order);
    }
}
