#include "game/enemies/base/BaseEnemy.hpp"

// An enemy without behaviour of its own: its template and its stats define it.
struct COMPONENT(Demo1, BaseEnemy) {};
