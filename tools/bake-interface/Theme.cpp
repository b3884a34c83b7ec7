/*
 * Looks up theme entries by name through one shared template, which names the missing entry and
 * its kind before it exits.
 */
#include "tools/bake-interface/Theme.hpp"

#include <cstdio>
#include <cstdlib>

template <class T> static const T& Find(const std::map<std::string, T>& all, const std::string& name, const char* kind) {
    auto found = all.find(name);
    if (found != all.end()) return found->second;
    std::fprintf(stderr, "Theme.txt has no %s '%s'\n", kind, name.c_str());
    std::exit(1);
}

Color Theme::ColorOf(const std::string& name) const { return Find(colors, name, "colour"); }
float Theme::SizeOf(const std::string& name) const { return Find(sizes, name, "size"); }
// The reference points into the theme's map, so the theme must outlive it.
const TypeStyle& Theme::StyleOf(const std::string& name) const { return Find(types, name, "type"); }
