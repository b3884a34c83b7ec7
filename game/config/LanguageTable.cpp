/*
 * Translates between display names, language codes and country codes by searching `list` from the
 * front, with English as the fallback.
 */
#include "game/config/LanguageTable.hpp"

using Member = std::string LanguageCountryData::*;
// `key` is the member to compare and `answer` the one to return. An empty value matches nothing.
// The result is a reference, so `otherwise` must outlive the call, as the table's own members do.
static const std::string& Find(const std::vector<LanguageCountryData>& list, Member key, const std::string& value, Member answer,
                               const std::string& otherwise) {
    for (const LanguageCountryData& language : list)
        if (!value.empty() && language.*key == value) return language.*answer;
    return otherwise;
}

const std::string& LanguageTable::GetLanguageCode(const std::string& displayName) const {
    return Find(list, &LanguageCountryData::displayName, displayName, &LanguageCountryData::languageCode, englishLanguageCode);
}
// Lowering turns "EN" into "en", so codes in the list must be lower case to be found; display
// names are compared as they stand.
const std::string& LanguageTable::GetCountryCode(const std::string& languageCode) const {
    return Find(list, &LanguageCountryData::languageCode, LowerCase(languageCode), &LanguageCountryData::countryCode,
                englishCountryCode);
}
const std::string& LanguageTable::GetDisplayName(const std::string& countryCode) const {
    return Find(list, &LanguageCountryData::countryCode, LowerCase(countryCode), &LanguageCountryData::displayName,
                englishDisplayName);
}
