#pragma once
#include <string>

struct LoginUserInfo {
    std::string authToken;  // opens the player's account: no log shows it
    std::string userName, account;
};
