#include "game/enemies/base/BaseEnemy.hpp"

// Stands where it is put, to be hit.
struct COMPONENT(Dummy, BaseEnemy) {};
