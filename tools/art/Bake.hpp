// The framework of all bakers. They convert sources under content/ into files of the game, and only rebuild what has changed.
#pragma once
#include <functional>
#include <string>
#include <vector>

struct BakeJob {
    std::string name;                  // unique within its baker
    std::vector<std::string> inputs;   // files; when one of them changes, the job runs again
    std::vector<std::string> outputs;  // paths below the baked folder
    std::function<void()> run;         // runs in a process of its own; exits with a message if the sources have errors
};

// The folders from the command line: BAKER SOURCES BAKED [--sheet PICTURE [WORD...]]
struct BakeFolders {
    std::string sources, baked;  // with a slash at the end
};

using BakePlan = std::vector<BakeJob> (*)(const BakeFolders& folders);

// Runs all jobs whose inputs, baker or outputs have changed, on all cores. Returns the program's exit code.
int Bake(int argc, char** argv, BakePlan plan);

bool WantsSheet(int argc, char** argv);
// Bakes only the jobs that a contact sheet needs, into a temporary folder, and calls `draw` with that folder.
int BakeForSheet(char** argv, BakePlan plan, const std::function<bool(const BakeJob&)>& isShown,
                 const std::function<int(const std::string& baked)>& draw);
