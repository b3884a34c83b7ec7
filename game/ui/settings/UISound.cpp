// Volume of music and effects. Changes are heard at once, and saved when the settings close.
#include "engine/ui/Bar.hpp"
#include "game/core/sound/GameSound.hpp"
#include "game/core/sound/PlayAudioSource.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/records/SettingRoammingData.hpp"

struct COMPONENT(UISound, Component) {
    CHILD(Slider, music);
    CHILD(Slider, sound);

    void OnCreate(Hook) override {
        music->OnChange += {this, [](UISound& self) { self.Set(Settings().musicValue, self.music->value); }};
        sound->OnChange += {this, [](UISound& self) { self.Set(Settings().soundValue, self.sound->value); }};
        sound->OnChange += {this, &UISound::HearSample};
    }
    void OnEnable(Hook) override {
        timeSample = Clock::real;  // so that setting the sliders here plays no sample sound
        music->SetValue(Settings().musicValue);
        sound->SetValue(Settings().soundValue);
    }
    void OnDisable(Hook) override {
        if (std::exchange(isChanged, false)) Settings().SaveData(false, true);
    }

private:
    static SettingRoammingData& Settings() { return PlayerSave().SettingRoammingData(); }

    void Set(float& volume, float value) {
        isChanged |= std::exchange(volume, value) != value;
        Apply();
    }
    // A sample sound lets the player hear the new volume of effects.
    void HearSample() {
        if (Clock::real < timeSample + 0.12) return;
        timeSample = Clock::real;
        GameSound::PlaySound(SoundType::Button);
    }
    double timeSample = 0;
    bool isChanged = false;

    // Also updates the sound sources in the scene, which have volumes of their own.
    void Apply() {
        GameSound::SetMusicVolume(Settings().musicValue);
        GameSound::SetSoundVolume(Settings().soundValue);
        for (PlayAudioSource& source : SceneObject::Root().GetAllInChildren<PlayAudioSource>(SceneObject::ActiveOnly))
            source.InitSource(source.sourceType == MusicSourceType::SFX ? Settings().soundValue : Settings().musicValue);
    }
};
