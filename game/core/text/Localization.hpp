// All texts of the game in all its languages; content/Texts/README.md shows how they are written. Screens and rules ask
// GameLocalize for them, captions of templates are a LocalizedText.
#pragma once
#include "engine/core/Action.hpp"
#include "engine/core/AtStart.hpp"

#define TEXT_CHECK(...) AT_START(Localization::Check(__VA_ARGS__))

class Localization {
public:
    static const std::string* Find(std::string_view tab, std::string_view key);  // null when there is none
    static const std::string* Find(std::string_view term);                       // "shop/purchased"

    static std::vector<std::string> Languages();              // "English", "Japanese"
    static std::string OwnName(const std::string& language);  // as those who speak it call it
    static const std::string& Language();                     // at first that of the device
    static bool SetLanguage(const std::string& language);     // kept for the next start; false for an unknown one
    static inline Action<> OnChange;
    static void Reload();

    // For the content check. What tables and enumerations name is asked for in such a function, which runs in each language:
    // texts that it does not find are faults.
    //     TEXT_CHECK([] { for (...) GameLocalize::GetGradeName(grade); });
    static bool Check(void (*askForTexts)());
    static void CheckAll();
};
