// A cell that looks different for a floor that is cleared, available or out of reach. As it is, a storey of the tower's picture.
#pragma once
#include "engine/ui/RecyclingList.hpp"

struct COMPONENT_BASE(UIFloorBackground, CellView) {
    CHILD(SceneObject, goCleared);
    CHILD(SceneObject, goAvailable);
    CHILD(SceneObject, goOutOfReach);

    int floor = 0;

    static int FloorAt(int dataIndex);  // the lists begin with the highest floor
    void SetData(int indexInList, int floorAvailable);
};
