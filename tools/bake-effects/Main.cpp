/*
 * Turns the texts of effects into atlases and .sheet files, or into one large picture for looking
 * at them. For baking, Plan reads each group and makes a job from it, which later paints the
 * frames through BakeGroup. For the picture, DrawSheet reads the same files and arranges the
 * painted frames in rows. Both ways get their frames from Effect::Paint.
 */
#include <fmt/core.h>
#include <unistd.h>

#include <filesystem>
#include <future>

#include "engine/core/Content.hpp"
#include "engine/core/Data.hpp"
#include "engine/core/Log.hpp"
#include "engine/drawing/SheetData.hpp"
#include "tools/art/AtlasPacker.hpp"
#include "tools/art/Bake.hpp"
#include "tools/bake-effects/Effect.hpp"

static std::vector<std::string> GroupFiles(const std::string& sources) {
    std::vector<std::string> files;
    for (auto& entry : std::filesystem::directory_iterator(sources))
        if (entry.path().extension() == ".effects") files.push_back(entry.path());
    // The order of a directory's entries is unspecified, so sorting keeps the plan and the sheet
    // the same from run to run.
    std::sort(files.begin(), files.end());
    return files;
}

static void AddFrame(AtlasPacker& packer, const Effect& effect, int frame) {
    std::string name = fmt::format("{}_{:02}", effect.name, frame);
    // Effects that fill their frame keep its full size. The pivot is given in pixels of the
    // untrimmed frame in both cases.
    if (effect.fills) packer.Add(name, effect.Paint(frame), effect.PivotPixels());
    else packer.AddTrimmed(name, effect.Paint(frame), effect.PivotPixels());
}

// Bakes a group, which is one text file. Its effects share an atlas, but each has its own pages and its own .sheet file.
static void BakeGroup(const std::string& group, const std::vector<Effect>& effects, const std::string& baked) {
    AtlasPacker packer(1);
    for (const Effect& effect : effects) {
        // Effects of one group may differ in detail, so each batch gets its own pixels per metre.
        packer.BeginBatch(effect.detail);
        for (int frame = 0; frame < effect.frames; frame++) AddFrame(packer, effect, frame);
    }
    packer.Write(baked + "Effects/" + group);
    for (const Effect& effect : effects)
        WriteFile(baked + "Effects/" + effect.name + ".sheet",
                  ToJson(SheetData{fmt::format("Effects/{}/{}", group, effect.name), effect.frames, effect.rate, effect.loop,
                                   effect.light, effect.size, effect.pivot}));
}

static std::vector<BakeJob> Plan(const BakeFolders& folders) {
    std::vector<BakeJob> plan;
    for (const std::string& file : GroupFiles(folders.sources + "Art/Effects/")) {
        std::string group = std::filesystem::path(file).stem();
        // The counter covers all files, so only its change during this Read tells whether this
        // group has errors.
        int faults = Log::errors;
        std::vector<Effect> effects = Effect::Read(file);
        bool isSound = Log::errors == faults;
        BakeJob& job = plan.emplace_back(BakeJob{group, {file}, {"Effects/" + group + ".atlas"}, {}});
        // A repainted group also depends on the file it copies. Looking at the first effect is
        // enough, because a Repaint line supplies all effects of its group.
        if (!effects.empty() && effects[0].file != file) job.inputs.push_back(effects[0].file);
        for (const Effect& effect : effects) job.outputs.push_back("Effects/" + effect.name + ".sheet");
        // Everything is captured by value, because the job runs after the loop's variables are
        // gone.
        job.run = [group, effects, isSound, baked = folders.baked] {
            // Ends the process with a failure before any output of this group is written; the
            // errors were already logged while planning.
            if (!isSound) _exit(1);
            BakeGroup(group, effects, baked);
        };
    }
    return plan;
}

// BAKER SOURCES BAKED --sheet PICTURE [WORD...] draws all frames of each effect whose name or group contains one of the words.
static int DrawSheet(const std::string& sources, const std::string& picture, const std::vector<std::string>& words) {
    constexpr int width = 2000, highest = 16000;
    // Only the first word decides the scale, even if several are given.
    float scale = words.empty() ? 30 : words[0].ends_with(".effects") ? 48 : 90;  // pixels per metre
    // The height needed is known only after the layout, so everything is drawn on the tallest
    // canvas and the used part is copied at the end.
    Canvas all(width, highest);
    Fill((cairo_rectangle(all.pen, 0, 0, width, highest), all.pen), Hex("4a4a6a"));
    double x = 8, y = 8, row = 0;
    for (const std::string& file : GroupFiles(sources))
        for (const Effect& effect : Effect::Read(file)) {
            auto isIn = [&](const std::string& word) {
                return file.find(word) != std::string::npos || effect.name.find(word) != std::string::npos;
            };
            if (!words.empty() && std::none_of(words.begin(), words.end(), isIn)) continue;
            double wide = effect.size.x * scale, high = effect.size.y * scale;
            // Starts a new row unless up to 12 frames fit in this one. Six frames of 2 metres at
            // scale 90 need 6 * 184 = 1104 pixels, so they fit if x is at most 896. Longer effects
            // wrap again in the loop below.
            if (x + (wide + 4) * std::min(effect.frames, 12) > width) {
                x = 8;
                y += row + 26;
                row = 0;
            }
            row = std::max(row, high);
            DrawLabel(all.pen, x, y + 12, 13, fmt::format("{} {}", effect.name, effect.rate));
            // Frames are painted in parallel but fetched in order. Each task refers to `effect`,
            // which is fine because all futures are finished before the loop moves on to the next
            // one.
            std::vector<std::future<Canvas>> frames;
            for (int frame = 0; frame < effect.frames; frame++)
                frames.push_back(std::async(std::launch::async, [&effect, frame] { return effect.Paint(frame); }));
            for (std::future<Canvas>& frame : frames) {
                if (x + wide > width) {
                    x = 8;
                    y += row + 26;
                }
                Canvas painted = frame.get();
                cairo_rectangle(all.pen, x, y + 16, wide, high);
                // An effect that touches the edge without being marked `fills` gets a reddish
                // background, so that cut-off shapes stand out.
                Fill(all.pen, Hex(!effect.fills && TouchesFrame(painted) ? "ff303050" : "ffffff0c"));
                if (effect.light) cairo_set_operator(all.pen, CAIRO_OPERATOR_ADD);
                DrawPicture(all.pen, painted, {float(x), float(y + 16), float(wide), float(high)});
                // Without this, the next labels and backgrounds would be added to the picture too.
                cairo_set_operator(all.pen, CAIRO_OPERATOR_OVER);
                x += wide + 4;
            }
            x += 18;
        }
    int high = int(y + row + 40);
    if (high > highest) std::fprintf(stderr, "%s ends early: ask for fewer effects\n", picture.c_str());
    Canvas sheet(width, std::min(highest, high));
    cairo_set_source_surface(sheet.pen, all.surface, 0, 0);
    cairo_paint(sheet.pen);
    sheet.Save(picture);
    // The picture is saved even if there were errors, but the exit code reports them.
    return Log::errors ? 1 : 0;
}

int main(int argc, char** argv) {
    if (WantsSheet(argc, argv)) return DrawSheet(std::string(argv[1]) + "/Art/Effects/", argv[4], {argv + 5, argv + argc});
    return Bake(argc, argv, Plan);
}
