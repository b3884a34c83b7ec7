// The game's short sounds: GameSound::PlaySound(SoundType::Button). content/Data/Sounds.txt lists the clips of each kind.
// Sounds can be played at any time, also without a scene or an audio device. The component keeps the audio listener at
// tfTarget, or else at the camera.
#pragma once
#include "engine/core/Component.hpp"
#include "engine/core/SceneObject.hpp"
#include "engine/sound/Sound.hpp"
#include "game/core/sound/SoundType.hpp"

struct COMPONENT_BASE(GameSound, Component) {
    static void PlaySound(SoundType soundType);
    static void PlaySound(SoundClip clip, float volume = 1, std::optional<Vector2> origin = {});
    // path: "Audio/Common/SFX_Knock". A missing file plays nothing.
    static void PlaySoundByPath(const std::string& path, std::optional<Vector2> origin = {});
    static void StopAllSound(SoundType soundType);

    static void SetSoundVolume(float volume) { Sound::SetVolume(SoundKind::Effect, volume); }
    static void SetMusicVolume(float volume) { Sound::SetVolume(SoundKind::Music, volume); }
    static float SoundVolume() { return Sound::Volume(SoundKind::Effect); }
    static float MusicVolume() { return Sound::Volume(SoundKind::Music); }
    static void PlayMusic(const std::string& name) { Sound::PlayMusic("Audio/Music/" + name); }  // "Menu", "Battle", "Boss"
    static void StopMusic() { Sound::Stop(SoundKind::Music); }
    static void StopSFX() { Sound::Stop(SoundKind::Effect); }

    FIELD(Ref<SceneObject>, tfTarget);
    void SetTarget(Ref<SceneObject> target) { tfTarget = target; }

    void OnCreate(Hook) override;
    void OnLateUpdate(Hook) override;
};

SoundClip GetClip(SoundType soundType);  // the clip that PlaySound would play now; may be empty
