/*
 * Registers the component; its one override answers that it clips.
 */
#include "engine/ui/Mask.hpp"

REGISTER(Mask);
