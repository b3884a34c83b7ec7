#include "engine/sound/Mixer.hpp"

#include <algorithm>
#include <array>
#include <cmath>
#include <mutex>
#include <numeric>
#include <tuple>

#include "engine/core/Math.hpp"
#include "engine/sound/SoundThread.hpp"
#include "engine/sound/Tape.hpp"

namespace {
constexpr int blockFrames = 512;

struct Voice {
    uint64_t id = 0;             // number of the voice; 0: not in use
    std::shared_ptr<Tape> tape;  // stays here after the voice's end until the next Play, since Mix must not free memory
    float pitch = 1;
    Mixer::Gain gain, target;
    int slope = 0;  // samples until the target volume is reached
    bool isEnding = false, isHeld = false;
    double at = 0;
    int late = 0;  // samples that were not decoded in time

    bool IsOver() const {
        if (isEnding && slope == 0) return true;
        // An effect whose file was read too late is dropped, since it would no longer match what the player sees.
        return at + pitch + 1 > double(tape->Length()) || (!tape->loops && late > OggDecoder::rate / 5);
    }
    int Read(int16_t* to, int count) {
        if (pitch != 1) return ReadBent(to, count);
        int read = tape->Read(size_t(at), to, count);
        at += read;
        return read;
    }
    // Reads samples at the voice's pitch, by linear interpolation.
    int ReadBent(int16_t* to, int count) {
        int16_t samples[blockFrames * 2 * 2];
        double rest = at - std::floor(at);
        int read = tape->Read(size_t(at), samples, std::min(int(rest + count * pitch) + 2, blockFrames * 2));
        count = std::clamp(int((read - 1 - rest) / pitch), 0, count);
        for (int i = 0; i < count; i++) {
            double place = rest + i * pitch;
            for (int side : {0, 1}) {
                const int16_t* sample = samples + int(place) * 2 + side;
                to[i * 2 + side] = int16_t(Lerp(sample[0], sample[2], float(place - int(place))));
            }
        }
        at += count * pitch;
        return count;
    }
    void Aim(Mixer::Gain next, double seconds) {
        target = next;
        slope = std::max(1, int(seconds * OggDecoder::rate));
    }
};

// Never freed, since the sound card still plays while the program ends.
std::array<Voice, 32>& voices = *new std::array<Voice, 32>;
std::mutex& lock = *new std::mutex;  // the game holds it only for moments, never during work, since the sound card cannot wait
bool isPaused = false;
float level = 1;
float struck = 0, bed = 1;  // recent loudness of effects, and the music's volume that follows from it

Voice* Find(uint64_t id) {
    for (Voice& voice : voices)
        if (voice.id == id) return &voice;
    return nullptr;
}

// Adds a voice to the output. Its volume is also multiplied by a factor that changes from `from` to `to`.
void Add(Voice& voice, float* out, int frames, float from = 1, float to = 1) {
    if (voice.isHeld && voice.slope == 0) return;
    int16_t samples[blockFrames * 2];
    for (int done = 0, read = 1; read > 0 && voice.id && done < frames;) {
        read = voice.Read(samples, std::min(frames - done, blockFrames));
        if (read == 0) voice.late += frames - done;
        for (int i = 0; i < read; i++, done++) {
            if (voice.slope > 0) {
                voice.gain.left += (voice.target.left - voice.gain.left) / float(voice.slope);
                voice.gain.right += (voice.target.right - voice.gain.right) / float(voice.slope);
                voice.slope--;
            }
            float scale = Lerp(from, to, float(done) / float(frames)) / 32768;
            out[done * 2] += float(samples[i * 2]) * scale * voice.gain.left;
            out[done * 2 + 1] += float(samples[i * 2 + 1]) * scale * voice.gain.right;
        }
        if (voice.IsOver()) voice.id = 0;
    }
}

// Lowers the music during effects: a single hit hardly matters, but longer sounds such as a boss's roar or a fanfare halve it.
float MakeRoom(const float* effects, int frames) {
    float power = std::inner_product(effects, effects + frames * 2, effects, 0.f) / float(frames);
    struck += (power - struck) * std::min(1.f, float(frames) / (0.4f * OggDecoder::rate));
    return 1 / (1 + 20 * struck);
}

void Limit(float* out, int frames) {
    float peak = 1;
    for (int i = 0; i < frames * 2; i++) peak = std::max(peak, std::abs(out[i]));
    float next = isPaused ? 0 : std::min(1 / peak, level + 0.02f);
    int slope = next < level ? std::min(frames, 64) : frames;  // the output gets quieter faster than it gets louder again
    for (int i = 0; i < frames * 2; i++)
        out[i] = std::clamp(out[i] * Lerp(level, next, std::min(1.f, float(i / 2 + 1) / float(slope))), -1.f, 1.f);
    level = next;
}
}  // namespace

void Mixer::Mix(float* out, int frames) {
    std::fill_n(out, frames * 2, 0.f);
    std::lock_guard guard(lock);
    if (isPaused && level == 0) return;
    for (Voice& voice : voices)
        if (voice.id && !voice.tape->loops) Add(voice, out, frames);
    float left = MakeRoom(out, frames);
    for (Voice& voice : voices)
        if (voice.id && voice.tape->loops) Add(voice, out, frames, bed, left);
    bed = left;
    Limit(out, frames);
}

void Mixer::Render(float* out, int frames) {
    for (int done = 0; done < frames; done += blockFrames) {
        while (SoundThread::Work()) {}
        Mix(out + done * 2, std::min(frames - done, blockFrames));
    }
}

void Mixer::Open() {
    if (!std::exchange(isOn, true)) SoundThread::Start();
}

void Mixer::Close() {
    SoundThread::Stop();
    isOn = isPaused = false;
    level = bed = 1;
    struck = 0;
    voices = {};
}

void Mixer::Pause(bool pauses) {
    std::lock_guard guard(lock);
    isPaused = pauses;
}

void Mixer::Play(uint64_t id, std::shared_ptr<Tape> tape, Gain gain, double fade, float pitch) {
    Voice next{id, std::move(tape), pitch, fade > 0 ? Gain{0, 0} : gain};
    next.Aim(gain, fade);
    std::lock_guard guard(lock);
    // When all voices are in use, the oldest effect is replaced.
    auto rank = [](const Voice& voice) { return std::tuple(voice.id != 0, voice.id && voice.tape->loops, voice.id); };
    // The swap leaves the replaced voice in `next`, so that its tape is freed after the lock.
    std::swap(next, *std::min_element(voices.begin(), voices.end(), [&](auto& a, auto& b) { return rank(a) < rank(b); }));
}

void Mixer::SetGain(uint64_t id, Gain gain) {
    std::lock_guard guard(lock);
    Voice* voice = Find(id);
    if (voice && !voice->isEnding && !voice->isHeld) voice->Aim(gain, std::max(soft, double(voice->slope) / OggDecoder::rate));
}

void Mixer::Hold(uint64_t id, bool isHeld) {
    std::lock_guard guard(lock);
    Voice* voice = Find(id);
    if (!voice || voice->isEnding) return;
    voice->isHeld = isHeld;
    if (isHeld) voice->Aim({0, 0}, soft);
}

void Mixer::Stop(uint64_t id, double fade) {
    std::lock_guard guard(lock);
    Voice* voice = Find(id);
    if (!voice) return;
    if (voice->isHeld) voice->id = 0;
    voice->isEnding = true;
    voice->Aim({0, 0}, std::max(soft, fade));
}
