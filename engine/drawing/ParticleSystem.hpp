// Sparks, dust, smoke, blood: many small pictures that live for a moment. Switching the object off and on begins anew.
//     Dust + ParticleSystem sprite=Effects/Common/dust bursts=[{count=8..12}] life=0.3..0.5 speed=1..3 spread=120 sizes=[1 0.2]
#pragma once
#include "engine/drawing/SpriteFrames.hpp"
#include "engine/drawing/Visual.hpp"

// Any value between two: "0.5..1.5", or always the same: "2".
struct Range {
    float least = 0, most = 0;
    constexpr Range() = default;
    constexpr Range(float always) : least(always), most(always) {}
    constexpr Range(float least, float most) : least(least), most(most) {}
    static std::optional<Range> FromText(std::string_view text);
    std::string ToText() const;
};

struct ParticleBurst {
    FIELD(float, time);  // after the beginning
    FIELD(Range, count, 10);
};

ENUM(ParticleShape, Point, Disc, Ring, Box)

struct COMPONENT_BASE(ParticleSystem, Visual) {
    // ---- when they come
    FIELD(bool, playsAtOnce, true);  // when it is switched on
    FIELD(float, duration, 1);       // of the coming
    FIELD(bool, loop);
    FIELD(float, delay);
    FIELD(float, warmUp);          // begins as if it had run for so long
    FIELD(float, rate);            // so many a second
    FIELD(float, rateByDistance);  // so many for each metre on its way
    FIELD(std::vector<ParticleBurst>, bursts);
    FIELD(int, most, 500);  // at a time

    // ---- how they begin; seen from the object, so they turn, grow and are mirrored with it
    FIELD(ParticleShape, shape);
    FIELD(Vector2, area, 1, 1);   // width and height of the shape
    FIELD(Range, life, 1);        // seconds
    FIELD(float, direction, 90);  // degrees: upwards
    FIELD(float, spread, 360);    // degrees; 0: all fly the same way
    FIELD(bool, flyOutwards);     // from the middle of the shape instead
    FIELD(Range, speed, 1);
    FIELD(Range, size, 1);             // multiplies the sprite's own
    FIELD(Range, angle);               // degrees
    FIELD(std::vector<Color>, tints);  // each has one of them

    // ---- what becomes of them
    FIELD(float, gravity);              // metres a second, each second
    FIELD(float, drag);                 // the share of their speed that they lose a second, at first
    FIELD(Range, spin);                 // degrees a second
    FIELD(std::vector<float>, sizes);   // multiplies their size: from birth to death, evenly spread
    FIELD(std::vector<Color>, colors);  // and their colour
    FIELD(bool, staysWithObject);       // they move along with it

    // ---- how they look
    FIELD(SpriteFrames, sprite);
    FIELD(bool, picksFrame);  // each keeps one frame; otherwise they play all in their life
    FIELD(bool, facesWay);    // turned to where they fly
    FIELD(float, stretch);    // as long as the way of so many seconds, too

    void Play();   // begins anew; those there are live on
    void Stop();   // no more come
    void Clear();  // all vanish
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
    float Chance();  // from 0 to 1; of its own, so that no effect changes how a game goes on

    std::vector<Particle> particles;
    Vector2 lastPlace;
    float time = 0, owed = 0;  // since the beginning; parts of particles still to come
    uint32_t chance = 1;
    bool isEmitting = false;
};
