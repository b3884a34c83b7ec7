// Alternative clips for one sound, of which one is drawn each time.
#pragma once
#include "engine/core/Type.hpp"
#include "engine/sound/SoundClip.hpp"
#include "game/core/sound/SoundType.hpp"

// What one SoundType plays.
struct UIListAudioClip {
    FIELD(std::vector<std::string>, clips);
    FIELD(float, percent, 100);  // how often it is heard at all

    SoundClip GetClip() const;  // empty when the draw is for silence
};

struct ListAudioClip : UIListAudioClip {
    FIELD(float, volume, 1);

    bool IsCustomVolume() const { return volume != 1; }
};

// The contents of Data/Sounds.txt, and operations for editing them.
using SoundList = std::map<SoundType, UIListAudioClip>;
void CreateList(SoundList& list);    // adds a silent entry for each missing kind
void SetReference(SoundList& list);  // every kind gets an entry that always plays its first clip only
