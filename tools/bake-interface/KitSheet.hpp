// Draws a contact sheet with all pieces of the kit and their names. Nine-slices are shown stretched.
#pragma once
#include "tools/bake-interface/Kit.hpp"
#include "tools/bake-interface/Screen.hpp"

Canvas DrawKitSheet(const Kit& kit, const std::string& baked, const Theme& theme);
