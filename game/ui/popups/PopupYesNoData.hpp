// A question with an action for each answer. Exactly one of them runs; closing the popup means no.
#pragma once
#include <memory>

#include "engine/core/Action.hpp"

class BaseItem;

struct PopupYesNoData {
    std::string decription;
    Action<> actionYes, actionNo;
    std::string no, yes, title;  // texts left out get defaults
    std::shared_ptr<BaseItem> item;
    bool showInfoItem = false;  // whether to describe what the item does, if it is a rune
};
