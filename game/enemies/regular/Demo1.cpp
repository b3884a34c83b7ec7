#include "game/enemies/base/BaseEnemy.hpp"

// An enemy without rules of its own: template and stats define it.
struct COMPONENT(Demo1, BaseEnemy) {};
