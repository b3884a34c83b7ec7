/*
 * Builds each link from a fixed page prefix and an ID stored in GameSetup. An app link and its
 * browser counterpart read the same ID, so one setting changes both.
 */
#include "game/core/platform/CommunityLinks.hpp"

#include "engine/services/HttpClient.hpp"
#include "game/core/GameSetup.hpp"

// The pointer to member selects which ID to read. GameSetup must exist by then. Escaping keeps
// characters such as & or ? in an ID from changing the address.
static std::string LinkTo(const char* page, const std::string GameSetup::* id) {
    return page + HttpClient::Escape((*GameSetup::Instance()).*id);
}

std::string CommunityLinks::FBFanpageLink() { return LinkTo("fb://page/", &GameSetup::fanpageId); }
std::string CommunityLinks::FBFanpageLinkBackup() { return LinkTo("https://www.facebook.com/", &GameSetup::fanpageId); }
std::string CommunityLinks::FBGroupLink() { return LinkTo("fb://group/", &GameSetup::groupId); }
std::string CommunityLinks::FBGroupLinkBackup() { return LinkTo("https://www.facebook.com/groups/", &GameSetup::groupId); }
std::string CommunityLinks::TwitterLink() { return LinkTo("twitter://user?screen_name=", &GameSetup::twitterId); }
std::string CommunityLinks::TwitterLinkBackup() { return LinkTo("https://twitter.com/", &GameSetup::twitterId); }
std::string CommunityLinks::DiscordLink() { return LinkTo("https://discord.gg/", &GameSetup::discordId); }
