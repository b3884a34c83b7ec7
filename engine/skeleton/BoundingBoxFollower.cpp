#include "engine/skeleton/BoundingBoxFollower.hpp"

#include "engine/skeleton/BoneFollower.hpp"

REGISTER(BoundingBoxFollower);

// When the slot shows another box, units that stand in it are reported again.
void BoundingBoxFollower::OnFollow(Hook) {
    BoneFollower* bone = Get<BoneFollower>();
    SkeletonAnimation* figure = bone ? bone->figure.Get() : nullptr;
    const Skeleton::Attachment* now = figure && figure->Data() ? figure->ShownIn(figure->Data()->FindSlot(slot)) : nullptr;
    if (now == shown) return;
    shown = now;
    SetPoints(now ? now->polygon : std::vector<Vector2>());
    StartAnew();
}
