// All texts of the game in all its languages; content/Texts/README.md shows how they are written. Code gets them from
// GameLocalize; in templates, LocalizedText shows them.
#pragma once
#include "engine/core/Action.hpp"
#include "engine/core/AtStart.hpp"

#define TEXT_CHECK(...) AT_START(Localization::Check(__VA_ARGS__))

class Localization {
public:
    static const std::string* Find(std::string_view tab, std::string_view key);  // null if there is no such text
    static const std::string* Find(std::string_view term);                       // term: such as "shop/purchased"

    static std::vector<std::string> Languages();              // "English", "Japanese"
    static std::string OwnName(const std::string& language);  // the language's name in that language
    static const std::string& Language();                     // initially the device's language
    static bool SetLanguage(const std::string& language);     // saves the choice; returns false for an unknown language
    static inline Action<> OnChange;
    static void Reload();

    // Registers a function for the content check, which runs it once in each language. The function requests the texts that
    // tables and enumerations name. Each missing text is a fault.
    //     TEXT_CHECK([] { for (...) GameLocalize::GetGradeName(grade); });
    static bool Check(void (*askForTexts)());
    static void CheckAll();
};
