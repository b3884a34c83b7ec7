#include "tools/bake-sounds/Hall.hpp"

#include "tools/bake-sounds/Filter.hpp"

namespace {

class Delay {
public:
    explicit Delay(size_t length) : line(length) {}
    float Last() const { return line[at]; }
    void Put(float sample) {
        line[at] = sample;
        at = at + 1 == line.size() ? 0 : at + 1;
    }

private:
    Samples line;
    size_t at = 0;
};

// Diffuses the sound before it enters the room, for one ear: one click becomes many, with the same frequencies.
class Entrance {
public:
    explicit Entrance(size_t shift) : way(500 + shift) {
        for (size_t length : {142, 379, 107, 277}) pillars.emplace_back(length + shift);
        rumble.Tune(260, .7f);
    }
    float Step(float sample) {
        rumble.Step(way.Last());  // removes low frequencies, which would only blur the sound
        way.Put(sample);
        float out = rumble.high;
        for (Delay& pillar : pillars) {
            float old = pillar.Last(), in = out;
            out = old - in * .6f;
            pillar.Put(in + out * .6f);
        }
        return out;
    }

private:
    Delay way;
    std::vector<Delay> pillars;
    Filter rumble;
};

struct Wall {
    Delay way;
    float keep, dull = 0, out = 0;
};

}  // namespace

Stereo Reverberate(const Stereo& sound, float seconds) {
    std::vector<Wall> walls;
    for (size_t length : {887, 1009, 1151, 1297, 1429, 1583, 1733, 1871, 2027, 2179, 2341, 2503, 2677, 2879, 3109, 3361})
        walls.push_back({Delay(length), std::exp(-6.9f * float(length) / (seconds * sampleRate))});
    Entrance left(0), right(13);
    float loud = std::sqrt(.1f / seconds);  // makes large rooms as loud as small ones

    Stereo result(sound.Size() + SamplesIn(seconds * 1.2f));
    for (size_t i = 0; i < result.Size(); i++) {
        float inLeft = left.Step(i < sound.Size() ? sound.left[i] : 0),
              inRight = right.Step(i < sound.Size() ? sound.right[i] : 0);
        float sum = 0;
        for (Wall& wall : walls) {
            wall.dull += (wall.way.Last() - wall.dull) * .51f;  // stone absorbs frequencies above 5000 hertz
            sum += wall.out = wall.dull * wall.keep;
        }
        sum *= 2 / float(walls.size());
        for (size_t k = 0; k < walls.size(); k++) {  // each wall reflects to all others
            walls[k].way.Put(walls[k].out - sum + (k % 2 ? inRight : inLeft) + 1e-20f);
            (k % 2 ? result.right : result.left)[i] += (k % 4 < 2 ? loud : -loud) * walls[k].out;
        }
    }
    return result;
}
