// The file format of skeletal figures: "name.skeleton" beside the atlas "name.atlas". The baking tools write both. Lengths are in
// metres, y points up, angles are in degrees counter-clockwise. The origin is on the ground below the figure, which faces right.
#pragma once
#include "engine/core/Math.hpp"

struct BoneData {
    FIELD(std::string, name);
    FIELD(int, parent, -1);  // index of the parent bone, which is earlier in the list
    FIELD(Vector2, position);
    FIELD(float, rotation);
    FIELD(Vector2, scale, 1, 1);
};

// Slots are drawn in their order. Each shows one attachment or nothing.
struct SlotData {
    FIELD(std::string, name);
    FIELD(int, bone);
    FIELD(std::string, attachment);  // shown unless an animation changes it
    FIELD(Color, color);
    FIELD(Vector2, shift);  // moves the image relative to the figure, not to the bone; used for the light at the figure's edge
};

// An image or a hit box. Only hit boxes have a polygon, and they are never drawn.
struct AttachmentData {
    FIELD(std::string, name);
    FIELD(int, slot);
    FIELD(std::string, sprite);
    FIELD(Vector2, position);  // position of the sprite's origin, relative to the bone
    FIELD(float, rotation);
    FIELD(Vector2, scale, 1, 1);
    FIELD(std::vector<Vector2>, polygon);
};

struct SkeletonSkinData {
    FIELD(std::string, name);  // attachments shared by all skins are in "default"
    FIELD(std::vector<AttachmentData>, attachments);
};

ENUM(TimelineKind, Rotate, Move, Scale, Attachment, Color, DrawOrder)
ENUM(Curve, Line, Hold, Smooth)

// The animation of one bone or slot, as a list of keys. Rotate and Move are added to the setup pose, Scale is multiplied with
// it. Before the first key, the first value applies. A key has one value for Rotate, two for Move and Scale, and four for
// Color. For DrawOrder it has the numbers of all slots, from back to front. For Attachment it has a name instead, which is
// empty if nothing is shown.
struct TimelineData {
    FIELD(TimelineKind, kind);
    FIELD(int, target);
    FIELD(std::vector<float>, times);  // times of the keys in seconds
    FIELD(std::vector<float>, values);
    FIELD(std::vector<std::string>, names);
    FIELD(std::vector<Curve>, curves);  // from each key to the next; empty: all linear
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
    FIELD(float, mix, 0.07f);   // seconds for blending into the next animation
    FIELD(std::vector<BoneData>, bones);
    FIELD(std::vector<SlotData>, slots);
    FIELD(std::vector<SkeletonSkinData>, skins);
    FIELD(std::vector<AnimationData>, animations);
};
