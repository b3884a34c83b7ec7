// A cut-out figure as it is played: read once and shared by all who wear it. Bones, slots and looks go by number; names are
// looked up when something begins.
#pragma once
#include <functional>
#include <unordered_map>

#include "engine/drawing/Sprite.hpp"
#include "engine/skeleton/SkeletonData.hpp"

class Skeleton {
public:
    struct Attachment {
        std::string name;
        const Texture* texture = nullptr;  // none: a box that is never drawn
        Vector2 corners[4], pixels[4];     // of its picture, seen from the bone and on the texture
        std::vector<Vector2> polygon;      // of a box
    };
    // One name in one slot. Which attachment it shows depends on the skins.
    using Look = int;
    static constexpr Look nothing = -1;

    struct Slot {
        std::string name;
        int bone;
        Look look;
        Color color;
        Vector2 shift;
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
        struct Moment {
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

    static const Skeleton* Load(const std::string& path);  // null when there is none

    int FindBone(std::string_view name) const { return boneNames.Find(name); }  // -1 when there is none; so with slots
    int FindSlot(std::string_view name) const { return slotNames.Find(name); }
    const Animation* FindAnimation(std::string_view name) const;
    const Skin* FindSkin(std::string_view name) const;

    std::string path;
    std::vector<BoneData> bones;
    std::vector<Slot> slots;
    std::vector<Skin> skins;  // the first is worn by all
    std::vector<Animation> animations;
    std::vector<std::string> events;  // every name that some animation sends
    int looks = 0;                    // how many there are
    float mix = 0;
    Rect area;  // of the figure at rest, in any skin

private:
    class Names {  // followers ask for theirs in each tick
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
    void ReadAnimations(SkeletonData& data);  // takes its keys
    void Measure();
    Look LookOf(int slot, const std::string& name);
    std::map<std::pair<int, std::string>, Look> lookNumbers;
};

// How components keep a skeleton, and how files name it: by its path without ending.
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
