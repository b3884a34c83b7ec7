/*
 * Reads the text files of all languages into one map per language and answers lookups from the map
 * of the current one. The first call that needs the texts loads them; Reload drops them, so that
 * the next call reads the files again. Changing the language only points `texts` at another map,
 * after which OnChange tells the listeners to ask again. The content check goes through the
 * languages with the same lookups, while `missing` gathers the terms that were not found.
 */
#include "game/core/text/Localization.hpp"

#include <algorithm>
#include <map>
#include <set>
#include <unordered_map>

#include "engine/core/Content.hpp"
#include "engine/core/Log.hpp"
#include "engine/services/Device.hpp"
#include "engine/services/PreferenceStore.hpp"
#include "engine/text/Font.hpp"
#include "engine/text/Text.hpp"
#include "game/core/ContentCheck.hpp"

namespace {

constexpr const char* folder = "Texts/";
constexpr const char* preference = "language";

// A term such as "shop/purchased", split into two views, so that a search need not build the joined string.
struct Term {
    std::string_view tab, key;
    Term(std::string_view tab, std::string_view key) : tab(tab), key(key) {}
    // Splits at the first slash. Without a slash the whole is the tab and the key stays empty. The
    // views borrow the caller's characters.
    Term(std::string_view whole) : tab(whole.substr(0, whole.find('/'))) {
        if (tab.size() < whole.size()) key = whole.substr(tab.size() + 1);
    }
    // Lets the map's std::string keys turn into a Term in one conversion, which is all that C++
    // applies implicitly.
    Term(const std::string& whole) : Term(std::string_view(whole)) {}
};
struct TermHash {
    using is_transparent = void;
    // Stored strings are hashed as a Term too, so "shop/purchased" and the pair "shop",
    // "purchased" give the same value.
    size_t operator()(const Term& term) const {
        std::hash<std::string_view> hash;
        return hash(term.tab) * 31 + hash(term.key);
    }
};
struct SameTerm {
    using is_transparent = void;
    bool operator()(const Term& a, const Term& b) const { return a.key == b.key && a.tab == b.tab; }
};
using Texts = std::unordered_map<std::string, std::string, TermHash, SameTerm>;

// Removes '\r' as well, so that files with Windows line ends read alike.
std::string_view Trim(std::string_view text) {
    size_t first = text.find_first_not_of(" \t\r");
    return first == text.npos ? "" : text.substr(first, text.find_last_not_of(" \t\r") - first + 1);
}

void ReadTab(const std::string& file, const std::string& tab, Texts& texts) {
    std::string whole = Content::Read(file).value_or("");
    std::string_view rest = whole;
    for (int number = 1; !rest.empty(); number++) {
        std::string_view line = rest.substr(0, rest.find('\n'));
        // The last line may lack a line break; the minimum keeps the prefix from exceeding what is
        // left.
        rest.remove_prefix(std::min(line.size() + 1, rest.size()));
        line = Trim(line);
        if (line.empty() || line[0] == '#') continue;
        // The first equals sign separates key and text, so the text itself may contain more of
        // them.
        size_t equals = line.find('=');
        if (equals == line.npos) {
            Log::Error("{}:{}: a text is written as key = text", file, number);
            continue;
        }
        std::string text(Trim(line.substr(equals + 1)));
        // A backslash followed by n in the file becomes a real line break.
        for (size_t at = 0; (at = text.find("\\n", at)) != text.npos;) text.replace(at, 2, "\n");
        std::string term = tab + "/" + std::string(Trim(line.substr(0, equals)));
        // For a repeated key, the first text stays.
        if (!texts.emplace(term, std::move(text)).second) Log::Error("{}:{}: {} stands there twice", file, number, term);
    }
}

struct Library {
    std::map<std::string, Texts> languages;
    std::string language;
    const Texts* texts;  // the texts of `language`

    Library() {
        for (const std::string& file : Content::List(folder, ".txt")) {
            // The folder names the language and the file names the tab: "Texts/English/shop" gives
            // "English" and "shop".
            Term place(std::string_view(file).substr(std::string_view(folder).size()));
            ReadTab(file + ".txt", std::string(place.key), languages[std::string(place.tab)]);
        }
        language = PreferenceStore::Get(preference);
        // A saved language that has no texts gives way to the device's, without changing the
        // preference.
        if (!languages.contains(language)) language = ThatOfDevice();
        // The index creates an empty map if the language has none, so `texts` is not null. Map
        // entries keep their address, so the pointer stays valid.
        texts = &languages[language];
    }
    std::string ThatOfDevice() const {
        std::string code = Device::LanguageCode();
        // Each language can state its code in its own text "language/code"; the first match in
        // order of name wins.
        for (const auto& [name, texts] : languages)
            if (auto own = texts.find(Term("language", "code")); own != texts.end() && own->second == code) return name;
        return "English";
    }
};
std::unique_ptr<Library> library;
Library& Open() {
    if (!library) library = std::make_unique<Library>();
    return *library;
}

std::set<std::string>* missing = nullptr;  // collects the terms without a text during the content check; otherwise null
// The vector is created on first use, so checks can register during start-up in whatever order the
// files are initialised.
std::vector<void (*)()>& TextChecks() {
    static std::vector<void (*)()> all;
    return all;
}

// Returns "{0" and "{1" for "Stage {0} {1:00}". A translation must contain the same placeholders, but may format their
// numbers differently.
std::set<std::string> Placeholders(const std::string& text) {
    // As a set, it ignores order and repetition, so a translation may move or repeat its
    // placeholders.
    std::set<std::string> found;
    for (size_t at = 0; (at = text.find('{', at)) != text.npos; at++)
        found.insert(text.substr(at, text.find_first_of(":}", at) - at));
    return found;
}

void CheckLetters(const std::string& language, const std::string& term, const std::string& text) {
    const Font& font = Font::Find(TextStyle().font);
    for (size_t at = 0; at < text.size();) {
        size_t start = at;
        char32_t letter = NextLetter(text, at);
        // Control characters such as line breaks need no glyph.
        if (letter >= ' ' && !font.For(letter).Has(letter))
            Log::Error("{}{}: {}: no font has the letter {}", folder, language, term, text.substr(start, at - start));
    }
}

}  // namespace

// The result points into the loaded texts. It survives a change of language, though it still holds
// the old language's text, but not a Reload.
const std::string* Localization::Find(std::string_view tab, std::string_view key) {
    const Texts& texts = *Open().texts;
    if (auto found = texts.find(Term(tab, key)); found != texts.end()) return &found->second;
    if (missing) missing->insert(std::string(tab) + "/" + std::string(key));
    return nullptr;
}
const std::string* Localization::Find(std::string_view term) {
    Term parts(term);
    return Find(parts.tab, parts.key);
}

std::vector<std::string> Localization::Languages() {
    std::vector<std::string> names;
    for (const auto& [name, texts] : Open().languages) names.push_back(name);
    return names;
}
std::string Localization::OwnName(const std::string& language) {
    auto found = Open().languages.find(language);
    if (found == library->languages.end()) return language;
    auto name = found->second.find(Term("language", "name"));
    return name == found->second.end() ? language : name->second;
}
const std::string& Localization::Language() { return Open().language; }

// Switches without saving or notifying, so that CheckAll can pass through the languages unnoticed.
static bool Choose(const std::string& language) {
    auto found = Open().languages.find(language);
    if (found == library->languages.end()) return false;
    library->language = language;
    library->texts = &found->second;
    return true;
}
bool Localization::SetLanguage(const std::string& language) {
    if (!Choose(language)) return false;
    PreferenceStore::Set(preference, language);
    // Comes after the switch, because listeners look up their texts at once.
    OnChange();
    return true;
}
void Localization::Reload() {
    // The next lookup also reads the preference again, so the saved language is chosen anew.
    library = nullptr;
    OnChange();
}

// ---- the content check

bool Localization::Check(void (*askForTexts)()) {
    TextChecks().push_back(askForTexts);
    return true;
}

void Localization::CheckAll() {
    // A copy, because Choose overwrites the string that Language returns. The call also loads the
    // library, which the loops below use directly.
    std::string before = Language();
    std::map<std::string, std::string> known;  // each term, with its text in the first language that has it
    for (const auto& [language, texts] : library->languages) known.insert(texts.begin(), texts.end());
    for (const auto& [language, texts] : library->languages) {
        Choose(language);
        std::set<std::string> gaps;
        missing = &gaps;
        // Find notes a term that only other languages have in `gaps`, together with those that the
        // registered checks request in vain. The set reports each once.
        for (const auto& [term, text] : known)
            if (const std::string* own = Find(term); own && Placeholders(*own) != Placeholders(text))
                Log::Error("{}{}: {} has other placeholders than in another language", folder, language, term);
        for (const auto& [term, text] : texts) CheckLetters(language, term, text);
        for (auto askForTexts : TextChecks()) ContentCheck::Run(askForTexts);
        missing = nullptr;
        for (const std::string& term : gaps) Log::Error("{}{}: {} is missing", folder, language, term);
    }
    Choose(before);
}
CONTENT_CHECK(Localization::CheckAll);
