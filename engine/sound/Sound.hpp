// Sounds and music.
//     Sound::Play(hitClip, {.position = Position()});              // once, panned and faded by its distance from the listener
//     SoundSource rain = Sound::Play(rainClip, {.loops = true});   // may be kept and stopped at any time
// All times run by the game's own clock, so that whatever waits for a sound goes on the same without a sound card. Effects stand
// still in a paused game.
#pragma once
#include <optional>

#include "engine/core/Math.hpp"
#include "engine/sound/SoundClip.hpp"

// What was begun by Play. A value: it may outlive its sound.
class SoundSource {
public:
    const std::string& ClipName() const { return clip.Name(); }
    bool IsPlaying() const;
    void Stop(double fade = 0) const;
    void SetVolume(float volume) const;
    void SetPosition(Vector2 position) const;

private:
    friend class Sound;
    SoundClip clip;
    uint64_t id = 0;
};

enum class SoundKind { Effect, Music, Scene };  // each has a volume of its own; that of Scene is always 1

struct SoundOptions {
    float volume = 1;                      // anything above is 1: some callers ask for the largest float
    std::optional<Vector2> position = {};  // without one it is heard everywhere alike
    bool loops = false;
    double fade = 0;  // seconds in which it rises
    SoundKind kind = SoundKind::Effect;
};

class Sound {
public:
    static SoundSource Play(SoundClip clip, const SoundOptions& options = {});  // an empty clip is silence
    static void Stop(SoundKind kind, double fade = 0);

    static void PlayMusic(const std::string& path, double fade = 1);  // fades over from what is playing; the same goes on
    static void SetVolume(SoundKind kind, float volume);
    static float Volume(SoundKind kind);
    static inline Vector2 listener;  // the middle of what the camera sees

    static bool Open();              // the sound card; false when there is none
    static void Pause(bool pauses);  // the application goes to the background, or returns
    static void Close();

private:
    friend class SoundSource;
    static void Refresh();
    static const bool isRefreshed;
};
