#include "engine/sound/Mixer.hpp"

#include <SDL.h>

#include <algorithm>
#include <array>
#include <cmath>
#include <mutex>
#include <numeric>
#include <tuple>

#include "engine/core/AtStart.hpp"
#include "engine/core/Clock.hpp"
#include "engine/core/Log.hpp"
#include "engine/core/Math.hpp"
#include "engine/core/World.hpp"
#include "engine/sound/Recording.hpp"

namespace {
constexpr int blockFrames = 512;

struct Voice {
    uint64_t id = 0;  // number of the voice; 0: not in use
    Recording* recording = nullptr;
    std::unique_ptr<OggDecoder> decoder;  // only for recordings that are not kept in memory
    double at = 0;
    float pitch = 1;
    bool loops = false, isEnding = false, isHeld = false;
    Mixer::Gain gain, target;
    int slope = 0;  // samples until the target volume is reached

    int Read(int16_t* to, int count) {
        if (pitch != 1) return ReadBent(to, count);
        int read = decoder ? decoder->Read(to, count) : recording->Copy(size_t(at), to, count);
        at += read;
        return read;
    }
    // Reads samples at the voice's pitch, by linear interpolation.
    int ReadBent(int16_t* to, int count) {
        int16_t samples[blockFrames * 2 * 2];
        int channels = recording->Channels();
        double rest = at - std::floor(at);
        int read = recording->Copy(size_t(at), samples, std::min(int(rest + count * pitch) + 2, blockFrames * 2));
        count = std::clamp(int((read - 1 - rest) / pitch), 0, count);
        for (int i = 0; i < count; i++) {
            double place = rest + i * pitch;
            for (int channel = 0; channel < channels; channel++) {
                const int16_t* sample = samples + int(place) * channels + channel;
                to[i * channels + channel] = int16_t(Lerp(sample[0], sample[channels], float(place - int(place))));
            }
        }
        at += count * pitch;
        return count;
    }
    void Rewind() {
        at = 0;
        if (decoder) decoder->Rewind();
    }
    void Aim(Mixer::Gain next, double seconds) {
        target = next;
        slope = std::max(1, int(seconds * OggDecoder::rate));
    }
};

// Never freed, since the sound card still plays while the program ends.
std::array<Voice, 32>& voices = *new std::array<Voice, 32>;
std::mutex& lock = *new std::mutex;
SDL_AudioDeviceID device = 0;
bool isOpen = false, isPaused = false;  // what the game has requested; the sound card may have been removed
double openAgainAt = 0;
float level = 1;
float struck = 0, bed = 1;  // recent loudness of effects, and the music's volume that follows from it

Voice* Find(uint64_t id) {
    for (Voice& voice : voices)
        if (voice.id == id) return &voice;
    return nullptr;
}

void Free(Voice& voice) { voice = {}; }

// Adds a voice to the output. Its volume is also multiplied by a factor that changes from `from` to `to`.
void Add(Voice& voice, float* out, int frames, float from = 1, float to = 1) {
    if (voice.isHeld && voice.slope == 0) return;
    int16_t samples[blockFrames * 2];
    for (int done = 0; done < frames;) {
        int read = voice.Read(samples, std::min(frames - done, blockFrames));
        if (read == 0) {
            if (!voice.loops || voice.at == 0) return Free(voice);
            voice.Rewind();
        }
        int channels = voice.recording->Channels();
        for (int i = 0; i < read; i++, done++) {
            if (voice.slope > 0) {
                voice.gain.left += (voice.target.left - voice.gain.left) / float(voice.slope);
                voice.gain.right += (voice.target.right - voice.gain.right) / float(voice.slope);
                voice.slope--;
            }
            float scale = Lerp(from, to, float(done) / float(frames)) / 32768;
            out[done * 2] += float(samples[i * channels]) * scale * voice.gain.left;
            out[done * 2 + 1] += float(samples[i * channels + channels - 1]) * scale * voice.gain.right;
        }
        if (voice.isEnding && voice.slope == 0) return Free(voice);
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
    float next = std::min(1 / peak, level + 0.02f);
    int slope = next < level ? std::min(frames, 64) : frames;  // the output gets quieter faster than it gets louder again
    for (int i = 0; i < frames * 2; i++)
        out[i] = std::clamp(out[i] * Lerp(level, next, std::min(1.f, float(i / 2 + 1) / float(slope))), -1.f, 1.f);
    level = next;
}
}  // namespace

void Mixer::Render(float* out, int frames) {
    std::fill_n(out, frames * 2, 0.f);
    std::lock_guard guard(lock);
    for (Voice& voice : voices)
        if (voice.id && !voice.loops) Add(voice, out, frames);
    float left = MakeRoom(out, frames);
    for (Voice& voice : voices)
        if (voice.id && voice.loops) Add(voice, out, frames, bed, left);
    bed = left;
    Limit(out, frames);
}

static bool OpenDevice() {
    SDL_AudioSpec want = {};
    want.freq = OggDecoder::rate;
    want.format = AUDIO_F32SYS;
    want.channels = 2;
    want.samples = 512;
    want.callback = [](void*, Uint8* out, int size) {
        Mixer::Render(reinterpret_cast<float*>(out), size / int(2 * sizeof(float)));
    };
    if (SDL_InitSubSystem(SDL_INIT_AUDIO) == 0) device = SDL_OpenAudioDevice(nullptr, 0, &want, nullptr, 0);
    if (device) SDL_PauseAudioDevice(device, isPaused);
    return device != 0;
}

// Also ends SDL's connection to the sound server, which does not survive a restart of the server.
static void CloseDevice() {
    if (device) SDL_CloseAudioDevice(device);
    // If the sound was never started, SDL_QuitSubSystem would also end the window's events.
    if (SDL_WasInit(SDL_INIT_AUDIO)) SDL_QuitSubSystem(SDL_INIT_AUDIO);
    device = 0;
}

// Opens the device again: it goes away when the sound server restarts, or when a headset is pulled out.
static void KeepDevice() {
    constexpr double secondsBetweenAttempts = 3;
    if (!isOpen || (device && SDL_GetAudioDeviceStatus(device) != SDL_AUDIO_STOPPED)) return;
    if (device) {
        Log::Info("The sound device is gone");
        CloseDevice();
        openAgainAt = Clock::real + secondsBetweenAttempts;
    }
    if (Clock::real >= openAgainAt && !OpenDevice()) {
        CloseDevice();
        openAgainAt = Clock::real + secondsBetweenAttempts;
    }
    if (device) return;
    float unheard[int(Clock::tickLength * OggDecoder::rate)][2];  // dropped; only advances the sounds while there is no device
    Mixer::Render(unheard[0], int(std::size(unheard)));
}
AT_START(World::On(World::Frame, KeepDevice));

bool Mixer::Open() {
    if (isOn) return true;
    isPaused = false;
    isOn = isOpen = OpenDevice();
    if (!isOn) Log::Info("The game goes on without sound: {}", SDL_GetError());
    return isOn;
}

void Mixer::Close() {
    CloseDevice();
    isOn = isOpen = false;
    level = bed = 1;
    struck = 0;
    std::for_each(voices.begin(), voices.end(), Free);
}

void Mixer::Pause(bool pauses) {
    isPaused = pauses;
    if (device) SDL_PauseAudioDevice(device, pauses);
}

void Mixer::Play(uint64_t id, Recording& recording, bool loops, Gain gain, double fade, float pitch) {
    if (!isOn) return;
    std::unique_ptr<OggDecoder> decoder;
    if (!recording.IsKept()) decoder = std::make_unique<OggDecoder>(recording.Path());
    std::lock_guard guard(lock);
    // When all voices are in use, the oldest effect is replaced.
    auto rank = [](const Voice& voice) { return std::tuple(voice.id != 0, voice.loops, voice.id); };
    Voice& voice = *std::min_element(voices.begin(), voices.end(), [&](auto& a, auto& b) { return rank(a) < rank(b); });
    voice = {id, &recording, std::move(decoder), 0, recording.IsKept() ? pitch : 1, loops};
    voice.gain = fade > 0 ? Gain{0, 0} : gain;
    voice.Aim(gain, fade);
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
    if (voice->isHeld) return Free(*voice);
    voice->isEnding = true;
    voice->Aim({0, 0}, std::max(soft, fade));
}
