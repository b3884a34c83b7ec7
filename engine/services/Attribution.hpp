// Interface of the attribution service, which finds out which advertisements bring players.
#pragma once
#include <map>
#include <string>

#include "engine/core/Life.hpp"

class Attribution : public Living {
public:
    virtual void Start(const std::string& developerKey, const std::string& appId, bool isTest) = 0;
    virtual void Send(const std::string& event, const std::map<std::string, std::string>& values) = 0;
    virtual void SendRevenue(const std::string& network, double amount, const std::string& currency,
                             const std::map<std::string, std::string>& values) = 0;
};
