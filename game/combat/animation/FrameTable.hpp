// Effects and sounds on the frames of a figure's animations, from content/Units/Goblin.frames:
//     {
//     attack_1=[{effect=Effects/GoblinSwing}]
//     skill_3=[{effect=Effects/ZediviWheel endFrame=21} {effect=Effects/ZediviRift startFrame=28.5 isChildParent=false}]
//     on_land=[{sound=Audio/Common/SFX_Break}]
//     }
// The key of a row is an animation, or an event of the skeleton: then the row applies whenever an animation sends that event.
// content/Data/Frames.txt has rows for all figures.
// A sound in the unit's own folder needs no row if it is named after an event or an animation. "goblin_attack_1" is played with
// each strike of that animation, unless the animation's row has sounds.
// The rows "hit" and "hit_heavy" apply at the units that the figure has hit. A sound "goblin_hit", for hits by the goblin,
// replaces the one in these rows. The row "stop" applies when a run ends.
#pragma once
#include <unordered_map>

#include "engine/drawing/Renderer.hpp"
#include "engine/drawing/SpriteFrames.hpp"
#include "engine/skeleton/Skeleton.hpp"
#include "engine/sound/SoundClip.hpp"

struct FrameData {
    FIELD(SpriteFrames, effect);  // drawn with its origin between the feet of a unit that faces right
    FIELD(SoundClip, sound);
    FIELD(std::string, own);       // name of a sound of the unit's own, which replaces `sound` if the unit has it
    FIELD(float, pause);           // for so many seconds after this sound, the unit plays no other sound that has a pause
    FIELD(int, hit);               // the row starts with this hit box, counted from 0; at once if there is none
    FIELD(float, startFrame, -1);  // the frame (of 1/30 s) at which the row starts; below 0: `hit` decides
    // Loops stop at this frame; other effects are stretched to it. 0: end of the animation for loops, own length for others.
    FIELD(float, endFrame);
    FIELD(Color, color);
    FIELD(std::string, parent);  // a bone that the effect follows and turns with; empty: the feet
    FIELD(Vector2, localPosition);
    FIELD(Vector2, localScale, 1, 1);
    FIELD(SortingLayer, layer, SortingLayer::Effect);
    FIELD(bool, isChildParent, true);  // follows the unit or the bone; false: stays where it appeared
    FIELD(bool, isOnGround);           // the row only applies while the unit stands on the ground
};

class FrameTable {
public:
    static constexpr float rate = 30;  // frames per second
    // Read on first use. Weapons of some sets have their own effects: set 2 uses Effects/ZediviDash_2 if it exists.
    static const FrameTable& Of(const Skeleton& skeleton, int weaponSet = 0);
    const std::vector<FrameData>& At(const Skeleton::Animation& animation) const;  // sorted by frame
    // Rows for a hit at this frame of the animation. Hits after its event "hitstop" are heavy.
    const std::vector<FrameData>& Hit(const Skeleton::Animation& animation, float frame) const;
    std::vector<FrameData> stop;  // rows for the end of a run
    SoundClip struck;             // played when this figure is hit; its file is named like "king_struck"

private:
    FrameTable(const Skeleton& skeleton, int weaponSet);
    std::unordered_map<const Skeleton::Animation*, std::vector<FrameData>> animations;
    std::vector<FrameData> hits[2];  // rows for light and for heavy hits
};
