/*
 * Does nothing but register the UIEquipmentItemFull component with the engine.
 */
#include "game/ui/UIEquipmentItemFull.hpp"

REGISTER(UIEquipmentItemFull);
