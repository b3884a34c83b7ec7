#include "tools/art/Motion.hpp"

#include <algorithm>

static constexpr float degree = float(M_PI) / 180;

static float AngleOf(Vector2 direction) { return std::atan2(direction.y, direction.x) / degree; }
static float Wrapped(float degrees) { return std::remainder(degrees, 360.f); }

// Returns the fraction of the movement to the next key that is done after the fraction `t` of the time.
static float Eased(Ease ease, float t) {
    switch (ease) {
        case Ease::Soft: return 1 - std::pow(1 - t, 3.f);                                       // fast start, slow end
        case Ease::Fast: return t * t * t;                                                      // slow start, fast end
        case Ease::Back: return 1 + 2.9f * std::pow(t - 1, 3.f) + 1.9f * std::pow(t - 1, 2.f);  // goes too far and returns
        case Ease::Hold: return t < 1 ? 0 : 1;
        default: return t;
    }
}

// Returns the slope of the curve at a key, which is small enough that the curve never overshoots the keys.
static float SlopeAt(float before, float here, float after, float gapBefore, float gapAfter) {
    float a = (here - before) / gapBefore, b = (after - here) / gapAfter;
    return a * b <= 0 ? 0 : 2 * a * b / (a + b);
}

Motion::Motion(const Figure& figure, const Animation& animation)
    : figure(figure), animation(animation), stride(figure.Stride()), strands(figure.parts.size()) {
    // Simulate swaying parts in advance, so that loops close and other animations start at rest.
    int length = std::max(1, int(animation.length)), warmUp = animation.isLoop ? (1 + 200 / length) * length : 90;
    for (int i = 0; i < warmUp; i++) Solve(animation.isLoop ? float(i % length) : 0);
}

Stance Motion::Step() { return Solve(++now); }

Stance Motion::At(float frame) const {
    Motion copy = *this;
    return copy.Solve(frame);
}

Vector2 Motion::TravelAt(float frame) const {
    Numbers travel = ValueAt("travel", frame);
    return Vector2(travel[0] * stride, travel[1] * stride);
}

float Motion::AdvanceAt(float frame) const {
    return animation.isLoop ? animation.speed * frame / 60 : ValueAt("travel", frame)[0];
}

// Returns where a foot stands at a key, measured on the ground, not from the moving unit: so a planted foot cannot slip.
float Motion::GroundOf(const std::vector<Key>& keys, int index) const {
    int count = int(keys.size()), turns = int(std::floor(float(index) / count));
    const Key& key = keys[index - turns * count];
    float frame = key.frame + turns * animation.length;
    return key.stays ? GroundOf(keys, index - 1) : key.value[0] + AdvanceAt(frame);
}

float Motion::Flow(const std::vector<Key>& keys, int from, int axis, float share, const std::vector<float>& ground) const {
    int count = int(keys.size());
    auto turnsOf = [&](int k) { return std::floor(float(k) / count); };
    auto keyAt = [&](int k) -> const Key& { return keys[k - int(turnsOf(k)) * count]; };
    auto frameOf = [&](int k) { return keyAt(k).frame + turnsOf(k) * animation.length; };
    auto valueOf = [&](int k) { return ground.empty() || axis ? keyAt(k).value[axis] : ground[k - from + 1]; };
    auto slopeOf = [&](int k) {
        if (!animation.isLoop && (k <= 0 || k >= count - 1)) return 0.f;
        return SlopeAt(valueOf(k - 1), valueOf(k), valueOf(k + 1), frameOf(k) - frameOf(k - 1), frameOf(k + 1) - frameOf(k));
    };
    int to = from + 1;
    float gap = frameOf(to) - frameOf(from), t2 = share * share, t3 = t2 * share;
    return valueOf(from) * (2 * t3 - 3 * t2 + 1) + valueOf(to) * (3 * t2 - 2 * t3) + slopeOf(from) * gap * (t3 - 2 * t2 + share) +
        slopeOf(to) * gap * (t3 - t2);
}

Numbers Motion::ValueAt(const std::string& track, float frame, Numbers fallback) const {
    auto found = animation.tracks.find(track);
    if (found == animation.tracks.end()) return fallback;
    const std::vector<Key>& keys = found->second;
    int count = int(keys.size());
    bool isFoot = std::any_of(figure.legs.begin(), figure.legs.end(), [&](const Leg& leg) { return leg.foot == track; });
    float length = animation.length;
    if (animation.isLoop) frame = frame - std::floor(frame / length) * length;
    int from = count - 1;
    while (from >= 0 && keys[from].frame > frame) from--;
    if (!animation.isLoop && (from < 0 || from == count - 1)) {  // before the first key, or after the last
        Numbers value = keys[std::max(from, 0)].value;
        if (isFoot) value[0] = GroundOf(keys, std::max(from, 0)) - AdvanceAt(frame);
        return value;
    }
    if (count == 1 && !isFoot) return keys[0].value;
    const Key &start = keys[(from + count) % count], &end = keys[(from + 1) % count];
    float startFrame = start.frame - (from < 0 ? length : 0), endFrame = end.frame + (from == count - 1 ? length : 0);
    float share = endFrame > startFrame ? Clamp((frame - startFrame) / (endFrame - startFrame), 0, 1) : 1;
    std::vector<float> ground;
    if (isFoot)
        for (int k = from - 1; k <= from + 2; k++)
            ground.push_back(animation.isLoop || (k >= 0 && k < count) ? GroundOf(keys, k) : 0);
    Numbers result;
    for (int axis = 0; axis < 3; axis++) {
        float a = isFoot && !axis ? ground[1] : start.value[axis], b = isFoot && !axis ? ground[2] : end.value[axis];
        result[axis] = end.ease == Ease::Flow ? Flow(keys, from, axis, share, ground) : a + (b - a) * Eased(end.ease, share);
    }
    if (isFoot) {
        // A foot that moves to another place is lifted on the way. With the easing Line, it slides.
        float step = std::fabs(ground[2] - ground[1]);
        if (end.ease != Ease::Line && start.value[1] == 0 && end.value[1] == 0 && step > 1)
            result[1] -= std::min(8.f, step * .4f) * std::sin(float(M_PI) * Eased(end.ease, share));
        result[0] -= AdvanceAt(frame);
    }
    return result;
}

// Bends a limb of two bones so that its end reaches a point. The angles are clockwise from the bones' drawn directions.
static void BendLimb(Vector2 joint, Vector2 end, Vector2 upperBone, Vector2 lowerBone, int bend, float& upperAngle,
                     float& lowerAngle) {
    float upper = upperBone.Length(), lower = lowerBone.Length();
    Vector2 way = end - joint;
    float reach = Clamp(way.Length(), std::fabs(upper - lower) + .01f, upper + lower - .01f);
    float atJoint = std::acos(Clamp((upper * upper + reach * reach - lower * lower) / (2 * upper * reach), -1, 1)) / degree;
    float atMiddle = std::acos(Clamp((upper * upper + lower * lower - reach * reach) / (2 * upper * lower), -1, 1)) / degree;
    float onScreen = AngleOf(way) - bend * atJoint;
    upperAngle = Wrapped(onScreen - AngleOf(upperBone));  // from -180 to 180 degrees, to avoid jumps by a full turn
    lowerAngle = upperAngle + AngleOf(upperBone) + bend * (180 - atMiddle) - AngleOf(lowerBone);
}

// Rotates a leg so that its foot stands where the key says. A tilted foot rolls over its toe or heel, which stays on the
// ground.
void Motion::Plant(const Leg& leg, const Transform& hips, float frame, std::map<std::string, float>& angles) const {
    Vector2 rest = figure.Rest(leg.foot);
    Numbers key = ValueAt(leg.foot, frame, {rest.x / stride, 0, 0});
    float tilt = key[2] * degree, pivot = (tilt > 0 ? leg.toe : leg.heel) * stride;
    // A squashed body gets wider, but the feet stay where they are.
    float spread = 1 / std::sqrt(ValueAt("squash", frame, {1})[0]);
    Vector2 ankle(key[0] * stride / spread + pivot - pivot * std::cos(tilt) - rest.y * std::sin(tilt),
                  key[1] * stride - pivot * std::sin(tilt) + rest.y * std::cos(tilt));
    BendLimb(hips * figure.At(leg.upper).joint, ankle, figure.At(leg.lower).joint, figure.At(leg.foot).joint, leg.bend,
             angles[leg.upper], angles[leg.lower]);
    angles[leg.foot] = key[2];
}

void Motion::Reach(const Grip& grip, const Stance& stance, const Transform& shoulder, float share,
                   std::map<std::string, float>& angles) const {
    float upper, lower;
    Vector2 target = stance.places[figure.Find(grip.part)] * grip.at;
    BendLimb(shoulder * figure.At(grip.upper).joint, target, figure.At(grip.lower).joint, grip.hand, grip.bend, upper, lower);
    for (auto [name, angle] : {std::pair(&grip.upper, upper), {&grip.lower, lower}}) {
        float keyed = animation.tracks.count(*name) ? angles[*name] : angle;
        angles[*name] = keyed + Wrapped(angle - keyed) * share;
    }
}

// Simulates a swaying part as a weight on a spring: it follows its parent with a delay, moves in the wind, and comes to rest.
float Motion::Swing(const Part& part, const Transform& base, float parentAngle, float frame, Strand& strand) const {
    float length = part.tip.Length(), drawn = AngleOf(part.tip);
    Vector2 joint = base.origin, rest = base * part.tip;
    if (!strand.isStarted) strand = {rest, {}, true};
    Numbers wind = ValueAt("wind", frame);
    Vector2 air(wind[0], wind[1]);
    if (animation.isLoop) air.x -= animation.speed / 60 * .22f;
    else if (frame > 0) air = air - (TravelAt(frame) - TravelAt(frame - 1)) * .12f;
    // Wind: a wave that moves from part to part, with a whole number of periods in a loop.
    float waves = animation.isLoop ? std::max(1.f, std::round(animation.length / 26)) / animation.length : 1 / 26.f;
    float flutter = std::min(1.2f, air.Length()) * std::sin(2 * float(M_PI) * frame * waves + part.joint.x * .09f);
    strand.speed = strand.speed * .86f + (rest - strand.tip) * part.sway + air + Vector2(0, part.weight + flutter * .6f);
    strand.tip = joint + (strand.tip + strand.speed - joint).Normalized() * length;
    float floor = -4 - ValueAt("lift", frame)[0] * stride, above = floor - joint.y;
    if (strand.tip.y > floor && std::fabs(above) < length) {  // cloth rests on the ground
        // Choose the side to which the cloth falls: on the other side it would pass through a lying body.
        float aside = std::sqrt(length * length - above * above);
        bool isRight = std::fabs(rest.x - joint.x) > length * .25f ? rest.x > joint.x : strand.tip.x > joint.x;
        strand.tip = {joint.x + (isRight ? aside : -aside), floor};
        strand.speed.y = std::min(strand.speed.y, 0.f);
    }
    // Limits the angle, so that the part never bends through the body.
    return Clamp(Wrapped(AngleOf(strand.tip - joint) - drawn - parentAngle), -70, 70);
}

Stance Motion::Solve(float frame) {
    Stance stance;
    Numbers body = ValueAt("body", frame);
    stance.body = Vector2(body[0], body[1]) * stride;
    stance.spin = ValueAt("spin", frame)[0];
    stance.squash = ValueAt("squash", frame, {1})[0];
    stance.lift = ValueAt("lift", frame)[0] * stride;
    stance.turn = ValueAt("turn", frame)[0];
    float grip = ValueAt("grip", frame)[0];

    // Feet and hands are placed before the body spins, swaying parts after that.
    std::vector<Transform> spun;
    std::map<std::string, float> limbs;
    Angles angles;
    Vector2 middle = figure.middle + stance.body;
    Transform spin = Transform::Of(middle, stance.spin, {1, 1}) * Transform::Of(-middle, 0, {1, 1});
    for (const Part& part : figure.parts) {
        int parent = figure.Find(part.parent);
        Transform base = parent < 0 ? Transform::Of(stance.body, 0, {1, 1}) : stance.places[parent];
        float parentAngle = parent < 0 ? 0 : angles[parent], turn = 0;
        for (const Leg& leg : figure.legs)
            if (leg.upper == part.name) Plant(leg, base, frame, limbs);
        for (const Grip& hold : figure.grips)
            if (hold.upper == part.name && grip > 0) {
                for (const std::string* name : {&hold.upper, &hold.lower}) limbs[*name] = ValueAt(*name, frame)[0];
                Reach(hold, stance, base, grip, limbs);
            }
        base = base * Transform::Of(part.joint, 0, {1, 1});
        if (auto limb = limbs.find(part.name); limb != limbs.end()) turn = limb->second - parentAngle;
        else if (part.sway > 0) turn = Swing(part, spin * base, parentAngle + stance.spin, frame, strands[stance.places.size()]);
        else if (animation.tracks.count(part.name)) turn = ValueAt(part.name, frame)[0] - parentAngle;
        stance.turns.push_back(turn);
        angles.push_back(parentAngle + turn);
        stance.places.push_back(base * Transform::Of({}, turn, {1, 1}));
    }
    Transform whole = Transform::Of({0, stance.lift}, 0, {1 / std::sqrt(stance.squash), stance.squash}) * spin;
    for (Transform& place : stance.places) place = whole * place;
    return stance;
}
