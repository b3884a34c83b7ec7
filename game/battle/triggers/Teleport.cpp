/*
 * Puts an object with a listed tag at the destination's position and rotation, then shows the
 * effect for a while. The body of the last teleported player is kept for Reset.
 */
#include "game/battle/triggers/Teleport.hpp"

#include "game/combat/movement/UnitWalls.hpp"

REGISTER(Teleport);

void Teleport::OnCreate(Hook) { zone->OnTriggerEnter += {this, &Teleport::HandleOnTriggerEnter}; }

void Teleport::Reset() {
    if (playerBody) playerBody->freezeRotation = true;
}

void Teleport::HandleOnTriggerEnter(Collider& other) {
    SceneObject& traveller = other.Object();
    // The bars make only whole tags match: "|Play|" is not found in "|Player|Boss|".
    if (TagList.find("|" + traveller.tag + "|") == std::string::npos) return;
    if (auto* walls = traveller.Get<UnitWalls>()) walls->PlaceAt(Destination->Position());
    else traveller.SetPosition(Destination->Position());
    traveller.SetRotation(Destination->Rotation());
    if (traveller.tag == "Player") playerBody = traveller.Get<Body>();
    if (!goFx) return;
    goFx->SetActive(true);
    hiding = Delay(timedelay, {this, &Teleport::HideFx});
}

void Teleport::HideFx() {
    if (goFx) goFx->SetActive(false);
}
