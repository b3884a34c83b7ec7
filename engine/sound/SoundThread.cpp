#include "engine/sound/SoundThread.hpp"

#include <SDL.h>

#include <algorithm>
#include <chrono>
#include <condition_variable>
#include <thread>
#include <vector>

#include "engine/core/Log.hpp"
#include "engine/sound/Mixer.hpp"
#include "engine/sound/Tape.hpp"

namespace {
std::mutex lock;  // held only for moments
std::condition_variable_any news;
std::vector<std::shared_ptr<Tape>> added, tapes;  // `tapes` belongs to the thread

SDL_AudioDeviceID device = 0;
double openAt = 0;      // when to look for a device again
double heardUntil = 0;  // up to when the sounds have gone on without a device
std::jthread thread;    // the last variable, so that the thread ends before those that it uses are destroyed

double Now() { return std::chrono::duration<double>(std::chrono::steady_clock::now().time_since_epoch()).count(); }

void OpenDevice() {
    SDL_AudioSpec want = {};
    want.freq = OggDecoder::rate;
    want.format = AUDIO_F32SYS;
    want.channels = 2;
    want.samples = 512;
    want.callback = [](void*, Uint8* out, int size) { Mixer::Mix(reinterpret_cast<float*>(out), size / int(2 * sizeof(float))); };
    // SDL_InitSubSystem would be for the main thread only. Some drivers print errors when they open a sound card that is not
    // there.
    if (SDL_AudioInit(nullptr) == 0 && SDL_GetNumAudioDevices(false) > 0)
        device = SDL_OpenAudioDevice(nullptr, false, &want, nullptr, 0);
}

// Also ends SDL's connection to the sound server, which does not survive a restart of the server.
void CloseDevice() {
    if (device) SDL_CloseAudioDevice(std::exchange(device, 0));
    SDL_AudioQuit();
}

// Opens the device again: it goes away when the sound server restarts, or when a headset is pulled out.
void KeepDevice() {
    if (device && SDL_GetAudioDeviceStatus(device) != SDL_AUDIO_STOPPED) return;
    if (device) {
        CloseDevice();
        heardUntil = Now();
        openAt = heardUntil + SoundThread::patience;  // a server that restarts needs a moment
    } else if (Now() >= openAt) {
        OpenDevice();
        openAt = Now() + SoundThread::patience;
    }
    // Without a device, the sounds go on unheard, so that they are not late when one comes.
    for (float unheard[512][2]; heardUntil < Now(); heardUntil += double(std::size(unheard)) / OggDecoder::rate)
        Mixer::Render(unheard[0], int(std::size(unheard)));
    if (device) SDL_PauseAudioDevice(device, false);
}

void Run(const std::stop_token& stop) {
    while (!stop.stop_requested()) {
        KeepDevice();
        if (SoundThread::Work()) continue;
        std::unique_lock guard(lock);
        news.wait_for(guard, stop, std::chrono::milliseconds(100), [] { return !added.empty(); });
    }
    CloseDevice();
}
}  // namespace

void SoundThread::Start() {
    openAt = heardUntil = Now();
    KeepDevice();
    if (!device) Log::Info("The game goes on without sound: {}", SDL_GetError());
    thread = std::jthread(Run);
}
void SoundThread::Stop() { thread = {}; }

void SoundThread::Decode(const std::shared_ptr<Tape>& tape) {
    std::lock_guard guard(lock);
    added.push_back(tape);
    news.notify_one();
}

bool SoundThread::Work() {
    {
        std::lock_guard guard(lock);
        std::ranges::move(added, std::back_inserter(tapes));
        added.clear();
    }
    std::erase_if(tapes, [](const auto& tape) { return tape->IsComplete() || tape.use_count() == 1; });
    bool isBusy = false;
    for (const auto& tape : tapes) isBusy |= tape->Decode();
    return isBusy;
}
