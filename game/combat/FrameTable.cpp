/*
 * Builds for each skeleton the lists of FrameData that go with its animations. Rows come from the
 * figure's own .frames file and from the common table, and sounds are matched by their file names.
 * The constructor does all this work: first the two lists for being hit, then one list per
 * animation, sorted by start frame. Of builds a table on first use and keeps it; At and Hit only
 * look up.
 */
#include "game/combat/FrameTable.hpp"

#include <algorithm>

#include "engine/core/Content.hpp"
#include "engine/core/Data.hpp"

constexpr float usualHeight = 1.9f;  // pictures for all figures are made for one of this height
constexpr float soundAhead = 1;      // a sound needs a moment to swell: it is loudest when the blow lands

using Rows = std::map<std::string, std::vector<FrameData>, std::less<>>;
using Sounds = std::map<std::string, SoundClip, std::less<>>;

// If Content::Find gives nothing for the path, the table is empty, so a figure can do without its
// own file.
static Rows ReadRows(const std::string& path) {
    Rows rows;
    if (!Content::Find(path).empty()) FromContent(path, rows);
    return rows;
}

// "Audio/Enemy/1000_Goblin/goblin_die" belongs to the figure Goblin and is its "die".
static Sounds FindSounds(std::string_view figure) {
    static const std::vector<std::string> files = Content::List("Audio/", ".ogg");
    Sounds sounds;
    for (const std::string& path : files) {
        size_t slash = path.rfind('/'), folder = path.rfind('/', slash - 1) + 1;
        std::string_view owner = std::string_view(path).substr(folder, slash - folder),
                         name = std::string_view(path).substr(slash);
        // A file with a further dot in its name is left out.
        if (owner.substr(owner.find('_') + 1) != figure || name.find('.') != name.npos) continue;
        // Cuts after the first underscore only: "/goblin_hit_heavy" gives "hit_heavy". If two
        // files give the same key, emplace keeps the first.
        sounds.emplace(name.substr(name.find('_') + 1), SoundClip::Find(path));
    }
    return sounds;
}

static float FrameOf(const SkeletonEventData& event) { return event.time * FrameTable::rate; }
static bool IsStroke(const SkeletonEventData& event) { return event.name == "hitbox"; }

// Gives 0, the start of the animation, if no stroke has this number.
static float FrameOfHit(const Skeleton::Animation& animation, int number) {
    for (const SkeletonEventData& event : animation.events)
        if (IsStroke(event) && event.value == number) return FrameOf(event);
    return 0;
}

FrameTable::FrameTable(const Skeleton& skeleton) {
    static const Rows common = ReadRows("Data/Frames.txt");
    const Rows own = ReadRows(skeleton.path + ".frames");
    const Sounds sounds = FindSounds(std::string_view(skeleton.path).substr(skeleton.path.rfind('/') + 1));
    // A figure 3.8 high gets size 2, which doubles the common pictures. The figure's own rows are
    // not scaled.
    const float size = skeleton.area.height / usualHeight;
    for (bool isHeavy : {false, true}) {
        const char* name = isHeavy ? "hit_heavy" : "hit";
        // Here an own row replaces the common one, whereas addRow below takes both.
        auto row = own.count(name) ? own.find(name) : common.find(name);
        if (row == common.end()) continue;
        hits[isHeavy] = row->second;
        // A figure without a heavy sound uses its normal "hit".
        auto sound = sounds.count(name) ? sounds.find(name) : sounds.find("hit");
        for (FrameData& data : hits[isHeavy])
            if (data.sound && sound != sounds.end()) data.sound = sound->second;
    }

    for (const Skeleton::Animation& animation : skeleton.animations) {
        std::vector<FrameData>& list = animations[&animation];
        bool hasSound = false;
        // Rows for an event start at that event. Rows for the animation itself keep their
        // startFrame, unless it is negative: then they start at the stroke with the number
        // data.hit.
        auto addRow = [&](const std::string& name, const SkeletonEventData* event) {
            for (const Rows* rows : {&own, &common}) {
                auto row = rows->find(name);
                if (row == rows->end()) continue;
                for (FrameData data : row->second) {
                    if (event) data.startFrame = FrameOf(*event);
                    else if (data.startFrame < 0) data.startFrame = FrameOfHit(animation, data.hit);
                    if (rows == &common) data.localScale = data.localScale * size;
                    // Sounds from event rows do not count, so they do not suppress the animation's
                    // own sound below.
                    hasSound |= data.sound && !event;
                    list.push_back(data);
                }
            }
        };
        auto addSound = [&](const std::string& name, float frame) {
            auto found = sounds.find(name);
            if (found == sounds.end()) return;
            FrameData& data = list.emplace_back();
            // A blow on frame 12 has its sound on 11; one on frame 0 stays at 0.
            data.sound = found->second, data.startFrame = std::max(frame - soundAhead, 0.f);
        };

        addRow(animation.name, nullptr);
        for (const SkeletonEventData& event : animation.events) {
            // An event named like an animation adds no rows here, since addRow above gives them to
            // that animation's own list. Its sound is still added.
            if (!skeleton.FindAnimation(event.name)) addRow(event.name, &event);
            addSound(event.name, FrameOf(event));
        }
        // An animation that shares its name with an event gets its sound where that event occurs,
        // not here as well.
        bool isEvent = std::find(skeleton.events.begin(), skeleton.events.end(), animation.name) != skeleton.events.end();
        if (!hasSound && !isEvent) {
            bool strikes = false;
            for (const SkeletonEventData& event : animation.events)
                if (IsStroke(event)) addSound(animation.name, FrameOf(event)), strikes = true;
            // An animation with strokes sounds at each of them, one without sounds at its start.
            if (!strikes) addSound(animation.name, 0);
        }
        // Being stable, the sort keeps rows of the same frame in the order in which they were
        // added.
        std::stable_sort(list.begin(), list.end(),
                         [](const FrameData& a, const FrameData& b) { return a.startFrame < b.startFrame; });
    }
}

const FrameTable& FrameTable::Of(const Skeleton& skeleton) {
    static std::unordered_map<const Skeleton*, FrameTable> tables;  // they stay, like the skeletons
    auto at = tables.find(&skeleton);
    // References to the elements of an unordered_map survive later insertions, so callers may keep
    // the result.
    return at != tables.end() ? at->second : tables.emplace(&skeleton, FrameTable(skeleton)).first->second;
}

// The key is the address, so the animation must be the skeleton's own object, not a copy.
const std::vector<FrameData>& FrameTable::At(const Skeleton::Animation& animation) const { return animations.at(&animation); }
const std::vector<FrameData>& FrameTable::Hit(const Skeleton::Animation& animation) const {
    const auto& events = animation.events;
    // The bool is the index: a "hitstop" event selects the heavy list.
    return hits[std::any_of(events.begin(), events.end(), [](const auto& event) { return event.name == "hitstop"; })];
}
