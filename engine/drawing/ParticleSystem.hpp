// Particles: sparks, dust, smoke, blood. Switching the object off and on restarts the effect.
//     Dust + ParticleSystem sprite=Effects/Common/dust bursts=[{count=8..12}] life=0.3..0.5 speed=1..3 spread=120 sizes=[1 0.2]
#pragma once
#include "engine/drawing/SpriteFrames.hpp"
#include "engine/drawing/Visual.hpp"

// A random value: "0.5..1.5" is between the two, "2" is always the same.
struct Range {
    float least = 0, most = 0;
    constexpr Range() = default;
    constexpr Range(float always) : least(always), most(always) {}
    constexpr Range(float least, float most) : least(least), most(most) {}
    static std::optional<Range> FromText(std::string_view text);
    std::string ToText() const;
};

struct ParticleBurst {
    FIELD(float, time);  // seconds after the start
    FIELD(Range, count, 10);
};

ENUM(ParticleShape, Point, Disc, Ring, Box)

struct COMPONENT_BASE(ParticleSystem, Visual) {
    // ---- emission
    FIELD(bool, playsAtOnce, true);  // starts when switched on
    FIELD(float, duration, 1);       // seconds of emission
    FIELD(bool, loop);
    FIELD(float, delay);
    FIELD(float, warmUp);          // starts as if it had already run for this many seconds
    FIELD(float, rate);            // particles per second
    FIELD(float, rateByDistance);  // particles per metre that the object moves
    FIELD(std::vector<ParticleBurst>, bursts);
    FIELD(int, most, 500);  // maximum number of particles at a time

    // ---- start values, relative to the object: they turn, scale and are mirrored with it
    FIELD(ParticleShape, shape);
    FIELD(Vector2, area, 1, 1);   // width and height of the shape
    FIELD(Range, life, 1);        // lifetime in seconds
    FIELD(float, direction, 90);  // degrees; 90 is upwards
    FIELD(float, spread, 360);    // degrees; 0: all particles fly in the same direction
    FIELD(bool, flyOutwards);     // particles fly away from the middle of the shape, instead of in `direction`
    FIELD(Range, speed, 1);
    FIELD(Range, size, 1);             // factor for the sprite's size
    FIELD(Range, angle);               // initial rotation in degrees
    FIELD(std::vector<Color>, tints);  // each particle gets one of them

    // ---- changes over time
    FIELD(float, gravity);              // downward acceleration, in metres per second squared
    FIELD(float, drag);                 // air resistance: fraction of its current speed that a particle loses per second
    FIELD(Range, spin);                 // rotation in degrees per second
    FIELD(std::vector<float>, sizes);   // factors for the size from birth to death, evenly spaced
    FIELD(std::vector<Color>, colors);  // colour factors from birth to death, evenly spaced
    FIELD(bool, staysWithObject);       // particles move with the object

    // ---- look
    FIELD(SpriteFrames, sprite);
    FIELD(bool, picksFrame);  // each particle shows one random frame; otherwise it plays all frames during its life
    FIELD(bool, facesWay);    // particles are turned in the direction of flight
    FIELD(float, stretch);    // stretches particles by the distance they fly in this many seconds

    void Play();   // restarts the emission; existing particles stay
    void Stop();   // ends the emission
    void Clear();  // removes all particles
    bool IsPlaying() const { return isEmitting || !particles.empty(); }
    int Count() const { return int(particles.size()); }

    void Draw(const Look& above, const DrawOrder& order) override;
    void OnEnable(Hook) override;
    void OnLateUpdate(Hook) override;

private:
    struct Particle {
        Vector2 place, velocity;
        float age, life, size, angle, spin;
        uint16_t tint, frame;
        bool isMirrored;
    };
    void Step(float time);
    void Emit(float time);
    void Add(float count, Vector2 from, Vector2 to);
    void AddOne(const Transform& place);
    float Pick(Range range);
    float Chance();  // from 0 to 1; a sequence of its own, which begins with one of the game's random numbers

    std::vector<Particle> particles;
    Vector2 lastPlace;
    float time = 0, owed = 0;  // time since the start; owed: fractions of a particle, summed up until one is due
    uint32_t chance = 1;
    bool isEmitting = false;
};
