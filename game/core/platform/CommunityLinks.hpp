// Links to the community pages. Most have two addresses: one for the community's app, and one for the browser.
#pragma once
#include <string>

class CommunityLinks {
public:
    static std::string FBFanpageLink();
    static std::string FBFanpageLinkBackup();
    static std::string FBGroupLink();
    static std::string FBGroupLinkBackup();
    static std::string TwitterLink();
    static std::string TwitterLinkBackup();
    static std::string DiscordLink();
};
