/*
 * Loads a unit's texture, skeleton and atlas, and draws it with cairo. The constructor builds
 * lookup maps from slot and name to attachment, and from name to sprite. PoseAt turns an animation
 * and a time into a Pose, which the caller passes to Draw, DrawBoxes or Cover. These go through
 * the slots in order and skip those that show nothing of use to them. No state is kept between
 * poses, so times can be asked for in any order.
 */
#include "tools/art/BakedUnit.hpp"

#include <algorithm>
#include <cstdio>
#include <cstdlib>

#include "engine/core/Content.hpp"
#include "engine/core/Data.hpp"

BakedUnit::BakedUnit(const std::string& baked, const std::string& name, std::vector<std::string> skins)
    : texture(baked + "Units/" + name + ".png") {
    // The skeleton names its atlas, so it has to be read first; || keeps that order.
    if (!FromJson(ReadFile(baked + "Units/" + name + ".skeleton").value_or(""), skeleton) ||
        !FromJson(ReadFile(baked + skeleton.atlas + ".atlas").value_or(""), atlas))
        std::exit(1);
    // Each skin overwrites entries of those before it, and whatever it leaves out falls back to
    // "default". The maps hold pointers into skeleton and atlas, whose vectors must therefore stay
    // unchanged.
    skins.insert(skins.begin(), "default");
    for (const std::string& wanted : skins) {
        auto skin = std::find_if(skeleton.skins.begin(), skeleton.skins.end(),
                                 [&](const SkeletonSkinData& known) { return known.name == wanted; });
        if (skin == skeleton.skins.end()) {
            std::fprintf(stderr, "%s has no skin %s\n", name.c_str(), wanted.c_str());
            std::exit(1);
        }
        for (const AttachmentData& attachment : skin->attachments) attachments[{attachment.slot, attachment.name}] = &attachment;
    }
    for (const SpriteData& sprite : atlas.sprites) sprites[sprite.name] = &sprite;
}

const AnimationData* BakedUnit::Find(const std::string& animation) const {
    for (const AnimationData& known : skeleton.animations)
        if (known.name == animation) return &known;
    return nullptr;
}

int BakedUnit::BoneOf(const std::string& name) const {
    for (size_t i = 0; i < skeleton.bones.size(); i++)
        if (skeleton.bones[i].name == name) return int(i);
    return -1;
}

BakedUnit::Pose BakedUnit::PoseAt(const AnimationData& animation, float time) const {
    Pose pose;
    std::vector<BoneData> bones = skeleton.bones;
    for (const SlotData& slot : skeleton.slots) {
        pose.shown.push_back(slot.attachment);
        pose.colors.push_back(slot.color);
    }
    for (const TimelineData& timeline : animation.timelines) {
        // Finds the last key that has been reached. With keys at 0, .5 and 1 and a time of .5,
        // upper_bound gives 2, so the key is 1. The small addition lets a time that rounding left
        // just short of a key count as reaching it. Before the first key, key 0 applies.
        size_t key = std::upper_bound(timeline.times.begin(), timeline.times.end(), time + 1e-4f) - timeline.times.begin();
        key = key ? key - 1 : 0;
        if (timeline.kind == TimelineKind::Attachment) {
            pose.shown[timeline.target] = timeline.names[key];
            continue;
        }
        // Each key has `width` values: 3 times and 12 values make 4. A timeline needs at least one
        // key, or this divides by zero. At the last key `next` equals `key`, and the share is 0.
        // Between keys at .5 and 1, a time of .75 gives a share of .5.
        size_t next = std::min(key + 1, timeline.times.size() - 1), width = timeline.values.size() / timeline.times.size();
        float share = next > key ? Clamp((time - timeline.times[key]) / (timeline.times[next] - timeline.times[key]), 0, 1) : 0;
        auto value = [&](size_t i) { return Lerp(timeline.values[key * width + i], timeline.values[next * width + i], share); };
        if (timeline.kind == TimelineKind::Color) {
            pose.colors[timeline.target] = {value(0), value(1), value(2), value(3)};
            continue;
        }
        // Bone values change the resting pose: rotation and position are added, scale is
        // multiplied. Colours above replace the slot's own.
        BoneData& bone = bones[timeline.target];
        if (timeline.kind == TimelineKind::Rotate) bone.rotation += value(0);
        else if (timeline.kind == TimelineKind::Move) bone.position += Vector2(value(0), value(1));
        else bone.scale = bone.scale * Vector2(value(0), value(1));
    }
    // Parents have to come before their children in the skeleton, since a child uses the finished
    // transform of its parent.
    for (const BoneData& bone : bones) {
        Transform own = Transform::Of(bone.position, bone.rotation, bone.scale);
        pose.bones.push_back(bone.parent < 0 ? own : pose.bones[bone.parent] * own);
    }
    return pose;
}

const AttachmentData* BakedUnit::Shown(int slot, const Pose& pose) const {
    auto found = attachments.find({slot, pose.shown[slot]});
    return found == attachments.end() ? nullptr : found->second;
}

const SpriteData* BakedUnit::SpriteOf(const AttachmentData& attachment) const {
    auto found = sprites.find(attachment.sprite);
    return found == sprites.end() ? nullptr : found->second;
}

Transform BakedUnit::PlaceOf(int slot, const AttachmentData& attachment, const Pose& pose) const {
    Transform place =
        pose.bones[skeleton.slots[slot].bone] * Transform::Of(attachment.position, attachment.rotation, attachment.scale);
    // Added after the bone's transform, so the bone neither turns nor scales the shift.
    place.origin += skeleton.slots[slot].shift;
    return place;
}

// Converts a transform from metres with y pointing up to the pen's hundredths of a metre with y pointing down.
static cairo_matrix_t OnPage(const Transform& place) {
    // Cairo's order is xx, yx, xy, yy, x0, y0. Only the results are flipped, so points still go in
    // with y up: an origin of (1.5, 2) becomes (150, -200).
    return {place.xx * 100, -place.xy * 100, place.yx * 100, -place.yy * 100, place.origin.x * 100, -place.origin.y * 100};
}

void BakedUnit::Draw(cairo_t* pen, const Pose& pose, bool isSilhouette) const {
    for (size_t slot = 0; slot < skeleton.slots.size(); slot++) {
        const AttachmentData* attachment = Shown(int(slot), pose);
        const SpriteData* sprite = attachment ? SpriteOf(*attachment) : nullptr;
        bool isLine = skeleton.slots[slot].name.starts_with("line/");
        if (!sprite || (isSilhouette && !isLine)) continue;
        cairo_save(pen);
        cairo_matrix_t place = OnPage(PlaceOf(int(slot), *attachment, pose));
        cairo_transform(pen, &place);
        // Goes from metres to the picture's pixels, whose y points down, hence the minus. The next
        // step puts the pivot on the attachment's origin.
        cairo_scale(pen, 1 / atlas.scale, -1 / atlas.scale);
        cairo_translate(pen, -sprite->pivot.x, -sprite->pivot.y);
        // Keeps out the neighbouring pictures of the texture, which is drawn whole but shifted.
        cairo_rectangle(pen, 0, 0, sprite->area.width, sprite->area.height);
        cairo_clip(pen);
        Color color = pose.colors[slot];
        if (color.r + color.g + color.b < 3) {  // only slots with white pictures have a colour, which fills them
            SetColor(pen, color);
            // Uses only the texture's alpha, through which the colour is painted.
            cairo_mask_surface(pen, texture.surface, -sprite->area.x, -sprite->area.y);
        } else {
            cairo_set_source_surface(pen, texture.surface, -sprite->area.x, -sprite->area.y);
            cairo_pattern_set_filter(cairo_get_source(pen), CAIRO_FILTER_BILINEAR);
            cairo_paint_with_alpha(pen, color.a);
        }
        cairo_restore(pen);
    }
}

void BakedUnit::DrawBoxes(cairo_t* pen, const Pose& pose) const {
    for (size_t slot = 0; slot < skeleton.slots.size(); slot++) {
        const AttachmentData* box = Shown(int(slot), pose);
        if (!box || box->polygon.empty()) continue;
        cairo_new_path(pen);
        for (Vector2 corner : box->polygon) {
            // Corners are relative to the bone; the attachment's own position and the slot's shift
            // do not apply.
            Vector2 point = pose.bones[skeleton.slots[slot].bone] * corner;
            cairo_line_to(pen, point.x * 100, -point.y * 100);
        }
        cairo_close_path(pen);
        Stroke(pen, .8, {1, .85f, .3f, .8f});
    }
}

void BakedUnit::Cover(const Pose& pose, Vector2& least, Vector2& most) const {
    for (size_t slot = 0; slot < skeleton.slots.size(); slot++) {
        const AttachmentData* attachment = Shown(int(slot), pose);
        const SpriteData* sprite = attachment ? SpriteOf(*attachment) : nullptr;
        if (!sprite) continue;
        Transform place = PlaceOf(int(slot), *attachment, pose);
        for (auto [right, down] : {std::pair(0.f, 0.f), {1, 0}, {0, 1}, {1, 1}}) {
            // All four corners count, since a turned picture may reach farthest with any of them.
            // At 200 pixels per metre, a pivot of (20, 60) puts the upper left corner at (-.1, .3)
            // metres from the attachment's origin.
            Vector2 pixel(sprite->area.width * right - sprite->pivot.x, sprite->area.height * down - sprite->pivot.y);
            Vector2 corner = place * (Vector2(pixel.x, -pixel.y) * (1 / atlas.scale));
            least = {std::min(least.x, corner.x * 100), std::min(least.y, -corner.y * 100)};
            most = {std::max(most.x, corner.x * 100), std::max(most.y, -corner.y * 100)};
        }
    }
}
