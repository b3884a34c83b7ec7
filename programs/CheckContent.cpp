// Loads all content and fails on any error, which it reports with file and line.
#include <algorithm>
#include <cctype>
#include <cstdio>
#include <filesystem>
#include <regex>
#include <set>

#include "engine/core/Content.hpp"
#include "engine/core/Templates.hpp"
#include "engine/skeleton/SkeletonAnimation.hpp"
#include "game/combat/skills/ISkillActive.hpp"
#include "game/combat/units/DynamicUnit.hpp"
#include "game/combat/units/UnitManager.hpp"
#include "game/config/ConfigConstants.hpp"
#include "game/core/ContentCheck.hpp"
#include "game/core/text/Localization.hpp"
#include "game/ui/IBasePanel.hpp"

// Calls `check` for each match in the code of a source file. Comments are skipped, since they contain examples.
static void ForMatches(const std::string& code, const std::regex& pattern, const std::function<void(const std::smatch&)>& check) {
    for (std::sregex_iterator at(code.begin(), code.end(), pattern), end; at != end; ++at) {
        size_t line = code.rfind('\n', size_t(at->position())) + 1;
        if (code.find("//", line) > size_t(at->position())) check(*at);
    }
}

static void AddWords(const std::string& code, std::set<std::string>& words) {
    auto isLetter = [](char c) { return std::isalnum(static_cast<unsigned char>(c)) || c == '_'; };
    for (auto at = code.begin(); at != code.end();) {
        auto from = std::find_if(at, code.end(), isLetter);
        at = std::find_if_not(from, code.end(), isLetter);
        words.emplace(from, at);
    }
}

// Checks that the texts and templates named in the code exist, and that each screen class has a layout.
static void CheckCode(const std::string& file) {
    static const std::regex text(R"re(GetText(?:Format)?\(\s*"(\w+/\w+)"\s*[,)]|GetTextTab(?:Format)?\(\s*"(\w+)",\s*"(\w+)")re");
    static const std::regex path(R"re("((?:Effect|Bullet|UI|VFX|Enemy|Hero)/[\w/]*\w)"(?!\s*\+))re");
    static const std::regex screen(R"re(COMPONENT(?:_BASE)?\(((?:Panel|Popup)\w+),)re");
    std::string code = *ReadFile(file);
    ForMatches(code, text, [&](const std::smatch& match) {
        std::string term = match[1].matched ? match.str(1) : match.str(3) + "/" + match.str(2);
        if (!Localization::Find(term)) Log::Error("{}: there is no text {}", file, term);
    });
    ForMatches(code, path, [&](const std::smatch& match) {
        if (Content::Find(match.str(1) + ".txt").empty()) Log::Error("{}: there is no template {}", file, match.str(1));
    });
    static const std::string layouts = [] {
        std::string all;
        for (const std::string& layout : Content::List("UI", ".txt")) all += *Content::Read(layout + ".txt") + "\n";
        return all;
    }();
    ForMatches(code, screen, [&](const std::smatch& match) {
        std::string name = match.str(1);
        bool isUsed =
            layouts.find("+ " + name + " ") != std::string::npos || layouts.find("+ " + name + "\n") != std::string::npos;
        bool isOnlyBase = match.str(0).starts_with("COMPONENT_BASE") && !ComponentClass::Find(name);
        if (!isUsed && !isOnlyBase) Log::Error("{}: no layout has the screen {}", file, name);
    });
}

// A unit stands still during a skill whose animation is missing. Skills that chain animations may name their common beginning,
// and those that choose one in their code name none.
static void CheckSkills(const DynamicUnit& unit, const std::string& path) {
    const auto* figure = unit.Object().GetInChildren<SkeletonAnimation>();
    if (!figure || !figure->skeleton) return Log::Error("{}: the unit has no figure", path);
    for (ISkillActive& skill : unit.Object().GetAllInChildren<ISkillActive>()) {
        auto isPlayed = [&](const Skeleton::Animation& each) { return each.name.starts_with(NameOf(skill.type)); };
        if (skill.type != AnimationType::none && std::ranges::none_of(figure->skeleton->animations, isPlayed))
            Log::Error("{}: {} needs the animation {}", path, skill.Name(), NameOf(skill.type));
    }
}

static void CheckScreensAndUnits() {
    using enum PanelType;
    for (PanelType type : ValuesOf<PanelType>()) {
        if (type == none || type == PopupFirstClearReward || type == PopupNFTEnergy) continue;  // names without a screen
        if (type == PopupSellAll) continue;  // not a screen, but a part of the gear screen
        std::string path = "UI/Screens/" + std::string(NameOf(type));
        if (!Templates::Load<IBasePanel>(path)) Log::Error("{}: the screen has no layout", path);
    }
    for (UnitType type : ValuesOf<UnitType>()) {
        // Two heroes are only reserved names, and NPC only speaks in dialogues.
        if (int(type) < 0 || type == UnitType::Eleanor || type == UnitType::Goro || type == UnitType::NPC) continue;
        std::string path = UnitManager::GetPath(type);
        if (const auto* unit = Templates::Load<DynamicUnit>(path)) CheckSkills(*unit, path);
        else Log::Error("{}: the unit has no template", path);
    }
}

// Each constant must be read by code, or be listed in FixedInterface, which names the constants that have no effect but must
// exist.
static void CheckConstants(const std::set<std::string>& words) {
    const std::vector<std::string>& fixed = ConfigConstants::Instance().FixedInterface;
    for (const Field& field : FieldsOf<ConfigConstants>()) {
        std::string name(field.key);
        if (name == "FixedInterface") continue;
        bool isRead = words.contains(name), isFixed = std::ranges::find(fixed, name) != fixed.end();
        if (!isRead && !isFixed) Log::Error("Data/Constants.txt: nothing reads {}", name);
        if (isRead && isFixed) Log::Error("Data/Constants.txt: {} is read, so FixedInterface must not list it", name);
    }
}

int main() {
    int templates = 0;
    for (const std::string& path : Content::List("", ".txt")) {
        if (path.starts_with("Art/")) continue;   // sources for the baking tools, which check them
        if (path.starts_with("Data/")) continue;  // tables, which are checked by the code that reads them
        if (path.starts_with("Texts/") || path == "UI/Theme") continue;
        templates++;
        if (!Templates::Load(path) && Log::errors == 0) Log::Error("{}: cannot be read", path);
    }
    ContentCheck::Run(CheckScreensAndUnits);
    ContentCheck::RunAll();
    std::set<std::string> words;
    for (const auto& source : std::filesystem::recursive_directory_iterator("game")) {
        if (source.path().extension() != ".cpp" && source.path().extension() != ".hpp") continue;
        CheckCode(source.path());
        if (source.path().filename() != "ConfigConstants.hpp") AddWords(*ReadFile(source.path()), words);
    }
    CheckConstants(words);
    std::printf("%d templates, %d faults\n", templates, Log::errors);
    return Log::errors != 0;
}
