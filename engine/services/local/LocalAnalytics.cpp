#include "engine/services/local/LocalAnalytics.hpp"

void LocalAnalytics::SetProperty(const std::string& name, const std::string& value) {
    // The player's id also opens the account on the server, so it must not appear in a file.
    bool isSecret = name == "user_id";
    log.Write("property", {{name, isSecret ? std::string(value.empty() ? "" : "***") : value}});
}
