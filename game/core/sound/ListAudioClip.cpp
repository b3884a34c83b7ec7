/*
 * Picks the clip for a sound and edits whole sound lists.
 */
#include "game/core/sound/ListAudioClip.hpp"

#include "engine/core/Random.hpp"

SoundClip UIListAudioClip::GetClip() const {
    if (clips.empty()) return {};
    // With percent at 30, a draw of 0.2 goes on to pick a clip and 0.5 gives none.
    if (percent < 100 && CosmeticRandom::Unit() > percent / 100) return {};
    return SoundClip::Find(clips[size_t(CosmeticRandom::Below(int(clips.size())))]);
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
        // Resizing an empty list would add a clip without a name.
        if (entry.clips.size() > 1) entry.clips.resize(1);
    }
}
