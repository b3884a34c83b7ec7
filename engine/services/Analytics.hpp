// Interface of the analytics service: events and user properties.
#pragma once
#include <string>
#include <variant>
#include <vector>

#include "engine/core/Action.hpp"

using AnalyticsFields = std::vector<std::pair<std::string, std::variant<std::string, int64_t, double>>>;

class Analytics : public Living {
public:
    // Standard names of events, and then of their fields. Analytics services have reports of their own for these.
    static constexpr const char *login = "login", *levelStart = "level_start", *levelEnd = "level_end",
                                *tutorialBegin = "tutorial_begin", *tutorialComplete = "tutorial_complete";
    static constexpr const char *level = "level", *success = "success", *value = "value", *currency = "currency",
                                *itemId = "item_id", *itemName = "item_name", *contentType = "content_type", *source = "source",
                                *virtualCurrencyName = "virtual_currency_name";

    virtual void Start(Action<bool> answer) = 0;  // answers true when events can be sent
    virtual void Send(const std::string& event, const AnalyticsFields& fields) = 0;
    virtual void SetProperty(const std::string& name, const std::string& value) = 0;  // sets a property of the player
    virtual void SetUser(const std::string& id) = 0;
};
