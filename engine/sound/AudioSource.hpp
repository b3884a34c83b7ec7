// A sound that belongs to a scene object, such as the scene's music or a waterfall. It ends when the object is switched off.
#pragma once
#include "engine/core/SceneObject.hpp"
#include "engine/sound/Sound.hpp"

struct COMPONENT_BASE(AudioSource, Component) {
    FIELD(SoundClip, clip);
    FIELD(float, volume, 1);  // not affected by the player's volume settings
    FIELD(bool, loops, false);
    FIELD(bool, playsOnEnable, true);
    FIELD(bool, isPlaced, false);  // gets quieter with the distance, and is panned
    FIELD(double, fade, 0);        // seconds for fading in and out

    void Play();
    void Stop() { source.Stop(fade); }
    bool IsPlaying() const { return source.IsPlaying(); }
    void SetVolume(float value) { source.SetVolume(volume = value); }

    void OnEnable(Hook) override;
    void OnFollow(Hook) override;
    void OnDisable(Hook) override { Stop(); }

private:
    SoundSource source;
};
