// Another save takes the place of the running one. The menu opens anew with its progress, settings and timed events.
#pragma once
#include <memory>

class BaseRoamingData;

struct AnotherSave {
    static void Adopt(std::shared_ptr<BaseRoamingData> root);  // a restored one, or another player's
    static void AdoptStored();                                 // the device's own: after another player's, or after a wipe
};
