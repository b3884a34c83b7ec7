#include "game/core/sound/ListAudioClip.hpp"

#include "engine/core/Random.hpp"
#include "engine/core/RandomScope.hpp"
#include "game/core/MathUtility.hpp"

SoundClip UIListAudioClip::GetClip() const {
    if (clips.empty()) return {};
    RandomScope looks(Random::ofLooks);
    if (percent < 100 && MathUtility::Value() > percent / 100) return {};
    return SoundClip::Find(clips[clips.size() > 1 ? size_t(MathUtility::Random(0, int(clips.size()))) : 0]);
}

void CreateList(SoundList& list) {
    for (SoundType type : ValuesOf<SoundType>())
        if (type != SoundType::None) list.try_emplace(type);
}

void SetReference(SoundList& list) {
    list.erase(SoundType::None);
    CreateList(list);
    for (auto& [type, entry] : list) {
        entry.percent = 100;
        if (entry.clips.size() > 1) entry.clips.resize(1);
    }
}
