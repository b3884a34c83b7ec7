// Sounds and music.
//     Sound::Play(hitClip, {.position = Position()});              // once, panned and faded by its distance from the listener
//     SoundSource rain = Sound::Play(rainClip, {.loops = true});   // may be kept and stopped at any time
// All durations follow the game's own clock, so that code waiting for a sound behaves the same without a sound card. Effects
// pause with the game.
#pragma once
#include <optional>

#include "engine/core/Math.hpp"
#include "engine/sound/SoundClip.hpp"

// A sound started by Play. It can be stored, also after the sound has ended.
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

// The player sets the volume of effects and of music. Scene: sounds of an AudioSource, which ignore these settings.
enum class SoundKind { Effect, Music, Scene };

struct SoundOptions {
    float volume = 1;                      // limited to 1, since some callers pass the largest float
    std::optional<Vector2> position = {};  // without a position, the sound is equally loud everywhere
    bool loops = false;
    double fade = 0;  // seconds for fading in
    SoundKind kind = SoundKind::Effect;
};

class Sound {
public:
    static SoundSource Play(SoundClip clip, const SoundOptions& options = {});  // an empty clip plays nothing
    static void Stop(SoundKind kind, double fade = 0);

    // Fades over from the current music; does nothing if the same file plays already.
    static void PlayMusic(const std::string& path, double fade = 1);
    static void SetVolume(SoundKind kind, float volume);
    static float Volume(SoundKind kind);
    static inline Vector2 listener;  // middle of the camera's view

    static void Open();              // from now on, sounds are heard whenever there is a sound card
    static void Pause(bool pauses);  // call it when the application goes to the background or returns
    static void Close();

private:
    friend class SoundSource;
    static void Refresh();
    static const bool isRefreshed;
};
