// Volume of music and effects: heard at once, saved when the settings close.
#include "engine/ui/Bar.hpp"
#include "game/core/sound/GameSound.hpp"
#include "game/core/sound/PlayAudioSource.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/records/SettingRoammingData.hpp"

struct COMPONENT(UISound, Component) {
    CHILD(Slider, music);
    CHILD(Slider, sound);

    void OnCreate(Hook) override {
        music->OnChange += {this, &UISound::Apply};
        sound->OnChange += {this, &UISound::Apply};
        sound->OnChange += {this, &UISound::HearSample};
    }
    void OnEnable(Hook) override {
        SettingRoammingData& settings = BaseRoamingData::Instance()->SettingRoammingData();
        timeSample = Clock::real;  // what is set now is not the player's doing
        float musicValue = settings.musicValue, soundValue = settings.soundValue;
        music->SetValue(musicValue);
        sound->SetValue(soundValue);
    }
    void OnDisable(Hook) override {
        SettingRoammingData& settings = BaseRoamingData::Instance()->SettingRoammingData();
        if (settings.musicValue == music->value && settings.soundValue == sound->value) return;
        settings.musicValue = music->value;
        settings.soundValue = sound->value;
        settings.SaveData(false, true);
    }

private:
    // So that the player hears how loud effects are.
    void HearSample() {
        if (Clock::real < timeSample + 0.12) return;
        timeSample = Clock::real;
        GameSound::PlaySound(SoundType::Button);
    }
    double timeSample = 0;

    // What plays in the scene has volumes of its own.
    void Apply() {
        GameSound::SetMusicVolume(music->value);
        GameSound::SetSoundVolume(sound->value);
        for (PlayAudioSource& source : SceneObject::Root().GetAllInChildren<PlayAudioSource>(SceneObject::ActiveOnly))
            source.InitSource(source.sourceType == MusicSourceType::SFX ? sound->value : music->value);
    }
};
