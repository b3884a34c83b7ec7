/*
 * Builds, for a skeleton and a weapon set, the list of effects and sounds that belong to each of
 * its animations. Rows come from the figure's own .frames file and from the common file; sounds
 * named after events or animations are found in the audio folders and fill in or replace what the
 * rows say. FrameReader collects all this while the constructor of FrameTable runs, and
 * FrameTable::Of keeps the finished table. After that, At and Hit only look things up.
 */
#include "game/combat/animation/FrameTable.hpp"

#include <algorithm>

#include "engine/core/Content.hpp"
#include "engine/core/Data.hpp"
#include "engine/core/Log.hpp"
#include "game/core/ContentCheck.hpp"

constexpr float usualHeight = 1.9f;  // effects in Data/Frames.txt are drawn for a figure of this height
constexpr float soundAhead = 1;      // frames by which sounds start early: they are loudest a little after their start

using Rows = std::map<std::string, std::vector<FrameData>, std::less<>>;
using Sounds = std::map<std::string, SoundClip, std::less<>>;

// A missing file gives an empty table and is no error, since a figure needs no rows of its own.
static Rows ReadRows(const std::string& path, int weaponSet = 0) {
    Rows rows;
    if (!Content::Find(path).empty()) FromContent(path, rows);
    if (weaponSet == 0) return rows;
    // Swaps in the effect with the number of the set at its end, and keeps the plain effect if
    // there is no such variant.
    for (auto& [name, row] : rows)
        for (FrameData& data : row)
            if (data.effect)
                data.effect = SpriteFrames::FromText(fmt::format("{}_{}", data.effect.ToText(), weaponSet)).value_or(data.effect);
    return rows;
}

// Finds the sounds in a figure's own folder: "Audio/Enemy/1000_Goblin/goblin_die" is the sound "die" of the figure Goblin.
static Sounds FindSounds(std::string_view figure) {
    // Listed once per run, so audio files added later are not noticed.
    static const std::vector<std::string> files = Content::List("Audio/", ".ogg");
    Sounds sounds;
    for (const std::string& path : files) {
        // In the example above, `folder` is where "1000_Goblin" begins, and `name` is
        // "/goblin_die" with its slash. A file without an underscore keeps that slash in its key
        // and so matches no event or animation.
        size_t slash = path.rfind('/'), folder = path.rfind('/', slash - 1) + 1;
        std::string_view owner = std::string_view(path).substr(folder, slash - folder),
                         name = std::string_view(path).substr(slash);
        // The part up to the first underscore of the folder is skipped; a folder without one is
        // compared whole, because npos + 1 is 0.
        if (owner.substr(owner.find('_') + 1) != figure || name.find('.') != name.npos) continue;
        sounds.emplace(name.substr(name.find('_') + 1), SoundClip::Find(path));
    }
    return sounds;
}

static bool IsIn(const std::vector<std::string>& names, std::string_view name) {
    return std::find(names.begin(), names.end(), name) != names.end();
}
// Events carry seconds, the table counts frames: 0.5 s is frame 15.
static float FrameOf(const SkeletonEventData& event) { return event.time * FrameTable::rate; }
static bool IsStroke(const SkeletonEventData& event) { return event.name == "hitbox"; }

// Finds the first stroke with this number. Without one, the row starts at frame 0.
static float FrameOfHit(const Skeleton::Animation& animation, int number) {
    for (const SkeletonEventData& event : animation.events)
        if (IsStroke(event) && event.value == number) return FrameOf(event);
    return 0;
}

namespace {
// Builds the table of one figure.
struct FrameReader {
    // The order of the members matters: `own` and `sounds` are initialised from `skeleton` and
    // `weaponSet`, which must come first.
    const Skeleton& skeleton;
    const int weaponSet;
    const Rows own = ReadRows(skeleton.path + ".frames", weaponSet);
    const Sounds sounds = FindSounds(std::string_view(skeleton.path).substr(skeleton.path.rfind('/') + 1));
    // A figure 3.8 high gets 2, which doubles the common effects; its own rows are drawn to fit
    // and are not scaled.
    const float size = skeleton.area.height / usualHeight;
    std::vector<FrameData> list;  // rows of the current animation

    static const Rows& Common() {
        static const Rows common = ReadRows("Data/Frames.txt");
        return common;
    }

    // Only reports; the table is built all the same. The common rows are left out, because they
    // may name animations that this figure lacks.
    void CheckNames() const {
        for (const auto& [name, row] : own)
            if (!skeleton.FindAnimation(name) && !IsIn(skeleton.events, name) && name != "hit" && name != "hit_heavy")
                Log::Error("{}.frames: the figure has no animation and no event {}", skeleton.path, name);
        for (const auto& [name, row] : own)
            for (const FrameData& data : row)
                if (!data.parent.empty() && BoneName(data.parent).In(&skeleton) < 0)
                    Log::Error("{}.frames: {}: the figure has no bone {}", skeleton.path, name, data.parent);
    }

    // Here the figure's own row replaces the common one entirely, whereas AddRows uses both.
    std::vector<FrameData> ReadHit(const char* name) const {
        const Rows& rows = own.count(name) ? own : Common();
        auto row = rows.find(name);
        if (row == rows.end()) return {};
        std::vector<FrameData> hit = row->second;
        // A heavy hit without a sound of its own falls back to the figure's "hit" sound. Only
        // entries that already have a sound get it, so those with just an effect stay silent.
        auto sound = sounds.count(name) ? sounds.find(name) : sounds.find("hit");
        for (FrameData& data : hit)
            if (data.sound && sound != sounds.end()) data.sound = sound->second;
        return hit;
    }

    // A sound for frame 15 starts at 14; one for frame 0 cannot start earlier and stays at 0.
    // Without a sound of this name, nothing is added.
    void AddSound(const std::string& name, float frame) {
        auto found = sounds.find(name);
        if (found == sounds.end()) return;
        FrameData& data = list.emplace_back();
        data.sound = found->second;
        data.startFrame = std::max(frame - soundAhead, 0.f);
    }

    // Adds the rows with this key to the list. Returns whether any of them has a sound.
    template <class F> bool AddRows(const std::string& name, F findFrame) {
        bool hasSound = false;
        for (const Rows* rows : {&own, &Common()}) {
            auto row = rows->find(name);
            if (row == rows->end()) continue;
            // Works on a copy, because the start frame, scale and sound are set for this use,
            // while the source row serves other animations and figures too.
            for (FrameData data : row->second) {
                data.startFrame = findFrame(data);
                if (rows != &own) data.localScale = data.localScale * size;
                if (auto sound = sounds.find(data.own); sound != sounds.end()) data.sound = sound->second;
                // Tested after the lookup of `own`: a row that names only such a sound is dropped
                // if the figure does not have it.
                if (!data.sound && !data.effect) continue;
                hasSound |= bool(data.sound);
                list.push_back(data);
            }
        }
        return hasSound;
    }

    std::vector<FrameData> ReadAnimation(const Skeleton::Animation& animation) {
        list.clear();
        bool hasSound = AddRows(animation.name, [&](const FrameData& data) {
            return data.startFrame >= 0 ? data.startFrame : FrameOfHit(animation, data.hit);
        });
        for (const SkeletonEventData& event : animation.events) {
            // A name that is also an animation is passed over, as its rows belong to that
            // animation and not to an event inside another one.
            if (!skeleton.FindAnimation(event.name)) AddRows(event.name, [&](const FrameData&) { return FrameOf(event); });
            AddSound(event.name, FrameOf(event));
        }
        // The sound named after the animation is a fallback, used only if the animation's rows
        // brought none. If the name is also an event, the loop above has already placed it where
        // the event is sent.
        if (!hasSound && !IsIn(skeleton.events, animation.name)) {
            size_t before = list.size();
            for (const SkeletonEventData& event : animation.events)
                if (IsStroke(event)) AddSound(animation.name, FrameOf(event));
            // Nothing was added for a stroke, so the sound starts with the animation. Strokes at
            // frames 6 and 12 would have placed it at 5 and 11.
            if (list.size() == before) AddSound(animation.name, 0);
        }
        // Stable, so rows on the same frame keep their order, the figure's own before the common
        // ones.
        std::stable_sort(list.begin(), list.end(),
                         [](const FrameData& a, const FrameData& b) { return a.startFrame < b.startFrame; });
        return list;
    }
};
}  // namespace

FrameTable::FrameTable(const Skeleton& skeleton, int weaponSet) {
    FrameReader reader{skeleton, weaponSet};
    reader.CheckNames();
    if (auto sound = reader.sounds.find("struck"); sound != reader.sounds.end()) struck = sound->second;
    hits[false] = reader.ReadHit("hit");
    hits[true] = reader.ReadHit("hit_heavy");
    reader.AddRows("stop", [](const FrameData&) { return 0; });
    // Takes the rows out and leaves the list empty for the animations.
    stop = std::exchange(reader.list, {});
    // The key is the address of the animation, so the skeleton must neither move nor free its
    // animations while the table exists.
    for (const Skeleton::Animation& animation : skeleton.animations) animations[&animation] = reader.ReadAnimation(animation);
}

const FrameTable& FrameTable::Of(const Skeleton& skeleton, int weaponSet) {
    static std::map<std::pair<const Skeleton*, int>, FrameTable> tables;  // never freed, like the skeletons
    std::pair key(&skeleton, weaponSet);
    auto at = tables.find(key);
    // Searches first, because the arguments of emplace would build the table, and read its files,
    // even if it were there already. Entries of a std::map stay in place, so returned references
    // remain valid as others are added.
    return at != tables.end() ? at->second : tables.emplace(key, FrameTable(skeleton, weaponSet)).first->second;
}

// Throws if the animation belongs to another skeleton.
const std::vector<FrameData>& FrameTable::At(const Skeleton::Animation& animation) const { return animations.at(&animation); }
const std::vector<FrameData>& FrameTable::Hit(const Skeleton::Animation& animation, float frame) const {
    // Allows one frame of tolerance: with "hitstop" at frame 11, a hit at frame 10 already counts
    // as heavy and one at frame 9 does not.
    auto isHeavy = [&](const SkeletonEventData& event) { return event.name == "hitstop" && FrameOf(event) <= frame + 1; };
    return hits[std::any_of(animation.events.begin(), animation.events.end(), isHeavy)];
}

// Building a table is the check, since the constructor reports wrong names. It covers weapon set 0
// only.
CONTENT_CHECK([] {
    for (const std::string& path : Content::List("Units/", ".frames"))
        if (const Skeleton* skeleton = Skeleton::Load(path)) FrameTable::Of(*skeleton);
        else Log::Error("{}.frames: there is no such figure", path);
});
