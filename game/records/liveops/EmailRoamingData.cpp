/*
 * Appends mail whose id is the inbox size before the push, so the first mail gets 0.
 */
#include "game/records/liveops/EmailRoamingData.hpp"

void EmailRoamingData::AddEmail(EmailType emailType, int64_t date) {
    auto email = std::make_shared<EmailUserData>();
    email->id = int(emails.size());
    email->time = date + 100;
    email->emailType = emailType;
    emails.push_back(std::move(email));
}
