// A baked unit, read back from its files as the game reads it and drawn with the kit: what contact sheets show is what plays.
#pragma once
#include "engine/drawing/AtlasData.hpp"
#include "engine/skeleton/SkeletonData.hpp"
#include "tools/art/Paint.hpp"

class BakedUnit {
public:
    struct Pose {
        std::vector<Transform> bones;    // metres, y upwards
        std::vector<std::string> shown;  // by slot
        std::vector<Color> colors;
    };

    BakedUnit(const std::string& baked, const std::string& name, std::vector<std::string> skins);  // later skins win
    Pose PoseAt(const AnimationData& animation, float time) const;
    const AnimationData* Find(const std::string& animation) const;
    int BoneOf(const std::string& name) const;

    // With the pen's matrix: a unit is a hundredth of a metre, y points down, the origin is the ground below the figure.
    void Draw(cairo_t* pen, const Pose& pose, bool isSilhouette = false) const;
    void DrawBoxes(cairo_t* pen, const Pose& pose) const;
    void Cover(const Pose& pose, Vector2& least, Vector2& most) const;  // widens the box by all that is drawn

private:
    const AttachmentData* Shown(int slot, const Pose& pose) const;
    const SpriteData* SpriteOf(const AttachmentData& attachment) const;
    Transform PlaceOf(int slot, const AttachmentData& attachment, const Pose& pose) const;

    SkeletonData skeleton;
    AtlasData atlas;
    Canvas texture;
    std::map<std::pair<int, std::string>, const AttachmentData*> attachments;
    std::map<std::string, const SpriteData*> sprites;
};
