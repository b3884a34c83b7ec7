#pragma once
#include <algorithm>

#include "game/server/IsoTime.hpp"
#include "game/server/services/BaseItemParse.hpp"

// A gift code as an operator orders it, and as the server has stored it.
struct GiftCodeCreateItem {
    KEYED("code", std::string, Code);
    KEYED("number", int, Number);  // of claims
    KEYED("data", std::vector<BaseItemParse>, Data);
    KEYED("time_created", IsoTime, TimeCreated);
    KEYED("time_expired", IsoTime, TimeExpired);
    KEYED("token_created", std::string, TokenCreate);  // the operator's

    bool CheckReply() const { return std::ranges::all_of(Data, &BaseItemParse::CheckReply); }
};
