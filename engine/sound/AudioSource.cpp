/*
 * Plays one sound at a time for its object: Play first stops the previous one, which `source`
 * could no longer reach afterwards.
 */
#include "engine/sound/AudioSource.hpp"

REGISTER(AudioSource);

void AudioSource::Play() {
    Stop();
    SoundOptions options = {.volume = volume, .loops = loops, .fade = fade, .kind = SoundKind::Scene};
    if (isPlaced) options.position = Position();
    source = Sound::Play(clip, options);
}

void AudioSource::OnEnable(Hook) {
    if (playsOnEnable) Play();
}

void AudioSource::OnFollow(Hook) {
    if (isPlaced) source.SetPosition(Position());
}
