// Reads a baked unit from its files, as the game does, and draws it: so contact sheets show what the game will show.
#pragma once
#include "engine/drawing/AtlasData.hpp"
#include "engine/skeleton/SkeletonData.hpp"
#include "tools/art/Paint.hpp"

class BakedUnit {
public:
    struct Pose {
        std::vector<Transform> bones;    // in metres, y up
        std::vector<std::string> shown;  // name of the attachment that each slot shows
        std::vector<Color> colors;
    };

    // Later skins take precedence over earlier ones.
    BakedUnit(const std::string& baked, const std::string& name, std::vector<std::string> skins);
    Pose PoseAt(const AnimationData& animation, float time) const;
    const AnimationData* Find(const std::string& animation) const;
    int BoneOf(const std::string& name) const;

    // Uses the pen's matrix: one unit is a hundredth of a metre, y points down, the origin is on the ground below the figure.
    void Draw(cairo_t* pen, const Pose& pose, bool isSilhouette = false) const;
    void DrawBoxes(cairo_t* pen, const Pose& pose) const;
    void Cover(const Pose& pose, Vector2& least, Vector2& most) const;  // extends the box by everything that is drawn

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
