#include "engine/sound/Sound.hpp"

#include <algorithm>
#include <cmath>
#include <limits>

#include "engine/core/Clock.hpp"
#include "engine/core/Log.hpp"
#include "engine/core/World.hpp"
#include "engine/sound/Mixer.hpp"
#include "engine/sound/Recording.hpp"

namespace {
struct Playing {
    uint64_t id;
    SoundClip clip;
    SoundOptions options;
    std::shared_ptr<const Tape> tape;
    float pitch;
    Mixer::Gain gain;     // last value passed to the mixer
    double heard = 0;     // seconds
    bool isHeld = false;  // whether it waits for a paused game to continue

    bool IsOver() const { return heard * pitch * OggDecoder::rate >= double(tape->Length()); }
};
std::vector<Playing> playing;
uint64_t lastId = 0;
float volumes[] = {1, 1, 1};
SoundSource music;

constexpr float clearDistance = 8, lastDistance = 25, panDistance = 12;  // metres: full volume up to clearDistance, then fading

float Fitting(float volume) { return volume > 0 ? std::min(volume, 1.f) : 0; }  // NaN counts as 0

Mixer::Gain Hear(const SoundOptions& options) {
    float volume = Fitting(options.volume) * volumes[int(options.kind)];
    if (!options.position) return {volume, volume};
    Vector2 way = *options.position - Sound::listener;
    volume *= Clamp((lastDistance - way.Length()) / (lastDistance - clearDistance), 0, 1);
    float side = Clamp(way.x / panDistance, -0.8f, 0.8f);
    return {volume * std::min(1.f, 1 - side), volume * std::min(1.f, 1 + side)};
}

Playing* Find(uint64_t id) {
    auto at = std::lower_bound(playing.begin(), playing.end(), id, [](const Playing& each, uint64_t id) { return each.id < id; });
    return at != playing.end() && at->id == id && !at->IsOver() ? &*at : nullptr;
}

void End(Playing& sound, double fade) {
    sound.heard = std::numeric_limits<double>::infinity();
    Mixer::Stop(sound.id, fade);
}

// Varies the pitch of effects. Sounds without a position may be melodies, and keep their pitch.
float PitchOf(uint64_t id, const SoundOptions& options) {
    if (!options.position || options.loops) return 1;
    double part = double(id) * 0.6180339887;  // this factor spreads values evenly without using random numbers
    return 0.97f + 0.06f * float(part - std::floor(part));
}

// Whether the same sound has just started several times. A hit on ten enemies should sound strong, but not ten times as loud.
bool IsCrowded(SoundClip clip) {
    return std::count_if(playing.begin(), playing.end(), [&](const Playing& each) {
               return each.clip == clip && each.heard < 0.05 && !each.options.loops && each.gain.left + each.gain.right > 0;
           }) >= 3;
}
}  // namespace

SoundSource Sound::Play(SoundClip clip, const SoundOptions& options) {
    SoundSource source;
    if (!clip || !Mixer::isOn) return source;
    source.clip = clip;
    source.id = ++lastId;
    Mixer::Gain gain = Hear(options);
    float pitch = PitchOf(source.id, options);
    std::shared_ptr<Tape> tape = clip.NextRecording().TakeTape(options.loops);
    if (options.loops || !IsCrowded(clip)) Mixer::Play(source.id, tape, gain, options.fade, pitch);
    playing.push_back({source.id, clip, options, tape, pitch, gain});
    return source;
}

void Sound::Stop(SoundKind kind, double fade) {
    for (Playing& each : playing)
        if (each.options.kind == kind) End(each, fade);
}

void Sound::PlayMusic(const std::string& path, double fade) {
    SoundClip clip = SoundClip::Find(path);
    if (music.IsPlaying() && music.clip == clip) return;
    music.Stop(fade);
    music = Play(clip, {.loops = true, .fade = fade, .kind = SoundKind::Music});
}

void Sound::SetVolume(SoundKind kind, float volume) {
    if (kind != SoundKind::Scene) volumes[int(kind)] = Fitting(volume);
}
float Sound::Volume(SoundKind kind) { return volumes[int(kind)]; }

// Effects from before the pause wait for the game to continue. Music, loops and the sounds of the interface go on.
static void HoldPaused() {
    static bool wasPaused = false;
    bool isPaused = Clock::scale == 0;
    if (isPaused == std::exchange(wasPaused, isPaused)) return;
    for (Playing& each : playing) {
        bool isHeld = isPaused && each.options.kind == SoundKind::Effect && !each.options.loops && each.heard > 0.05;
        if (isHeld == std::exchange(each.isHeld, isHeld)) continue;
        Mixer::Hold(each.id, isHeld);
        each.gain = {-1, -1};  // forces the gain to be set again
    }
}

void Sound::Refresh() {
    for (Playing& each : playing)
        if (!each.isHeld) each.heard += Clock::tickLength;
    std::erase_if(playing, [](const Playing& each) {
        if (each.tape->Length() == 0)
            Log::Error("{}: no Ogg Vorbis sound of {} Hz with one or two channels", each.tape->path, OggDecoder::rate);
        return each.IsOver();
    });
    HoldPaused();
    for (Playing& each : playing) {
        Mixer::Gain gain = Hear(each.options);
        if (gain != each.gain) Mixer::SetGain(each.id, each.gain = gain);
    }
}
const bool Sound::isRefreshed = World::On(World::Frame, Refresh);

void Sound::Open() { Mixer::Open(); }
void Sound::Pause(bool pauses) { Mixer::Pause(pauses); }
void Sound::Close() {
    Mixer::Close();
    playing.clear();
}

bool SoundSource::IsPlaying() const { return Find(id); }
void SoundSource::Stop(double fade) const {
    if (Playing* sound = Find(id)) End(*sound, fade);
}
void SoundSource::SetVolume(float volume) const {
    if (Playing* sound = Find(id)) sound->options.volume = volume;
}
void SoundSource::SetPosition(Vector2 position) const {
    if (Playing* sound = Find(id)) sound->options.position = position;
}
