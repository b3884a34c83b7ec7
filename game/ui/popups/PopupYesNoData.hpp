// A question, and what follows on each answer. Exactly one of the actions runs; whoever closes the popup says no.
#pragma once
#include <memory>

#include "engine/core/Action.hpp"

class BaseItem;

struct PopupYesNoData {
    std::string decription;
    Action<> actionYes, actionNo;
    std::string no, yes, title;  // left out: the usual ones
    std::shared_ptr<BaseItem> item;
    bool showInfoItem = false;
};
