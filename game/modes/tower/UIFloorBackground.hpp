// A cell that looks different for a cleared, an available and a locked floor. Used directly, it is a storey in the tower's
// picture.
#pragma once
#include "engine/ui/RecyclingList.hpp"

struct COMPONENT_BASE(UIFloorBackground, CellView) {
    CHILD(SceneObject, goCleared);
    CHILD(SceneObject, goAvailable);
    CHILD(SceneObject, goOutOfReach);

    int floor = 0;

    static int FloorAt(int dataIndex);  // the floor of a row; the lists start with the highest floor
    void SetData(int indexInList, int floorAvailable);
};
