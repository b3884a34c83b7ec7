// The frame of all bakers: they turn sources under content/ into files of the game, and touch only what has changed.
#pragma once
#include <functional>
#include <string>
#include <vector>

struct BakeJob {
    std::string name;                  // unique within its baker
    std::vector<std::string> inputs;   // files; a change to one of them bakes anew
    std::vector<std::string> outputs;  // paths below the baked folder
    std::function<void()> run;         // in a process of its own; ends it with a message when the sources are faulty
};

// The folders, from the command line: BAKER SOURCES BAKED [--sheet PICTURE [WORD...]]
struct BakeFolders {
    std::string sources, baked;  // with their closing "/"
};

using BakePlan = std::vector<BakeJob> (*)(const BakeFolders& folders);

// Runs the jobs whose inputs, baker or outputs changed, on all cores. Returns the program's exit code.
int Bake(int argc, char** argv, BakePlan plan);

bool WantsSheet(int argc, char** argv);
// Bakes only the jobs that a sheet shows, into a temporary folder, and passes that folder to `draw`.
int BakeForSheet(char** argv, BakePlan plan, const std::function<bool(const BakeJob&)>& isShown,
                 const std::function<int(const std::string& baked)>& draw);
