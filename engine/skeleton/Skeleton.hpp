// The shared data of a skeletal figure, read once for all its instances. Bones, slots and looks are identified by number, so
// animations play without looking up names.
#pragma once
#include <functional>
#include <unordered_map>

#include "engine/drawing/Sprite.hpp"
#include "engine/skeleton/SkeletonData.hpp"

class Skeleton;
template <int (Skeleton::*find)(std::string_view) const> class SkeletonName;

class Skeleton {
    int FindBone(std::string_view name) const { return boneNames.Find(name); }
    int FindSlot(std::string_view name) const { return slotNames.Find(name); }

public:
    using BoneName = SkeletonName<&Skeleton::FindBone>;
    using SlotName = SkeletonName<&Skeleton::FindSlot>;

    struct Attachment {
        std::string name;
        const Texture* texture = nullptr;  // null: a hit box, which is never drawn
        Vector2 corners[4], pixels[4];     // corners: relative to the bone; pixels: their places on the texture
        std::vector<Vector2> polygon;      // outline of a hit box
    };
    // A slot and the name of an attachment in it, as one number. The skins that the figure wears decide which attachment it is.
    using Look = int;
    static constexpr Look nothing = -1;

    struct Slot {
        std::string name;
        int bone;
        Look look;
        Color color;
        Vector2 shift;  // moves the image relative to the figure, not to the bone
    };
    struct Skin {
        std::string name;
        std::vector<std::pair<Look, Attachment>> attachments;
    };
    struct Timeline {
        TimelineKind kind;
        int target;
        std::vector<float> times, values;
        std::vector<Look> looks;
        std::vector<Curve> curves;
        struct Moment {  // the keys before and after a time, and how far the value has moved from one to the other
            size_t from, to;
            float share;
        };
        Moment At(float time) const;
    };
    struct Animation {
        std::string name;
        float duration = 0;
        std::vector<Timeline> timelines;
        std::vector<SkeletonEventData> events;
    };

    static const Skeleton* Load(const std::string& path);  // null if there is none

    const Animation* FindAnimation(std::string_view name) const;
    const Skin* FindSkin(std::string_view name) const;

    std::string path;
    std::vector<BoneData> bones;
    std::vector<Slot> slots;
    std::vector<Skin> skins;  // the first one is always worn; others are added to it
    std::vector<Animation> animations;
    std::vector<std::string> events;  // all event names in the animations
    int looks = 0;                    // number of looks
    float mix = 0;                    // seconds for blending into the next animation
    Rect area;                        // area of the figure in its setup pose, with any skin

private:
    class Names {  // numbers by name
    public:
        template <class List> void Add(const List& list) {
            for (size_t i = 0; i < list.size(); i++) numbers.try_emplace(list[i].name, int(i));
        }
        int Find(std::string_view name) const {
            auto at = numbers.find(name);
            return at == numbers.end() ? -1 : at->second;
        }

    private:
        struct Hash : std::hash<std::string_view> {
            using is_transparent = void;
        };
        std::unordered_map<std::string, int, Hash, std::equal_to<>> numbers;
    };
    Names boneNames, slotNames, animationNames;

    explicit Skeleton(const std::string& path) : path(path) {}
    bool Read();
    void ReadSkins(const SkeletonData& data);
    void ReadAnimations(SkeletonData& data);  // moves the keys out of `data`
    void Measure();
    Look LookOf(int slot, const std::string& name);
    std::map<std::pair<int, std::string>, Look> lookNumbers;
};

// The name of a bone or slot, which is the only way to its number. It remembers the number in the last skeleton, so that a
// component that keeps it as a member can use it in each tick:
//     BoneName hand = "hand";
//     figure->PlaceOf(hand.In(figure->Data()))
template <int (Skeleton::*find)(std::string_view) const> class SkeletonName {
public:
    using Stored = std::string;
    SkeletonName() = default;
    SkeletonName(const char* name) : name(name) {}
    SkeletonName(std::string name) : name(std::move(name)) {}
    int In(const Skeleton* skeleton) const {  // -1 if there is none
        if (skeleton != known) number = skeleton ? (skeleton->*find)(name) : -1;
        known = skeleton;
        return number;
    }

private:
    std::string name;
    mutable const Skeleton* known = nullptr;
    mutable int number = -1;
};
using BoneName = Skeleton::BoneName;
using SlotName = Skeleton::SlotName;

// A skeleton as a field of a component; files contain its path without ending.
class SkeletonRef {
public:
    SkeletonRef() = default;
    SkeletonRef(const Skeleton* skeleton) : skeleton(skeleton) {}
    static std::optional<SkeletonRef> FromText(std::string_view path);
    std::string ToText() const { return skeleton ? skeleton->path : std::string(); }
    explicit operator bool() const { return skeleton; }
    const Skeleton* operator->() const { return skeleton; }
    const Skeleton& operator*() const { return *skeleton; }
    bool operator==(const SkeletonRef&) const = default;

private:
    const Skeleton* skeleton = nullptr;
};
