/*
 * Turns a figure into a skeleton with bones, slots, skins and animations, and packs its pictures
 * into an atlas. The constructor does all the building, and Write only saves the result. Bones,
 * slots and skins come first, because animations refer to them by index or name. Each animation is
 * sampled once a frame through Motion and reduced to timelines with few keys. Hit boxes and smears
 * are attachments of the skin "default", added while the animations are baked, so the smear
 * pictures can be chosen only after the last animation.
 */
#include "tools/bake-figures/SkeletonBuilder.hpp"

#include <fmt/core.h>

#include <algorithm>
#include <cstdio>
#include <cstdlib>
#include <set>

#include "engine/core/Content.hpp"
#include "engine/core/Data.hpp"
#include "tools/art/FigureReader.hpp"
#include "tools/bake-figures/KeyReducer.hpp"

static constexpr Color ink{.09f, .05f, .15f, 1}, rim{.66f, .88f, 1, .9f};
// Smears are drawn more coarsely than the figure, which has 1.4 or 2 texels a unit. AddSmears
// makes up for it with the scale of the attachment.
static constexpr float smearTexels = .9f;
static constexpr float narrowest = .85f;  // smallest width of a turning figure, as a fraction of its usual width

// In battle, a hundredth of a metre is about one pixel at 1920 x 1080. Only heroes, which have costumes, appear larger, in the
// menus.
static float TexelsFor(const Figure& figure) { return figure.plainSkins.empty() ? 1.4f : 2; }

// With a step of .01f, 1 / step is not exactly 100, so it is rounded first. Then 1.2346 becomes
// 123 / 100 = 1.23.
static float Rounded(float value, float step) {
    double steps = std::round(1 / step);  // dividing by a whole number gives the shortest text
    return float(std::round(value * steps) / steps);
}
static float TimeOf(float frame) { return float(std::round(frame / 60. * 1e4) / 1e4); }
// Figures are drawn in hundredths of a metre with y pointing down, while the skeleton uses metres
// with y pointing up: (50, -120) becomes (.5, 1.2). The flip of y is also why angles change their
// sign in AddAnimation.
static Vector2 ToWorld(Vector2 point) { return {Rounded(point.x / 100, 1e-4f), Rounded(-point.y / 100, 1e-4f)}; }

SkeletonBuilder::SkeletonBuilder(const std::string& folder, const std::string& unit)
    : figure(FigureReader::Read(folder, unit)), texels(TexelsFor(figure)), packer(texels * 100, AtlasPacker::greatestSide) {
    // The order matters: slots need the indices in partBones, skins look up slots by name, and
    // animations need the slots and reaches. AddSmears comes last because it reads which smear
    // sprites the animations have attached.
    AddBones();
    AddSlots();
    AddSkins(folder);
    for (const auto& [name, animation] : figure.animations) AddAnimation(animation);
    if (figure.trail) AddSmears();
}

void SkeletonBuilder::Write(const std::string& base, const std::string& atlasPath) {
    // The skeleton names a single atlas, so more than one texture is an error. This ends the
    // program before the .skeleton file is written.
    if (packer.Write(base) > 1) {
        std::fprintf(stderr, "%s: the pictures do not fit into one texture\n", figure.name.c_str());
        std::exit(1);
    }
    skeleton.atlas = atlasPath;
    if (!WriteFile(base + ".skeleton", ToJson(skeleton))) std::exit(1);
}

// ---- bones and slots

int SkeletonBuilder::AddBone(const std::string& name, int parent, Vector2 position) {
    // The position is relative to the parent bone, and a parent of -1 marks the root. The returned
    // index is what slots, timelines and child bones store, so bones must not be reordered
    // afterwards.
    skeleton.bones.push_back({name, parent, ToWorld(position)});
    return int(skeleton.bones.size()) - 1;
}

int SkeletonBuilder::AddSlot(const std::string& name, int bone, Color color, Vector2 shift) {
    skeleton.slots.push_back({name, bone, "", color, shift});
    return int(skeleton.slots.size()) - 1;
}

// Returns -1 for an unknown name, which AddHitBoxes uses to detect events that ask for a box the
// figure does not have.
int SkeletonBuilder::SlotOf(const std::string& name) const {
    for (size_t i = 0; i < skeleton.slots.size(); i++)
        if (skeleton.slots[i].name == name) return int(i);
    return -1;
}

void SkeletonBuilder::AddBones() {
    int root = AddBone("root", -1, {});
    ground = AddBone("ground", root, {});               // squashes the figure towards the ground
    middle = AddBone("rotate", ground, figure.middle);  // rotated by the game, never by animations
    spin = AddBone("spin", middle, {});
    for (const Part& part : figure.parts) {
        // A parent must come before its children in figure.parts, since its entry in partBones is
        // read here. A part without a parent hangs on "spin", which already sits at the middle of
        // the figure, so the middle is subtracted: a joint at (0, -70) with the middle at (0, -60)
        // becomes (0, -10).
        int parent = figure.Find(part.parent);
        partBones.push_back(
            AddBone(part.name, parent < 0 ? spin : partBones[parent], parent < 0 ? part.joint - figure.middle : part.joint));
    }
    for (const Point& point : figure.points) AddBone(point.name, partBones[figure.Find(point.part)], point.at);
    // A part's reach is the greatest distance from its joint to its own tip or the tip of any part
    // below it, in the rest pose. Each tip climbs to the topmost part, moving into the parent's
    // coordinates by adding the joint. If a forearm's tip is at (0, 20) and its joint at (0, 25)
    // in the upper arm, the upper arm reaches at least 45. AddAnimation derives the tolerance of
    // rotations from this.
    reaches.assign(figure.parts.size(), 0);
    for (size_t i = 0; i < figure.parts.size(); i++) {
        Vector2 tip = figure.parts[i].tip;
        for (int k = int(i); k >= 0; k = figure.Find(figure.parts[k].parent)) {
            reaches[k] = std::max(reaches[k], tip.Length());
            tip += figure.parts[k].joint;
        }
    }
}

void SkeletonBuilder::AddSlots() {
    if (figure.trail) {
        // Smears hang on the root or on this flattened bone below it, not on "ground", so the
        // squash and turn of the figure do not distort them.
        int flat = AddBone("whirl", 0, {});
        skeleton.bones[flat].scale = {1, Smear::flatness};
        for (auto [name, bone] : {std::pair("smear_0", 0), {"smear_1", 0}, {"whirl", flat}}) AddSlot(name, bone);
    }
    // The set sorts the layers and drops duplicates. Slots are made for all rims first, then for
    // each layer from low to high, with its outlines before its fills, so that no outline of a
    // layer comes after a fill of the same layer.
    std::set<int> layers;
    for (size_t i = 0; i < figure.parts.size(); i++) {
        layers.insert(figure.parts[i].layer);
        AddSlot("rim/" + figure.parts[i].name, partBones[i], rim, ToWorld({1.1f, -.9f}));
    }
    for (int layer : layers)
        for (const char* kind : {"line/", ""})
            for (size_t i = 0; i < figure.parts.size(); i++)
                if (figure.parts[i].layer == layer) AddSlot(kind + figure.parts[i].name, partBones[i], *kind ? ink : Color());
    // The bone of a box lies at the origin of its part, or of the root, because the corners that
    // AddHitBoxes writes already contain the offset of the box.
    for (const auto& [name, box] : figure.boxes)
        AddSlot(name, AddBone(name, box.part == "root" ? 0 : partBones[figure.Find(box.part)], {}));
}

// ---- skins

SkeletonSkinData& SkeletonBuilder::SkinOf(const std::string& name) {
    // Finds the skin or adds it. The reference may dangle once another skin is added, so don't
    // keep it across a call that can add one.
    for (SkeletonSkinData& skin : skeleton.skins)
        if (skin.name == name) return skin;
    skeleton.skins.push_back({name});
    return skeleton.skins.back();
}

void SkeletonBuilder::AddPictures(SkeletonSkinData& skin, const std::string& prefix, const std::string& name,
                                  const PartPicture& picture) {
    // "face:shut" belongs to the part "face" and goes into the slots "face", "line/face" and
    // "rim/face" under one attachment name, so AddLooks can use the same keys for all three.
    // Outline and rim share one silhouette; the colours of their slots tell them apart. The prefix
    // keeps pictures of different skins apart in the atlas.
    std::string part = name.substr(0, name.find(':')), fill = prefix + name, silhouette = prefix + "line/" + name;
    packer.AddTrimmed(fill, picture.fill, picture.pivot);
    packer.AddTrimmed(silhouette, picture.silhouette, picture.pivot);
    skin.attachments.push_back({name, SlotOf(part), fill});
    for (const char* kind : {"line/", "rim/"}) skin.attachments.push_back({name, SlotOf(kind + part), silhouette});
}

// "weapon" for "weapon_costume/weapon_1": a figure wears one skin of each family. Skins whose names are single words form one
// family.
static std::string FamilyOf(const std::string& skin) {
    size_t end = skin.find_first_of("_/");
    return end == std::string::npos ? std::string() : skin.substr(0, end);
}

// Pictures shared by all skins are in "default". A picture that any skin of a family changes is in every skin of that family.
void SkeletonBuilder::AddSkins(const std::string& folder) {
    // The undressed figure is the reference. Each skin is read and drawn as a whole figure, and
    // each picture that it changes, adds or lacks is noted under the skin's family.
    Pictures plain = PartPainter(figure, texels).DrawAll();
    std::map<std::string, Pictures> dressed;
    std::map<std::string, std::set<std::string>> families;  // by picture: the families that change it
    for (const std::string& skin : figure.skins) {
        Figure other = FigureReader::Read(folder, figure.name, skin);
        Pictures& pictures = dressed[skin] = PartPainter(other, texels).DrawAll();
        // If the skin redraws a part without one of its looks, this look shows the skin's default drawing of the part.
        for (const auto& [name, picture] : plain)
            if (size_t colon = name.find(':');
                colon != std::string::npos && pictures.count(name.substr(0, colon)) && !pictures.count(name))
                families[name].insert(FamilyOf(skin));
        for (const auto& [name, picture] : pictures)
            if (auto usual = plain.find(name); usual == plain.end() || !usual->second.IsSame(picture))
                families[name].insert(FamilyOf(skin));
        // A picture that the skin lacks also counts as changed. If it stayed in "default", it
        // would still show while the skin is worn.
        for (const auto& [name, picture] : plain)
            if (!pictures.count(name)) families[name].insert(FamilyOf(skin));
    }
    for (const auto& [name, drawers] : families)
        if (drawers.size() > 1) {  // the figure can wear both, and only one picture would be visible
            std::fprintf(stderr, "%s: %s is changed by skins of both %s and %s; use colours of its own\n", figure.name.c_str(),
                         name.c_str(), drawers.begin()->c_str(), drawers.rbegin()->c_str());
            std::exit(1);
        }
    // A plain picture goes into the plain skins of the families that change it, so that a costume
    // takes its place instead of being drawn over it. Without such a plain skin it goes into
    // "default". The lookup in families may add an empty set for an unchanged picture, which the
    // loop over the skins below passes over.
    for (const auto& [name, picture] : plain) {
        bool isShared = true;
        for (const std::string& skin : figure.plainSkins)
            if (families[name].count(FamilyOf(skin))) {
                AddPictures(SkinOf(skin), "", name, picture);
                isShared = false;
            }
        if (isShared) AddPictures(SkinOf("default"), "", name, picture);
    }
    // Makes sure that each plain skin exists, even if no picture went into it, so that it can be
    // selected by name.
    for (const std::string& name : figure.plainSkins) SkinOf(name);
    for (const std::string& skin : figure.skins) {
        SkeletonSkinData& added = SkinOf(skin);
        const Pictures& pictures = dressed[skin];
        // Each skin receives all pictures that its family changes, even those it leaves as they
        // were, because they may no longer be in "default". If the skin draws "face" but not
        // "face:shut", the latter shows its "face". If it has neither, nothing is attached and the
        // part is invisible.
        for (const auto& [name, drawers] : families) {
            if (!drawers.count(FamilyOf(skin))) continue;
            auto own = pictures.find(name);
            if (own != pictures.end()) AddPictures(added, skin + "/", name, own->second);
            else if (size_t colon = name.find(':'); colon != std::string::npos && pictures.count(name.substr(0, colon)))
                AddPictures(added, skin + "/", name, pictures.at(name.substr(0, colon)));
        }
    }
    // All parts are visible unless a skin lacks them.
    for (const Part& part : figure.parts)
        for (const char* kind : {"", "line/", "rim/"}) skeleton.slots[SlotOf(kind + part.name)].attachment = part.name;
}

// Adds the pictures of smears to the atlas, but only those that an animation uses.
void SkeletonBuilder::AddSmears() {
    std::set<std::string> shown;
    for (const AttachmentData& attachment : SkinOf("default").attachments) shown.insert(attachment.sprite);
    for (const Smear::Picture& picture : Smear::DrawAll(figure.ColorOf("glow"), smearTexels))
        if (shown.contains(picture.name)) packer.AddTrimmed(picture.name, picture.canvas, picture.pivot);
}

// ---- motion

static TimelineData TimelineFor(TimelineKind kind, int target) {
    TimelineData timeline;
    timeline.kind = kind;
    timeline.target = target;
    return timeline;
}

void SkeletonBuilder::AddTimeline(AnimationData& baked, TimelineKind kind, int bone,
                                  const std::vector<std::vector<float>>& samples, float tolerance) {
    // A channel that stays within half the tolerance of its rest value, 1 for scale and 0 for
    // others, gets no timeline at all.
    float rest = kind == TimelineKind::Scale ? 1 : 0;
    auto isRest = [&](const std::vector<float>& sample) {
        return std::all_of(sample.begin(), sample.end(), [&](float value) { return std::fabs(value - rest) < tolerance / 2; });
    };
    if (std::all_of(samples.begin(), samples.end(), isRest)) return;
    TimelineData timeline = TimelineFor(kind, bone);
    // There is one sample for each frame from 0 on, so the indices that KeepKeys returns are frame
    // numbers.
    for (int frame : KeepKeys(samples, tolerance)) {
        timeline.times.push_back(TimeOf(float(frame)));
        for (float value : samples[frame])
            timeline.values.push_back(Rounded(value, kind == TimelineKind::Rotate ? .01f : .0001f));
    }
    baked.timelines.push_back(timeline);
}

void SkeletonBuilder::AddAnimation(const Animation& animation) {
    AnimationData baked{animation.name, TimeOf(animation.length)};
    std::vector<std::vector<float>> lift, squash, body, turn;
    std::vector<std::vector<std::vector<float>>> turns(figure.parts.size());
    Motion motion(figure, animation);
    // Both ends are sampled, so an animation of 30 frames yields 31 samples. Step moves the motion
    // on by one frame, so it must be called exactly once in each round.
    for (int frame = 0; frame <= animation.length; frame++) {
        Stance stance = motion.Step();
        Vector2 shift = ToWorld(stance.body);
        lift.push_back({0, -stance.lift / 100});
        // The figure is flat, so a turn is shown by its width, which shrinks to .85 and then flips
        // its sign to mirror the figure. Turns of 0, 60, 120 and 180 degrees give widths of 1,
        // .925, -.925 and -1.
        float facing = std::cos(stance.turn * float(M_PI) / 180);
        float narrow = std::copysign(Lerp(narrowest, 1.f, std::fabs(facing)), facing);
        // A squashed figure grows wider: at .81 of its height it is 1 / .9 = 1.11 times as wide.
        // The squash must be greater than 0.
        squash.push_back({narrow / std::sqrt(stance.squash), stance.squash});
        body.push_back({shift.x, shift.y});
        turn.push_back({-stance.spin});
        for (size_t i = 0; i < turns.size(); i++) turns[i].push_back({-stance.turns[i]});
    }
    if (animation.isLoop)
        // Swaying parts return almost to their start; this closes the loop exactly.
        for (auto& samples : turns) samples.back() = samples.front();
    AddTimeline(baked, TimelineKind::Move, ground, lift, .003f);
    AddTimeline(baked, TimelineKind::Scale, ground, squash, .004f);
    AddTimeline(baked, TimelineKind::Move, middle, body, .003f);
    AddTimeline(baked, TimelineKind::Rotate, spin, turn, .5f);
    for (size_t i = 0; i < turns.size(); i++) {
        // Allows an error of about half a unit at the furthest tip, converted to degrees with 57
        // degrees to a radian. A reach of 57 gives .5 degrees; a reach of 20 would give 1.43 and
        // is limited to 1.2, and a reach of 200 is raised from .14 to .25. Swaying parts always
        // use the loosest value.
        float tolerance = figure.parts[i].sway > 0 ? 1.2f : Clamp(.5f / reaches[i] * 57, .25f, 1.2f);
        AddTimeline(baked, TimelineKind::Rotate, partBones[i], turns[i], tolerance);
    }
    AddLooks(animation, baked);
    AddHitBoxes(animation, baked);
    if (figure.trail) AddSmears(animation, baked);
    for (const Event& event : animation.events) baked.events.push_back({TimeOf(event.frame), event.name, event.value});
    // The animation is copied here, so all its timelines and events must have been added before.
    skeleton.animations.push_back(baked);
}

namespace {
// The attachments that a slot shows during an animation: frame and name, or "" for none.
struct Shown {
    // Keys must be in the order of their frames, and Add needs at least one.
    std::vector<std::pair<float, std::string>> keys;
    void Add(AnimationData& baked, int slot, const std::string& before) {
        TimelineData timeline = TimelineFor(TimelineKind::Attachment, slot);
        // Without a key at frame 0, the slot starts with what it showed before the first change.
        // Since this changes the list, a second call for another slot finds the key already there
        // and adds no other.
        if (keys.front().first > 0) keys.insert(keys.begin(), {0, before});
        for (size_t i = 0; i < keys.size(); i++) {
            // If a box ends at frame 12 and starts again at 12, the keys are "" and the box; only
            // the box is written.
            if (i + 1 < keys.size() && keys[i + 1].first == keys[i].first) continue;  // the later key counts
            timeline.times.push_back(TimeOf(keys[i].first));
            timeline.names.push_back(keys[i].second);
        }
        baked.timelines.push_back(timeline);
    }
};
}

// "face:shut" selects another drawing; "torso:none" hides the part and all parts below it; "torso:" shows them again.
void SkeletonBuilder::AddLooks(const Animation& animation, AnimationData& baked) {
    std::map<std::string, Shown> shown;
    for (const LookKey& key : animation.looks) {
        // An empty look normally resets just its own part. It also reaches the parts below if some
        // key of this animation hides the part or one it hangs on. So "head:" after "head:shut"
        // leaves the look of the face alone, while "torso:" after "torso:none" brings back the
        // whole upper body.
        bool isHidden = key.look == "none", isForAll = isHidden;
        for (const LookKey& other : animation.looks)
            isForAll |= key.look.empty() && other.look == "none" && figure.HangsOn(key.part, other.part);
        for (const Part& part : figure.parts) {
            bool isOwn = part.name == key.part, isDrawn = isOwn && !key.look.empty() && part.looks.count(key.look);
            // A rig's animation may select a look that this unit has not drawn. Then the part shows its default look.
            if (isOwn || (isForAll && figure.HangsOn(part.name, key.part)))
                shown[part.name].keys.push_back({key.frame, isHidden ? "" : isDrawn ? part.name + ":" + key.look : part.name});
        }
    }
    for (auto& [part, looks] : shown)
        for (const char* kind : {"", "line/", "rim/"}) looks.Add(baked, SlotOf(kind + part), part);
}

void SkeletonBuilder::AddHitBoxes(const Animation& animation, AnimationData& baked) {
    std::map<std::string, Shown> shown;
    std::string live;
    for (const Event& event : animation.events) {
        if (event.name != "hitbox" && event.name != "end_hitbox") continue;
        // Only one box is live at a time: a new "hitbox" event ends the previous one, even without
        // an "end_hitbox" between them.
        if (!live.empty()) shown[live].keys.push_back({event.frame, ""});
        live.clear();
        if (event.name == "end_hitbox") continue;
        live = "hitbox_" + std::to_string(event.value);
        int slot = SlotOf(live);
        if (slot < 0) {
            std::fprintf(stderr, "%s, %s: there is no box %s\n", figure.name.c_str(), animation.name.c_str(), live.c_str());
            std::exit(1);
        }
        // An event may bring its own area in place of the box's usual one. Its attachment is then
        // named after the animation and frame, while the usual area keeps the name of the box and
        // is added once, however many events use it.
        Rect area = event.box.value_or(figure.boxes.at(live).area);
        std::string name = event.box ? fmt::format("{}/{}", animation.name, event.frame) : live;
        std::vector<AttachmentData>& attachments = SkinOf("default").attachments;
        if (std::none_of(attachments.begin(), attachments.end(),
                         [&](const AttachmentData& known) { return known.slot == slot && known.name == name; })) {
            AttachmentData box{name, slot};
            // In figure coordinates y grows downwards, so the bottom has the greater y. The
            // corners run counter-clockwise once ToWorld has flipped them.
            float right = area.x + area.width, bottom = area.y + area.height;
            for (Vector2 corner :
                 {Vector2(area.x, bottom), Vector2(right, bottom), Vector2(right, area.y), Vector2(area.x, area.y)})
                box.polygon.push_back(ToWorld(corner));
            attachments.push_back(box);
        }
        shown[live].keys.push_back({event.frame, name});
    }
    // A box that is still live when the animation ends is switched off at its last frame.
    if (!live.empty()) shown[live].keys.push_back({animation.length, ""});
    for (auto& [name, boxes] : shown) boxes.Add(baked, SlotOf(name), "");
}

static constexpr const char* smearSlots[]{"smear_0", "smear_1", "whirl"};

// Returns the smear behind the blade at this frame of a strike that began at `begin`, or nothing if there is none to see.
std::optional<SmearPlace> SkeletonBuilder::SmearAt(const Motion& motion, int begin, int frame, bool isWhirl) const {
    // The smear covers at most the last 7 frames and starts no earlier than 2 frames before the
    // strike. For a strike at frame 10, frame 11 looks back to 8 and frame 20 to 13.
    constexpr int memory = 7;
    float from = float(std::max(begin - 2, frame - memory)), to = float(frame);
    const Trail& trail = *figure.trail;
    int part = figure.Find(trail.part);
    if (isWhirl) return Smear::PlaceRound(motion.At(to).places[part] * trail.to, motion.At(from).turn, motion.At(to).turn);
    std::vector<Blade> way;
    // Earlier blades are shifted by the travel since then, so the smear stays where the blade
    // passed over the ground: if the unit was at 10 and is now at 30, they move back by 20. From
    // 70 units on, this shift is left out.
    Vector2 rush = motion.TravelAt(to) - motion.TravelAt(from);
    // Quarter frames keep the curve of a fast swing smooth; 7 frames give 29 blade positions.
    for (float at = from; at <= to; at += .25f) {
        Transform place = motion.At(at).places[part];
        Vector2 moved =
            // If the unit rushes forward, the smear moves along with it.
            rush.Length() < 70 ? motion.TravelAt(at) - motion.TravelAt(to) : Vector2();
        way.push_back({place * trail.from + moved, place * trail.to + moved});
    }
    return Smear::PlaceOn(way);
}

// While a hit box is active, the smear grows behind the blade; then it fades out in place. Two slots alternate, so that quick
// strikes can overlap; strikes around the body have their own slot.
void SkeletonBuilder::AddSmears(const Animation& animation, AnimationData& baked) {
    constexpr int fading = 6;
    Motion motion(figure, animation);
    Shown shown[3];
    std::vector<std::pair<float, float>> opacity[3];
    int strokes = 0;
    for (size_t i = 0; i < animation.events.size(); i++) {
        if (animation.events[i].name != "hitbox") continue;
        int begin = int(animation.events[i].frame), end = int(animation.length);
        // Runs backwards and overwrites the end each time, so the nearest following event wins.
        // For a strike at 10 with events at 16 and 30, the end becomes 30 and then 16. Without
        // such an event, the strike lasts until the animation ends.
        for (size_t k = animation.events.size() - 1; k > i; k--)
            if (animation.events[k].name == "end_hitbox" || animation.events[k].name == "hitbox")
                end = int(animation.events[k].frame);
        // A body that turns by more than 60 degrees during the strike makes it a whirl, drawn as a
        // ring around the unit.
        bool isWhirl = std::fabs(motion.At(float(end)).turn - motion.At(float(begin - 1)).turn) > 60;
        std::vector<std::tuple<int, int, SmearPlace>> moments;  // frame, stage, place
        for (int frame = begin; frame <= end; frame++)
            if (std::optional<SmearPlace> place = SmearAt(motion, begin, frame, isWhirl)) moments.push_back({frame, 0, *place});
        if (moments.empty()) continue;
        // A strike that ends at 16 in an animation of 40 frames shows paler pictures at 18 and 20
        // and disappears at 22. All of them use the last place of the smear. In a shorter
        // animation, stages that would not start before the cut-off are dropped.
        int last = std::min(end + fading, int(animation.length));
        SmearPlace final = std::get<2>(moments.back());
        if (end + 2 < last) moments.push_back({end + 2, 1, final});
        if (end + 4 < last) moments.push_back({end + 4, 2, final});

        // Whirls do not advance the count, so the other strikes keep alternating between the first
        // two slots.
        int index = isWhirl ? 2 : strokes++ % 2, slot = SlotOf(smearSlots[index]);
        // A new strike takes over the slot of a fading one.
        std::erase_if(shown[index].keys, [&](const auto& key) { return key.first >= float(begin); });
        // The opacity keys must go together with the pictures, or the fade of the old strike would
        // dim the new one.
        std::erase_if(opacity[index], [&](const auto& key) { return key.first >= float(begin); });
        for (const auto& [frame, stage, place] : moments) {
            std::string name = fmt::format("{}/{}", animation.name, frame);
            // The atlas has texels * 100 pixels to a metre, but smears are drawn with fewer. A
            // figure with 1.4 texels therefore enlarges them by 1.4 / .9 = 1.556.
            SkinOf("default").attachments.push_back({name, slot, Smear::Faded(place.picture, stage), ToWorld(place.position),
                                                     Rounded(-place.turn, .01f),
                                                     place.scale * Rounded(texels / smearTexels, 1e-3f)});
            shown[index].keys.push_back({float(frame), name});
        }
        shown[index].keys.push_back({float(last), ""});
        for (auto [frame, alpha] : {std::pair(begin, 1.f), {end + 1, 1.f}, {last, .15f}})
            opacity[index].push_back({float(frame), alpha});
    }
    for (int index = 0; index < 3; index++) {
        // An unused slot needs no timeline, and Shown::Add could not handle its empty list.
        if (shown[index].keys.empty()) continue;
        int slot = SlotOf(smearSlots[index]);
        shown[index].Add(baked, slot, "");
        TimelineData fade = TimelineFor(TimelineKind::Color, slot);
        for (auto [frame, alpha] : opacity[index]) {
            fade.times.push_back(TimeOf(frame));
            // Red, green and blue stay at 1, so the smear keeps its colours and just its opacity
            // changes.
            fade.values.insert(fade.values.end(), {1, 1, 1, alpha});
        }
        baked.timelines.push_back(fade);
    }
}
