/*
 * Converts the texts that come with an event to analytics fields and queues them in the log.
 * Revenue becomes the event "ad_revenue", whose fields start with network, amount and currency,
 * followed by the caller's values.
 */
#include "engine/services/local/LocalAttribution.hpp"

static AnalyticsFields FieldsOf(const std::map<std::string, std::string>& values) { return {values.begin(), values.end()}; }

void LocalAttribution::Send(const std::string& event, const std::map<std::string, std::string>& values) {
    log.Write(event, FieldsOf(values));
}

void LocalAttribution::SendRevenue(const std::string& network, double amount, const std::string& currency,
                                   const std::map<std::string, std::string>& values) {
    AnalyticsFields fields = {{"network", network}, {"amount", amount}, {"currency", currency}};
    fields.insert(fields.end(), values.begin(), values.end());
    log.Write("ad_revenue", fields);
}
