/*
 * Loads skeletons from content files and prepares them for playing. Read checks the data, converts
 * slots, skins and animations, and measures the figure at rest. What a slot can show gets a number
 * from LookOf, which slots, skins and timelines share, so that they can be matched without
 * comparing names. While playing, At finds the keys around a moment.
 */
#include "engine/skeleton/Skeleton.hpp"

#include <algorithm>

#include "engine/core/ContentAhead.hpp"
#include "engine/core/Log.hpp"

const Skeleton* Skeleton::Load(const std::string& path) {
    static std::map<std::string, std::unique_ptr<Skeleton>> loaded;  // skeletons by path; never freed
    // A skeleton that fails to load stays in the map as null, so later calls return null without
    // reading the file and logging the fault again.
    auto [at, isNew] = loaded.try_emplace(path);
    if (isNew) {
        at->second.reset(new Skeleton(path));
        if (!at->second->Read()) at->second = nullptr;
    }
    return at->second.get();
}

std::optional<SkeletonRef> SkeletonRef::FromText(std::string_view path) {
    const Skeleton* skeleton = path.empty() ? nullptr : Skeleton::Load(std::string(path));
    // An empty path is a valid reference to no skeleton; a path that cannot be loaded gives no
    // value.
    return skeleton || path.empty() ? std::optional(SkeletonRef(skeleton)) : std::nullopt;
}

// ---- names

const Skeleton::Animation* Skeleton::FindAnimation(std::string_view name) const {
    int number = animationNames.Find(name);
    return number < 0 ? nullptr : &animations[size_t(number)];
}
const Skeleton::Skin* Skeleton::FindSkin(std::string_view name) const {
    auto at = std::find_if(skins.begin(), skins.end(), [&](const Skin& skin) { return skin.name == name; });
    return at == skins.end() ? nullptr : &*at;
}

// Numbers belong to a pair of slot and name: the same name in two slots gets two numbers. The
// counter moves on only when the pair is new. This works only during Read, which clears the pairs
// at its end.
Skeleton::Look Skeleton::LookOf(int slot, const std::string& name) {
    if (name.empty()) return nothing;
    auto [at, isNew] = lookNumbers.try_emplace({slot, name}, looks);
    looks += isNew;
    return at->second;
}

// ---- reading

// Validates the whole file, so that playing it needs no checks.
static const char* FindFault(const SkeletonData& data) {
    auto isOne = [](int index, size_t count) { return index >= 0 && size_t(index) < count; };
    // A parent needs a smaller index than its child, so that one pass can place all bones: bone 2
    // may hang on bone 0 or 1, or have a negative parent and be a root.
    for (size_t i = 0; i < data.bones.size(); i++)
        if (data.bones[i].parent >= int(i)) return "a bone stands before its parent";
    for (const SlotData& slot : data.slots)
        if (!isOne(slot.bone, data.bones.size())) return "a slot has no bone";
    for (const SkeletonSkinData& skin : data.skins)
        for (const AttachmentData& attachment : skin.attachments)
            if (!isOne(attachment.slot, data.slots.size())) return "an attachment has no slot";
    for (const AnimationData& animation : data.animations) {
        // Written with a negation so that a duration that is not a number is rejected too.
        if (!(animation.duration > 0)) return "an animation has no duration";
        for (const TimelineData& timeline : animation.timelines) {
            bool isOfSlot = timeline.kind == TimelineKind::Attachment || timeline.kind == TimelineKind::Color;
            if (timeline.kind != TimelineKind::DrawOrder &&
                !isOne(timeline.target, isOfSlot ? data.slots.size() : data.bones.size()))
                return "a timeline moves nothing";
            // Values per key, indexed by the kind of timeline: with a width of 2, 3 keys need
            // exactly 6 values.
            const size_t widths[] = {1, 2, 2, 0, 4, data.slots.size()};
            size_t keys = timeline.times.size();
            if (keys == 0 || timeline.values.size() != keys * widths[size_t(timeline.kind)]) return "a timeline lacks values";
            if (timeline.kind == TimelineKind::Attachment && timeline.names.size() != keys) return "a timeline lacks names";
            // A curve belongs to the gap after its key, so 4 keys need at least 3 curves. None at
            // all is valid too, and means straight lines.
            if (!timeline.curves.empty() && timeline.curves.size() + 1 < keys) return "a timeline lacks curves";
            // The binary search in At relies on this order. Equal times are allowed.
            if (!std::is_sorted(timeline.times.begin(), timeline.times.end())) return "a timeline runs backwards";
            if (timeline.kind == TimelineKind::DrawOrder)
                for (float slot : timeline.values)
                    if (!isOne(int(slot), data.slots.size())) return "an order names no slot";
        }
    }
    return nullptr;
}

bool Skeleton::Read() {
    std::string file = path + ".skeleton";
    // Data that was read ahead is moved out and used up here; otherwise the file is read now.
    std::shared_ptr<SkeletonData> ahead = ContentAhead::Take<SkeletonData>(file);
    SkeletonData data = ahead ? std::move(*ahead) : SkeletonData();
    if (!ahead && !FromContent(file, data)) return false;
    if (const char* fault = FindFault(data)) {
        Log::Error("{}: {}", file, fault);
        return false;
    }
    mix = data.mix;
    bones = data.bones;
    for (const SlotData& slot : data.slots)
        slots.push_back({slot.name, slot.bone, LookOf(int(slots.size()), slot.attachment), slot.color, slot.shift});
    ReadSkins(data);
    ReadAnimations(data);
    Measure();
    boneNames.Add(bones);
    slotNames.Add(slots);
    animationNames.Add(animations);
    // All looks have their numbers by now, so the names are no longer needed.
    lookNumbers.clear();
    return true;
}

void Skeleton::ReadSkins(const SkeletonData& data) {
    // The default skin is in front even if the file lists it later or not at all. Others are
    // appended before `skin` refers to them, as growing the vector would invalidate the reference.
    skins.push_back({"default", {}});
    for (const SkeletonSkinData& from : data.skins) {
        if (from.name != "default") skins.push_back({from.name, {}});
        Skin& skin = from.name == "default" ? skins.front() : skins.back();
        for (const AttachmentData& each : from.attachments) {
            Attachment attachment{each.name, nullptr, {}, {}, each.polygon};
            // An attachment with a polygon is a hit box and needs no picture. One whose picture is
            // not found is logged and kept without a texture.
            const Sprite* sprite = each.polygon.empty() ? SpriteRef::Find(data.atlas + "/" + each.sprite) : nullptr;
            if (!sprite && each.polygon.empty())
                Log::Error("{}.skeleton: {} has no picture \"{}\"", path, data.atlas, each.sprite);
            if (sprite) {
                attachment.texture = sprite->texture;
                Transform place = Transform::Of(each.position, each.rotation, each.scale);
                // Corners are relative to the pivot: a size of 10 by 20 with the pivot at (5, 0)
                // gives corners from (-5, 0) to (5, 20).
                Vector2 least = -sprite->pivot, most = sprite->size - sprite->pivot;
                const Rect& area = sprite->area;
                Vector2 corners[] = {least, {most.x, least.y}, most, {least.x, most.y}};
                // In the same order as the corners but with y reversed: the corner with the least
                // y takes the greatest y in the picture.
                Vector2 pixels[] = {{area.x, area.y + area.height},
                                    {area.x + area.width, area.y + area.height},
                                    {area.x + area.width, area.y},
                                    {area.x, area.y}};
                for (int i = 0; i < 4; i++) {
                    attachment.corners[i] = place * corners[i];
                    attachment.pixels[i] = pixels[i];
                }
            }
            skin.attachments.push_back({LookOf(each.slot, each.name), std::move(attachment)});
        }
    }
}

// Moves times, values and curves out of `data`, so nothing may use those afterwards.
void Skeleton::ReadAnimations(SkeletonData& data) {
    for (AnimationData& from : data.animations) {
        Animation& animation = animations.emplace_back(Animation{from.name, from.duration, {}, from.events});
        // Stable, so that events at the same time keep the order of the file.
        std::stable_sort(animation.events.begin(), animation.events.end(), [](auto& a, auto& b) { return a.time < b.time; });
        for (TimelineData& each : from.timelines) {
            Timeline& timeline = animation.timelines.emplace_back(
                Timeline{each.kind, each.target, std::move(each.times), std::move(each.values), {}, std::move(each.curves)});
            // The target of an attachment timeline is a slot, so its names get the same numbers as
            // the attachments in the skins.
            for (const std::string& name : each.names) timeline.looks.push_back(LookOf(each.target, name));
        }
        for (const SkeletonEventData& event : from.events)
            if (std::find(events.begin(), events.end(), event.name) == events.end()) events.push_back(event.name);
    }
}

void Skeleton::Measure() {
    std::vector<Transform> places;
    for (const BoneData& bone : bones) {
        Transform own = Transform::Of(bone.position, bone.rotation, bone.scale);
        // The parent's place is already known, since FindFault rejects a bone that stands before
        // its parent.
        places.push_back(bone.parent < 0 ? own : places[size_t(bone.parent)] * own);
    }
    // Starts inside out, so that the first corner sets both limits. If nothing is visible, `least`
    // stays above `most` and `area` is left unchanged.
    Vector2 least{1e9f, 1e9f}, most = -least;
    for (size_t slot = 0; slot < slots.size(); slot++)
        for (const Skin& skin : skins)
            for (const auto& [look, attachment] : skin.attachments) {
                // Counts what the slots show at rest, in every skin; hit boxes have no texture and
                // are left out.
                if (look != slots[slot].look || !attachment.texture) continue;
                for (Vector2 corner : attachment.corners) {
                    Vector2 at = places[size_t(slots[slot].bone)] * corner;
                    least = {std::min(least.x, at.x), std::min(least.y, at.y)},
                    most = {std::max(most.x, at.x), std::max(most.y, at.y)};
                }
            }
    if (least.x <= most.x) area = {least.x, least.y, most.x - least.x, most.y - least.y};
}

// Returns the keys before and after `time` and the share of the way between them. With keys at 0,
// 1 and 3, time 2 lies between keys 1 and 2 with a share of (2 - 1) / (3 - 1) = 0.5. Before the
// first key the first one holds, and from the last key on the last one, both with share 0.
Skeleton::Timeline::Moment Skeleton::Timeline::At(float time) const {
    size_t next = size_t(std::upper_bound(times.begin(), times.end(), time) - times.begin());
    if (next == 0 || next == times.size()) return {next ? next - 1 : 0, next ? next - 1 : 0, 0};
    // The divisor is above 0 even with equal times, because the search ensures times[next - 1] <=
    // time < times[next].
    float share = (time - times[next - 1]) / (times[next] - times[next - 1]);
    Curve curve = curves.empty() ? Curve::Line : curves[next - 1];
    // Hold keeps the earlier key until the next one is reached. Smooth starts and ends gently: a
    // share of 0.25 becomes 0.15625, while 0.5 stays 0.5.
    if (curve == Curve::Hold) share = 0;
    else if (curve == Curve::Smooth) share = share * share * (3 - 2 * share);
    return {next - 1, next, share};
}
