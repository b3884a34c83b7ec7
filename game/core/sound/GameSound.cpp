/*
 * Plays short sounds by kind, by clip or by path, and places the audio listener. A kind is looked
 * up in the list read from Sounds.txt, which picks a clip; the sounds started this way are
 * remembered so that StopAllSound can end them. A content check compares that list and the button
 * styles of the theme with SoundType.
 */
#include "game/core/sound/GameSound.hpp"

#include "engine/core/Clock.hpp"
#include "engine/core/Data.hpp"
#include "engine/core/SceneObject.hpp"
#include "engine/drawing/Camera.hpp"
#include "engine/ui/Interface.hpp"
#include "engine/ui/Theme.hpp"
#include "game/core/ContentCheck.hpp"
#include "game/core/sound/ListAudioClip.hpp"

REGISTER(GameSound);

namespace {
constexpr const char* file = "Data/Sounds.txt";

const SoundList& Kinds() {
    // Read once, at the first use. If that fails, the error is logged once and later calls get
    // whatever was read.
    static const auto kinds = [] {
        SoundList read;
        if (!FromContent(file, read)) Log::Error("{}: cannot be read", file);
        return read;
    }();
    return kinds;
}

// The variable exists so that its initializer registers the check at program start.
const bool isChecked = ContentCheck::Add([] {
    for (SoundType type : ValuesOf<SoundType>()) {
        if (type == SoundType::None) continue;
        auto kind = Kinds().find(type);
        if (kind == Kinds().end()) Log::Error("{}: {} is missing", file, NameOf(type));
        else
            for (const std::string& clip : kind->second.clips)
                if (!SoundClip::Find(clip)) Log::Error("{}: {}: there is no sound {}", file, NameOf(type), clip);
    }
    for (const auto& [name, style] : Theme::Get().buttons)
        if (!style.sound.empty() && !Parse<SoundType>(style.sound))
            Log::Error("UI/Theme.txt: {}: there is no kind of sound called {}", name, style.sound);
});
}  // namespace

// Each call draws anew, so two calls for the same kind may give different clips, or an empty one.
SoundClip GetClip(SoundType soundType) {
    auto kind = Kinds().find(soundType);
    return kind == Kinds().end() ? SoundClip() : kind->second.GetClip();
}

// Sounds played by clip or by path are not entered here, so StopAllSound does not reach them.
static std::vector<std::pair<SoundType, SoundSource>> playing;  // the sounds that StopAllSound ends

void GameSound::PlaySound(SoundType soundType) {
    SoundClip clip = GetClip(soundType);
    if (!clip) return;
    // Drops finished sounds before adding a new one, which keeps the list from growing with every
    // sound played.
    std::erase_if(playing, [](const auto& each) { return !each.second.IsPlaying(); });
    playing.emplace_back(soundType, Sound::Play(clip));
}
void GameSound::StopAllSound(SoundType soundType) {
    // Stopped entries stay in the list until a later PlaySound removes them.
    for (const auto& [type, source] : playing)
        if (type == soundType) source.Stop();
}

void GameSound::PlaySound(SoundClip clip, float volume, std::optional<Vector2> origin) {
    Sound::Play(clip, {.volume = volume, .position = origin});
}
void GameSound::PlaySoundByPath(const std::string& path, std::optional<Vector2> origin) {
    static std::map<std::string, SoundClip> clips;  // also caches missing clips, so that no hit waits for the disk
    auto [at, isNew] = clips.try_emplace(path);
    if (isNew) at->second = SoundClip::Find(path);
    PlaySound(at->second, 1, origin);
}

void GameSound::OnCreate(Hook) {
    // The interface names its sounds as text; a name that is no SoundType plays nothing.
    Interface::OnSound += {this, [](GameSound&, const std::string& name) {
                               if (std::optional<SoundType> type = Parse<SoundType>(name)) PlaySound(*type);
                           }};
}
void GameSound::OnLateUpdate(Hook) {
    // Without a target the listener follows the camera at each call; with one it moves only on
    // ticks 0, 5, 10 and so on.
    if (!tfTarget) Sound::listener = Camera::view.center;
    else if (Clock::tick % 5 == 0) Sound::listener = tfTarget->Position();
}
