#include "game/core/GameSound.hpp"

#include "engine/sound/AudioSource.hpp"
#include "engine/sound/Mixer.hpp"
#include "engine/ui/Interface.hpp"
#include "game/core/PlayAudioSource.hpp"
#include "tests/support/Support.hpp"

TEST_CASE("buttons are heard, and of two tunes only the last") {
    Scene scene;
    Mixer::isOn = true;
    SceneObject::Make("Application").Add<GameSound>();
    auto isHeard = [] {
        float heard[4410][2];
        Mixer::Render(heard[0], 4410);
        return std::any_of(heard[0], heard[0] + 8820, [](float each) { return std::abs(each) > 0.01f; });
    };
    CHECK(!isHeard());
    Interface::OnSound("Button");
    CHECK(isHeard());

    GameSound::PlaySound(SoundType::Victory);
    GameSound::PlaySound(SoundType::LevelUp);
    GameSound::StopAllSound(SoundType::LevelUp);
    for (int i = 0; i < 5; i++) isHeard();
    CHECK(!isHeard());
    Sound::Close();
}

TEST_CASE("music and ambience of a scene follow the volume of music") {
    Scene scene;
    GameSound::SetMusicVolume(0.9f);
    struct {
        MusicSourceType type;
        float music, ambience;
    } cases[] = {{MusicSourceType::BGM, 0.9f, 0.3f}, {MusicSourceType::Ambience, 0.3f, 0.1f}, {MusicSourceType::SFX, 1, 1}};
    for (const auto& [type, music, ambience] : cases) {
        SceneObject& object = SceneObject::Make("Sounds");
        AudioSource& first = SceneObject::Make("Theme", object).Add<AudioSource>();
        AudioSource& second = SceneObject::Make("Ambience_background_rain", object).Add<AudioSource>();
        object.Add<PlayAudioSource>().sourceType = type;
        World::Tick();
        CHECK(first.volume == doctest::Approx(music));
        CHECK(second.volume == doctest::Approx(ambience));
    }
    GameSound::SetMusicVolume(1);
}
