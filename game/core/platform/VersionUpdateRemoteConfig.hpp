#pragma once
#include "engine/core/Type.hpp"

// The lowest versions that may play at all and open what needs the newest one, with the names that players know them by.
struct VersionUpdateRemoteConfig {
    KEYED("version_game", int, VersionUpdateGame);
    KEYED("version_game_name", std::string, VersionGameName);
    KEYED("version_feature", int, VersionUpdateFeature);
    KEYED("version_feature_name", std::string, VersionFeatureName);
};
