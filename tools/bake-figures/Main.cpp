// Bakes every unit of Art/Figures into Units/NAME.atlas, .png and .skeleton.
//   --sheet PICTURE UNIT                     the unit large, as a silhouette, at game size, and in all its skins
//   --sheet PICTURE UNIT ANIMATION           sixteen moments of one animation, with hit boxes and events
//   --sheet PICTURE UNIT ANIMATION* ...      a strip for each animation
// Add "skin=costume/skin_1" to show a skin.
#include <algorithm>
#include <filesystem>

#include "engine/core/Content.hpp"
#include "tools/art/Bake.hpp"
#include "tools/art/FigureReader.hpp"
#include "tools/bake-figures/FigureSheet.hpp"
#include "tools/bake-figures/FootSlip.hpp"
#include "tools/bake-figures/SkeletonBuilder.hpp"

static void ReportSlips(const Figure& figure) {
    for (const auto& [name, animation] : figure.animations)
        if (FootSlip slip = WorstSlip(figure, animation); slip.units > 3)
            std::fprintf(stderr, "%s %s: feet slip %.1f units a frame (frame %d)\n", figure.name.c_str(), name.c_str(),
                         slip.units, slip.frame);
}

static std::vector<BakeJob> Plan(const BakeFolders& folders) {
    std::vector<BakeJob> jobs;
    std::string sources = folders.sources + "Art/Figures/", baked = folders.baked;
    std::vector<std::string> units;
    for (const auto& file : std::filesystem::directory_iterator(sources))
        if (file.path().extension() == ".unit") units.push_back(file.path().stem());
    std::sort(units.begin(), units.end());
    for (const std::string& unit : units) {
        std::string path = "Units/" + unit;
        jobs.push_back({unit, FigureReader::FilesOf(sources, unit), {path + ".atlas", path + ".png", path + ".skeleton"}, [=] {
                            SkeletonBuilder(sources, unit).Write(baked + path, path);
                            ReportSlips(FigureReader::Read(sources, unit));
                        }});
    }
    return jobs;
}

static void DrawSheet(const std::string& sources, const std::string& baked, const std::string& png,
                      std::vector<std::string> words) {
    std::vector<std::string> skins;
    std::erase_if(words,
                  [&](const std::string& word) { return word.starts_with("skin=") && (skins.push_back(word.substr(5)), true); });
    std::string unit = words.at(0);
    words.erase(words.begin());
    FigureSheet sheet(sources + "Art/Figures/", baked, unit, skins);
    if (words.empty()) return sheet.DrawPortrait(png);
    std::vector<std::string> animations = sheet.Matching(words);
    for (const std::string& name : animations) sheet.Report(name);
    if (animations.size() == 1) sheet.DrawMotion(png, animations[0], 16);
    else if (!animations.empty()) sheet.DrawStrips(png, animations);
}

int main(int argc, char** argv) {
    if (!WantsSheet(argc, argv) || argc < 6) return Bake(argc, argv, Plan);
    auto isShown = [&](const BakeJob& job) { return job.name == argv[5]; };
    return BakeForSheet(argv, Plan, isShown, [&](const std::string& baked) {
        DrawSheet(argv[1] + std::string("/"), baked, argv[4], {argv + 5, argv + argc});
        return 0;
    });
}
