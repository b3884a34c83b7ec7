#include "engine/sound/Mixer.hpp"

#include <SDL.h>

#include <algorithm>
#include <cmath>
#include <mutex>
#include <tuple>

#include "engine/core/Log.hpp"
#include "engine/core/Math.hpp"
#include "engine/sound/Recording.hpp"

namespace {
struct Voice {
    uint64_t id = 0;  // 0: free
    Recording* recording = nullptr;
    std::unique_ptr<OggDecoder> decoder;  // of one that is not kept
    size_t at = 0;
    bool loops = false, isEnding = false;
    Mixer::Gain gain, target;
    int slope = 0;  // frames until the target is reached

    int Read(int16_t* to, int count) {
        int read = decoder ? decoder->Read(to, count) : recording->Copy(at, to, count);
        at += size_t(read);
        return read;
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

// Never freed: the card still plays while the program ends.
std::array<Voice, 32>& voices = *new std::array<Voice, 32>;
std::mutex& lock = *new std::mutex;
SDL_AudioDeviceID device = 0;
float level = 1;

Voice* Find(uint64_t id) {
    for (Voice& voice : voices)
        if (voice.id == id) return &voice;
    return nullptr;
}

void Free(Voice& voice) { voice = {}; }

void Add(Voice& voice, float* out, int frames) {
    int16_t samples[512 * 2];
    for (int done = 0; done < frames;) {
        int read = voice.Read(samples, std::min(frames - done, 512));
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
            out[done * 2] += float(samples[i * channels]) / 32768 * voice.gain.left;
            out[done * 2 + 1] += float(samples[i * channels + channels - 1]) / 32768 * voice.gain.right;
        }
        if (voice.isEnding && voice.slope == 0) return Free(voice);
    }
}

void Limit(float* out, int frames) {
    float peak = 1;
    for (int i = 0; i < frames * 2; i++) peak = std::max(peak, std::abs(out[i]));
    float next = std::min(1 / peak, level + 0.02f);
    int slope = next < level ? std::min(frames, 64) : frames;  // back at once, forth slowly
    for (int i = 0; i < frames * 2; i++)
        out[i] = std::clamp(out[i] * Lerp(level, next, std::min(1.f, float(i / 2 + 1) / float(slope))), -1.f, 1.f);
    level = next;
}
}  // namespace

void Mixer::Render(float* out, int frames) {
    std::fill_n(out, frames * 2, 0.f);
    std::lock_guard guard(lock);
    for (Voice& voice : voices)
        if (voice.id) Add(voice, out, frames);
    Limit(out, frames);
}

bool Mixer::Open() {
    if (isOn) return true;
    SDL_AudioSpec want = {};
    want.freq = OggDecoder::rate;
    want.format = AUDIO_F32SYS;
    want.channels = 2;
    want.samples = 512;
    want.callback = [](void*, Uint8* out, int size) { Render(reinterpret_cast<float*>(out), size / int(2 * sizeof(float))); };
    if (SDL_InitSubSystem(SDL_INIT_AUDIO) == 0) device = SDL_OpenAudioDevice(nullptr, 0, &want, nullptr, 0);
    if (device == 0) {
        Log::Info("The game goes on without sound: {}", SDL_GetError());
        return false;
    }
    isOn = true;
    Pause(false);
    return true;
}

void Mixer::Close() {
    if (device) SDL_CloseAudioDevice(device);
    SDL_QuitSubSystem(SDL_INIT_AUDIO);
    device = 0;
    isOn = false;
    level = 1;
    std::for_each(voices.begin(), voices.end(), Free);
}

void Mixer::Pause(bool pauses) {
    if (device) SDL_PauseAudioDevice(device, pauses);
}

void Mixer::Play(uint64_t id, Recording& recording, bool loops, Gain gain, double fade) {
    if (!isOn) return;
    std::unique_ptr<OggDecoder> decoder;
    if (!recording.IsKept()) decoder = std::make_unique<OggDecoder>(recording.Bytes());
    std::lock_guard guard(lock);
    // When all are taken, the oldest effect makes room.
    auto rank = [](const Voice& voice) { return std::tuple(voice.id != 0, voice.loops, voice.id); };
    Voice& voice = *std::min_element(voices.begin(), voices.end(), [&](auto& a, auto& b) { return rank(a) < rank(b); });
    voice = {id, &recording, std::move(decoder), 0, loops};
    voice.gain = fade > 0 ? Gain{0, 0} : gain;
    voice.Aim(gain, fade);
}

void Mixer::SetGain(uint64_t id, Gain gain) {
    std::lock_guard guard(lock);
    Voice* voice = Find(id);
    if (voice && !voice->isEnding) voice->Aim(gain, std::max(soft, double(voice->slope) / OggDecoder::rate));
}

void Mixer::Stop(uint64_t id, double fade) {
    std::lock_guard guard(lock);
    Voice* voice = Find(id);
    if (!voice) return;
    voice->isEnding = true;
    voice->Aim({0, 0}, std::max(soft, fade));
}
