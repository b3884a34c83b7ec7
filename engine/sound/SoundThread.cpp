#include "engine/sound/SoundThread.hpp"

#include <SDL.h>

#include <algorithm>
#include <chrono>
#include <condition_variable>
#include <future>
#include <thread>
#include <vector>

#include "engine/core/Log.hpp"
#include "engine/sound/Mixer.hpp"
#include "engine/sound/Tape.hpp"

namespace {
constexpr std::chrono::seconds longest(3);  // how long the game waits for the thread: a sound server may hang

std::mutex lock;  // held only for moments
std::condition_variable_any news;
std::vector<std::shared_ptr<Tape>> added, tapes;  // `tapes` belongs to the thread

SDL_AudioDeviceID device = 0;
double openAt = 0;        // when to look for a device again
double heardUntil = 0;    // up to when the sounds have gone on without a device
std::future<void> ended;  // ready when the thread has ended
std::jthread thread;      // the last variable, so that the thread ends before those that it uses are destroyed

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

void Run(const std::stop_token& stop, std::promise<std::string> problem) {
    KeepDevice();
    problem.set_value(device ? "" : SDL_GetError());
    while (!stop.stop_requested()) {
        KeepDevice();
        if (SoundThread::Work()) continue;
        std::unique_lock guard(lock);
        news.wait_for(guard, stop, std::chrono::milliseconds(100), [] { return !added.empty(); });
    }
    CloseDevice();
    SDL_TLSCleanup();  // what SDL keeps for a thread that it has not made
}
}  // namespace

void SoundThread::Start() {
    openAt = heardUntil = Now();
    std::promise<std::string> promise;
    std::future<std::string> problem = promise.get_future();
    std::packaged_task run(Run);
    ended = run.get_future();
    thread = std::jthread(std::move(run), std::move(promise));
    bool hasTried = problem.wait_for(longest) == std::future_status::ready;
    std::string why = hasTried ? problem.get() : "the sound server does not answer";
    if (!why.empty()) Log::Info("The game goes on without sound: {}", why);
}
void SoundThread::Stop() {
    thread.request_stop();
    if (ended.valid() && ended.wait_for(longest) == std::future_status::timeout) thread.detach();
    thread = {};
}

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
