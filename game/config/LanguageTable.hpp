// Languages, countries, names for new players, and avatars.
#pragma once
#include "game/config/AvatarItemData.hpp"

struct LanguageCountryData {
    FIELD(std::string, displayName);
    FIELD(std::string, languageCode);
    FIELD(std::string, countryCode);
};

class LanguageTable {
public:
    FIELD(std::vector<LanguageCountryData>, list);
    FIELD(std::vector<std::string>, listCountryCode);  // countries that the player can choose
    FIELD(std::vector<std::string>, listRandomName);
    FIELD(std::vector<AvatarItemData>, avatar);
    FIELD(std::string, englishCountryCode, "us");  // the country for a language that is not in `list`
    FIELD(std::string, englishLanguageCode, "en");
    FIELD(std::string, englishDisplayName, "English");

    const std::string& GetLanguageCode(const std::string& displayName) const;
    const std::string& GetCountryCode(const std::string& languageCode) const;
    const std::string& GetDisplayName(const std::string& countryCode) const;
};
