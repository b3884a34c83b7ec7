#pragma once
#include "engine/core/Type.hpp"
#include "game/core/platform/GameProviderType.hpp"

// What one build of the game does otherwise than another.
struct BuildSetup {
    FIELD(bool, isTest);   // with developer tools and the sandbox server
    FIELD(bool, showLog);  // with log viewer and frame counter
    FIELD(bool, skipTutorial);
    FIELD(bool, ignoreWatchAds);  // in a test build: videos count as watched
    FIELD(GameProviderType, gameProviderType);
    FIELD(std::string, version, "1.0.0");
    FIELD(int, versionCode, 1);        // what forced updates compare
    FIELD(int, testVersion);           // shown beside the version
    FIELD(std::string, remoteConfig);  // a content file that answers for remote configuration: see GameRemoteConfig
};
