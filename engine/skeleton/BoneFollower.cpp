#include "engine/skeleton/BoneFollower.hpp"

REGISTER(BoneFollower);

void BoneFollower::OnDisable(Hook) {
    if (figure && figure->Data() && mode == BoneMode::Override) figure->TurnBone(figure->Data()->FindBone(bone), std::nullopt);
}

void BoneFollower::Follow() {
    const Skeleton* skeleton = figure ? figure->Data() : nullptr;
    if (!skeleton) return;
    const std::vector<BoneData>& bones = skeleton->bones;
    if (number < 0 || size_t(number) >= bones.size() || bones[size_t(number)].name != bone) number = skeleton->FindBone(bone);
    if (number < 0) return;
    if (mode == BoneMode::Override) figure->TurnBone(number, Object().LocalRotation());
    Transform place = figure->PlaceOf(number);
    if (position) SetPosition(place.origin);
    if (rotation && mode == BoneMode::Follow) Object().SetRotation(place.Degrees());
}
