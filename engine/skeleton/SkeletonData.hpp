// A cut-out figure as the bakers leave it: "name.skeleton" beside the atlas "name.atlas". Metres, y upwards, the origin on
// the ground below the figure, which looks to the right. Angles in degrees counter-clockwise.
#pragma once
#include "engine/core/Math.hpp"

struct BoneData {
    FIELD(std::string, name);
    FIELD(int, parent, -1);  // an earlier bone
    FIELD(Vector2, position);
    FIELD(float, rotation);
    FIELD(Vector2, scale, 1, 1);
};

// Slots are drawn in their order. Each shows one attachment or none.
struct SlotData {
    FIELD(std::string, name);
    FIELD(int, bone);
    FIELD(std::string, attachment);  // shown unless an animation says otherwise
    FIELD(Color, color);
    FIELD(Vector2, shift);  // moves its picture as the figure stands, whichever way the bone turns: the rim of light
};

// A picture, or a box when it has a polygon: a region that can hit, and is never drawn.
struct AttachmentData {
    FIELD(std::string, name);
    FIELD(int, slot);
    FIELD(std::string, sprite);
    FIELD(Vector2, position);  // of the sprite's pivot, seen from the bone
    FIELD(float, rotation);
    FIELD(Vector2, scale, 1, 1);
    FIELD(std::vector<Vector2>, polygon);
};

struct SkeletonSkinData {
    FIELD(std::string, name);  // what all skins share stands in "default"
    FIELD(std::vector<AttachmentData>, attachments);
};

ENUM(TimelineKind, Rotate, Move, Scale, Attachment, Color, DrawOrder)
ENUM(Curve, Line, Hold, Smooth)

// What one bone or slot does. Rotate and Move add to the bone's place at rest, Scale multiplies it. Before its first key a
// timeline holds the first value. Rotate: one value a key; Move and Scale: two; Color: four; DrawOrder: all slots, back to
// front; Attachment: names, empty for nothing.
struct TimelineData {
    FIELD(TimelineKind, kind);
    FIELD(int, target);
    FIELD(std::vector<float>, times);  // seconds
    FIELD(std::vector<float>, values);
    FIELD(std::vector<std::string>, names);
    FIELD(std::vector<Curve>, curves);  // from each key to the next; none: all lines
};

struct SkeletonEventData {
    FIELD(float, time);
    FIELD(std::string, name);
    FIELD(int, value);
};

struct AnimationData {
    FIELD(std::string, name);
    FIELD(float, duration);
    FIELD(std::vector<TimelineData>, timelines);
    FIELD(std::vector<SkeletonEventData>, events);
};

struct SkeletonData {
    FIELD(std::string, atlas);  // path, without ending
    FIELD(float, mix, 0.07f);   // seconds in which one animation flows into the next
    FIELD(std::vector<BoneData>, bones);
    FIELD(std::vector<SlotData>, slots);
    FIELD(std::vector<SkeletonSkinData>, skins);
    FIELD(std::vector<AnimationData>, animations);
};
