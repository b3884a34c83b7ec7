/*
 * Sets the volume of the audio sources below its object once, at the start, from the player's
 * music volume. Objects of type SFX are left alone. Later volume changes need another InitSource
 * call.
 */
#include "game/core/sound/PlayAudioSource.hpp"

#include "engine/sound/AudioSource.hpp"
#include "game/config/ConfigConstants.hpp"

REGISTER(PlayAudioSource);

void PlayAudioSource::OnStart(Hook) {
    float volume = Sound::Volume(SoundKind::Music);
    if (sourceType != MusicSourceType::SFX) InitSource(sourceType == MusicSourceType::Ambience ? volume / 3 : volume);
}
void PlayAudioSource::InitSource(float volume) {
    for (AudioSource& source : Object().GetAllInChildren<AudioSource>())
        source.SetVolume(source.Name().find(ConfigConstants::Ambience) != std::string::npos ? volume / 3 : volume);
}
