#include "engine/ui/Diorama.hpp"

#include "engine/drawing/Parallax.hpp"

REGISTER(Diorama);

// Those that came later are found with the next picture.
Refs<Visual> Diorama::TakeVisuals() const {
    Refs<Visual> all = Object().GetAllInChildren<Visual>(SceneObject::ActiveOnly);
    for (Visual& each : all) each.drawsItself = false;
    // The world's camera does not look at it, and would draw its scenery apart.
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
    DrawOrder order = pen.order;
    for (Visual& each : TakeVisuals()) {
        order.back = each.way.Back(each.Object().World());
        each.Draw(pen.look, order);
    }
}
