/*
 * Rebuilds the line in world coordinates in each late update from the objects' current positions,
 * leaving out empty references.
 */
#include "game/combat/props/lr_lineController.hpp"

REGISTER(lr_lineController);

void lr_lineController::OnLateUpdate(Hook) {
    lr->inWorld = true;
    lr->points.clear();
    for (const Ref<SceneObject>& point : points)
        if (point) lr->points.push_back(point->Position());
}
