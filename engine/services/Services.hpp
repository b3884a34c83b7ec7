// The external services that the game uses. A service that is not available is null.
#pragma once
#include "engine/services/Analytics.hpp"
#include "engine/services/Attribution.hpp"
#include "engine/services/GamesPlatform.hpp"
#include "engine/services/RewardedVideo.hpp"
#include "engine/services/SocialNetwork.hpp"
#include "engine/services/Store.hpp"
#include "engine/services/WebSignIn.hpp"

class Services {
public:
    static inline Ref<Store> store;
    static inline Ref<RewardedVideo> video;
    static inline Ref<GamesPlatform> platform;
    static inline Ref<WebSignIn> webSignIn;
    static inline Ref<Analytics> analytics;
    static inline Ref<Attribution> attribution;
    static inline Ref<SocialNetwork> social;
    static inline Ref<Living> dialog;  // a service's dialog that covers the game and gets the back key

    // Sets local replacements for all services and servers, so that the whole game works on one machine. With dialogs, the store
    // and the videos ask the player as a platform would; without, they complete by themselves.
    static void UseLocal(bool showsDialogs = false);
};
