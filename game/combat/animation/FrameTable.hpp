// Effects and sounds on the frames of a figure's animations, from content/Units/Goblin.frames:
//     {
//     attack_1=[{effect=Effects/GoblinSwing}]
//     skill_3=[{effect=Effects/ZediviWheel endFrame=21} {effect=Effects/ZediviRift startFrame=28.5 isChildParent=false}]
//     on_land=[{sound=Audio/Common/SFX_Break}]
//     }
// Each row is called like an animation, or like an event: then it holds whenever one sends it. content/Data/Frames.txt holds
// for all figures. A sound in the unit's own folder needs no row when it is called like an event, or like an animation,
// "goblin_attack_1": then it is heard with each of its strokes, unless the animation's row has sounds. The rows "hit" and
// "hit_heavy" are for what a stroke meets; "goblin_hit" takes the place of the sound in them.
#pragma once
#include <unordered_map>

#include "engine/drawing/Renderer.hpp"
#include "engine/drawing/SpriteFrames.hpp"
#include "engine/skeleton/Skeleton.hpp"
#include "engine/sound/SoundClip.hpp"

struct FrameData {
    FIELD(SpriteFrames, effect);  // its origin is between the feet of a unit that looks to the right
    FIELD(SoundClip, sound);
    FIELD(std::string, own);       // takes its place, if the unit has a sound of that name
    FIELD(float, pause);           // seconds before the unit makes such a sound again
    FIELD(int, hit);               // comes with the first hit box of this number, or at once when there is none
    FIELD(float, startFrame, -1);  // or here: a thirtieth of a second each
    FIELD(float, endFrame);        // a loop ends here, others take until then; 0: with the animation, or in their own time
    FIELD(Color, color);
    FIELD(std::string, parent);  // a bone that the effect sits on and turns with; none: the feet
    FIELD(Vector2, localPosition);
    FIELD(Vector2, localScale, 1, 1);
    FIELD(SortingLayer, layer, SortingLayer::Effect);
    FIELD(bool, isChildParent, true);  // follows the unit or the bone; false: stays where it appeared
    FIELD(bool, isOnGround);           // not in the air
};

class FrameTable {
public:
    static constexpr float rate = 30;
    // Read on first use. Weapons of the great sets have pictures of their own: with set 2 Effects/ZediviDash_2, if there is one.
    static const FrameTable& Of(const Skeleton& skeleton, int weaponSet = 0);
    const std::vector<FrameData>& At(const Skeleton::Animation& animation) const;  // in the order of their frames
    const std::vector<FrameData>& Hit(const Skeleton::Animation& animation,
                                      float frame) const;  // heavy from its event "hitstop" on
    SoundClip struck;  // what the figure is made of, heard with every stroke that meets it: "king_struck"

private:
    FrameTable(const Skeleton& skeleton, int weaponSet);
    std::unordered_map<const Skeleton::Animation*, std::vector<FrameData>> animations;
    std::vector<FrameData> hits[2];  // light and heavy
};
