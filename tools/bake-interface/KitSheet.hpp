// Every piece of the kit with its name; those that stretch are shown wider as well.
#pragma once
#include "tools/bake-interface/Kit.hpp"
#include "tools/bake-interface/Screen.hpp"

Canvas DrawKitSheet(const Kit& kit, const std::string& baked, const Theme& theme);
