// Loads all content and fails on whatever is wrong with it: each fault is told with its file and place.
#include <regex>

#include "engine/core/Content.hpp"
#include "engine/core/Templates.hpp"
#include "game/core/ContentCheck.hpp"
#include "game/core/Localization.hpp"

// Texts that the code names: GetText("shop/purchased"), GetTextTab("purchased", "shop").
static void CheckTextsInCode() {
    const std::regex call(R"re(GetText(?:Format)?\(\s*"(\w+/\w+)"\s*[,)]|GetTextTab(?:Format)?\(\s*"(\w+)",\s*"(\w+)")re");
    Content::folders.push_back("./");
    for (const std::string& path : Content::List("game", ".cpp")) {
        std::string code = *ReadFile(path + ".cpp");
        for (std::sregex_iterator at(code.begin(), code.end(), call), end; at != end; ++at) {
            std::string term = (*at)[1].matched ? at->str(1) : at->str(3) + "/" + at->str(2);
            if (!Localization::Find(term)) Log::Error("{}.cpp: there is no text {}", path, term);
        }
    }
    Content::folders.pop_back();
}

int main() {
    int templates = 0;
    for (const std::string& path : Content::List("", ".txt")) {
        if (path.starts_with("Art/")) continue;   // sources of the bakers, which judge them
        if (path.starts_with("Data/")) continue;  // records, read by whoever they belong to
        if (path.starts_with("Texts/") || path == "UI/Theme") continue;
        templates++;
        if (!Templates::Load(path) && Log::errors == 0) Log::Error("{}: cannot be read", path);
    }
    ContentCheck::RunAll();
    CheckTextsInCode();
    std::printf("%d templates, %d faults\n", templates, Log::errors);
    return Log::errors != 0;
}
