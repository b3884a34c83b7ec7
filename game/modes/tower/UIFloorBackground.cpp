/*
 * Maps list rows to floors and activates one of three looks.
 */
#include "game/modes/tower/UIFloorBackground.hpp"

#include "game/modes/tower/TowerRules.hpp"

REGISTER(UIFloorBackground);

// With 100 floors, row 0 is index 99 and row 99 is index 0.
int UIFloorBackground::FloorAt(int dataIndex) { return TowerRules::FloorCount() - 1 - dataIndex; }

void UIFloorBackground::SetData(int indexInList, int floorAvailable) {
    floor = FloorAt(indexInList);
    goCleared->SetActive(floor < floorAvailable);
    goAvailable->SetActive(floor == floorAvailable);
    goOutOfReach->SetActive(floor > floorAvailable);
}
