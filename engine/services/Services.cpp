/*
 * Creates one set of local services and points the shared references at them. The objects are
 * static, so they last until the program ends, and calling again reuses them. The two dialog
 * settings are applied anew on each call, so a later call can switch dialogs on or off.
 */
#include "engine/services/Services.hpp"

#include "engine/services/Device.hpp"
#include "engine/services/RemoteConfiguration.hpp"
#include "engine/services/local/LocalAnalytics.hpp"
#include "engine/services/local/LocalAttribution.hpp"
#include "engine/services/local/LocalPlatform.hpp"
#include "engine/services/local/LocalServer.hpp"
#include "engine/services/local/LocalSocialNetwork.hpp"
#include "engine/services/local/LocalStore.hpp"
#include "engine/services/local/LocalVideo.hpp"
#include "engine/services/local/LocalWebSignIn.hpp"

void Services::UseLocal(bool showsDialogs) {
    static LocalStore localStore;
    static LocalVideo localVideo;
    static LocalPlatform localPlatform;
    static LocalWebSignIn localWebSignIn;
    // The paths of the three logs are fixed by the first call; a later change of the data folder
    // does not move them.
    static LocalAnalytics localAnalytics(Device::DataFolder() + "analytics.log");
    static LocalAttribution localAttribution(Device::DataFolder() + "attribution.log");
    static LocalSocialNetwork localSocial(Device::DataFolder() + "social.log");
    localStore.sheet = showsDialogs ? "UI/Services/StoreSheet" : "";
    localVideo.scenes.clear();
    if (showsDialogs) localVideo.scenes = {"UI/Services/VideoCharge", "UI/Services/VideoDash", "UI/Services/VideoMagic"};
    store = localStore;
    video = localVideo;
    platform = localPlatform;
    webSignIn = localWebSignIn;
    analytics = localAnalytics;
    attribution = localAttribution;
    social = localSocial;
    Device::network = true;  // all servers are on this machine
    // The name is appended directly, so the address from Start has to end with a slash.
    RemoteConfiguration::address = LocalServer::Start() + "remote-configuration";
}
