// The account with which a player signed in.
#pragma once
#include <string>

struct LoginUserInfo {
    std::string authToken;  // opens the player's account: never log it
    std::string userName, account;
};
