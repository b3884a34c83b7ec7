#pragma once
#include "game/config/liveops/EmailType.hpp"
#include "game/items/BaseItem.hpp"

// The text and the attached items of one kind of mail.
struct EmailItemData {
    FIELD(EmailType, emailType);
    FIELD(std::string, keyTitle);
    FIELD(std::string, keyDecription);
    FIELD(BaseItems, items);
};

class EmailTable {
public:
    FIELD(std::vector<std::shared_ptr<EmailItemData>>, emails);

    std::shared_ptr<EmailItemData> GetEmail(EmailType emailType) const;

    void ParseData(const CSVRows& rows);  // each further row of the same kind adds an item
};
