/*
 * Checks the sound by measuring what the mixer puts out, mostly without a sound card. Sound and
 * game run on separate clocks here: Peak renders blocks and moves the sound on, World::Run moves
 * the game, and a test that needs both has to advance both. The first block after a stop or a
 * pause is often thrown away, because the sound may still be fading. The last two tests open SDL's
 * audio instead, where another thread works in real time and the tests must wait for it.
 */
#include "engine/sound/Sound.hpp"

#include <SDL.h>

#include <cfloat>

#include "engine/sound/AudioSource.hpp"
#include "engine/sound/Mixer.hpp"
#include "engine/sound/SoundThread.hpp"
#include "tests/support/Support.hpp"

namespace {
// Receives the sound in place of a sound card.
struct Ear {
    Ear() {
        Content::folders.push_back("tests/content/");
        Mixer::isOn = true;
    }
    // Volumes, listener and content folders are shared by all tests, so they are set back here.
    ~Ear() {
        Sound::Close();
        Sound::SetVolume(SoundKind::Effect, 1);
        Sound::SetVolume(SoundKind::Music, 1);
        Sound::listener = {};
        Content::folders.pop_back();
    }
    // Returns the highest level at each ear. A second is 90 blocks of 490 frames, and a started
    // block counts in full: 0.02 seconds are 1.8 blocks, so 2 are rendered.
    Mixer::Gain Peak(double seconds = 0.1) {
        Mixer::Gain peak = {0, 0};
        for (int block = 0; block < seconds * 44100 / 490; block++) {
            float heard[490][2];
            Mixer::Render(heard[0], 490);
            for (auto& [left, right] : heard) {
                peak = {std::max(peak.left, std::abs(left)), std::max(peak.right, std::abs(right))};
                // The last value outlives the call, so a jump between two blocks is noticed too.
                widestStep = std::max(widestStep, std::abs(left - std::exchange(last, left)));
            }
        }
        return peak;
    }
    float last = 0, widestStep = 0;  // widestStep reveals clicking noises, whose steps are much wider than those of a wave
};
}  // namespace

TEST_CASE("how loud a sound is at each ear") {
    Scene scene;
    Ear ear;
    SoundClip beep = SoundClip::Find("Audio/Beep");
    REQUIRE(beep);
    Sound::listener = {100, 0};
    // Beep peaks at 0.5. Volumes multiply, 0.5 * 0.5 * 0.5 = 0.125, too high a volume counts as 1,
    // and NAN is silent. Six units to the left of the listener the right ear gets half; a hundred
    // units away nothing is heard.
    struct {
        SoundOptions options;
        float effects, left, right;
    } cases[] = {
        {{}, 1, 0.5f, 0.5f},
        {{.volume = FLT_MAX}, 1, 0.5f, 0.5f},
        {{.volume = NAN}, 1, 0, 0},
        {{.volume = -1}, 1, 0, 0},
        {{.volume = 0.5f}, 0.5f, 0.125f, 0.125f},
        {{.kind = SoundKind::Scene}, 0, 0.5f, 0.5f},
        {{.position = Vector2(100, 3)}, 1, 0.5f, 0.5f},
        {{.position = Vector2(94, 0)}, 1, 0.5f, 0.25f},
        {{.position = Vector2(0, 0)}, 1, 0, 0},
    };
    for (const auto& each : cases) {
        Sound::SetVolume(SoundKind::Effect, each.effects);
        SoundSource source = Sound::Play(beep, each.options);
        Mixer::Gain peak = ear.Peak();
        // doctest widens the tolerance by the size of the value plus 1, so it is about 0.15 around
        // 0.5, not a tenth of it.
        CHECK(peak.left == doctest::Approx(each.left).epsilon(0.1));
        CHECK(peak.right == doctest::Approx(each.right).epsilon(0.1));
        source.Stop();
        ear.Peak();
        CHECK(ear.Peak().left == 0);
    }
}

TEST_CASE("equal sounds of one moment, and too many sounds, stay bearable") {
    Scene scene;
    Ear ear;
    for (int i = 0; i < 40; i++) Sound::Play(SoundClip::Find("Audio/Beep"), {.volume = 0.2f});
    // One sound peaks at 0.2 * 0.5 = 0.1. Forty equal ones would make 4, but are held to the
    // loudness of three.
    CHECK(ear.Peak().left == doctest::Approx(0.3).epsilon(0.1));
    for (int i = 0; i < 40; i++) Sound::Play(SoundClip::Find("Audio/Beep"), {.loops = true});
    ear.Peak();
    float peak = ear.Peak().left;  // the sum is limited as a whole, so that the wave keeps its shape
    CHECK(peak > 0.9f);
    CHECK(peak <= 1);
}

TEST_CASE("music goes round and fades over") {
    Scene scene;
    Ear ear;
    Sound::PlayMusic("Audio/Long", 0);
    CHECK(ear.Peak(20).left == doctest::Approx(0.5).epsilon(0.1));
    // Asking again for the music that already plays must not make it louder or silence it.
    Sound::PlayMusic("Audio/Long", 0);
    CHECK(ear.Peak().left == doctest::Approx(0.5).epsilon(0.1));
    Sound::PlayMusic("Audio/Beep", 1);
    // Leaves the measurement from 0.45 to 0.55 seconds, the middle of a fade that lasts one.
    ear.Peak(0.45);
    CHECK(ear.Peak().left == doctest::Approx(0.5).epsilon(0.2));  // half of the old music, half of the new
    ear.Peak(1);
    Sound::Pause(true);
    ear.Peak();
    CHECK(ear.Peak().left == 0);
    Sound::Pause(false);
    CHECK(ear.Peak(1).left == doctest::Approx(0.5).epsilon(0.1));
    Sound::SetVolume(SoundKind::Music, 0);
    World::Tick();
    ear.Peak();
    CHECK(ear.Peak().left == 0);
    // Covers the whole test, so none of the fades, pauses and volume changes may click.
    CHECK(ear.widestStep < 0.06);
}

TEST_CASE("music makes room for what is long and loud, and comes back") {
    Scene scene;
    Ear ear;
    Sound::PlayMusic("Audio/Long", 0);
    SoundSource roar = Sound::Play(SoundClip::Find("Audio/Long"));
    ear.Peak(1.5);
    roar.Stop();
    // Lets the roar die away, so that the next measurement hears the music alone, before it has
    // come back to full level.
    ear.Peak(0.02);
    CHECK(ear.Peak(0.05).left < 0.3);
    ear.Peak(2.5);
    CHECK(ear.Peak().left == doctest::Approx(0.5).epsilon(0.1));
    // The bound is wider than elsewhere, because the steps of two sounds at once add up.
    CHECK(ear.widestStep < 0.09);
}

TEST_CASE("effects stand still in a paused game, and others are heard") {
    Scene scene;
    Ear ear;
    SoundSource before = Sound::Play(SoundClip::Find("Audio/Beep"));
    SoundSource stopped = Sound::Play(SoundClip::Find("Audio/Beep"), {.volume = 0});
    World::Run(0.1);
    ear.Peak(0.1);
    stopped.Stop();
    Clock::scale = 0;
    // A second passes for the sound but none for the game, so the effect from before neither
    // sounds nor ends.
    World::Run(1);
    ear.Peak();
    CHECK(ear.Peak().left == 0);
    CHECK(before.IsPlaying());
    CHECK(!stopped.IsPlaying());
    Sound::Play(SoundClip::Find("Audio/Beep"));
    CHECK(ear.Peak(1).left == doctest::Approx(0.5).epsilon(0.1));
    Clock::scale = 1;
    World::Run(0.05);
    CHECK(ear.Peak(0.05).left == doctest::Approx(0.5).epsilon(0.1));
    // Beep has now had 0.1 + 0.05 + 0.2 seconds of running game, more than its length; the time in
    // the pause does not count.
    World::Run(0.2);
    CHECK(!before.IsPlaying());
    CHECK(ear.widestStep < 0.06);
}

TEST_CASE("the sound card waits for no file: music begins later, and an effect that would be late is dropped") {
    Scene scene;
    Ear ear;
    // Calls Mix, which does not wait for files, where Peak calls Render. 100 blocks of 441 frames
    // make a second.
    auto wait = [](double seconds) {
        float heard[441][2], peak = 0;
        for (int block = 0; block < seconds * 100; block++) {
            Mixer::Mix(heard[0], 441);
            for (auto& [left, right] : heard) peak = std::max(peak, std::abs(left));
        }
        return peak;
    };
    std::string sound = Content::Read("Audio/Long.ogg").value();
    // Copies under new names, so that neither sound has been read before.
    TestFiles files{{"Audio/Soon.ogg", sound}, {"Audio/TooLate.ogg", sound}};
    // An effect that is 0.1 seconds late is still played, one that is 0.3 late is given up.
    for (auto [path, late, expected] : {std::tuple("Audio/Soon", 0.1, 0.5f), {"Audio/TooLate", 0.3, 0.f}}) {
        Sound::Play(SoundClip::Find(path));
        CHECK(wait(late) == 0);
        CHECK(ear.Peak().left == doctest::Approx(expected).epsilon(0.1));
        Sound::Close();
        // Close ended the sound, so the mixer is switched on again as the Ear did at first.
        Mixer::isOn = true;
    }
    Sound::PlayMusic("Audio/Long", 0);
    CHECK(wait(1) == 0);
    CHECK(ear.Peak().left == doctest::Approx(0.5).epsilon(0.1));
    CHECK(wait(2) > 0.4f);  // it has been decoded ahead
}

TEST_CASE("a sound card that comes later is found") {
    Scene scene;
    // Copied into a string, since setenv may invalidate the pointer from getenv.
    std::string before = getenv("SDL_AUDIODRIVER") ? getenv("SDL_AUDIODRIVER") : "dummy";
    // Shortened so that the next try for a device comes soon, and put back at the end.
    double patience = std::exchange(SoundThread::patience, 0.2);
    setenv("SDL_AUDIODRIVER", "none", 1);
    Sound::Open();
    constexpr SDL_AudioDeviceID device = 2;  // the id of the first device that SDL opens
    CHECK(SDL_GetAudioDeviceStatus(device) == SDL_AUDIO_STOPPED);
    setenv("SDL_AUDIODRIVER", "dummy", 1);
    Sound::PlayMusic("Audio/Beep");
    // The device is opened by another thread in real time, so this waits up to 10 seconds but
    // leaves as soon as it plays.
    for (int i = 0; i < 1000 && SDL_GetAudioDeviceStatus(device) != SDL_AUDIO_PLAYING; i++) SDL_Delay(10);
    CHECK(SDL_GetAudioDeviceStatus(device) == SDL_AUDIO_PLAYING);
    Sound::Close();
    CHECK(SDL_GetAudioDeviceStatus(device) == SDL_AUDIO_STOPPED);
    SoundThread::patience = patience;
    setenv("SDL_AUDIODRIVER", before.c_str(), 1);
}

TEST_CASE("sources live by the clock, with and without a sound card") {
    // doctest runs the test once for each SUBCASE, so everything below holds with and without a
    // device.
    const char* driver = "";
    SUBCASE("a driver that plays to nobody") { driver = "dummy"; }
    SUBCASE("no driver") { driver = "none"; }
    Scene scene;
    Ear ear;
    Sound::Close();
    std::string before = getenv("SDL_AUDIODRIVER") ? getenv("SDL_AUDIODRIVER") : "dummy";
    // SDL reads the driver when audio is opened, so it has to be set before Open.
    setenv("SDL_AUDIODRIVER", driver, 1);
    Sound::Open();

    SoundSource beep = Sound::Play(SoundClip::Find("Audio/Beep"));
    SoundSource loop = Sound::Play(SoundClip::Find("Audio/Beep"), {.loops = true});
    CHECK(!Sound::Play(SoundClip::Find("Audio/Missing")).IsPlaying());
    World::Run(0.2);
    CHECK(beep.IsPlaying());
    World::Run(0.1);
    for (int i = 0; i < 1000 && beep.IsPlaying(); i++) SDL_Delay(10);  // its length is known when the thread has opened the file
    CHECK(!beep.IsPlaying());
    CHECK(beep.ClipName() == "Beep");
    CHECK(loop.IsPlaying());
    loop.Stop(1);
    // A source counts as stopped right after Stop, before any tick.
    CHECK(!loop.IsPlaying());

    TestFiles files{{"Fall.txt", "Fall + AudioSource clip=Audio/Long loops=true isPlaced=true\n"}};
    AudioSource& fall = Templates::Spawn(*Templates::Load<AudioSource>("Fall"));
    fall.SetActive(true);
    World::Run(30);
    CHECK(fall.IsPlaying());
    // Deactivating the object ends its loop, which would otherwise go on without end.
    fall.SetActive(false);
    CHECK(!fall.IsPlaying());
    // The Ear closes the sound again afterwards, so Close must bear a second call.
    Sound::Close();
    setenv("SDL_AUDIODRIVER", before.c_str(), 1);
}
