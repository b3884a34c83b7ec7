/*
 * Plays sounds through the mixer and judges them by the rendered samples, by whether a source
 * still plays, or by the volumes set on the sources. The mixer switch, the music volume and the
 * listener's position are static state shared between cases. The last case needs no sound and
 * checks how the list of clips is edited.
 */
#include "game/core/sound/GameSound.hpp"

#include "engine/sound/AudioSource.hpp"
#include "engine/sound/Mixer.hpp"
#include "engine/ui/Interface.hpp"
#include "game/core/sound/ListAudioClip.hpp"
#include "game/core/sound/PlayAudioSource.hpp"
#include "tests/support/Support.hpp"

TEST_CASE("buttons are heard, and a kind of sound can be stopped") {
    Scene scene;
    Mixer::isOn = true;
    SceneObject::Make("Application").Add<GameSound>();
    // Renders 4410 stereo frames and looks through their 8820 samples for one louder than 0.01.
    // Rendering also moves the sounds on, so calling this lets time pass.
    auto isHeard = [] {
        float heard[4410][2];
        Mixer::Render(heard[0], 4410);
        return std::any_of(heard[0], heard[0] + 8820, [](float each) { return std::abs(each) > 0.01f; });
    };
    CHECK(!isHeard());
    Interface::OnSound("Button");
    CHECK(isHeard());

    GameSound::PlaySound(SoundType::Victory);
    CHECK(isHeard());
    GameSound::StopAllSound(SoundType::Victory);
    // Renders five blocks, 22050 frames, and ignores them, so that the stopped sound may fade out
    // before silence is expected.
    for (int i = 0; i < 5; i++) isHeard();
    CHECK(!isHeard());
    Sound::Close();
}

TEST_CASE("music and ambience of a scene follow the volume of music") {
    Scene scene;
    GameSound::SetMusicVolume(0.9f);
    // Ambience gets a third of the music volume: 0.9 becomes 0.3. It is divided once for the
    // source type and once for the object's name, so with both it is 0.1. Effects keep 1.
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
    // The volume is static, so it is put back for later cases.
    GameSound::SetMusicVolume(1);
}

TEST_CASE("music and effects are stopped separately") {
    Scene scene;
    Mixer::isOn = true;
    SoundClip clip = SoundClip::Find("Audio/Interface/Button");
    // Both sounds loop and cannot end by themselves, so one that no longer plays was stopped.
    // Without a kind, a sound counts as an effect.
    SoundSource effect = Sound::Play(clip, {.loops = true});
    SoundSource music = Sound::Play(clip, {.loops = true, .kind = SoundKind::Music});
    GameSound::StopSFX();
    CHECK(!effect.IsPlaying());
    CHECK(music.IsPlaying());
    GameSound::StopMusic();
    CHECK(!music.IsPlaying());
}

TEST_CASE("the listener follows a target on every fifth frame") {
    Scene scene;
    SceneObject& target = SceneObject::Make("Target");
    SceneObject::Make("Application").Add<GameSound>().SetTarget(target);
    int moves = 0;
    for (int i = 1; i <= 10; i++) {
        target.SetPosition({float(100 + i), 0});
        World::Tick();
        // The target stands somewhere else in each frame, so the positions match only if the
        // listener was moved in this very frame. Ten frames give two matches.
        moves += Sound::listener.x == float(100 + i);
    }
    CHECK(moves == 2);
}

TEST_CASE("editing the sound list fills its gaps, or resets each kind to its first clip") {
    SoundList list;
    // Two clips and an unusual percentage show that CreateList leaves a filled entry alone, while
    // SetReference cuts it to "a" and 100.
    list[SoundType::Tab].clips = {"a", "b"};
    list[SoundType::Tab].percent = 30;
    CreateList(list);
    CHECK(list.size() == 33);
    CHECK(list[SoundType::Tab].clips.size() == 2);
    SetReference(list);
    CHECK(list[SoundType::Tab].clips == std::vector<std::string>{"a"});
    CHECK(list[SoundType::Tab].percent == 100);
    CHECK(list[SoundType::Fuse].clips.empty());
}
