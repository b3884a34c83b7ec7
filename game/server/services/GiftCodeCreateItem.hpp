#pragma once
#include <algorithm>

#include "game/server/IsoTime.hpp"
#include "game/server/services/BaseItemParse.hpp"

// A gift code, as an operator requests it and as the server stores it.
struct GiftCodeCreateItem {
    KEYED("code", std::string, Code);
    KEYED("number", int, Number);  // how often the code can be claimed
    KEYED("data", std::vector<BaseItemParse>, Data);
    KEYED("time_created", IsoTime, TimeCreated);
    KEYED("time_expired", IsoTime, TimeExpired);
    KEYED("token_created", std::string, TokenCreate);  // token of the operator who made the code

    bool CheckReply() const { return std::ranges::all_of(Data, &BaseItemParse::CheckReply); }
};
