// The alternative clips of a sound; one is chosen at random each time.
#pragma once
#include "engine/core/Type.hpp"
#include "engine/sound/SoundClip.hpp"
#include "game/core/sound/SoundType.hpp"

struct UIListAudioClip {
    FIELD(std::vector<std::string>, clips);
    FIELD(float, percent, 100);  // the chance, in percent, that PlaySound plays a clip at all

    SoundClip GetClip() const;  // a random clip; with a chance of 100 - percent, an empty one
};

struct ListAudioClip : UIListAudioClip {
    FIELD(float, volume, 1);

    bool IsCustomVolume() const { return volume != 1; }
};

// The contents of Data/Sounds.txt, and operations for editing them.
using SoundList = std::map<SoundType, UIListAudioClip>;
void CreateList(SoundList& list);    // adds an entry without clips for each SoundType that the list lacks
void SetReference(SoundList& list);  // keeps only the first clip of each sound, and sets its chance to 100 %
