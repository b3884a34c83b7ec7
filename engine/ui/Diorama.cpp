#include "engine/ui/Diorama.hpp"

#include "engine/drawing/Parallax.hpp"

REGISTER(Diorama);

// Returns all objects to draw, which from now on do not draw themselves. Called for each frame, to include objects added later.
Refs<Visual> Diorama::TakeVisuals() const {
    Refs<Visual> all = Object().GetAllInChildren<Visual>(SceneObject::ActiveOnly);
    for (Visual& each : all) each.drawsItself = false;
    // Switches parallax off, since this scenery is not seen through the world's camera.
    for (Parallax& each : Object().GetAllInChildren<Parallax>(SceneObject::ActiveOnly)) each.factor = {};
    return all;
}

bool Diorama::Arrange(Rect room) {
    if (covers.x > 0 && covers.y > 0) {
        float scale = std::max(room.width / covers.x, room.height / covers.y);
        for (SceneObject* child : Object().Children()) child->SetLocalScale({scale, scale});
    }
    return false;
}

void Diorama::Draw(const Pen& pen) {
    for (Visual& each : TakeVisuals()) each.DrawOnWay(pen.look, pen.order);
}
