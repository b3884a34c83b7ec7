/*
 * Finds strips by name; the first match in the order of `kinds` wins, and an unknown name gives
 * null.
 */
#include "tools/bake-stages/Strip.hpp"

// Holds only addresses, so the lists may be initialised later than this one.
static const std::vector<const std::vector<Strip>*> kinds{&skies, &ranges, &grounds, &hallStrips};

const Strip* Strip::Find(std::string_view name) {
    for (const std::vector<Strip>* kind : kinds)
        for (const Strip& strip : *kind)
            if (strip.name == name) return &strip;
    return nullptr;
}

std::vector<std::string_view> Strip::Names() {
    std::vector<std::string_view> names;
    for (const std::vector<Strip>* kind : kinds)
        for (const Strip& strip : *kind) names.push_back(strip.name);
    return names;
}
