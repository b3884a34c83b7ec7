#include "engine/skeleton/BoundingBoxFollower.hpp"

#include "engine/skeleton/BoneFollower.hpp"

REGISTER(BoundingBoxFollower);

// Takes the shape of the hit box that the slot now shows. Units that already stand in the new box are reported again.
void BoundingBoxFollower::OnFollow(Hook) {
    BoneFollower* bone = Get<BoneFollower>();
    SkeletonAnimation* figure = bone ? bone->figure.Get() : nullptr;
    const Skeleton::Attachment* now = figure ? figure->ShownIn(slot.In(figure->Data())) : nullptr;
    if (now == shown) return;
    shown = now;
    SetPoints(now ? now->polygon : std::vector<Vector2>());
    StartAnew();
}
