// A sound that belongs to an object of a scene, such as its music or a waterfall. It ends when the object is switched off.
#pragma once
#include "engine/core/SceneObject.hpp"
#include "engine/sound/Sound.hpp"

struct COMPONENT_BASE(AudioSource, Component) {
    FIELD(SoundClip, clip);
    FIELD(float, volume, 1);  // as it is: the volume of effects does not count
    FIELD(bool, loops, false);
    FIELD(bool, playsOnEnable, true);
    FIELD(bool, isPlaced, false);  // heard from where it stands
    FIELD(double, fade, 0);        // seconds in which it rises and falls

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
