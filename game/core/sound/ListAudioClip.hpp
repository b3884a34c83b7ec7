// The alternative clips of a sound; one is chosen at random each time.
#pragma once
#include "engine/core/Type.hpp"
#include "engine/sound/SoundClip.hpp"
#include "game/core/sound/SoundType.hpp"

// The clips of one SoundType.
struct UIListAudioClip {
    FIELD(std::vector<std::string>, clips);
    FIELD(float, percent, 100);  // the chance, in percent, that PlaySound plays a clip at all

    SoundClip GetClip() const;  // empty when nothing is to be played this time
};

struct ListAudioClip : UIListAudioClip {
    FIELD(float, volume, 1);

    bool IsCustomVolume() const { return volume != 1; }
};

// The contents of Data/Sounds.txt, and operations for editing them.
using SoundList = std::map<SoundType, UIListAudioClip>;
void CreateList(SoundList& list);    // adds a silent entry for each missing kind
void SetReference(SoundList& list);  // reduces every kind to its first clip, always played
