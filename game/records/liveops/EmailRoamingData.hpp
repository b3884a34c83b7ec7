#pragma once
#include "game/config/liveops/EmailType.hpp"
#include "game/records/saving/ISaveRoamingData.hpp"

struct EmailUserData {
    KEYED("00", int, id);  // index in the inbox
    KEYED("01", int64_t, time);
    KEYED("02", EmailType, emailType);  // decides the text and the items: see the mail table
    KEYED("04", bool, claimed);
};

// The player's mail, oldest first.
class EmailRoamingData : public RoamingData<EmailRoamingData> {
public:
    KEYED("00", std::vector<std::shared_ptr<EmailUserData>>, emails);

    void AddEmail(EmailType emailType, int64_t date);  // does not save
};
