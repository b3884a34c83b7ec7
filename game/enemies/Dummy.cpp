#include "game/enemies/BaseEnemy.hpp"

// Stands where it is put, to be hit.
COMPONENT(Dummy, BaseEnemy) {};
