#pragma once
#include "engine/core/Type.hpp"
#include "game/core/platform/GameProviderType.hpp"

// The settings in which builds of the game differ.
struct BuildSetup {
    FIELD(bool, isTest);   // enables the developer tools and the sandbox server
    FIELD(bool, showLog);  // enables the log, its viewer and the frame counter
    FIELD(bool, skipTutorial);
    FIELD(bool, ignoreWatchAds);  // videos count as watched, in a test build
    FIELD(GameProviderType, gameProviderType);
    FIELD(std::string, version, "1.0.0");
    FIELD(int, versionCode, 1);        // compared with the lowest version that may still play
    FIELD(int, testVersion);           // shown beside the version
    FIELD(std::string, remoteConfig);  // a content file used instead of remote configuration: see GameRemoteConfig
};
