// Bakes a unit: its pictures become an atlas; its bones, skins and motion become a skeleton.
#pragma once
#include "engine/skeleton/SkeletonData.hpp"
#include "tools/art/AtlasPacker.hpp"
#include "tools/art/Motion.hpp"
#include "tools/art/PartPainter.hpp"
#include "tools/bake-figures/Smear.hpp"

class SkeletonBuilder {
public:
    SkeletonBuilder(const std::string& folder, const std::string& unit);
    // `base` is the path of the files without ending; `atlasPath` is the same path, relative to the baked folder.
    void Write(const std::string& base, const std::string& atlasPath);

private:
    using Pictures = std::map<std::string, PartPicture>;

    int AddBone(const std::string& name, int parent, Vector2 position);
    int AddSlot(const std::string& name, int bone, Color color = {}, Vector2 shift = {});
    int SlotOf(const std::string& name) const;
    void AddBones();
    void AddSlots();
    void AddSkins(const std::string& folder);
    void AddPictures(SkeletonSkinData& skin, const std::string& prefix, const std::string& name, const PartPicture& picture);
    SkeletonSkinData& SkinOf(const std::string& name);
    void AddSmears();

    void AddAnimation(const Animation& animation);
    void AddLooks(const Animation& animation, AnimationData& baked);
    void AddHitBoxes(const Animation& animation, AnimationData& baked);
    void AddSmears(const Animation& animation, AnimationData& baked);
    std::optional<SmearPlace> SmearAt(const Motion& motion, int begin, int frame, bool isWhirl) const;
    void AddTimeline(AnimationData& baked, TimelineKind kind, int bone, const std::vector<std::vector<float>>& samples,
                     float tolerance);

    Figure figure;
    float texels;  // pixels per unit of the figure
    AtlasPacker packer;
    SkeletonData skeleton;
    std::vector<int> partBones;
    std::vector<float> reaches;  // for each part: distance from its joint to the farthest tip that turns with it
    int ground = 0, middle = 0, spin = 0;
};
