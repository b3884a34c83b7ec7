#include "engine/ui/Diorama.hpp"

REGISTER(Diorama);

// Those that came later are found with the next picture.
Refs<Visual> Diorama::TakeVisuals() const {
    Refs<Visual> all = Object().GetAllInChildren<Visual>(SceneObject::ActiveOnly);
    for (Visual& each : all) each.drawsItself = false;
    return all;
}

void Diorama::Draw(const Pen& pen) {
    for (Visual& each : TakeVisuals()) each.Draw(pen.look, pen.order);
}
