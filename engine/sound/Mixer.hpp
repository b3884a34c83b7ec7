// Mixes all voices for the sound card, on the card's own thread; SoundThread prepares their samples. All changes of volume are
// short ramps, to avoid clicks. If the sum is too loud, everything gets quieter for a moment instead of being clipped. Looping
// voices get quieter during long or loud effects.
#pragma once
#include <cstdint>
#include <memory>

class Tape;

class Mixer {
public:
    struct Gain {
        float left = 1, right = 1;
        bool operator==(const Gain&) const = default;
    };
    static constexpr double soft = 0.01;  // seconds of the shortest volume change; a faster one clicks

    static void Open();
    static void Close();
    static void Pause(bool pauses);

    // Voices are identified by increasing numbers. These functions do nothing for a voice that has ended.
    static void Play(uint64_t voice, std::shared_ptr<Tape> tape, Gain gain, double fade, float pitch);
    static void SetGain(uint64_t voice, Gain gain);
    // Pauses or continues a voice. Pausing sets its gain to 0, so set the gain again afterwards.
    static void Hold(uint64_t voice, bool isHeld);
    static void Stop(uint64_t voice, double fade);

    // Fills `out` with this many pairs of samples, left and right. Mix is for the sound card: it leaves out what is not decoded
    // yet. Render first decodes it.
    static void Mix(float* out, int frames);
    static void Render(float* out, int frames);
    static inline bool isOn = false;  // whether anybody listens: the sound card, or a test
};
