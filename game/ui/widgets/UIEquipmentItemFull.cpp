#include "game/ui/widgets/UIEquipmentItemFull.hpp"

REGISTER(UIEquipmentItemFull);
