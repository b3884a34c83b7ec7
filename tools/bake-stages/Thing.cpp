/*
 * Finds things by name across the lists of all kinds; the first match wins, and an unknown name
 * gives null.
 */
#include "tools/bake-stages/Thing.hpp"

static const std::vector<const std::vector<Thing>*> kinds{&trees, &rocks, &buildings, &props, &terraces, &lights, &hallThings};

const Thing* Thing::Find(std::string_view name) {
    for (const std::vector<Thing>* kind : kinds)
        for (const Thing& thing : *kind)
            if (thing.name == name) return &thing;
    return nullptr;
}

// Names are grouped by list, and the kit sheet shows the things in this order.
std::vector<std::string_view> Thing::Names() {
    std::vector<std::string_view> names;
    for (const std::vector<Thing>* kind : kinds)
        for (const Thing& thing : *kind) names.push_back(thing.name);
    return names;
}
