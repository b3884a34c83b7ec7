#include "game/enemies/base/BaseEnemy.hpp"

// A training target that does nothing.
struct COMPONENT(Dummy, BaseEnemy) {};
