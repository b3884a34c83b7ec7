#include "game/enemies/base/BaseEnemy.hpp"

// The plain enemy base, driven by its template and its stats.
struct COMPONENT(Demo1, BaseEnemy) {};
