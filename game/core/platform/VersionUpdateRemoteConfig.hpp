#pragma once
#include "engine/core/Type.hpp"

// The lowest version that may play at all, and the lowest that may open features that need an update, with their display names.
struct VersionUpdateRemoteConfig {
    KEYED("version_game", int, VersionUpdateGame);
    KEYED("version_game_name", std::string, VersionGameName);
    KEYED("version_feature", int, VersionUpdateFeature);
    KEYED("version_feature_name", std::string, VersionFeatureName);
};
