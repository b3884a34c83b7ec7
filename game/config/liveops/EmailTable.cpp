/*
 * Reads the mails from a sheet in which several rows can describe one mail, and finds them by
 * kind. The checks go through every value of EmailType, so a new kind needs rows in the sheet.
 */
#include "game/config/liveops/EmailTable.hpp"

#include <algorithm>

#include "engine/core/Log.hpp"
#include "game/config/BaseData.hpp"
#include "game/config/import/Sheets.hpp"
#include "game/core/ContentCheck.hpp"
#include "game/core/GetOrCreate.hpp"
#include "game/core/text/GameLocalize.hpp"
#include "game/core/text/Localization.hpp"

SHEETS(EmailTable, ParseData, "Mails");

// Returns null for a kind that has no rows.
std::shared_ptr<EmailItemData> EmailTable::GetEmail(EmailType emailType) const {
    for (const auto& email : emails)
        if (email->emailType == emailType) return email;
    return nullptr;
}

void EmailTable::ParseData(const CSVRows& rows) {
    emails.clear();
    for (const CSVRow& row : rows) {
        // The "::" is needed, because the member ParseData hides the free functions of that name.
        EmailItemData& email = GetOrCreate(emails, &EmailItemData::emailType, ::ParseData<EmailType>(row, "email_type"));
        // Only the first row of a kind finds the list empty, since each row adds an item below.
        // The text keys of later rows are ignored.
        if (email.items.empty()) {
            email.keyTitle = ParseDataToString(row, "key_title");
            email.keyDecription = ParseDataToString(row, "key_decription");
        }
        email.items.push_back(::ParseData(row, std::string()));
    }
}

CONTENT_CHECK([] {
    for (EmailType type : ValuesOf<EmailType>()) {
        auto email = BaseData::Instance().EmailData().GetEmail(type);
        // The test for null must come first: a kind without a mail is reported like one with an
        // empty present.
        if (!email || std::ranges::any_of(email->items, [](const auto& item) { return item->quantity < 1; }))
            Log::Error("Data/EmailData: a mail of the kind {} brings nothing", NameOf(type));
    }
});
TEXT_CHECK([] {
    for (const auto& email : BaseData::Instance().EmailData().emails) {
        GameLocalize::GetTextTab(email->keyTitle, "email");
        GameLocalize::GetTextTab(email->keyDecription, "email");
    }
});
