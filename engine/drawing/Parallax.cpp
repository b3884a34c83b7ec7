/*
 * Moves the layer with the camera and shifts its children sideways by whole multiples of `wrap`.
 */
#include "engine/drawing/Parallax.hpp"

#include "engine/drawing/Camera.hpp"

REGISTER(Parallax);

void Parallax::OnLateUpdate(Hook) {
    Vector2 camera = Camera::view.center, place = home + camera * factor;
    if (place != Object().LocalPosition()) Object().SetLocalPosition(place);
    if (wrap <= 0) return;
    // With wrap 10, a child 26 to the camera's left has -3 rounds and moves 30 to the right.
    for (SceneObject* each : Object().Children())
        if (float rounds = std::round((each->Position().x - camera.x) / wrap); rounds != 0)
            each->SetPosition(each->Position() - Vector2(rounds * wrap, 0));
}
