/*
 * Bakes stages in groups that share a look, or draws them on one picture for viewing. Plan reads
 * the stage files and makes one job per look, which lists its inputs and outputs; BakeLook does
 * the work of a job. Both ways collect wishes from the stages first, paint the wished pieces once,
 * and then arrange the stages with them. Faults are counted in Log::errors, which decides whether
 * a bake stops and what the sheet returns.
 */
#include <fmt/core.h>
#include <unistd.h>

#include <algorithm>
#include <filesystem>

#include "engine/core/Content.hpp"
#include "engine/core/Data.hpp"
#include "engine/core/Log.hpp"
#include "tools/art/AtlasPacker.hpp"
#include "tools/art/Bake.hpp"
#include "tools/bake-stages/Environment.hpp"
#include "tools/bake-stages/StageSheet.hpp"

// A file that can't be read counts as empty text. After a fault the look may hold only its
// defaults, so callers have to check Log::errors.
static StageLook ReadLook(const std::string& file) {
    StageLook look;
    Document document = Document::Json(ReadFile(file).value_or(""), file);
    if (document.root) ReadValue(TypeOf<StageLook>(), &look, *document.root, {document});
    else Log::Error("{}", document.error);
    return look;
}

// A wish without a strip must have a thing, which is used here unchecked.
static Pieces PaintPieces(const StageLook& look, const PieceWishes& wishes) {
    Pieces pieces;
    for (auto& [name, wish] : wishes)
        pieces.emplace(name,
                       wish.strip ? PaintPiece(*wish.strip, look, wish.plane)
                                  : PaintPiece(*wish.thing, wish.variant, look, wish.plane, wish.size));
    return pieces;
}

// Bakes one atlas for all stages of a look, and a template for each stage.
static void BakeLook(const std::string& name, const std::string& lookFile, const std::vector<Stage>& stages,
                     const std::string& baked) {
    // Counted before the look is read, so that only new errors stop this bake. It then ends the
    // process before a file is written.
    int faults = Log::errors;
    StageLook look = ReadLook(lookFile);
    if (Log::errors != faults || std::any_of(stages.begin(), stages.end(), [](const Stage& stage) { return stage.isFaulty; }))
        _exit(1);
    PieceWishes wishes;
    for (const Stage& stage : stages) stage.Wish(wishes);
    AtlasPacker packer(atlasScale);
    Pieces pieces = PaintPieces(look, wishes);
    // Strips and joined things keep their full size, because trimming would move the edges at
    // which they meet their neighbours.
    for (auto& [key, piece] : pieces)
        if (const Thing* thing = wishes[key].thing; !thing || thing->isJoined) packer.Add(key, piece.picture, piece.foot);
        else packer.AddTrimmed(key, piece.picture, piece.foot);
    for (const Stage& stage : stages) {
        // A negative card means that the stage has none.
        if (stage.card < 0) continue;
        packer.BeginBatch(1);
        packer.Add(std::filesystem::path(stage.path).filename(), DrawCard(stage, stage.Arrange(wishes), pieces));
    }
    packer.Write(baked + "Stages/" + name);
    for (const Stage& stage : stages)
        WriteFile(baked + stage.path + ".txt", WriteEnvironment(stage, stage.Arrange(wishes), wishes));
}

static std::vector<std::string> StageFiles(const std::string& sources) {
    std::vector<std::string> files;
    for (auto& entry : std::filesystem::recursive_directory_iterator(sources))
        if (entry.path().extension() == ".stage") files.push_back(entry.path());
    // Directories are listed in no fixed order. Shorter paths come first, so that in one folder 2
    // stands before 10.
    std::sort(files.begin(), files.end(),
              [](const std::string& a, const std::string& b) { return a.size() != b.size() ? a.size() < b.size() : a < b; });
    return files;
}

static std::vector<BakeJob> Plan(const BakeFolders& folders) {
    std::string sources = folders.sources + "Art/Stages/";
    std::map<std::string, std::vector<Stage>> looks;
    std::map<std::string, BakeJob> jobs;
    for (const std::string& file : StageFiles(sources)) {
        // Cuts off the source folder and the six characters of the extension: Crypt/1.stage below
        // it becomes Crypt/1.
        Stage stage = Stage::Read(file, file.substr(sources.size(), file.size() - sources.size() - 6));
        BakeJob& job = jobs[stage.look];
        job.inputs.push_back(file);
        job.outputs.push_back(stage.path + ".txt");
        // Comes last, because the stage is moved away and its path and look are needed above.
        looks[stage.look].push_back(std::move(stage));
    }
    std::vector<BakeJob> plan;
    for (auto& [look, job] : jobs) {
        std::string lookFile = sources + look + ".look";
        job.name = look;
        job.inputs.push_back(lookFile);
        job.outputs.push_back("Stages/" + look + ".atlas");
        // Everything is captured by value, since the job runs after Plan has returned and its maps
        // are gone.
        job.run = [name = look, lookFile, stages = looks[look], baked = folders.baked] {
            BakeLook(name, lookFile, stages, baked);
        };
        plan.push_back(job);
    }
    return plan;
}

// BAKER SOURCES BAKED --sheet PICTURE [kit LOOK | WORD...] draws every stage whose path contains one of the words. With
// "kit", it draws all things and strips in the colours of a look.
static int DrawSheet(const BakeFolders& folders, const std::string& picture, const std::vector<std::string>& words) {
    std::string sources = folders.sources + "Art/Stages/";
    // A lone "kit" without a look is treated as a word to search for.
    if (words.size() > 1 && words[0] == "kit") return DrawKitSheet(ReadLook(sources + words[1] + ".look"), picture), 0;
    std::vector<std::string> files = StageFiles(sources);
    // Without words every stage stays. A word may match a folder as well as a file name.
    std::erase_if(files, [&](const std::string& file) {
        return !words.empty() && std::none_of(words.begin(), words.end(), [&](const std::string& word) {
            return file.find(word) != std::string::npos;
        });
    });
    // One stage gets its three views below each other at 1280 by 720. Several get a row each, with
    // views of 640 by 360 side by side. The extra 26 per row hold the label.
    bool isSingle = files.size() == 1;
    int wide = isSingle ? 1280 : 640, high = wide * 9 / 16, columns = isSingle ? 1 : 3;
    Canvas out(wide * columns + 8 * (columns - 1), int(files.size()) * (isSingle ? 3 : 1) * (high + 26));
    int row = 0;
    for (const std::string& file : files) {
        Stage stage = Stage::Read(file, std::filesystem::path(file).stem());
        StageLook look = ReadLook(sources + stage.look + ".look");
        PieceWishes wishes;
        stage.Wish(wishes);
        Pieces pieces = PaintPieces(look, wishes);
        StageSheet sheet(folders, stage, pieces, stage.Arrange(wishes));
        for (int i = 0; i < 3; i++) {
            // The views look at the left end, the middle and the right end of the stage, 7 in from
            // either end.
            float x = i == 0 ? 7.f : i == 1 ? stage.width / 2 : stage.width - 7;
            Rect box{float(isSingle ? 0 : i * (wide + 8)), float((isSingle ? i : row) * (high + 26) + 24), float(wide),
                     float(high)};
            sheet.Draw(x, out, box);
        }
        DrawLabel(out.pen, 8, (isSingle ? 0 : row) * (high + 26) + 18, 15,
                  std::filesystem::path(file).stem().string() + "  " + stage.look);
        row++;
    }
    out.Save(picture);
    // The picture is saved even after errors, which show only in the exit code.
    return Log::errors ? 1 : 0;
}

int main(int argc, char** argv) {
    // The folders get a slash at the end because paths are simply appended to them. Words start at
    // the sixth argument, after the picture.
    if (WantsSheet(argc, argv))
        return DrawSheet({argv[1] + std::string("/"), argv[2] + std::string("/")}, argv[4], {argv + 5, argv + argc});
    return Bake(argc, argv, Plan);
}
