/*
 * Moves the object to its bone. In Override mode the object's rotation goes to the bone before the
 * bone's place is read, and is not copied back, since the object is its source.
 */
#include "engine/skeleton/BoneFollower.hpp"

REGISTER(BoneFollower);

void BoneFollower::OnDisable(Hook) {
    if (figure && mode == BoneMode::Override) figure->TurnBone(bone.In(figure->Data()), std::nullopt);
}

void BoneFollower::Follow() {
    int number = figure ? bone.In(figure->Data()) : -1;
    if (number < 0) return;
    if (mode == BoneMode::Override) figure->TurnBone(number, Object().LocalRotation());
    Transform place = figure->PlaceOf(number);
    if (position) SetPosition(place.origin);
    if (rotation && mode == BoneMode::Follow) Object().SetRotation(place.Degrees());
}
