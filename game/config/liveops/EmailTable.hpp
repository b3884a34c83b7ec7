#pragma once
#include "game/config/liveops/EmailType.hpp"
#include "game/items/BaseItem.hpp"

// What a kind of mail says and brings.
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

    void ParseData(const CSVRows& rows);  // rows of the same kind add an item each
};
